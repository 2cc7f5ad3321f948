namespace Orvane.GroundCombat;

/// <summary>What an enemy leaves behind.</summary>
public static class DropRules
{
    /// <summary>The chances of finding what a collect mission wants after a battle, and then of finding a second one.</summary>
    public const int FirstFindPercent = 75, SecondFindPercent = 50;

    /// <summary>
    /// The entries lie on a line with gaps of 1: widths of 30 and 20 take rolls between 0 and 30, and between 31 and 51.
    /// The bonus widens every window at both ends; where they overlap, the first one wins.
    /// </summary>
    public static DropItem? Pick(IEnumerable<DropItem> drops, float roll, bool hasPerk3, float bonus)
    {
        if (hasPerk3) roll = Math.Clamp(roll + GameFormulas.GROUND_COMBAT_PERK_3, 0, 100);
        var start = 0f;
        foreach (var drop in drops)
        {
            var end = start + drop.percentage;
            if (CheckPercentage(roll, start, end, bonus)) return drop;
            start = end + 1;
        }
        return null;
    }

    /// <summary>The table decorations that the campaign's counters have earned, in the order in which they are handed out.</summary>
    public static IEnumerable<string> EarnedDecorations(Func<string, int> counter, int partyLevel)
    {
        if (counter(BattleFlags.TotalEnemies) >= GameFormulas.METASHOP_ENEMIES_KILLED) yield return "ITM-METASHOP_FEWPIZZASLICES";
        if (counter(BattleFlags.FleeTimes) >= GameFormulas.METASHOP_FLEE_TIMES) yield return "ITM-METASHOP_PLUSHCHICKEN";
        if (partyLevel >= GameFormulas.METASHOP_LEVEL) yield return "ITM-METASHOP_SODACAN";
        if (counter(BattleFlags.SpaceBattleTimes) >= GameFormulas.METASHOP_SPACEBATTLES_WON) yield return "ITM-METASHOP_FROGGERFIGURE";
        if (counter(BattleFlags.TotalMinerals) >= GameFormulas.METASHOP_SCAN_TIMES) yield return "ITM-METASHOP_PILEOFCHOCOLATE";
        if (counter(BattleFlags.TotalConsumables) >= GameFormulas.METASHOP_CONSUMABLES_QUANTITY) yield return "ITM-METASHOP_RATBURGER";
    }

    static bool CheckPercentage(float roll, float rangeMin, float rangeMax, float bonus) =>
        roll > rangeMin * (1 - bonus) && roll < rangeMax * (1 + bonus);
}
