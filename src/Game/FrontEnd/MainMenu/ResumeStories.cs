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
                var (missions, game) = (MissionManager.Instance, GameManager.Instance);
                var next = ResumeRules.AfterBanter(
                        missions.MainMission?.CurrentObjective, game.CurrentSpaceModuleD, game.CurrentGateId, interceptMission, travelFix)
                    ?? missions.GetAllMissions().Select(mission => mission.CurrentCreateMission?.ClosingStory)
                        .FirstOrDefault(story => story != null);        // the game was left while the client spoke
                if (next != null) story.StartScriptSkein(next, keepNPC: true);
            });
        }
    }
}
