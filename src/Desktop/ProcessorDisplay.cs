using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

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
