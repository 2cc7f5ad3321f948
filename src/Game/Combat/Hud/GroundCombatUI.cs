using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;
using Monitor = Orvane.UI.Monitor;

namespace Orvane.GroundCombat;

/// <summary>The battle's own window: the menu of commands, a line on what to do next, and the numbers over the fighters.</summary>
public sealed class GroundCombatUI : WindowUI
{
    /// <summary>A little to the left, where it leaves the bar of the enemy in the lowest place free.</summary>
    const float MenuX = -9;

    const float MenuY = -74, CaptionY = -21, CaptionWidth = 154, CaptionHeight = 72;

    /// <summary>Numbers begin over the head and its signs, but so low that they stay below the turns.</summary>
    const float HighestFeedback = 70;

    /// <summary>Numbers rise past signs that end lower than this, and beside the others.</summary>
    const float HighestPassed = 81, BesideSigns = 24;

    readonly BattleCaption caption = new();
    readonly FeedbackTexts feedback = new();
    readonly Node container, baseCommands, strategyCommands;
    readonly FreeSkillSlot[] freeSlots = [.. Enumerable.Range(1, 4).Select(slot => new FreeSkillSlot(key: slot + 1))];
    CommandButtonUI? currentCommandButton;

    public GroundCombatUI()
    {
        baseCommands = Row(Gap.Small,
            [AttackCommand, .. SkillsCommand, .. freeSlots, StrategyCommand, ItemCommand, TeamWorkCommand]).At(MenuX, MenuY);
        strategyCommands = Row(Gap.Small, new BackCommandButtonUI(BackToMainCommands),
            FormationCommand, WaitCommand, RunCommand).At(0, MenuY);
        container = Stack(baseCommands, strategyCommands);
        container.Active = false;
    }

    public CommandButtonUI AttackCommand { get; } = new(CombatCommand.ATTACK, key: 1);
    public IReadOnlyList<CommandButtonUI> SkillsCommand { get; } =
        [.. Enumerable.Range(1, 4).Select(slot => new CommandButtonUI(CombatCommand.SKILL, key: slot + 1))];
    public CommandButtonUI StrategyCommand { get; } = new(CombatCommand.STRATEGY, key: 6);
    public CommandButtonUI ItemCommand { get; } = new(CombatCommand.ITEM, key: 7);
    public CommandButtonUI TeamWorkCommand { get; } = new(CombatCommand.TEAM_WORK, key: null);
    public CommandButtonUI FormationCommand { get; } = new(CombatCommand.FORMATION, key: 2);
    public CommandButtonUI WaitCommand { get; } = new(CombatCommand.WAIT, key: 3);
    public CommandButtonUI RunCommand { get; } = new(CombatCommand.FLEE, key: 4);

    /// <summary>Where the notices of statuses and passives rise.</summary>
    public Node Notices { get; } = new FieldNode("notices");

    protected override bool PopsUp => false;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    bool IsMenuOpen => container.ActiveInTree;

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
        caption.Clear();
        Mark(null);
    }

    public void OpenCommandMenu() => container.Active = true;

    /// <summary>The words on what to do next go with it; those of a skill that is being cast stay.</summary>
    public void CloseCommandMenu()
    {
        if (container.Active) caption.Clear();
        container.Active = false;
    }

    public void CheckCommandButtons()
    {
        foreach (var button in (CommandButtonUI[])[AttackCommand, StrategyCommand, ItemCommand, WaitCommand, FormationCommand, RunCommand])
            button.SetInteractable(Battle.ActiveCombatCommandButtons[button.Command]);
    }

    /// <summary>Marks the button whose command was chosen.</summary>
    public void Command(CombatCommand command, CommandButtonUI commandButton)
    {
        Mark(command is CombatCommand.STRATEGY or CombatCommand.ITEM ? null : commandButton);
        if (command == CombatCommand.STRATEGY) StrategySubmenu();
        if (commandButton.Skill is { } skill)
            caption.Show(new(HintFor(skill), skill.Title), Theme.Text, EffectOf(skill, Battle.CurrentFighter!));
        else if (command is CombatCommand.ATTACK or CombatCommand.STRATEGY or CombatCommand.FORMATION)
            caption.Show($"GROUND_COMBAT-{command}-HINT", Theme.Text);
        else caption.Clear();
    }

    public void BackToMainCommands()
    {
        if (IsMenuOpen) BaseMenu();
    }

    /// <summary>Names a skill while it is cast. One that the player did not choose also tells what it does.</summary>
    public void ShowCast(Skill skill, Fighter caster) => caption.Show(
        skill.Title, caster is FighterEnemy ? Theme.Snack : Theme.Ours, caster is FighterCharacter ? default : EffectOf(skill, caster));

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
        feedback.SetTextFeedback(text, color, FeedbackPlace(fighter), fighter);
    }

    /// <summary>The numbers over a fighter have been read, and give way to words, as do those that the words would meet.</summary>
    public void EndTextFeedback(Fighter fighter, SKRect words) => feedback.GiveWay(fighter, words);

    protected override Node Build() => Stack(caption.At(0, CaptionY, CaptionWidth, CaptionHeight), container, Notices, feedback);

    protected override void OnFrame()
    {
        caption.PointAt(IsMenuOpen ? Battle.FightersOrderInitiative.FirstOrDefault(IsPointedOnField) : null);
        var over = World.Get<Pointer>().Over;
        var isOnMenu = IsMenuOpen && (over is FreeSkillSlot || over?.GetAbove<CommandButtonUI>() != null);
        var isExplained = isOnMenu || over?.GetAbove<Monitor>() != null;
        caption.Active = !isExplained || !InterfaceManager.Instance.Tooltip.IsShown;    // they stand in the same place
    }

    /// <summary>Its portrait has a tooltip that tells more.</summary>
    static bool IsPointedOnField(Fighter fighter) => fighter is { Alive: true, IsHovered: true, Outline.InitiativeThumb.IsPointed: false };

    static SKPoint FeedbackPlace(Fighter fighter)
    {
        var place = Battle.Ground.PopupPlace(fighter);
        var signs = fighter.UI?.SignsHeight ?? 0;
        var height = place.Y - FieldLayout.PopupHeight + (fighter.UI?.HeightOverFeet ?? fighter.Height) + signs;
        var aside = height <= HighestPassed ? 0 : fighter.Formation.IsFront() ? -BesideSigns : BesideSigns;     // to where nobody stands
        return new(place.X + aside * Math.Sign(place.X), Math.Min(height, HighestFeedback));
    }

    void BaseMenu()
    {
        (baseCommands.Active, strategyCommands.Active) = (true, false);
        if (Battle.CurrentFighter?.Character is { } hero) AttackCommand.Weapon = WeaponsmithManager.WeaponOf(hero.Class);
        SkillSubmenu();
        SelectDefaultCommand();
    }

    void StrategySubmenu() => (baseCommands.Active, strategyCommands.Active) = (false, true);

    void SkillSubmenu()
    {
        var skills = Battle.CurrentFighter?.Skills ?? [];
        foreach (var (slot, button) in SkillsCommand.Index())
        {
            button.SetupSkill(skills.ElementAtOrDefault(slot));
            freeSlots[slot].Active = !button.Active;
        }
    }

    /// <summary>The attack, unless a story has switched it off. The number keys are those of the first row either way.</summary>
    void SelectDefaultCommand()
    {
        if (AttackCommand.IsInteractable) AttackCommand.OnCommandClick();
        else Battle.Command(CombatCommand.NONE);
        Battle.Shortcuts.Command(CombatCommand.ATTACK);
    }

    static UiText EffectOf(Skill skill, Fighter caster) => UiText.Composed(() => FighterSummary.Effect(skill, caster));

    static string HintFor(Skill skill) => skill.TargetAlignment switch
    {
        TargetAlignment.Ally => "GROUND_COMBAT-SKILL-HINT-FRIEND",
        TargetAlignment.Enemy => "GROUND_COMBAT-SKILL-HINT-ENEMY",
        _ => "GROUND_COMBAT-SKILL-HINT",
    };

    void Mark(CommandButtonUI? button)
    {
        currentCommandButton?.Deselect();
        currentCommandButton = button;
        currentCommandButton?.Select();
    }
}
