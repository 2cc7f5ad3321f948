using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.Scenario;

/// <summary>
/// Marks something painted that a story may also put on the stage. It is gone from the figure's entrance until the story is over,
/// so that there is one of it at a time, and it doesn't come and go with every swap of figures.
/// </summary>
public sealed class ScenarioDouble : Component, IAuthoredComponent
{
    /// <summary>The figure, or all whose names begin so: "Things/NPC_Fridge" also stands for "Things/NPC_FridgeOpen".</summary>
    [Id<FigureIds>] public string figure = "";

    bool hasEntered;

    protected override void OnFrame()
    {
        var story = StoryManager.Instance;
        hasEntered = IsAt(story.NPCLeft) || IsAt(story.NPCCenter) || IsAt(story.NPCRight) || (hasEntered && story.HasStoryPlaying);
        ((Node)Owner).Opacity = hasEntered ? 0 : 1;
    }

    bool IsAt(StoryNPC place) => place.CurrentPath.StartsWith(figure, StringComparison.Ordinal);
}
