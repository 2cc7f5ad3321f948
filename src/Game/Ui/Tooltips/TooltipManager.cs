using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

/// <summary>
/// The one tooltip of the game.
/// It shows what the thing under the pointer tells, beside the pointer or at the thing's own place for it.
/// </summary>
public sealed class TooltipManager : Component
{
    const float Beside = Screen.Width / 25;

    readonly Tooltip tooltip = new() { Active = false };
    readonly HashSet<TooltipParams> misplaced = [];
    (UiText, UiText, UiText, Picture?, Picture?) shown;
    SKPoint? clicked;

    public bool IsShown => tooltip.Active;

    protected override void OnBegin()
    {
        var canvas = Owner.AddChild(new Canvas("Tooltip")
        {
            OwnOrder = true,
            Order = CanvasOrder.ABOVE_ALL_WINDOWS,
            LetsInputThrough = true,
        });
        canvas.AddChild(tooltip);
        GlobalPointerEvent.Instance.OnPointerStay.Add(Show);
        GlobalPointerEvent.Instance.OnPointerExit.Add(Hide);
    }

    /// <summary>A click on nothing counts too: something may come under the resting pointer later.</summary>
    protected override void OnFrame()
    {
        if (World.Get<Input>().PointerWentDown) clicked = GlobalPointerEvent.Instance.PointerPosition;
    }

    void Show(Node over)
    {
        // Whoever clicks wants to see what happens: until the pointer moves on, nothing stands in the way.
        var pointer = GlobalPointerEvent.Instance.PointerPosition;
        if (clicked != pointer) clicked = null;
        if (over.GetAbove<TooltipParams>() is not { IsEmpty: false } about || (clicked != null && !about.StaysOnClick))
        {
            Hide();
            return;
        }
        var words = (about.Title, about.Description, about.AdditionalDescription, about.ImageLeft, about.ImageRight);
        if (words != shown || !tooltip.Active)
            tooltip.Show(about.Title, about.Description, about.AdditionalDescription, about.ImageLeft, about.ImageRight);
        if (about is { UseAnchoredPosition: true, AchoredPositionOffset: { X: 0 } or { Y: 0 } } && misplaced.Add(about))
            Log.Error("Tooltip offset cannot be zero! It's a ratio of Screen.width");
        shown = words;
        tooltip.Active = true;
        var size = tooltip.Measure(new Size(Screen.Width, Screen.Height));
        var corner = CornerFor(about, (about.Owner as Node ?? over).ScreenBox, size, pointer);
        tooltip.At(corner.X + size.Width / 2 - Screen.Width / 2, Screen.Height / 2 - corner.Y - size.Height / 2);
    }

    SKPoint CornerFor(TooltipParams about, Box thing, Size size, SKPoint pointer)
    {
        if (about.Above is { } kept) return Above(kept.ScreenBox, size);
        if (about.AtSide) return AtSide(thing, size);
        if (!about.UseAnchoredPosition) return BesidePointer(pointer, size);
        if (about.AchoredPositionOffset is not { } offset) return AtEdge(thing, size);
        return AtOffset(thing, offset, about.AnchorRightSide ? size.Width : 0, pointer);
    }

    void Hide() => tooltip.Active = false;

    /// <summary>A place on the side of the pointer where there is more room, and never below the edge.</summary>
    static SKPoint BesidePointer(SKPoint pointer, Size size) => new(
        pointer.X >= Screen.Width / 2 ? pointer.X - size.Width : pointer.X + Beside,
        Math.Min(pointer.Y, Screen.Height - size.Height - Beside));

    /// <summary>
    /// Below the thing or, where there is no room, above it;
    /// aligned with the side that is nearer to the edge of the screen.
    /// </summary>
    static SKPoint AtEdge(Box thing, Size size) => new(
        thing.Middle.X >= Screen.Width / 2 ? thing.Right - size.Width : thing.X,
        thing.Bottom + Gap.Small + size.Height <= Screen.Height ? thing.Bottom + Gap.Small : thing.Y - Gap.Small - size.Height);

    /// <summary>An axis without an offset follows the pointer.</summary>
    static SKPoint AtOffset(Box thing, Vector2 offset, float toTheLeft, SKPoint pointer) => new(
        offset.X == 0 ? pointer.X + Beside : thing.Middle.X + offset.X - toTheLeft,
        offset.Y == 0 ? pointer.Y : thing.Middle.Y - offset.Y);

    /// <summary>A place above the thing, or below it where there is no room.</summary>
    SKPoint Above(Box thing, Size size)
    {
        var room = World.Get<Screen>().Visible.Inset(Gap.Small);
        var left = thing.Middle.X - size.Width / 2;
        var top = thing.Y - Gap.Small - size.Height;
        return new(Math.Clamp(left, room.X, room.Right - size.Width), top >= room.Y ? top : thing.Bottom + Gap.Small);
    }

    static SKPoint AtSide(Box thing, Size size) => new(
        thing.Middle.X >= Screen.Width / 2 ? thing.X - Gap.Medium - size.Width : thing.Right + Gap.Medium,
        Math.Min(thing.Y, Screen.Height - size.Height - Gap.Medium));
}
