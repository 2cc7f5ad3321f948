using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A node whose own drawing can be given a colour; its children stay as they are.</summary>
public interface ITinted
{
    /// <summary>Multiplies its colours; a transparent one fades it.</summary>
    SKColor Tint { get; set; }
}
