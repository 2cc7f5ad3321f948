/*
 * Plays whole campaigns without a player, several at a time, and reports how each one went. A way
 * such as "class+lose" and a seed become a set of habits, with which an adventurer is driven from
 * the start until the credits are seen, or until the check of left games is over. What goes wrong
 * on the road is kept as text in the result, so one stuck run does not end the others. The
 * printing method pulls the runs one by one, then compares them all and gives the verdict.
 */
using System.Collections.Concurrent;

namespace Orvane.DevTools.Autoplay;

/// <summary>One campaign from New Game to the credits, played by an <see cref="Adventurer"/>.</summary>
/// <param name="Trouble">Why it did not get there, if it did not.</param>
public sealed record CampaignRun(Habits Habits, Chronicle Chronicle, string[] Achievements, string? Trouble)
{
    static readonly string[] languages = ["EN", "PT", "PL"];

    /// <summary>The ways to play that "./dev campaign" knows.</summary>
    static readonly Dictionary<string, Func<Habits, Habits>> ways = new()
    {
        ["main"] = habits => habits,
        ["usual"] = habits => habits with { SideMissions = SideMissions.TwoAnEpisode },
        ["class"] = habits => habits with { SideMissions = SideMissions.TwoAnEpisode, ClassMissions = true },
        ["everything"] = habits => habits with { SideMissions = SideMissions.EveryClient, ClassMissions = true },
        ["juggle"] = habits => habits with { SideMissions = SideMissions.EveryClient, ClassMissions = true, Juggles = true },
        ["lose"] = habits => habits with { SideMissions = SideMissions.TwoAnEpisode, ClassMissions = true, LosesOnce = true },
        ["flee"] = habits => habits with { SideMissions = SideMissions.TwoAnEpisode, ClassMissions = true, FleesOnce = true },
        ["quit"] = habits => habits with { SideMissions = SideMissions.TwoAnEpisode, ClassMissions = true, KeepsBooks = true },
    };

    /// <summary>How many different clients, and how many classes, have had a mission finished.</summary>
    public int Clients { get; init; }
    /// <summary>
    /// Counted from the stories told: a class counts as soon as its story ending in "_3" has begun,
    /// and once however often that story was told.
    /// </summary>
    public int Classes { get; init; }

    /// <summary>What became of the games that were left, if any were.</summary>
    public LeavingCheck? Leaving { get; init; }

    /// <summary>
    /// Each part between plus signs must be a key, so "usual+" fails on its empty last part. Ask
    /// this first, as HabitsOf throws on a way it does not know.
    /// </summary>
    public static bool Knows(string way) => way.Split('+').All(ways.ContainsKey);

    /// <summary>Plays a run for each seed, side by side. The languages take turns.</summary>
    public static IEnumerable<CampaignRun> PlayMany(string way, int runs, int firstSeed = 1) =>
        Partitioner.Create(Enumerable.Range(firstSeed, runs), EnumerablePartitionerOptions.NoBuffering)
            .AsParallel().WithDegreeOfParallelism(BalanceTable.SideBySide).WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(seed => Play(HabitsOf(way, seed)));

    /// <summary>
    /// Parts apply from left to right and a later one overrides: "everything+lose" ends with two
    /// side missions an episode, "lose+everything" with every client. Seeds count from 1, so 1, 2,
    /// 3 and 4 speak EN, PT, PL and EN.
    /// </summary>
    static Habits HabitsOf(string way, int seed) => way.Split('+').Aggregate(
        new Habits((ulong)seed) { Language = languages[(seed - 1) % languages.Length] }, (habits, one) => ways[one](habits));

    /// <summary>Prints a line for each run, and answers whether all came to the credits.</summary>
    public static bool Print(TextWriter output, string way, int runs, int firstSeed)
    {
        List<CampaignRun> played = [];
        // The games are played while this loop pulls them, so lines come in the order in which
        // runs finish, not by seed.
        foreach (var run in PlayMany(way, runs, firstSeed))
        {
            played.Add(run);
            output.WriteLine(run);
        }
        foreach (var line in Findings(played)) output.WriteLine(line);
        output.WriteLine($"{played.Count(run => run.Trouble == null)} of {runs} came to the credits.");
        // Stricter than the count above: a run that saw the credits still fails if its check of
        // left games found something.
        return played.TrueForAll(run => run is { Trouble: null, Leaving: null or { Findings.Count: 0 } });
    }

    /// <summary>What only shows when all runs are looked at together.</summary>
    static IEnumerable<string> Findings(List<CampaignRun> played)
    {
        foreach (var place in played.SelectMany(run => run.Chronicle.Unmarked).Distinct().Order()) yield return "Unmarked: " + place;
        foreach (var done in played.SelectMany(run => run.Chronicle.DoneUnasked).Distinct()) yield return "Never asked for: " + done;

        // Only runs that mean to lose count here. One try not won, in whichever run, clears a
        // fight; won in all of them, it is listed.
        var storyFights = played.Where(run => run.Habits.LosesOnce).SelectMany(run => run.Chronicle.Fights).Where(fight => fight.IsStory);
        foreach (var tries in storyFights.GroupBy(fight => fight.Name))
            if (tries.All(fight => fight.Won)) yield return "Never lost: " + tries.Key;

        var earned = played.SelectMany(run => run.Achievements).CountBy(id => id).OrderByDescending(one => one.Value);
        yield return "Achievements: " + string.Join(", ", earned.Select(one => $"{one.Key} {one.Value}"));
    }

    public static CampaignRun Play(Habits habits)
    {
        var leaving = habits.KeepsBooks ? new LeavingCheck(habits) : null;
        var adventurer = leaving?.Adventurer ?? new Adventurer(HeadlessGame.Start(habits.Seed), habits);
        string? trouble = null;
        try
        {
            adventurer.Begin();
            adventurer.PlayUntil(() =>
            {
                // Compared before the end is tested, so the last moment is checked too.
                leaving?.Compare();
                return leaving == null ? Adventurer.SeesCredits : LeavingCheck.IsOver;
            });
        }
        catch (Exception stuck)
        {
            // A stuck adventurer explains itself in its message; other exceptions need their stack
            // trace.
            trouble = stuck is StuckException ? stuck.Message : stuck.ToString();
        }
        // Read from the game as it stands now, so a run that failed still tells how far it came.
        var achievements = GameManager.Instance.GameData.Achievements!.Where(one => one.Unlocked).Select(one => one.Id);
        return new(habits, adventurer.Chronicle, [.. achievements], trouble)
        {
            Clients = ClientRules.All.Count(client => StoryPrefs.GetBool(client.Giver + "done")),
            Leaving = leaving,
            Classes = adventurer.Chronicle.Stories.Distinct().Count(story => story.StartsWith("CLASS_") && story.EndsWith("_3")),
        };
    }

    /// <summary>
    /// A run with neither trouble nor a check takes one line, because TrimEnd drops the trailing
    /// break.
    /// </summary>
    public override string ToString() =>
        $"seed {Habits.Seed} {Habits.Language}: level {Chronicle.Episodes.Max(episode => episode.Level):0}, "
        + $"{Chronicle.Stories.Distinct().Count()} stories, {Clients} clients and {Classes} classes served, "
        + $"{Chronicle.Fights.Count(fight => fight.Won)} fights won, "
        + $"{Chronicle.Fights.Count(fight => !fight.Won)} lost or fled, {Chronicle.Breaks} breaks\n{Leaving}{Trouble}".TrimEnd();
}
