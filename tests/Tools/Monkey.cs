using Engine.Time;
using Engine.Ui;

namespace Tests;

/// <summary>Whatever can be done to a mouse, a keyboard and a window.</summary>
static class Monkey
{
    static readonly string[] scribbles = ["Bo", "  ", "{$dmName}", "<color=red>", "👩‍🚀🦆",
        "Żółć", "Anna Maria Bartholomea", "\u0007\ufffe", "\"&'"];

    /// <summary>One for each run of a monkey. For a long night: MONKEYS=500 ./dev test --filter CrewMonkey</summary>
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, int.Parse(Environment.GetEnvironmentVariable("MONKEYS") ?? "2"))];

    /// <summary>One click, double click, drag, key, turn of the wheel or pause, kept away from the hub and the status bar.</summary>
    /// <param name="allowed">Which of the other buttons it may use.</param>
    /// <param name="favourites">Names of buttons that it presses more often, to get further than chance alone would.</param>
    public static void UseWindow(HeadlessGame game, Chance chance, Key[] keys, Func<Node, bool> allowed, params string[] favourites)
    {
        var player = new Player(game.World);
        var input = game.World.Get<Input>();
        Node[] things = [.. game.World.FindAll<ButtonBase>()
            .Where(node => node.ActiveInTree && !LeadsAway(node) && allowed(node) && player.CanClick(node))];
        switch (things.Length == 0 ? -1 : chance.Int(0, 40))
        {
            case >= 0 and < 5 when Array.Find(things, thing => favourites.Contains(thing.Name)) is { } favourite:
                player.Click(favourite);
                break;
            case >= 0 and < 22:
                player.PointAt(chance.Pick(things));
                player.Press();
                if (chance.Percent(40)) player.Press();
                break;
            case >= 22 and < 32:
                player.PointAt(chance.Pick(things));
                input.ReportPress();
                player.PointAt(chance.Pick(things));
                if (chance.Percent(15)) player.Press(chance.Pick(keys));        // in the middle of the drag
                input.ReportRelease();
                game.World.Step(Worlds.Frame);
                break;
            case 32 or 33: player.Press(chance.Pick(keys)); break;
            case 34: input.ReportWheel(chance.Float(-3, 3)); break;
            default: player.Wait(chance.Float(0, .8f)); break;
        }

        static bool LeadsAway(Node node) => node.Canvas == HUBManager.Instance.UI.Canvas || node.Canvas!.Order == CanvasOrder.GAME_STATUS;
    }

    public static void DoAnything(HeadlessGame game, Chance chance)
    {
        var player = new Player(game.World);
        var input = game.World.Get<Input>();
        var screen = game.World.Get<Screen>();
        switch (chance.Int(0, 20))
        {
            case < 8:
                var things = game.World.FindAll<Node>().Where(node => node is { Touchable: true, ActiveInTree: true }).ToArray();
                if (things.Length > 0) player.PointAt(chance.Pick(things));
                player.Press();
                break;
            case < 10:
                input.ReportPress();
                input.ReportPointer(chance.Float(-50, screen.Pixels.Width + 50), chance.Float(-50, screen.Pixels.Height + 50));
                if (chance.Percent(90)) input.ReportRelease();
                break;
            case < 12: player.Press(chance.Pick(Enum.GetValues<Key>())); break;
            case 12: input.ReportKey(chance.Pick(Enum.GetValues<Key>())); break;        // and holds it
            case 13: player.Type(chance.Pick(scribbles)); break;
            case 14: input.ReportWheel(chance.Float(-5, 5)); break;
            case 15: screen.Resize(chance.Int(1, 3000), chance.Int(1, 2000)); break;
            case 16: input.ReportPointerGone(); break;
            default: game.Pass(chance.Float(0, 3)); break;
        }
    }
}
