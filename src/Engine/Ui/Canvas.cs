namespace Engine.Ui;

/// <summary>
/// The root of a tree of nodes. One with an order of its own is sorted among all others of the screen: a higher one
/// lies above, equal ones follow their place in the tree.
/// </summary>
public sealed class Canvas : LayoutRoot
{
    public Canvas(string name = "") : base(name) => World.Get<Screen>();

    public int Order { get; set; }

    /// <summary>Without an order of its own it is drawn as part of the canvas it lies on.</summary>
    public bool OwnOrder { get; set; }

    /// <summary>It covers the whole screen, so the canvases below it are not drawn.</summary>
    public bool Opaque { get; set; }

    internal override bool DrawnApart => OwnOrder;

    private protected override Size OwnSize => new(Screen.Width, Screen.Height);
}
