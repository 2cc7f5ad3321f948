/*
 * Starts the tutorial on creating missions and sets the story flag for it in the same call, and
 * gives a new campaign's slot its initial mission creation data.
 */
namespace Orvane.Mission;

/// <summary>What the game master explains about missions.</summary>
public static class MissionStories
{
    extension(StoryManager story)
    {
        public void OnFirstMissionCreateOpen()
        {
            story.StartScriptSkein("TUTORIAL_MISSIONCREATE", keepNPC: true);
            StoryPrefs.SetBool(MissionFlags.MissionCreateTutorial, true);
        }
    }
}

sealed class MissionSetup : INewCampaignSetup
{
    public void AddTo(SlotData slot) => slot.CampaignData.MissionCreate = MissionCreateManager.Instance.InitializeMissionCreateData();
}
