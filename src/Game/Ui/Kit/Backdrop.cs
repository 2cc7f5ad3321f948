using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>The place behind the people. It fills every shape of window; where nothing is named it is dark.</summary>
public sealed class Backdrop : Node
{
    /// <summary>Places are drawn that much beyond their edges, in units.</summary>
    const float Margin = 20;

    readonly PictureNode picture = new();

    public Backdrop(string place = "") : base("backdrop")
    {
        Place = place;
        AddChild(picture);
    }

    /// <summary>The name of a picture of scenery, such as "bridge".</summary>
    public string Place
    {
        get;
        // What is nearest to the eye would cover the people; here the table takes its place.
        set => picture.Picture = (field = value) == "" ? null : PictureLibrary.Shipped.Find("scenery/" + value)?.Without("near");
    } = "";

    /// <summary>How much a place has to grow until it fills a wide or high window.</summary>
    public static Vector3 Filling(World world, Size size)
    {
        var seen = world.Get<Screen>().Visible;
        return new(Math.Max(1, Math.Max(seen.Width / (size.Width + 2 * Margin), seen.Height / (size.Height + 2 * Margin))));
    }

    protected override void ArrangeContent(Size size)
    {
        base.ArrangeContent(size);
        picture.Scale = Filling(World, size);
    }
}
