using Engine.Drawing;
using Engine.Ui;

namespace Orvane.CharacterSystem;

/// <summary>A whole hero in a window, breathing and blinking.</summary>
public sealed class HeroFigure : Node
{
    const float PictureWidth = 320, PictureHeight = 420;

    readonly PictureNode picture = new();
    readonly Animator movement;

    /// <param name="scale">Canvas units a unit of the picture.</param>
    public HeroFigure(float scale)
    {
        (Width, Height) = (PictureWidth * scale, PictureHeight * scale);
        movement = AddChild(picture).Add(new Animator());
    }

    /// <param name="without">Groups of the picture that are left out.</param>
    public void Show(CharacterBase hero, params ReadOnlySpan<string> without)
    {
        var who = hero.Roleplaying;
        picture.Picture = HeroPictures.Shipped.Figure(who.Race, who.Roleplayer, who.Class).Without(without);
        CloseEyes(null);
        movement.Animation = AnimationLibrary.Shipped.Find(GroundCombat.FighterCharacter.PathAnimatorClasses + who.Class);
    }

    /// <summary>Stands still with closed eyes, until it is shown again.</summary>
    public void FallAsleep()
    {
        movement.Animation = null;
        CloseEyes(true);
    }

    void CloseEyes(bool? closed) => (picture.View.Pose["blink"].Shown, picture.View.Pose["eyes"].Shown) = (closed, !closed);
}
