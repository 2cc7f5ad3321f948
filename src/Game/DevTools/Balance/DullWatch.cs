namespace Orvane.DevTools;

/// <summary>Watches one battle for stretches in which the player has nothing to decide.</summary>
sealed class DullWatch
{
    Fighter? acting;
    bool hasCast;
    int enemiesStanding, plainTurns;

    /// <summary>The longest row of heroes' turns with nothing but plain attacks, none of which felled anybody.</summary>
    public int LongestRow { get; private set; }

    /// <summary>To be called in every frame of the battle.</summary>
    public void Look(GroundCombatManager battle)
    {
        hasCast |= battle.SkillCommand.SelectedSkill != null;
        if (acting == battle.CurrentFighter) return;

        var standing = battle.FightersRight.Count(enemy => !enemy.IsDead);
        if (acting is FighterCharacter)
        {
            plainTurns = hasCast || standing < enemiesStanding ? 0 : plainTurns + 1;
            LongestRow = Math.Max(LongestRow, plainTurns);
        }
        (acting, hasCast, enemiesStanding) = (battle.CurrentFighter, false, standing);
    }
}
