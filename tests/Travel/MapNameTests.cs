/*
 * Measures how much of the name of a place is painted over, on the shipped planets and star maps
 * and in the languages of the game. LookRound takes the ship from gate to gate, hangs three
 * mission pins on the next gates, switches the language and calls back. Read then compares the
 * names on the screen with whatever else is there, and Covered paints those things into a small
 * bitmap to count pixels. Names that are covered too far are gathered in hidden, which has to be
 * empty at the end. Two further tests check the rule for one name with plain numbers, and that
 * names do not wander while the ship rests.
 */
using Engine.Content;
using Engine.Drawing;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Tests;

/// <summary>The names of places, on every map that there is.</summary>
[Trait("Speed", "slow")]
public sealed class MapNameTests : IDisposable
{
    /// <summary>So much of a name may lie on something else: the box round its letters is not full.</summary>
    const float Bearable = .12f;

    /// <summary>
    /// Filled by Read and looked at only after the last map, so a failure lists the covered names
    /// of the whole round.
    /// </summary>
    readonly List<string> hidden = [];
    /// <summary>
    /// Stays null in the theory on NameRules, which needs no game; the other tests create it
    /// themselves, one of them with a seed.
    /// </summary>
    Journey? journey;

    static IEnumerable<string> Maps(string folder) =>
        ModuleLibrary.Files(ContentFolder.Shipped).Where(file => file.Path.Contains(folder)).Select(ModuleLibrary.IdOf);

    public void Dispose() => journey?.Dispose();

    /// <summary>
    /// The answer is an offset for the letters, which span -20 to 20 across and 10 to 17 down. With
    /// something from 10 to 40 at the right, -10 puts their right end just at 10. With a bar that
    /// ends at 16, they go down by 6. In the last case they end at 17 - 52 = -35, just above the
    /// place, whose top is -34.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, /* spot */ 0, 0)]
    [InlineData(10, 8, 40, 30, -10, 0)]        // something at one side: it moves to the other
    [InlineData(-40, 8, 40, 16, 0, 6)]         // all along its line: it stands a little lower
    [InlineData(-16, 8, 16, 60, -36, 0)]       // right below the place: it begins beside that
    [InlineData(-70, 10, 70, 60, -38, -8)]     // everywhere below: it stands beside the place itself
    [InlineData(-70, -34, 70, 60, 0, -52)]     // and there, too: above
    public void A_name_keeps_by_its_place(float left, float top, float right, float bottom, float x, float y)
    {
        var letters = new SKRect(-20, 10, 20, 17);
        var place = new SKRect(-18, -34, 18, 10);
        // The place is passed twice, as the thing to stay close to and as an obstacle, since the
        // name must not lie on its own place either.
        Assert.Equal(new(x, y), NameRules.Spot(letters, place, [new(place, 2), new(new(left, top, right, bottom), 2)], taken: null));
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Every_planet_leaves_its_names_readable(ulong seed)
    {
        journey = new(seed);
        Flying.Set(TravelFlags.PlanetaryTutorial, TravelFlags.ScanTutorial, "DG_SHUTTLE");
        foreach (var planet in Maps("/Planets/"))
        {
            journey.Land(planet);
            var grid = PlanetaryTravelManager.Instance.HexGenerator;
            foreach (var id in grid.ActiveNodes) grid.Nodes[id].RestoreVisit();
            // On a planet a mission names both the planet and the gate; in space the gate alone is
            // enough.
            LookRound(PlanetaryTravelManager.Instance, gate => new(planet, [gate]), () => Read(PlanetaryTravelManager.Instance));
        }
        Assert.Empty(hidden);
    }

    [Fact]
    public void Every_star_map_leaves_its_names_readable()
    {
        journey = new();
        Flying.Set(TravelFlags.EnemyShips);
        foreach (var system in Maps("/Systems/"))
        {
            var gates = SystemModuleGenerator.Load(system)!.Gates.ToArray();
            Flying.Set([.. gates.Select(gate => gate.storyPrefsKey).Where(flag => flag != "")]);
            // The ship starts at the first gate, so a system needs at least one.
            journey.OpenSystem(system, gates[0].GateName);
            LookRound(Flying.Space, gate => new(gate), () => Read(Flying.Space));
        }
        Assert.Empty(hidden);
    }

    /// <summary>Though pins bob and ships circle.</summary>
    [Theory, InlineData("DERRANON"), InlineData("CORALIFREY")]
    public void Names_rest_while_the_ship_does(string planet)
    {
        journey = new();
        Flying.Set(TravelFlags.PlanetaryTutorial, TravelFlags.ScanTutorial);
        journey.Land(planet);
        var map = PlanetaryTravelManager.Instance;
        foreach (var id in map.HexGenerator.ActiveNodes) map.HexGenerator.Nodes[id].RestoreVisit();
        LookRound(map, gate => new(planet, [gate]), () =>
        {
            journey.Player.Wait(.5);
            var before = Spots();
            // The frames are compared with the first reading, not with the one before, so a slow
            // drift would add up and be noticed within the 30 frames.
            for (var frame = 0; frame < 30; frame++)
            {
                journey.World.Step(Worlds.Frame);
                Assert.All(Spots().Zip(before), name => Assert.True(SKPoint.Distance(name.First, name.Second) < 1));
            }
        });

        // Spots follow the order of ActiveNodes, which lets Zip pair a name with itself.
        SKPoint[] Spots() =>
            [.. map.HexGenerator.ActiveNodes.Select(id => map.HexGenerator.Nodes[id].Owner.Get<PlaceName>()!.ScreenArea.Location)];
    }

    /// <summary>From place to place, with the pins of three missions on the next ones.</summary>
    void LookRound<T>(TravelManager<T> map, Func<string, LocationInfo> target, Action look) where T : TravelManager<T>, new()
    {
        var gates = map.Gates.Where(gate => gate.IsActive).ToArray();
        for (var at = 0; at < gates.Length; at++)
        {
            map.ShipAgent.GoToNode(gates[at].GetNode()!.ID);
            map.MoveGesture.Centre();
            // The pins go to the next three gates and wrap round at the end. With three gates the
            // third mission leads back to where the ship is: (at + 3) % 3 is at.
            Journey.Campaign.MainMission = LeadingTo(1, MissionGroup.MainQuest);
            Journey.Campaign.SideMission = LeadingTo(2, MissionGroup.SideQuest);
            Journey.Campaign.ClassMission = LeadingTo(3, MissionGroup.ClassQuest);
            map.UpdateMission();
            foreach (var language in TextTables.Languages)
            {
                Texts.Language = language;
                // New texts have other widths, so the names are given half a second to find their
                // spots before anyone looks.
                journey!.Player.Wait(.5);
                look();
            }

            MissionInfo LeadingTo(int next, MissionGroup group) =>
                new() { Group = group, TargetLocations = [target(gates[(at + next) % gates.Length].GateName)] };
        }
    }

    void Read<T>(TravelManager<T> map) where T : TravelManager<T>, new()
    {
        var names = map.HexGenerator.ActiveNodes.Select(id => map.HexGenerator.Nodes[id])
            .ToDictionary(node => node, node => node.Owner.Get<PlaceName>()!.ScreenArea);
        // Only pictures of the layers for things and ships can hide a name here; whatever is fully
        // transparent or has no picture is left out.
        var things = map.Camera.Within(map.Camera.LocalBox)
            .Where(thing => thing.Opacity > 0 && (MapLayer)thing.SortingOrder is MapLayer.Things or MapLayer.Ships)
            .Where(thing => thing.GetBelow<PictureNode>() != null).ToArray();
        // A name without width is not on show, and Covered would have no pixels to take a share
        // of.
        foreach (var (place, name) in names.Where(name => name.Value.Width > 0))
        {
            // Other names, pins and the landing panel count with their full rectangles, unlike
            // pictures, of which only the painted parts do.
            var signs = names.Where(other => other.Key != place).Select(other => other.Value)
                .Concat(map.QuestIcons.Select(pin => pin.Area)).Append(map.PlanetLand!.PanelArea);
            // The picture of the place itself is left out. The test on areas is a cheap filter, so
            // that only pictures that may touch the name are painted.
            var pictures = things.Where(thing => thing.GetAbove<Node>() != place && MapNames.SeenArea(thing).IntersectsWith(name));
            if (Covered(name, signs, pictures.Select(thing => thing.GetBelow<PictureNode>()!)) is > Bearable and var share)
                hidden.Add($"{map.HexGenerator.CurrentModuleID} {Texts.Language}: {share:P0} of {place.NodeName}");
        }
    }

    /// <summary>The share of a name where something else is really painted.</summary>
    static float Covered(SKRect name, IEnumerable<SKRect> signs, IEnumerable<PictureNode> pictures)
    {
        // Two pixels for one unit of the screen: a name of 40 by 7 becomes 80 by 14, or 1120
        // pixels, of which 134 may be covered. Pixels with an alpha of 96 or less are taken as too
        // faint to disturb.
        const int Fineness = 2, LeastAlpha = 96;
        using var ground = new SKBitmap((int)(Fineness * name.Width), (int)(Fineness * name.Height));
        using var canvas = new SKCanvas(ground);
        canvas.Clear();
        // Scale has to come before Translate: a point is then shifted first and enlarged
        // afterwards, which brings the upper left corner of the name to pixel (0, 0).
        canvas.Scale(Fineness);
        canvas.Translate(-name.Left, -name.Top);
        using var paint = new SKPaint();
        foreach (var sign in signs) canvas.DrawRect(sign, paint);
        foreach (var node in pictures)
        {
            // Puts the matrix back at the end of the turn; otherwise the transforms of one picture
            // would carry over to the next.
            using var restore = new SKAutoCanvasRestore(canvas);
            canvas.Concat(node.ToScreen);
            // From the units of the picture to those of its node. A picture 200 wide on a node 50
            // wide is drawn at a quarter, in height as well.
            canvas.Scale(node.Size.Width / node.Picture!.Size.Width);
            new PicturePainter(canvas).Paint(node.Picture);
        }
        // Since everything is painted into the same bitmap, a spot under two things counts once,
        // and the share cannot exceed 1.
        return ground.Pixels.Count(pixel => pixel.Alpha > LeastAlpha) / (float)ground.Pixels.Length;
    }
}
