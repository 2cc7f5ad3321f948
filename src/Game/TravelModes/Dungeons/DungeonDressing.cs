using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.DungeonTravel;

/// <summary>A floor of tiles that are drawn by chance. Its columns begin at 1, its rows at 0.</summary>
public sealed class RandomTiledBackground : Component, IAuthoredComponent
{
    /// <summary>Map objects.</summary>
    public List<string> tiles = [];

    /// <summary>The first number is the spacing in both directions.</summary>
    public Vector2 tileSize = new(3.48f), size = new(40);
    public Vector3 positionOffset;

    protected override void OnCreate()
    {
        var templates = tiles.Select(Owner.GetAbove<HexGenerator>()!.FindTemplate).OfType<MapTemplate>().ToArray();
        for (var x = 1; x < size.X && templates.Length > 0; x++)
        {
            for (var y = 0; y < size.Y; y++)
                Owner.AddChild(World.Sparkle.Pick(templates).Build()).Position = positionOffset + new Vector3(x, 0, y) * tileSize.X;
        }
    }
}

/// <summary>Tints the picture on its object.</summary>
public sealed class RoofColor : Component, IAuthoredComponent
{
    public SKColor color = SKColors.White;

    protected override void OnCreate() => Owner.GetBelow<PictureNode>()?.View.Tint = color;
}

/// <summary>A height of the screen in pixels, and how many of them a unit of the pictures has.</summary>
public readonly record struct PerfectOverride(int ScreenSize, float PixelsPerUnit)
{
    /// <summary>Half that height in units.</summary>
    public float OrthoSize => ScreenSize / PixelsPerUnit / 2;
}

/// <summary>Zooms a camera so that a pixel of its pictures covers a whole number of the screen's.</summary>
public sealed class PixelPerfect(Camera camera, PerfectOverride reference) : Component
{
    const float Largest = 1.75f;

    /// <summary>1080 pixels at 100 a unit are 10.8 units; halved three times, 1.35.</summary>
    public static float OrthoSize(PerfectOverride screen)
    {
        var size = screen.OrthoSize;
        while (size >= Largest) size /= 2;
        return size;
    }

    public void UpdateOrthoSize() => camera.HalfHeight = OrthoSize(reference with { ScreenSize = (int)World.Get<Screen>().Pixels.Height });

    protected override void OnActivated() => UpdateOrthoSize();
}

public enum ConnectionType { Default, Corridor, Q1_2, Q2_3, Q3_4, Q4_1 }

/// <summary>
/// The look of a corridor, for dungeons whose rooms do not draw their own: one of its hidden pictures, which are named after
/// their <see cref="ConnectionType"/>, and "Rotated". It begins black and is lit gradually.
/// </summary>
public sealed class ConnectionVisualDecorator : Component, IAuthoredComponent
{
    const float FadeSeconds = 1;

    PictureView? shown;

    public ConnectionType ConnectionType { get; private set; }

    /// <summary>From 0, black, to 1.</summary>
    public float Brightness { get; private set; }

    public void Init(ConnectionType connectionType, bool rotated)
    {
        ConnectionType = connectionType;
        var canTurn = connectionType is ConnectionType.Default or ConnectionType.Corridor;
        if (Owner.Find(connectionType + (rotated && canTurn ? "Rotated" : "")) is { } picture)
        {
            picture.Active = true;
            shown = picture.GetBelow<PictureNode>(inactiveToo: true)?.View;
        }
        OnColorValueUpdate(0);
    }

    public void SetColorValue(float value) => Tweens.Change(Owner, "brightness", () => Brightness, OnColorValueUpdate, value, FadeSeconds);

    void OnColorValueUpdate(float value) => shown?.Tint = (SKColor)new SKColorF(Brightness = value, value, value);
}
