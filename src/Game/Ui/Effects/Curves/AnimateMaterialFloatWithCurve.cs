using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

/// <summary>Drives one number of a node's material, for ever. A node without a material becomes a hologram.</summary>
public sealed class AnimateMaterialFloatWithCurve : Component, IAuthoredComponent
{
    public required Curve floatCurve;
    public required string MaterialFloatName;
    public float velocity = 1;

    float floatTime;

    protected override void OnCreate()
    {
        if (Owner is not Node { Material: null } node) return;
        node.Material = new Hologram();
        node.Material.Set(Hologram.Tint, Theme.HudLight);
    }

    protected override void OnFrame()
    {
        floatTime += World.Clock.FrameTime * velocity;
        ((Node)Owner).Material!.Set(MaterialFloatName, floatCurve.At(floatTime));
    }
}
