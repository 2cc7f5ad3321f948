using System.Collections.Immutable;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// What a shape is painted with: "#d99a6c", a named colour of the picture as "$skin", "$skin.light" or "$skin.shade",
/// or several of them, which then run from top to bottom.
/// </summary>
public sealed class Fill
{
    readonly ImmutableArray<Step> steps;

    Fill(ImmutableArray<Step> steps) => this.steps = steps;

    public bool IsGradient => steps.Length > 1;

    /// <summary>The named colours that whoever draws with it must know.</summary>
    public IEnumerable<string> Names => steps.Select(step => step.Name).OfType<string>();

    /// <exception cref="FormatException">Something in the text is no colour.</exception>
    public static Fill Parse(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } words
            ? new([.. words.Select(Step.Parse)])
            : throw new FormatException("a colour is missing");

    public static implicit operator Fill(SKColor colour) => new([new(colour)]);

    /// <summary>Its only colour, or the topmost.</summary>
    public SKColor First(Palette palette) => steps[0].Colour(palette);

    public SKColor[] All(Palette palette) => [.. steps.Select(step => step.Colour(palette))];

    readonly record struct Step(SKColor Plain, string? Name = null, Func<SKColor, SKColor>? Tone = null)
    {
        public SKColor Colour(Palette palette)
        {
            var colour = Name == null ? Plain : palette[Name];
            return Tone == null ? colour : Tone(colour);
        }

        public static Step Parse(string word)
        {
            if (word[0] != '$')
                return SKColor.TryParse(word, out var colour) ? new(colour) : throw new FormatException($"\"{word}\" is no colour");
            return word[1..].Split('.') switch
            {
                [var name] => new(default, name),
                [var name, "light"] => new(default, name, Tones.Lit),
                [var name, "shade"] => new(default, name, Tones.Shaded),
                _ => throw new FormatException($"\"{word}\" has no such tone, only light and shade"),
            };
        }
    }
}
