using System.Numerics;
using Engine.Scene;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>An opening onto something taller than itself, which is moved by the wheel or by dragging.</summary>
public sealed class ScrollView : Node, IDrag
{
    const float RingRoom = 3, LineRoom = 1.5f;

    readonly Node content;
    float offset;

    public ScrollView(Node content)
    {
        this.content = AddChild(content);
        Clips = Touchable = true;
        Add(new Wheel());
    }

    /// <summary>How far one notch of the wheel moves the content.</summary>
    public float WheelStep { get; set; } = 24;

    /// <summary>How far the content is moved up.</summary>
    public float Offset
    {
        get => offset;
        set
        {
            offset = Math.Clamp(value, 0, Longest);
            content.Position = new Vector3(0, offset, 0);
        }
    }

    /// <summary>The offset at which the end of the content can be seen.</summary>
    public float Longest => Math.Max(0, content.Size.Height - Size.Height);

    /// <summary>The share of the content that is in view.</summary>
    public float Part => content.Size.Height <= Size.Height ? 1 : Size.Height / content.Size.Height;

    /// <summary>The rings round what lies at the edge are seen as well.</summary>
    protected override void Clip(SKCanvas canvas) =>
        canvas.ClipRect(new Box(-RingRoom, -LineRoom, Size.Width + 2 * RingRoom, Size.Height + 2 * LineRoom));

    /// <summary>Moves just far enough to bring this piece of the content into view.</summary>
    public void Reveal(Node piece)
    {
        var top = piece.ScreenBox.Y - content.ScreenBox.Y;
        if (top < offset) Offset = top;
        else if (top + piece.Size.Height > offset + Size.Height) Offset = top + piece.Size.Height - Size.Height;
    }

    public void OnBeginDrag(PointerData? data) { }
    public void OnDrag(PointerData? data) => Offset -= data?.Moved.Y ?? 0;
    public void OnEndDrag(PointerData? data) { }

    protected override Size MeasureContent(Size room) => content.Measure(room);

    protected override void ArrangeContent(Size size)
    {
        var wanted = content.Measure(size);
        content.Arrange(new Box(0, 0, size.Width, Math.Max(size.Height, wanted.Height)));
        Offset = offset;
    }

    /// <summary>Listens to the wheel while the pointer is here.</summary>
    sealed class Wheel : Component
    {
        protected internal override void OnFrame()
        {
            var steps = World.Get<Input>().Wheel;
            if (steps != 0 && Owner is ScrollView view && World.Get<Pointer>().IsOver(view)) view.Offset -= steps * view.WheelStep;
        }
    }
}
