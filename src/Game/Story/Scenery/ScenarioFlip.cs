using Engine.Content;
using Engine.Scene;

/// <summary>Looks to the left on one visit and to the right on another.</summary>
public sealed class ScenarioFlip : Component, IAuthoredComponent
{
    protected override void OnActivated() => Owner.Scale = new(World.Sparkle.Float(0, 1) > 0.5f ? -1 : 1, 1, 1);
}
