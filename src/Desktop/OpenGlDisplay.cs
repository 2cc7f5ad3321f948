using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Paints with the graphics card.</summary>
sealed unsafe class OpenGlDisplay : IDisplay
{
    const uint Renderer = 0x1F01, Rgba8 = 0x8058;

    /// <summary>Software OpenGL drivers. Skia's own rasteriser draws our many small shapes faster than they do.</summary>
    static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic", "Basic Render"];

    readonly SDL_Window* window;
    readonly SDL_GLContextState* openGl;
    readonly GRContext skia;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    OpenGlDisplay(SDL_Window* window, SDL_GLContextState* openGl, GRContext skia)
    {
        this.window = window;
        this.openGl = openGl;
        this.skia = skia;
        SDL_GL_SetSwapInterval(1);
    }

    /// <summary>Opens a display, or answers null where the machine has no graphics card that Skia can use.</summary>
    public static OpenGlDisplay? TryCreate(SDL_Window* window, bool evenInSoftware)
    {
        var openGl = SDL_GL_CreateContext(window);
        if (openGl == null) return null;

        if (evenInSoftware || !softwareRenderers.Any(NameOfCard().Contains))
        {
            // Names that begin with "egl" exist in some drivers and crash when a window of another kind calls them.
            using var functions = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal)
                ? 0
                : SDL_GL_GetProcAddress(name));
            if (functions != null && GRContext.CreateGl(functions) is { } skia) return new(window, openGl, skia);
        }
        SDL_GL_DestroyContext(openGl);
        return null;
    }

    public string Painter => $"the graphics card ({NameOfCard()})";

    public SKSurface Open(int width, int height)
    {
        if (surface != null && target!.Width == width && target.Height == height) return surface;
        surface?.Dispose();
        target?.Dispose();
        target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        return surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public ulong Show()
    {
        skia.Flush(submit: true, synchronous: true);
        var painted = SDL_GetTicksNS();
        SDL_GL_SwapWindow(window);
        return SDL_GetTicksNS() - painted;
    }

    public void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        skia.Dispose();
        SDL_GL_DestroyContext(openGl);
    }

    static string NameOfCard()
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        return getString == null ? "" : Marshal.PtrToStringUTF8(getString(Renderer)) ?? "";
    }
}
