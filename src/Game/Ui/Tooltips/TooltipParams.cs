using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

/// <summary>What a thing tells about itself, and about everything in it, while the pointer is there. A change shows at once.</summary>
public sealed class TooltipParams : Component
{
    public UiText Title { get; set; }
    public UiText Description { get; set; }

    /// <summary>Why it matters now.</summary>
    public UiText AdditionalDescription { get; set; }

    /// <summary>Small pictures beside the words.</summary>
    public Picture? ImageLeft { get; set; }
    public Picture? ImageRight { get; set; }

    /// <summary>The tooltip stands at the edge of the thing instead of following the pointer.</summary>
    public bool UseAnchoredPosition { get; set; }

    /// <summary>
    /// The way from the thing's middle to the top left corner of an anchored tooltip, y upwards; neither number may be 0. With
    /// <see cref="AnchorRightSide"/> it is its top right corner.
    /// </summary>
    public Vector2? AchoredPositionOffset { get; set; }
    public bool AnchorRightSide { get; set; }

    /// <summary>It stands at the side that looks to the middle of the screen, for things below which others must stay in sight.</summary>
    public bool AtSide { get; set; }

    /// <summary>A click here does nothing, and the words that say why stay.</summary>
    public bool StaysOnClick { get; set; }

    /// <summary>The tooltip stands above or below this node, which must stay in sight.</summary>
    public Node? Above { get; set; }

    public bool IsEmpty => Title.IsEmpty && Description.IsEmpty && AdditionalDescription.IsEmpty && ImageLeft == null && ImageRight == null;

    public void ResetTooltipParams()
    {
        Title = Description = AdditionalDescription = default;
        ImageLeft = ImageRight = null;
    }
}
