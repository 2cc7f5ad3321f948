using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.Scenario;

/// <summary>Where its picture or part is while people fight here, so that neither they nor the row of turns cover it.</summary>
public sealed class ScenarioInBattle : Component, IAuthoredComponent
{
    /// <summary>Pixels of the place to the right and down.</summary>
    public float x, y;

    public float scale = 1;

    bool isMoved;

    protected override void OnFrame()
    {
        var isBattle = ScenarioManager.Instance.BackdropLift > 0;
        if (isMoved == isBattle) return;
        isMoved = isBattle;
        Owner.Position = isBattle ? new Vector3(x, -y, 0) * PictureNode.UsualScale : default;
        Owner.Scale = isBattle ? new(scale) : Vector3.One;
    }
}
