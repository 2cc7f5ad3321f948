using System.Text.RegularExpressions;
using Engine.Scene;
using Engine.Ui;

namespace Engine.Flow;

/// <summary>
/// Types the words of a speaker letter by letter, with a breath where a reader would take one. It only counts;
/// whoever shows the words asks how many letters are out.
/// </summary>
public sealed partial class Typewriter : Component
{
    string letters = "";
    Action? completed;
    float breath;
    bool hurried;

    /// <summary>Letters a second.</summary>
    public float Speed { get; set; } = 50;
    /// <summary>Seconds after the end of a sentence; a comma takes a third of it.</summary>
    public float Pause { get; set; } = 0.24f;

    /// <summary>All words, marked up as every other text of the interface.</summary>
    public string Words { get; private set; } = "";
    /// <summary>How many letters have been typed. Colour markup is not counted.</summary>
    public int Typed { get; private set; }
    public bool IsTyping { get; private set; }

    /// <summary>Begins a new line; the one before it is gone, and nobody is told about its end.</summary>
    public void Write(string words, Action? onComplete = null)
    {
        Words = Marks().Replace(words, "<$1>");
        letters = new RichText(Words, plain: false).Letters;
        completed = onComplete;
        (Typed, breath, hurried) = (0, 0, false);
        IsTyping = true;
    }

    public void Clear()
    {
        Write("");
        IsTyping = false;
    }

    /// <summary>The player wants to go on: a line that is still being typed is out in the next frame.</summary>
    public void NextLine() => hurried = true;

    protected internal override void OnFrame()
    {
        if (!IsTyping) return;
        breath -= World.Clock.FrameTime;
        while (Typed < letters.Length && (hurried || breath <= 0))
        {
            var letter = letters[Typed];
            Typed++;
            breath += 1 / Speed + After(letter);
        }
        if (Typed < letters.Length) return;
        IsTyping = false;
        completed?.Invoke();
    }

    float After(char letter)
    {
        var isLastOfWord = Typed == letters.Length || letters[Typed] == ' ';
        return !isLastOfWord ? 0 : letter switch
        {
            '.' or '!' or '?' or '…' or '—' or ':' => Pause,
            ',' or ';' => Pause / 3,
            _ => 0,
        };
    }

    /// <summary>Stories write {color=yellow}, the interface &lt;color=yellow&gt;.</summary>
    [GeneratedRegex(@"\{(/?color\b[^}]*)\}")]
    private static partial Regex Marks();
}
