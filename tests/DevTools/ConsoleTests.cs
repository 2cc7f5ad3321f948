/*
 * Tries the developer console and the debug hot keys in a headless game. A table holds named rows
 * of steps, and each row becomes one test case with a fresh game and disk. Every step says what to
 * enter, what to look at and what it should become; the runner enters it and lets frames pass
 * until the value is there. Steps in a row build on each other, so their order matters. Small
 * builders below the tests make the common kinds of step, and other tests cover the developer
 * file, automatic loading and typing in the prompt.
 */
using System.Text;
using Engine.Audio;
using Engine.Content;
using Engine.Storage;
using Engine.Ui;
using World = Engine.Scene.World;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class ConsoleTests
{
    /// <summary>
    /// The steps rely on these settings: Episode2 is the group the events row adds and removes, and
    /// OTHER_DEFEAT is the mission the stories row starts. No handler is enabled here, since each
    /// step switches on its own.
    /// </summary>
    const string Settings = """
        <Developer showFPS="true">
          <scenarioManagerDebug scenario="-" variation="2"/>
          <spaceEventDebug groupToLoad="Episode2"/>
          <spaceTravelDebug doEvent="false"/><planetaryTravelDebug doEvent="false"/><dungeonTravelDebug doEvent="false"/>
          <storyDebug story="OTHER_DEFEAT"/>
        </Developer>
        """;

    /// <summary>
    /// Each row is played in a game of its own. A step is a line for the prompt, or a handler with the keys that are held and pressed.
    /// What it looks at must be different before the step, and as expected after it.
    /// </summary>
    static readonly Dictionary<string, Step[]> table = new()
    {
        ["chairs"] =
        [
            .. Enumerable.Range(1, 4).Select(chair => new Step($"cc{chair}", () => CharacterCreationManager.Instance.Current?.Chair,
                Chairs.All[chair - 1]) { Before = () => CharacterManager.Instance.Clear() }),
        ],
        ["heroes"] =
        [
            new("level", () => Level.CurrentLevel, 6), new("  LEVELUP ", () => Level.CurrentLevel, 7),
            new("losexp", () => Level.CurrentExperience, 0) { Before = () => Level.CurrentExperience = 3 },
            new("addxp", () => Level.CurrentExperience, 10), new("addxp 5", () => Level.CurrentExperience, 15),
            new("skillpoints", () => Level.SkillPoints, 1) { Before = () => Level.SkillPoints = 0 },
            new("die", () => (Hero.HP, Hero.SP), (1, 1)), new("recover", () => Hero.HP == Hero.Combat.TotalAttributes.MaxHP),
            new("primo", () => Party, "PARTY-USHERIFF"), new("primo", () => Party, ""), new("partynpc lutz", () => Party, "PARTY-LUTZ"),
            new("removepartynpc lutz", () => Party, ""), new("addpartynpc barrel", () => Party, "PARTY-BARREL"),
            new("rpm", () => Party, ""),
            new("addrep 30", () => Journey.Campaign.Reputation, 30), new("removerep 10", () => Journey.Campaign.Reputation, 20),
            new("CharacterCreation X+M", () => Level.CurrentLevel, 8),
            new("CharacterCreation X+B", () => (Journey.Heroes.Count, Game.CurrentModule), (0, Module.ChraracterCreation)),
        ],
        ["credits"] =
        [
            Pays("gold", 1000), Pays("addgold", 100), Pays("addgold -50", -50), Pays("removegold", -100), Pays("removegold -50", 50),
            Pays("goldshop", 1000), Pays("goldow", 1000), Pays("GameManager G+C", 100),
        ],
        ["items"] =
        [
            Owns("dice", "Sewerenium", 30), Owns("fullmetashop", "METASHOP_CUPBOTTLE", 1), Owns("xdice", "METASHOP_DICETOWER", 0),
            Owns("scanner", "Scanning", 1), Owns("xscanner", "Scanning", 0), Owns("c4", "C4", 1), Owns("artifact", "OrbGadgeteer1", 1),
            Owns("xmaps", "METASHOP_MAPS", 0), Owns("ress", "Unexplained_Device", 1), Owns("seeplusplus", "See_PlusPlus", 1),
            Owns("clean", "CleanUp", 1), Owns("heal", "TuttiFruttiEssence", 1), Owns("shield", "Thunder_Charge", 1),
            Owns("sp", "Distilled_Water", 1), Owns("sparkling", "Sparkling_Shirt", 1), Owns("oceanium", "Oceanium", 100),
            Owns("10 GLACIUS", "Glacius", 10), Owns("item c4 3", "C4", 4), Owns("ritem c4", "C4", 3), Owns("allminerals", "Volcanite", 1),
            Owns("123sewer", "METASHOP_BAGOFCHIPS", 0) with { Before = () => Bag.AddItemToInventory("ITM-MagicianTopHat") },
            Owns("SaveManager K", "Rat_Burger", 1),
            new("every id is known", () => Bag.PlayerInventory.Find(stack => Bag.GetItem(stack.ItemID) == null)?.ItemID,
                "") { OnlyLooks = true },
        ],
        ["switches"] =
        [
            new("xartifact", () => !StoryPrefs.GetBool("artifactMind")) { Before = () => StoryPrefs.SetBool("artifactMind", true) },
            new("resetaliena", () => StoryPrefs.GetInt("MetaShopMapMaker"), 0) { Before = () => StoryPrefs.SetInt("MetaShopMapMaker", 2) },
            new("ste", () => StoryPrefs.GetBool("enableEnemyShips")), Logs("fastmode", "[LINKER]Fast Mode = False"),
            new("mute", () => Get<Sounds>().MasterVolume, 0f), new("mute", () => Get<Sounds>().MasterVolume, 1f),
            new("episodeii", () => Episode, 2), new("episodei", () => Episode, 1), new("Story S+Num2", () => Episode, 2),
            new("Story S+Num1", () => Episode, 1), Logs("ach anewera", "achievement: anewera"),
            new("enableginormus", () => DungeonMasterManager.Instance.UI.IsWarning) { Before = () =>
                Game.PerkStats["bossBattleWarning"] = true },
            new("disableginormus", () => !DungeonMasterManager.Instance.UI.IsWarning),
            new("Localization L+P", () => Texts.Language, "PL"), new("Localization L+T", () => Texts.Language, "PT"),
            new("Localization L+E", () => Texts.Language, "EN"), new("Story F+M", () => StoryManager.Instance.FastGame),
        ],
        ["bad arguments"] =
        [
            Logs("addxp  5", "addxp: argument 1 is no whole number"), Logs("addrep", "addrep: a number is missing"),
            Logs("item c4 9999999999", "item: argument 2"), Logs("10", "10: an id is missing"), Logs("ach", "ach: an id is missing"),
            Logs("ach nothing", "no achievement"), new("nothing was given", () => Bag.HasItem("ITM-C4"), false) { OnlyLooks = true },
        ],
        ["screens"] =
        [
            Hub("hub L", HUB.Land), Hub("hub x", HUB.Bridge), Hub("HUB H+L", HUB.Land), Hub("HUB H+B", HUB.Bridge),
            Hub("InterfaceManager I+O", HUB.Land), Hub("HUB H+O", HUB.Bridge), Opens<SpaceshipRigManager>("spaceshiprig"),
            Opens<CryoChambersManager>("cryo"), Opens<WeaponsmithManager>("ow"), Opens<ShopManager>("goldshop"),
            Opens<WeaponsmithManager>("goldow"), Opens<ModuleChoiceManager>("modulechoice"), Opens<GroundCombatSetupManager>("gcs"),
            Opens<MissionCreateManager>("mcreate gold"), Opens<ShopManager>("Shop S+O"), Opens<MissionCreateManager>("MissionCreate M+O"),
            Opens<SkillSheetManager>("SkillSheet S+O"), Opens<DungeonMasterManager>("DungeonMaster D+O"),
            new("opencredits", () => CreditsManager.Instance.UI.IsOpen), new("closecredits", () => !CreditsManager.Instance.UI.IsOpen),
        ],
        ["dialogs"] =
        [
            new("MessageBox M+F", () => MessageBoxManager.Instance.IsOpen), new("MessageBox M+C", () => !MessageBoxManager.Instance.IsOpen),
            new("TopTooltip T+N", () => Find<TopTooltipUI>() is { IsOpen: true }),
            new("TopTooltip T+M", () => Find<TopTooltipUI>() is not { IsOpen: true }),
            new("Choice E+M", () => ChoiceManager.Instance.Choice?.Choices.Count(choice => choice!.Character == null), 4),
            new("Choice E+C", () => ChoiceManager.Instance.Choice?.Choices.DistinctBy(choice => choice!.Character).Count(), 4),
            new("GameManager G+R", () => CharacterDiceRollManager.Instance.UI.IsOpen),
            new("MessageBox M+N", () => MessageBoxManager.Instance.IsOpen), new("TextInput I+N", () => TextInputManager.Instance.IsWaiting),
        ],
        ["battles"] =
        [
            Fights("sgc"), Raises("addcritchance", () => Fighter.CriticalBase, 10),
            Raises("addcritdamage", () => Fighter.CriticalDamage, 100), Ends("win", ResultType.Victory), Fights("sgcr"),
            Ends("lose", ResultType.Defeat),
        ],
        ["duels"] =
        [
            new("sbattle d7", () => Duel, (SpaceshipDice.D10, SpaceshipDice.D4, true)), Ends("win", ResultType.Victory),
            new("sbattle d20 d100 t", () => Duel, (SpaceshipDice.D20, SpaceshipDice.D100, false)), Ends("lose", ResultType.Defeat),
        ],
        ["maps"] =
        [
            Loads("SpaceTravel T+Num2", "OUTER_RIM"), Loads("SpaceTravel T+Num3", "TELLMARK_SYSTEM"),
            Loads("SpaceTravel T+Num4", "SOL_SYSTEM"),
            Loads("SpaceTravel T+Num1", "ALPHA_SYSTEM"), new("SpaceTravel T+E", () => !SpaceTravelManager.Instance.EventsEnabled),
            Loads("PlanetaryTravel P+Num2", "MOSSBEARD"), Loads("PlanetaryTravel P+Num3", "NEO_TOKEEO"),
            Loads("PlanetaryTravel P+Num1", "TANTON"),
            new("PlanetaryTravel P+E", () => !PlanetaryTravelManager.Instance.EventsEnabled), Opens<ScanningManager>("GameManager G+S"),
            Opens<PlanetaryTravelManager>("PlanetaryTravel P+I"),
        ],
        ["dungeons"] =
        [
            Loads("DungeonTravel D+Num1", "DG_SHUTTLE"),
            Loads("DungeonTravel D+Num2", "DG_LINING"), Loads("DungeonTravel D+Num3", "DG_LOST"),
            new("DungeonTravel D+E", () => !DungeonTravelManager.Instance.EventsEnabled),
        ],
        ["events"] =
        [
            new("SpaceEvent E+L", () => Pool.Contains(Get<TravelEventLibrary>().Group("Episode2")[0])),
            new("SpaceEvent E+K", () => !Pool.Contains(Get<TravelEventLibrary>().Group("Episode2")[0])),
            Logs("SpaceEvent E+N", "Starting event data (Space)"), Logs("TravelEvent E+N", "Starting event data (Planet)"),
        ],
        ["stories"] =
        [
            new("ScenarioManager Z+C", () => ScenarioManager.Instance.CurrentScenarioId, "Room")
                { Before = () => GameDebugger.Instance.scenarioManagerDebug.scenario = "Room" },
            new("ScenarioManager Z+V", () => Find<ScreenTransitionManager>() != null)
                { Before = () => World.Current.Pass(1) },
            .. new[] { "Episode", "Tick", "Episode6", "Tick6" }.Select((name, place) =>
                new Step($"Cutscene M+Num{place + 1}", () => Find<CutsceneObj>()?.Owner.Name, name + "(Clone)")),
            Logs("Story S+C", "Starting mission: OTHER_DEFEAT"), Logs("Story S+D", "Starting mission: OTHER_BANTER"),
        ],
        ["saves"] =
        [
            new("SaveManager D+S", () => SaveManager.Instance.LoadCampaing(SlotGameData.Slot1)?.InventoryData.Credits, 77) { Before = () =>
            {
                // Runs before D+S saves the campaign, which is then loaded again from its slot to
                // look for the credits.
                StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
                Game.SlotData.InventoryData.Credits = 77;
                // Meant for the step after this one: the volume is set to 0 there, and D+K must
                // bring back the half that was saved here.
                Game.GameData.MusicVolume = .5f;
            } },
            new("SaveManager D+K", () => Game.GameData.MusicVolume, .5f) { Before = () => Game.GameData.MusicVolume = 0 },
            new("SaveManager D+E", () => Game.GameData.MusicVolume, 1f),
            new("SaveManager D+L", () => (SaveManager.Instance.Slot, Journey.Heroes.Count), (SlotGameData.Test, 0)),
        ],
    };

    /// <summary>
    /// Only the names go to the test runner, which gives one case for each row. A new row in the
    /// table is therefore picked up by itself.
    /// </summary>
    public static TheoryData<string> Rows => [.. table.Keys];

    static GameManager Game => GameManager.Instance;
    static InventoryManager Bag => InventoryManager.Instance;
    /// <summary>
    /// The first hero of the running game. It is read anew at each use, because each case has its
    /// own heroes and some steps add or remove them.
    /// </summary>
    static Character Hero => Journey.Heroes[0];
    static CharacterLevel Level => Hero.Base.Level;
    static CombatAttributes Fighter => GroundCombatManager.Instance.FightersLeft[0].Attributes;
    /// <summary>
    /// The party's ids with spaces between them, and "" when there is no list or nobody in it. The
    /// steps can thus wait for an empty party as for any other value.
    /// </summary>
    static string Party => string.Join(' ', Game.SlotData.PlayerData.PartyMember?.Select(member => member.PartyID) ?? []);
    static int Episode => MainMenuManager.Instance.StartingEpisode;
    static List<TravelEventData> Pool => TravelEventManager.Instance.TravelEventPoolData.TravelEventDataPool;

    /// <summary>
    /// Null unless a space battle is active. Otherwise it gives the player's die, the enemy's die
    /// and whether the hint about rolling is present, so "sbattle d20 d100 t" should give D20, D100
    /// and false.
    /// </summary>
    static object? Duel => Game.ActiveManager is SpaceCombatManager duel
        ? (duel.PlayerSpaceship.Attributes.Dice, duel.EnemySpaceship.Attributes.Dice,
            World.Current.FindAll<Label>().Any(hint => hint.Text == "SPACE_BATTLE-HINT-ROLL-TITLE")) : null;

    [Theory, MemberData(nameof(Rows))]
    public void Every_word_and_hot_key_does_its_work(string row)
    {
        using var game = HeadlessGame.Start(disk: DeveloperDisk(Settings), startModule: Module.Story);
        game.Announce("[LINKER]Fast Mode");
        // A campaign with heroes must be running before the first step, as most words act on one.
        // The heroes begin at level 5, which is why "level" expects 6 and LEVELUP 7.
        SaveManager.Instance.Play(SlotGameData.Slot1, null);
        MainMenuManager.SetTable();
        foreach (var hero in SampleHeroes.Regulars(level: 5)) CharacterManager.Instance.NewCharacter(hero);
        foreach (var step in table[row])
        {
            // Goes before the expected value is worked out, so a change by some number counts from
            // the prepared state.
            step.Before?.Invoke();
            // A change is added to what is there now: with 1100 credits, "addgold -50" expects
            // 1050. Without a change the step's own value counts, and without that, true.
            var expected = step.Change == 0 ? step.Expected ?? true : (int)step.Look()! + step.Change;
            // Such a step enters nothing, and its input is only a label. A null result is read as
            // "", so a search that finds nothing matches the expected "".
            if (step.OnlyLooks)
            {
                Assert.Equal(expected, step.Look() ?? "");
                continue;
            }
            // A step that begins with the expected value would pass even if its word did nothing,
            // so it fails at once.
            Assert.False(expected.Equals(step.Look()), $"Before \"{step.Input}\" there is nothing to change.");
            Enter(game, step.Input);
            // Gives slow screens and loads up to 400 frames but stops as soon as the value fits.
            // Equals compares types too, so a float needs 0f and not 0.
            for (var frame = 0; frame < 400 && !expected.Equals(step.Look()); frame++) game.World.Step(Worlds.Frame);
            // The input stands on both sides, so that a failure names the step that caused it.
            Assert.Equal((step.Input, expected), (step.Input, step.Look()));
            // Errors that begin with [LINKER] are let through. Any other error fails the step,
            // even when its value is right.
            Assert.True(game.World.Errors().All(error => error.StartsWith("[LINKER]")),
                $"{step.Input}: {game.World.Errors().LastOrDefault()}");
        }
    }

    [Fact]
    public void The_battle_handler_refills_the_living_and_notes_a_turn()
    {
        using var journey = new Journey();
        // One point left makes the refill visible. The handlers are called directly here, without
        // keys and without a battle being started.
        Hero.HP = 1;
        GroundCombatDebug.RecoverAllPlayers();
        GroundCombatDebug.OnCombatTurn();
        Assert.Equal(Hero.Combat.TotalAttributes.MaxHP, Hero.HP);
        Assert.Contains("O2\n", Orvane.Core.Settings.LogManager.Instance.Output);
    }

    [Fact]
    public void Every_word_of_the_console_is_tried_here()
    {
        // Takes the first word of each input. A word that is added to the console without a step
        // in the table shows up as left over.
        var tried = table.Values.SelectMany(row => row).Select(step => new CommandLine(step.Input)[0]);
        Assert.Empty(ConsoleWords.All.Except(tried));
    }

    [Theory]
    [InlineData(null, false)]
    [InlineData("<Developer", false)]
    [InlineData("<Developer/>", true)]
    public void Only_the_developer_file_brings_the_prompt(string? file, bool exists)
    {
        // Three cases: no file, a file that is broken off, and a valid one with no settings. A
        // broken file counts as none and must not stop the game from starting.
        using var game = HeadlessGame.Start(disk: DeveloperDisk(file));
        Hold(game, Key.Shift, Key.G, Key.O, Key.P);
        // The debugger and the prompt come together or not at all, so one flag stands for both.
        Assert.Equal((exists, exists), (GameDebugger.SingletonInScene, TextInputManager.Instance.IsWaiting));
    }

    [Fact]
    public void The_test_slot_loads_by_itself_the_readout_counts_and_typing_sets_no_key_off()
    {
        using var game = HeadlessGame.Start(disk: DeveloperDisk("""
            <Developer showFPS="true"><saveManagerDebug enable="true" autoLoad="true"/><storyDebug enable="true"/></Developer>
            """));
        // The three messages must be in one log entry, since the search never joins entries.
        Assert.True(Logged("[GameDebug] Debug is enable!\n[SaveManagerDebug] Debug is enable!\n[StoryDebug] Debug is enable!"));
        // Typed before the automatic load has happened, so the word has no campaign to act on and
        // must say so.
        Enter(game, "gold");
        Assert.True(Logged("gold: no campaign is being played"));
        // After two more seconds the test slot must have loaded by itself and led to the hub.
        game.Pass(2);
        Assert.Equal((SlotGameData.Test, HUBManager.Instance), (SaveManager.Instance.Slot, Game.ActiveManager));
        Assert.Equal("30", Find<FPSCounter>()!.Owner.GetBelow<Label>()!.Text.ToString());

        // Opens the prompt, so that the next key is typing. The save handler is enabled in this
        // file, and K would otherwise bring a burger.
        Hold(game, Key.Shift, Key.G, Key.O, Key.P);
        Hold(game, Key.K);
        Assert.False(Bag.HasItem("ITM-Rat_Burger"));
    }

    static MemoryDisk DeveloperDisk(string? file)
    {
        var disk = new MemoryDisk();
        // With null no file is written at all, which is a different case from an empty or broken
        // one.
        if (file != null) disk.Write("data/" + GameDebugger.FileName, Encoding.UTF8.GetBytes(file));
        return disk;
    }

    static void Enter(HeadlessGame game, string input)
    {
        var words = input.Split(' ');
        // A first word that names a handler, with exactly the same capitals, means hot keys;
        // anything else is typed. So "HUB H+L" presses keys, while "hub L" goes to the prompt.
        if (GameDebugger.Instance.Handlers.FirstOrDefault(known => known.GetType().Name == words[0] + "Debug") is { } handler)
        {
            // Enabled only while its keys are held, so that handlers using the same letters do not
            // answer as well.
            handler.enable = true;
            // Shift is part of every combination and is not written in the table: "Shop S+O" holds
            // Shift, S and O together.
            Hold(game, [Key.Shift, .. words[1].Split('+').Select(Enum.Parse<Key>)]);
            handler.enable = false;
            return;
        }
        // A text box left focused by an earlier step would take the keys that open the prompt.
        Get<Input>().Focus = null;
        Hold(game, Key.Shift, Key.G, Key.O, Key.P);
        // The whole input is typed unchanged, with its extra spaces and capitals, because some
        // steps test exactly those.
        new Player(game.World).Type(input);
        new Player(game.World).Press(Key.Enter);
    }

    static void Hold(HeadlessGame game, params Key[] keys)
    {
        // All keys go down before the same frame, so they count as a combination and not as one
        // key after another.
        foreach (var key in keys) Get<Input>().ReportKey(key);
        game.World.Step(Worlds.Frame);
        foreach (var key in keys) Get<Input>().ReportKeyUp(key);
        // A second frame lets the release be noticed, so the same keys can be pressed again by the
        // next step.
        game.World.Step(Worlds.Frame);
    }

    static T Get<T>() where T : Engine.Scene.WorldService, new() => World.Current.Get<T>();
    static T? Find<T>() where T : class => World.Current.Find<T>();
    /// <summary>
    /// Searches everything logged so far in the current world, so a text once logged is found from
    /// then on.
    /// </summary>
    static bool Logged(string text) => World.Current.LogBuffer.Lines.Any(line => line.Text.Contains(text));

    /// <summary>
    /// The text must be new in its row: if an earlier step had logged it, the check before the
    /// input would fail.
    /// </summary>
    static Step Logs(string input, string text) => new(input, () => Logged(text));
    /// <summary>
    /// Expects a difference and not a fixed number. The lambda is needed because a function that
    /// returns int cannot be passed as one that returns an object.
    /// </summary>
    static Step Raises(string input, Func<int> number, int by) => new(input, () => number()) { Change = by };
    /// <summary>
    /// The sign is that of the credits and not of the word: "removegold -50" pays 50.
    /// </summary>
    static Step Pays(string input, int credits) => Raises(input, () => Bag.Credits, credits);
    /// <summary>
    /// The count is what the bag holds afterwards, not what the word adds. After "c4" has given 1,
    /// "item c4 3" expects 4 and "ritem c4" 3.
    /// </summary>
    static Step Owns(string input, string item, int count) => new(input, () => Bag.GetItemQuantityFromInventory("ITM-" + item), count);
    /// <summary>
    /// The type must be exactly this one; a manager of a derived type would not match.
    /// </summary>
    static Step Opens<T>(string input) => new(input, () => Game.ActiveManager?.GetType(), typeof(T));
    /// <summary>
    /// False also while there is no combat manager, so it can be asked before the battle exists.
    /// </summary>
    static Step Fights(string input) => new(input, () => GroundCombatManager.Instance is { IsInCombat: true, FightersLeft.Count: > 0 });
    /// <summary>
    /// Null while another screen is active, which lets a step wait for the way back to the hub.
    /// </summary>
    static Step Hub(string input, HUB kind) => new(input, () => (Game.ActiveManager as HUBManager)?.CurrentHUB, kind);
    /// <summary>
    /// The result screen may lie on top of the battle or replace it, so the sub manager is asked
    /// first and the active one after it.
    /// </summary>
    static Step Ends(string input, ResultType result) =>
        new(input, () => ((Game.ActiveSubManager ?? Game.ActiveManager) as ResultManager)?.Result, result);
    /// <summary>
    /// Space and planet maps are reached through the travel interface and dungeons through their
    /// own manager. On any other screen this is null, so the step waits until the named map has
    /// loaded.
    /// </summary>
    static Step Loads(string input, string map) => new(input, () =>
        ((Game.ActiveManager as ITravel)?.HexGenerator
            ?? (Game.ActiveManager as DungeonTravelManager)?.HexGenerator)?.CurrentModule?.ModuleID,
        map);

    /// <param name="Expected">Without one it is true.</param>
    sealed record Step(string Input, Func<object?> Look, object? Expected = null)
    {
        /// <summary>
        /// Prepares the state, mostly so that the step has something to change, such as 3
        /// experience points before "losexp".
        /// </summary>
        public Action? Before { get; init; }

        /// <summary>By how much a number must change, in the place of an expected value.</summary>
        public int Change { get; init; }

        /// <summary>
        /// For checks on what earlier steps have left behind, such as that no C4 was given after
        /// the bad arguments.
        /// </summary>
        public bool OnlyLooks { get; init; }
    }
}
