/*
 * Shows the roll for one answer at a time. SetOption fills the sum from the answer and its tester,
 * wipes what an earlier roll left, and starts the coroutine Roll on the Roller component. Roll
 * waits out the tumbling, only then calls the test it was handed, and writes the outcome into the
 * labels and into passed, which DrawShine and DrawMark read. The next button is locked from
 * SetOption until that outcome stands, so it can't lead on to the result before the test is made.
 */
using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.Events;

/// <summary>The page on which the die is rolled for an answer, written as a sum: die + attribute + bonus = total.</summary>
public sealed class SpaceEventOptionTestUI : Node
{
    const float ResultSeconds = .85f, DieSize = 52;

    readonly Node head = new Node().Sized(48, 48);
    readonly DieFace die = new DieFace().Sized(DieSize, DieSize);
    readonly Die attribute = new(default, size: 26);
    readonly Label attributeName = Note(), bonusName = Note(), needed = Note();
    readonly Label bonus = new(default, TextStyles.Heading(TextSize.Label).Centred);
    readonly Label attributeResult = new(default, TextStyles.Strong(26).Centred) { Halo = Theme.Ink };
    readonly Label titleResult = new(default, TextStyles.Strong(TextSize.Title));
    readonly Label experience = new(default, TextStyles.Bold(TextSize.Reading).Centred, Theme.Experience);
    readonly Button next;
    readonly Roller roller;

    /// <summary>
    /// SetOption fills this and face before it starts Roll, which reads both after its wait.
    /// </summary>
    SpaceOptionBase tester = null!;
    FaceFrame face = null!;
    DifficultyEventBonus difficulty;
    /// <summary>
    /// Null from SetOption until the die has settled, so that neither the mark nor the shine gives
    /// away or repeats a verdict.
    /// </summary>
    bool? passed;

    public SpaceEventOptionTestUI(Action goOn)
    {
        next = new("QUESTION-NEXT", goOn, ButtonKind.Choice);
        next.Add(new ContinueKeys());
        roller = Add(new Roller());
        // The lambda reads the difficulty field at each drawing, so this one node serves every
        // answer that SetOption brings.
        var mood = new DrawnNode((canvas, box) => canvas.Emoji(box.Middle.X, box.Middle.Y, box.Width / 2, difficulty)).Sized(15, 15);
        var sum = Row(Gap.Small,
            head, new DrawnNode(DrawShine, Stack(die.At(0, 0))).Sized(72, 70), Operator("+"),
            Term(attribute, attributeName), Operator("+"), Term(Column(0, mood, bonus), bonusName), Operator("="),
            Term(attributeResult, needed).Sized(width: 62));
        var verdict = Row(Gap.Small, new DrawnNode(DrawMark).Sized(14, 14), titleResult, experience.Growing(), next.Sized(96, Button.Main));
        AddChild(Margin(Gap.Medium, 0, Gap.Medium, 0, WideColumn(Gap.Medium, sum, verdict)));
    }

    /// <param name="roll">Makes the test, once the die has tumbled long enough.</param>
    public void SetOption(SpaceEventOption answer, int target, Func<AttributeTest> roll)
    {
        // Needs an answer with a tester; SpaceEventUI.Answer keeps its promise by sending only
        // answers with NeedTest here.
        tester = answer.Tester!;
        // The head belongs to one hero and attribute, so it is built anew for each answer, and the
        // former one must go first or both would stand there.
        head.DestroyChildren();
        face = head.AddChild(CharacterHead.Of(tester.Character, tester.Attribute));
        die.Colour = attributeName.Colour = tester.Attribute.BaseAttributeColor();
        attribute.Attribute = tester.Attribute;
        attribute.Value = tester.Value.ToString();
        attributeName.Text = tester.Attribute.Words();
        difficulty = answer.Bonus.Difficulty;
        bonus.Text = UiText.Plain(answer.Bonus.Signed());
        bonusName.Text = difficulty.DifficultyText();
        needed.Text = new UiText("QUESTION-NEEDED", target);
        attributeResult.Text = UiText.Plain("?");
        attributeResult.Colour = Theme.FaintText;
        passed = null;
        titleResult.Text = default;
        experience.Text = default;
        // Only Roll unlocks it again, after it has made the test.
        next.Interactable = false;
        roller.Run(Roll(roll));
    }

    static Label Note() => new(default, TextStyles.Reading(TextSize.Note).Centred, Theme.SoftText);

    static Label Operator(string sign) => new(UiText.Plain(sign), TextStyles.Heading(TextSize.Title), Theme.SoftText);

    /// <summary>A number of the sum with its caption, the number level with the die.</summary>
    static Node Term(Node value, Label caption) => Margin(0, Gap.Large, 0, 0, Column(0, Stack(value.At(0, 0)).Sized(40, 36), caption));

    IEnumerator<Wait> Roll(Func<AttributeTest> roll)
    {
        yield return Wait.For(die.Tumble(ResultSeconds));
        // This call makes the real test: the manager rolls and sets its passTest here, not when
        // the page opens. The die then settles on the number that was rolled, so what is seen and
        // what counts agree.
        var test = roll();
        die.Settle(test.Roll);
        World.Get<Sounds>().Play(test.Passed ? "Dice Success" : "Dice Failure Combat");
        passed = test.Passed;
        next.Interactable = true;
        var mood = test.Passed ? Mood.Glad : Mood.Sad;
        // The mood shows twice: on the head in this page, and at the hero's own chair at the
        // table.
        face.Expression = mood.Name();
        CharacterUI.Instance.Table.Moods.Feel(tester.Character.Chair, mood);
        attributeResult.Colour = titleResult.Colour = test.Passed ? Theme.Gain : Theme.Harm;
        attributeResult.Text = UiText.Number(test.Total);
        titleResult.Text = test.Passed ? "QUESTION-SUCCESS" : "QUESTION-FAIL";
        // A failed test brings 0, and the line then keeps the empty text that SetOption gave it.
        if (test.Experience > 0) experience.Text = new UiText("QUESTION-EXPERIENCE", test.Experience);
    }

    void DrawShine(SKCanvas canvas, Box box)
    {
        const int rays = 12;
        const float reach = 36, degreesASecond = 12;
        if (passed != true) return;
        using var back = canvas.Moved(box.Middle.X, box.Middle.Y);
        // At 12 degrees a second a full turn takes 30 seconds; the remainder keeps the angle below
        // 360 however long the clock has run.
        canvas.RotateDegrees((float)(World.Clock.Time * degreesASecond % 360));
        for (var ray = 0; ray < rays; ray++)
        {
            // The turns add up: each ray lies 360 / 12 = 30 degrees beyond the last, and twelve of
            // them close the circle.
            canvas.RotateDegrees(360f / rays);
            canvas.Fill(Contour.Poly(new(0, 0), new(reach, -4.7f), new(reach, 4.7f)), die.Colour.Lit(), .3f);
        }
    }

    void DrawMark(SKCanvas canvas, Box box)
    {
        if (passed is not { } success) return;
        using var back = canvas.Moved(box.Middle.X, box.Middle.Y, 1.4f);
        DieFace.DrawMark(canvas, 0, 0, success);
    }

    /// <summary>Owns the roll, so that it ends when the page goes.</summary>
    sealed class Roller : Component;
}
