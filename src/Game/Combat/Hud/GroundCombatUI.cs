using Engine.Scene;
using Engine.Ui;
using Orvane.UI;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>The battle's own window: the menu of commands, a line on what to do next, and the numbers over the fighters.</summary>
public sealed class GroundCombatUI : WindowUI
{
    const float MenuY = -74, HintY = -50, HintWidth = 150;

    /// <summary>Numbers begin over the head, where no face swallows them; over the tallest, so that they stay below the turns.</summary>
    const float HighestFeedback = 64;

    readonly Label hint = new("", TextStyles.Bold(TextSize.Value).Centred) { Halo = Theme.Void };
    readonly FeedbackTexts feedback = new();
    readonly Node container, baseCommands, strategyCommands;
    CommandButtonUI? currentCommandButton;

    public GroundCombatUI()
    {
        var back = new Tile("return-arrow", BackToMainCommands)
        {
            Name = "command BACK",
            Colour = Theme.SoftText,
            ClickSound = UiSounds.Cancel,
        };
        back.Add(new TooltipParams { Title = "GENERAL-BACK", Description = "GROUND_COMBAT-BACK-DESCRIPTION", UseAnchoredPosition = true });
        baseCommands = Row(Gap.Small, [AttackCommand, .. SkillsCommand, StrategyCommand, ItemCommand, TeamWorkCommand]).At(0, MenuY);
        strategyCommands = Row(Gap.Small, back, FormationCommand, WaitCommand, RunCommand).At(0, MenuY);
        container = Stack(baseCommands, strategyCommands);
        container.Active = false;
    }

    public CommandButtonUI AttackCommand { get; } = new(CombatCommand.ATTACK, "bullets", key: 1);
    public IReadOnlyList<CommandButtonUI> SkillsCommand { get; } =
        [.. Enumerable.Range(1, 4).Select(slot => new CommandButtonUI(CombatCommand.SKILL, "skills", key: slot + 1))];
    public CommandButtonUI StrategyCommand { get; } = new(CombatCommand.STRATEGY, "team-idea", key: 6);
    public CommandButtonUI ItemCommand { get; } = new(CombatCommand.ITEM, "backpack", key: 7);
    public CommandButtonUI TeamWorkCommand { get; } = new(CombatCommand.TEAM_WORK, "shaking-hands", key: null);
    public CommandButtonUI FormationCommand { get; } = new(CombatCommand.FORMATION, "body-swapping", key: 2);
    public CommandButtonUI WaitCommand { get; } = new(CombatCommand.WAIT, "stopwatch", key: 3);
    public CommandButtonUI RunCommand { get; } = new(CombatCommand.FLEE, "sprint", key: 4);

    /// <summary>Where the notices of statuses and passives rise.</summary>
    public Node Notices { get; } = new FieldNode("notices");

    public bool IsMenuOpen => container.ActiveInTree;

    protected override bool PopsUp => false;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    public void StartBattle()
    {
        OpenWindow();
        CloseCommandMenu();
        CheckCommandButtons();
    }

    public void EndBattle()
    {
        EndTurn();
        feedback.Clear();
        foreach (var notice in Notices.Children) notice.Get<DiceCombat>()?.Hide();
        CloseWindow();
    }

    public void PlayerTurn()
    {
        OpenCommandMenu();
        BaseMenu();
    }

    public void EndTurn()
    {
        CloseCommandMenu();
        Mark(null);
    }

    public void OpenCommandMenu() => container.Active = true;

    public void CloseCommandMenu() => (container.Active, hint.Active) = (false, false);

    public void CheckCommandButtons()
    {
        foreach (var button in (CommandButtonUI[])[AttackCommand, StrategyCommand, ItemCommand, WaitCommand, FormationCommand, RunCommand])
            button.SetInteractable(Battle.ActiveCombatCommandButtons[button.Command]);
    }

    /// <summary>Marks the button whose command was chosen.</summary>
    public void Command(CombatCommand command, CommandButtonUI commandButton)
    {
        Mark(command is CombatCommand.STRATEGY or CombatCommand.ITEM ? null : commandButton);
        if (command == CombatCommand.STRATEGY) (baseCommands.Active, strategyCommands.Active) = (false, true);
        ShowHint(command switch
        {
            CombatCommand.ATTACK or CombatCommand.STRATEGY or CombatCommand.FORMATION => $"GROUND_COMBAT-{command}-HINT",
            CombatCommand.SKILL => new UiText("GROUND_COMBAT-SKILL-HINT", commandButton.Skill!.SkillName),
            _ => default(UiText),
        }, Theme.Text);
    }

    public void BackToMainCommands()
    {
        if (IsMenuOpen) BaseMenu();
    }

    /// <summary>Names a skill while it is cast, so that a player learns which monster has which trick.</summary>
    public void ShowCast(UiText skill, Fighter caster) =>
        ShowHint(skill, caster.FighterType == TypeFighter.ENEMY ? Theme.Snack : Theme.Ours);

    /// <summary>Nothing is shown for 0.</summary>
    public void TextFeeedback(int value, SKColor color, Fighter fighter)
    {
        if (value != 0) TextFeeedback(value.ToString(), color, fighter);
    }

    public void TextFeeedback(string text, SKColor color, Fighter fighter)
    {
        if (GroundCombatManager.TilePosition(fighter.Formation) == -1)
        {
            Log.Error("Something is wrong! Position is -1");
            return;
        }
        if (!IsOpen) OpenWindow();          // the medbay has numbers, too
        var place = Battle.Ground.PopupPlace(fighter);
        feedback.Show(text, color, new(place.X, Math.Min(place.Y - FieldLayout.PopupHeight + fighter.Height, HighestFeedback)));
    }

    protected override Node Build() => Stack(hint.At(0, HintY, HintWidth), container, Notices, feedback);

    void BaseMenu()
    {
        (baseCommands.Active, strategyCommands.Active) = (true, false);
        var skills = Battle.CurrentFighter?.Skills ?? [];
        foreach (var (slot, button) in SkillsCommand.Index()) button.SetupSkill(skills.ElementAtOrDefault(slot));
        if (AttackCommand.IsInteractable) AttackCommand.OnCommandClick();
        else Battle.Command(CombatCommand.NONE);
        Battle.Shortcuts.Command(CombatCommand.ATTACK);
    }

    void Mark(CommandButtonUI? button)
    {
        currentCommandButton?.Deselect();
        (currentCommandButton = button)?.Select();
    }

    void ShowHint(UiText text, SKColor colour) => (hint.Text, hint.Colour, hint.Active) = (text, colour, !text.IsEmpty);
}
