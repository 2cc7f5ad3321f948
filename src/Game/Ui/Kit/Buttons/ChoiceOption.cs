/*
 * Shows one answer tied to an attribute: an optional picture and the words, then the attribute's
 * name and a face at the right. MeasureContent takes the height from how the words wrap,
 * ArrangeContent places the face, the picture and the area that carries the tooltip, and Draw
 * paints the rest around them. They share the same margins, so a margin changed in one has to be
 * followed in the others.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Something to say or do that belongs to an attribute, with the face of whoever is best at it.</summary>
public sealed class ChoiceOption : TouchableButton
{
    /// <summary>
    /// Taken is Start plus 67 at the right, so the words end 5 units before the Named area begins.
    /// </summary>
    const float Start = 25, Taken = 92, FaceSize = 16.4f, Named = 62;

    /// <summary>All answers are written like this. A long one takes two lines.</summary>
    internal static readonly TextStyle Setting = TextStyles.Bold(TextSize.Reading) with { Lines = 2, Step = 1.26f };

    readonly BaseAttribute attribute;
    readonly UiText text;
    readonly FaceFrame frame;
    readonly ChoiceOptionThumb thumb;
    readonly Node who = new("who") { Touchable = true };
    readonly TooltipParams speaker;

    public ChoiceOption(BaseAttribute attribute, UiText text, Action? pressed = null, Picture? picture = null) : base(pressed)
    {
        (this.attribute, this.text) = (attribute, text);
        frame = AddChild(new FaceFrame(attribute.BaseAttributeColor().Mixed(Theme.Void, .55f), Contour.Round));
        thumb = AddChild(new ChoiceOptionThumb(picture));
        AddChild(who);
        speaker = who.Add(new TooltipParams { Above = who });
    }

    /// <summary>Whoever would say it.</summary>
    public Cutout? Face
    {
        get => frame.Face;
        set => frame.Face = value;
    }

    /// <summary>Under the pointer, face and attribute tell who would say it, and what comes of that.</summary>
    public void Explain(string name, UiText about) => (speaker.Title, speaker.Description) = (UiText.Plain(name), about);

    protected override ButtonAnimation Animation => Steady;
    protected override float Visibility => Interactable ? Opacity : .35f * Opacity;

    /// <summary>
    /// Takes off the same margins as Draw, or the words would wrap differently from what is
    /// measured here. A room 200 wide without a picture leaves them 108.
    /// </summary>
    protected override Size MeasureContent(Size room) =>
        new(room.Width, HeightOf(text, room.Width - Taken - thumb.Room));

    protected override void ArrangeContent(Size size)
    {
        frame.Arrange(new Box(size.Width - 20.2f, (size.Height - FaceSize) / 2, FaceSize, FaceSize));
        thumb.Place(Start, size.Height);
        who.Arrange(new Box(size.Width - Named, 0, Named, size.Height));
    }

    protected override void Draw(SKCanvas canvas)
    {
        var look = State;
        var colour = attribute.BaseAttributeColor();
        var middle = Size.Height / 2;
        canvas.AnswerGround(LocalBox, colour, look);
        canvas.Token(12.5f, middle, 13.5f, attribute);
        canvas.TextAround(text.ToString(), Start + thumb.Room, middle,
            Setting with { Width = Size.Width - Taken - thumb.Room }, Theme.Text);
        // Its right end is 24 from the edge and it is 38 wide, so it starts at 62, where the touch
        // area starts.
        var name = TextStyles.Heading(TextSize.Caption).Rightmost with { Width = 38 };
        canvas.TextAround(attribute.Words().ToString(), Size.Width - 24, middle, name, colour.Mixed(colour.Lit(), look.Light));
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        canvas.Stroke(Contour.Round(frame.Box), Theme.Ink);
        canvas.Ring(LocalBox, State.Ring);
    }

    /// <summary>
    /// Lays the words out only to count their lines: one gives 18, otherwise 23.
    /// </summary>
    internal static float HeightOf(UiText text, float width) =>
        TextLayout.Of(text.ToString(), Setting with { Width = width }).Lines == 1 ? 18 : 23;
}
