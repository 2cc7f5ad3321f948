using Engine.Scene;
using Engine.Ui;

namespace Orvane.DevTools;

/// <summary>
/// A window or a set of pieces in every state that a player can meet: full, empty, poor, with the longest names.
/// Each area keeps its own exhibits; the gallery finds them by itself.
/// </summary>
public abstract class Exhibit
{
    public string Name => GetType().Name.Replace(nameof(Exhibit), "");

    public abstract IEnumerable<Shot> Shots { get; }

    /// <summary>Moves the mouse there, for a tooltip or whatever else is only seen then.</summary>
    protected static void PointAt(Node node)
    {
        var place = node.World.Get<Screen>().ToPixels(node.ScreenBox.Middle);
        node.World.Get<Input>().ReportPointer(place.X, place.Y);
    }
}

/// <summary>One state: how to bring it about in a game in which nothing has happened yet.</summary>
public sealed record Shot(string Name, Action Show)
{
    /// <summary>How long it runs before its picture is taken. Usually everything has opened, faded in and settled by then.</summary>
    public double Seconds { get; init; } = 2;

    /// <summary>No player ever sees it like this: it shows pieces side by side, or a film strip.</summary>
    public bool IsSheet { get; init; }

    /// <summary>Pieces that need no manager, on the dark of the room.</summary>
    public static Shot Of(string name, Func<Node> build) => new(name, () =>
    {
        var canvas = World.Current.Add(new Canvas("Exhibit"));
        canvas.AddChild(new DrawnNode((ground, _) => ground.Fill(World.Current.Get<Screen>().Visible, Theme.Void)));
        canvas.AddChild(build());
    })
    { IsSheet = true };
}
