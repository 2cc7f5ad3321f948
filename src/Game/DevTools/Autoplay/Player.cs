using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.DevTools.Autoplay;

/// <summary>Plays with mouse and keyboard. Whatever is clicked must be there to be clicked: shown, switched on, and on top.</summary>
public sealed class Player(World world, double frameSeconds = Worlds.Frame)
{
    /// <summary>Where on a thing the pointer is tried, as shares of its width and height.</summary>
    static readonly float[] aims = [.5f, .3f, .7f, .12f, .88f];

    Input Input => world.Get<Input>();

    /// <summary>Clicks something, found by the key of the words on it or by its name.</summary>
    public void Click(string what) =>
        Click(Find(what) ?? throw new InvalidOperationException(
            $"Nobody can click \"{what}\". There are: {string.Join(", ", Shown().Select(Describe))}"));

    public void Click(Node target)
    {
        Step();     // nobody clicks on what has not been on the screen yet
        PointAt(target);
        if (world.Get<Pointer>().Over != target)
            throw new InvalidOperationException(
                $"{Describe(target)} can't be reached: the pointer is on {world.Get<Pointer>().Over?.ToString() ?? "nothing"}.");
        if (!target.InteractableInTree) throw new InvalidOperationException($"{Describe(target)} is switched off.");
        Press();
    }

    /// <summary>A click on any part of it that nothing covers. Answers whether there is one.</summary>
    public bool TryClick(Node target)
    {
        if (!target.InteractableInTree || FreeSpotOn(target) is not { } spot) return false;
        MoveTo(spot);
        Press();
        return true;
    }

    public SKPoint? FreeSpotOn(Node target)
    {
        if (!target.ActiveInTree) return null;
        var (box, screen) = (target.ScreenBox, world.Get<Screen>());
        return aims.SelectMany(down => aims.Select(across => new SKPoint(box.X + across * box.Width, box.Y + down * box.Height)))
            .Where(spot => screen.Visible.Contains(spot) && screen.Pick(spot) == target).Cast<SKPoint?>().FirstOrDefault();
    }

    /// <summary>A click wherever the pointer is.</summary>
    public void Press()
    {
        Input.ReportPress();
        Input.ReportRelease();
        Step();
    }

    /// <summary>Presses on one thing, and lets go on another.</summary>
    public void Drag(Node from, Node to)
    {
        Step();
        Drag(from.ScreenBox.Middle, to.ScreenBox.Middle);
    }

    public void Drag(SKPoint from, SKPoint to)
    {
        MoveTo(from);
        Input.ReportPress();
        Step();
        MoveTo(to);
        Step();
        Input.ReportRelease();
        Step();
    }

    /// <summary>Turns the wheel over something; upwards is positive.</summary>
    public void Scroll(Node over, float steps)
    {
        MoveTo(over.ScreenBox.Middle);
        Input.ReportWheel(steps);
        Step();
    }

    public void DoubleClick(Node target)
    {
        Click(target);
        Press();
    }

    /// <summary>A click where there is nothing but table.</summary>
    public void ClickBeside()
    {
        Input.ReportPointer(world.Get<Screen>().Pixels.Width / 2f, world.Get<Screen>().Pixels.Height * .95f);
        Press();
    }

    /// <summary>A click on where something is, whatever comes of it.</summary>
    public void Tap(Node target)
    {
        PointAt(target);
        Press();
    }

    /// <summary>Everything that would answer a click now.</summary>
    public Node[] Offered => [.. Shown().Where(CanClick)];

    public bool Sees(string what) => Find(what) != null;

    /// <summary>It is there, switched on, and nothing lies over it.</summary>
    public bool CanClick(string what) => Find(what) is { } node && CanClick(node);
    public bool CanClick(Node node) => node.InteractableInTree && world.Get<Screen>().Pick(node.ScreenBox.Middle) == node;

    public void PointAt(Node target)
    {
        MoveTo(target.ScreenBox.Middle);
        Step();
    }

    public void Press(Key key)
    {
        Input.ReportKey(key);
        Input.ReportKeyUp(key);
        Step();
    }

    public void Type(string text)
    {
        Input.ReportText(text);
        Step();
    }

    public void Wait(double seconds)
    {
        for (var end = world.Clock.Time + seconds - 0.01; world.Clock.Time < end;) Step();
    }

    public void Step() => world.Step(frameSeconds);

    public Node? Find(string what) => FindAll(what).FirstOrDefault();

    public IEnumerable<Node> FindAll(string what)
    {
        var words = Texts.Find(what);
        return Shown().Where(node => node.Name == what || (words is { Length: > 0 } && Says(node) == words));
    }

    void MoveTo(SKPoint spot)
    {
        var place = world.Get<Screen>().ToPixels(spot);
        Input.ReportPointer(place.X, place.Y);
    }

    IEnumerable<Node> Shown() => world.FindAll<Node>().Where(node => node is { Touchable: true, ActiveInTree: true } && TakesPointer(node));

    static bool TakesPointer(Node node) => !node.LetsInputThrough && (node.Parent is not Node above || TakesPointer(above));

    static string Describe(Node node) => Says(node) ?? node.ToString();

    static string? Says(Node node) => node.GetType().GetProperty("Text")?.GetValue(node)?.ToString();
}
