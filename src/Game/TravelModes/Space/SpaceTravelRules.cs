using static GameFormulas;

namespace Orvane.SpaceTravel;

/// <summary>The numbers of flying.</summary>
public static class SpaceTravelRules
{
    /// <summary>The part of the way at which a waiting ship stops the party.</summary>
    public const float EnemyAt = 0.9f;

    /// <summary>Map units a second: two seconds to the next planet, and about six across a system.</summary>
    public const float ShipSpeed = 14;

    static readonly SpaceshipDice[] ladder = [.. Enum.GetValues<SpaceshipDice>().Where(dice => dice != SpaceshipDice.None).Order()];

    /// <summary>Two pirates in ten roll the next smaller die than the party, one in ten the next larger.</summary>
    public static SpaceshipDice EnemyDice(SpaceshipDice party, float drawn)
    {
        var step = drawn <= SPACEBATTLE_ENEMY_BELOW_SPACESHIP ? -1
            : drawn <= SPACEBATTLE_ENEMY_BELOW_SPACESHIP + SPACEBATTLE_ENEMY_ABOVE_SPACESHIP ? 1
            : 0;
        return ladder[Math.Clamp(Math.Max(0, Array.IndexOf(ladder, party)) + step, 0, ladder.Length - 1)];
    }

    /// <summary>How many enemies on the ground have to be beaten before a pirate is back: 10, or 15 with a perk of a half.</summary>
    public static int RespawnAfter(float perkRate) => (int)(((decimal)perkRate + 1) * TRAVELENEMY_ENEMIES_TO_RESPAWN);

    /// <summary>
    /// Where a ship joins the circle round a place, in degrees. There are eight slots, 45 apart from -90 on: it takes the one
    /// that is farthest from the ships that are there already, and its own when it is alone.
    /// </summary>
    public static float OrbitAngle(int ownSlot, float[] taken)
    {
        return Enumerable.Range(ownSlot, 8).Select(slot => slot % 8 * 45f - 90).MaxBy(Room);

        float Room(float angle) => taken.Select(other => Math.Abs(MathF.IEEERemainder(angle - other, 360))).DefaultIfEmpty().Min();
    }

    public static bool IsBoss(string ship) => ship.Contains("Ginormus") || ship.Contains("Vestro") || ship.Contains("Cocoon");
}
