using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>Its picture in a scenery becomes the party's ship as it is now, in the same place and as wide as the painted one.</summary>
public sealed class PartyShip : Component, IAuthoredComponent
{
    protected override void OnActivated()
    {
        var shown = (PictureNode)Owner;
        var ship = ShipPictures.OfParty();
        shown.Picture = ship;
        shown.Height = shown.Width * ship.Size.Height / ship.Size.Width;
    }
}
