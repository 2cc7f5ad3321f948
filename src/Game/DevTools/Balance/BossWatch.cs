namespace Orvane.DevTools;

/// <summary>Watches how much a boss gets to show before it falls.</summary>
sealed class BossWatch
{
    Fighter? acting;
    bool hasActed;

    /// <summary>How often it has acted, and in how many of these turns with the trick that the player is told of.</summary>
    public int Turns { get; private set; }
    public int Tricks { get; private set; }

    /// <summary>To be called in every frame of the battle.</summary>
    public void Look(GroundCombatManager battle)
    {
        if (acting != battle.CurrentFighter) (acting, hasActed) = (battle.CurrentFighter, false);
        if (hasActed || acting is not FighterEnemy { Boss: true }) return;
        hasActed = battle.CombatCommand is CombatCommand.ATTACK or CombatCommand.SKILL;
        if (!hasActed) return;
        Turns++;
        if (battle.CombatCommand == CombatCommand.SKILL && battle.SkillCommand.SelectedSkill == acting.Skills[0]) Tricks++;
    }
}
