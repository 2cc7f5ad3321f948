using Engine.Drawing;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>What stays for the whole of a duel: the edge of the table, on which the ships' monitors stand.</summary>
public sealed class SpaceCombatUI : WindowUI
{
    protected override bool PopsUp => false;

    public static Node TableEdge()
    {
        var layer = new SceneLayer("table");
        layer.AddChild(new PictureNode(PictureLibrary.Shipped.Need("room/table-edge").Without("clutter")).At(0, -Screen.Height / 2));
        return layer;
    }

    protected override Node Build() => TableEdge();
}
