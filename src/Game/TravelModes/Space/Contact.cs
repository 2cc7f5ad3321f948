using Engine.Drawing;
using Engine.Scene;
using Orvane.TravelSystem;
using Orvane.UI;

namespace Orvane.SpaceTravel;

/// <summary>The button that calls out an enemy ship at whose place the party is resting.</summary>
public sealed class Contact(HexAgent shipAgent) : Component
{
    /// <summary>From the place to the upper edge of the button, in canvas units at the widest zoom.</summary>
    const float Below = 36;

    readonly Billboard contactButton = new() { KeepsSize = true, Active = false, SortingOrder = (int)MapLayer.Panels };

    TravelEnemy? Target => shipAgent.hasPath ? null : TravelEnemy.At(shipAgent.currentNodeID);

    /// <summary>The ship stays on the map, and in its mission, until it is beaten.</summary>
    public void OnContactButtonClick()
    {
        if (Target is { } enemy) SpaceTravelManager.Instance.Challenge(enemy);
    }

    protected override void OnCreate() => Owner.AddChild(contactButton)
        .AddChild(new Button("TRAVEL-CONTACT", OnContactButtonClick, ButtonKind.No, "crossed-swords") { Name = "contact" });

    protected override void OnLateFrame()
    {
        contactButton.Active = Target != null && SpaceTravelUI.Instance.TakesInput;
        contactButton.Pivot = new(.5f, -Below * (contactButton.Camera?.Magnification ?? 1) / Button.Usual);
    }
}
