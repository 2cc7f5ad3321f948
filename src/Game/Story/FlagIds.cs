using Engine.Content;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.Story;

/// <summary>A command that writes the story flag of that name.</summary>
public interface IWritesFlag
{
    string Flag { get; }
}

/// <summary>The story flags that conditions can ask for: those that some story writes, and those that the game writes itself.</summary>
public sealed class FlagIds : IdKind
{
    public override string Noun => "story flag";

    public override IEnumerable<string> All(ContentFolder content)
    {
        var stories = new World().Get<Flowcharts>();
        stories.Content = content;
        return WrittenBy([.. stories.ReadAll(StoryManager.StoryPath)]);
    }

    public static IEnumerable<string> WrittenBy(IEnumerable<Flowchart> stories) =>
        stories.SelectMany(story => story.Commands).OfType<IWritesFlag>().Select(command => command.Flag)
            .Concat(Subtypes.CreateAll<WrittenFlags>().SelectMany(area => area.All));
}

sealed class StoryWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All => [StoryFlags.MasterName, StoryFlags.HasEnergy];
}
