/*
 * Passes pointer events on to animators as named parameters. One component gets the events as a
 * decorator of a node, the other through the pointer interfaces on its own object, and both hand
 * their owner to the same static helper. The helper looks the animators up anew at each event, so
 * nothing is cached here and looks that are added later answer too.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using Orvane.TravelSystem.Graph;

namespace Orvane.TravelSystem;

/// <summary>Lets the animations of what stands on a node answer the pointer on that node.</summary>
public sealed class SelectionDecorator : NodeDecorator, IAuthoredComponent
{
    public override void OnNodePointerDown(PointerData? eventData) => PointerAnimation.Trigger(Owner, "MouseDown");
    public override void OnNodePointerUp(PointerData? eventData) => PointerAnimation.Trigger(Owner, "MouseUp");
    public override void OnNodePointerEnter(PointerData? eventData) => PointerAnimation.Hover(Owner, true);
    public override void OnNodePointerExit(PointerData? eventData) => PointerAnimation.Hover(Owner, false);
}

/// <summary>Lets the animations of a picture that takes the pointer itself answer it.</summary>
public sealed class PlanetSelection : Component, IAuthoredComponent, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    public void OnPointerDown(PointerData? data) => PointerAnimation.Trigger(Owner, "MouseDown");
    public void OnPointerUp(PointerData? data) => PointerAnimation.Trigger(Owner, "MouseUp");
    public void OnPointerEnter(PointerData? data) => PointerAnimation.Hover(Owner, true);
    public void OnPointerExit(PointerData? data) => PointerAnimation.Hover(Owner, false);
}

static class PointerAnimation
{
    public static void Trigger(SceneObject item, string trigger)
    {
        foreach (var animator in item.GetAllBelow<Animator>()) animator.SetTrigger(trigger);
    }

    public static void Hover(SceneObject item, bool isOver)
    {
        // Entering fires a trigger and sets the flag, while leaving only clears the flag, so an
        // exit animation has to follow from "MouseOver" turning false.
        if (isOver) Trigger(item, "MouseEnter");
        foreach (var animator in item.GetAllBelow<Animator>()) animator.Set("MouseOver", isOver);
    }
}
