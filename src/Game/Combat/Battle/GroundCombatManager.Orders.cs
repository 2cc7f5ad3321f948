using Engine.Scene;

namespace Orvane.GroundCombat;

/// <summary>From choosing a command and a target to carrying the command out.</summary>
public sealed partial class GroundCombatManager
{
    /// <summary>The menu was opened for this turn, and nothing was ordered yet.</summary>
    bool isChoosing;

    /// <summary>A command is being carried out.</summary>
    public Signal<CombatCommand> OnCommand { get; } = new();

    public CombatCommand CombatCommand { get; set; }

    /// <summary>Clicks on fighters count for nothing.</summary>
    public bool Block { get; set; }

    /// <summary>It is a hero's turn, and the battle waits for the player.</summary>
    public bool AwaitsOrder => CombatTurn == Turn.PLAYER && !Block;

    public bool AwaitsTarget => AwaitsOrder && CombatCommand is CombatCommand.ATTACK or CombatCommand.SKILL or CombatCommand.ITEM;

    /// <summary>
    /// Whom the chosen skill or item would reach if the player clicked the fighter under the pointer now. An item for all needs no pointer.
    /// </summary>
    public IEnumerable<Fighter> AimedAt
    {
        get
        {
            if (!AwaitsTarget) return [];
            var target = Fighters.Values.FirstOrDefault(fighter => fighter is { Alive: true, IsHovered: true, Selectable: true });
            if (target == null) return CombatCommand == CombatCommand.ITEM && ItemCommand.IsForAll ? ItemCommand.Targets : [];
            if (CombatCommand == CombatCommand.ITEM) return ItemCommand.WouldReach(target);
            return SkillCommand.SelectedSkill?.WouldReach(CurrentFighter!, target) ?? [];
        }
    }

    /// <summary>Chooses a command. Those that need no target are carried out at once.</summary>
    public void Command(CombatCommand command, CommandButtonUI? button = null)
    {
        if (button != null) UI.Command(command, button);
        FormationCommand.FightersSelectable(command);
        if (command == CombatCommand) return;

        CombatCommand = command;
        if (command != CombatCommand.SKILL) SkillCommand.SelectedSkill = null;
        FormationCommand.Formation(false);
        Shortcuts.Command(command);
        if (command == CombatCommand.ITEM) ItemCommand.OpenInventoryList();
        else if (command == CombatCommand.FORMATION) FormationCommand.Formation(true);
        else if (command is CombatCommand.WAIT or CombatCommand.FLEE or CombatCommand.TEAM_WORK) ExecuteCommand();
    }

    public void OnTargetClick(Fighter fighter)
    {
        if (!AwaitsOrder) return;
        if (!fighter.Selectable)
        {
            World.Get<UiSounds>().Play(UiSounds.Refused);
            return;
        }
        CurrentTargetID = fighter.CombatID;
        if (CombatCommand == CombatCommand.SKILL
            ? SkillCommand.SelectedSkill != null
            : CombatCommand == CombatCommand.ATTACK && fighter.FighterType != TypeFighter.PLAYER)
            ExecuteCommand();
    }

    /// <summary>A skill or an item that waits for its target takes the hero on that chair.</summary>
    public bool OnChairClick(ChairTable chair)
    {
        var taken = SkillCommand.CheckSkillApplyOnCharachterSheetClick(chair) || ItemCommand.CheckItemApplyOnCharachterSheetClick(chair);
        World.Get<UiSounds>().Play(taken ? UiSounds.Click : UiSounds.Cancel);
        return taken;
    }

    public void ExecuteCommand()
    {
        StopChoosing();
        OnCommand.Raise(CombatCommand);
        switch (CombatCommand)
        {
            case CombatCommand.ATTACK when CurrentFighter is FighterCharacter && TeamWorkCommand.Active:
                TeamWorkCommand.SetCharacters(CurrentFighterID, CurrentTargetID);
                TeamWorkCommand.TeamWorkEffect();
                break;
            case CombatCommand.ATTACK:
                AttackCommand.ExecuteCommand();
                break;
            case CombatCommand.SKILL:
                SkillCommand.ExecuteCommand();
                break;
            case CombatCommand.FLEE:
                FleeCommand.Flee();
                break;
            case CombatCommand.WAIT:
                UI.CloseCommandMenu();
                waitCommand = true;
                FinishCommand();
                break;
            case CombatCommand.TEAM_WORK:
                UI.CloseCommandMenu();
                TeamWorkCommand.JoinTeamWork(CurrentFighter!);
                FinishCommand();
                break;
            default:
                Block = false;
                break;
        }
    }

    /// <summary>An order is given: no click may give a second one.</summary>
    internal void StopChoosing() => (Block, isChoosing) = (true, false);

    /// <summary>The hero still has the turn, and begins again with the attack.</summary>
    internal void ReturnToMenu()
    {
        Block = false;
        UI.PlayerTurn();
    }
}
