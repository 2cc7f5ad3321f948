using Engine.Ui;

namespace Orvane.GroundCombat;

/// <summary>A point on the battlefield. What hangs on it is placed from there, and may reach anywhere.</summary>
public class FieldNode : Node
{
    public FieldNode(string name = "") : base(name) => Spot = new Spot(0, 0, 0, 0);

    public override float Overhang => Screen.Width;
}
