namespace Orvane.DevTools;

/// <summary>The late fights by a party that has spent all its credits on things to throw and to eat, and uses one in every turn.</summary>
sealed class BagsTable : BalanceTable
{
    /// <summary>With the usual discount the last town packs it for 1,800 credits.</summary>
    static readonly (string Item, int Count)[] full =
        [("ITM-Toast", 20), ("ITM-Pepper_19", 5), ("ITM-C4_21", 4), ("ITM-Envelope", 5), ("ITM-Unexplained_Device", 3)];

    protected override string Header =>
        "fight                         level    won  rounds  orders  fallen  boss acted  with tricks  in battles"
        + "  empty bag: won  rounds  acted";

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        CampaignFight.All.Where(fight => fight.Level >= 17).Select(fight => (fight.Name, new Func<string>(() =>
        {
            var player = new SensiblePlayer { Bag = full };
            var (packed, empty) = (fight.Play(runs, player), fight.Play(runs, new()));
            return $"{fight.Level,5}{packed.Won,7:0%}{packed.Rounds,8:0.0}{player.Orders / (float)packed.Length,8:0.0}"
                + $"{packed.Average(outcome => outcome.Fallen),8:0.0}{packed.Average(outcome => outcome.BossTurns),12:0.0}"
                + $"{packed.Average(outcome => outcome.BossTricks),13:0.0}{packed.Average(outcome => outcome.BossTricks > 0 ? 1 : 0),12:0%}"
                + $"{empty.Won,16:0%}{empty.Rounds,8:0.0}{empty.Average(outcome => outcome.BossTurns),7:0.0}";
        })));
}
