using SkiaSharp;

namespace Engine.Ui;

/// <summary>Looks on while something is drawn and remembers every text with its place, so that a check can find those that were cut.</summary>
public sealed class ProofReader : IDisposable
{
    [ThreadStatic]
    static ProofReader? current;

    readonly List<(TextLayout Text, SKRect Place)> texts = [];

    public ProofReader() => current = this;

    internal static ProofReader? Current => current;

    /// <summary>Places are those on the picture, in its pixels.</summary>
    public IReadOnlyList<(TextLayout Text, SKRect Place)> Texts => texts;

    internal void Read(TextLayout text, SKCanvas canvas, float x, float y) => texts.Add((text, canvas.TotalMatrix.MapRect(text.Box(x, y))));

    public void Dispose() => current = null;
}
