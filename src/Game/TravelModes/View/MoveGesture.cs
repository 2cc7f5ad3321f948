using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>
/// Sits on the point that the camera looks at, below the follower. Dragging, the arrow keys and the edges of the screen move it
/// away, where it stays; a double click, a chosen destination and every arrival let it glide back.
/// </summary>
public sealed class MoveGesture(Camera camera, Follower follower, HexGenerator hexGenerator) : Component
{
    const float DoubleClickDelay = 0.2f, LookSpeed = 5;

    /// <summary>Map units a frame.</summary>
    const float KeyStep = 0.9f;

    /// <summary>The part of the window at each side in which the pointer pans.</summary>
    const float Edge = 0.01f;

    bool pressed, dragging, moved, glidesBack, lockPosition;
    double pressTime = double.NegativeInfinity;

    /// <summary>A pointer that lay at the edge when the map opened does not pan until it has been away from there.</summary>
    bool edgesPan;

    SKPoint origin;
    SceneObject? followed;
    Vector3 lastPosition;

    /// <summary>Where the view was sent, until the player or the ship moves it again.</summary>
    Vector3? lookedAt;

    /// <summary>The last press became a drag. It stays so until the next one, so that letting go over a node is no click.</summary>
    public bool Moved => moved && !Input.PointerWentDown;

    public bool CanPan
    {
        get => field && !SettingsManager.Instance.SettingsOpened;
        set
        {
            glidesBack = field = value;
            if (value) return;
            lockPosition = true;
            pressed = dragging = moved = false;
        }
    } = true;

    Input Input => World.Get<Input>();

    public void ForceDoubleClick() => glidesBack = true;

    /// <summary>Glides to a point of the map, and stays there as after a drag.</summary>
    public void LookAt(Vector3 point) => (lookedAt, glidesBack) = (point - (camera.Focus - Owner.WorldPosition), false);

    /// <summary>Looks at the ship at once.</summary>
    public void Centre()
    {
        lastPosition = follower.Owner.Position = follower.SpaceshipTransform.Position;
        (Owner.Position, lockPosition, lookedAt) = (Vector3.Zero, false, null);
    }

    protected override void OnActivated()
    {
        followed = follower.TargetTransform;
        glidesBack = true;
        pressed = dragging = moved = edgesPan = false;
    }

    protected override void OnLateFrame()
    {
        var position = lockPosition ? lastPosition : Owner.WorldPosition;
        if (follower.TargetTransform != followed) (followed, glidesBack) = (follower.TargetTransform, true);

        var takesInput = CanPan && SpaceTravelUI.Instance.TakesInput;
        var panned = takesInput ? Drag() + KeysAndEdges() : Vector3.Zero;
        if (!takesInput) pressed = dragging = edgesPan = false;
        if (glidesBack || panned != Vector3.Zero) lookedAt = null;
        position += panned;
        if (lookedAt is { } point) position = Vector3.Lerp(position, point, Math.Min(1, World.Clock.FrameTime * LookSpeed));

        var target = !dragging && (glidesBack || !CanPan) ? follower.Owner.Position : position;
        if (hexGenerator.IsLaid)
        {
            var (centre, inner) = hexGenerator.Extent;
            position = Clamp(position, centre, inner + new Vector3(1.5f * hexGenerator.Distance));
            target = Clamp(target, centre, inner);
        }
        Owner.WorldPosition = lastPosition = Vector3.Lerp(position, target, World.Clock.FrameTime);
    }

    /// <summary>How far the view has to go for the map to stay under the pointer.</summary>
    Vector3 Drag()
    {
        var pointer = Input.Pointer ?? origin;
        if (Input.PointerWentDown && World.Get<Pointer>().Pressed is { } under and not ButtonBase && IsOnMap(under)) Press(pointer);
        if (!Input.IsPointerDown) pressed = dragging = false;
        if (pressed && !dragging && IsFarEnough(pointer))
        {
            dragging = lockPosition = moved = true;
            glidesBack = false;
        }
        if (!dragging) return Vector3.Zero;

        var way = camera.ToMap(origin) - camera.ToMap(pointer);
        origin = pointer;
        return way;
    }

    bool IsOnMap(Node node) => node == camera || node.GetAbove<Billboard>()?.Camera == camera;

    void Press(SKPoint pointer)
    {
        var isDouble = World.Clock.Time - pressTime < DoubleClickDelay;
        moved = false;
        pressed = !isDouble;
        origin = pointer;
        pressTime = World.Clock.Time;
        if (isDouble) (glidesBack, lockPosition) = (true, false);
    }

    /// <summary>The square of the way against a twentieth of the diagonal: 10.5 pixels on 1920 x 1080.</summary>
    bool IsFarEnough(SKPoint pointer)
    {
        var screen = World.Get<Screen>();
        return SKPoint.DistanceSquared(screen.ToPixels(origin), screen.ToPixels(pointer))
            > 0.05f * new SKPoint(screen.Pixels.Width, screen.Pixels.Height).Length;
    }

    Vector3 KeysAndEdges()
    {
        if (ShortcutManager.Instance.IsTakenAbove(SpaceTravelUI.MapOrder)) return Vector3.Zero;
        var (right, up) = (Input.Horizontal, Input.Vertical);
        if (Input.Pointer is { } pointer && !dragging)
        {
            var screen = World.Get<Screen>();
            var pixel = screen.ToPixels(pointer);
            var (side, end) = (AtEdge(pixel.X / screen.Pixels.Width), AtEdge(pixel.Y / screen.Pixels.Height));
            edgesPan |= side == null && end == null;
            if (edgesPan) (right, up) = (side ?? right, -end ?? up);
        }
        if (right == 0 && up == 0) return Vector3.Zero;
        glidesBack = false;
        return Vector3.Normalize(new(right, 0, 1.1f * up)) * KeyStep;

        static int? AtEdge(float part) => part < Edge ? -1 : part > 1 - Edge ? 1 : null;
    }

    static Vector3 Clamp(Vector3 point, Vector3 centre, Vector3 reach) =>
        Vector3.Clamp(point, centre - reach with { Y = 0 }, centre + reach with { Y = 0 });
}
