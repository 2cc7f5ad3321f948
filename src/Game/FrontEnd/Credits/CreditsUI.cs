using Engine.Drawing;
using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>The names roll by on the left, and on the right there is something to do meanwhile.</summary>
public sealed class CreditsUI : WindowUI
{
    /// <summary>The names need as long as the music takes to its last pause. What it says after that belongs to the small print.</summary>
    const float RollSeconds = 79, LastLook = 8;

    /// <summary>Seconds before the end at which the counter rises and no more enemies come.</summary>
    const float LastRound = 14;

    const float RollX = -94, RollWidth = 260, DawnSeconds = 1;

    readonly CloseButton button = new(() => CreditsManager.Instance.Close());
    readonly Node show = new() { Clips = true };
    readonly ScreenCover dark = new(Theme.Void);

    protected override bool PopsUp => false;
    protected override Action OnEscape => CreditsManager.Instance.Close;

    /// <summary>Each showing begins from the start, with the people who sit at the table now.</summary>
    public override void OpenWindow()
    {
        show.DestroyChildren();
        var roll = show.AddChild(CreditsRoll.Build().At(RollX, 0, RollWidth));
        show.AddChild(new DrawnNode(CreditsRoll.DrawFadingEdges));
        var game = show.AddChild(new ShmupArea().At(142, 0));
        base.OpenWindow();

        var height = roll.Measure(new(RollWidth, float.PositiveInfinity)).Height;
        var way = Screen.Height / 2 + height;
        var speed = way / RollSeconds;
        var rolling = roll.At(RollX, -(Screen.Height + height) / 2, RollWidth, height).Add(new BasicMovement { velocityY = speed });
        rolling.CallLater(() => rolling.Enabled = false, RollSeconds);
        var endMarker = show.AddChild(new Node("end marker") { Position = new(0, -way - LastLook * speed, 0) });
        endMarker.Add(new BasicMovementShmup { velocityY = speed });
        game.EndAfter(RollSeconds + LastLook - LastRound);
        (dark.Strength, Canvas.Opaque) = (0, false);
        dark.FadeTo(1, DawnSeconds).Then(() => Canvas.Opaque = true);
        show.FadeTo(1, DawnSeconds).From(0);
    }

    protected override Node Build() => Stack(dark, new ParticleEmitter("credits/sky").At(0, 0), show,
        AtWindowEdges(Margin(Gap.Large, Column(0, button.Named("close credits")).Aligned(Align.Start))));
}
