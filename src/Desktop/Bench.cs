/*
 * Times the game's screens and a handful of other jobs, and prints one line for each. Run paints
 * gallery shots in a window, if there is a desktop, and sorts them by median frame time, then
 * works through a table of measurements that each return finished text. MeasureStart stands apart:
 * it hooks into a running world and reports from its drawing stage. StartOfGame launches this same
 * executable with "bench start" and takes what that process prints as its figure.
 */
using System.Diagnostics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Storage;
using Engine.Ui;
using Orvane.Bootstrap;
using Orvane.DevTools;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Figures on how fast the game is. It prints them and judges nothing.</summary>
static class Bench
{
    /// <summary>
    /// Seconds of game time in a step. It is fixed, so a slow machine makes fewer steps a second,
    /// not longer ones.
    /// </summary>
    const double Frame = 1 / 30d;
    const int ScreensShown = 8;

    /// <summary>What is measured besides the screens, in this order.</summary>
    static readonly (string What, Func<string> Measure)[] table =
    [
        ("start of the game", StartOfGame),
        ("reading all texts", () => Time(() => _ = new TextTables(new(Content)))),
        ("reading all pictures", () => Time(ReadPictures)),
        ("saving a late campaign", () => Save(new DataFolder())),
        ("the same, waiting for the disk", SaveToDisk),
        ("steps a second, empty scene", () => StepsPerSecond(new World())),
        ("battles a minute, on one core", BattlesPerMinute),
        ("memory by now", () => Megabytes(Environment.WorkingSet)),
    ];

    static string Content => Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>With the name of an exhibit, only its screens are measured, and all of them are listed.</summary>
    public static int Run(string? only = null, int width = 1280)
    {
        // The height follows from the width at 16:9, so 1280 gives 720. Without a video driver the
        // window is null, which using accepts.
        using var window = SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) ? new Window("Bench", new SKSizeI(width, width * 9 / 16)) : null;
        Console.WriteLine(window == null
            ? "No desktop, so no screen is painted."
            : $"Screens at {window.Pixels.Width} x {window.Pixels.Height}, painted by {window.Painter}:");
        // Only a query so far: nothing is opened or painted until Watch is called on each entry.
        var screens = Gallery.Exhibits.Where(exhibit => only == null || exhibit.Name == only).SelectMany(exhibit => exhibit.Shots,
            (exhibit, shot) => new ScreenTimes($"{exhibit.Name} {shot.Name}",
                shot) { AlwaysListed = only != null || exhibit is LoadExhibit });
        if (window != null)
        {
            // The spread runs every Watch here, once, and keeps the results. Left as a query, each
            // later enumeration would measure all screens again.
            screens = [.. screens.Select(screen => screen.Watch(window)).OrderByDescending(screen => screen.Median)];
            // Ranks count from zero, so this lists the eight slowest, and further down only those
            // marked AlwaysListed.
            foreach (var screen in screens.Where((screen, rank) => rank < ScreensShown || screen.AlwaysListed))
                Print("  " + screen.Name, $"median {screen.Median:f1} ms, worst {screen.Worst:f1} ms");
        }
        if (only != null) return 0;
        // With a window, the sort above has put the screen with the highest median first. This
        // opens it anew and counts steps alone, without painting.
        Print("steps a second, heaviest screen", StepsPerSecond(Gallery.Open(screens.First().Shot, "EN")));
        // Runs in the table's order, so the memory figure at its end includes what the earlier
        // measurements left behind.
        foreach (var (what, measure) in table) Print(what, measure());
        return 0;
    }

    /// <summary>Begins the game as a player does, tells how long that took and what it holds in memory, and leaves.</summary>
    public static void MeasureStart(World world)
    {
        GameStart.Begin(world);
        world.At(Stage.Drawing, () =>
        {
            // Counted from the start of the process, so loading the runtime is included. Write
            // leaves the line open for the memory figure that follows.
            if (world.Clock.Frame == 1)
                Console.Write($"first picture after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:f0} ms, ");
            if (world.Clock.Time < 10) return;
            Console.WriteLine($"{Megabytes(Environment.WorkingSet)} after ten seconds");
            world.RequestQuit();
        });
    }

    static string StartOfGame()
    {
        using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!,
            ["bench", "start"]) { RedirectStandardOutput = true })!;
        // Blocks until the other process closes its output, which is why that one has to quit by
        // itself.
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
            // Runs even if saving throws, so no temporary folder stays behind.
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Every record has changed each time.</summary>
    static string Save(DataFolder folder)
    {
        const int saves = 50;
        var world = new World();
        world.Provide(folder);
        GameStart.Begin(world, "menu");
        for (var frame = 0; frame < 10; frame++) world.Step(Frame);
        LateCampaign.Play(SlotGameData.Slot1);
        // GoOn changes the campaign before the timer starts, so only SaveEverything is timed.
        var times = Enumerable.Range(0, saves).Select(_ =>
        {
            LateCampaign.GoOn();
            return Milliseconds(SaveManager.Instance.SaveEverything);
        }).Order().ToArray();
        // The times are sorted: of 50, index 25 is the upper of the two middle ones, and the last
        // is the longest.
        return $"median {times[saves / 2]:f1} ms, worst {times[^1]:f1} ms";
    }

    /// <summary>All fights of the campaign, by the time that the processor spent on them: a busy machine changes little.</summary>
    public static string BattlesPerMinute()
    {
        const int runs = 10;
        foreach (var fight in CampaignFight.All) fight.Play(1, new SensiblePlayer());       // until everything is compiled
        var before = Environment.CpuUsage.TotalTime;
        foreach (var fight in CampaignFight.All) fight.Play(runs, new SensiblePlayer());
        // Fights played, divided by minutes of processor time: 20 fights at 10 runs in half a
        // minute would give 400.
        return $"{CampaignFight.All.Count * runs / (Environment.CpuUsage.TotalTime - before).TotalMinutes:n0}";
    }

    static string StepsPerSecond(World world)
    {
        world.Enter();
        var (steps, watch) = (0, Stopwatch.StartNew());
        // The clock is read only after each hundred steps, so the loop overshoots the second a
        // little. Dividing by the real time evens that out: 4300 steps in 1.02 s give 4216.
        for (; watch.ElapsedMilliseconds < 1000; steps += 100)
            for (var i = 0; i < 100; i++) world.Step(Frame);
        return $"{steps / watch.Elapsed.TotalSeconds:n0}";
    }

    static string Time(Action work) => $"{Milliseconds(work):f1} ms";

    static double Milliseconds(Action work)
    {
        var watch = Stopwatch.StartNew();
        work();
        return watch.Elapsed.TotalMilliseconds;
    }

    /// <summary>
    /// Shifting by 20 bits divides by 1,048,576 and rounds down.
    /// </summary>
    static string Megabytes(long bytes) => $"{bytes >> 20} MB";

    static void Print(string what, string figure) => Console.WriteLine($"{what,-40} {figure}");

    /// <summary>How long the frames of one screen take, painting included.</summary>
    sealed record ScreenTimes(string Name, Shot Shot)
    {
        const int Frames = 60;

        public bool AlwaysListed { get; init; }

        public double Median { get; private init; }

        public double Worst { get; private init; }

        public ScreenTimes Watch(Window window)
        {
            var world = Gallery.Open(Shot, "EN");
            var screen = world.Get<Screen>();
            // The layout has to match the window's real pixels before the first painting.
            screen.Resize(window.Pixels.Width, window.Pixels.Height);
            window.Paint(screen.Draw);                  // pictures are painted once for each size of the window
            var times = Enumerable.Range(0, Frames).Select(_ => Watch(() =>
            {
                world.Step(Frame);
                return window.Paint(screen.Draw);
            })).Order().ToArray();
            // The copy keeps the name, the shot and AlwaysListed, and adds the figures.
            return this with { Median = times[Frames / 2], Worst = times[^1] };
        }

        /// <summary>Milliseconds of work, without the wait for the screen that it answers.</summary>
        static double Watch(Func<ulong> work)
        {
            var watch = Stopwatch.StartNew();
            var waited = work();
            // The wait is in nanoseconds: 20 ms on the watch with 12,000,000 waited leave 8 ms of
            // work.
            return watch.Elapsed.TotalMilliseconds - waited / 1e6;
        }
    }
}
