using Engine.Content;
using Engine.Scene;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.TravelSystem;

/// <summary>
/// Makes what stands on a node a place: it leads to another map or is somewhere to land. Whether it is open, it reads
/// from the story whenever its map is shown.
/// </summary>
public class ModuleGate : Component, IAuthoredComponent
{
    /// <summary>Open as it is authored; the star map of a system that nobody has been to goes by that.</summary>
    public bool isActive = true;

    [Id<ModuleIds>] public string nextModule = "";

    /// <summary>The map objects that it looks like.</summary>
    public string activatedPrefab = "", deactivatedPrefab = "";

    /// <summary>The flag that opens it; without one it is always open.</summary>
    [Id<FlagIds>] public string storyPrefsKey = "";

    SceneObject? activated, deactivated;

    /// <summary>The id of the place: on the star map, in missions, and in the texts.</summary>
    public string GateName { get; set; } = "";

    /// <summary>Where the ship arrives on the next map.</summary>
    public string NextGateName { get; set; } = "";

    /// <summary>Whether it is open.</summary>
    public new bool IsActive
    {
        get => isActive;
        set
        {
            isActive = value;
            OnIsActiveChange.Raise(value);
        }
    }

    public Signal<bool> OnIsActiveChange { get; } = new();

    public SystemModuleGenerator? NextModule => SystemModuleGenerator.Load(nextModule);

    /// <summary>The key of its name. A planet that was named from a pool has that name everywhere; spaceports need none.</summary>
    public virtual string LocalizationID =>
        NextModule is { GetLocalizationIdFromPool: true, LocalizationID: { Length: > 0 } drawn } ? drawn
        : GateName.Contains(LandingRules.Spaceport) && Texts.Find(GateName) == null ? "DATATYPE_SCENARY_SPACEPORT"
        : GateName;

    public Node? GetNode() => Owner.GetAbove<Node>();

    public string GetActivatedPrefab() => activatedPrefab == "" ? "null" : activatedPrefab;
    public string GetDeactivatedPrefab() => deactivatedPrefab == "" ? "null" : deactivatedPrefab;

    /// <summary>The place as the star map knows it.</summary>
    public TravelSystemData GetTravelSystemData(string parentModule) => NextModule switch
    {
        null => new(GateName, [parentModule], GetDataType()),
        { Type: SystemType.Space } system => new(GateName, [parentModule, system.ID], SystemDataType.SpaceTravel),
        var other => new(GateName, [parentModule], (SystemDataType)other.Type),
    };

    /// <summary>The kind of gate that the tooltip shows. There, all gates with a map behind them are of one kind.</summary>
    public SystemDataType GetDataType() =>
        NextModule != null ? SystemDataType.DungeonTravel : this is Lair ? SystemDataType.Lair : SystemDataType.Scenary;

    protected override void OnCreate() => (deactivated, activated) = (MakeLook(deactivatedPrefab), MakeLook(activatedPrefab));

    protected override void OnActivated()
    {
        IsActive = HasBiome() && (storyPrefsKey == "" || StoryPrefs.GetBool(storyPrefsKey));
        activated?.Active = IsActive;
        deactivated?.Active = !IsActive;
        if (GetNode() is not { } node) return;
        if (IsActive && activated != null) node.destinationActive = true;
        node.UpdateTooltipInfo();
    }

    /// <summary>A hidden copy of a map object, below the gate.</summary>
    protected SceneObject? MakeLook(string name)
    {
        if (name == "" || Owner.GetAbove<HexGenerator>()?.FindTemplate(name)?.Build() is not { } look) return null;
        look.Active = false;
        return Owner.AddChild(look);
    }

    /// <summary>A planet that waits for a biome to be chosen stays closed until then, and looks like that biome afterwards.</summary>
    bool HasBiome()
    {
        if (NextModule is not PlanetaryModuleGenerator { BiomeChoiceIndex: >= 0 and var index }) return true;
        var biomes = GameManager.Instance.SlotData.CampaignData.EnabledBiomes;
        if (index >= biomes.Count) return false;
        if (activated == null)
        {
            activatedPrefab = $"Planet{biomes[index]}";
            activated = MakeLook(activatedPrefab);
        }
        return true;
    }
}
