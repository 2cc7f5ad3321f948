using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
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

    /// <summary>How bright it is, from 0, black, to 1.</summary>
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

    void OnColorValueUpdate(float value)
    {
        Brightness = value;
        shown?.Tint = (SKColor)new SKColorF(value, value, value);
    }
}
