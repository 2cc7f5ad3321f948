using Orvane.SpaceBattle;

namespace Orvane.SpaceTravel;

/// <summary>The numbers of flying.</summary>
public static class SpaceTravelRules
{
    /// <summary>One flight in twenty meets something, and one won duel in fifty leaves a wreck worth a look.</summary>
    public const float EventChance = 0.05f, WreckChance = 0.02f;

    /// <summary>The parts of the way at which an event, or a waiting ship, stops the party.</summary>
    public const float EventAt = 0.3f, EnemyAt = 0.9f;

    static readonly SpaceshipDice[] ladder = [.. Enum.GetValues<SpaceshipDice>().Where(dice => dice != SpaceshipDice.None).Order()];

    /// <summary>One event in ten is good; more with a perk, and a tenth more with a soft heart at the table.</summary>
    public static bool IsGoodEvent(float drawn, int goodEvents, int badEvents, float perkBonus, bool hasRomantic) =>
        badEvents == 0 || (goodEvents > 0 && drawn <= (perkBonus + 1) * 0.1f + (hasRomantic ? 0.1f : 0));

    /// <summary>Two pirates in ten roll the next smaller die than the party, one in ten the next larger.</summary>
    public static SpaceshipDice EnemyDice(SpaceshipDice party, float drawn) =>
        ladder[Math.Clamp(Math.Max(0, Array.IndexOf(ladder, party)) + (drawn <= 0.2f ? -1 : drawn <= 0.3f ? 1 : 0), 0, ladder.Length - 1)];

    /// <summary>How many enemies on the ground have to be beaten before a pirate is back: 10, or 15 with a perk of a half.</summary>
    public static int RespawnAfter(float perkRate) => (int)(((decimal)perkRate + 1) * 10);

    /// <summary>
    /// Where a ship joins the circle round a place, in degrees. There are eight slots, 45 apart from -90 on: it takes the one
    /// that is farthest from the ships that are there already, and its own when it is alone.
    /// </summary>
    public static float OrbitAngle(int ownSlot, float[] taken) => Enumerable.Range(ownSlot, 8).Select(slot => slot % 8 * 45f - 90)
        .MaxBy(angle => taken.Select(other => Math.Abs(MathF.IEEERemainder(angle - other, 360))).DefaultIfEmpty().Min());

    public static bool IsBoss(string ship) => ship.Contains("Ginormus") || ship.Contains("Vestro") || ship.Contains("Cocoon");
}
