using Engine.Time;
using Engine.Ui;

namespace Tests;

/// <summary>Whatever can be done to a mouse, a keyboard and a window.</summary>
static class Monkey
{
    static readonly string[] scribbles = ["Bo", "  ", "{$dmName}", "<color=red>", "👩‍🚀🦆",
        "Żółć", "Anna Maria Bartholomea", "\u0007\ufffe", "\"&'"];

    public static void DoAnything(HeadlessGame game, Chance chance)
    {
        var (player, input, screen) = (new Player(game.World), game.World.Get<Input>(), game.World.Get<Screen>());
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
            case 12: input.ReportKey(chance.Pick(Enum.GetValues<Key>())); break;            // and holds it
            case 13: player.Type(chance.Pick(scribbles)); break;
            case 14: input.ReportWheel(chance.Float(-5, 5)); break;
            case 15: screen.Resize(chance.Int(1, 3000), chance.Int(1, 2000)); break;
            case 16: input.ReportPointerGone(); break;
            default: game.Pass(chance.Float(0, 3)); break;
        }
    }
}
