using Engine.Content;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>
/// A place on a star map that waits for the player to choose a biome. Then one of its planets of that biome is drawn, and
/// stays there for the whole campaign.
/// </summary>
public sealed class BiomePlanetGate : ScenaryGate
{
    /// <summary>The story flag that remembers the planet.</summary>
    public string gateChoiceID = "gateChoiceID";

    /// <summary>Which of the chosen biomes is its own, counted from 1.</summary>
    public int choiceIndex = 1;

    [Id<ModuleIds>] public List<string> planetModules = [];

    /// <summary>The map object that is seen until then.</summary>
    public string hiddenTemplate = "";

    SceneObject? planetModel, hiddenObject;

    protected override void OnCreate() => hiddenObject = MakeLook(hiddenTemplate);

    protected override void OnActivated()
    {
        var planet = SystemModuleGenerator.Load(StoryPrefs.GetString(gateChoiceID)) as PlanetaryModuleGenerator ?? Choose();
        if (planet != null)
        {
            GateName = planet.ID;
            NextGateName = LandingRules.SpaceportOf(planet.ID);
            nextModule = planet.ID;
            activatedPrefab = $"Planet{planet.Biome}";
            planetModel ??= MakeLook(activatedPrefab);
            GetNode()?.destinationActive = true;
        }
        IsActive = planet != null;
        hiddenObject?.Active = !IsActive;
        planetModel?.Active = IsActive;
        GetNode()?.UpdateTooltipInfo();
    }

    PlanetaryModuleGenerator? Choose()
    {
        var biomes = GameManager.Instance.SlotData.CampaignData.EnabledBiomes;
        if (biomes.Count < choiceIndex) return null;
        var candidates = planetModules.Select(SystemModuleGenerator.Load).OfType<PlanetaryModuleGenerator>()
            .Where(planet => planet.Biome == biomes[choiceIndex - 1]).ToArray();
        if (candidates.Length == 0) return null;
        var chosen = World.Dice.Pick(candidates);
        StoryPrefs.SetString(gateChoiceID, chosen.ID);
        return chosen;
    }
}
