using Engine.Scene;

namespace Orvane.Mission;

/// <summary>What is explained once in every campaign.</summary>
public sealed partial class StoryManager
{
    protected override void OnBegin()
    {
        PlanetaryTravelManager.Instance.OnLoaded.Add(OnPlanetLand);
        SpaceTravelManager.Instance.OnLoaded.Add(OnSpaceLand);
        ScanningManager.Instance.OnScanComplete.Add(OnScanComplete);
    }

    public void OnPlanetLand() =>
        ExplainOnLoading("planetaryTutorial", "TUTORIAL_PLANETARY_TRAVEL", PlanetaryTravelManager.Instance.OnLoaded, OnPlanetLand);

    public void OnSpaceLand() =>
        ExplainOnLoading("spaceTutorial", "TUTORIAL_SPACE_TRAVEL", SpaceTravelManager.Instance.OnLoaded, OnSpaceLand);

    /// <summary>The hub calls it whenever it opens where one could scan; the explanation comes once.</summary>
    public void OnScanCityLand()
    {
        if (StoryPrefs.GetBool("scanTutorial")) return;
        StoryPrefs.SetBool("tutorialScan", true);
        StoryPrefs.SetBool("scanTutorial", true);
        Explain("TUTORIAL_SCAN");
    }

    public void OnFirstMissionCreateOpen()
    {
        Explain("TUTORIAL_MISSIONCREATE");
        StoryPrefs.SetBool("missionCreateTutorial", true);
    }

    public void OnFirstCraftingOpen()
    {
        Explain("TUTORIAL_CRAFTING");
        StoryPrefs.SetBool("craftingTutorial", true);
    }

    /// <summary>A map that a story itself has loaded explains nothing: the story goes on there. The next one does.</summary>
    void ExplainOnLoading(string flag, string story, Signal loaded, Action handler)
    {
        if (StoryPrefs.GetBool(flag) || HasStoryPlaying) return;
        Explain(story);
        loaded.Remove(handler);
        StoryPrefs.SetBool(flag, true);
    }

    void Explain(string story) => StartScriptSkein(story, keepNPC: true);
}
