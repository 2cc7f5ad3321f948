using Engine.Scene;
using Engine.Ui;
using Orvane.Core;
using Orvane.UI;

namespace Tests;

public sealed class GameCursorTests
{
    readonly World world = new();

    [Fact]
    public void The_pointer_tells_what_can_be_pressed()
    {
        var player = new Player(world);
        var sheet = InterfaceManager.Instance.CanvasFixed;
        var (open, closed) = (new Button("GENERAL-OK"), new Button("GENERAL-OK") { Interactable = false });
        sheet.AddChild(new ScreenCover(Theme.Void));
        sheet.AddChild(open.At(-100, 0, 50, 18));
        sheet.AddChild(closed.At(100, 0, 50, 18));
        world.Step(0.03);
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
}
