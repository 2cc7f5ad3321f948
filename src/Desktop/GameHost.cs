/*
 * Runs the game's main loop in a window. The constructor joins the world to the window, its input
 * and the sound device, if there is one, and registers Show for the drawing stage. Run then goes
 * round until the world or the window asks to quit: it polls events, follows a change of the
 * minimised state, steps the world by the time that passed, and waits.
 */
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
    readonly SoundDevice? soundDevice;
    readonly Screen screen;
    readonly Input input;
    readonly InputPump inputPump;
    readonly FramePacer pacer = new();
    SKSizeI size;
    bool paused;

    public GameHost(World world, Window window, SoundDevice? soundDevice)
    {
        (this.world, this.window, this.soundDevice) = (world, window, soundDevice);
        screen = world.Get<Screen>();
        input = world.Get<Input>();
        inputPump = new(window, input);
        if (soundDevice != null) world.Get<Sounds>().Output = soundDevice;
        world.At(Stage.Drawing, Show);
        NativeHeap.KeepSmall(world);
    }

    public void Run()
    {
        var last = SDL_GetTicksNS();
        while (!world.QuitRequested && !inputPump.PollEvents())
        {
            if (paused != window.IsMinimized) SetPaused(!paused);
            var now = SDL_GetTicksNS();
            if (!paused) Step((now - last) / 1e9);
            // Moves on during a pause too: after ten minutes minimised, the first step covers
            // about the last 0.1 seconds, not all ten minutes.
            last = now;
            if (paused) SDL_Delay(100);
            else pacer.WaitForNextFrame();
        }
        world.Quit();
    }

    void Step(double seconds)
    {
        // The size starts as 0 by 0, so the first step already fits the screen to the window,
        // before the world is stepped.
        if (size != window.Pixels)
        {
            size = window.Pixels;
            screen.Resize(size.Width, size.Height);
            world.Get<Engine.Ui.Displays>().FullScreen = window.IsFullScreen;
        }
        world.Step(seconds);
        window.Pointer = input.PointerPicture;
    }

    void Show()
    {
        if (!window.IsCovered) pacer.Follow(window.Paint(screen.Draw), window.RefreshRate);
        if (world.Clock.Frame == 1) CodeWarmUp.Start();     // not earlier: it would slow down the first picture
    }

    /// <summary>While the window is minimised the game stands still and is silent.</summary>
    void SetPaused(bool pause)
    {
        paused = pause;
        world.Pause(pause);
        if (soundDevice != null) soundDevice.Paused = pause;
    }
}
