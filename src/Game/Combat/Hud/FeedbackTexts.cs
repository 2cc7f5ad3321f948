using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>The pool of numbers and words that spring up over fighters. It grows when all of them are busy.</summary>
sealed class FeedbackTexts() : FieldNode("feedback")
{
    /// <summary>A second number over the same fighter steps this far aside, and a third to the other side.</summary>
    const float Aside = 15;

    /// <summary>Three for each of six foes, as a pepper mill has it; more at once are worth a warning.</summary>
    const int UsualMost = 18;

    /// <summary>A critical hit has an empty line between word and number: two short steps are one usual one.</summary>
    static readonly TextStyle letters = TextStyles.Strong(TextSize.Title).Centred with { Lines = 3, Step = .5f };

    readonly Dictionary<Label, Fighter> labels = [];

    /// <summary>What is called out over whoever steps aside. It fades in; everything else is there at once.</summary>
    public static string Dodged => Texts.Get("ATTRIBUTE-DODGE") + "!";

    public void SetTextFeedback(string text, SKColor colour, SKPoint place, Fighter fighter)
    {
        var earlier = labels.Count(other => other.Key.Active && other.Value == fighter);
        var label = labels.Keys.FirstOrDefault(label => !label.Active) ?? NewLabel();
        labels[label] = fighter;
        place.Offset(Aside * ((earlier + 1) % 3 - 1), -Aside / 2 * (earlier % 3));
        var layout = TextLayout.Of(text, letters);
        place = ClearOfNotices(place, layout);
        var most = Math.Max(0, (Screen.Width - FeedbackText.StartScale * layout.Width) / 2 - Gap.Large);
        place.X = Math.Clamp(place.X, -most, most);         // whole words, also over the back row
        label.Get<FeedbackText>()!.SetText(text, colour.WithAlpha(255), place, p_antecipation: text != Dodged);
    }

    /// <summary>Lets the numbers over somebody go, and whichever would cross these words.</summary>
    public void GiveWay(Fighter fighter, SKRect words)
    {
        foreach (var (label, over) in labels.Where(number => number.Key.Active))
        {
            var covered = Covered(new(label.Position.X, label.Position.Y), TextLayout.Of($"{label.Text}", letters));
            if (over == fighter || covered.IntersectsWith(words)) label.Get<FeedbackText>()!.End();
        }
    }

    public void Clear()
    {
        foreach (var label in labels.Keys) label.Active = false;
    }

    /// <summary>There, unless it would cross the words of a notice: then below or beside them, wherever it hides the least.</summary>
    static SKPoint ClearOfNotices(SKPoint place, TextLayout text)
    {
        var notices = DiceCombatControllerUI.Instance.Covered.ToList();
        var around = Covered(default, text);
        var others = notices.Where(Covered(place, text).IntersectsWith).SelectMany(words => (SKPoint[])
        [
            new(place.X, words.Top - around.Bottom),
            new(words.Left - around.Right, place.Y),
            new(words.Right - around.Left, place.Y),
        ]);
        return others.Prepend(place).MinBy(other => notices.Sum(words => Overlap(words, Covered(other, text))));
    }

    static float Overlap(SKRect one, SKRect other) =>
        SKRect.Intersect(one, other) is { IsEmpty: false } common ? common.Width * common.Height : 0;

    /// <summary>All that a text covers on its way up, with y upwards.</summary>
    static SKRect Covered(SKPoint place, TextLayout text) => new(
        place.X - text.Width / 2, place.Y - text.Height / 2, place.X + text.Width / 2, place.Y + FeedbackText.Rise + text.Height / 2);

    Label NewLabel()
    {
        if (labels.Count >= UsualMost) Log.Warn("GroundCombatUI: New feedback text instantiate. Strange!");
        var label = AddChild(new Label("", letters) { Halo = Theme.Ink }.At(0, 0, 170, 30));
        label.Add<FeedbackText>();
        return label;
    }
}
