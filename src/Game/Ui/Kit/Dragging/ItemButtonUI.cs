using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A tile of a <see cref="Loadout{T}"/>: the picture of a thing, or without one a dashed place that waits for it.</summary>
public class ItemButtonUI<T> : TouchableButton where T : class
{
    readonly Func<T, Node> picture;
    Node? shown;

    public ItemButtonUI(Func<T, Node> picture)
    {
        this.picture = picture;
        Width = Height = Tile.Usual;
    }

    public T? Thing
    {
        get;
        set
        {
            field = value;
            shown?.Destroy();
            shown = value == null ? null : AddChild(picture(value));
            shown?.LetsInputThrough = true;
        }
    }

    /// <summary>A coin at the lower right: how many there are, or what it costs.</summary>
    public string? Badge { get; set; }

    public SKColor BadgeColour { get; set; } = Theme.SoftText;

    internal Func<object, bool> Accepts { get; set; } = _ => false;

    /// <summary>What is being dragged belongs here.</summary>
    protected bool IsAwaiting => World.Get<DragState>().Payload is { } payload && Accepts(payload);

    protected override void Draw(SKCanvas canvas)
    {
        if (Thing == null) canvas.Slot(LocalBox, IsAwaiting);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (Thing != null) canvas.Ring(LocalBox, IsAwaiting ? Theme.Choice : State.Ring);
        if (Badge != null) canvas.Badge(Size.Width + 1.5f - Gauges.BadgeWidth(Badge) / 2, Size.Height - 4, Badge, BadgeColour);
    }
}
