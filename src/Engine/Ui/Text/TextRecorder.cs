using SkiaSharp;

namespace Engine.Ui;

/// <summary>A text as it was drawn: where on the picture, and by which node.</summary>
public readonly record struct DrawnText(TextLayout Text, SKRect Place, Node? Node);

/// <summary>Records every text that is drawn while it exists, so that a check can find those that were cut.</summary>
public sealed class TextRecorder : IDisposable
{
    [ThreadStatic]
    static TextRecorder? current;

    readonly List<DrawnText> texts = [];
    Node? node;

    public TextRecorder() => current = this;

    internal static TextRecorder? Current => current;

    public IReadOnlyList<DrawnText> Texts => texts;

    /// <summary>From now on this node draws.</summary>
    internal void SetNode(Node drawing) => node = drawing;

    /// <summary>Of a long list or a long line only what is in view counts.</summary>
    internal void Record(TextLayout text, SKCanvas canvas, float x, float y)
    {
        var seen = SKRect.Intersect(canvas.TotalMatrix.MapRect(text.Box(x, y)), canvas.DeviceClipBounds);
        if (!seen.IsEmpty) texts.Add(new(text, seen, node));
    }

    public void Dispose() => current = null;
}
