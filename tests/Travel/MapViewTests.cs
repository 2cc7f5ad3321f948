/*
 * Moves the view of a star map with the pointer, the wheel and the keys, and checks where it ends
 * up. Input is reported as a device would report it, and MoveTo and Drag run the world for a frame
 * at each pointer move, so that the map sees a path and not a jump. The results are read from the
 * camera and the gesture through View, Zoom and FromShip.
 */
using System.Numerics;
using Engine.Ui;
using SkiaSharp;
using static Tests.Flying;

namespace Tests;

/// <summary>Looking round on a map.</summary>
[Trait("Speed", "slow")]
public sealed class MapViewTests : IDisposable
{
    /// <summary>
    /// The tests start their drags here, at a point that stands for empty sky, so no place takes
    /// the press.
    /// </summary>
    static readonly SKPoint sky = new(330, 60);

    readonly Journey journey = new();

    public MapViewTests() => journey.OpenSystem(gate: "NEO_TOKEEO");

    Input Input => journey.World.Get<Input>();
    static Vector3 View => Space.MoveGesture.Owner.WorldPosition;
    /// <summary>
    /// Rounded to three digits, so that it can be compared exactly with the limits of Follower.
    /// </summary>
    static float Zoom => MathF.Round(Space.Camera.HalfHeight / Space.Follower.Distance, 3);
    static float FromShip => Vector3.Distance(View, Space.ShipAgent.Owner.Position);

    public void Dispose() => journey.Dispose();

    [Fact]
    public void The_map_sticks_to_the_pointer_and_a_double_click_brings_the_ship_back()
    {
        Space.Follower.Zoom = 15;       // from further off there is nowhere to go
        journey.Player.Wait(1);
        var grabbed = Space.Camera.ToMap(sky);
        Drag(sky, new(230, 110));
        journey.Player.Wait(2);
        // The spot of the map that was under the pointer at the press is still under it after the
        // drag, once the map has come to rest.
        Assert.InRange(Vector3.Distance(grabbed, Space.Camera.ToMap(new(230, 110))), 0, .1f);

        MoveTo(sky);
        journey.Player.Press();
        journey.Player.Press();
        journey.Player.Wait(.4);
        journey.Player.Press();     // a click on the way does not stop it
        journey.Player.Wait(5);
        Assert.InRange(FromShip, 0, .5f);
    }

    [Fact]
    public void A_drag_that_begins_on_a_place_is_no_order()
    {
        var place = NodeOf("TANTON").Collider.ScreenBox.Middle;
        Drag(place, place + new SKPoint(40, 0));
        Assert.Equal("NEO_TOKEEO", Here);
        journey.Player.Click("TANTON");
        // Here is null while the ship is under way, so the click, unlike the drag, has made it
        // leave.
        Assert.Null(Here);
    }

    [Fact]
    public void Keys_pan_to_the_edge_of_the_map_and_no_further()
    {
        Input.ReportKey(Key.Right);
        journey.Player.Wait(8);
        Input.ReportKeyUp(Key.Right);
        var furthest = View.X;
        var rim = Space.HexGenerator.ActiveNodes.Max(id => Space.HexGenerator.Nodes[id].Owner.Position.X);
        // While the key is held, the view may run 10 to 25 beyond the outermost place; after the
        // release it is drawn back to within 2 of it.
        Assert.InRange(furthest, rim + 10, rim + 25);
        journey.Player.Wait(4);
        Assert.InRange(View.X, rim, rim + 2);
    }

    [Fact]
    public void The_edge_pans_only_when_the_pointer_goes_there_while_the_map_is_open()
    {
        var edge = new SKPoint(Screen.Width - 1, 100);
        journey.Player.Click("way out");
        // The pointer goes to the edge while the map is closed. Lying there when the map opens
        // must not pan; it has to leave and come back first.
        MoveTo(edge);
        Space.Open();
        journey.Player.Wait(2);
        Assert.InRange(FromShip, 0, .5f);

        MoveTo(sky);
        MoveTo(edge);
        journey.Player.Wait(1);
        Assert.True(FromShip > 10);
    }

    [Theory]
    [InlineData(30, Follower.MinZoom)]
    [InlineData(-30, Follower.MaxZoom)]
    public void The_wheel_zooms_within_limits(float steps, float size)
    {
        MoveTo(sky);
        Input.ReportWheel(steps);
        journey.Player.Wait(1);
        Assert.Equal(size, Zoom);
    }

    [Fact]
    public void Behind_the_pause_menu_the_map_stays_put()
    {
        journey.Player.Press(Key.Escape);
        Assert.True(SettingsManager.Instance.SettingsOpened);
        Input.ReportKey(Key.Left);
        Input.ReportWheel(3);
        Drag(sky, new(100, 30));
        // The map opens at its widest zoom. The wheel is therefore turned inwards, as the other
        // direction would change nothing even without the menu.
        Assert.Equal((Follower.MaxZoom, 0), (Zoom, MathF.Round(FromShip)));
    }

    void Drag(SKPoint from, SKPoint to)
    {
        MoveTo(from);
        Input.ReportPress();
        // Eleven positions, the first at the start itself. From (330, 60) to (230, 110) each
        // further one is 10 to the left and 5 down.
        for (var step = 0; step <= 10; step++) MoveTo(new(float.Lerp(from.X, to.X, step / 10f), float.Lerp(from.Y, to.Y, step / 10f)));
        Input.ReportRelease();
        journey.Player.Wait(.3);
    }

    void MoveTo(SKPoint point)
    {
        // Points are in units of the interface, while the input expects pixels, so the result does
        // not hang on the size of the screen.
        var pixel = journey.World.Get<Screen>().ToPixels(point);
        Input.ReportPointer(pixel.X, pixel.Y);
        journey.World.Step(Worlds.Frame);
    }
}
