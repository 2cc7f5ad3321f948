using Engine.Audio;
using Engine.Scene;
using Orvane.CharacterSystem;
using Orvane.Core;

/// <summary>Experience, healing, and what the players' personalities give to their heroes.</summary>
public sealed partial class CharacterManager
{
    IEnumerable<Character> Living => MainCharacters.Where(IsLiving);

    static bool IsLiving(Character character) => character.Class != Classes.None && !character.Combat.IsDead;

    // ---------------------------------------------------------------- experience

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

    /// <summary>What a hero really gets of an amount: more with a perk, and nothing while lying down.</summary>
    public int ExperienceEarned(Character character, int xpAmount) =>
        character.Combat.IsDead ? 0 : (int)(xpAmount * (1 + GameManager.Instance.PerkStats.ExperienceBonus));

    /// <summary>To everybody at the table. Shared out, what can't be divided is lost.</summary>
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

    /// <summary>Also revives the dead.</summary>
    public void RecoverMainCharacters(bool playSFX)
    {
        PlayMedbay(playSFX);
        foreach (var character in MainCharacters.Where(character => character.Class != Classes.None)) character.Refill();
    }

    public void RecoverMainCharactersFromDeath(bool playSFX)
    {
        PlayMedbay(playSFX);
        foreach (var character in MainCharacters) character.HP = character.Combat.TotalAttributes.MaxHP;
    }

    public void RecoverMainCharacterHP(Character character, bool playSFX) => RecoverMainCharacterHP(character, 1, playSFX);

    public void RecoverMainCharactersHP(bool playSFX) => RecoverMainCharactersHP(1, playSFX);

    /// <summary>The value is a share of the maximum. A negative one hurts, but never kills.</summary>
    public void RecoverMainCharacterHP(Character character, float value, bool playSFX)
    {
        PlayMedbay(playSFX);
        if (IsLiving(character)) ChangeHP(character, value);
    }

    public void RecoverMainCharactersHP(float value, bool playSFX)
    {
        PlayMedbay(playSFX);
        foreach (var character in Living) ChangeHP(character, value);
    }

    public void RecoverMainCharacterSP(Character character, bool playSFX) => RecoverMainCharacterSP(1, character, playSFX);

    public void RecoverMainCharactersSP(bool playSFX) => RecoverMainCharactersSP(1, playSFX);

    public void RecoverMainCharacterSP(float value, Character character, bool playSFX)
    {
        PlayMedbay(playSFX);
        if (IsLiving(character)) ChangeSP(character, value);
    }

    public void RecoverMainCharactersSP(float value, bool playSFX)
    {
        PlayMedbay(playSFX);
        foreach (var character in Living) ChangeSP(character, value);
    }

    public void RecoverMainCharactersShield(bool playSFX)
    {
        PlayMedbay(playSFX);
        foreach (var character in Living) character.Shield = character.Combat.TotalAttributes.MaxShield;
    }

    static void ChangeHP(Character character, float value) =>
        character.HP = Math.Max(1, CharacterRules.Recovered(character.HP, character.Combat.TotalAttributes.MaxHP, value));

    static void ChangeSP(Character character, float value) =>
        character.SP = CharacterRules.Recovered(character.SP, character.Combat.TotalAttributes.MaxSP, value);

    void PlayMedbay(bool play)
    {
        if (play) World.Get<Sounds>().Play("Interface Medbay");
    }

    // ---------------------------------------------------------------- personalities

    /// <summary>Every achievement makes the Achiever's hero a little better.</summary>
    public void AddAttributesAchiever(int achievements)
    {
        if (achievements < 1 || CharacterFromRoleplayer(RoleplayerType.Achiever, ChairTable.NONE) is not { } achiever) return;
        for (var i = 0; i < achievements; i++) CharacterRules.Reward(achiever.Combat.ExtraAttributes, achiever.Attributes);
        // A fighter has its own limits for the battle, and one who has fallen does not rise because of a medal.
        if (!Orvane.GroundCombat.GroundCombatManager.Instance.IsInCombat) achiever.Refill();
    }

    public void AddAttributesShowOff()
    {
        if (CharacterFromRoleplayer(RoleplayerType.Showoff, ChairTable.NONE) is not { } star) return;
        star.Combat.ExtraAttributes.InitiativeMin += GameFormulas.ROLEPLAYER_SHOWOFF_INITIATIVE;
        star.Combat.ExtraAttributes.InitiativeMax += GameFormulas.ROLEPLAYER_SHOWOFF_INITIATIVE;
    }
}
