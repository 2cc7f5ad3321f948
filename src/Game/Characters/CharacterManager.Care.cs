using Engine.Audio;
using Engine.Scene;

/// <summary>Experience, healing, and what the players' personalities give to their heroes.</summary>
public sealed partial class CharacterManager
{
    // ---------------------------------------------------------------- experience

    /// <summary>The dead earn nothing.</summary>
    /// <param name="quest">Makes no difference: every kind of experience counts the same.</param>
    public void GiveXP(Character character, int xpAmount, bool quest)
    {
        if (character.Combat.IsDead)
        {
            Log.Info(character.Owner.Name + " is dead. No XP earned.");
            return;
        }
        var earned = ExperienceEarned(character, xpAmount);
        character.Experience(earned);
        Log.Info($"{character.Owner.Name} earned {earned} XP.");
    }

    /// <summary>What a hero really gets of an amount: more with a perk, and nothing while dead.</summary>
    public int ExperienceEarned(Character character, int xpAmount) =>
        character.Combat.IsDead ? 0 : CharacterRules.WithBonus(xpAmount, GameManager.Instance.PerkStats.ExperienceBonus);

    /// <summary>Gives experience to everybody at the table. Shared out, what can't be divided is lost.</summary>
    public void GiveXP(int xpAmount, bool distribute, bool quest)
    {
        if (MainCharacters.Count == 0) return;
        var each = distribute ? xpAmount / MainCharacters.Count : xpAmount;
        foreach (var character in MainCharacters) GiveXP(character, each, quest: false);
    }

    /// <summary>Answers what the whole party was given, before any bonus.</summary>
    public int GiveQuestXP(int questAttribute, bool quest)
    {
        var amount = GameFormulas.Experience(questAttribute, 0, 0);
        GiveXP(amount, distribute: quest, quest: false);
        return amount * MainCharacters.Count;
    }

    public void ShowXPVisual()
    {
        foreach (var character in MainCharacters) character.ShowXPVisual();
    }

    // ---------------------------------------------------------------- recovery

    public void RecoverCharacter(Character character) => character.Refill();

    /// <summary>Heals everybody at the table, and revives the dead.</summary>
    public void RecoverMainCharacters(bool playSFX) =>
        Recover(MainCharacters.Where(character => character.Class != Classes.None), playSFX, RecoverCharacter);

    public void RecoverMainCharactersFromDeath(bool playSFX) => Recover(MainCharacters, playSFX, HitPoints(1));

    // The rest skips the dead. A value is a share of the maximum; a negative one takes away, but never kills.
    public void RecoverMainCharacterHP(Character character, bool playSFX) => RecoverMainCharacterHP(character, 1, playSFX);
    public void RecoverMainCharacterHP(Character character, float value, bool playSFX) =>
        Recover(Living([character]), playSFX, HitPoints(value));
    public void RecoverMainCharacterSP(Character character, bool playSFX) => RecoverMainCharacterSP(1, character, playSFX);
    public void RecoverMainCharacterSP(float value, Character character, bool playSFX) =>
        Recover(Living([character]), playSFX, Energy(value));

    public void RecoverMainCharactersHP(bool playSFX) => RecoverMainCharactersHP(1, playSFX);
    public void RecoverMainCharactersHP(float value, bool playSFX) => Recover(Living(MainCharacters), playSFX, HitPoints(value));
    public void RecoverMainCharactersSP(bool playSFX) => RecoverMainCharactersSP(1, playSFX);
    public void RecoverMainCharactersSP(float value, bool playSFX) => Recover(Living(MainCharacters), playSFX, Energy(value));

    public void RecoverMainCharactersShield(bool playSFX) =>
        Recover(Living(MainCharacters), playSFX, hero => hero.Shield = hero.Combat.TotalAttributes.MaxShield);

    /// <summary>The sound plays once, even if nobody is healed.</summary>
    void Recover(IEnumerable<Character> heroes, bool playSFX, Action<Character> recover)
    {
        if (playSFX) World.Get<Sounds>().Play("Interface Medbay");
        foreach (var hero in heroes) recover(hero);
    }

    static IEnumerable<Character> Living(IEnumerable<Character> heroes) =>
        heroes.Where(hero => hero.Class != Classes.None && !hero.Combat.IsDead);

    static Action<Character> HitPoints(float share) =>
        hero => hero.HP = Math.Max(1, CharacterRules.Recovered(hero.HP, hero.Combat.TotalAttributes.MaxHP, share));

    static Action<Character> Energy(float share) =>
        hero => hero.SP = CharacterRules.Recovered(hero.SP, hero.Combat.TotalAttributes.MaxSP, share);

    // ---------------------------------------------------------------- personalities

    /// <summary>Every achievement makes the Achiever's hero a little better.</summary>
    public void AddAttributesAchiever(int achievements)
    {
        if (achievements < 1 || CharacterFromRoleplayer(RoleplayerType.Achiever, ChairTable.NONE) is not { } achiever) return;
        for (var i = 0; i < achievements; i++) CharacterRules.Reward(achiever.Combat.ExtraAttributes, achiever.Attributes);
        achiever.Combat.AchievementsCounted += achievements;
        // In a battle the fighter has its own maxima, and nobody gets up because of an achievement.
        if (!GroundCombatManager.Instance.IsInCombat && !achiever.Combat.IsDead) achiever.Refill();
    }

    /// <summary>Gives the Achiever's hero all achievements that were earned without it. None counts twice.</summary>
    public void CatchUpAchiever()
    {
        if (CharacterFromRoleplayer(RoleplayerType.Achiever, ChairTable.NONE)?.Combat.AchievementsCounted is { } counted)
            AddAttributesAchiever(AchievementsManager.Instance.TotalAchievementsUnlocked - counted);
    }

    public void AddAttributesShowOff()
    {
        if (CharacterFromRoleplayer(RoleplayerType.Showoff, ChairTable.NONE) is not { } star) return;
        star.Combat.ExtraAttributes.InitiativeMin += GameFormulas.ROLEPLAYER_SHOWOFF_INITIATIVE;
        star.Combat.ExtraAttributes.InitiativeMax += GameFormulas.ROLEPLAYER_SHOWOFF_INITIATIVE;
    }
}
