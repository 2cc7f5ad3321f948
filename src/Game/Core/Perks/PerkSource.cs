using Engine.Scene;

namespace Orvane.Core;

/// <summary>One way to earn perks. Each area brings its own; they are found by their class.</summary>
public abstract class PerkSource
{
    public static IEnumerable<PerkSource> All => Subtypes.CreateAll<PerkSource>().OrderBy(source => source.Order);

    /// <summary>Of two sources that say yes or no to the same thing, the later one counts.</summary>
    protected abstract int Order { get; }

    public abstract void AddTo(PerkStats stats, SlotData slot);
}

/// <summary>Each of the four scan masters adds 0.1 to the scan bonus.</summary>
sealed class ScanMasterPerks : PerkSource
{
    static readonly string[] peoples = ["GREEN", "HUMAN", "MECHAN", "REPTOID"];

    protected override int Order => 3;

    public override void AddTo(PerkStats stats, SlotData slot) =>
        stats.ScanBonus += peoples.Count(people => StoryPrefs.GetBool(StoryFlags.Purchased($"CRAFTMASTER_{people}"))) * 0.1f;
}
