using Engine.Scene;
using Engine.Storage;
using Orvane.Core;
using Orvane.UI;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Sets up all that a game in a window needs of the machine, and gives it back afterwards.</summary>
static class Launcher
{
    /// <summary>Runs a game until it ends, and answers the program's exit code.</summary>
    public static int Play(Action<World> begin)
    {
        var dataPath = DataFolder.PlaceOf(SaveManager.GameName);
        using var folderLock = DataFolderLock.Acquire(dataPath);
        StartSdl();
        try
        {
            return PlayInWindow(dataPath, begin);
        }
        finally
        {
            SDL_Quit();
        }
    }

    static void StartSdl()
    {
        SDL_SetAppMetadata(SaveManager.GameName, SaveManager.VersionNumber, SaveManager.GameName.ToLowerInvariant());
        // Without that folder there is no Wayland, and to look for it would only add a complaint of its own.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") == null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoDisplayException();
    }

    static int PlayInWindow(string dataPath, Action<World> begin)
    {
        using var window = new Window(SaveManager.GameName, Window.ComfortableSize, PainterSetting.Read());
        var world = new World((ulong)DateTime.Now.Ticks);
        world.Clock.UseCalendar(() => DateTime.Now);
        world.Provide(new DataFolder(dataPath));
        using var log = new RunLog(world.LogBuffer, Path.Combine(dataPath, "Logs"), DateTime.Now);      // before anything can fail
        Log.Info($"Painted by {window.Painter}");
        SystemInfo.Report(world);
        SDL_DisableScreenSaver();       // a long story needs no input
        using var soundDevice = SoundDevice.TryOpen();
        var host = new GameHost(world, window, soundDevice);
        using (var icon = GameIcon.Draw()) window.SetIcon(icon);
        try
        {
            begin(world);
            host.Run();
            return 0;
        }
        catch (Exception trouble) when (trouble is not BadSettingException)
        {
            Log.Error("The game had to end", trouble);
            return 1;
        }
    }
}
