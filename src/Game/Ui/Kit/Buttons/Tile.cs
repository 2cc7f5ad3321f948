using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A sign to press: commands, skills, things, actions of the hub.</summary>
public class Tile : TouchableButton
{
    public const float Usual = 22, Gadget = 20;

    public Tile(string icon, Action? pressed = null) : base(pressed)
    {
        Icon = icon;
        Width = Height = Usual;
    }

    /// <summary>The path of a picture.</summary>
    public string Icon { get; set; }

    /// <summary>A second picture on top of it.</summary>
    public string? Over { get; set; }

    /// <summary>Its ground shines in its colour: a mission leads this way.</summary>
    public bool Lit { get; set; }

    /// <summary>The key's number sits on the corner.</summary>
    public override float Overhang => KeyNumber == null ? base.Overhang : Gap.Small;

    /// <summary>The colour of its ground, which tells the kind.</summary>
    public SKColor Colour { get; set; } = Theme.SoftText;

    /// <summary>What it costs, as a coin at the lower right.</summary>
    public string? Cost { get; set; }

    /// <summary>The number key that does the same.</summary>
    public string? KeyNumber { get; set; }

    /// <summary>Lies flat and only shows what it is.</summary>
    public bool Passive
    {
        get => !Touchable;
        set => Touchable = !value;
    }

    /// <summary>It shows only the sign, with no key below it: nobody would press that.</summary>
    public bool Bare { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        if (Bare)
        {
            canvas.Sign(Icon, 0, 0, Size.Height);
            return;
        }
        var look = Passive ? ButtonState.Passive : State;
        canvas.Tile(LocalBox, Icon, Lit ? look with { Light = look.Light + 1 } : look, Colour, Over);
        if (Cost != null) canvas.Badge(Size.Width - 3, Size.Height - 4, Cost, Interactable ? Theme.SkillPower : Theme.Steel);
        if (KeyNumber != null) canvas.KeyNumber(0, 0, KeyNumber, !Interactable);
    }
}
