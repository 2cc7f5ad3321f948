/*
 * Hot keys for credits, saves, new heroes and missions, along with the battle behind two console
 * words. Each class gives its letter to DebugBase, whose Update checks that Shift and the letter
 * are held, asks for a campaign where one is needed, and runs the action. Saving and character
 * creation do without that check because they can bring a campaign about themselves. StartBattle
 * and CheckCode are reached from the console's prompt instead.
 */
using Engine.Scene;
using Engine.Ui;

namespace Orvane.GameDebug;

/// <summary>Credits, a roll of the party, a scan.</summary>
public sealed class GameManagerDebug() : DebugBase(Key.G)
{
    public const Key AddCredit = Key.C, RollTest = Key.R, ScanArea = Key.S;

    /// <summary>
    /// C and R pressed in the same frame both act, where other handlers would stop after the first.
    /// </summary>
    protected override bool KeysAreIndependent => true;

    protected override (Key, Action)[] Keys =>
    [
        (AddCredit, () => InventoryManager.Instance.UpdateCredits(100)),
        (RollTest, () => CharacterDiceRollManager.Instance.Setup(15, BaseAttribute.SENSE, .75f)),
        (ScanArea, () => ScanningManager.Open(15)),
    ];
}

/// <summary>Saves, and loads the test slot. K alone gives a burger.</summary>
public sealed class SaveManagerDebug() : DebugBase(Key.D)
{
    public const Key SAVE_GAME = Key.S, LOAD_GAME = Key.L, LOAD_GAME_DATA = Key.K, NEW_GAME_DATA = Key.E;

    /// <summary>
    /// Read by the console in OnBegin, which then calls LoadGame after a short delay.
    /// </summary>
    public bool autoLoad;

    /// <summary>
    /// Loading has to work from the main menu, before there is a campaign.
    /// </summary>
    protected override bool NeedsCampaign => false;

    protected override (Key, Action)[] Keys =>
    [
        (SAVE_GAME, () => SaveManager.Instance.SaveEverything()),
        (LOAD_GAME, LoadGame),
        (LOAD_GAME_DATA, () => SaveManager.Instance.LoadGameData(newData: false)),
        (NEW_GAME_DATA, () => SaveManager.Instance.LoadGameData(newData: true)),
    ];

    public override void Update()
    {
        base.Update();
        // Stands outside the key table, so it needs neither Shift nor D. With both held, K loads
        // the game data first and then gives the burger. The id is written in full because this
        // does not go through ConsoleWords.Add.
        if (Input.WentDown(Key.K) && Game.SlotData != null) InventoryManager.Instance.AddItemToInventory("ITM-Rat_Burger");
    }

    /// <summary>Plays the slot that players are never offered; an empty one begins a campaign.</summary>
    public void LoadGame()
    {
        // The menu is closed first, so that it is no longer the active manager when the campaign
        // starts.
        if (Game.ActiveManager is MainMenuManager) Game.EndActiveManager();
        var saves = SaveManager.Instance;
        saves.LoadGameData(newData: false);
        // When Play answers false the rest is skipped, and table and status stay as they were.
        if (!saves.Play(SlotGameData.Test, saves.LoadCampaing(SlotGameData.Test))) return;
        MainMenuManager.SetTable();
        GameStatusManager.Instance.UpdateAll();
        // LoadGame can also be called while this handler is disabled, so both switches are checked
        // before the debug story starts.
        if (Enable && GameDebugger.Instance.storyDebug.Enable) StoryManager.Instance.StartScriptSkein(StoryDebug.DebugStory, keepNPC: true);
    }
}

/// <summary>An empty table for new heroes, and a level for those who sit at it.</summary>
public sealed class CharacterCreationDebug() : DebugBase(Key.X)
{
    public const Key NEW_CHARACTER = Key.B, NEW_POINT = Key.N, NEW_LEVEL = Key.M;

    /// <summary>
    /// B creates the campaign that the check would ask for.
    /// </summary>
    protected override bool NeedsCampaign => false;

    protected override (Key, Action)[] Keys =>
    [
        (NEW_CHARACTER, NewCampaign),
        (NEW_POINT, () => { }),
        (NEW_LEVEL, () => CharacterManager.Instance.MainCharacters.ForEach(hero => hero.Experience(hero.Base.Level.NextLevelExperience))),
    ];

    static void NewCampaign()
    {
        SaveManager.Instance.Leave();       // or the next save would write the empty campaign over the slot
        // The old heroes go before the new data comes in, so none of them is carried over to the
        // empty table.
        CharacterManager.Instance.Clear();
        // From here on NeedCampaign passes.
        Game.SlotData = SaveManager.Instance.NewCampaing();
        Game.CurrentModule = Module.ChraracterCreation;
        CharacterUI.Instance.HideMonitor(ChairTable.CHAIR_2, enable: true);
        CharacterUI.Instance.HideMonitor(ChairTable.CHAIR_4, enable: true);
    }
}

/// <summary>No keys, only the battle of "sgc" and "sgcr".</summary>
public sealed class GroundCombatDebug() : DebugBase(Key.C)
{
    /// <summary>A path below the folder of recipes.</summary>
    public string battleRecipe = "EP1_A_02";

    /// <summary>
    /// The recipe is loaded before Start is called, so a wrong name ends in a logged warning and no
    /// battle begins. The default loads "EP1_A_02" from below the recipe folder.
    /// </summary>
    public void StartBattle() => GroundCombatManager.Start(
        BattleRecipe.Load(BattleRecipe.Folder + battleRecipe) ?? throw new BadCommandException($"there is no recipe \"{battleRecipe}\""));

    public static void RecoverAllPlayers() => ConsoleWords.Recover();

    public static void OnCombatTurn() => Log.Info("O2");
}

/// <summary>Has no keys.</summary>
public sealed class SpaceBattleDebug() : DebugBase(Key.S)
{
    /// <summary>
    /// Leaves out the polling of the base and its late start, so this handler is started only if it
    /// is enabled when the console begins.
    /// </summary>
    public override void Update() { }
}

/// <summary>Opens the mission composer with a client for each type of mission.</summary>
public sealed class MissionCreateDebug() : DebugBase(Key.M)
{
    /// <summary>
    /// CutsceneDebug also listens to M, but with the digits 1 to 4, so the two do not collide.
    /// </summary>
    public const Key OPEN = Key.O;
    public const string Word = "mcreate";

    static readonly (string Id, bool Visible, int Reputation)[] types =
    [
        ("MC_MAIN", true, 10), ("MC_HUNT", true, 100), ("MC_COLLECT", true, 100),
        ("MC_INTERCEPT", false, 100), ("MC_ESCORT", true, 100), ("MC_CLASS", true, 100),
    ];

    /// <summary>
    /// Each Type here has to be an Id in the table above. MC_MAIN has no entry, so it gets no
    /// client.
    /// </summary>
    static readonly (string Type, string Id, int Reputation)[] options =
    [
        ("MC_HUNT", "NPC_VAL", 2), ("MC_COLLECT", "NPC_ORAN", 1), ("MC_INTERCEPT", "NPC_KENT", 2), ("MC_ESCORT", "NPC_BREADBOX", 1),
        ("MC_CLASS", "CLASS-SAVAGE", 10), ("MC_CLASS", "CLASS-NEGOTIATOR", 10), ("MC_CLASS", "CLASS-MEDTECH", 10),
    ];

    protected override (Key, Action)[] Keys => [(OPEN, OpenMissionCreate)];

    /// <summary>
    /// Sees each command line before ConsoleWords does and ignores all but its own word.
    /// </summary>
    public void CheckCode(CommandLine line)
    {
        if (line[0] == Word) OpenMissionCreate();
    }

    public static void OpenMissionCreate()
    {
        // The hot key has already checked this, but the console word comes straight here. It
        // stands first so that no flag is set without a campaign.
        ConsoleWords.NeedCampaign();
        ConsoleWords.SetFlags(true, HubFlags.EnableMissionCreate, TravelFlags.SpacePort, TravelFlags.EnemyShips,
            TravelFlags.SpaceTutorial, TravelFlags.PlanetaryTutorial, CraftingStories.CraftingTutorialFlag,
            MissionFlags.MissionCreateTutorial, "dungeonTutorial", "enableDungeon");
        var composer = MissionCreateManager.Instance;
        // The types go in before the options that refer to them, and the screen opens only when
        // both are complete.
        foreach (var (id, visible, reputation) in types) composer.AddMissionCreateType(id, id, visible, reputation);
        foreach (var (type, id, reputation) in options) composer.AddMissionCreateData(type, 0, id, "", true, reputation);
        MissionCreateManager.Open();
    }
}
