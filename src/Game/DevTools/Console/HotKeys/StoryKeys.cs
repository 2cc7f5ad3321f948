/*
 * Hot keys that play stories and cutscenes, change the scenery and ask test questions. DebugBase
 * calls OnStart once and then runs the actions whose keys go down. StoryDebug chains two stories:
 * the first sets the table, and its callback plays the configured one. ChoiceDebug builds its
 * answers from the party, opens the question and logs what was chosen.
 */
using Engine.Audio;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

namespace Orvane.GameDebug;

/// <summary>Plays a story, after the one that sets the table for it.</summary>
public sealed class StoryDebug() : DebugBase(Key.S)
{
    public const Key START_STORY = Key.C, EPISODE1 = Key.Num1, EPISODE2 = Key.Num2, START_DEBUG = Key.D;
    /// <summary>
    /// Also started by SaveManagerDebug.LoadGame after the test slot has loaded.
    /// </summary>
    internal const string DebugStory = "OTHER_DEBUG";

    public bool autostart;
    /// <summary>
    /// D plays customDebug alone. C plays the debug story and then story, from blockName.
    /// </summary>
    public string customDebug = "OTHER_BANTER", story = "OTHER_BANTER", blockName = "";

    /// <summary>
    /// The episode is chosen in the main menu, before any campaign; Play makes the check for the
    /// keys that need one.
    /// </summary>
    protected override bool NeedsCampaign => false;

    protected override (Key, Action)[] Keys =>
    [
        (START_STORY, StartDebug),
        (EPISODE1, () => ChangeEpisode(1)),
        (EPISODE2, () => ChangeEpisode(2)),
        (START_DEBUG, () => Play(customDebug)),
    ];

    public static void StartOnEpisode(int episode)
    {
        MainMenuManager.Instance.StartingEpisode = episode;
        MessageBoxManager.Instance.NewFixMessage(UiText.Plain($"Game will start on Episode {episode}"), 2);
        World.Current.Get<Sounds>().Play("HRW_S_INTER_PLANET_STORY");
    }

    /// <summary>The game starts at its title, so the story has to wait for a campaign.</summary>
    protected override void OnStart()
    {
        // A handler is no component, so the console runs the coroutine for it.
        if (autostart) GameDebugger.Instance.Run(StartInCampaign());
    }

    static void ChangeEpisode(int episode)
    {
        // Pressing the key for the episode already chosen does nothing, while the console words
        // call StartOnEpisode directly and repeat the message.
        if (MainMenuManager.Instance.StartingEpisode != episode) StartOnEpisode(episode);
    }

    static void Play(string id, string block = "", Action? then = null)
    {
        ConsoleWords.NeedCampaign();
        StoryManager.Instance.StartScriptSkein(id, block, then, keepNPC: true);
    }

    IEnumerator<Wait> StartInCampaign()
    {
        // Without this wait Play would throw inside the coroutine, where the catch in DebugBase no
        // longer reaches it.
        yield return Wait.Till(() => Game.SlotData != null);
        StartDebug();
    }

    /// <summary>
    /// StartStory is handed over as the callback, not called here, so the two stories do not start
    /// at once.
    /// </summary>
    void StartDebug() => Play(DebugStory, then: StartStory);

    void StartStory() => Play(story, blockName);
}

/// <summary>Changes the scenery, or its variation.</summary>
public sealed class ScenarioManagerDebug() : DebugBase(Key.Z)
{
    public const Key CHANGE_SCNERIO = Key.C, CHANGE_VARIATION = Key.V;

    /// <summary>
    /// Stands for no scenery of choice: with it both the start and the C key leave the scene alone.
    /// </summary>
    const string None = "-";

    public string scenario = None;
    public int variation = -1;

    protected override bool NeedsCampaign => false;

    protected override (Key, Action)[] Keys =>
    [
        (CHANGE_SCNERIO, ChangeScenario),
        (CHANGE_VARIATION, () => ScenarioManager.Instance.ChangeScenarioVariation(variation, doAnimatedTransition: true, playSound: false)),
    ];

    /// <summary>
    /// The configured scenery appears as soon as the handler starts, without a key.
    /// </summary>
    protected override void OnStart() => ChangeScenario();

    void ChangeScenario()
    {
        if (scenario != None) ScenarioManager.Instance.ChangeScenario(scenario, doAnimatedTransition: true, playSound: false);
    }
}

/// <summary>Asks a question as the game master, or of the party, and logs the answer.</summary>
public sealed class ChoiceDebug() : DebugBase(Key.E)
{
    public const Key CHOICE_DM = Key.M, CHOICE_CHAR = Key.C;

    public string question = "A locked door.";

    /// <summary>The answers for POWER, BODY, MIND and SENSE, in this order.</summary>
    public string[] choices = ["Knock.", "Squeeze through.", "Read the sign.", "Listen."];

    protected override (Key, Action)[] Keys =>
    [
        (CHOICE_DM, () => Ask([.. choices.Select(answer => new ChoiceInfo { answer = answer })])),
        (CHOICE_CHAR, () => Ask(CharactersOptions())),
    ];

    public static void OnChoiceEnter() => Log.Info(ChoiceManager.Instance.OptionSelected!.answer);

    void Ask(List<ChoiceInfo> answers)
    {
        ChoiceManager.Open(new() { Question = question, Choices = answers });
        // Removing comes first so that asking again does not log each answer twice. Removing a
        // handler that is not there does nothing.
        ChoiceManager.Instance.OnChoiceEnterAction -= OnChoiceEnter;
        ChoiceManager.Instance.OnChoiceEnterAction += OnChoiceEnter;
    }

    /// <summary>Each hero gets one attribute's answer, more likely one that they are good at.</summary>
    List<ChoiceInfo> CharactersOptions()
    {
        var dice = World.Current.Dice;
        var attributes = Enum.GetValues<BaseAttribute>();
        var remaining = CharacterManager.Instance.MainCharacters.ToList();
        // Checked before the question opens. Without a hero nobody could speak, and with too few
        // answers the index in GetChoiceByAttribute would run past the end.
        if (remaining.Count == 0 || choices.Length < attributes.Length) throw new BadCommandException("it takes a hero and four answers");
        // Shuffles in place; GetValues returns a new array on each call, so nothing else sees the
        // new order.
        dice.Shuffle(attributes);
        var options = new List<ChoiceInfo>();
        // Two heroes get the first two shuffled attributes. With more than four heroes, the
        // attributes run out first and some stay silent.
        foreach (var attribute in attributes.Take(remaining.Count))
        {
            // Each hero rolls separately and qualifies when the roll is below their attribute, so
            // a higher value qualifies more often.
            var candidates = remaining.FindAll(hero => dice.Int(1, 11) < hero.Combat.TotalAttributes.GetBaseAttribute(attribute));
            // If nobody qualifies the first hero left speaks, so no attribute taken goes without a
            // speaker.
            var speaker = candidates.Count == 0 ? remaining[0] : dice.Pick(candidates);
            options.Add(GetChoiceByAttribute(attribute, speaker));
            // Keeps a hero from speaking twice. The number of rounds was fixed before the loop, so
            // the shrinking list does not shorten it.
            remaining.Remove(speaker);
        }
        return options;
    }

    /// <summary>
    /// The attribute's number is the index, so the order of choices has to follow the enum's
    /// values.
    /// </summary>
    ChoiceInfo GetChoiceByAttribute(BaseAttribute attribute, Character speaker) =>
        new() { answer = choices[(int)attribute], attribute = attribute, Character = speaker };
}

/// <summary>Plays four cutscenes by number.</summary>
public sealed class CutsceneDebug() : DebugBase(Key.M)
{
    public const Key LOAD_CUTSCENE_1 = Key.Num1, LOAD_CUTSCENE_2 = Key.Num2, LOAD_CUTSCENE_3 = Key.Num3, LOAD_CUTSCENE_4 = Key.Num4;

    /// <summary>
    /// The third and fourth are the first two templates with the last-episode ending joined on.
    /// </summary>
    public string cutsceneObjPrefab1 = CutsceneTemplates.Episode, cutsceneObjPrefab2 = CutsceneTemplates.Tick,
        cutsceneObjPrefab3 = CutsceneTemplates.Episode + CutsceneTemplates.LastEpisode,
        cutsceneObjPrefab4 = CutsceneTemplates.Tick + CutsceneTemplates.LastEpisode;

    protected override (Key, Action)[] Keys =>
    [
        (LOAD_CUTSCENE_1, () => CutsceneManager.Open(cutsceneObjPrefab1)),
        (LOAD_CUTSCENE_2, () => CutsceneManager.Open(cutsceneObjPrefab2)),
        (LOAD_CUTSCENE_3, () => CutsceneManager.Open(cutsceneObjPrefab3)),
        (LOAD_CUTSCENE_4, () => CutsceneManager.Open(cutsceneObjPrefab4)),
    ];
}
