using Engine.Content;
using Engine.Scene;
using Engine.Storage;
using Engine.Ui;
using Orvane.DevTools.Autoplay;
using Orvane.GameDebug;

namespace Orvane.DevTools;

/// <summary>
/// Plays a story without a window and takes a picture of every line and every question, twelve to a sheet,
/// so that a writer can see whether the stage shows what is said. Its battles are won at once.
/// </summary>
public sealed class Storyboard
{
    const double SecondsOfBattle = 4, MostSeconds = 3600;

    readonly World world = new();
    readonly StorySheets sheets;
    readonly int heroes, answer;
    CommandSkeinChat? lesson;

    Storyboard(StorySheets sheets, int heroes, int answer, string language)
    {
        (this.sheets, this.heroes, this.answer) = (sheets, heroes, answer);
        world.Provide(new DataFolder("data", new MemoryDisk()));
        world.Get<Screen>().Resize(StorySheets.Width, StorySheets.Height);
        GameScene.Register(world, Module.Story);
        world.Scenes.Load(GameScene.Name);
        world.Pass(StorySheets.SettlingSeconds);
        Texts.Language = language;
    }

    static bool IsInBattle => GameManager.Instance.ActiveManager is GroundCombatManager or SpaceCombatManager;

    /// <summary>A battle of the story has not given the table back yet.</summary>
    static bool AwaitsVictory => Enum.GetValues<MissionGroup>()
        .Any(group => MissionManager.Instance.GetMissionFromGroup(group) is { WinBattleBlock.Length: > 0 });

    /// <summary>Writes the sheets and the single pictures. Answers what the log complained about.</summary>
    /// <param name="answer">Which answer is taken at every question, from 1; the last one where there are fewer.</param>
    /// <param name="flags">What happened before, as "flag=value".</param>
    public static string[] Shoot(
        string id, string folder, int heroes = 4, int answer = 1, string language = "EN", IEnumerable<string>? flags = null)
    {
        var board = new Storyboard(new(id, folder), heroes, answer, language);
        board.Play(id, flags);
        board.sheets.FinishSheet();
        return board.world.Errors();
    }

    void Play(string id, IEnumerable<string>? flags)
    {
        var story = StoryManager.Instance;
        StoryPreview.Play(id, "", heroes, flags: flags);
        while ((story.HasStoryPlaying || AwaitsVictory) && world.Clock.Time < MostSeconds)
        {
            if (story.WaitingChatInput) ReadLine();
            else if (ChoiceManager.Instance.IsOpen) Choose();
            else if (world.FindAll<TextInputUI>().Any(input => input.IsOpen)) AcceptName();
            else if (DungeonMasterManager.Instance.OnDoneAction != null) StoryPreview.SeatMaster();
            else if (GameManager.Instance.CurrentModule == Module.ChraracterCreation) SitDown();
            else if (LootManager.Instance.UI.IsOpen || ResultManager.Instance.UI.IsOpen || MissionStartManager.Instance.UI.IsOpen)
                ClickOn();
            else if (GroundCombatSetupManager.Instance.UI.IsOpen) StrikeOffTargets(id);
            else if (new Player(world).Find("GENERAL-OK") is { } notice) Confirm(notice);
            else if (IsInBattle && !story.HasStoryPlaying) WinBattle();
            else if (SpaceCombatManager.Instance.IsFighting) TakeLesson();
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
        input.ReportPointer(StorySheets.Width / 2f, StorySheets.Height * .95f);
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

    void Confirm(Node button)
    {
        TakePicture();
        new Player(world).TryClick(button);
    }

    /// <summary>The fights that the player would set up count as won.</summary>
    static void StrikeOffTargets(string id)
    {
        var missions = MissionManager.Instance;
        var mission = Enum.GetValues<MissionGroup>().Select(missions.GetMissionFromGroup).First(one => one?.EnemiesToDefeat is [_, ..])!;
        var winBlock = mission.WinBattleBlock ?? "";
        (mission.EnemiesToDefeat, mission.WinBattleBlock) = ([], "");
        GroundCombatSetupManager.Instance.CloseWindow();
        StoryManager.Instance.StartScriptSkein(id, winBlock);
    }

    void SitDown()
    {
        StoryPreview.SeatUpTo(Math.Max(heroes, StoryPrefs.GetInt(StoryFlags.NeededPlayers)));
        StoryManager.Instance.ContinueCurrentStory();
    }

    void TakePicture()
    {
        world.Pass(StorySheets.SettlingSeconds);
        sheets.TakePicture(world);
    }

    /// <summary>Does what the line in the duel asks for, once it has its picture.</summary>
    void TakeLesson()
    {
        var line = StoryManager.Instance.CurrentLine;
        if (line != null && line != lesson)
        {
            ChatManager.Instance.Writer.NextLine();
            TakePicture();
        }
        lesson = line;
        DuelTactics.NextButton(SpaceCombatManager.Instance.PlayerSpaceship)?.OnPointerClick();
    }

    void WinBattle()
    {
        world.Pass(SecondsOfBattle);
        if (!StoryManager.Instance.HasStoryPlaying) ConsoleWords.EndBattle(won: true);
    }
}
