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

    /// <summary>One for each tile; more at once are worth a warning.</summary>
    const int UsualMost = 12;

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
        label.Get<FeedbackText>()!.SetText(text, colour.WithAlpha(255), place, p_antecipation: text != Dodged);
    }

    /// <summary>Lets the numbers over somebody go.</summary>
    public void EndOver(Fighter fighter)
    {
        foreach (var (label, _) in labels.Where(number => number.Key.Active && number.Value == fighter)) label.Get<FeedbackText>()!.End();
    }

    public void Clear()
    {
        foreach (var label in labels.Keys) label.Active = false;
    }

    Label NewLabel()
    {
        if (labels.Count >= UsualMost) Log.Warn("GroundCombatUI: New feedback text instantiate. Strange!");
        var label = AddChild(new Label("", letters) { Halo = Theme.Ink }.At(0, 0, 110, 30));
        label.Add<FeedbackText>();
        return label;
    }
}
