using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>The landing panel of the star map: it lands on planets and jumps through gates.</summary>
public sealed class SpacePlanetLand(HexAgent spaceshipAgent) : PlanetLand(spaceshipAgent)
{
    static Signal PlanetLoaded => PlanetaryTravelManager.Instance.OnLoaded;

    protected override void OnActivated()
    {
        base.OnActivated();
        UpdateCurrentCityAndGate();
    }

    protected override void UpdateCurrentCityAndGate()
    {
        if (Gate != null) Game.CurrentGateId = Gate.GateName;
        Game.CurrentCityId = "";
    }

    protected override void ConfigureInfo()
    {
        if (LandingRules.IsJumpGate(Gate!.GateName, Gate.NextModule != null)) Panel.SetButton("TRAVEL-JUMP", Signs.Jump);
        else Panel.SetButton("TRAVEL-LAND", Signs.Land);
    }

    protected override void OnLandOnGate()
    {
        if (Gate == null) return;
        if (Gate.NextModule is PlanetaryModuleGenerator)
        {
            PlanetLoaded.Remove(OnLoadPlanetary);       // one may still wait: a hidden way is not taken at once
            PlanetLoaded.Add(OnLoadPlanetary);
        }
        if (AchievementsManager.Instance.ProgressPrefs.TryAdd("planetland-" + Gate.GateName, 1))
            AchievementsManager.Instance.UpdateAchievementValue("spaceyintern", 1);
        AnalyticsManager.SendAnalytics("planetEntered", new() { ["planet"] = Gate.GateName }, sendPlaytime: true);
        base.OnLandOnGate();
    }

    /// <summary>Whoever comes from space stands in the spaceport first. A story that has begun there keeps the table.</summary>
    void OnLoadPlanetary()
    {
        PlanetLoaded.Remove(OnLoadPlanetary);
        Log.Info("-----onLoadPlanetary");
        var storyIsTold = StoryManager.Instance.HoldsTheTable;
        if (storyIsTold && !PlanetaryTravelManager.Instance.IsRunning) return;
        HUBManager.Open(HUB.Land);
        if (storyIsTold) HUBManager.Instance.CloseCurrentHUB();
    }
}
