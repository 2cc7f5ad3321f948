using Orvane.DevTools.Autoplay;

namespace Orvane.DevTools;

/// <summary>Whole campaigns, played by clicks: where the party stands at the end of each episode, beside where it should.</summary>
sealed class CampaignTable : BalanceTable
{
    /// <summary>With two side missions an episode. The other ways to play are held to their levels alone.</summary>
    static readonly (int Reputation, int Credits)[] aims = [(700, 400), (2000, 1150),
        (2900, 1300), (3900, 1850), (4400, 2200), (5800, 1850)];

    static readonly Dictionary<string, int[]> levels = new()
    {
        ["usual"] = [6, 11, 14, 18, 21, 24],
        ["main"] = [6, 10, 12, 16, 20, 22],
        ["class"] = [6, 11, 15, 19, 23, 26],
    };

    protected override int UsualRuns => 12;

    protected override string Header =>
        $"{"(aim)",-30}{"level",12}{"credits",14}{"reputation",14}{"fights won",12}{"lost",6}{"close",7}{"duels won",11}{"lost",6}"
        + "  lost most in a row";

    protected override bool RowsTakeTurns => true;

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        from way in levels.Keys
        let played = new Lazy<CampaignRun[]>(() => [.. CampaignRun.PlayMany(way, runs)])
        from episode in Enumerable.Range(0, aims.Length)
        select ($"{way}, episode {episode + 1}", new Func<string>(() => Row(way, episode, played.Value)));

    static string Row(string way, int episode, CampaignRun[] runs)
    {
        if (Array.Find(runs, run => run.Trouble != null) is { } stuck) return $"seed {stuck.Habits.Seed} is stuck: see ./dev campaign";
        var ends = runs.Select(run => run.Chronicle.Episodes.ElementAtOrDefault(episode) ?? new()).ToArray();
        var (wall, losses) = ends.SelectMany(end =>
            end.Fights.Where(fight => fight is { Won: false, IsStory: true }).CountBy(fight => fight.Name))
            .OrderByDescending(fight => fight.Value).FirstOrDefault();
        return $"{Beside(ends.Average(end => end.Level), "0.0", levels[way][episode]),12}"
            + $"{Beside(ends.Average(end => end.CreditsEarned), "0", way == "usual" ? aims[episode].Credits : null),14}"
            + $"{Beside(ends.Average(end => end.Reputation), "0", way == "usual" ? aims[episode].Reputation : null),14}"
            + $"{Count(fight => fight is { IsDuel: false, Won: true }),12:0.0}"
            + $"{Count(fight => fight is { IsDuel: false, Won: false }),6:0.0}"
            + $"{Count(fight => fight is { IsDuel: false, Won: true, Health: < .5f }),7:0.0}"
            + $"{Count(fight => fight is { IsDuel: true, Won: true }),11:0.0}{Count(fight => fight is { IsDuel: true, Won: false }),6:0.0}"
            + (wall == null ? "" : $"  {losses} {wall}");

        double Count(Func<FightRecord, bool> counts) => ends.Average(end => end.Fights.Count(counts));
    }

    static string Beside(double figure, string format, int? aim) => figure.ToString(format) + (aim == null ? "" : $" ({aim})");
}
