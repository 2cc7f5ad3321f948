using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>What a window is painted on.</summary>
interface IDisplay : IDisposable
{
    string Painter { get; }

    /// <summary>A surface of the window's size in pixels, to be painted from scratch.</summary>
    SKSurface Open(int width, int height);

    /// <summary>Answers for how long the screen made the program wait, in nanoseconds.</summary>
    ulong Show();
}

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

    /// <summary>None where the machine has no graphics card that Skia can use.</summary>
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

/// <summary>Paints with the processor alone, for machines without a graphics card.</summary>
sealed unsafe class ProcessorDisplay : IDisplay
{
    readonly SDL_Window* window;
    SDL_Surface* pixels;
    SKSurface? surface;

    public ProcessorDisplay(SDL_Window* window)
    {
        this.window = window;
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);      // or it would be shown by way of the missing card
    }

    public string Painter => "the processor";

    public SKSurface Open(int width, int height)
    {
        if (surface != null && pixels->w == width && pixels->h == height) return surface;
        surface?.Dispose();
        SDL_DestroySurface(pixels);
        pixels = SDL_CreateSurface(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);        // the order in which Skia is fastest
        return surface = SKSurface.Create(new(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels->pixels, pixels->pitch);
    }

    public ulong Show()
    {
        SDL_BlitSurface(pixels, null, SDL_GetWindowSurface(window), null);
        SDL_UpdateWindowSurface(window);
        return 0;
    }

    public void Dispose()
    {
        surface?.Dispose();
        SDL_DestroySurface(pixels);
    }
}
