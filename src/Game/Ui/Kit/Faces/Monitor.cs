/*
 * Draws a seat's plate with a face, four bars, a name, level and skill points, or a free-seat sign
 * in their place. The face and bars are child nodes put at fixed spots; Draw paints the plate and
 * words, and DrawOver the level and pointers. The owner sets the values from outside, and
 * EmptySlot both hides the children and makes the drawing methods leave out what belongs to a
 * sitter.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The small screen in front of a chair: who sits there, and how they are.</summary>
public sealed class Monitor : TouchableButton
{
    const float Left = 26;

    readonly FaceFrame frame = new(Theme.Screen);

    bool empty;

    public Monitor(Action? pressed = null) : base(pressed)
    {
        (Width, Height) = (58, 36);
        // The bars exist already, as property initialisers run before the constructor's body.
        foreach (var piece in (Node[])[frame, Shield, HitPoints, SkillPower, Experience]) AddChild(piece);
    }

    public UiText Text { get; set; }
    public int Level { get; set; } = 1;
    public int SkillPoints { get; set; }

    /// <summary>Shows the level-up marker.</summary>
    public bool LevelUp { get; set; }

    /// <summary>Keeps the level's coin lit when the marker is gone.</summary>
    public bool HasPointsToSpend { get; set; }

    public StatusBar Shield { get; } = new(Theme.Shield, height: 3.4f);
    public StatusBar HitPoints { get; } = new(Theme.HitPoints, height: 4.6f);
    public StatusBar SkillPower { get; } = new(Theme.SkillPower, height: 3.4f);
    public StatusBar Experience { get; } = new(Theme.Experience, height: 2.2f);

    public Cutout? Face
    {
        get => frame.Face;
        set => frame.Face = value;
    }

    public bool Talking { get => frame.Talking; set => frame.Talking = value; }

    /// <summary>Shows the chair as free.</summary>
    public bool EmptySlot
    {
        get => empty;
        set
        {
            empty = value;
            // Draw leaves out only its own words for a free seat; the children draw themselves and
            // must be switched off.
            foreach (var piece in Nodes) piece.Active = !value;
        }
    }

    /// <summary>It is this one's turn.</summary>
    public bool Acting
    {
        get => Selected;
        set => Selected = value;
    }

    /// <summary>The ring stays amber under the pointer.</summary>
    public bool HighlightLocked { get; set; }

    protected override ButtonAnimation Animation => Steady;

    /// <summary>
    /// Laid out for 58 by 36. The face ends at 23 and the bars begin at 26; SkillPower ends at 46,
    /// not at 54 like the others, which leaves room for the number that Draw sets against 54.
    /// </summary>
    protected override void ArrangeContent(Size size)
    {
        frame.Arrange(new Box(3, 11, 20, 20));
        Shield.Arrange(new Box(Left, 11.3f, 28, Shield.Height));
        HitPoints.Arrange(new Box(Left, 16.2f, 28, HitPoints.Height));
        SkillPower.Arrange(new Box(Left, 22.6f, 20, SkillPower.Height));
        Experience.Arrange(new Box(Left, 28.8f, 28, Experience.Height));
    }

    protected override void Draw(SKCanvas canvas)
    {
        var plate = Contour.Button(LocalBox);
        canvas.Shadow(plate);
        canvas.Solid(plate, empty ? Theme.Empty : Theme.Monitor, empty ? Theme.Key : Theme.Steel);
        // The first that applies wins: the lock, the button's state, then the free seat; otherwise
        // there is no ring. Only one in Theme.Choice breathes.
        var ring = HighlightLocked ? Theme.Choice : State.Ring ?? (empty ? Theme.Choice : null);
        canvas.Ring(LocalBox, ring == Theme.Choice ? Pulse.Breath(World, Theme.Choice) : ring);
        if (empty)
        {
            canvas.Sign(Signs.Seat, Size.Width / 2 - 6, 5, 12);
            canvas.TextAround(Text.ToString(), Size.Width / 2, 25.5f,
                TextStyles.Bold(TextSize.Note).Centred with { Width = Size.Width - 8, Lines = 2 }, Theme.Text);
            return;
        }
        canvas.TextAround(Text.ToString(), 5, 6,
            TextStyles.Heading(TextSize.Caption) with { Width = Size.Width - 9, Plain = true }, Theme.Text);
        canvas.TextAround(SkillPoints.ToString(), 54, 24.4f, TextStyles.Heading(TextSize.Note).Rightmost, Theme.SkillPower);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        // The coin's spot lies in the face's box, 3 to 23 by 11 to 31, so it has to come after the
        // children.
        if (!empty) canvas.Badge(5, 29.5f, Level.ToString(), LevelUp || HasPointsToSpend ? Theme.Choice : Theme.SoftText);
        if (Acting) canvas.Pointer(Size.Width - 9, 3.6f + Pulse.Bob(World), Theme.Choice);
        if (LevelUp && !empty) canvas.Pointer(5, 17 + Pulse.Bob(World), Theme.Gain, up: true);
    }
}
