/*
 * Creates the developer console from its file and drives it frame by frame. AddIfConfigured reads
 * the fields and adds the component, OnCreate adds the optional displays, and OnBegin starts the
 * enabled handlers. After that OnFrame watches for the prompt's keys and updates the handlers.
 * Text from the prompt goes to OnClickConfirm, which offers it first to the mission composer and
 * then to ConsoleWords.
 */
using System.Text;
using Engine.Content;
using Engine.Scene;
using Engine.Storage;
using Engine.Ui;

namespace Orvane.GameDebug;

/// <summary>
/// The developer console: a prompt for one command, and the hot keys. It exists only where the data folder holds the developer
/// file, which also fills its fields. Nothing in the game calls into it.
/// </summary>
public sealed class GameDebugger : Singleton<GameDebugger>
{
    public const string FileName = "Developer.xml";
    /// <summary>
    /// All four have to be held together to open the prompt.
    /// </summary>
    public const Key COMMAND_A = Key.Shift, AUX_G = Key.G, AUX_O = Key.O, AUX_Ṕ = Key.P;

    const float AutoLoadDelay = 1.25f;

    public GameManagerDebug gameManagerDebug = new();
    public SaveManagerDebug saveManagerDebug = new();
    public ScenarioManagerDebug scenarioManagerDebug = new();
    public CharacterCreationDebug characterCreationDebug = new();
    public GroundCombatDebug groundCombatDebug = new();
    public SpaceEventDebug spaceEventDebug = new();
    public SpaceBattleDebug spaceBattleDebug = new();
    public SpaceTravelDebug spaceTravelDebug = new();
    public PlanetaryTravelDebug planetaryTravelDebug = new();
    public DungeonTravelDebug dungeonTravelDebug = new();
    public TravelEventDebug travelEventDebug = new();
    public StoryDebug storyDebug = new();
    public InterfaceManagerDebug interfaceDebug = new();
    public MessageBoxDebug messageBoxDebug = new();
    public DungeonMasterDebug dungeonMasterDebug = new();
    public MissionCreateDebug missionCreateDebug = new();
    public HUBDebug hubDebug = new();
    public SkillSheetDebug skillSheetDebug = new();
    public ChoiceDebug choiceDebug = new();
    public TextInputDebug textInputDebug = new();
    public TopTooltipDebug topTooltipDebug = new();
    public ShopDebug shopDebug = new();
    public LocalizationDebug localizationDebug = new();
    /// <summary>
    /// Not among the handlers, so it is neither started nor updated here; it supplies the choices
    /// for "modulechoice".
    /// </summary>
    public ModuleChoiceDebug moduleChoiceDebug = new();
    public CutsceneDebug cutsceneDebug = new();
    public WeaponsmithDebug weaponsmithDebug = new();
    /// <summary>
    /// Both are read once, in OnCreate, so a later change shows or hides nothing.
    /// </summary>
    public bool showFPS, listControls;

    /// <summary>The ids of the enemies that "gcs" offers.</summary>
    public string[] enemiesSetup = ["ENEMY-RAIDER"];

    /// <summary>In the order in which they act in a frame.</summary>
    public IEnumerable<DebugBase> Handlers => [gameManagerDebug, scenarioManagerDebug, saveManagerDebug, characterCreationDebug, .. Others];

    /// <summary>
    /// The part of the order that starting and updating share. A handler added here gets both; one
    /// left out gets neither.
    /// </summary>
    IEnumerable<DebugBase> Others =>
    [
        groundCombatDebug, spaceEventDebug, spaceBattleDebug, spaceTravelDebug, planetaryTravelDebug, dungeonTravelDebug,
        travelEventDebug, storyDebug, interfaceDebug, hubDebug, messageBoxDebug, dungeonMasterDebug, missionCreateDebug,
        skillSheetDebug, choiceDebug, textInputDebug, topTooltipDebug, shopDebug, localizationDebug, cutsceneDebug,
    ];

    /// <summary>Puts the console into the scene if there is a developer file.</summary>
    public static void AddIfConfigured(World world)
    {
        var folder = world.Get<DataFolder>();
        var path = $"{folder.Root}/{FileName}";
        // A file that is missing or cannot be read means no console, without a message.
        if (!folder.Disk.Exists(path) || folder.TryRead(path) is not { } bytes) return;
        try
        {
            // GetString keeps a byte order mark as a character, so it is cut off to let the text
            // begin with the XML itself.
            var console = AuthoredFields.Read<GameDebugger>(XmlReading.ReadXml(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'), path));
            // Reached only when the whole file could be read, so a faulty one never leaves a
            // half-filled console in the scene.
            world.Add("[MAN] Debug").Add(console);
        }
        catch (ContentException fault)
        {
            Log.Warn($"There is no console, because {fault.Message}");
        }
    }

    public void LoadGame() => saveManagerDebug.LoadGame();

    /// <summary>Runs one command line. A word that nobody knows does nothing.</summary>
    public void OnClickConfirm(string text)
    {
        var line = new CommandLine(text);
        try
        {
            // "mcreate" is in neither table of ConsoleWords, so it is dealt with here and Run then
            // passes over it. If this throws, Run is skipped.
            missionCreateDebug.CheckCode(line);
            ConsoleWords.Run(line);
        }
        catch (BadCommandException fault)
        {
            Log.Warn($"[LINKER] {line[0]}: {fault.Message}");
        }
    }

    protected override void OnCreate()
    {
        if (showFPS) World.Add(FPSCounter.Create());
        if (listControls) Owner.Add(new ControlList());
        base.OnCreate();
    }

    protected override void OnBegin()
    {
        // Differs from Handlers in one place: character creation starts before the save handler
        // but is updated after it.
        DebugBase[] handlers = [gameManagerDebug, scenarioManagerDebug, characterCreationDebug, saveManagerDebug, .. Others];
        // The handlers start while this text is being put together, so a warning from one of them
        // is logged ahead of this entry.
        Log.Warn("[GameDebug] Debug is enable!"
            + string.Concat(handlers.Where(handler => handler.Enable).Select(handler => handler.Start())));
        // autoLoad alone is not enough; the save handler has to be enabled too.
        if (saveManagerDebug is { Enable: true, autoLoad: true }) CallLater(LoadGame, AutoLoadDelay);
    }

    /// <summary>While a text field has the focus no letter counts as held, so typing sets nothing off.</summary>
    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        // Held keys stay down for many frames, so IsWaiting keeps a second prompt from opening
        // over the first.
        if (input.IsDown(COMMAND_A) && input.IsDown(AUX_G) && input.IsDown(AUX_O)
            && input.IsDown(AUX_Ṕ) && !TextInputManager.Instance.IsWaiting)
            TextInputManager.Instance.NewInput(new(UiText.Plain("LINKER PROMPT"), "Enter Command"), OnClickConfirm, ignoreValidation: true);
        // M has to go down in this very frame, so one press switches once however long it is held.
        if (input.IsDown(COMMAND_A) && input.IsDown(Key.F) && input.WentDown(Key.M))
            StoryManager.Instance.FastGame = !StoryManager.Instance.FastGame;
        // Enable is asked in each frame. A handler switched on later is started by its first
        // Update in DebugBase.
        foreach (var handler in Handlers.Where(handler => handler.Enable)) handler.Update();
    }
}
