using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.Core;

/// <summary>Paints its picture in the colour with which the interface darkens things.</summary>
public sealed class ImageColorUI : Component, IAuthoredComponent
{
    protected override void OnCreate() => ((ITinted)Owner).Tint = Theme.OverlayColor;
}
