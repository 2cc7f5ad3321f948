namespace Orvane.Inventory;

/// <summary>Balances, and what an item's id says about it.</summary>
public static class ItemRules
{
    public const string Placebo = "ITM-PLACEBO";
    public const int DecorationSlots = 2;

    /// <summary>The three items of a ship duel.</summary>
    public const string BatteryPack = "ITM-BATTERY_PACK", Reroll = "ITM-REROLL", Discharge = "ITM-DISCHARGE";

    /// <summary>What a travel event did is listed like items whose id begins with this. They never go into the bag.</summary>
    public const string OutcomePrefix = "ITM-EventOutcome-", CreditsOutcome = OutcomePrefix + "Gold";

    static readonly string[] dice = ["ITM-Mind", "ITM-Body", "ITM-Sense", "ITM-Power"];

    static readonly string[] snacks =
        ["PILEOFCHOCOLATE", "RATBURGER", "FEWPIZZASLICES", "CHICKENWINGS", "BAGOFCHIPS", "SODACAN", "JUICEJAR", "CHOCOLATE", "CUPBOTTLE"];

    /// <summary>What perks add to a gain: 25 to 100 credits with 0.25, and nothing to a loss.</summary>
    public static long Bonus(int change, float creditBonus) => change > 0 ? (long)(change * (1 + creditBonus)) - change : 0;

    /// <summary>Never a debt, and never more than fits: a fortune stops growing there.</summary>
    public static int Balance(int balance, int change, float creditBonus) =>
        (int)Math.Clamp(balance + Bonus(change, creditBonus) + change, 0, int.MaxValue);

    public static bool IsOutcome(string itemID) => itemID.StartsWith(OutcomePrefix, StringComparison.Ordinal);

    /// <summary>The orbs that monsters can drop.</summary>
    public static bool IsArtifactDrop(string itemID) => itemID.Contains("ITM-Artifact") || itemID.Contains("ITM-Orb");

    /// <summary>Orbs and dice improve a skill for good; a battle is not the place for that.</summary>
    public static bool IsOfferedInBattle(string itemID) =>
        !itemID.Contains("Orb") && !itemID.Contains("Artifact") && !dice.Any(itemID.Contains);

    /// <summary>One of the four dice of the first table.</summary>
    public static bool IsDie(string itemID) => dice.Contains(itemID);

    /// <summary>A decoration that is something to eat.</summary>
    public static bool IsSnack(string itemID) => snacks.Any(itemID.Contains);

    /// <summary>One stack for each id, in the order of first appearance; losses count against gains.</summary>
    public static List<ItemInfo> Merge(IEnumerable<ItemInfo> stacks) =>
        [.. stacks.GroupBy(stack => stack.ItemID).Select(same => new ItemInfo(same.Key, same.Sum(stack => stack.Quantity)))];

    /// <summary>Pads a list of slots with free ones until it has this slot.</summary>
    public static List<string> PaddedTo(this List<string> slots, int slot)
    {
        while (slots.Count <= slot) slots.Add("");
        return slots;
    }

    /// <summary>The first free slot, or -1. Slots that the list does not reach are free.</summary>
    public static int FreeSlot(IReadOnlyList<string> slots, int count) =>
        Enumerable.Range(0, count).FirstOrDefault(slot => slot >= slots.Count || slots[slot] == "", -1);

    /// <summary>Answers what the first slot holds afterwards.</summary>
    public static string Swap(List<string> slots, int one, int other)
    {
        slots.PaddedTo(Math.Max(one, other));
        (slots[one], slots[other]) = (slots[other], slots[one]);
        return slots[one];
    }
}
