using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.DungeonMaster;

/// <summary>One head, body, gadget or chair to choose.</summary>
public sealed class DungeonMasterCustomizationButton : TouchableButton
{
    const float Edge = 4, Wide = 79.3f, Tall = 68;

    /// <summary>
    /// The height of a head that fills the card, in units of the picture. A higher hat reaches to the card's edges, or its wearer
    /// would have the smallest face.
    /// </summary>
    const float HighestHead = 305;

    readonly SKRect shown;

    public DungeonMasterCustomizationButton(string part, Picture picture)
    {
        Part = part;
        ForegroundImage.Picture = picture;
        shown = picture.MeasureSolidArea();
        (Name, Width, Height) = (part, Wide, Tall);
        OnClick.Add(OnSlotClick);
    }

    /// <summary>The name of its picture.</summary>
    public string Part { get; }

    protected override ButtonAnimation Animation => Steady;

    PictureView ForegroundImage { get; } = new();

    protected override void Draw(SKCanvas canvas)
    {
        var middle = canvas.ButtonBody(LocalBox, ButtonKind.Plain, State);
        var height = ForegroundImage.Picture!.Anchors.ContainsKey("neck") ? Math.Min(shown.Height, HighestHead) : shown.Height;
        var scale = Math.Min((Size.Width - 2 * Edge) / shown.Width, (2 * middle.Y - 2 * Edge) / height);
        canvas.Translate(middle.X - shown.MidX * scale, middle.Y - shown.MidY * scale);
        ForegroundImage.Draw(canvas, scale);
    }

    void OnSlotClick() => DungeonMasterManager.Instance.UI.SetCustomDungeonMaster(Part);
}
