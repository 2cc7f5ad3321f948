using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The native window and the surface that is painted into it.</summary>
sealed unsafe partial class Window : IDisposable
{
    const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE
        | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    readonly SDL_Window* handle;
    readonly IDisplay display;
    SKImage? pointer;
    SDL_Cursor* cursor;

    /// <param name="painter">Without one, the graphics card paints if there is one.</param>
    public Window(string title, SKSizeI size, Painter? painter)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        // With 2.1 Skia leaves out speech bubbles and much more. macOS gives a later version only as a core profile, and from 3.2 on;
        // elsewhere 3.0 is enough, and some cards have no more.
        var isMac = OperatingSystem.IsMacOS();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, isMac ? 2 : 0);
        if (isMac) SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // Xlib ends the program when a broken driver is refused an OpenGL context, although the processor could paint.
        var isX11 = SDL_GetCurrentVideoDriver() == "x11";
        var endProgram = isX11 ? XSetErrorHandler(&GoOn) : null;
        if (painter != Desktop.Painter.Processor)
            handle = SDL_CreateWindow(title, size.Width, size.Height, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (handle != null && OpenGlDisplay.TryCreate(handle, evenInSoftware: painter == Desktop.Painter.OpenGl) is { } openGl)
        {
            display = openGl;
        }
        else
        {
            SDL_DestroyWindow(handle);
            handle = SDL_CreateWindow(title, size.Width, size.Height, Flags);
            if (handle == null) throw new NoDisplayException();
            display = new ProcessorDisplay(handle);
        }
        SDL_SetWindowMinimumSize(handle, 480, 270);
        SDL_ShowWindow(handle);
        if (isX11) XSetErrorHandler(endProgram);        // a game whose window is gone must not go on
    }

    /// <summary>Three quarters of the screen, in the shape of the game's canvas.</summary>
    public static SKSizeI ComfortableSize
    {
        get
        {
            SDL_Rect room;
            if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room)) return new(1280, 720);
            var scale = Math.Min(room.w / 16, room.h / 9) * 3 / 4;
            return new(scale * 16, scale * 9);
        }
    }

    public SKSizeI Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(handle, &width, &height);
            return new(width, height);
        }
    }

    public string Painter => display.Painter;

    /// <summary>Pixels for each unit in which the system tells where the mouse is.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(handle);

    /// <summary>How often a second the screen shows a new picture.</summary>
    public float RefreshRate => SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(handle)) is var mode
        && mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;

    /// <summary>Minimised or hidden.</summary>
    public bool IsMinimized => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN);

    /// <summary>Nothing of it can be seen: it is minimised, or other windows lie over all of it.</summary>
    public bool IsCovered => IsMinimized || Has(SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    /// <summary>Brings up what the system offers for typing, such as the keyboard of a touch screen.</summary>
    public bool TextInputActive
    {
        set
        {
            if (value == SDL_TextInputActive(handle)) return;
            if (value) SDL_StartTextInput(handle);
            else SDL_StopTextInput(handle);
        }
    }

    /// <summary>What the mouse moves over the window; none for the system's own arrow.</summary>
    public SKImage? Pointer
    {
        set
        {
            if (value == pointer) return;
            pointer = value;
            var former = cursor;
            cursor = value == null ? null : MakeCursor(value);
            SDL_SetCursor(cursor == null ? SDL_GetDefaultCursor() : cursor);
            SDL_DestroyCursor(former);
        }
    }

    public void SetIcon(SKImage picture)
    {
        var pixels = Copy(picture);
        SDL_SetWindowIcon(handle, pixels);
        SDL_DestroySurface(pixels);
    }

    public bool IsFullScreen => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    public void ToggleFullScreen() => SDL_SetWindowFullscreen(handle, !IsFullScreen);

    /// <summary>Shows a new picture. Answers for how long the screen made the program wait, in nanoseconds.</summary>
    public ulong Paint(Action<SKCanvas> paint)
    {
        var size = Pixels;
        var canvas = display.Open(size.Width, size.Height).Canvas;
        canvas.ResetMatrix();
        paint(canvas);
        return display.Show();
    }

    public void Dispose()
    {
        Pointer = null;
        display.Dispose();
        SDL_DestroyWindow(handle);
    }

    SDL_Cursor* MakeCursor(SKImage picture)
    {
        var pixels = Copy(picture);
        if (PixelDensity is > 1 and var density)
        {
            // The system takes the size in points from one picture, and shows the finer one that comes with it.
            var points = SDL_ScaleSurface(
                pixels, (int)(picture.Width / density), (int)(picture.Height / density), SDL_ScaleMode.SDL_SCALEMODE_LINEAR);
            SDL_AddSurfaceAlternateImage(points, pixels);
            SDL_DestroySurface(pixels);
            pixels = points;
        }
        var made = SDL_CreateColorCursor(pixels, 0, 0);
        SDL_DestroySurface(pixels);
        return made;
    }

    static SDL_Surface* Copy(SKImage picture)
    {
        var copy = SDL_CreateSurface(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32);
        picture.ReadPixels(new(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), copy->pixels, copy->pitch);
        return copy;
    }

    bool Has(SDL_WindowFlags flags) => (SDL_GetWindowFlags(handle) & flags) != 0;

    [LibraryImport("libX11.so.6")]
    private static partial delegate* unmanaged<nint, nint, int> XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [UnmanagedCallersOnly]
    static int GoOn(nint display, nint error) => 0;
}
