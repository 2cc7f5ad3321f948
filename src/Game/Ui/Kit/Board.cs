using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The dark blue ground of a window. While it is shown, <see cref="OpenBoards"/> knows of it.</summary>
public class Board : Node
{
    public Board(params Node[] children)
    {
        foreach (var child in children) AddChild(child);
        Add(new Registration(this));
    }

    protected override void Draw(SKCanvas canvas) => canvas.Panel(LocalBox);

    sealed class Registration(Board board) : Component
    {
        protected override void OnActivated() => World.Get<OpenBoards>().Shown.Add(board);
        protected override void OnDeactivated() => World.Get<OpenBoards>().Shown.Remove(board);
    }
}

/// <summary>The boards on the screen, for things that should not be seen half covered.</summary>
public sealed class OpenBoards : WorldService
{
    internal HashSet<Board> Shown { get; } = [];

    /// <summary>Whether a board on a higher canvas covers any part of the node.</summary>
    public bool AnyLiesOver(Node node) =>
        Shown.Any(board => board.Canvas?.Order > node.Canvas?.Order && ((SKRect)board.ScreenBox).IntersectsWith(node.ScreenBox));
}
