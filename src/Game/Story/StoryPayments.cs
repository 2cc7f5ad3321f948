using Engine.Flow;
using Engine.Scene;

namespace Orvane.Story;

/// <summary>
/// What a story has paid since its last mission popup, for the next one to tell. It belongs to the running copy of the
/// story, so every start and every jump begins with nothing.
/// </summary>
public sealed class StoryPayments : Component
{
    public int Reputation { get; set; }

    /// <summary>What each hero got.</summary>
    public int Experience { get; set; }

    /// <summary>Without what was taken.</summary>
    public int Credits { get; set; }

    /// <summary>The payments of the story to which a command belongs.</summary>
    public static StoryPayments Of(Command command) =>
        command.Owner.Get<StoryPayments>() ?? command.Owner.Add<StoryPayments>();

    /// <summary>A popup has told them.</summary>
    public void Clear() => Reputation = Experience = Credits = 0;
}
