using Engine.Drawing;
using Engine.Ui;
using Orvane.UI;
using SkiaSharp;

namespace Orvane.Crew;

/// <summary>A skill's icon on a tile: bright when it is learnt, pale when it is not. Whatever holds it takes the pointer.</summary>
public sealed class SkillTile : Node
{
    const float Paleness = .6f;

    public SkillTile(float size = Tile.Usual) => Width = Height = size;

    public Skill? Skill { get; set; }
    public bool Learnt { get; set; } = true;

    /// <summary>Flat, unless it is the face of something that can be pressed.</summary>
    public ButtonState State { get; set; } = ButtonState.Passive;

    protected override void Draw(SKCanvas canvas)
    {
        if (Skill == null) canvas.Slot(LocalBox);
        else canvas.Tile(LocalBox, Skill.Icon, State, Tinted(Icons.Colour(Skill.Icon)));
    }

    SKColor Tinted(SKColor own) => Learnt ? own.Multiplied(Theme.SkillBoughtColor) : own.Mixed(Theme.SkillNotBoughtColor, Paleness);
}
