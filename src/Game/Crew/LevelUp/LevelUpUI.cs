/*
 * Shows a window with a hero's new level, where the values count up from the old ones. OpenUI
 * fills in the heading, points and figure, opens the window, and starts a tween that calls
 * ShowValues with a share growing from 0 to 1. The whole window lies in one button, and clicks,
 * escape and confirm all end in Dismiss, which does nothing while that button is locked. Otherwise
 * it hands over to LevelUpManager.Close, which closes the window and runs the waiting action.
 */
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;
using static Orvane.Crew.SheetPieces;

/// <summary>The hero before turning rays, and the values counting up. It can't be clicked away in its first second.</summary>
public sealed class LevelUpUI : WindowUI
{
    const float CountDelay = .3f, CountSeconds = .5f, FigureWidth = 92;

    /// <summary>
    /// The rows shown here, in this order. A further row also needs its values counted in
    /// ShowValues, or it would count from defaults.
    /// </summary>
    readonly Dictionary<SheetRow, AttributeControlUI> rows =
        new[] { SheetRow.Shield, SheetRow.HP, SheetRow.SP, SheetRow.Damage, SheetRow.ShieldRegen }
            .ToDictionary(row => row, row => CharacterSheetAttributesUI.NewRow(row, withBar: false));
    readonly HeroFigure figure = new(.255f) { Room = FigureWidth };
    readonly Badge skillPoints = new("0") { Scale = new(1.6f) };
    readonly ParticleEmitter confetti = new("common/confetti") { PlaysOnActivation = false };
    readonly ContinueButton button;
    readonly Panel panel;

    public LevelUpUI()
    {
        button = new(Dismiss);
        var points = Well(Gap.Small, Row(Gap.Tiny, Stack(skillPoints.At(0, 0)).Sized(24, 18), WideColumn(0,
            new Label("SKILL-POINTS-TITLE", TextStyles.Bold(TextSize.Value)), Caption("LEVEL_UP-POINTS-HINT")).Growing()));
        points.AddTooltip("SKILL-POINTS-TITLE", "SKILL-POINTS-DESCRIPTION");
        var values = WideColumn(Gap.Large, [new Node(), .. rows.Values, points]);
        var picture = new Sunburst();
        picture.AddChild(figure.At(0, -2));
        panel = new Panel("", WideColumn(Gap.Large,
            Row(Gap.Huge, picture.Sized(FigureWidth), values.Sized(0).Growing()).Aligned(Align.Stretch).Filling(), button.Hint))
        { HeadingInMiddle = true };
    }

    public AttributeControlUI this[SheetRow row] => rows[row];

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => Dismiss;
    protected override Action OnConfirm => Dismiss;

    public void OpenUI(Character hero, CombatAttributes before)
    {
        var (level, after) = (hero.Base.Level, hero.Combat.TotalAttributes);
        panel.Heading = new("LEVEL_UP-TITLE", level.CurrentLevel, hero.HeroName);
        skillPoints.Number = $"{level.SkillPoints}";
        figure.Show(hero.Base);
        OpenWindow();
        confetti.Play();
        // Starts after .3 seconds and lasts .5, so the final values stand at about .8 seconds.
        Tweens.Change(panel, "count", () => 0, part => ShowValues(before, after, part), 1, CountSeconds).From(0).After(CountDelay);
        button.Lock();
    }

    /// <summary>Everything lies inside the button, so that a click on a row, which has a tooltip, closes the window too.</summary>
    protected override Node Build()
    {
        button.AddChild(confetti.At(0, 0, 0, 0));
        button.AddChild(panel.At(0, -1, 276, 168));
        return Stack(button);
    }

    /// <param name="part">How far the counting has come, from 0 to 1.</param>
    void ShowValues(CombatAttributes before, CombatAttributes after, float part)
    {
        // Only the values that the rows read are filled in; Damage needs both its ends.
        var counted = new CombatAttributes
        {
            MaxShield = Count(values => values.MaxShield),
            MaxHP = Count(values => values.MaxHP),
            MaxSP = Count(values => values.MaxSP),
            DamageMin = Count(values => values.DamageMin),
            DamageMax = Count(values => values.DamageMax),
            RecoverShieldBase = Count(values => values.RecoverShieldBase),
        };
        foreach (var (row, line) in rows)
        {
            // Old and final texts are compared, not the counted one, so a row that will change is
            // marked from the start and one that won't shows no comparison. With HP from 40 to 46,
            // the row compares 40 with 43 at half time.
            var old = SheetRules.Text(row, before, partyThreat: 0);
            line.SetAttribute(old);
            if (old != SheetRules.Text(row, after, partyThreat: 0))
                line.Compare(SheetRules.Text(row, counted, partyThreat: 0), better: true);
        }

        // Rounded to whole numbers, with halves going to the even one: 42.5 gives 42. At part 1
        // the result is exactly the new value.
        int Count(Func<CombatAttributes, int> value) => (int)MathF.Round(float.Lerp(value(before), value(after), part));
    }

    void Dismiss()
    {
        // Going through the manager matters: closing only the window would leave its onClose
        // action waiting.
        if (button.Interactable) LevelUpManager.Instance.Close();
    }

    /// <summary>Amber rays that turn slowly behind the hero.</summary>
    sealed class Sunburst : Node
    {
        const int Rays = 14;
        /// <summary>
        /// Reach must exceed the distance from the middle to a corner. In a panel 168 high, with a
        /// picture 92 wide, that is at most about 96.
        /// </summary>
        const float SecondsATurn = 20, Reach = 130, Corner = 3;

        static readonly SKColor ground = Theme.Choice.Mixed(Theme.NameOnPaper, .8f);

        protected override void Draw(SKCanvas canvas)
        {
            var frame = Contour.Box(LocalBox, Corner);
            canvas.Fill(frame, ground);
            // The rays are longer than the picture, so they are cut to its frame.
            using (canvas.Within(frame))
            {
                using (canvas.Moved(LocalBox.Middle.X, LocalBox.Middle.Y))
                {
                    // One turn takes 20 seconds: at 5 seconds into it the angle is 90 degrees. The
                    // remainder keeps the angle below 360.
                    canvas.RotateDegrees((float)(World.Clock.Time % SecondsATurn) / SecondsATurn * 360);
                    // Each ray spans 180 / 14, about 12.9 degrees, which is half the step to the
                    // next one. Rays and gaps are therefore equally wide.
                    var ray = Contour.Poly(new(0, 0), new(Reach, 0), new(Reach, Reach * MathF.Tan(MathF.PI / Rays)));
                    for (var i = 0; i < Rays; i++)
                    {
                        canvas.Fill(ray, Theme.Choice, .8f);
                        // The turns add up on the canvas, so the same shape serves for each ray.
                        canvas.RotateDegrees(360f / Rays);
                    }
                }
                // Drawn after the canvas has been moved back, so its place counts from the corner
                // of the picture again, and it lies over the rays.
                using var shadow = new SKPaint { IsAntialias = true, Color = ground.Shaded().Faded(.6f) };
                canvas.DrawOval(LocalBox.Middle.X, Size.Height - 13, 34, 6.5f, shadow);
            }
            // Comes last and outside the clip, so that neither the rays nor the cut eat into the
            // outline.
            canvas.Stroke(frame, Theme.Ink);
        }
    }
}
