using Engine.Content;
using Engine.Flow;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using Monitor = Orvane.UI.Monitor;

namespace Orvane.Mission;

/// <summary>
/// Tells the stories, one at a time. A story is a flowchart below "Story/"; it runs until no block of it executes any
/// more. Jumps inside of a story start it anew at another block, so what must outlive a jump lives in the story flags.
/// </summary>
public sealed partial class StoryManager : Singleton<StoryManager>, IChairClickHandler
{
    public const string StoryPath = "Story/";
    const string EntryBlock = "Start";

    /// <summary>More story starts than this in one frame count as an endless loop.</summary>
    const int MostStartsAtOnce = 200;

    readonly List<Flowchart> replaced = [];

    /// <summary>By story, the entry block that was drawn last.</summary>
    readonly Dictionary<string, string> lastEntries = [];

    Action? onFinishStory;
    bool canContinueText, fastGame;
    long startFrame;
    int starts;

    public Flowchart? CurrentFlowchart { get; set; }

    /// <summary>Where a story goes on that has ended itself to make way for a battle.</summary>
    public (string Block, string Flowchart) Bookmark { get; set; } = ("", "");

    /// <summary>A line stands in the balloon, and the story goes on with the player's click.</summary>
    public bool WaitingChatInput { get; set; }

    /// <summary>A story with an open question is still playing, although none of its blocks has anything left to do.</summary>
    public bool HasStoryPlaying => CurrentFlowchart is { HasExecutingBlocks: true } || ChoiceManager.Instance.IsOpen;

    /// <summary>A story is playing, and has not given the game to the player for a while.</summary>
    public bool HoldsTheTable => HasStoryPlaying && ActiveCommand is not IReleasesTheTable;

    /// <summary>It waits for somebody to take a chair.</summary>
    public bool AwaitsPlayers => HasStoryPlaying && GameManager.Instance.CurrentModule == Module.ChraracterCreation;

    /// <summary>What is being said, if anything is.</summary>
    public CommandSkeinChat? CurrentLine => ActiveCommand is CommandSkeinChat { IsSaid: true } line ? line : null;

    Command? ActiveCommand => CurrentFlowchart?.ExecutingBlocks.FirstOrDefault()?.ActiveCommand;

    /// <summary>Only the developer console reads it; every frame switches it on again.</summary>
    public bool EnableFastMode { get; set; }

    /// <summary>For developers: time runs three times as fast, and lines need no click.</summary>
    public bool FastGame
    {
        get => fastGame;
        set
        {
            fastGame = value;
            World.Clock.TimeScale = value ? 3 : 1;
            Log.Info(value ? "Fast mode" : "Normal mode");
        }
    }

    /// <summary>The id of the story that a running copy belongs to.</summary>
    public static string IdOf(Flowchart flowchart) => IdOf(flowchart.Owner.Name);

    public static string IdOf(string copy) => copy.Split('(')[0];

    /// <summary>The file of a story: "EP1_A_01" lies in the folder "EP1".</summary>
    public static string PathOf(string missionId) => $"{StoryPath}{missionId.Split('_')[0]}/{missionId}";

    public static bool Exists(string missionId) => ContentFolder.Shipped.Find(PathOf(missionId)) != null;

    /// <summary>
    /// Starts a story at a block, or without one at any of its entry blocks. Its first commands run inside the call.
    /// The story that was running is left; without a callback of its own the new one inherits that of the old one.
    /// </summary>
    /// <param name="randomStart">Makes no difference: among several entry blocks one is always drawn.</param>
    /// <param name="npcTalk">Makes no difference: a talk runs like every other story.</param>
    public void StartScriptSkein(
        string missionId, string blockName = "", Action? onFinish = null, bool keepNPC = false,
        bool randomStart = true, bool npcTalk = false)
    {
        HUBManager.Instance.CloseCurrentHUB();
        CharacterSheetManager.Instance.CloseWindow();       // it may have been opened under way
        StopSequences();
        GameManager.Instance.CurrentModule = Module.Story;
        if (!keepNPC) DisableNPCs();
        Clean();
        StoryPrefs.SetBool(StoryFlags.HasEnergy, CharacterManager.Instance.MainCharacters.Exists(hero => hero.HasEnergy));
        Run(StartStorySkein(missionId, blockName is null or "" ? EntryBlock : blockName, onFinish));
    }

    /// <summary>Lets a story go on that handed over to somebody else and waits.</summary>
    public void ContinueCurrentStory()
    {
        MessageBoxManager.Instance.CloseFixMessage();
        GameManager.Instance.CurrentModule = Module.Story;
        ContinueActiveCommand();
    }

    /// <summary>Restarts a story at another of its blocks.</summary>
    public void JumpTo(Flowchart flowchart, string blockName) => StartScriptSkein(IdOf(flowchart), blockName, keepNPC: true);

    /// <summary>Goes where the chosen answer leads. Whoever gave it learns from it.</summary>
    public void GetChoice()
    {
        var choice = ChoiceManager.Instance;
        choice.OnChoiceEnterAction = null;
        if (choice.OptionSelected is not { } option || choice.Choice is not { } asked) return;
        if (option.Character is { } speaker && !choice.YesNoOption)
        {
            StoryPrefs.SetBool(StoryFlags.AnswersExplained, true);
            StoryPrefs.SetString(StoryFlags.Answerer(option.attribute), speaker.Base.CharacterName ?? "");
            CharacterManager.Instance.GiveXP(speaker, ChoiceRules.Experience, quest: false);
        }
        StartScriptSkein(IdOf(asked.Flowchart), option.block?.Name ?? "", keepNPC: true);
        Run(ShowXPVisual());
    }

    public void Clean()
    {
        WaitingChatInput = canContinueText = false;
        ChatManager.Instance.CleanChat();
    }

    public void Reset()
    {
        DisableNPCs();
        Clean();
    }

    /// <summary>The writer has typed the whole line.</summary>
    public void OnChatTextCompletes() => canContinueText = true;

    /// <summary>Keeps clicks to itself: nobody looks at a character sheet while a story is told, or sits down unasked.</summary>
    public bool OnChairClick(ChairTable chair)
    {
        if (HasStoryPlaying) World.Get<UiSounds>().Play(UiSounds.Cancel);
        return HasStoryPlaying;
    }

    protected override void OnBegin()
    {
        foreach (var hook in Subtypes.CreateAll<StoryHook>()) Owner.Add(hook);
    }

    protected override void OnActivated() => Texts.LanguageChanged.Add(Reword);
    protected override void OnDeactivated() => Texts.LanguageChanged.Remove(Reword);

    protected override void OnFrame()
    {
        EnableFastMode = true;
        ForgetFinished();
        CheckChatProgression();
    }

    IEnumerator<Wait> StartStorySkein(string missionId, string blockName, Action? onFinish)
    {
        onFinishStory = onFinish ?? onFinishStory;
        if (CurrentFlowchart != null) replaced.Add(CurrentFlowchart);
        CurrentFlowchart = null;
        if (IsEndlessLoop())
        {
            Log.Error($"Story {missionId} jumps in a circle at block \"{blockName}\".");
            yield return Wait.Frame;
        }

        Log.Info($"Starting mission: {missionId}\nBlock: {blockName}");
        CurrentFlowchart = Find(missionId);
        if (CurrentFlowchart == null) Log.Error($"There is no story {missionId}.");
        else if (ChooseBlock(CurrentFlowchart, blockName) is { } block) CurrentFlowchart.ExecuteBlock(block);
        else Log.Error($"Story {missionId} has no block \"{blockName}\".");

        do yield return Wait.Frame;
        while (HasStoryPlaying);
        Finish();
    }

    void Finish()
    {
        GameManager.Instance.CurrentModule = Module.None;
        ChatManager.Instance.UI.RaycastLayer.Active = false;
        AudioManager.Instance.EndStorySounds();
        CurrentFlowchart?.Owner.Destroy();
        CurrentFlowchart = null;
        foreach (var flowchart in replaced) flowchart.Owner.Destroy();
        replaced.Clear();

        var finished = onFinishStory;
        onFinishStory = null;       // first, so that a story started by the callback keeps its own
        finished?.Invoke();
        SaveManager.Instance.SaveEverything();
    }

    /// <summary>Whoever changes the language in the middle of a story may not have understood what is on the screen.</summary>
    void Reword()
    {
        if (!HasStoryPlaying) return;
        if (ChoiceManager.Instance.IsOpen) ChoiceManager.Instance.Reword();
        else if (CurrentLine is { } line)
        {
            line.Say();
            ChatManager.Instance.Writer.NextLine();
        }
    }

    /// <summary>The talks that belong to a kind of planet are called just like it, so their name tells no folder.</summary>
    Flowchart? Find(string missionId)
    {
        var stories = World.Get<Flowcharts>();
        return stories.Instantiate(PathOf(missionId), Owner)
            ?? stories.Instantiate(StoryPath + NPCTalkManager.MISSON_PATH + missionId, Owner);
    }

    Block? ChooseBlock(Flowchart flowchart, string blockName)
    {
        if (blockName != EntryBlock) return flowchart.FindBlock(blockName);
        var entries = flowchart.Blocks.Where(block => block.Name.Contains(EntryBlock)).ToArray();
        if (entries.Length == 0) return null;
        var chosen = World.Dice.Pick(entries);
        if (lastEntries.GetValueOrDefault(IdOf(flowchart)) == chosen.Name)     // nobody wants to hear the same twice running
            chosen = entries[(Array.IndexOf(entries, chosen) + 1) % entries.Length];
        lastEntries[IdOf(flowchart)] = chosen.Name;
        Log.Info($"Starting random block: {chosen.Name}");
        return chosen;
    }

    bool IsEndlessLoop()
    {
        if (startFrame != World.Clock.Frame) (startFrame, starts) = (World.Clock.Frame, 0);
        return ++starts > MostStartsAtOnce;
    }

    /// <summary>A story that was jumped away from lives on until its last commands are done.</summary>
    void ForgetFinished() => replaced.RemoveAll(flowchart =>
    {
        if (flowchart.HasExecutingBlocks || flowchart.Commands.Any(command => command is DelayedCommand { IsPending: true })) return false;
        flowchart.Owner.Destroy();
        return true;
    });

    /// <summary>
    /// The first click completes a line that is still being typed, the next one goes on.
    /// Space and Enter count as clicks; clicks in the pause menu or in a form don't.
    /// </summary>
    void CheckChatProgression()
    {
        if (SettingsManager.Instance.SettingsOpened || !WaitingChatInput || CurrentFlowchart is not { HasExecutingBlocks: true }) return;
        if (CutsceneManager.Instance.HasJustEnded) return;
        var keyboard = ShortcutManager.Instance;
        if (keyboard.BlockInput || !(fastGame || IsClicked || keyboard.ContinueWentDown(CanvasOrder.CHAT))) return;

        ChatManager.Instance.Writer.NextLine();
        if (!canContinueText) return;
        WaitingChatInput = canContinueText = false;
        ChatManager.Instance.StopCharTalk();
        ContinueActiveCommand();
    }

    /// <summary>
    /// A click on a button belongs to that button, even if it has closed its window since. The heroes' monitors do
    /// nothing during a story, so a click on one of them advances it.
    /// </summary>
    bool IsClicked => World.Get<Input>().PointerWentDown
        && (World.Get<Pointer>().Pressed is not TouchableButton button || button is Monitor
            || button.GetAbove<IExplainedByStories>() != null);

    void ContinueActiveCommand() => ActiveCommand?.Continue();

    IEnumerator<Wait> ShowXPVisual()
    {
        yield return Wait.Seconds(0.5f);
        CharacterManager.Instance.ShowXPVisual();
    }
}
