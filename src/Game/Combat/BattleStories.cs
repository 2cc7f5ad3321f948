using Engine.Time;

namespace Orvane.GroundCombat;

/// <summary>How stories go on in and after battles.</summary>
public static class BattleStories
{
    static GroundCombatManager Battle => GroundCombatManager.Instance;

    extension(StoryManager story)
    {
        /// <summary>Notes where the story goes on after a battle that belongs to no mission. An empty name leaves what was there.</summary>
        public void SetBattleVariables(string winBlockName, string flowchartName) => story.Bookmark = (
            winBlockName == "" ? story.Bookmark.Block : winBlockName,
            flowchartName == "" ? story.Bookmark.Flowchart : flowchartName);

        /// <summary>
        /// After a victory the story that led into the battle goes on; without one the party can act again.
        /// After a defeat everything stays as it is, for the next try.
        /// </summary>
        public void OnBattleEnd()
        {
            GroundCombatManager.Instance.OnEndBattle.Remove(story.OnBattleEnd);
            SpaceCombatManager.Instance.OnEndBattleAction.RemoveAll();
            ResultManager.Instance.OnCloseAction.Remove(GroundCombatSetupManager.OpenHUB);
            HUBManager.Instance.CloseCurrentHUB();
            if (ResultManager.Instance.Result == ResultType.Defeat) return;

            var missions = MissionManager.Instance;
            var mission = missions.GetMissionFromGroup(missions.ActiveMission);
            var (block, flowchart) = mission == null ? story.Bookmark : (mission.WinBattleBlock ?? "", mission.BattleFlowchartName ?? "");
            story.Bookmark = ("", "");
            if (block == "" || flowchart == "")
            {
                HUBManager.Open(HUB.None);
                return;
            }
            if (mission != null) mission.WinBattleBlock = mission.BattleFlowchartName = "";
            AudioManager.Instance.HushForStory();
            story.StartScriptSkein(StoryManager.IdOf(flowchart), block, keepNPC: true);
        }

        /// <summary>Called at the start of a battle, which is lost if a companion falls.</summary>
        public void CheckCombatNPC()
        {
            foreach (var companion in Battle.FightersLeft.Where(fighter => fighter.FighterType == TypeFighter.NPC))
                if (!companion.OnFighterEventCollection.Contains(NPCDefeated)) companion.OnFighterEventCollection.Add(NPCDefeated);
        }

        /// <summary>Somebody says something in the middle of a battle.</summary>
        public void OnBattleAction(object storyId)
        {
            var leader = Battle.Result.EnemyIDs.FirstOrDefault();
            StoryPrefs.SetBool(BattleFlags.LeaderStands, Battle.FightersRight.Exists(enemy => enemy.ID == leader && !enemy.IsDead));
            story.StartScriptSkein((string)storyId, onFinish: Battle.ContinueAction, keepNPC: true);
        }
    }

    /// <summary>When both companions fall to one blow, the first has ended the battle for the second.</summary>
    static IEnumerator<Wait> NPCDefeated(GameEvents.GameEventType eventType)
    {
        if (eventType != GameEvents.GameEventType.OnAfterDeath) yield break;
        yield return Wait.Seconds(1);
        if (!Battle.IsInCombat) yield break;
        ResultManager.Instance.DefeatedNPC = true;
        Battle.Result.PlayerWin = false;
        ReputationManager.Instance.UpdateReputation(GameFormulas.REPUTATION_ESCORT_FAIL, showVisualUpdate: true);
        Battle.EndBattle();     // last, for it tells what was lost
    }
}

/// <summary>The rule about companions holds for everybody who comes along, however they have joined and in a continued game, too.</summary>
sealed class CompanionHook : StoryHook
{
    protected override void OnBegin() => GroundCombatManager.Instance.OnStartBattle.Add(StoryManager.Instance.CheckCombatNPC);
}
