using Engine.Drawing;
using Engine.Time;
using Engine.Ui;

namespace Orvane.DungeonMaster;

/// <summary>The two things with which the players decorate their table.</summary>
public sealed class TableDecorations : Node
{
    const float Wide = 33, Wobble = 9, WobbleSeconds = 0.16f;

    readonly PictureNode[] places = [new(), new()];
    readonly bool[] canWarn = new bool[2];
    bool warning;

    public TableDecorations() : base("decorations")
    {
        foreach (var (slot, place) in places.Index()) AddChild(place).Spot = Place(slot);
    }

    /// <summary>In the middle of the table, between the monitors.</summary>
    public static Spot Place(int slot) => new(slot == 0 ? -19 : 19, -96, Wide, Wide);

    /// <summary>The toy tow ship trembles while a boss is waiting. Other things stay calm.</summary>
    public bool Warning
    {
        get => warning;
        set
        {
            warning = value;
            for (var i = 0; i < places.Length; i++)
            {
                var place = places[i];
                Tweens.Stop(place);
                place.Angle = 0;
                if (value && canWarn[i] && place.Active) place.TurnTo(Wobble, WobbleSeconds).From(-Wobble).ThereAndBack().Repeat();
            }
        }
    }

    /// <summary>An empty id leaves its place free. What the list does not reach stays as it is.</summary>
    public void Show(IReadOnlyList<string> items)
    {
        for (var i = 0; i < Math.Min(places.Length, items.Count); i++)
        {
            places[i].Active = items[i] != "";
            if (items[i] == "") continue;
            places[i].Picture = InventoryManager.Instance.GetItemIconSprite(items[i]);
            canWarn[i] = items[i].Contains("GINORMUS");
        }
    }
}
