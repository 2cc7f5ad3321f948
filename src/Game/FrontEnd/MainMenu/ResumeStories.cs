using Orvane.Core;
using Orvane.Mission;

namespace Orvane.FrontEnd;

/// <summary>What is said when a saved game is taken up again.</summary>
public static class ResumeStories
{
    extension(StoryManager story)
    {
        /// <summary>Everybody says something. Then the party can act, unless its mission has something to say, too.</summary>
        public void PartyBanter(HUB hubType, bool interceptMission, bool travelFix)
        {
            if (CharacterManager.Instance.MainCharacters.Count == 0) return;
            story.StartScriptSkein("OTHER_BANTER", keepNPC: true, onFinish: () =>
            {
                story.Clean();
                HUBManager.Open(hubType);
                if (MissionManager.Instance.GetMissionFromGroup(MissionGroup.MainQuest) is not { } mission) return;
                var (system, gate) = (GameManager.Instance.CurrentSpaceModuleD, GameManager.Instance.CurrentGateId);
                if (ResumeRules.AfterBanter(mission.CurrentObjective, system, gate, interceptMission, travelFix) is { } next)
                    story.StartScriptSkein(next, keepNPC: true);
            });
        }
    }
}
