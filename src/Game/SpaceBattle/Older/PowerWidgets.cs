/*
 * Supplies four pieces of the ship-power battle's window: a whirling die, a short log, a hint line
 * and a large total. They don't know each other; the window's owner drives each one. The die
 * follows its enabled state, the log takes lines through NewLog, and the hint line listens to the
 * areas that Explaining makes. The status mostly keeps a set of hidden entries, so code that
 * displays a value has to ask Shows first.
 */
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle.Older;

/// <summary>A die that whirls for as long as this component is enabled, and shows its number when it stands.</summary>
public sealed class SpinDiceSpaceBattle : Component
{
    /// <summary>
    /// Nearly 14 turns a second: a frame of 0.02 seconds turns the die by 100 degrees.
    /// </summary>
    const float DegreesASecond = 5000;

    public SpinDiceSpaceBattle(SKColor colour)
    {
        Enabled = false;
        ThumbDice = new(colour, 30) { Number = "" };
        ThumbDice.Add(this);
    }

    public ShipDie ThumbDice { get; }

    public string Text
    {
        get;
        // During a spin the value is only stored, and OnDeactivated shows it. The initial "" goes
        // straight to the backing field, not through this setter, which would need a ThumbDice
        // that doesn't exist yet.
        set
        {
            field = value;
            if (!IsActive) ThumbDice.Number = value;
        }
    } = "";

    /// <summary>It vanishes, and comes back in that many seconds.</summary>
    public void FadeOut(float seconds) => DoFade(1, seconds).From(0);

    /// <summary>
    /// A fade to 0 ends by switching the die off. A fade to anything above 0 leaves Active as it
    /// was, so it can't bring back a die that is off.
    /// </summary>
    public Tween DoFade(float target, float seconds) => ThumbDice.FadeTo(target, seconds).Then(() => ThumbDice.Active &= target > 0);

    protected override void OnActivated()
    {
        // Blanked first, so the last result can't be read while the die spins.
        ThumbDice.Number = "";
        FadeOut(1);
    }

    protected override void OnFrame() => ThumbDice.Angle -= DegreesASecond * World.Clock.FrameTime;

    /// <summary>
    /// Shows the latest Text, and sets the angle back to 0 so that the number stands upright.
    /// </summary>
    protected override void OnDeactivated() => (ThumbDice.Number, ThumbDice.Angle) = (Text, 0);
}

/// <summary>The last four things that happened to a ship, the newest first.</summary>
public sealed class Log : Node
{
    /// <summary>
    /// The colour belongs to the place, not to the text: index 0 is the newest line and the only
    /// one in the stronger colour.
    /// </summary>
    readonly Label[] lines = [.. Enumerable.Range(0, 4)
        .Select(age => new Label("", TextStyles.Reading(TextSize.Caption), age == 0 ? Theme.Text : Theme.FaintText) { Height = 9 })];

    public Log() => AddChild(Margin(Gap.Small, 1, Gap.Small, 1, WideColumn(0, lines)));

    public IEnumerable<string> Lines => lines.Select(line => line.Text.ToString());

    public void NewLog(UiText line)
    {
        // Copies from the oldest line upwards, so no text is overwritten before it has moved: A,
        // B, C, D with a new E become E, A, B, C.
        for (var i = lines.Length - 1; i > 0; i--) lines[i].Text = lines[i - 1].Text;
        lines[0].Text = line;
    }

    public void Reset()
    {
        foreach (var line in lines) line.Text = default;
    }

    protected override void Draw(SKCanvas canvas) => canvas.Well(LocalBox);
}

/// <summary>The line that tells what the pointer is on.</summary>
public sealed class SpaceBattleTooltip : Node
{
    static readonly string[] known =
    [
        "PlayerDice", "PlayerTotalPower", "PlayerHull", "PlayerMissile", "PlayerShield", "PlayerHullAvailable", "Engage",
        "Enemy", "EnemyDice", "EnemyTotalPower", "EnemyItem",
    ];

    readonly Label tooltip = new("", TextStyles.Bold(TextSize.Reading).Centred with { Lines = 4 });

    public SpaceBattleTooltip() => AddChild(tooltip);

    public string Text => tooltip.Text.ToString();

    /// <summary>Puts an area round a piece of the window that shows its hint.</summary>
    public TouchableHover Explaining(string value, Node piece)
    {
        var area = new TouchableHover(value, piece) { Name = value };
        area.OnHoverEnter.Add(OnHoverEnter);
        area.OnHoverExit.Add(OnHoverExit);
        return area;
    }

    public void OnHoverEnter(string value)
    {
        // "PlayerHull" gives SHIP_POWER-HINT-PlayerHull. A name that isn't in the list leaves the
        // line as it is.
        if (known.Contains(value)) tooltip.Text = "SHIP_POWER-HINT-" + value;
    }

    public void OnHoverExit(string value) => tooltip.Text = default;

    protected override void Draw(SKCanvas canvas)
    {
        const float icon = 24;
        if (tooltip.Text.IsEmpty) canvas.Sign(Signs.Dice, (Size.Width - icon) / 2, (Size.Height - icon) / 2, icon);
    }
}

/// <summary>A ship's total power in large figures. It also keeps which of the ship's values the player may see.</summary>
public sealed class SpaceBattleCombatStatusUI : BaseUI
{
    public enum Entry { CombatPowerFactor, Bonus, Shield, Missile, Item, Modifier, Hull, TotalCombatPower }

    /// <summary>
    /// Holds what is hidden, so a new status shows everything.
    /// </summary>
    readonly HashSet<Entry> blocked = [];

    public SpaceBattleCombatStatusUI(SKColor colour) =>
        Total = AddChild(new Label("", TextStyles.Strong(TextSize.Logo).Centred, colour) { Halo = Theme.Ink });

    public SpaceshipBattle spaceshipBattle = new();

    public Label Total { get; }

    /// <summary>The number swings out when it changes.</summary>
    public override float Overhang => Size.Width;

    public bool Shows(Entry entry) => !blocked.Contains(entry);

    public void BlockAllAttributes(bool block) => Block(block, Entry.Bonus, Entry.Hull);

    public void BlockAllCombatStatus(bool block)
    {
        // Hides or shows all but Bonus and Hull, which BlockAllAttributes handles. The update that
        // follows takes Missile out of the set again, even when block is true.
        Block(block, [.. Enum.GetValues<Entry>().Except([Entry.Bonus, Entry.Hull])]);
        UpdateAllCombatStatus();
    }

    public void BlockAttributes(SpaceshipBattleAttributes.ValueType valueType, bool block)
    {
        if (valueType == SpaceshipBattleAttributes.ValueType.CurrentHull) Block(block, Entry.Hull);
        if (valueType == SpaceshipBattleAttributes.ValueType.Bonus) Block(block, Entry.Bonus);
    }

    public void BlockCombatStatus(SpaceshipBattle.ValueType valueType, bool block) => Block(block, valueType switch
    {
        SpaceshipBattle.ValueType.TotalMissile => Entry.Missile,
        SpaceshipBattle.ValueType.TotalShield => Entry.Shield,
        SpaceshipBattle.ValueType.TotalItem => Entry.Item,
        SpaceshipBattle.ValueType.CombatPowerFactor => Entry.CombatPowerFactor,
        _ => Entry.TotalCombatPower,
    });

    public void BlockTotal(bool block)
    {
        // Only the label changes here; the blocked set, and with it the answer of Shows, stays the
        // same.
        if (block) SetTextField(Total, "?");
        else UpdateAllCombatStatus();
    }

    /// <summary>Missiles are no secret: the player has fired them.</summary>
    public void UpdateAllCombatStatus() => Block(false, Entry.Missile);

    /// <summary>
    /// A set doesn't count, so one unblock undoes any number of blocks.
    /// </summary>
    void Block(bool block, params Entry[] entries)
    {
        if (block) blocked.UnionWith(entries);
        else blocked.ExceptWith(entries);
    }
}
