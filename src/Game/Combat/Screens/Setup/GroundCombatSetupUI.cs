/*
 * Lets the player browse the enemies that GroundCombatSetupManager offers, put them into a line-up
 * and start the fight. The manager owns the enemies and the line-up; the window itself keeps only
 * the index of the enemy on the stage. Opening and browsing go through ShowEnemyInformation, which
 * refreshes the stage and the card and ends in ShowLineUp. That sets the places, buttons and
 * difficulty from the manager's current state, while clicks go back to the manager.
 */
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>
/// Above: one enemy at a time, with what it can do.
/// Below: the line-up, how hard it is, and the button that starts the fight.
/// </summary>
public sealed class GroundCombatSetupUI : WindowUI
{
    readonly EnemyCard card = new();
    readonly Flag eliteMinion = new(Signs.Elite, Theme.Cancel, Theme.OnCancel),
        questIcon = new(Signs.Mission, Theme.Key, Theme.Choice);
    readonly Label nobody = new("GROUNDCOMBATSETUP-NOBODY", TextStyles.Reading(TextSize.Label).Centred with { Lines = 3 }, Theme.SoftText);
    readonly Label placesLeft = new("", TextStyles.Reading(TextSize.Reading), Theme.SoftText);
    readonly Label clickRemove = new("", TextStyles.Reading(TextSize.Note), Theme.FaintText);
    readonly PagePointUI dots = new(1);
    readonly DifficultyBar difficulty = new();
    readonly GroundCombatSetupButtonUI[] places;
    readonly Button buttonAddEnemy, buttonFight;
    /// <summary>
    /// Holds the dots as well as both arrow buttons, so switching it off takes away all browsing at
    /// once.
    /// </summary>
    readonly Node arrows;
    /// <summary>
    /// Index into Manager.Enemies. Current turns an index outside the list, such as 0 in an empty
    /// one, into null.
    /// </summary>
    int currentEnemy;

    public GroundCombatSetupUI()
    {
        // Each lambda captures its own i, so a place reports its index from 0, while its name
        // counts from 1.
        places = [.. Enumerable.Range(0, SetupRules.Places)
            .Select(i => new GroundCombatSetupButtonUI(() => OnClickPlace(i)).Named($"place {i + 1}"))];
        // Current is read at the click, not here, so the button adds whichever enemy is on the
        // stage by then.
        buttonAddEnemy = new Button("GENERAL-ADD", () => Manager.OnClickAdd(Current!)).Sized(124, Button.Usual);
        buttonFight = new Button("GENERAL-FIGHT", () => Manager.OnClickFight(), ButtonKind.Choice, Signs.Fight).Sized(74, 22);
        arrows = Row(0, new ArrowButtonUI(left: true, () => Browse(-1)).Named("previous"),
            dots.Growing(), new ArrowButtonUI(left: false, () => Browse(1)).Named("next"));
        eliteMinion.Text = "GROUNDCOMBATSETUP-ELITE";
        questIcon.Add(new TooltipParams { Title = "GROUNDCOMBATSETUP-QUEST-AVAILABLE" });
    }

    public GroundCombatSetupGround Ground { get; } = new();

    /// <summary>The enemy on the stage.</summary>
    public FighterEnemy? Current => Manager.Enemies.ElementAtOrDefault(currentEnemy);

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => Manager.CloseWindow;

    static GroundCombatSetupManager Manager => GroundCombatSetupManager.Instance;

    public override void OpenWindow()
    {
        (currentEnemy, dots.Count, arrows.Active) = (0, Manager.Enemies.Count, Manager.Enemies.Count > 1);
        ShowEnemyInformation();
        base.OpenWindow();
    }

    /// <summary>
    /// Depends on both the line-up and the enemy on the stage, so it has to run again when either
    /// changes. It leaves the stage and the card alone.
    /// </summary>
    public void ShowLineUp()
    {
        var (lineUp, free) = (Manager.LineUp, Manager.FreePlaces);
        var canAdd = Current != null && Manager.CanAdd(Current);
        foreach (var (i, place) in places.Index())
        {
            // With two enemies and three free places the first five are active: two filled, three
            // empty. The sixth is switched off.
            place.Active = i < lineUp.Count + free;
            place.SetEnemy(lineUp.ElementAtOrDefault(i), canAdd);
        }
        placesLeft.Text = new("GROUNDCOMBATSETUP-FREE", free);
        clickRemove.Text = lineUp.Count > 0 ? "GROUNDCOMBATSETUP-CLICK_TO_REMOVE" : "GCS-REMOVE_ENEMY";
        CheckAddEnemyButton(canAdd);
        buttonFight.Interactable = lineUp.Count > 0;
        // Perks count from 0 here. The first two always concern the line-up, perk 2 only if some
        // enemy has drops of its own, and perk 3 only if some enemy has none.
        difficulty.CheckDifficulty(Manager.Difficulty, CharacterManager.Instance.MainCharacters.Count, perk =>
            SetupRules.Concerns(perk, lineUp.Select(enemy => enemy.DropItens.Count > 0)));
    }

    protected override Node Build()
    {
        var flags = Margin(Gap.Small, WideColumn(0, Row(0, eliteMinion, Space(), questIcon)));
        var stage = WideColumn(Gap.Small, Stack(Ground, flags).Sized(height: 118), arrows).Sized(150);
        // The card and the "nobody" label share one box, since ShowEnemyInformation activates
        // exactly one of them.
        var about = Column(Gap.Small, Stack(card, nobody).Sized(height: 116), Row(Gap.Medium, placesLeft.Growing(), buttonAddEnemy));
        var lineUp = Column(Gap.Tiny, new Label("GROUNDCOMBATSETUP-LINE_UP", TextStyles.Reading(TextSize.Caption), Theme.SoftText),
            Row(Gap.Tiny, places), clickRemove);
        var battle = DrawnNode.Well(Margin(Gap.Medium, Gap.Small, Gap.Medium, Gap.Small,
            Row(Gap.Medium, lineUp.Aligned(Align.Start).Sized(162), difficulty, Space(), buttonFight)));
        var panel = new Panel("GCS-TITLE", WideColumn(Gap.Medium,
            Row(Gap.Huge, stage, about.Aligned(Align.Stretch).Sized(0).Growing()).Aligned(Align.Start).Sized(height: 138),
            battle.Growing()));
        return Stack(panel.ClosedBy(() => Manager.CloseWindow()).AsLargeWindow(width: 448));
    }

    /// <summary>It is amber for as long as the line-up is empty.</summary>
    void CheckAddEnemyButton(bool canAdd) =>
        (buttonAddEnemy.Interactable, buttonAddEnemy.Kind) = (canAdd, Manager.LineUp.Count == 0 ? ButtonKind.Choice : ButtonKind.Plain);

    /// <summary>
    /// The line-up fills the places from the first without gaps, so an index below its count is an
    /// enemy to remove, and a higher one adds the enemy on the stage.
    /// </summary>
    void OnClickPlace(int place)
    {
        if (place < Manager.LineUp.Count) Manager.OnClickRemoveEnemy(place);
        else Manager.OnClickAdd(Current!);
    }

    void Browse(int step)
    {
        // Adding the count keeps the sum from going negative, as % would keep the sign: of three
        // enemies, a step of -1 from 0 gives (0 - 1 + 3) % 3 = 2, and +1 from 2 gives 0.
        currentEnemy = (currentEnemy + step + Manager.Enemies.Count) % Manager.Enemies.Count;
        ShowEnemyInformation();
    }

    void ShowEnemyInformation()
    {
        var quest = Current == null ? null : GroundCombatSetupManager.QuestInformation(Current);
        card.Active = Current != null;
        nobody.Active = Current == null;
        dots.Current = currentEnemy;
        eliteMinion.Active = Current is { Elite: true };
        questIcon.Active = quest != null;
        questIcon.Text = quest ?? default;
        Ground.UpdateFighter(Current);
        if (Current != null) card.Show(Current);
        // Whether an enemy can be added depends on who is on the stage, so the places and the add
        // button must follow each change of it.
        ShowLineUp();
    }

    /// <summary>A small coloured label in a corner of the stage.</summary>
    sealed class Flag : Node
    {
        readonly SKColor ground;
        readonly Label label;

        public Flag(string icon, SKColor ground, SKColor ink)
        {
            this.ground = ground;
            Touchable = true;
            label = new("", TextStyles.Heading(TextSize.Caption), ink);
            AddChild(Margin(3, 1, 3, 1, Row(Gap.Tiny, new Icon(icon, 8), label)));
        }

        public UiText Text { get => label.Text; set => label.Text = value; }

        protected override void Draw(SKCanvas canvas) => canvas.Fill(Contour.Strip(LocalBox), ground);
    }
}
