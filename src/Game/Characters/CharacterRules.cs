namespace Orvane.CharacterSystem;

/// <summary>The values that level and attributes give a hero, and how experience becomes levels.</summary>
public static class CharacterRules
{
    const int LastLevel = 99;

    /// <summary>Recomputes the combat values. The four attributes, the recoveries and the ranged flag stay.</summary>
    public static void Derive(CombatAttributes hero, int level, float weapon, float armor)
    {
        hero.Weapon = weapon;
        hero.Armor = armor;
        hero.MaxHP = GameFormulas.Health(level, hero.Body, hero.Power);
        hero.MaxSP = GameFormulas.Energy(level, hero.Mind, hero.Body);
        hero.MaxShield = GameFormulas.Shield(level, hero.Mind, hero.Body, armor);
        hero.RecoverShieldBase = GameFormulas.ShieldRecover(level, hero.MaxShield, hero.Mind, hero.Sense);
        hero.InitiativeMin = GameFormulas.MinRange(hero.Sense, GameFormulas.INITIATIVE_MIN, GameFormulas.RoundMethod.CEIL);
        hero.InitiativeMax = GameFormulas.MaxRange(hero.Sense, GameFormulas.INITIATIVE_MAX, GameFormulas.RoundMethod.CEIL);
        (hero.DamageMin, hero.DamageMax) = GameFormulas.DamageRange(hero.Power, weapon, level);
        hero.CriticalBase = GameFormulas.CriticalBase(hero.Sense);
        hero.CriticalDamage = GameFormulas.CriticalDamage(hero.DamageMax, hero.Sense);
        hero.DodgeBase = GameFormulas.DodgeBase(hero.Sense, level);
        hero.Threat = GameFormulas.Threat(hero.Body, hero.Power);
    }

    /// <summary>
    /// Adds experience, or takes it, and tells whether that made a new level. It is one level at most: what is left
    /// over waits for the next award, even if that is one of nothing. A loss makes none.
    /// </summary>
    public static bool Earn(CharacterLevel level, int experience)
    {
        level.CurrentExperience = Math.Max(0, level.CurrentExperience + experience);
        if (experience < 0 || level.CurrentExperience < level.NextLevelExperience || level.CurrentLevel >= LastLevel) return false;

        level.SkillPoints++;
        level.CurrentLevel++;
        level.CurrentExperience -= level.NextLevelExperience;
        level.NextLevelExperience = GameFormulas.XP(level.CurrentLevel);
        return true;
    }

    /// <summary>33 experience with a bonus of 0.1 are 36.</summary>
    public static int WithBonus(int experience, float bonus) => (int)(experience * (1 + bonus));

    /// <summary>What a die of a party roll shows: 15 with an attribute of 7 is 20.</summary>
    public static int PartyRoll(int die, int attribute) => Math.Clamp(die + attribute, 1, 20);

    /// <summary>Gives a share of the maximum back, or takes it: 10 of 25 and a half more are 22.</summary>
    public static int Recovered(int value, int max, float share) => (int)MathF.Round(MathF.Min(value + max * share, max));

    /// <summary>
    /// Moves a value with its maximum, which a gadget raises or lowers. What a hero hasn't got is owed, and taken off the next rise:
    /// 5 hit points less 98 are 1, and 98 more are 5 again.
    /// </summary>
    public static (int Value, int Owed) Moved(int value, int owed, int change, int least)
    {
        if (change > 0) return (value + Math.Max(0, change - owed), Math.Max(0, owed - change));
        var taken = Math.Min(-change, Math.Max(0, value - least));
        return (value - taken, owed - change - taken);
    }

    /// <summary>What one achievement adds to the Achiever's hero.</summary>
    public static void Reward(CombatAttributes extra, CombatAttributes derived)
    {
        extra.Weapon += GameFormulas.ROLEPLAYER_ACHIEVER_WEAPON;
        extra.Armor += GameFormulas.ROLEPLAYER_ACHIEVER_ARMOR;
        extra.MaxHP += (int)(derived.MaxHP * GameFormulas.ROLEPLAYER_ACHIEVER_MAXHP);
        extra.CriticalBase += (int)(derived.CriticalBase * GameFormulas.ROLEPLAYER_ACHIEVER_CRITICAL);
        extra.CriticalDamage += (int)(derived.CriticalDamage * GameFormulas.ROLEPLAYER_ACHIEVER_CRITICALDAMAGE);
    }
}
