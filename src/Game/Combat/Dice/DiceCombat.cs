using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

/// <summary>One notice over a fighter: a die rolls, and then a line rises while the die fades.</summary>
public sealed class DiceCombat : Component
{
    public const float Width = 130;

    const float RollSeconds = .75f, RiseSeconds = 1, FadeSeconds = .5f, Rise = 24, DieSize = 18;

    readonly Label result = new("", TextStyles.Bold(TextSize.Reading).Centred with { Lines = 3, Step = 1.1f });
    readonly DieFace die = new() { Active = false };

    /// <summary>The line lies on a dark plate, since figures and bars are behind it.</summary>
    readonly Node backing, plate;

    public DiceCombat()
    {
        backing = DrawnNode.Backing(Contour.Button, Margin(Gap.Small, 1, Gap.Small, 1, result));
        plate = Row(0, backing).Aligned(Align.Middle, Align.Middle);
    }

    /// <summary>Runs as the line appears.</summary>
    public Action? OnShowResult { get; set; }

    /// <summary>From the first roll until the line has risen.</summary>
    public bool IsChecking { get; private set; }

    /// <summary>What the line covers until it has risen, from the middle of the canvas with y upwards. Empty while there is none.</summary>
    public SKRect Covered
    {
        get
        {
            if (!plate.Active) return SKRect.Empty;
            var place = Owner.Position;
            var size = backing.Measure(new(Width, Screen.Height));
            return new(place.X - size.Width / 2, place.Y + plate.Position.Y - size.Height / 2,
                place.X + size.Width / 2, place.Y + Rise + size.Height / 2);
        }
    }

    /// <param name="buff">Nothing is rolled: only the line is shown.</param>
    public void CheckAttribute(SKColor color, SKColor colorText, string message, bool buff)
    {
        Hide();
        IsChecking = true;
        result.Text = UiText.Plain(message);
        result.Colour = colorText;
        plate.Position = default;
        die.Colour = color;
        die.Opacity = 1;
        die.Active = !buff;
        if (!buff) die.Get<GameDice>()!.RollDice(highlightResult: false);
        CallLater(ShowResult, RollSeconds);
    }

    /// <summary>White words after a roll of the die.</summary>
    public void CheckAttribute(SKColor color, string message) => CheckAttribute(color, SKColors.White, message, buff: false);

    /// <summary>A sample notice, for trying the widget out.</summary>
    public void Teste() =>
        CheckAttribute(World.Sparkle.Percent(50) ? Theme.Harm : Theme.Choice, World.Sparkle.Percent(50) ? "SUCCESS!" : "FAIL!");

    public void ShowResult()
    {
        plate.Active = true;
        OnShowResult?.Invoke();
        plate.MoveTo(new(0, Rise, 0), RiseSeconds).Eased(Eases.OutSine).Then(Hide);
        die.FadeTo(0, FadeSeconds);
    }

    public void Hide()
    {
        CancelCall(ShowResult);
        Tweens.Stop(plate);
        Tweens.Stop(die);
        IsChecking = plate.Active = die.Active = false;
    }

    protected override void OnCreate()
    {
        Owner.AddChild(die.At(0, 0, DieSize, DieSize)).Add<GameDice>();
        Owner.AddChild(plate.At(0, 0, Width)).Active = false;
    }
}
