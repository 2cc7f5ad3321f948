using Engine.Scene;
using Engine.Storage;
using Engine.Ui;
using Orvane.Bootstrap;
using Orvane.Core;
using Orvane.DevTools.Autoplay;
using Orvane.DungeonMaster;
using Orvane.Inventory;
using Orvane.Mission;
using Orvane.SpaceBattle.Tutorial;
using SkiaSharp;

namespace Orvane.DevTools;

/// <summary>
/// Plays a story without a window and takes a picture of every line and every question, twelve to a sheet,
/// so that a writer can see whether the stage shows what is said.
/// </summary>
public sealed class Storyboard
{
    const int Columns = 3, Rows = 4, Width = 1280, Height = 720, Shrink = 2;

    /// <summary>By then whoever came in with a line has faded in.</summary>
    const double SettlingSeconds = 1.2, MostSeconds = 3600;

    readonly World world = new();
    readonly List<SKImage> pictures = [];
    readonly int heroes, answer;

    Storyboard(int heroes, int answer)
    {
        (this.heroes, this.answer) = (heroes, answer);
        world.Provide(new DataFolder("data", new MemoryDisk()));
        world.Get<Screen>().Resize(Width, Height);
        GameScene.Register(world, Module.Story);
        world.Scenes.Load(GameScene.Name);
        world.Pass(SettlingSeconds);
    }

    /// <summary>Writes the sheets and the single pictures. Answers what the log complained about.</summary>
    /// <param name="answer">Which answer is taken at every question, from 1; the last one where there are fewer.</param>
    public static List<string> Shoot(string id, string folder, int heroes = 4, int answer = 1)
    {
        var board = new Storyboard(heroes, answer);
        board.Play(id);
        foreach (var (number, picture) in board.pictures.Index())
            Screenshot.Save(picture, Path.Combine(folder, "lines", $"{id} {number + 1:000}.png"));
        foreach (var (number, some) in board.pictures.Chunk(Columns * Rows).Index())
        {
            using var sheet = Sheet(some);
            Screenshot.Save(sheet, Path.Combine(folder, $"{id} {number + 1:00}.png"));
        }
        return [.. board.world.Errors()];
    }

    void Play(string id)
    {
        var story = StoryManager.Instance;
        StoryPreview.Play(id, "", heroes);
        while (story.HasStoryPlaying && world.Clock.Time < MostSeconds)
        {
            if (story.WaitingChatInput) ReadLine();
            else if (ChoiceManager.Instance.IsOpen) Choose();
            else if (world.FindAll<TextInputUI>().Any(input => input.IsOpen)) AcceptName();
            else if (DungeonMasterManager.Instance.OnDoneAction != null) StoryPreview.SeatMaster();
            else if (GameManager.Instance.CurrentModule == Module.ChraracterCreation) SitDown();
            else if (LootManager.Instance.UI.IsOpen || ResultManager.Instance.UI.IsOpen || MissionStartManager.Instance.UI.IsOpen)
                ClickOn();
            else (GameManager.Instance.ActiveManager as SpaceBattleTutorialManager)?.AwaitedButton?.OnPointerClick();
            world.Step(Worlds.Frame);
        }
    }

    void ReadLine()
    {
        ChatManager.Instance.Writer.NextLine();
        ClickOn();
    }

    void ClickOn()
    {
        TakePicture();
        var input = world.Get<Input>();
        input.ReportPointer(Width / 2f, Height * .95f);
        input.ReportPress();
        input.ReportRelease();
        world.Step(Worlds.Frame);
    }

    void Choose()
    {
        TakePicture();
        var offered = ChoiceManager.Instance.Choice!.Choices.OfType<ChoiceInfo>().ToArray();
        ChoiceManager.Instance.OnClickOption(offered[Math.Clamp(answer, 1, offered.Length) - 1]);
    }

    void AcceptName()
    {
        TakePicture();
        world.Get<Input>().ReportKey(Key.Enter);
        world.Get<Input>().ReportKeyUp(Key.Enter);
        world.Step(Worlds.Frame);
    }

    void SitDown()
    {
        StoryPreview.SeatUpTo(Math.Max(heroes, StoryPrefs.GetInt(StoryFlags.NeededPlayers)));
        StoryManager.Instance.ContinueCurrentStory();
    }

    void TakePicture()
    {
        world.Pass(SettlingSeconds);
        pictures.Add(Screenshot.Take(world));
    }

    static SKImage Sheet(SKImage[] some)
    {
        const int Wide = Width / Shrink, High = Height / Shrink, Gap = 4;
        using var surface = SKSurface.Create(new SKImageInfo(Columns * (Wide + Gap), Rows * (High + Gap)));
        foreach (var (i, picture) in some.Index())
            surface.Canvas.DrawImage(picture, SKRect.Create(i % Columns * (Wide + Gap), i / Columns * (High + Gap), Wide, High),
                new SKSamplingOptions(SKFilterMode.Linear));
        return surface.Snapshot();
    }
}
