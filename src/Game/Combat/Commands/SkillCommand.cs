using Engine.Time;

namespace Orvane.GroundCombat.Commands;

/// <summary>Casts the chosen skill. The skill itself takes its cost and ends the turn.</summary>
public sealed class SkillCommand : BattleCommand
{
    public Skill? SelectedSkill { get; set; }

    /// <summary>The next skill that is set up costs nothing, whoever casts it and in whichever battle.</summary>
    public bool FreeSkillCast { get; set; }

    public void ExecuteCommand()
    {
        if (Battle.CurrentFighter is { } caster && SelectedSkill is { } skill) Run(Cast(caster, skill));
        else Battle.FinishCommand();
    }

    /// <summary>A click on a monitor casts a skill for friends on that hero, in whichever row.</summary>
    public bool CheckSkillApplyOnCharachterSheetClick(ChairTable chair)
    {
        if (!Battle.AwaitsOrder || Battle.CombatCommand != CombatCommand.SKILL
            || Battle.FighterOn(chair) is not { } hero || SelectedSkill?.IsMeantFor(hero) != true)
            return false;
        Battle.CurrentTargetID = hero.CombatID;
        Battle.ExecuteCommand();
        return true;
    }

    public override void Reset()
    {
        base.Reset();
        SelectedSkill = null;
    }

    static IEnumerator<Wait> Cast(Fighter caster, Skill skill)
    {
        Battle.UI.CloseCommandMenu();
        Battle.UI.ShowCast(skill, caster);
        yield return Wait.For(caster.OnFighterEvent(GameEvents.GameEventType.OnSkillCast));
        skill.StartSkill();
    }
}
