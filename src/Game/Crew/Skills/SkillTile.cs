using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Crew;

/// <summary>A skill's sign on a tile: bright when it is learnt, pale when it is not. Whatever holds it takes the pointer.</summary>
public sealed class SkillTile : Node
{
    const float Paleness = .6f;

    /// <summary>The skill map shows a hundred tiles at once, so those that nobody touches are cached as images.</summary>
    static readonly Dictionary<ButtonState, ImageCache.Painter> resting = new[] { ButtonState.Normal, ButtonState.Disabled }
        .SelectMany(state => new[] { state, state with { Pale = true } }).ToDictionary(state => state, PainterOf);

    public SkillTile(float size = Tile.Usual) => Width = Height = size;

    public Skill? Skill { get; set; }
    public bool Learnt { get; set; } = true;

    /// <summary>Flat, unless it is the face of something that can be pressed.</summary>
    public ButtonState State { get; set; } = ButtonState.Passive;

    protected override void Draw(SKCanvas canvas)
    {
        if (Skill == null)
        {
            canvas.Slot(LocalBox);
            return;
        }
        var look = State with { Pale = !Learnt };
        var colour = Tinted(Skill.Colour);
        if (Size.Width == Size.Height && resting.TryGetValue(look, out var painter))
            World.Get<ImageCache>().Draw(canvas, painter, Skill.Icon, colour, 0, 0, Size.Width);
        else canvas.Tile(LocalBox, Skill.Icon, look, colour);
    }

    static ImageCache.Painter PainterOf(ButtonState state) => (square, sign, colour, size) =>
    {
        square.Scale(1 / size);
        square.Tile(new Box(0, 0, size, size), sign, state, colour);
    };

    SKColor Tinted(SKColor own) => Learnt ? own.Multiplied(Theme.SkillBoughtColor) : own.Mixed(Theme.SkillNotBoughtColor, Paleness);
}
