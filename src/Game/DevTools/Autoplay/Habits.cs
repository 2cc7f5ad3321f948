namespace Orvane.DevTools.Autoplay;

/// <summary>How many missions an adventurer takes from the composer.</summary>
public enum SideMissions
{
    None,
    TwoAnEpisode,

    /// <summary>One of each client when they are first offered, and another in the last episode.</summary>
    EveryClient,
}

/// <summary>What sets one <see cref="Adventurer"/> apart from another.</summary>
/// <param name="Seed">Decides the party, the answers and the skills.</param>
public sealed record Habits(ulong Seed)
{
    public string Language { get; init; } = "EN";
    public SideMissions SideMissions { get; init; }

    /// <summary>Plays the class mission of every envelope.</summary>
    public bool ClassMissions { get; init; }

    /// <summary>Leaves side and class missions lying while it goes on with the story, and comes back to them by chance.</summary>
    public bool Juggles { get; init; }

    /// <summary>Only waits, the first time that it meets a fight or a duel.</summary>
    public bool LosesOnce { get; init; }

    /// <summary>Runs away, the first time that it meets a fight.</summary>
    public bool FleesOnce { get; init; }

    /// <summary>Reads, looks and thinks before it goes on, as a person does, and sees every frame.</summary>
    public bool TakesItsTime { get; init; }

    /// <summary>Reads every line, answer and hero's card at this pace, to tell how long something takes. 0 takes no time.</summary>
    public int WordsPerMinute { get; init; }

    /// <summary>Is never left, but compared all the time with games that are. See <see cref="LeavingCheck"/>.</summary>
    public bool KeepsBooks { get; init; }

    /// <summary>The same story, fight or flight takes the same course in every game, whatever was played before.</summary>
    public bool IsFated { get; init; }

    /// <summary>Quits and continues once on each stretch of the way, in each story, in each fight, and after it.</summary>
    public bool TakesBreaks { get; init; }
}
