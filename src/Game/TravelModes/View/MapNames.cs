using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using Orvane.TravelSystem;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>Finds room for the names on a map: each keeps off whatever stands there, off the pins, and off the names before it.</summary>
public sealed class MapNames(Camera camera, HexGenerator grid, HexAgent ship) : Component
{
    /// <summary>How bad it is to lie on a landmark, on a place or a ship, on a pin or another name, and beyond the window's edge.</summary>
    const float Scenery = .6f, Place = 1, Sign = 2, Outside = 6;

    static readonly ConcurrentDictionary<Picture, SKRect> solidAreas = new(ReferenceEqualityComparer.Instance);

    readonly List<(Node Place, PlaceName Name)> names = [];
    readonly List<(Node? Place, Obstacle Thing)> things = [];
    readonly List<Obstacle> others = [];

    /// <summary>What is seen of it on the screen, without the clear margin of its picture.</summary>
    public static SKRect SeenArea(Billboard thing)
    {
        if (thing.GetBelow<PictureNode>() is not { Picture: { } picture } node) return thing.ScreenBox;
        var (solid, scale) = (solidAreas.GetOrAdd(picture, one => one.MeasureSolidArea()), node.Size.Width / picture.Size.Width);
        return node.ToScreen.MapRect(SKMatrix.CreateScale(scale, scale).MapRect(solid));
    }

    protected override void OnLateFrame()
    {
        names.Clear();
        foreach (var id in grid.IsLaid ? grid.ActiveNodes : [])
            if (grid.Nodes[id] is { ModuleGate: not null } node && node.Owner.Get<PlaceName>() is { IsShown: true } name) names.Add((node, name));
        if (names.Count == 0) return;

        FindThings();
        foreach (var (node, name) in names)
        {
            others.Clear();
            foreach (var (place, thing) in things)
                if (place != node) others.Add(thing);
            name.Settle(CollectionsMarshal.AsSpan(others));
            things.Add((node, new(name.ScreenArea, Sign)));
        }
    }

    /// <summary>Ships count only while they rest: no name dodges one that flies by.</summary>
    void FindThings()
    {
        const float Wide = 100;
        var seen = World.Get<Screen>().Visible;
        things.Clear();
        things.Add((null, new(new(seen.X - Wide, seen.Y, seen.X, seen.Bottom), Outside)));
        things.Add((null, new(new(seen.Right, seen.Y, seen.Right + Wide, seen.Bottom), Outside)));
        foreach (var billboard in camera.Within(camera.LocalBox))
        {
            if (billboard.Opacity == 0 || billboard.Children.Count == 0) continue;
            var place = billboard.GetAbove<Node>();
            var weight = (MapLayer)billboard.SortingOrder switch
            {
                MapLayer.Things => place == null ? Scenery : Place,
                MapLayer.Ships when !ship.hasPath => Place,
                MapLayer.Markers => Sign,
                _ => 0,
            };
            if (weight > 0) things.Add((place, new(SeenArea(billboard), weight)));
        }
    }
}
