using System.Collections.Immutable;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>The colours of a picture that have names, so that its user may replace them: skin, hair, hull.</summary>
public sealed class Palette
{
    public static readonly Palette Empty = new(ImmutableDictionary<string, SKColor>.Empty);

    readonly ImmutableDictionary<string, SKColor> colours;

    Palette(ImmutableDictionary<string, SKColor> colours) => this.colours = colours;

    public SKColor this[string name] => colours[name];

    public bool Has(string name) => colours.ContainsKey(name);

    public Palette With(string name, SKColor colour) => new(colours.SetItem(name, colour));
}
