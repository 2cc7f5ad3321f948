/*
 * Shows one ship's state on a monitor at the table's edge and decides nothing itself. Values are
 * pushed in through the setters, Setup and the OnChange methods, which write them straight to the
 * labels, bars and stats. Build has to run before DiceLevel or OpenWindow is used, because it
 * creates the die and the monitor. SpaceshipPlayerUI derives from this class, turns IsOurs on and
 * stacks its controls over the node that the base Build returns.
 */
using System.Numerics;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>The monitor of one ship: die, hull, charge, damage and evade. As it is, it is the enemy's.</summary>
public class SpaceshipUI : WindowUI
{
    /// <summary>
    /// Monitors sit at 144 to either side of the middle. With half their width, 88, taken off, each
    /// begins 56 from the middle, which leaves 5 units beside the middle screen's half width of 51.
    /// </summary>
    public const float MonitorX = 144, MonitorY = -107.5f, MonitorWidth = 176, MonitorHeight = 47;

    const float FadeSeconds = .3f;

    readonly Label shipName = new("", TextStyles.Heading(TextSize.Value));
    readonly Label hpPoints = new("", TextStyles.Heading(TextSize.Value).Rightmost);
    readonly StatusBar hpBar = new(Theme.HitPoints, height: 5);
    readonly ShipStat currentDamage = new(Signs.Damage, "SPACE_BATTLE-DAMAGE"), currentEvade = new(Signs.Dodge, "SPACE_BATTLE-EVADE");
    ShipDie diceLevel = null!;
    Node monitor = null!;

    public SpaceBattleAPStatusUI APStatus { get; } = new();
    public UiText ShipName { get => shipName.Text; set => shipName.Text = value; }
    public SpaceshipDice DiceLevel { get => diceLevel.Dice; set => diceLevel.Dice = value; }

    protected override bool PopsUp => false;
    /// <summary>
    /// Read while building, for the colours and the side, so a later change would not move the
    /// monitor.
    /// </summary>
    protected virtual bool IsOurs => false;

    /// <summary>A ship's screen on the table's edge, with a stripe in the colour of its side.</summary>
    public static Node Monitor(bool ours, params Node[] content) => new DrawnNode((canvas, box) =>
    {
        var plate = Contour.Plate(box);
        canvas.Shadow(plate);
        canvas.Solid(plate, Theme.Monitor, Theme.Steel);
        // The stripe is at the left edge for both sides; on a monitor 47 high it runs from 5 to
        // 44.
        canvas.Fill(new Box(.5f, 5, 2, box.Height - 8), ours ? Theme.Ours : Theme.Harm);
    }, content).At(ours ? -MonitorX : MonitorX, MonitorY, MonitorWidth, MonitorHeight);

    /// <summary>The dark screen between the two monitors.</summary>
    public static Node MiddleScreen(Node content) => new DrawnNode((canvas, box) =>
    {
        canvas.Fill(Contour.Plate(box), Theme.Trough);
        canvas.Stroke(Contour.Plate(box), Theme.Ink);
    }, Margin(Gap.Medium, Gap.Small, Gap.Small, Gap.Tiny, content)).At(0, MonitorY, 102, MonitorHeight);

    public override void OpenWindow()
    {
        base.OpenWindow();
        hpBar.Set(1);
        // The position counts from the place that Monitor gave the node, so default is its rest
        // and the monitor rises from 60 units below it.
        monitor.MoveTo(default, .4f).From(new Vector3(0, -60, 0)).After(.3f).Eased(Eases.OutQuart);
    }

    public override void CloseWindow()
    {
        // The snapshot needs the canvas as it still stands, so it is taken before the base closes
        // the window. The picture then fades on its own.
        FadingSnapshot.Leave(Canvas, FadeSeconds);
        base.CloseWindow();
    }

    public void Setup(int currentAP, int maxAP) => APStatus.Setup(currentAP, maxAP);

    public void OnChangeCurrentAP(int currentAP, int maxAP) => APStatus.UpdateStatus(currentAP, maxAP);

    public void OnChangeCurrentHP(int currentHP, int maxHP)
    {
        hpPoints.Text = UiText.Plain($"{currentHP}/{maxHP}");
        hpBar.FillAmountTween(currentHP, maxHP);
    }

    /// <summary>
    /// Evade comes as a fraction: .125 is shown as 12.5%, and .3 as 30%.
    /// </summary>
    public void OnChangeCurrentEvade(float evade) => currentEvade.Value = $"{UiText.Number(evade * 100, "0.#")}%";

    /// <summary>
    /// The party's panel overrides this to renew the tooltips that quote the damage. An override
    /// has to call the base, or the monitor keeps the old range.
    /// </summary>
    public virtual void OnChangeCurrentDamage(int min, int max) => currentDamage.Value = $"{min}-{max}";

    protected override Node Build()
    {
        diceLevel = new(IsOurs ? Theme.Ours : Theme.Harm);
        var hull = WideColumn(0, Row(Gap.Small, shipName.Growing(), hpPoints), hpBar);
        var stats = Row(Gap.Large, currentDamage.Growing(4), currentEvade.Growing(3));
        var values = Column(3, hull, APStatus, stats).Aligned(Align.Stretch, Align.Middle);
        // The margin of 5 keeps the die clear of the coloured stripe, which ends at 2.5.
        monitor = Monitor(IsOurs, Margin(5, 0, Gap.Small, 0, Row(3, diceLevel, values.Growing())));
        var layer = new SceneLayer();
        layer.AddChild(monitor);
        return layer;
    }

    /// <summary>One of a ship's numbers, which explains itself under the pointer.</summary>
    sealed class ShipStat : Node
    {
        readonly string icon, key;

        public ShipStat(string icon, string key)
        {
            this.icon = icon;
            this.key = key;
            Height = 9;
            Touchable = true;
            // The description's key is joined with an underscore, not a hyphen:
            // "SPACE_BATTLE-EVADE" looks up "SPACE_BATTLE-EVADE_DESCRIPTION".
            Add(new TooltipParams { Title = key, Description = key + "_DESCRIPTION", UseAnchoredPosition = true });
        }

        public string Value { get; set; } = "";

        protected override void Draw(SKCanvas canvas) =>
            canvas.Stat(LocalBox, icon, new UiText(key).ToString(), Value, Theme.Text);
    }
}
