using Engine.Scene;

namespace Orvane.GroundCombat;

/// <summary>What the last battle was worth. It fills while enemies come onto the field, and stays until the next battle.</summary>
public sealed class GroundCombatResult : Component
{
    /// <summary>What one enemy is worth: its level, and its four attributes added up.</summary>
    public readonly record struct EnemyAttributesPoints(int Level, int AttributePoints);

    public List<EnemyAttributesPoints> AttributesPoints { get; } = [];
    public bool PlayerWin { get; set; }
    public List<ItemInfo> Itens { get; } = [];

    /// <summary>One for each enemy, the summoned ones too.</summary>
    public List<string> EnemyIDs { get; } = [];

    /// <summary>Handed out to all heroes together.</summary>
    public int TotalExperience { get; set; }
    public int TotalCredits { get; set; }

    public void Reset()
    {
        (TotalExperience, TotalCredits, PlayerWin) = (0, 0, false);
        EnemyIDs.Clear();
        AttributesPoints.Clear();
        Itens.Clear();
    }

    /// <summary>The share of one living hero; it is added to the total.</summary>
    public int Experience(int characterLevel, float bonus, bool hasBoss)
    {
        var party = CharacterManager.Instance;
        var earned = hasBoss
            ? RewardRules.BossExperience(party.GetAverageCharactersLevel(), bonus)
            : RewardRules.SharedExperience(AttributesPoints, characterLevel,
                party.MainCharacters.Count(hero => !hero.Combat.IsDead), bonus);
        TotalExperience += earned;
        return earned;
    }
}
