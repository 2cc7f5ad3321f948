/*
 * Draws one answer as a row to press, in one of two forms. With a tester, the row keeps its right
 * side free for DrawTest, which writes the die, difficulty, bonus, experience and attribute there,
 * and for the hero's head, which is a child node placed by ArrangeContent. Without one, the text
 * runs almost to the edge and a sign stands at the left.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Events;

/// <summary>An answer to a question. One that the die decides also shows who rolls, how hard it is, and what it teaches.</summary>
public sealed class SpaceEventOptionUI : TouchableButton
{
    /// <summary>
    /// TestedColumns is what a tested row takes from the text's width. The text starts at 28 and is
    /// Width - 158 wide, so it ends 130 before the right edge, just short of the emoji centred at
    /// 122. Move a column in DrawTest and this must follow.
    /// </summary>
    const float TextLeft = 28, TestedColumns = 158, FaceSize = 18.4f, DieSize = 19;

    readonly SpaceEventOption answer;
    readonly FaceFrame? head;

    public SpaceEventOptionUI(SpaceEventOption answer, Action pressed) : base(pressed)
    {
        this.answer = answer;
        Name = answer.Option.ToString();
        Height = 23;
        // A blocked answer stays in the list, faded by Visibility, but can't be pressed.
        Interactable = !answer.Block;
        // Worked out once, when the row is built; 0 for an answer without a tester.
        Experience = SpaceEventManager.ExperienceFor(answer);
        if (answer.Tester is { } tester) head = AddChild(CharacterHead.Of(tester.Character, tester.Attribute));
    }

    /// <summary>What the answer promises to whoever rolls for it.</summary>
    public int Experience { get; }

    protected override ButtonAnimation Animation => Steady;
    protected override float Visibility => Interactable ? Opacity : .35f * Opacity;

    SKColor ColorBase => answer.Tester?.Attribute.BaseAttributeColor() ?? (answer.IsPurchase ? Theme.Coins : Theme.SoftText);

    /// <summary>
    /// Does nothing without a tester, as there is no head then. In a row 23 high the head of 18.4
    /// leaves 2.3 above and below.
    /// </summary>
    protected override void ArrangeContent(Size size) =>
        head?.Arrange(new Box(size.Width - FaceSize - Gap.Small, (size.Height - FaceSize) / 2, FaceSize, FaceSize));

    protected override void Draw(SKCanvas canvas)
    {
        canvas.AnswerGround(LocalBox, ColorBase, State);
        var middle = Size.Height / 2;
        var taken = answer.NeedTest ? TestedColumns : TextLeft + Gap.Medium;
        var letters = ChoiceOption.Setting with { Width = Size.Width - taken };
        canvas.TextAround(answer.Description.ToString(), TextLeft, middle, letters, Theme.Text);
        if (answer.Tester is { } tester) DrawTest(canvas, tester, middle);
        else canvas.Sign(answer.IsPurchase ? Signs.Credits : Signs.Speech, 7.5f, middle - 6.5f, 13);
    }

    protected override void DrawOver(SKCanvas canvas) => canvas.Ring(LocalBox, State.Ring);

    void DrawTest(SKCanvas canvas, SpaceOptionBase tester, float middle)
    {
        var right = Size.Width;
        var caption = TextStyles.Heading(TextSize.Caption).Rightmost with { Width = 34 };
        canvas.Die(14, middle, DieSize, tester.Attribute, tester.Value.ToString());
        canvas.Emoji(right - 122, middle, 5, answer.Bonus.Difficulty);
        canvas.TextAround(answer.Bonus.Signed(), right - 114, middle, TextStyles.Heading(TextSize.Value), Theme.Text);
        canvas.TextAround(new UiText("QUESTION-XP", Experience).ToString(), right - 66, middle, caption, Theme.Experience);
        canvas.TextAround(tester.Attribute.Words().ToString(), right - 27, middle, caption, ColorBase.Mixed(ColorBase.Lit(), State.Light));
    }
}
