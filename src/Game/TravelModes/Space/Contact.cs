using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>The button that calls out an enemy ship at whose place the party is resting.</summary>
public sealed class Contact(HexAgent shipAgent) : Component
{
    /// <summary>From the place to the upper edge of the button, in canvas units at the widest zoom. The table pushes it closer.</summary>
    const float Below = 36, Closest = 18;

    readonly Billboard contactButton = new() { KeepsSize = true, Active = false, SortingOrder = (int)MapLayer.Panels };

    /// <summary>What it takes of the screen.</summary>
    public SKRect Area => contactButton.Active ? contactButton.ScreenBox : SKRect.Empty;

    TravelEnemy? Target => shipAgent.hasPath ? null : TravelEnemy.At(shipAgent.currentNodeID);

    /// <summary>The ship stays on the map, and in its mission, until it is beaten.</summary>
    public void OnContactButtonClick()
    {
        if (Target is { } enemy) SpaceTravelManager.Instance.Challenge(enemy);
    }

    protected override void OnCreate() => Owner.AddChild(contactButton)
        .AddChild(new Button("TRAVEL-CONTACT", OnContactButtonClick, ButtonKind.No, Signs.Fight) { Name = "contact" });

    protected override void OnLateFrame()
    {
        contactButton.Active = Target != null && SpaceTravelUI.Instance.TakesInput;
        if (!contactButton.Active || contactButton.Camera is not { } camera) return;
        var room = SpaceTravelUI.FreeArea.Bottom - Button.Usual - camera.ToScreenPoint(contactButton.WorldPosition).Y;
        contactButton.Pivot = new(.5f, -Math.Clamp(room, Closest * camera.Magnification, Below * camera.Magnification) / Button.Usual);
    }
}
