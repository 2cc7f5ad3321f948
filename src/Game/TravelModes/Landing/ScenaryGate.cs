using Engine.Audio;
using Engine.Content;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>A place at which the party can stay: what is seen and heard there, and what it offers.</summary>
public class ScenaryGate : ModuleGate
{
    const string NoPlaylist = "[No Playlist]";

    [Id<ScenarioIds>] public string scenarioId = "";

    /// <summary>A story flag that holds another scenery, when it is set.</summary>
    public string prefsScenarioId = "";

    /// <summary>The path of what its shop offers; without one it has none.</summary>
    [Id<ShopIds>] public string shopData = "";

    /// <summary>Its scenery is that of its kind of place in the planet's biome: "FireCity".</summary>
    public bool LoadBiomeScenario { get; set; }

    /// <summary>The party lands here, and may find the way into the next map afterwards.</summary>
    public bool HasHiddenTravel { get; set; }

    [Id<PlaylistIds>] public string MusicID { get; set; } = "";
    [Id<PlaylistIds>] public string CombatMusicId { get; set; } = "";
    [Id<SoundIds>] public string AmbientMusicID { get; set; } = "";

    public bool HasShop => shopData != "";
    public ShopData? ShopData => HasShop ? ShopData.Load(shopData) : null;
    public bool HasMusic => MusicID is not ("" or NoPlaylist);

    public string ScenarioId
    {
        get
        {
            if (LoadBiomeScenario && Planet is { } planet) return planet.Biome + LandingRules.BiomeScenerySuffix(GateName);
            return prefsScenarioId != "" && StoryPrefs.GetString(prefsScenarioId) is { Length: > 0 } chosen ? chosen : scenarioId;
        }
    }

    /// <summary>Takes over everything that an author can set, also what the other gate leaves empty.</summary>
    public void CopyFrom(ScenaryGate other)
    {
        (GateName, NextGateName, nextModule) = (other.GateName, other.NextGateName, other.nextModule);
        (isActive, storyPrefsKey) = (other.isActive, other.storyPrefsKey);
        (activatedPrefab, deactivatedPrefab) = (other.activatedPrefab, other.deactivatedPrefab);
        scenarioId = other.scenarioId;
        prefsScenarioId = other.prefsScenarioId;
        LoadBiomeScenario = other.LoadBiomeScenario;
        (shopData, HasHiddenTravel) = (other.shopData, other.HasHiddenTravel);
        MusicID = other.MusicID;
        CombatMusicId = other.CombatMusicId;
        AmbientMusicID = other.AmbientMusicID;
    }

    /// <summary>The planet that is loaded, if any.</summary>
    protected static PlanetaryModuleData? Planet => PlanetaryTravelManager.Instance.HexGenerator.CurrentModule as PlanetaryModuleData;
}

/// <summary>A place on a star map.</summary>
public sealed class SpaceGate : ScenaryGate;

/// <summary>Gives the gate on its object one of two sceneries, by a story flag.</summary>
public sealed class ChangeScenaryGate : Component, IAuthoredComponent
{
    [Id<FlagIds>] public string storyPrefsKey = "";
    [Id<ScenarioIds>] public string atctiveScenarioId = "", deactiveScenarioId = "";

    protected override void OnActivated() => Owner.Get<ScenaryGate>()?.scenarioId =
        storyPrefsKey == "" || StoryPrefs.GetBool(storyPrefsKey) ? atctiveScenarioId : deactiveScenarioId;
}
