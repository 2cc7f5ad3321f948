using Engine.Scene;
using Orvane.Core;
using Orvane.DungeonMaster;
using Orvane.FrontEnd;
using Orvane.GroundCombat;

namespace Orvane.Mission;

/// <summary>Where the rest of the game lets the story go on: at the table, after battles, on planets.</summary>
public sealed partial class StoryManager
{
    // Where the story goes on after a battle that belongs to no mission.
    string winBattleBlockName = "", battleFlowchartName = "";

    /// <summary>The game master is described and sits down. The story goes on if enough players are there.</summary>
    public void DMCreationDone()
    {
        var master = DungeonMasterManager.Instance;
        master.OnDoneAction -= DMCreationDone;
        master.UI.ShowTable(true);
        if (CharacterManager.Instance.MainCharacters.Count >= StoryPrefs.GetInt(StoryFlags.NeededPlayers)) ContinueCurrentStory();
    }

    /// <summary>
    /// What everybody says when the game is taken up again. Then the party can act, unless its mission has something to
    /// say, too.
    /// </summary>
    public void PartyBanter(HUB hubType, bool interceptMission, bool travelFix)
    {
        if (CharacterManager.Instance.MainCharacters.Count == 0) return;
        StartScriptSkein("OTHER_BANTER", keepNPC: true, onFinish: () =>
        {
            Clean();
            GameManager.Instance.StartManager(HUBManager.Instance, [hubType]);
            if (MissionManager.Instance.GetMissionFromGroup(MissionGroup.MainQuest) is not { } mission) return;
            var game = GameManager.Instance;
            if (ResumeRules.AfterBanter(mission.CurrentObjective, game.CurrentSpaceModuleD,
                game.CurrentGateId, interceptMission, travelFix) is { } story)
                StartScriptSkein(story, keepNPC: true);
        });
    }

    /// <summary>An empty name leaves what was there.</summary>
    public void SetBattleVariables(string winBlockName, string flowchartName)
    {
        if (winBlockName != "") winBattleBlockName = winBlockName;
        if (flowchartName != "") battleFlowchartName = flowchartName;
    }

    /// <summary>
    /// After a victory the story that led into the battle goes on; without one the party can act again.
    /// After a defeat everything stays as it is, for the next try.
    /// </summary>
    public void OnBattleEnd()
    {
        GroundCombatManager.Instance.OnEndBattle.Remove(OnBattleEnd);
        HUBManager.Instance.CloseCurrentHUB();
        if (ResultManager.Instance.Result == ResultType.Defeat) return;

        var missions = MissionManager.Instance;
        var mission = missions.GetMissionFromGroup(missions.ActiveMission);
        if (mission != null) (winBattleBlockName, battleFlowchartName) = (mission.WinBattleBlock ?? "", mission.BattleFlowchartName ?? "");
        var (block, story) = (winBattleBlockName, IdOf(battleFlowchartName));
        winBattleBlockName = battleFlowchartName = "";
        if (block == "" || story == "")
        {
            GameManager.Instance.StartManager(HUBManager.Instance, [HUB.None]);
            return;
        }
        if (mission != null) mission.WinBattleBlock = mission.BattleFlowchartName = "";
        StartScriptSkein(story, block, keepNPC: true);
    }

    /// <summary>A mission may wait for the party on a planet; otherwise a story that has opened the map goes on.</summary>
    public void OnPlanetLoaded()
    {
        var mission = MissionManager.Instance.GetMissionByPriority();
        if (mission is { NextMission: { Length: > 0 } next } && mission.HasLocation(GameManager.Instance.CurrentGateId))
        {
            PlanetaryTravelManager.Instance.OnLoaded.Remove(OnPlanetLoaded);
            StartScriptSkein(next, keepNPC: true);
        }
        else if (HasStoryPlaying)
        {
            ContinueCurrentStory();
        }
    }

    /// <summary>Every mineral counts for a mission that wants some. With the last one its story goes on.</summary>
    public void OnScanComplete(int totalSuccess)
    {
        if (MissionManager.Instance.GetMissionByPriority() is not { Type: MissionType.CollectMaterial } mission) return;
        mission.CollectCount -= totalSuccess;
        if (mission.CollectCount >= 1) return;
        HUBManager.Instance.CloseCurrentHUB();
        if (mission.NextMission is { Length: > 0 } next) StartScriptSkein(next, keepNPC: true);
        else Log.Error($"The mission {mission.QuestNameId} has no next story.");
    }

    /// <summary>Somebody says something in the middle of a battle.</summary>
    public void OnBattleAction(object story) => StartScriptSkein((string)story, keepNPC: true);
}
