using System.Runtime.CompilerServices;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// The canvas of 480 x 270 units, scaled to fit the window and centred in it. Scenery may reach beyond and fills other
/// shapes of window from 5:4 to 21:9; beside what is wider or higher there is only a glow.
/// </summary>
public sealed class Screen : WorldService
{
    public const float Width = 480, Height = 270;

    /// <summary>Screens that are sold as 21:9 are a little wider than that: 2560 x 1080, or 3440 x 1440.</summary>
    const float WidestShape = 3440f / 1440;

    const float HighestShape = 5f / 4;

    readonly List<Canvas> layers = [];
    readonly ConditionalWeakTable<Node, object?> reportedStrays = [];
    SKPoint corner;

    /// <summary>Pixels a unit.</summary>
    public float PixelsPerUnit { get; private set; } = 4;

    /// <summary>The window's size in pixels; without a window that of the pictures that are taken.</summary>
    public SKSizeI Pixels { get; private set; } = new(1920, 1080);

    /// <summary>All that a player can see, in units; on most windows more than the canvas.</summary>
    public Box Visible { get; private set; } = new(0, 0, Width, Height);

    /// <summary>The canvas, widened to the sides and the top of the window. Its lower edge stays where it is.</summary>
    public Box Extended => Visible with { Height = Height - Visible.Y };

    /// <summary>It was drawn at least once; false in headless runs.</summary>
    public bool IsSeen => FramesDrawn > 0;

    internal bool HasGraphicsCard { get; private set; }

    internal long FramesDrawn { get; private set; }

    /// <summary>Raised when the window has another size, after the new values hold.</summary>
    public Signal Resized { get; } = new();

    protected override void OnJoined()
    {
        World.At(Stage.Layout, Layout);
        World.Get<Input>();
    }

    public void Resize(int pixelsWide, int pixelsHigh)
    {
        Pixels = new SKSizeI(pixelsWide, pixelsHigh);
        PixelsPerUnit = Math.Max(0.01f, Math.Min(pixelsWide / Width, pixelsHigh / Height));
        var wide = Math.Clamp(pixelsWide / PixelsPerUnit, Width, Height * WidestShape);
        var high = Math.Clamp(pixelsHigh / PixelsPerUnit, Height, Width / HighestShape);
        Visible = new Box((Width - wide) / 2, (Height - high) / 2, wide, high);
        corner = new SKPoint(pixelsWide / 2f - Width / 2 * PixelsPerUnit, pixelsHigh / 2f - Height / 2 * PixelsPerUnit);
        foreach (var layer in Layers()) layer.NeedsLayout = true;       // scenery fills every shape of window
        Resized.Raise();
    }

    /// <summary>Turns pixels of the window into units of the canvas.</summary>
    public SKPoint ToUnits(float x, float y) => new((x - corner.X) / PixelsPerUnit, (y - corner.Y) / PixelsPerUnit);
    public SKPoint ToPixels(SKPoint units) => new(units.X * PixelsPerUnit + corner.X, units.Y * PixelsPerUnit + corner.Y);

    public void Draw(SKCanvas canvas)
    {
        FramesDrawn++;
        HasGraphicsCard = canvas.Context != null;
        canvas.Clear(SKColors.Black);
        canvas.Save();
        canvas.Translate(corner.X, corner.Y);
        canvas.Scale(PixelsPerUnit);
        canvas.ClipRect(Visible);
        var layers = Layers();
        foreach (var layer in layers.Skip(layers.FindLastIndex(layer => layer.Opaque)))
        {
            var before = canvas.Save();
            if (layer.Host is { } host) canvas.Concat(host.ToScreen);
            Fading.Draw(canvas, layer.Host?.VisibilityInTree ?? 1, layer.Render);
            canvas.RestoreToCount(before);
        }
        var picture = canvas.TotalMatrix.MapRect(Visible);
        canvas.Restore();
        EdgeGlow.Draw(canvas, picture, Pixels);
    }

    /// <summary>The topmost touchable node under a point.</summary>
    public Node? Pick(SKPoint point)
    {
        var sorted = Layers();
        for (var i = sorted.Count - 1; i >= 0; i--)
        {
            var layer = sorted[i];
            var inParent = point;
            if (layer.Parent is Node above)
            {
                if (LetsThrough(above) || !above.ToScreen.TryInvert(out var inwards)) continue;
                inParent = inwards.MapPoint(point);
            }
            if (layer.Pick(inParent) is { } found) return found;
        }
        return null;
    }

    static bool LetsThrough(Node node) => node.LetsInputThrough || (node.Host is { } host && LetsThrough(host));

    void Layout()
    {
        foreach (var layer in Layers())
            if (layer.NeedsLayout) layer.LayoutNow();
    }

    /// <summary>All canvases that are drawn by themselves, from the lowest to the topmost.</summary>
    internal List<Canvas> Layers()
    {
        layers.Clear();
        Collect(World.Persistent, false);
        Collect(World.Scenes.Root, false);
        for (var i = 1; i < layers.Count; i++)      // insertion keeps equal orders as they stand in the tree
            for (var j = i; j > 0 && layers[j - 1].Order > layers[j].Order; j--)
                (layers[j - 1], layers[j]) = (layers[j], layers[j - 1]);
        return layers;
    }

    void Collect(SceneObject item, bool onCanvas)
    {
        if (!item.Active) return;
        if (item is Canvas canvas && (canvas.OwnOrder || !onCanvas))
        {
            layers.Add(canvas);
            onCanvas = true;
        }
        else if (item is Node node and not Billboard && item.Parent is not Node && reportedStrays.TryAdd(node, null))
            Log.Warn($"{node} is not drawn: it stands below {item.Parent}, which is no node.");
        for (var i = 0; i < item.Children.Count; i++) Collect(item.Children[i], onCanvas);
    }
}
