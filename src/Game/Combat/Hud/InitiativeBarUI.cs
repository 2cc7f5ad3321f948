using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat.Initiative;

/// <summary>The row of portraits at the upper edge, with a ring round that of whoever acts.</summary>
public sealed class InitiativeBarUI : WindowUI
{
    public const float MarkerSeconds = .25f;

    const float Slot = 26, RowY = 118, MoveSeconds = .1f, ResizeSeconds = .5f;

    /// <summary>The room between reputation and pause button; a fuller row shrinks.</summary>
    const float Room = 252;

    readonly FieldNode row = new FieldNode("turns").At(0, RowY, 0, 0);
    readonly DrawnNode marker;
    float barWidth;

    public InitiativeBarUI()
    {
        row.AddChild(new DrawnNode((canvas, _) =>
            canvas.Fill(Contour.Plate(new Box(-barWidth / 2, -Slot / 2, barWidth, Slot)), Theme.Backing)).At(0, 0, 0, 0));
        marker = row.AddChild(new DrawnNode((canvas, box) => canvas.Ring(box, Pulse.Breath(World, Theme.Choice))))
            .At(0, 0, Tile.Usual, Tile.Usual);
        marker.SortingOrder = 1;
    }

    /// <summary>The pool: it grows to as many as were ever needed at once.</summary>
    public IEnumerable<InitiativeThumb> Thumbs => row.Nodes.OfType<InitiativeThumb>();

    protected override bool PopsUp => false;

    /// <summary>A free portrait for the fighter; it is not seen yet.</summary>
    public InitiativeThumb SetThumb(Fighter fighter)
    {
        var thumb = Thumbs.FirstOrDefault(thumb => thumb.Fighter == null) ?? row.AddChild(new InitiativeThumb()).At(0, 0);
        thumb.Bind(fighter);
        return thumb;
    }

    /// <summary>Puts these portraits side by side in this order, and fits the bar to them.</summary>
    public void Arrange(IReadOnlyList<InitiativeThumb> thumbs, bool instant)
    {
        var width = Slot * thumbs.Count;
        foreach (var (index, thumb) in thumbs.Index()) thumb.UpdatePosition(Slot * index - width / 2 + Slot / 2, instant ? 0 : MoveSeconds);
        ResizeBar(width, instant);
    }

    /// <summary>
    /// Without a portrait to go to, the marker waits unseen. Answers whether it is on its way: after an action it is mostly where it
    /// belongs, and nobody should wait for it.
    /// </summary>
    public bool SetupSelectionEffect(InitiativeThumb? thumb)
    {
        var moves = thumb != null && marker.Active && marker.Position.X != thumb.SlotX;
        if (thumb != null) marker.MoveTo(new(thumb.SlotX, 0, 0), moves ? MarkerSeconds : 0).Eased(Eases.OutQuart);
        marker.Active = thumb != null;
        return moves;
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        Tweens.Stop(row);
        marker.Active = false;
        DisableThumbs();
    }

    protected override Node Build() => AtWindowEdges(Column(0, Stack(row).Sized(Screen.Width, Screen.Height)));

    void DisableThumbs()
    {
        foreach (var thumb in Thumbs) thumb.Reset();
    }

    void ResizeBar(float width, bool instant)
    {
        if (instant) UpdateBar(width);
        else if (barWidth != width) Tweens.Change(row, "width", () => barWidth, UpdateBar, width, ResizeSeconds).Eased(Eases.OutQuart);
    }

    void UpdateBar(float width) => (barWidth, row.Scale) = (width, new(Math.Min(1, Room / Math.Max(1, width))));
}
