using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Scenario;

/// <summary>
/// Something that players should see while people talk in front of it: balloons keep off it if they can.
/// It is the picture around it, or with a size a part of the place, in pixels of 1920 x 1080.
/// </summary>
public sealed class ScenarioSight : Component, IAuthoredComponent
{
    public float x, y, width, height;

    /// <summary>Who speaks under this name without having a figure is heard from here.</summary>
    [Id<TextKeys>] public string voice = "";

    /// <summary>What it covers on the canvas.</summary>
    public Box ScreenBox
    {
        get
        {
            var node = (Node)Owner;
            if (width == 0) return node.ScreenBox;
            var corner = node.LocalBox.Middle + new SKPoint((x - 960) * PictureNode.UsualScale, (y - 540) * PictureNode.UsualScale);
            var seen = node.ToScreen.MapRect(SKRect.Create(corner, new(width * PictureNode.UsualScale, height * PictureNode.UsualScale)));
            return new(seen.Left, seen.Top, seen.Width, seen.Height);
        }
    }
}
