using Engine.Scene;
using Engine.Ui;
using Orvane.Core;
using Orvane.DevTools.Autoplay;
using Orvane.Scenario;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// An <see cref="Adventurer"/> plays a whole campaign, and every new screen and line of it is painted by the processor. Tells what
/// the game holds in memory after each episode, and the slowest frames in which a screen opened.
/// </summary>
sealed class CampaignBench(int width) : IDisposable
{
    /// <summary>Pictures in a row of a screen that has opened, so that it comes to rest and gets its exact textures.</summary>
    const int OpeningFrames = 4;

    const int FramesBetweenPictures = 25, SlowestShown = 12;

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(width, width * 9 / 16, SKColorType.Bgra8888, SKAlphaType.Opaque));
    readonly List<(string Screen, double Step, double Painting)> openings = [];
    WorkTimer sinceLastFrame;
    string shown = "", line = "";
    int framesShown, pictures;
    long mostMemory;

    public void Print()
    {
        var habits = new Habits(1) { SideMissions = SideMissions.TwoAnEpisode, ClassMissions = true };
        var game = HeadlessGame.Start(habits.Seed);
        game.World.Get<Screen>().Resize(width, width * 9 / 16);
        NativeHeap.KeepSmall(game.World);
        var adventurer = new Adventurer(game, habits);
        adventurer.Begin();
        game.World.At(Stage.Drawing, Look);
        for (var episode = 1; !Adventurer.SeesCredits; episode++)
        {
            (mostMemory, sinceLastFrame) = (0, WorkTimer.Start());
            adventurer.PlayUntil(() => adventurer.Chronicle.Episodes.Count > episode || Adventurer.SeesCredits);
            Console.WriteLine($"Episode {episode}: {Environment.WorkingSet >> 20} MB at its end, {mostMemory >> 20} MB at most; "
                + $"{GC.GetTotalMemory(forceFullCollection: true) >> 20} MB of living objects; {pictures} pictures so far");
        }

        var slow = openings.Count(frame => frame.Step + frame.Painting > ScreenBench.OpeningAim);
        Console.WriteLine($"{slow} of {openings.Count} frames of opening screens took more than {ScreenBench.OpeningAim} ms. The slowest:");
        foreach (var (screen, step, painting) in openings.OrderByDescending(frame => frame.Step + frame.Painting).Take(SlowestShown))
            Console.WriteLine($"  {step + painting,4:f0} ms, {painting,4:f0} of them painting: {screen}");
    }

    public void Dispose() => surface.Dispose();

    void Look()
    {
        var (step, game, said) = (sinceLastFrame.Milliseconds, GameManager.Instance, ChatManager.Instance.UI.Line);
        var screen = $"{game.ActiveManager?.GetType().Name} {game.ActiveSubManager?.GetType().Name} "
            + $"in {ScenarioManager.Instance.CurrentScenarioId}";
        framesShown = screen == shown ? framesShown + 1 : 0;
        if (framesShown < OpeningFrames) openings.Add((screen, step, Paint()));
        else if (framesShown % FramesBetweenPictures == 0 || said != line) Paint();
        (shown, line, sinceLastFrame) = (screen, said, WorkTimer.Start());
    }

    double Paint()
    {
        var milliseconds = WorkTimer.Measure(() => World.Current.Get<Screen>().Draw(surface.Canvas));
        mostMemory = Math.Max(mostMemory, Environment.WorkingSet);
        pictures++;
        return milliseconds;
    }
}
