using Engine.Content;
using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>
/// Plays the campaign without a script, with nothing but mouse and keyboard. It looks at what is on the screen, and lets
/// the class that knows that screen do one thing there. It throws when it gets nowhere, or when the game logs an error.
/// </summary>
public sealed class Adventurer
{
    /// <summary>Seconds of game time in which no mission moves on, lost fights included.</summary>
    const double Patience = 4000;

    /// <summary>Seconds without anything to click.</summary>
    const double LongestWait = 120;

    const int FramesBetweenIdleClicks = 3;

    readonly HeadlessGame game;
    readonly Habits habits;
    readonly Chance chance;
    readonly Hands hands;
    readonly Breaks breaks;

    /// <summary>From what lies on top to what lies below.</summary>
    readonly IScreenPlay[] screens;

    public Adventurer(HeadlessGame game, Habits habits)
    {
        (this.game, this.habits, chance) = (game, habits, new Chance(habits.Seed));
        hands = new(game, habits.TakesItsTime ? Worlds.Frame : Hands.LongestFrame, habits.WordsPerMinute);
        Agenda = new(habits, chance, Chronicle);
        breaks = new(chance, Chronicle);
        Fate = new(habits.Seed, chance, Chronicle);
        var sheets = new SheetPlay(hands, new Outfitter(chance));
        screens =
        [
            new DialoguePlay(hands, chance), new CreationPlay(hands, chance), new BattlePlay(hands, habits, Chronicle),
            new LineUpPlay(hands), sheets, new DecorationPlay(hands), new TradePlay(hands), new ComposerPlay(hands, Agenda),
            new HubPlay(hands, Agenda, sheets, Chronicle), new MapPlay(hands, chance, Agenda, Chronicle),
        ];
        SitDown();
    }

    public Chronicle Chronicle { get; } = new();
    public Agenda Agenda { get; }
    internal Fate Fate { get; }

    public static bool IsAtHub => Game.ActiveManager is HUBManager { UI.IsOpen: true } && !SaveManager.Instance.IsWaiting;
    public static bool SeesCredits => CreditsManager.SingletonInScene && CreditsManager.Instance.UI.IsOpen;
    public static string Objective => MissionManager.Instance.MainMission?.CurrentObjective ?? "";

    static GameManager Game => GameManager.Instance;

    /// <summary>Goes from the title into a slot, be it empty or not.</summary>
    public void Begin(int slot = 1)
    {
        hands.Player.ChooseSlot($"slot {slot}");
        hands.Player.Click("start");
        game.RunUntil(() => StoryManager.Instance.HasStoryPlaying);
    }

    public void QuitAndContinue()
    {
        hands.Note("quit");
        game.Restart(Module.Default, seed: (ulong)chance.Int(0, int.MaxValue));
        SitDown();
        Begin();
    }

    /// <summary>Leaves for the title, by clicks. Answers whether the pause menu could be opened.</summary>
    public bool LeaveByMenu()
    {
        if (!hands.Try("pause")) return false;
        game.RunUntil(() => hands.Try("SETTING-MENU-BUTTON-RETURN_MENU"));
        game.RunUntil(() => Game.ActiveManager is MainMenuManager);
        return true;
    }

    /// <summary>The credits lead to the title, and from there the same campaign goes on.</summary>
    void CloseCredits()
    {
        game.RunUntil(() => hands.Try("close credits"));
        game.RunUntil(() => Game.ActiveManager is MainMenuManager);
        Begin();
    }

    public void PlayUntil(Func<bool> reached)
    {
        var (progress, movedAt, actedAt) = (Chronicle.Progress, Chronicle.Seconds, Chronicle.Seconds);
        while (!reached())
        {
            if (progress != Chronicle.Progress) (progress, movedAt) = (Chronicle.Progress, Chronicle.Seconds);
            if (game.UnannouncedErrors.FirstOrDefault() is { } error) throw Complaint("The log has an error: " + error);
            if (Chronicle.Seconds - movedAt > Patience) throw Complaint("No mission moves on.");
            if (Chronicle.Seconds - actedAt > LongestWait) throw Complaint("There is nothing to do.");

            if (SeesCredits) CloseCredits();
            if (habits.TakesBreaks && breaks.IsDue()) QuitAndContinue();
            if (habits.IsFated) Fate.Look();
            var (deeds, frame) = (hands.Deeds, game.World.Clock.Frame);
            if (Array.Find(screens, screen => screen.IsShown) is { } shown) shown.Act();
            else if (frame % FramesBetweenIdleClicks == 0) hands.Player.ClickBeside();       // for popups and results
            if (hands.Deeds != deeds) actedAt = Chronicle.Seconds;
            if (habits.TakesItsTime) game.Pass(chance.Float(.4f, 1.6f));
            if (game.World.Clock.Frame == frame) hands.Rest();
        }
    }

    void SitDown()
    {
        Texts.Language = habits.Language;
        Chronicle.Watch(game.World);
    }

    StuckException Complaint(string what) => new(
        $"{what}\nAt {Objective}, going to {Agenda.Goal}, in {Game.ActiveManager} and {Game.ActiveSubManager}, "
        + $"at {RestingPoint.Here}, level {CharacterManager.Instance.GetAverageCharactersLevel()}.\n"
        + $"Last stories: {string.Join(", ", Chronicle.Stories.TakeLast(5))}\nLast said: {ChatManager.Instance.UI.Line}\n"
        + $"Last done: {string.Join(", ", hands.LastDeeds)}\nOffered: {string.Join(", ", hands.Player.Offered.Select(node => node.Name))}");
}

/// <summary>An adventurer gets no further; the message tells where, and what it did last.</summary>
public sealed class StuckException(string message) : Exception(message);

/// <summary>Knows how one kind of screen is played.</summary>
interface IScreenPlay
{
    bool IsShown { get; }

    /// <summary>Does one thing there, or nothing if it is better to wait.</summary>
    void Act();
}
