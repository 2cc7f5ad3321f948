using System.Diagnostics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Storage;
using Orvane.Bootstrap;
using Orvane.Core;
using Orvane.DevTools;
using Orvane.DevTools.Autoplay;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Figures on how fast the game is. It marks what misses an aim, but fails nothing.</summary>
static class Bench
{
    const double Frame = 1 / 30d;

    /// <summary>The way to a saved game from the top of the repository.</summary>
    const string LateSave = "tests/saves/1.0.7-late";

    /// <summary>What is measured besides the screens, in this order.</summary>
    static readonly (string What, Func<string> Measure)[] table =
    [
        ("start of the game", StartOfGame),
        ("reading the texts of a language", () => Time(() => new TextTables(new(Content)).Find("PL", ""))),
        ("reading all pictures", () => Time(ReadPictures)),
        ("saving a late campaign", () => Save(new DataFolder())),
        ("the same, waiting for the disk", SaveToDisk),
        ("steps a second, empty scene", () => StepsPerSecond(new World())),
        ("battles a minute, on one core", BattlesPerMinute),
    ];

    static string Content => Path.Combine(AppContext.BaseDirectory, "content");

    public static int Run()
    {
        foreach (var (what, measure) in table) Console.WriteLine($"{what,-40} {measure()}");
        return Screens(null, [1280, 1920]);
    }

    /// <summary>With the name of an exhibit, only its shots are measured, and each of them is listed.</summary>
    public static int Screens(string? only, int[] widths)
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoDisplayException();
        foreach (var width in widths)
        {
            using var bench = new ScreenBench(width);
            bench.Print(Gallery.Exhibits.Where(exhibit => only == null || exhibit.Name == only), everyShot: only != null);
        }
        return 0;
    }

    public static int Campaign(int width, int campaigns = 1)
    {
        using var bench = new CampaignBench(width);
        bench.Print(campaigns);
        return 0;
    }

    /// <summary>Begins the game as a player does, tells how long that took and what it holds in memory, and leaves.</summary>
    public static void MeasureStart(World world)
    {
        GameStart.Begin(world);
        world.At(Stage.Drawing, () =>
        {
            if (world.Clock.Frame == 1)
                Console.Write($"first picture after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:f0} ms "
                    + $"({Environment.CpuUsage.TotalTime.TotalMilliseconds:f0} ms of processor time), ");
            if (world.Clock.Time < 10) return;
            Console.WriteLine($"{Environment.WorkingSet >> 20} MB after ten seconds");
            world.RequestQuit();
        });
    }

    static string StartOfGame()
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["bench", "start"]) { RedirectStandardOutput = true };
        using var game = Process.Start(start)!;
        return game.StandardOutput.ReadToEnd().Trim();
    }

    static void ReadPictures()
    {
        var library = new PictureLibrary(new(Content));
        foreach (var path in library.Paths()) library.Find(path);
    }

    static string SaveToDisk()
    {
        var folder = Directory.CreateTempSubdirectory("drovenar-bench-");
        try
        {
            return Save(new DataFolder(folder.FullName));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Every record has changed each time.</summary>
    static string Save(DataFolder folder)
    {
        const int saves = 50;
        var world = new World();
        ChapterSaves.Restore(LateSave, folder);
        world.Provide(folder);
        GameStart.Begin(world, "menu");
        for (var frame = 0; frame < 10; frame++) world.Step(Frame);
        if (SaveManager.Instance.LoadCampaing(SlotGameData.Slot1) is not { } records) return $"there is no {LateSave} here";
        SaveManager.Instance.Play(SlotGameData.Slot1, records);
        CharacterManager.Instance.LoadCharacters();
        var times = Enumerable.Range(0, saves).Select(_ =>
        {
            GameManager.Instance.GameData.MusicVolume = 1 - GameManager.Instance.GameData.MusicVolume;
            records.CampaignData.Reputation++;
            records.LocationData.CurrentCityId += "+";
            records.InventoryData.Credits++;
            records.PlayerData.TimePlayedHours++;
            var watch = Stopwatch.StartNew();       // the wait for the disk counts
            SaveManager.Instance.Checkpoint();
            return watch.Elapsed.TotalMilliseconds;
        }).Order().ToArray();
        return $"median {times[saves / 2]:f1} ms, worst {times[^1]:f1} ms";
    }

    /// <summary>All fights of the campaign, by the time that the processor spent on them: a busy machine changes little.</summary>
    public static string BattlesPerMinute()
    {
        const int runs = 10;
        foreach (var fight in CampaignFight.All) fight.Play(1, new SensiblePlayer());       // until everything is compiled
        var before = Environment.CpuUsage.TotalTime;
        foreach (var fight in CampaignFight.All) fight.Play(runs, new SensiblePlayer());
        return $"{CampaignFight.All.Count * runs / (Environment.CpuUsage.TotalTime - before).TotalMinutes:n0}";
    }

    static string StepsPerSecond(World world)
    {
        world.Enter();
        var steps = 0;
        var watch = Stopwatch.StartNew();
        for (; watch.ElapsedMilliseconds < 1000; steps += 100)
            for (var i = 0; i < 100; i++) world.Step(Frame);
        return $"{steps / watch.Elapsed.TotalSeconds:n0}";
    }

    static string Time(Action work) => $"{WorkTimer.Measure(work):f1} ms";
}
