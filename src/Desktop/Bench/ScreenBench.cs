using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;
using Orvane.DevTools.Autoplay;
using SkiaSharp;

namespace Desktop;

/// <summary>Times the frames of the gallery's shots in a window of one size.</summary>
sealed class ScreenBench(int width) : IDisposable
{
    public const double OpeningAim = 100;

    const int Frames = 15, Runs = 3;

    readonly Window window = new("Bench", new SKSizeI(width, width * 9 / 16), PainterSetting.Read() ?? Painter.Processor);

    double MedianAim => width <= 1280 ? 12 : 33;

    /// <param name="everyShot">Otherwise an exhibit has one line, with the highest figures of its shots.</param>
    public void Print(IEnumerable<Exhibit> exhibits, bool everyShot)
    {
        Console.WriteLine($"At {window.Pixels.Width} x {window.Pixels.Height}, painted by {window.Painter}, "
            + $"in ms of {(WorkTimer.IsThreadTime ? "the painting thread's processor time" : "the clock")}. "
            + $"A ! marks a median above {MedianAim}, or a frame above {OpeningAim}.");
        var times = exhibits.SelectMany(exhibit => exhibit.Shots, Measure).ToArray();
        foreach (var kind in times.GroupBy(shot => shot.IsSheet).OrderBy(kind => kind.Key))
        {
            Console.WriteLine($"{(kind.Key ? "Sheets that only the gallery has" : "Screens of the game")}: {kind.Count()}");
            var lines = kind.GroupBy(shot => everyShot ? shot.Name : shot.Exhibit).Select(shots =>
                (Usual: shots.MaxBy(shot => shot.Median)!, Worst: shots.MaxBy(shot => shot.Worst)!));
            foreach (var (usual, worst) in lines.OrderByDescending(line => line.Usual.Median))
                Console.WriteLine($"  {usual.Exhibit,-15} median {Figure(usual.Median, MedianAim)} {usual.Name,-40} "
                    + $"worst {Figure(worst.Worst, OpeningAim)} {(everyShot ? "" : worst.Name)}".TrimEnd());
        }
    }

    public void Dispose() => window.Dispose();

    static string Figure(double milliseconds, double aim) => $"{milliseconds,5:f1}{(milliseconds > aim ? '!' : ' ')}";

    /// <summary>What misses an aim is run again, and the best counts: the code may have been new, or the machine busy.</summary>
    Times Measure(Exhibit exhibit, Shot shot)
    {
        var (median, worst) = (double.MaxValue, double.MaxValue);
        for (var run = 0; run < Runs && (median > MedianAim || worst > OpeningAim); run++)
        {
            var frames = Watch(shot);
            median = Math.Min(median, frames[Frames / 2]);
            worst = Math.Min(worst, frames[^1]);
        }
        return new(exhibit.Name, shot.Name, shot.IsSheet, median, worst);
    }

    /// <summary>From the shortest frame to the longest. The first one finds none of its pictures painted.</summary>
    double[] Watch(Shot shot)
    {
        var world = Gallery.Open(shot with { Show = () => ShowInRunningGame(shot) }, "EN", window.Pixels.Width);
        GC.Collect();       // the last shot's game, whose textures go with it
        GC.WaitForPendingFinalizers();
        return [.. Enumerable.Range(0, Frames).Select(_ => Frame(world)).Order()];
    }

    /// <summary>The very first picture of a game is painted whole; later ones leave what can wait to the next frames.</summary>
    void ShowInRunningGame(Shot shot)
    {
        window.Paint(World.Current.Get<Screen>().Draw);
        shot.Show();
    }

    /// <summary>A step and a picture, without the wait for the screen's refresh.</summary>
    double Frame(World world)
    {
        var timer = WorkTimer.Start();
        world.Step(Worlds.Frame);
        var waited = window.Paint(world.Get<Screen>().Draw);
        return timer.Milliseconds - (WorkTimer.IsThreadTime ? 0 : waited / 1e6);
    }

    sealed record Times(string Exhibit, string Name, bool IsSheet, double Median, double Worst);
}
