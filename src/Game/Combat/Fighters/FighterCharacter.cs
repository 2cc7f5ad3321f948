using Engine.Drawing;
using Engine.Ui;

namespace Orvane.GroundCombat;

/// <summary>A hero on the field. Its wounds and its skills are those of the hero at the table.</summary>
public sealed class FighterCharacter : Fighter
{
    public const string PathAnimatorClasses = "Animation/Characters/Classes/";

    /// <summary>From this critical chance on, in percent, the party has an achievement.</summary>
    const int MasterOfDamage = 70;

    /// <summary>It lies in the medbay, and clicks on it do nothing.</summary>
    public bool MedbayOnly { get; set; }

    /// <summary>The passives of its player and its people work, too, although they have no buttons.</summary>
    protected override IEnumerable<Skill> BoundSkills => Character?.Combat.Skills is { } skills
        ? Skills.Concat(new[] { skills.RoleplayerPassiveSkill, skills.RacePassiveSkill }.OfType<Skill>())
        : [];

    /// <summary>A hero that stands on its tile.</summary>
    public static FighterCharacter Create(Character character, int combatID)
    {
        var fighter = Battle.Ground.Instantiate<FighterCharacter>(FighterTemplates.Hero)!;
        fighter.Setup(combatID, character);
        Battle.Ground.SetFormation(fighter);
        return fighter;
    }

    public void Setup(int combatID, Character character)
    {
        CombatID = combatID;
        Character = character;
        Level = character.Base.Level.CurrentLevel;
        (FighterType, FormationTileSide) = (TypeFighter.PLAYER, FormationTileSide.Left);
        character.Combat.CombatID = combatID;
        StatusAttributes = character.StatusAttributes;
        Attributes = character.Combat.TotalAttributes;
        Attributes.Ranged = CharacterData.Shipped.ClassesRef[character.Class].Ranged;
        LoadCharacter(character);
        InstantiateFighterUI(showsBars: false);     // the monitor has them

        var skills = character.Combat.Skills;
        Skills = [.. skills.Slots.Select(skills.EquipedSkills.GetValueOrDefault).OfType<Skill>()];
        foreach (var skill in BoundSkills) skill.SetupFighter(this);
        FighterStatus.SetFormationStatus();
    }

    public void LoadCharacter(Character character)
    {
        Strike = StrikeDef.Of(character.Class);
        Thumb = Cutout.Of(character.Base.Roleplaying);
        SpriteAnimation.SetAnimator(
            FigureLook.Of(HeroPictures.Shipped.Figure(character.Race, character.Roleplayer, character.Class)),
            AnimationLibrary.Shipped.Find(PathAnimatorClasses + character.Class));
    }

    public void GroundCombatEnterAnimation() => SpriteAnimation.DropIn();

    public override void EndTurn()
    {
        base.EndTurn();
        if (!FormationOnly && Battle.FightersLeft.Exists(fighter => fighter.Attributes.CriticalBase >= MasterOfDamage))
            AchievementsManager.Instance.UpdateAchievementValue("masterofdamage", -1);
        CharacterUI.Instance.EndTurn();
    }

    /// <summary>A hero's skills outlive the battle, and none of them may be left in the middle of something.</summary>
    public override void Remove()
    {
        foreach (var skill in BoundSkills) skill.Stop();
        base.Remove();
    }

    public override void OnPointerClick(PointerData? data = null)
    {
        if (!MedbayOnly) base.OnPointerClick(data);
    }

    public override void OnPointerEnter(PointerData? data = null)
    {
        if (MedbayOnly) Outline.EnableOutline = true;
        base.OnPointerEnter(data);
    }
}
