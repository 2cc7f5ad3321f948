using SkiaSharp;

namespace Engine.Ui;

/// <summary>What stressed words and the named colours of texts look like on one kind of ground.</summary>
public sealed record TextPalette(SKColor Stressed, IReadOnlyDictionary<string, SKColor> Named)
{
    public static TextPalette None { get; } = new(SKColors.White, new Dictionary<string, SKColor>());

    public SKColor Of(TextMark mark, SKColor usual) =>
        mark.Colour
        ?? (mark.Name is not null && Named.TryGetValue(mark.Name, out var named) ? named
            : mark.Stressed ? Stressed : usual);
}
