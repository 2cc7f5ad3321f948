using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>How stories go on when a map is loaded or a scan is over, and what is explained the first time.</summary>
public static class TravelStories
{
    extension(StoryManager story)
    {
        /// <summary>A mission may wait for the party on a planet; otherwise a story that has opened the map goes on.</summary>
        public void OnPlanetLoaded()
        {
            var mission = MissionManager.Instance.GetMissionByPriority();
            if (mission is { NextMission: { Length: > 0 } next } && mission.HasLocation(GameManager.Instance.CurrentGateId))
            {
                PlanetaryTravelManager.Instance.OnLoaded.Remove(story.OnPlanetLoaded);
                story.StartScriptSkein(next, keepNPC: true);
            }
            else if (story.HasStoryPlaying)
            {
                story.ContinueCurrentStory();
            }
        }

        /// <summary>
        /// Counts minerals for a mission without going on with its story. The scanner reports only the end of a scan, or
        /// every find would count twice.
        /// </summary>
        public void OnScan(int mineralCount)
        {
            if (MissionManager.Instance.GetMissionByPriority() is { Type: MissionType.CollectMaterial } mission)
                mission.CollectCount -= mineralCount;
        }

        /// <summary>Every mineral counts for a mission that wants some. With the last one its story goes on.</summary>
        public void OnScanComplete(int totalSuccess)
        {
            if (MissionManager.Instance.GetMissionByPriority() is not { Type: MissionType.CollectMaterial } mission) return;
            story.OnScan(totalSuccess);
            if (mission.CollectCount >= 1) return;
            HUBManager.Instance.CloseCurrentHUB();
            if (mission.NextMission is { Length: > 0 } next) story.StartScriptSkein(next, keepNPC: true);
            else Log.Error($"The mission {mission.QuestNameId} has no next story.");
        }

        public void OnPlanetLand() =>
            story.ExplainMap(PlanetaryTravelManager.Instance, TravelFlags.PlanetaryTutorial, "TUTORIAL_PLANETARY_TRAVEL");

        public void OnSpaceLand() => story.ExplainMap(SpaceTravelManager.Instance, TravelFlags.SpaceTutorial, "TUTORIAL_SPACE_TRAVEL");

        public void OnDungeonEntered() => story.ExplainMap(DungeonTravelManager.Instance, TravelFlags.DungeonExplained, "TUTORIAL_DUNGEON");

        /// <summary>
        /// The hub calls it whenever it opens where one could scan; the explanation comes once, and not into the middle of another
        /// story, such as the hello to a continued game.
        /// </summary>
        public void OnScanCityLand() => story.CallLater(() =>
        {
            if (StoryPrefs.GetBool(TravelFlags.ScanTutorial) || story.HoldsTheTable || !HUBManager.Instance.UI.IsOpen) return;
            StoryPrefs.SetBool(TravelFlags.TutorialScan, true);
            StoryPrefs.SetBool(TravelFlags.ScanTutorial, true);
            story.StartScriptSkein("TUTORIAL_SCAN", keepNPC: true);
        }, 0);

        /// <summary>
        /// Only a map that is still open at the end of the frame is explained: not one that a story has loaded for itself, nor
        /// one through which the party only passes on its way to a hub.
        /// </summary>
        void ExplainMap(ITravelManager map, string flag, string tutorial) => story.CallLater(() =>
        {
            if (StoryPrefs.GetBool(flag) || story.HoldsTheTable || GameManager.Instance.ActiveManager != map || map.IsLoadingModule) return;
            story.StartScriptSkein(tutorial, keepNPC: true);
            StoryPrefs.SetBool(flag, true);
        }, 0);
    }
}

sealed class TravelStoryHook : StoryHook
{
    protected override void OnBegin()
    {
        var story = StoryManager.Instance;
        PlanetaryTravelManager.Instance.OnLoaded.Add(story.OnPlanetLand);
        SpaceTravelManager.Instance.OnLoaded.Add(story.OnSpaceLand);
        DungeonTravelManager.Instance.OnLoaded.Add(story.OnDungeonEntered);
        ScanningManager.Instance.OnScanComplete.Add(story.OnScanComplete);
    }
}
