using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>A whole hero in a window, breathing and blinking.</summary>
public sealed class HeroFigure : Node
{
    const float PictureWidth = 320, PictureHeight = 420;

    readonly PictureNode picture = new();
    readonly Animator movement;

    /// <summary>
    /// The width for the figure. Whoever holds out something long steps back for it, and is smaller if that is not enough.
    /// </summary>
    public float Room { get; init; } = float.PositiveInfinity;

    /// <summary>How far a figure may step back.</summary>
    public override float Overhang => 20;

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
        StandWithinRoom(picture.Picture.Bounds);
        CloseEyes(null);
        movement.Animation = AnimationLibrary.Shipped.Find(FighterCharacter.PathAnimatorClasses + who.Class);
    }

    /// <summary>Stands still with closed eyes, until it is shown again.</summary>
    public void FallAsleep()
    {
        movement.Animation = null;
        CloseEyes(true);
    }

    void StandWithinRoom(SKRect painted)
    {
        var scale = Math.Min(Width / PictureWidth, Room / painted.Width);
        var (left, right) = ((painted.Left - PictureWidth / 2) * scale, (painted.Right - PictureWidth / 2) * scale);
        var aside = Math.Max(0, -Room / 2 - left) - Math.Max(0, right - Room / 2);
        var (width, height) = (PictureWidth * scale, PictureHeight * scale);
        picture.At(aside, (height - Height) / 2, width, height);
    }

    void CloseEyes(bool? closed) => (picture.View.Pose["blink"].Shown, picture.View.Pose["eyes"].Shown) = (closed, !closed);
}
