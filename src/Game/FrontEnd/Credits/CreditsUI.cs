using Engine.Drawing;
using Engine.Ui;
using Orvane.FrontEnd;
using Orvane.UI;
using static Engine.Ui.Layouts;

/// <summary>The names roll by on the left, and on the right there is something to do meanwhile.</summary>
public sealed class CreditsUI : WindowUI
{
    /// <summary>Units a second.</summary>
    const float Speed = 16;

    /// <summary>So many seconds before the end the counter rises, and no more enemies come.</summary>
    const float LastRound = 14;

    /// <summary>So many seconds the small print rests in the middle before the menu comes.</summary>
    const float LastLook = 5;

    const float RollX = -94, RollWidth = 260, DawnSeconds = 1;

    readonly CloseButton button = new(() => CreditsManager.Instance.Close());
    readonly Node show = new() { Clips = true };
    readonly ScreenCover dark = new(Theme.Void);

    protected override bool PopsUp => false;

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
        var seconds = way / Speed + LastLook;
        var rolling = roll.At(RollX, -(Screen.Height + height) / 2, RollWidth, height).Add(new BasicMovement { velocityY = Speed });
        rolling.CallLater(() => rolling.Enabled = false, way / Speed);
        show.AddChild(new Node("end marker") { Position = new(0, -seconds * Speed, 0) }).Add(new BasicMovementShmup { velocityY = Speed });
        game.EndAfter(seconds - LastRound);
        (dark.Strength, Canvas.Opaque) = (0, false);
        dark.FadeTo(1, DawnSeconds).Then(() => Canvas.Opaque = true);
        show.FadeTo(1, DawnSeconds).From(0);
    }

    protected override Node Build() => Stack(dark, new ParticleEmitter("credits/sky").At(0, 0), show,
        AtWindowEdges(Margin(Gap.Large, Column(0, button.Named("close credits")).Aligned(Align.Start))));
}
