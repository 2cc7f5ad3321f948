using Engine.Content;

namespace Engine.Ui;

/// <summary>
/// A sheet on which nodes lie. One with an order of its own is sorted among all others of the screen: a higher one
/// lies above, equal ones follow their place in the tree.
/// </summary>
public sealed class Canvas : Node
{
    bool needsLayout = true;
    int textVersion;

    public Canvas(string name = "") : base(name) => World.Get<Screen>();

    public int Order { get; set; }

    /// <summary>Without an order of its own it is drawn as part of the canvas it lies on.</summary>
    public bool OwnOrder { get; set; }

    /// <summary>Something changed its size, or everything did because the language did.</summary>
    internal bool NeedsLayout
    {
        get => needsLayout || textVersion != Texts.Version;
        set => (needsLayout, textVersion) = (value, Texts.Version);
    }

    /// <summary>Lays everything out inside the call, for code that needs to know sizes at once.</summary>
    public void LayoutNow()
    {
        var outermost = this;
        for (Node? node = this; node != null; node = node.Parent as Node) outermost = node as Canvas ?? outermost;
        outermost.Arrange(new Box(0, 0, Screen.Width, Screen.Height));
        Settle(outermost);
    }

    static void Settle(Node node)
    {
        if (node is Canvas canvas) canvas.NeedsLayout = false;
        foreach (var child in node.Nodes) Settle(child);
    }
}
