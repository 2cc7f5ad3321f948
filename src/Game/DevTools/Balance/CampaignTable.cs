using Orvane.DevTools.Autoplay;

namespace Orvane.DevTools;

/// <summary>Whole campaigns, played by clicks: where the party stands at the end of each episode, beside where it should.</summary>
sealed class CampaignTable : BalanceTable
{
    /// <summary>A fight that is won with less than this share of hit points was a close one.</summary>
    const float Close = .5f;

    /// <summary>With two side missions an episode. The other ways to play are held to their levels alone.</summary>
    static readonly int[] reputation = [700, 2000, 2900, 3900, 4400, 5800], credits = [400, 1150, 1300, 1850, 2200, 1850];

    static readonly Dictionary<string, int[]> levels = new()
    {
        ["usual"] = [6, 11, 14, 18, 21, 24],
        ["main"] = [6, 10, 12, 16, 20, 22],
        ["class"] = [6, 11, 15, 19, 23, 26],
    };

    protected override int UsualRuns => 12;
    protected override bool RowsTakeTurns => true;

    protected override string Header =>
        $"{"(aim)",-30}{"level",12}{"credits",14}{"reputation",14}{"fights won",12}{"close",7}{"lost",6}{"duels won",11}{"lost",6}";

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs)
    {
        foreach (var way in levels.Keys)
        {
            var played = new Lazy<CampaignRun[]>(() => [.. CampaignRun.PlayMany(way, runs)]);
            foreach (var episode in Enumerable.Range(0, credits.Length))
                yield return ($"{way}, episode {episode + 1}", () => Episode(way, episode, played.Value));
            yield return ($"{way}, stuck", () => string.Join(", ", Stuck(played.Value).DefaultIfEmpty("nobody")));
            yield return ($"{way}, story fights", () => StoryFights(played.Value));
        }
    }

    static IEnumerable<string> Stuck(CampaignRun[] runs) => runs.Where(run => run.Trouble != null).Select(run => $"seed {run.Habits.Seed}");

    static string Episode(string way, int episode, CampaignRun[] runs)
    {
        var ends = runs.Where(run => run.Trouble == null).Select(run => run.Chronicle.Episodes[episode]).DefaultIfEmpty(new()).ToArray();
        var level = $"{ends.Average(end => end.Level):0.0} ({levels[way][episode]})";
        return $"{level,12}{Beside(end => end.CreditsEarned, credits),14}{Beside(end => end.Reputation, reputation),14}"
            + $"{Count(duel: false, won: true),12:0.0}{Count(duel: false, won: true, below: Close),7:0.0}"
            + $"{Count(duel: false, won: false),6:0.0}{Count(duel: true, won: true),11:0.0}{Count(duel: true, won: false),6:0.0}";

        string Beside(Func<EpisodeRecord, int> figure, int[] aims) =>
            $"{ends.Average(figure):0}" + (way == "usual" ? $" ({aims[episode]})" : "");

        double Count(bool duel, bool won, float below = float.MaxValue) =>
            ends.Average(end => end.Fights.Count(fight => fight.IsDuel == duel && fight.Won == won && fight.Health < below));
    }

    /// <summary>Each as the parties met it: a wall shows in the most defeats, a walk-over in the hit points that are left.</summary>
    static string StoryFights(CampaignRun[] runs)
    {
        var lines =
            from run in runs
            from tries in run.Chronicle.Fights.Where(fight => fight.IsStory).GroupBy(fight => fight.Name, (_, tries) => tries.ToArray())
            group tries by tries[0].Name into met
            select $"\n  {met.Key,-48}{met.Average(tries => tries[0].Level),5:0.0}{met.Average(tries => tries[0].Won ? 1 : 0),14:0%}"
                + $"{met.Max(tries => tries.Count(fight => !fight.Won)),14}{met.Average(tries => tries[^1].Health),18:0%}";
        return $"{"level",25}{"won at once",14}{"most defeats",14}{"hit points left",18}" + string.Concat(lines);
    }
}
