using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>The place behind the people. It fills every shape of window; where nothing is named it is dark.</summary>
public sealed class Backdrop : Node
{
    /// <summary>Places are drawn that much beyond their edges, in units.</summary>
    public const float Margin = 20;

    /// <summary>So much further than the window a place reaches at least, or a black line would show above it when it shakes.</summary>
    public const float Reserve = 3;

    readonly PictureNode picture = new();

    public Backdrop(string place = "") : base("backdrop")
    {
        Place = place;
        picture.View.ReflectsAtSides = true;
        AddChild(picture);
    }

    /// <summary>It grows until it fills a wide window, too. For skies: they have nothing at their edges that must stay in sight.</summary>
    public bool GrowsWide
    {
        get;
        init
        {
            field = value;
            picture.View.ReflectsAtSides = !value;
        }
    }

    /// <summary>The name of a picture of scenery, such as "bridge".</summary>
    public string Place
    {
        get;
        // What is nearest to the eye would cover the people; here the table takes its place.
        set => picture.Picture = (field = value) == "" ? null : PictureLibrary.Shipped.Find("scenery/" + value)?.Without("near");
    } = "";

    /// <summary>How the named groups of the place stand.</summary>
    public Pose Pose => picture.View.Pose;

    /// <summary>
    /// How much a place has to grow until it fills a high window. For a wide one it doesn't grow, which would cut off its
    /// clocks, but is reflected at its sides.
    /// </summary>
    public static float Filling(World world, float height = Screen.Height) =>
        Math.Max(1, (world.Get<Screen>().Visible.Height + 2 * Reserve) / (height + 2 * Margin));

    protected override void ArrangeContent(Size size)
    {
        base.ArrangeContent(size);
        var wide = GrowsWide ? World.Get<Screen>().Visible.Width / (Screen.Width + 2 * Margin) : 1;
        picture.Scale = new(Math.Max(wide, Filling(World)));
    }
}
