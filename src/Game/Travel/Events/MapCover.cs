using Engine.Ui;
using SkiaSharp;

namespace Orvane.TravelSystem;

/// <summary>Takes all clicks while an event is open. It darkens the map, but not the monitors and the die, which lie above that.</summary>
public sealed class MapCover : Node
{
    const float Darkness = .55f;

    public MapCover()
    {
        Touchable = true;
        AddChild(new Canvas("Map cover") { OwnOrder = true, Order = CanvasOrder.MAP_COVER })
            .AddChild(new ScreenCover(Theme.Void) { Strength = Darkness });
    }

    protected override bool Covers(SKPoint point) => true;
}
