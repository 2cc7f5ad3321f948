using Engine.Content;

namespace Orvane.GroundCombat.Commands;

/// <summary>Heroes give up their turns, hold a pose, and swing along with the next attack of any hero. It adds no damage.</summary>
public sealed class TeamWorkCommand : BattleCommand
{
    readonly List<int> combatIDs = [];
    Fighter? actingCharacter, targetCharacter;

    /// <summary>Somebody has joined and still waits.</summary>
    public bool Active => combatIDs.Count > 0;

    public void JoinTeamWork(Fighter fighter)
    {
        if (!fighter.TeamWork) combatIDs.Add(fighter.CombatID);
        Mark(fighter, true);
    }

    public void RemoveTeamWork(Fighter fighter)
    {
        combatIDs.Remove(fighter.CombatID);
        Mark(fighter, false);
    }

    public void SetCharacters(int actingCharacterID, int targetCharacterID) =>
        (actingCharacter, targetCharacter) = (Battle.OnField(actingCharacterID), Battle.OnField(targetCharacterID));

    /// <summary>The joint attack: the basic attack of the acting hero, with everybody who has joined.</summary>
    public void TeamWorkEffect()
    {
        var helpers = Battle.FightersLeft.FindAll(fighter => fighter.TeamWork && fighter != actingCharacter);
        if (targetCharacter is { } target)
            foreach (var helper in helpers) helper.SpriteAnimation.StrikeAlong(helper.Strike, target.SpriteAnimation);
        if (helpers is [_, ..]) Battle.UI.TextFeeedback(Texts.Get("SKILL-TEAM_WORK-NAME") + "!", Theme.Ours, actingCharacter!);
        Reset();
        Battle.AttackCommand.ExecuteCommand();
    }

    public override void Reset()
    {
        foreach (var fighter in Battle.FightersLeft.Where(fighter => fighter.TeamWork)) Mark(fighter, false);
        combatIDs.Clear();
        actingCharacter = targetCharacter = null;
    }

    static void Mark(Fighter fighter, bool joined)
    {
        fighter.TeamWork = joined;
        fighter.SpriteAnimation.TeamWork(joined);
        Battle.Ground.TeamWork(fighter, joined);
    }
}
