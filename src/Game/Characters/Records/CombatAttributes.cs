namespace Orvane.GroundCombat;

/// <summary>
/// Everything that counts in a fight. Heroes, foes, items, skills and effects each carry such a set;
/// the operators add them up, scale them and take a percentage of them.
/// </summary>
public class CombatAttributes : BaseAttributes
{
    /// <summary>Initiative is this minus what is rolled.</summary>
    public const int D_BASE = 20;

    public bool CanCheckForMax { get; set; } = true;
    public int MaxHP { get; set; }
    public int MaxSP { get; set; }
    public int MaxShield { get; set; }
    public int RecoverHP { get; set; }
    public int RecoverSP { get; set; }
    /// <summary>The shield that was rolled to come back next turn.</summary>
    public int RecoverShield { get; set; }
    /// <summary>The middle of that roll.</summary>
    public int RecoverShieldBase { get; set; }
    public int InitiativeMin { get; set; }
    public int InitiativeMax { get; set; }
    public int DamageMin { get; set; }
    public int DamageMax { get; set; }
    public int CriticalBase { get; set; }
    public int CriticalDamage { get; set; }
    public int DodgeBase { get; set; }
    public int Threat { get; set; }
    /// <summary>A multiplier; a negative one reads as 0.</summary>
    public float Armor { get => Math.Max(0, field); set; }
    /// <summary>A multiplier like <see cref="Armor"/>.</summary>
    public float Weapon { get => Math.Max(0, field); set; }
    public bool Ranged { get; set; }

    public int RecoverShieldMin => GameFormulas.MinRange(RecoverShieldBase, 0.75f, GameFormulas.RoundMethod.CEIL);
    public int RecoverShieldMax => GameFormulas.MaxRange(RecoverShieldBase, 1.25f, GameFormulas.RoundMethod.CEIL);

    /// <summary>Rolled on every read.</summary>
    public int Damage => GameFormulas.RandomRange(DamageMin, DamageMax);

    /// <summary>Whoever rolls lower acts earlier.</summary>
    public int RollInitiative() => D_BASE - GameFormulas.RandomRange(InitiativeMin, InitiativeMax);

    public void NextRecoverShield() => RecoverShield = GameFormulas.RandomRange(RecoverShieldMin, RecoverShieldMax);

    public static CombatAttributes operator +(CombatAttributes a, CombatAttributes b) =>
        Combine(a, b, (one, other) => one + other, (one, other) => one + other);

    public static CombatAttributes operator -(CombatAttributes a, CombatAttributes b) =>
        Combine(a, b, (one, other) => one - other, (one, other) => one - other);

    /// <summary>A percentage of each value: 20 of 57 hit points are 12.</summary>
    public static CombatAttributes operator *(CombatAttributes values, CombatAttributes percentages) =>
        Combine(values, percentages,
            (value, percentage) => (int)MathF.Ceiling(value * percentage * 0.01f),
            (value, percentage) => MathF.Ceiling(value * percentage * 0.01f));

    /// <summary>Multipliers become whole numbers on the way: 0.3 times one is 1.</summary>
    public static CombatAttributes operator *(CombatAttributes values, int times) =>
        Combine(values, values, (value, _) => times * value, (value, _) => MathF.Ceiling(times * value));

    /// <summary>A new set, value by value. The ranged flag and rolled values are not combined.</summary>
    static CombatAttributes Combine(
        CombatAttributes a, CombatAttributes b, Func<int, int, int> number, Func<float, float, float> multiplier) => new()
        {
            Power = number(a.Power, b.Power),
            Body = number(a.Body, b.Body),
            Mind = number(a.Mind, b.Mind),
            Sense = number(a.Sense, b.Sense),
            MaxHP = number(a.MaxHP, b.MaxHP),
            MaxSP = number(a.MaxSP, b.MaxSP),
            MaxShield = number(a.MaxShield, b.MaxShield),
            RecoverHP = number(a.RecoverHP, b.RecoverHP),
            RecoverSP = number(a.RecoverSP, b.RecoverSP),
            RecoverShieldBase = number(a.RecoverShieldBase, b.RecoverShieldBase),
            InitiativeMin = number(a.InitiativeMin, b.InitiativeMin),
            InitiativeMax = number(a.InitiativeMax, b.InitiativeMax),
            DamageMin = number(a.DamageMin, b.DamageMin),
            DamageMax = number(a.DamageMax, b.DamageMax),
            CriticalBase = number(a.CriticalBase, b.CriticalBase),
            CriticalDamage = number(a.CriticalDamage, b.CriticalDamage),
            DodgeBase = number(a.DodgeBase, b.DodgeBase),
            Threat = number(a.Threat, b.Threat),
            Armor = multiplier(a.Armor, b.Armor),
            Weapon = multiplier(a.Weapon, b.Weapon),
        };
}

/// <summary>The combat values of a character.</summary>
public sealed class CharacterAttributes : CombatAttributes;
