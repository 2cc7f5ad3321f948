using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

/// <summary>The player's arrow: paper at rest, amber with a spark over whatever can be pressed, and dipped while it presses.</summary>
public sealed class GameCursor : Component
{
    const float FrameTime = 0.25f, Size = 12;      // seconds; canvas units

    readonly Contour arrow = Contour.Poly(new(1, 1), new(1, 9.2f), new(3, 7.5f), new(4.3f, 10.3f),
        new(6.1f, 9.5f), new(4.8f, 6.7f), new(7.4f, 6.5f));

    readonly HashSet<Node> warnedOf = [];
    SKImage[] resting = [], hovering = [], pressing = [], shown = [];
    int frame;

    protected override void OnCreate()
    {
        Paint();
        World.Get<Screen>().Resized.Add(Paint);
    }

    protected override void OnBegin()
    {
        GlobalPointerEvent.Instance.OnPointerEnter.Add(WarnOfHoverArea);
        GlobalPointerEvent.Instance.OnPointerStay.Add(Follow);
        GlobalPointerEvent.Instance.OnPointerExit.Add(() => SetCursorTexture(resting));
    }

    protected override void OnActivated() => Run(Animate());

    IEnumerator<Wait> Animate()
    {
        while (true)
        {
            yield return Wait.Seconds(FrameTime);
            if (shown.Length > 0) frame = (frame + 1) % shown.Length;
            Show();
        }
    }

    void Follow(Node over) => SetCursorTexture(!IsInteractive(over) ? resting : World.Get<Input>().IsPointerDown ? pressing : hovering);

    /// <summary>A button that is switched on, an area that explains itself, or a place on a map that listens for the pointer.</summary>
    static bool IsInteractive(Node over) => over.GetAbove<ButtonBase>() is { } button
        ? button.InteractableInTree
        : over.GetAbove<TouchableHover>() != null
            || (Camera.Showing(over) != null && over.GetAbove<IPointerUp>() is Component { IsActive: true });

    void WarnOfHoverArea(Node entered)
    {
        if (entered.GetAbove<TouchableHover>() != null && warnedOf.Add(entered))
            Log.Warn("LEGACY: 'Touchable' component found, should be replace by 'Button': " + entered.Name);
    }

    void SetCursorTexture(SKImage[] cursor)
    {
        if (shown == cursor) return;
        shown = cursor;
        frame = 0;
        Show();
    }

    void Show() => World.Get<Input>().PointerPicture = shown.ElementAtOrDefault(frame);

    /// <summary>Anew for each size of the window, as sharp as everything else.</summary>
    void Paint()
    {
        resting = [Draw(Theme.Paper)];
        hovering = [Draw(Theme.Choice, spark: 1.6f), Draw(Theme.Choice, spark: 2.3f)];
        pressing = [Draw(Theme.Choice.Mixed(Theme.Ink, 0.15f), scale: 0.88f)];
        SetCursorTexture(resting);
    }

    SKImage Draw(SKColor colour, float spark = 0, float scale = 1)
    {
        var pixelsPerUnit = World.Get<Screen>().PixelsPerUnit;
        var pixels = Math.Max(24, (int)(Size * pixelsPerUnit));
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels));
        surface.Canvas.Scale(pixels / Size * scale);
        surface.Canvas.Solid(arrow, colour);
        if (spark > 0) surface.Canvas.Fill(Star(9, 3, spark), Theme.Pointed);
        return surface.Snapshot();
    }

    /// <summary>Four long points with a narrow waist between them.</summary>
    static Contour Star(float x, float y, float size) => Contour.Poly([.. Enumerable.Range(0, 8).Select(corner =>
    {
        var (sin, cos) = MathF.SinCos(corner * MathF.PI / 4);
        var reach = corner % 2 == 0 ? size : size * 0.28f;
        return new SKPoint(x + sin * reach, y + cos * reach);
    })]);
}
