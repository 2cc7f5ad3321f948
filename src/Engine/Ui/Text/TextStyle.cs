namespace Engine.Ui;

/// <summary>Which end of the words, or their middle, lies on the point they are drawn at.</summary>
public enum TextAlign
{
    Left,
    Centre,
    Right,
}

/// <summary>How words are set: in which face and size, and what room they have.</summary>
public readonly record struct TextStyle(FontFace Face, float Size)
{
    public float Width { get; init; } = float.PositiveInfinity;

    /// <summary>One or two are a label, which first shrinks and then wraps; more are reading matter, which wraps first.</summary>
    public int Lines { get; init; } = 1;

    /// <summary>A label that stands in a column of others wraps first, too: side by side, smaller letters are seen at once.</summary>
    public bool WrapsFirst { get; init; }

    /// <summary>The distance from line to line, as a multiple of the size.</summary>
    public float Step { get; init; } = 1.35f;

    public TextAlign Align { get; init; }

    /// <summary>This style, with the middle of the words on the point they are drawn at.</summary>
    public TextStyle Centred => this with { Align = TextAlign.Centre };

    /// <summary>This style, with the right end of the words on the point they are drawn at.</summary>
    public TextStyle Rightmost => this with { Align = TextAlign.Right };

    /// <summary>The face for *stressed* words; the usual one where there is none.</summary>
    public FontFace? Strong { get; init; }

    /// <summary>The face for letters that the usual one does not have.</summary>
    public FontFace? Spare { get; init; }

    /// <summary>What players have typed is shown letter by letter: no colour markup, nothing stressed.</summary>
    public bool Plain { get; init; }
}
