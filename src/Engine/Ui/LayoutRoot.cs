using Engine.Content;

namespace Engine.Ui;

/// <summary>A node at which a layout begins. It remembers whether anything in it has changed since the last one.</summary>
public abstract class LayoutRoot(string name) : Node(name)
{
    bool needsLayout = true;
    int textVersion;

    /// <summary>Something changed its size, or everything did because the language did.</summary>
    internal bool NeedsLayout
    {
        get => needsLayout || textVersion != Texts.Version;
        set => (needsLayout, textVersion) = (value, Texts.Version);
    }

    /// <summary>The room that it takes when no parent lays it out.</summary>
    private protected abstract Size OwnSize { get; }

    /// <summary>Lays everything out inside the call, for code that needs to know sizes at once.</summary>
    public void LayoutNow()
    {
        var outermost = this;
        for (Node? node = this; node != null; node = node.LayoutParent) outermost = node as LayoutRoot ?? outermost;
        var size = outermost.OwnSize;
        outermost.Arrange(new Box(0, 0, size.Width, size.Height));
        MarkLaidOut(outermost);
    }

    /// <summary>What is switched off asks for a layout again when it is switched on.</summary>
    static void MarkLaidOut(Node node)
    {
        if (node is LayoutRoot root) root.NeedsLayout = false;
        for (var i = 0; i < node.Children.Count; i++)
            if (node.Children[i] is Node { Active: true } child && child.LayoutParent == node) MarkLaidOut(child);
    }
}
