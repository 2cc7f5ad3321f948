using static FormationTile;
using static GameFormulas;

namespace Orvane.GroundCombat;

/// <summary>What the difficulty bar knows of somebody.</summary>
public readonly record struct Contender(int Level, int Power, int Body, float Weapon, bool Elite = false);

/// <summary>How hard a line-up is, what that earns, and where its enemies stand.</summary>
public static class SetupRules
{
    public const int Places = 6;

    /// <summary>The difficulty from which each of the four perks counts.</summary>
    public static readonly IReadOnlyList<float> PerkMarks = [.5f, .75f, 1, 1.5f];

    static readonly FormationTile[] defaultTiles = [FRONT_TOP, BACK_TOP, FRONT_CENTER, BACK_CENTER, FRONT_BOTTOM, BACK_BOTTOM];

    /// <summary>How dangerous an enemy is: at the party's level, with POWER 4, BODY 4 and weapon 1, 13.1, and 17.4 for an elite.</summary>
    public static float Strength(Contender who, int partyLevel)
    {
        var adjustment = (who.Level - partyLevel) * (who.Level > partyLevel ? GROUND_COMBAT_ABOVE_LVL : GROUND_COMBAT_BELOW_LVL);
        var (power, body, weapon) = who.Elite
            ? (GROUND_COMBAT_POWER_ELITE, GROUND_COMBAT_BODY_ELITE, GROUND_COMBAT_WEAPON_ELITE)
            : (GROUND_COMBAT_POWER, GROUND_COMBAT_BODY, GROUND_COMBAT_WEAPON);
        return (adjustment + power) * who.Power + (adjustment + body) * who.Body + (adjustment + weapon) * who.Weapon;
    }

    /// <summary>1 is a line-up one and a half times as strong as the party. Enemies far below its level count as nothing.</summary>
    public static float Difficulty(IReadOnlyList<Contender> party, IEnumerable<Contender> lineUp)
    {
        if (party.Count == 0) return 0;
        var level = party.Sum(hero => hero.Level) / party.Count;
        var ours = party.Sum(hero => Strength(hero, level));
        return ours <= 0 ? 0 : Math.Max(0, lineUp.Sum(enemy => Strength(enemy, level)) / ours / 1.5f);
    }

    public static int Perks(float difficulty) => PerkMarks.Count(mark => difficulty >= mark);

    /// <summary>
    /// Easy, costly or dangerous, from 0 to 2. The first two perks are earned by fights that hardly scratch the party; with all
    /// four a sensible one loses every other fight. With an empty chair a party fares one grade worse: there is nobody to spare.
    /// </summary>
    public static int Grade(int perks, int heroes) => Math.Clamp(perks - (heroes > 3 ? 2 : 1), 0, 2);

    /// <summary>The third perk improves what elites carry, and the fourth what everybody else drops.</summary>
    /// <param name="carriers">For each of the line-up, whether it has something of its own to drop.</param>
    public static bool Concerns(int perk, IEnumerable<bool> carriers) => perk < 2 || carriers.Contains(perk == 2);

    public static int PlacesOf(FighterEnemy.EnemySize size) => size == FighterEnemy.EnemySize.Large ? 2 : 1;

    /// <summary>The large ones first, each on a line of its own; the others fill up from the top, front before back.</summary>
    public static EnemyRecipe[] Place(IEnumerable<(string ID, int Level, FighterEnemy.EnemySize Size)> lineUp)
    {
        var recipes = new List<EnemyRecipe>();
        var tile = 0;
        foreach (var (id, level, size) in lineUp.OrderByDescending(enemy => PlacesOf(enemy.Size)))
        {
            recipes.Add(new(id, level, defaultTiles[tile], size));
            tile += PlacesOf(size);
        }
        return [.. recipes];
    }
}
