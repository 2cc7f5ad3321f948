using Desktop;
using Engine.Content;
using Engine.Scene;
using Engine.Storage;
using Orvane.Bootstrap;
using Orvane.Core;
using Orvane.DevTools;
using Orvane.DevTools.Autoplay;
using Orvane.UI;
using SDL;
using static SDL.SDL3;

try
{
    return args switch
    {
        [] => Play(world => GameStart.Begin(world)),
        ["--at", var place] => Play(world => GameStart.Begin(world, place)),
        ["gallery"] => Play(world => GalleryTour.Start(world)),
        ["gallery", var exhibit] => Play(world => GalleryTour.Start(world, exhibit)),
        ["gallery", "--shoot", var folder] => Tell(Gallery.Shoot(folder)),
        ["story", var id, "--read"] => Print(StoryPreview.Read(id)),
        ["story", var id, "--shoot", var folder] => Tell(Storyboard.Shoot(id, folder)),
        ["story", var id, "--shoot", var folder, var heroes, var answer, .. var language] =>
            Tell(Storyboard.Shoot(id, folder, int.Parse(heroes), int.Parse(answer), language.FirstOrDefault() ?? "EN")),
        ["story", var id, .. var block] => Play(world => StoryPreview.Open(world, id, string.Join(' ', block))),
        ["gallery", "--shoot", var folder, var exhibit] => Tell(Gallery.Shoot(folder, exhibit)),
        ["lint"] => Tell(ContentLint.Run(ContentFolder.Shipped)),
        ["soak", var battles] => Tell(BattleSoak.Run(int.Parse(battles))),
        ["balance", .. var options] => Balance(options),
        ["campaign", "--saves", var folder] => WriteSaves(folder),
        ["campaign", "--shoot", var folder, .. var options] => ShootCampaign(folder, options),
        ["campaign", .. var options] => Campaign(options),
        ["bench"] => Bench.Run(),
        ["bench", "start"] => Play(Bench.MeasureStart),
        ["bench", "battles"] => Print(Bench.BattlesPerMinute() + " battles a minute"),
        ["bench", "campaign"] => Bench.Campaign(1920),
        ["bench", "campaign", var width] => Bench.Campaign(int.Parse(width)),
        ["bench", "campaign", var width, var campaigns] => Bench.Campaign(int.Parse(width), int.Parse(campaigns)),
        ["bench", "screens", var width] => Bench.Screens(null, [int.Parse(width)]),
        ["bench", var exhibit] => Bench.Screens(exhibit, [1280, 1920]),
        ["bench", var exhibit, var width] => Bench.Screens(exhibit, [int.Parse(width)]),
        _ => Explain(),
    };
}
catch (Exception trouble) when (trouble is NoDisplayException or AlreadyRunningException or BadSettingException)
{
    Console.Error.WriteLine(trouble.Message);
    return 1;
}

static int Play(Action<World> begin)
{
    var dataPath = DataFolder.PlaceOf(SaveManager.GameName);
    using var folderLock = DataFolderLock.Acquire(dataPath);
    SDL_SetAppMetadata(SaveManager.GameName, SaveManager.VersionNumber, SaveManager.GameName.ToLowerInvariant());
    // Without that folder there is no Wayland, and to look for it would only add a complaint of its own.
    if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") == null)
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
    if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoDisplayException();
    try
    {
        using var window = new Desktop.Window(SaveManager.GameName, Desktop.Window.ComfortableSize, PainterSetting.Read());
        using var soundDevice = SoundDevice.TryOpen();
        var world = new World((ulong)DateTime.Now.Ticks);
        world.Clock.UseCalendar(() => DateTime.Now);
        SystemInfo.Report(world);
        SDL_DisableScreenSaver();       // a long story needs no input
        var folder = world.Provide(new DataFolder(dataPath));
        using var log = new RunLog(world.LogBuffer, Path.Combine(folder.Root, "Logs"), DateTime.Now);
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
    finally
    {
        SDL_Quit();
    }
}

static int Tell(IReadOnlyCollection<string> faults)
{
    foreach (var fault in faults) Console.WriteLine(fault);
    return faults.Count == 0 ? 0 : 1;
}

static int Balance(string[] options) => options switch
{
    [] or [_] => BalanceTable.Print(Console.Out, options.FirstOrDefault() ?? ""),
    [var table, var number, ..] =>
        int.TryParse(number, out var runs) && runs > 0 && BalanceTable.Print(Console.Out, table, runs, options.ElementAtOrDefault(2) ?? ""),
} ? 0 : Explain();

static int Campaign(string[] options) =>
    (options.ElementAtOrDefault(0) ?? "usual") is var way && CampaignRun.Knows(way)
    && int.TryParse(options.ElementAtOrDefault(1) ?? "1", out var runs) && runs > 0
    && int.TryParse(options.ElementAtOrDefault(2) ?? "1", out var firstSeed) && firstSeed > 0
        ? CampaignRun.Print(Console.Out, way, runs, firstSeed) ? 0 : 1
        : Explain();

static int ShootCampaign(string folder, string[] options)
{
    CampaignStoryboard.Shoot(folder, options.ElementAtOrDefault(0) ?? "", options.ElementAtOrDefault(1) ?? "EN");
    return 0;
}

static int WriteSaves(string folder)
{
    ChapterSaves.Write(folder);
    return 0;
}

static int Print(string text)
{
    Console.WriteLine(text);
    return 0;
}

static int Explain()
{
    Console.Error.WriteLine("Drovenar [--at NAME] | gallery [EXHIBIT | --shoot DIR [EXHIBIT]] | story ID [BLOCK | --read | --shoot DIR]"
        + " | lint | balance [TABLE [RUNS [ROW]]] | campaign [WAY [RUNS [SEED]] | --saves DIR | --shoot DIR [PREFIX [LANGUAGE]]]"
        + " | soak BATTLES | bench [EXHIBIT [WIDTH] | screens WIDTH | campaign [WIDTH] | battles]");
    return 2;
}
