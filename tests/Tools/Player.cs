using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Tests;

/// <summary>Plays with mouse and keyboard. Whatever is clicked must be there to be clicked: shown, switched on, and on top.</summary>
sealed class Player(World world)
{
    Input Input => world.Get<Input>();

    /// <summary>By the key of the words on it, or by its name.</summary>
    public void Click(string what) =>
        Click(Find(what) ?? throw new InvalidOperationException(
            $"Nobody can click \"{what}\". There are: {string.Join(", ", Shown().Select(Describe))}"));

    public void Click(Node target)
    {
        Step();                             // nobody clicks on what has not been on the screen yet
        PointAt(target);
        if (world.Get<Pointer>().Over != target)
            Assert.Fail($"{Describe(target)} can't be reached: the pointer is on {world.Get<Pointer>().Over?.ToString() ?? "nothing"}.");
        Assert.True(target.InteractableInTree, $"{Describe(target)} is switched off.");
        Press();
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
        PointAt(from);
        Input.ReportPress();
        PointAt(to);
        Input.ReportRelease();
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
        var place = world.Get<Screen>().ToPixels(target.ScreenBox.Middle);
        Input.ReportPointer(place.X, place.Y);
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

    void Step() => world.Step(1 / 30.0);

    public Node? Find(string what) =>
        Shown().FirstOrDefault(node => node.Name == what || (Says(node) is { Length: > 0 } words && words == Texts.Find(what)));

    IEnumerable<Node> Shown() => world.FindAll<Node>().Where(node => node is { Touchable: true, ActiveInTree: true } && TakesPointer(node));

    static bool TakesPointer(Node node) => !node.LetsInputThrough && (node.Parent is not Node above || TakesPointer(above));

    static string Describe(Node node) => Says(node) ?? node.ToString();

    static string? Says(Node node) => node.GetType().GetProperty("Text")?.GetValue(node)?.ToString();
}
