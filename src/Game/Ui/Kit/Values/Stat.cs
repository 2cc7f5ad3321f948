/*
 * Draws a line of sign, name and value with two colours: Colour, which the caller gives, and one
 * that Change picks at each drawing.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Which way a value went.</summary>
public enum Change
{
    /// <summary>
    /// It has to stay the first member: as the default of the enum it gives a Stat whose Change was
    /// never set the plain Theme.Text.
    /// </summary>
    None,
    Better,
    Worse,
}

/// <summary>A line of the character sheet: sign, name, value.</summary>
public sealed class Stat : Node
{
    public Stat(string sign, Words says, string value = "", SKColor? colour = null)
    {
        (Sign, Says, Value, Colour) = (sign, says, value, colour ?? Theme.SoftText);
        Height = 9;
    }

    public string Sign { get; set; }
    public Words Says { get; set; }
    public string Value { get; set; }
    public SKColor Colour { get; set; }
    public Change Change { get; set; }

    protected override void Draw(SKCanvas canvas) => canvas.Stat(Whole, Sign, Says.ToString(), Value, Colour, Change switch
    {
        Change.Better => Theme.Gain,
        Change.Worse => Theme.Harm,
        _ => Theme.Text,
    });
}
