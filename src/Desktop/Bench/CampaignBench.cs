using Engine.Scene;
using Engine.Ui;
using Orvane.Bootstrap;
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
    Opening[] slowest = [];
    WorkTimer sinceLastFrame;
    string shown = "", line = "";
    int framesShown, pictures, openings, slowOpenings;
    long mostMemory;

    /// <param name="campaigns">One after the other in the same running game, each in a slot of its own: a leak shows in the second.</param>
    public void Print(int campaigns)
    {
        var game = HeadlessGame.Start(seed: 1);
        game.World.Get<Screen>().Resize(width, width * 9 / 16);
        NativeHeap.KeepSmall(game.World);
        GameStart.WarmUp().Wait();
        CodeWarmUp.Start().Wait();      // for a player both are done beside the logos, and a first picture has been painted
        Paint();
        sinceLastFrame = WorkTimer.Start();
        game.World.At(Stage.Drawing, Look);
        for (var slot = 1; slot <= campaigns; slot++)
        {
            var adventurer = new Adventurer(game, new((ulong)slot) { SideMissions = SideMissions.TwoAnEpisode, ClassMissions = true });
            adventurer.Begin(slot);
            Play(adventurer, slot);
            CreditsManager.Instance.Close();
            game.RunUntil(() => !Adventurer.SeesCredits && MainMenuManager.SingletonInScene);
        }

        Console.WriteLine(
            $"{slowOpenings} of {openings} frames of opening screens took more than {ScreenBench.OpeningAim} ms. The slowest:");
        foreach (var (screen, step, painting) in slowest)
            Console.WriteLine($"  {step + painting,4:f0} ms, {painting,4:f0} of them painting: {screen}");
    }

    public void Dispose() => surface.Dispose();

    void Play(Adventurer adventurer, int campaign)
    {
        for (var episode = 1; !Adventurer.SeesCredits; episode++)
        {
            mostMemory = 0;
            sinceLastFrame = WorkTimer.Start();
            adventurer.PlayUntil(() => adventurer.Chronicle.Episodes.Count > episode || Adventurer.SeesCredits);
            var atEnd = Environment.WorkingSet >> 20;
            var living = GC.GetTotalMemory(forceFullCollection: true) / (float)(1 << 20);
            Console.WriteLine($"Campaign {campaign}, episode {episode}: {atEnd} MB at its end, {mostMemory >> 20} MB at most; "
                + $"{living:f1} MB of living objects; {pictures} pictures so far");
        }
    }

    /// <summary>Keeps the slowest openings, and no others, or the bench would measure its own list.</summary>
    void NoteOpening(Opening frame)
    {
        openings++;
        if (frame.Total > ScreenBench.OpeningAim) slowOpenings++;
        slowest = [.. slowest.Append(frame).OrderByDescending(one => one.Total).Take(SlowestShown)];
    }

    void Look()
    {
        var step = sinceLastFrame.Milliseconds;
        var game = GameManager.Instance;
        var said = ChatManager.Instance.UI.Line;
        var screen = $"{game.ActiveManager?.GetType().Name} {game.ActiveSubManager?.GetType().Name} "
            + $"in {ScenarioManager.Instance.CurrentScenarioId}";
        framesShown = screen == shown ? framesShown + 1 : 0;
        if (framesShown < OpeningFrames) NoteOpening(new(screen, step, Paint()));
        else if (framesShown % FramesBetweenPictures == 0 || said != line) Paint();
        shown = screen;
        line = said;
        sinceLastFrame = WorkTimer.Start();
    }

    double Paint()
    {
        var milliseconds = WorkTimer.Measure(() => World.Current.Get<Screen>().Draw(surface.Canvas));
        mostMemory = Math.Max(mostMemory, Environment.WorkingSet);
        pictures++;
        return milliseconds;
    }

    sealed record Opening(string Screen, double Step, double Painting)
    {
        public double Total => Step + Painting;
    }
}
