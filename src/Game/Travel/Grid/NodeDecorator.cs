using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.TravelSystem.Graph;

/// <summary>Sits on what stands on a node, and hears of the pointer while that node can be travelled to.</summary>
public class NodeDecorator : Component
{
    public virtual void SetNode(Node node) { }
    public virtual void OnNodePointerDown(PointerData? eventData) { }
    public virtual void OnNodePointerUp(PointerData? eventData) { }
    public virtual void OnNodePointerEnter(PointerData? eventData) { }
    public virtual void OnNodePointerExit(PointerData? eventData) { }
}

/// <summary>Marks a decoration that is there for its looks alone.</summary>
public sealed class NodeFlavor : Component, IAuthoredComponent;

/// <summary>Renews the tooltip of its node when the reveal animation on the same object raises "UpdateTooltip".</summary>
public sealed class RevealNodeTooltip : Component, IAuthoredComponent
{
    public void UpdateTooltip() => Owner.GetAbove<Node>()?.UpdateTooltipInfo();

    protected override void OnBegin() => Owner.GetBelow<Animator>()?.EventReached.Add(OnAnimationEvent);

    void OnAnimationEvent(string name)
    {
        if (name == nameof(UpdateTooltip)) UpdateTooltip();
    }
}
