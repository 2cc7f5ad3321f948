namespace Orvane.DungeonMaster;

/// <summary>How a story goes on that has waited for its game master.</summary>
public static class DungeonMasterStories
{
    extension(StoryManager story)
    {
        /// <summary>The game master is described and sits down. The story goes on if enough players are there.</summary>
        public void DMCreationDone()
        {
            var master = DungeonMasterManager.Instance;
            master.OnDoneAction -= story.DMCreationDone;
            master.UI.ShowTable(true);
            if (CharacterManager.Instance.MainCharacters.Count >= StoryPrefs.GetInt(StoryFlags.NeededPlayers)) story.ContinueCurrentStory();
        }
    }
}
