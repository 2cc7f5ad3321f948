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
