using System.Runtime.InteropServices;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>
/// Finds room for the names on a map: each keeps off whatever stands there, off pins and the landing panel, and off the names
/// before it.
/// </summary>
public sealed class MapNames(Camera camera, HexGenerator grid) : Component
{
    /// <summary>How bad it is to lie on a picture, in the way of a ship, on a sign or another name, and beyond the map.</summary>
    const float Thing = 2, Ship = 1.2f, Sign = 3, Outside = 6;

    /// <summary>How bad it is to lie so close to another place that the name would seem to be that one's.</summary>
    const float Foreign = .6f, ForeignAside = 16, ForeignDown = 10;

    /// <summary>How far a name may reach into the shade of the hub.</summary>
    const float HubShade = 10;

    /// <summary>So much higher the round edge of the table is at the sides of the window.</summary>
    const float TableRise = 4;

    readonly List<(Node Place, PlaceName Name)> names = [];
    readonly List<(Node? Place, Obstacle Thing)> things = [];
    readonly List<(Node Place, Obstacle Ground)> grounds = [];
    readonly List<Obstacle> others = [];

    /// <summary>What is seen of it on the screen, without the clear margin of its picture.</summary>
    public static SKRect SeenArea(Billboard thing) =>
        thing.GetBelow<PictureNode>() is { Picture: not null } node ? node.ToScreen.MapRect(SolidAreas.Of(node)) : thing.ScreenBox;

    protected override void OnLateFrame()
    {
        names.Clear();
        foreach (var id in grid.IsLaid ? grid.ActiveNodes : [])
            if (grid.Nodes[id] is { ModuleGate: not null } node && node.Owner.Get<PlaceName>() is { IsShown: true } name)
                names.Add((node, name));
        if (names.Count == 0) return;

        var map = Owner.GetAbove<ITravelManager>()!;
        var view = (SKRect)World.Get<Screen>().Visible;
        view.Bottom = Math.Min(SpaceTravelUI.FreeArea.Bottom, SpaceTravelUI.TableTop - TableRise);
        if (!map.ShipAgent.hasPath) view.Left = SpaceTravelUI.FreeArea.X - HubShade;      // under way the hub is closed

        FindGrounds();
        FindThings();
        if (map.PlanetLand is { } landing) things.Add((null, new(landing.PanelArea, Sign)));
        foreach (var (node, name) in names)
        {
            others.Clear();
            if (view.Contains(camera.ToScreenPoint(node.Owner.WorldPosition))) AddEdges(view);
            foreach (var (place, thing) in things) others.Add(place == node ? Above(name.UsualArea.Top, thing) : thing);
            foreach (var (place, ground) in grounds)
                if (place != node) others.Add(ground);
            name.Settle(CollectionsMarshal.AsSpan(others));
            things.Add((node, new(SKRect.Inflate(name.ScreenArea, 0, Gap.Small), Sign)));       // two close lines read like one name
        }
    }

    /// <summary>The upper part of what stands at the name's own place, whose foot it may touch.</summary>
    static Obstacle Above(float top, Obstacle thing) =>
        thing with { Area = thing.Area with { Bottom = Math.Min(top, thing.Area.Bottom) } };

    /// <summary>The name of a place that is out of sight stays with it.</summary>
    void AddEdges(SKRect view)
    {
        const float Wide = 100;
        others.Add(new(view with { Left = view.Left - Wide, Right = view.Left }, Outside));
        others.Add(new(view with { Left = view.Right, Right = view.Right + Wide }, Outside));
        others.Add(new(view with { Top = view.Top - Wide, Bottom = view.Top }, Outside));
        others.Add(new(view with { Top = view.Bottom, Bottom = view.Bottom + Wide }, Outside));
    }

    void FindGrounds()
    {
        grounds.Clear();
        foreach (var id in grid.ActiveNodes)
        {
            var place = camera.ToScreenPoint(grid.Nodes[id].Owner.WorldPosition);
            grounds.Add((grid.Nodes[id],
                new(new(place.X - ForeignAside, place.Y - ForeignDown, place.X + ForeignAside, place.Y + ForeignDown), Foreign)));
        }
    }

    void FindThings()
    {
        things.Clear();
        foreach (var billboard in camera.Within(camera.LocalBox))
        {
            if (billboard.Opacity == 0 || billboard.Children.Count == 0) continue;
            var thing = (MapLayer)billboard.SortingOrder switch
            {
                MapLayer.Things => new Obstacle(SeenArea(billboard), Thing),
                MapLayer.Ships when billboard is ShipModel ship => new(ship.RestingArea, Ship),
                MapLayer.Markers when billboard.GetAbove<QuestIcon>() is { } pin => new(PinArea(pin), Sign),
                _ => default,
            };
            if (thing.Weight > 0) things.Add((billboard.GetAbove<Node>(), thing));
        }
    }

    /// <summary>With its tip, and without its bobbing, which would shake the names.</summary>
    static SKRect PinArea(QuestIcon pin) => SKRect.Inflate(pin.Area, Gap.Small, Gap.Small);
}
