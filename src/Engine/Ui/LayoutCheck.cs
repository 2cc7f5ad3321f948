using Engine.Scene;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// Looks for what a player would call broken: words that were cut off or run over their edge, pieces outside of what
/// they lie on, two buttons over each other. It looks at the real screen and knows no exceptions.
/// </summary>
public static class LayoutCheck
{
    const float Slack = .6f;        // units: two or three pixels that nobody sees

    public static List<string> Run(World world)
    {
        var faults = new List<string>();
        CheckTexts(world.Get<Screen>(), faults);
        foreach (var canvas in world.Get<Screen>().Layers().ToArray())
        {
            CheckPlaces(canvas, faults);
            CheckButtons(canvas, faults);
        }
        return faults;
    }

    static void CheckTexts(Screen screen, List<string> faults)
    {
        using var proof = new TextRecorder();
        using var nothing = new SKNoDrawCanvas(screen.Pixels.Width, screen.Pixels.Height);
        screen.Draw(nothing);
        foreach (var (text, place, node) in proof.Texts)
        {
            SKPoint start = screen.ToUnits(place.Left, place.Top), end = screen.ToUnits(place.Right, place.Bottom);
            var box = new Box(start.X, start.Y, end.X - start.X, end.Y - start.Y);
            if (!text.Fits) faults.Add($"{Path(node!)} has no room for \"{text.Words}\"");
            else if (!node!.ScreenBox.Inset(-node.Overhang).Contains(box, Slack))
                faults.Add($"{Path(node)} is too small for \"{text.Words}\"");
        }
    }

    static void CheckPlaces(Node parent, List<string> faults)
    {
        foreach (var child in Shown(parent))
        {
            SKRect place = child.ToParent.MapRect(child.LocalBox), room = parent.LocalBox.Inset(-parent.Overhang - Slack);
            // What lies behind an opening may be anywhere: it can be moved into sight.
            if (!parent.Clips && !room.Contains(place)) faults.Add($"{Path(child)} lies outside of {Name(parent)}");
            CheckPlaces(child, faults);
        }
    }

    static void CheckButtons(Canvas canvas, List<string> faults)
    {
        var buttons = new List<(ButtonBase Key, SKRect Seen)>();
        Collect(canvas, canvas.ScreenBox);
        for (var i = 0; i < buttons.Count; i++)
            for (var j = 0; j < i; j++)
                if (SKRect.Intersect(buttons[i].Seen, buttons[j].Seen) is { Width: > Slack, Height: > Slack })
                    faults.Add($"{Path(buttons[i].Key)} lies over {Path(buttons[j].Key)}");

        void Collect(Node node, SKRect opening)
        {
            if (node.Clips) opening = SKRect.Intersect(opening, node.ScreenBox);
            if (node is ButtonBase { Touchable: true } button) buttons.Add((button, SKRect.Intersect(opening, button.ScreenBox)));
            else foreach (var child in Shown(node)) Collect(child, opening);
        }
    }

    static IEnumerable<Node> Shown(Node node) =>
        node.Nodes.Where(child => child is { Active: true, Opacity: > 0 } and not Canvas { OwnOrder: true });

    static string Path(Node node) => node.Parent is Node above && node is not Canvas ? $"{Path(above)}/{Name(node)}" : Name(node);

    static string Name(Node node) => node.Name is "" ? node.GetType().Name : node.Name;
}
