using System.Globalization;

namespace Engine.Ui;

/// <summary>Words that somebody is typing: where the caret stands, what is selected, and how many letters there may be.</summary>
public sealed class TextEditor
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>Where the selection began; it ends at the caret.</summary>
    public int Anchor { get; private set; }

    public int Limit { get; set; } = int.MaxValue;
    public bool ManyLines { get; set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Text[Start..End];

    public void Set(string text)
    {
        Text = Allowed(text, Limit);
        Caret = Anchor = Text.Length;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    /// <summary>Takes the place of what is selected; what goes beyond the limit is left out.</summary>
    public void Type(string words)
    {
        words = Allowed(words, Limit - (Text.Length - Selected.Length));
        Text = Text[..Start] + words + Text[End..];
        Caret = Anchor = Start + words.Length;
    }

    /// <summary>Removes what is selected, or the letter beside the caret.</summary>
    public void Erase(bool forward)
    {
        if (Caret == Anchor) Anchor = Beside(forward ? 1 : -1);
        Type("");
    }

    public void Step(int direction, bool selecting)
    {
        if (Caret != Anchor && !selecting) MoveTo(direction < 0 ? Start : End, false);
        else MoveTo(Beside(direction), selecting);
    }

    public void MoveTo(int place, bool selecting)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selecting) Anchor = Caret;
    }

    /// <summary>The next place for the caret: never in the middle of a letter that is stored as several.</summary>
    int Beside(int direction)
    {
        if (direction > 0) return Caret + StringInfo.GetNextTextElementLength(Text.AsSpan(Caret));
        var before = 0;
        for (var at = 0; at < Caret; at += StringInfo.GetNextTextElementLength(Text.AsSpan(at))) before = at;
        return before;
    }

    string Allowed(string words, int room)
    {
        words = string.Concat(words.ReplaceLineEndings("\n").Where(letter => !char.IsControl(letter) || ManyLines && letter == '\n'));
        if (words.Length <= room) return words;
        var end = 0;
        while (StringInfo.GetNextTextElementLength(words.AsSpan(end)) is var next && end + next <= room) end += next;
        return words[..end];
    }
}
