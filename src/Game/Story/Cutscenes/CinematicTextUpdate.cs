using Engine.Scene;

/// <summary>Writes an episode's title and teaser into two labels whenever they are shown.</summary>
public sealed class CinematicTextUpdate(Label tittleText, Label descriptionText) : Component
{
    /// <summary>The number of the episode; by default it is the current one.</summary>
    public int? Episode { get; init; }

    protected override void OnActivated()
    {
        var episode = Episode ?? StoryPrefs.GetInt(StoryFlags.CurrentEpisode);
        tittleText.Text = $"EP_TITLE-{episode}";
        descriptionText.Text = $"EP_DESC-{episode}";
    }
}
