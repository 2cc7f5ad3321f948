using Engine.Scene;
using Engine.Ui;

namespace Tests;

/// <summary>A headless table at which stories are played as a player would: read, click, choose, type.</summary>
public sealed class StoryTable
{
    const double FrameTime = 0.1;

    /// <summary>Seconds of game time. Nobody waits longer for something to happen.</summary>
    const double Patience = 30, LongestFight = 600;

    readonly List<string> errors;
    readonly Player player;

    public StoryTable(ulong seed = 1)
    {
        World = HeadlessGame.Start(seed, startModule: Module.Story).World;
        player = new(World);
        errors = [.. World.Errors()];
        World.LogBuffer.Written += line =>
        {
            if (line.Level == LogLevel.Error) errors.Add(line.Text);
        };
    }

    public World World { get; }
    public IReadOnlyList<string> Errors => errors;

    /// <summary>What is being said, without colour markup.</summary>
    public string Line => new RichText(ChatManager.Instance.UI.Line, plain: false).Letters;

    /// <summary>What can be answered; nothing while nobody asks.</summary>
    public string[] Answers => !ChoiceManager.Instance.IsOpen ? []
        : [.. ChoiceManager.Instance.Choice!.Choices.OfType<ChoiceInfo>()
            .Select(choice => new RichText(choice.answer, plain: false).Letters)];

    public bool WantsName => World.FindAll<TextInputUI>().Any(input => input.IsOpen);
    public bool WantsMaster => DungeonMasterManager.Instance.OnDoneAction != null;
    public bool WantsPlayers => GameManager.Instance.CurrentModule == Module.ChraracterCreation;
    public bool WantsAnything => Answers.Length > 0 || WantsName || WantsMaster || WantsPlayers;

    public bool IsOver => !StoryManager.Instance.HasStoryPlaying || Adventurer.SeesCredits;
    public string Story => StoryManager.Instance.CurrentFlowchart is { } flowchart ? StoryManager.IdOf(flowchart) : "";

    /// <summary>Reads on, line after line, until something is true.</summary>
    public void ReadUntil(Func<bool> reached, string what)
    {
        var last = "";
        var since = World.Clock.Time;
        while (!reached())
        {
            if (Line != last) (last, since) = (Line, World.Clock.Time);
            if (World.Clock.Time - since > Patience || (IsOver && World.Clock.Time - since > 2))
                throw new TimeoutException(
                    $"Waiting for {what}, nothing happens any more after \"{last}\" in {Story}, block {Block}. "
                    + $"Errors: {string.Join("; ", errors)}");
            if (StoryManager.Instance.WaitingChatInput) Click();
            else if (LootManager.Instance.UI.IsOpen || MissionStartManager.Instance.UI.IsOpen) player.ClickBeside();
            else if (TravelEventManager.Instance.UI.IsOpen) AnswerEvent();
            else if (ModuleChoiceManager.Instance.UI.IsOpen) ClickFirstOf(["GENERAL-OK", "HEAVY"]);
            else FollowLesson();
            World.Step(FrameTime);
        }
    }

    public void Click() => player.Press();

    public void Choose(string answer)
    {
        ReadUntil(() => ChoiceManager.Instance.UI.TakesAnswers, "the answers");
        player.Click(ChoiceManager.Instance.UI.Buttons.ElementAt(Array.IndexOf(Answers, answer)));
    }

    public void Type(string words)
    {
        player.Type(words);
        player.Press(Key.Enter);
    }

    public void MakeMaster(string name)
    {
        DungeonMasterManager.Instance.UI.DMName = name;
        DungeonMasterManager.Instance.OnClickDone();
    }

    /// <summary>What character creation will do: it lets the story go on once enough players have sat down.</summary>
    public void SitDown(params string[] names)
    {
        for (var i = 0; i < names.Length; i++) StoryPreview.Seat(names[i], Chairs.All[i + 1]);
        StoryManager.Instance.ContinueCurrentStory();
    }

    /// <summary>As many sit down as the story asks for.</summary>
    public void FillChairs()
    {
        StoryPreview.SeatUpTo(StoryPrefs.GetInt(StoryFlags.NeededPlayers));
        StoryManager.Instance.ContinueCurrentStory();
    }

    /// <summary>Presses whichever button of a ship-power battle the story waits for, and closes its result.</summary>
    void FollowLesson()
    {
        if (SpaceCombatManager.Instance is { IsFighting: true, PlayerSpaceship: var ship } && DuelTactics.NextButton(ship) is { } next)
            player.TryClick(next);
        if (GameManager.Instance.ActiveManager is not SpaceBattleTutorialManager lesson) return;
        if (GameManager.Instance.ActiveSubManager != null) player.ClickBeside();
        else if (lesson.AwaitedButton is { } awaited) player.Click(awaited);
    }

    void AnswerEvent() => ClickFirstOf(Enum.GetNames<BaseAttribute>().Select(name => "answer " + name));

    void ClickFirstOf(IEnumerable<string> names)
    {
        if (names.FirstOrDefault(player.CanClick) is { } name) player.Click(name);
    }

    /// <summary>Heroes who can't lose hit whoever is in reach; then the result and the loot are clicked away.</summary>
    public void WinFight()
    {
        var battle = GroundCombatManager.Instance;
        ReadUntil(() => GameManager.Instance.ActiveManager == battle, "the fight");
        for (var end = World.Clock.Time + LongestFight; !battle.Result.PlayerWin || IsOver; World.Step(FrameTime))
        {
            Assert.True(World.Clock.Time < end, "The story does not go on after the fight.");
            if (!battle.IsInCombat) player.ClickBeside();
            else if (battle.AwaitsOrder) battle.OnTargetClick(battle.FightersRight.First(enemy => enemy.Selectable));
            foreach (var hero in battle.FightersLeft) hero.HP = hero.Attributes.MaxHP;
        }
    }

    string? Block => StoryManager.Instance.CurrentFlowchart?.ExecutingBlocks.FirstOrDefault()?.Name;
}
