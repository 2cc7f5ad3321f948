using Engine.Ui;

namespace Orvane.GroundCombat.Commands;

/// <summary>Who stands where, who is covered, and whom a command can reach.</summary>
public sealed partial class FormationCommand
{
    /// <summary>The living fighter on a tile of the enemies' side, or for any other type of the party's.</summary>
    public Fighter? GetFighterByFormation(TypeFighter type, FormationTile tile) =>
        (type == TypeFighter.ENEMY ? Battle.FightersRight : Battle.FightersLeft)
            .Find(fighter => fighter.Formation == tile && !fighter.IsDead);

    public bool FighterByFormation(TypeFighter type, FormationTile tile) => GetFighterByFormation(type, tile) != null;

    public bool FighterInFront(TypeFighter type, FormationTile tile) => tile.IsBack() && FighterByFormation(type, tile.OtherRow());

    public bool FighterInBack(TypeFighter type, FormationTile tile) => tile.IsFront() && FighterByFormation(type, tile.OtherRow());

    /// <summary>The opponents of the current fighter that a fist can reach.</summary>
    public List<Fighter> GetFightersInRange() => Battle.FightersEnemies.FindAll(fighter => !IsCovered(fighter));

    /// <summary>The targets on whom a fighter without a player might cast a skill. The dead are only sorted out by the caller.</summary>
    public List<Fighter> GetFightersOnRow(Skill skill)
    {
        var forFriends = skill.TargetAlignment == TargetAlignment.Ally;
        List<Fighter> candidates = [.. forFriends ? Battle.FightersAllies : Battle.FightersEnemies];
        if (forFriends && skill.Self) candidates.Add(Battle.CurrentFighter!);
        candidates.RemoveAll(fighter => !TileRules.IsInRow(fighter.Formation, skill.TargetRow) || (skill.IsDead && !fighter.IsDead));
        return candidates;
    }

    /// <summary>Marks whom the player can pick for a command.</summary>
    public void FightersSelectable(CombatCommand command)
    {
        if (Battle.CurrentFighter is not { } acting) return;
        foreach (var fighter in Battle.Fighters.Values.Where(fighter => fighter.Alive))
        {
            fighter.Selectable = CanPick(fighter, command, Battle.SkillCommand.SelectedSkill);
            if (command == CombatCommand.ATTACK && IsOutOfReach(fighter))
                fighter.SetTooltip("ENEMY-COVERED-TITLE", "ENEMY-COVERED-DESCRIPTION");
            else fighter.SetTooltip(default(UiText), default);

            // For an attack friends keep their colours: grey is for enemies that are out of reach.
            if (fighter == acting || (IsFriend(fighter) && command == CombatCommand.ATTACK)) fighter.Sprite.Grey = false;
        }
    }

    /// <summary>Whether the fighter whose turn it is could aim that command, or that skill, at another.</summary>
    public bool CanPick(Fighter fighter, CombatCommand command, Skill? skill) => command switch
    {
        CombatCommand.STRATEGY or CombatCommand.FORMATION => IsFriend(fighter),
        CombatCommand.ATTACK => !IsFriend(fighter) && !IsOutOfReach(fighter) && !fighter.IsDead,
        CombatCommand.SKILL when skill != null => skill.IsMeantFor(fighter)
            && TileRules.IsInRow(fighter.Formation, skill.TargetRow) && !(skill.TargetRow == SkillTargetRow.Self && IsOutOfReach(fighter)),
        _ => !fighter.IsDead,
    };

    static bool IsFriend(Fighter fighter) => fighter.TargetAlignment == Battle.CurrentFighter!.TargetAlignment;

    bool IsOutOfReach(Fighter fighter) => !IsFriend(fighter) && !Battle.CurrentFighter!.Attributes.Ranged && IsCovered(fighter);

    bool IsCovered(Fighter fighter) => FighterInFront(fighter.FighterType, fighter.Formation);
}
