/*
 * Joins two nodes into an edge that either end can follow to the other. Connect has to run before
 * anything asks for the ends, since it sets both and enters the edge in each node's list.
 */
using Engine.Scene;

namespace Orvane.TravelSystem.Graph;

/// <summary>One edge of the grid. It is enabled while it belongs to the map, and visible once the party knows of it.</summary>
public class NodeConnection : Component
{
    public int ID { get; internal set; }
    public Node n1 { get; private set; } = null!;
    public Node n2 { get; private set; } = null!;
    public bool isVisible { get; private set; }

    public void Connect(Node first, Node second)
    {
        (n1, n2) = (first, second);
        // Node.FreeSide compares this midpoint with the node's own position to tell whether a way
        // leads off to the right.
        Owner.Position = (first.Owner.Position + second.Owner.Position) / 2;
        Owner.Name = $"Connection {ID} ({first.ID} - {second.ID})";
        first.AddConnection(this);
        second.AddConnection(this);
        OnConnect();
    }

    public Node? GetOtherNode(Node n) => n == n1 ? n2 : n == n2 ? n1 : null;

    public virtual void SetVisibility(bool visible, Node? origin = null)
    {
        // Tested before the field changes, so repeated calls with true raise OnVisible once, until
        // the edge is hidden or unloaded.
        if (visible && !isVisible) OnVisible();
        isVisible = visible;
    }

    public virtual bool IsTraversable() => isVisible;
    public virtual void OnAddDecorator(SceneObject decorator) { }
    public virtual void OnRemoveDecorator(SceneObject decorator) { }
    public virtual void OnUnload() => isVisible = false;

    protected virtual void OnConnect() { }
    protected virtual void OnVisible() { }
}
