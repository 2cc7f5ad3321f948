using Engine.Scene;
using Engine.Time;

namespace Orvane.GroundCombat;

/// <summary>One way for a fighter without a player to use its turn. It ends the turn, or hands over to its failure command.</summary>
public abstract class FighterBehaviourCommand
{
    protected static GroundCombatManager Battle => GroundCombatManager.Instance;

    public abstract IEnumerator<Wait> Execute(FighterBehaviour behaviour, Fighter fighter, int failureCommand);
}

/// <summary>A basic attack; it never fails. Whoever shoots keeps the target that the turn began with.</summary>
public sealed class FighterBehaviourAttackCommand : FighterBehaviourCommand
{
    const float ThinkingSeconds = .6f;

    public override IEnumerator<Wait> Execute(FighterBehaviour behaviour, Fighter fighter, int failureCommand)
    {
        Log.Info("Behaviour: Attack");
        Battle.CombatCommand = CombatCommand.ATTACK;
        if (!fighter.Attributes.Ranged) Battle.FighterThreatTarget(Battle.FormationCommand.GetFightersInRange());
        yield return Wait.Seconds(ThinkingSeconds);
        Battle.ExecuteCommand();
    }
}

/// <summary>Casts a skill, if it can be paid and would be of use on somebody.</summary>
public sealed class FighterBehaviourSkillCommand(int skillIndex) : FighterBehaviourCommand
{
    public override IEnumerator<Wait> Execute(FighterBehaviour behaviour, Fighter fighter, int failureCommand)
    {
        if (!TryCast(fighter)) behaviour.ExecuteFailureCommand(failureCommand);
        yield break;
    }

    bool TryCast(Fighter fighter)
    {
        if (fighter.Skills.ElementAtOrDefault(skillIndex) is not { } skill)
        {
            Log.Error("Check Skill Index! Something is wrong with it. Index: " + skillIndex);
            return false;
        }
        var line = $"Behaviour: Skill ({skill.Owner.Name})";
        if (skill.SPCost > fighter.SP || skill.Passive)
        {
            Log.Info(line + " - CHECK FAIL");
            return false;
        }
        Battle.SkillCommand.SelectedSkill = skill;
        Battle.CombatCommand = CombatCommand.SKILL;
        var candidates = Battle.FormationCommand.GetFightersOnRow(skill);
        skill.CastCheck(ref candidates);
        candidates.RemoveAll(candidate => candidate.IsDead != skill.IsDead);      // or the target would stay some opponent
        if (candidates.Count == 0)
        {
            Log.Info(line + " - CHECK FAIL - TARGET CHECK");
            return false;
        }
        Log.Info(line);
        Battle.CurrentTargetID = candidates[0].CombatID;       // threat only draws among the living
        Battle.FighterThreatTarget(candidates);
        Battle.SkillCommand.ExecuteCommand();
        return true;
    }
}
