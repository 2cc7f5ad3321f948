using Engine.Scene;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>Takes pictures of a running game, with or without a window.</summary>
public static class Screenshot
{
    /// <summary>What the player sees now, in the pixels of the window.</summary>
    public static SKImage Take(World world)
    {
        var screen = world.Get<Screen>();
        using var surface = SKSurface.Create(new SKImageInfo(screen.Pixels.Width, screen.Pixels.Height));
        screen.Draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Writes a PNG, and the folder for it if there is none.</summary>
    public static void Save(SKImage picture, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }
}
