using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>Keeps the place of a skill that a hero could still take along, so that the number keys have no gap.</summary>
public sealed class FreeSkillSlot : Node
{
    const float Side = 15;

    readonly string key;

    public FreeSkillSlot(int key)
    {
        this.key = key.ToString();
        Width = Side;
        Height = Tile.Usual;
        Touchable = true;
        Add(new TooltipParams
        {
            Title = "GROUND_COMBAT-FREE_SLOT-TITLE",
            Description = "GROUND_COMBAT-FREE_SLOT-DESCRIPTION",
            Above = this,
        });
    }

    public override float Overhang => Gap.Small;

    protected override void Draw(SKCanvas canvas)
    {
        var top = Size.Height - Side;
        canvas.Slot(new(0, top, Side, Side));
        canvas.KeyNumber(0, top, key, off: true);
    }
}
