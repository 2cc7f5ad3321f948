using Engine.Audio;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Runs a game in a window until one of the two is closed.</summary>
sealed class GameHost
{
    readonly World world;
    readonly Window window;
    readonly SoundDevice? loudspeakers;
    readonly Screen screen;
    readonly Input input;
    readonly Listener listener;
    readonly Pacer pacer = new();
    SKSizeI size;
    bool resting;

    public GameHost(World world, Window window, SoundDevice? loudspeakers)
    {
        (this.world, this.window, this.loudspeakers) = (world, window, loudspeakers);
        screen = world.Get<Screen>();
        input = world.Get<Input>();
        listener = new(window, input);
        if (loudspeakers != null) world.Get<Sounds>().Output = loudspeakers;
        world.At(Stage.Drawing, Show);
    }

    public void Run()
    {
        var last = SDL_GetTicksNS();
        while (!world.QuitRequested && !listener.HearsFarewell())
        {
            if (resting != window.IsAway) Rest(!resting);
            var now = SDL_GetTicksNS();
            if (!resting) Step((now - last) / 1e9);
            last = now;
            if (resting) SDL_Delay(100);
            else pacer.WaitForNextFrame();
        }
        world.Quit();
    }

    void Step(double seconds)
    {
        if (size != window.Pixels)
        {
            size = window.Pixels;
            screen.Resize(size.Width, size.Height);
        }
        world.Step(seconds);
        window.Pointer = input.PointerPicture;
    }

    void Show()
    {
        if (!window.IsCovered) pacer.Follow(window.Paint(screen.Draw), window.RefreshRate);
    }

    /// <summary>While the window is put away the game stands still and is silent.</summary>
    void Rest(bool rests)
    {
        resting = rests;
        world.Pause(rests);
        if (loudspeakers != null) loudspeakers.Paused = rests;
    }
}
