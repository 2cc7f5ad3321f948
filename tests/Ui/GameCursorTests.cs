/*
 * Checks which pointer picture the input reports over a button that can be pressed, during the
 * press and over one that cannot, and that a hover area logs a single line however often it is
 * entered. Both tests put nodes on the fixed canvas, move the pointer through a player and step
 * the world before they read a result.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class GameCursorTests
{
    readonly World world = new();

    [Fact]
    public void The_pointer_tells_what_can_be_pressed()
    {
        var player = new Player(world);
        var sheet = InterfaceManager.Instance.CanvasFixed;
        var open = new Button("GENERAL-OK");
        var closed = new Button("GENERAL-OK") { Interactable = false };
        sheet.AddChild(new ScreenCover(Theme.Void));
        sheet.AddChild(open.At(-100, 0, 50, 18));
        sheet.AddChild(closed.At(100, 0, 50, 18));
        world.Step(0.03);
        // Taken before the player points anywhere; the closed button must give this same picture
        // again.
        var resting = world.Get<Input>().PointerPicture;

        player.PointAt(open);
        var pointing = world.Get<Input>().PointerPicture;
        Assert.NotEqual(resting, pointing);

        world.Get<Input>().ReportPress();
        world.Step(0.03);
        Assert.False(world.Get<Input>().PointerPicture == resting || world.Get<Input>().PointerPicture == pointing);

        player.PointAt(closed);
        Assert.Equal(resting, world.Get<Input>().PointerPicture);
    }

    [Fact]
    public void A_hover_area_is_reported_once_however_often_it_is_entered()
    {
        var area = InterfaceManager.Instance.CanvasFixed.AddChild(new TouchableHover("hull").At(0, 0, 50, 18));
        for (var visit = 0; visit < 3; visit++)
        {
            // Takes the pointer away first, so that each of the three visits is a new entry.
            world.Get<Input>().ReportPointerGone();
            world.Step(0.03);
            new Player(world).PointAt(area);
        }
        Assert.Single(world.LogBuffer.Lines, line => line.Text.StartsWith("LEGACY"));
    }
}
