/*
 * Previews a look as a seated figure behind the desk, inside a rounded, clipped box. Draw paints
 * the room and a dark veil as the backdrop, the children stand before it, and DrawOver adds the
 * frame. Show exchanges only the figure's look and the desk's picture.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.DungeonMaster;

/// <summary>The game master as put together so far, at home behind the screen.</summary>
public sealed class DungeonMasterCustomization : Node
{
    const float FigureScale = 0.4f, RoomScale = 0.225f, Corner = 3;

    readonly PictureView room = new() { Picture = PictureLibrary.Shipped.Need("scenery/game-room").Without("near") };
    readonly SeatedFigure figure = new();
    readonly PictureNode desk = new(MasterPictures.Screen, FigureScale);

    public DungeonMasterCustomization()
    {
        (Width, Clips) = (134, true);
        AddChild(figure).At(0, -25);
        // Added after the figure, so that the screen stands in front of it.
        AddChild(desk).At(0, -20.6f);
    }

    public void Show(DungeonMasterData look)
    {
        figure.Look = FigurePicture.Master(look) with { Scale = FigureScale };
        desk.Picture = MasterPictures.Desk(look);
    }

    protected override void Clip(SKCanvas canvas) => canvas.ClipPath(Contour.Box(LocalBox, Corner).Path, antialias: true);

    protected override void Draw(SKCanvas canvas)
    {
        // Puts x = 960 of the room picture at the middle of the box: at a width of 134 the shift
        // is 67 - 216 = -149.
        using (canvas.Moved(Size.Width / 2 - 960 * RoomScale, -4)) room.Draw(canvas, RoomScale);
        canvas.Fill(LocalBox, Theme.Void, .45f);
    }

    protected override void DrawOver(SKCanvas canvas) => canvas.Stroke(Contour.Box(LocalBox, Corner), Theme.Ink, 2);
}
