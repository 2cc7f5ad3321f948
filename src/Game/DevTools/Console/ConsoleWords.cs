/*
 * Maps the first word of a command line to an action and runs it. One table works at any time; the
 * other is put together from the Party, Items, Screens and Battles tables and works only while a
 * campaign is being played. Failures travel as BadCommandException, which the console's prompt and
 * the hot keys catch and log. The hot keys also share NeedCampaign, SetFlags and Recover, so both
 * ways in keep the same rules.
 */
using Engine.Audio;
using Engine.Scene;
using Words = System.Collections.Generic.Dictionary<string, System.Action<Orvane.GameDebug.CommandLine>>;

namespace Orvane.GameDebug;

/// <summary>What each word of the console does. Arguments are read first, so that a bad one leaves everything as it was.</summary>
public static partial class ConsoleWords
{
    /// <summary>
    /// Goes before the capitalised id, so an id of "val" becomes "PARTY-VAL" both when a companion
    /// joins and when one leaves.
    /// </summary>
    const string Companion = "PARTY-";
    /// <summary>
    /// The credits that "gold", "goldshop" and "goldow" add on each run.
    /// </summary>
    const int Purse = 1000;

    /// <summary>The words that need no campaign.</summary>
    static readonly Words anywhere = new()
    {
        ["fastmode"] = _ =>
        {
            var story = StoryManager.Instance;
            story.EnableFastMode = !story.EnableFastMode;
            Log.Error($"[LINKER]Fast Mode = {story.EnableFastMode}");
        },
        ["opencredits"] = _ => CreditsManager.Instance.Show(),
        ["closecredits"] = _ => CreditsManager.Instance.Close(),
        ["episodei"] = _ => StoryDebug.StartOnEpisode(1),
        ["episodeii"] = _ => StoryDebug.StartOnEpisode(2),
        ["mute"] = _ => Sounds.MasterVolume = Sounds.MasterVolume == 1 ? 0 : 1,
        ["ach"] = line => AchievementsManager.Instance.UpdateAchievementValue(line.Id, line.Number(2, -1)),
    };

    /// <summary>
    /// The constructor throws on a key that comes twice, so a word may stand in only one of the
    /// four tables. A repeated one would make the whole class fail to initialise, and with it each
    /// command.
    /// </summary>
    static readonly Words inCampaign = new([.. Party(), .. Items(), .. Screens(), .. Battles()]);

    public static IEnumerable<string> All => anywhere.Keys.Concat(inCampaign.Keys);

    /// <summary>
    /// These look up the instance on each use. The tables are built once, but their actions so
    /// reach the managers that exist when the word is run.
    /// </summary>
    static GameManager Game => GameManager.Instance;
    static GameDebugger Debugger => GameDebugger.Instance;
    static Sounds Sounds => World.Current.Get<Sounds>();
    static List<Character> Heroes => CharacterManager.Instance.MainCharacters;

    public static void Run(CommandLine line)
    {
        // There is no return after a hit, so a word that stood in both tables would run twice, the
        // second time only in a campaign.
        if (anywhere.TryGetValue(line[0]!, out var action)) action(line);
        // An unknown word leaves here, before the campaign is asked for, and so causes no message.
        if (!inCampaign.TryGetValue(line[0]!, out action)) return;
        NeedCampaign();
        action(line);
    }

    /// <summary>
    /// Throws instead of answering, so a caller puts it ahead of its first change and needs no
    /// branch of its own.
    /// </summary>
    internal static void NeedCampaign()
    {
        if (Game.SlotData == null) throw new BadCommandException("no campaign is being played");
    }

    internal static void SetFlags(bool value, params string[] flags)
    {
        foreach (var flag in flags) StoryPrefs.SetBool(flag, value);
    }

    internal static void Recover()
    {
        // The dead are left out, so this heals but revives nobody.
        foreach (var hero in Heroes.Where(hero => !hero.Combat.IsDead)) hero.Refill();
    }

    static Words Party() => new()
    {
        ["cc1"] = _ => CharacterCreationManager.Open(ChairTable.CHAIR_1),
        ["cc2"] = _ => CharacterCreationManager.Open(ChairTable.CHAIR_2),
        ["cc3"] = _ => CharacterCreationManager.Open(ChairTable.CHAIR_3),
        ["cc4"] = _ => CharacterCreationManager.Open(ChairTable.CHAIR_4),
        ["primo"] = _ => CousinController.Instance.EnableCousin(!StoryPrefs.GetBool(CousinController.Flag)),
        ["level"] = _ => Teach(level => level.NextLevelExperience),
        ["levelup"] = _ => Teach(level => level.NextLevelExperience),
        ["losexp"] = _ => Heroes.ForEach(hero => hero.Experience(-hero.Base.Level.CurrentExperience)),
        ["addxp"] = line => Teach(line.Number(1, 10)),
        ["skillpoints"] = _ => Heroes.ForEach(hero => hero.Base.Level.SkillPoints++),
        ["recover"] = _ => Recover(),
        ["die"] = _ => Heroes.FindAll(hero => !hero.Combat.IsDead).ForEach(hero => hero.HP = hero.SP = hero.Shield = 1),
        ["rpm"] = _ => Game.SlotData.PlayerData.PartyMember?.Clear(),
        ["partynpc"] = AddCompanion,
        ["addpartynpc"] = AddCompanion,
        ["removepartynpc"] = line =>
            CharacterManager.Instance.RemoveNPCFromParty(Companion + line.Id.ToUpperInvariant(), MissionGroup.MainQuest),
        ["addrep"] = line => ReputationManager.Instance.UpdateReputation(line.Number(1), showVisualUpdate: true),
        ["removerep"] = line => ReputationManager.Instance.UpdateReputation(-line.Number(1), showVisualUpdate: true),
    };

    static Words Screens() => new()
    {
        ["ste"] = _ => SetFlags(true, TravelFlags.EnemyShips),
        ["hub"] = line =>
        {
            // The flags are set before the screen opens, so that it finds them when it does.
            SetFlags(true, "metashopChair1", "metashopChair5");
            // "hub l" opens the land side; any other second word opens the bridge.
            HUBManager.Open(line[1] == "l" ? HUB.Land : HUB.Bridge);
        },
        ["spaceshiprig"] = _ => HUBManager.OnStartSpaceshipBlueprint(),
        ["cryo"] = _ =>
        {
            SetFlags(true, CryoFlags.EnableChair1, CryoFlags.EnableChair4, TravelFlags.SpacePort);
            CryoChambersManager.Open();
        },
        ["goldshop"] = _ => WithPurse(ShopManager.Open),
        ["goldow"] = _ => WithPurse(OpenWeaponsmith),
        ["ow"] = _ => OpenWeaponsmith(),
        ["modulechoice"] = _ =>
            ModuleChoiceManager.Open(Debugger.moduleChoiceDebug.defaultChoices.Select(CustomModuleData.Load).OfType<CustomModuleData>()),
        ["gcs"] = _ =>
        {
            GroundCombatSetupManager.Instance.SetupCallbacks = false;
            // The ids come from the console's enemiesSetup field, and each one becomes a new
            // enemy.
            GroundCombatSetupManager.Open([.. Debugger.enemiesSetup.Select(id => new GroundEnemyData(id))]);
        },
        ["enableginormus"] = _ => DungeonMasterManager.Instance.UI.SetGinormusTableAnimation("Warning", true),
        ["disableginormus"] = _ => DungeonMasterManager.Instance.UI.SetGinormusTableAnimation("Warning", false),
    };

    /// <summary>
    /// The two critical words add to what is there, so running "addcritchance" twice raises the
    /// base by 20.
    /// </summary>
    static Words Battles() => new()
    {
        ["sgc"] = _ => Debugger.groundCombatDebug.StartBattle(),
        ["sgcr"] = _ => Debugger.groundCombatDebug.StartBattle(),
        ["win"] = _ => EndBattle(won: true),
        ["lose"] = _ => EndBattle(won: false),
        ["addcritchance"] = _ => GroundCombatManager.Instance.FightersLeft.ForEach(fighter => fighter.Attributes.CriticalBase += 10),
        ["addcritdamage"] = _ => GroundCombatManager.Instance.FightersLeft.ForEach(fighter => fighter.Attributes.CriticalDamage += 100),
        ["sbattle"] = StartDuel,
    };

    /// <summary>
    /// Wraps a fixed amount as a function that ignores the level, so both forms share one loop.
    /// </summary>
    static void Teach(int experience) => Teach(_ => experience);

    static void Teach(Func<CharacterLevel, int> experience)
    {
        // The amount is worked out for each hero from their own level, so "level" gives heroes of
        // different levels different amounts.
        foreach (var hero in Heroes) hero.Experience(experience(hero.Base.Level));
        // Shown once, after the whole party has its experience.
        CharacterManager.Instance.ShowXPVisual();
    }

    static void AddCompanion(CommandLine line) =>
        CharacterManager.Instance.AddNPCToParty(Companion + line.Id.ToUpperInvariant(), MissionGroup.MainQuest);

    static void WithPurse(Action open)
    {
        // Paid before the screen opens, so the credits are there to spend at once.
        Inventory.UpdateCredits(Purse);
        open();
    }

    static void OpenWeaponsmith() => WeaponsmithManager.Open(Debugger.weaponsmithDebug.WeaponsmithID);

    internal static void EndBattle(bool won)
    {
        // The active manager decides what winning means. On any other screen "win" and "lose" do
        // nothing.
        if (Game.ActiveManager is GroundCombatManager battle)
        {
            // The result has to be set before the battle ends, as EndBattle takes no outcome.
            battle.Result.PlayerWin = won;
            battle.EndBattle();
        }
        else if (Game.ActiveManager is SpaceCombatManager duel)
        {
            if (won) duel.OnEnemyDie();
            else duel.OnPlayerDie();
        }
    }

    static void StartDuel(CommandLine line)
    {
        Inventory.Initialize();
        // Kept in a variable because it sets both the enemy's dice and its prefab: D4 gives
        // "Pirate_D4". For "sbattle d10 d4 t" the player has D10, the enemy D4, and the enemy
        // begins.
        var enemy = Die(line[2]) ?? SpaceshipDice.D4;
        SpaceCombatManager.Open(new()
        {
            SpaceshiepPlayer = { PowerDice = Die(line[1]) ?? SpaceshipDice.D10 },
            SpaceshiepEnemy = { PowerDice = enemy },
            SpaceshipStartBattle = line[3] == "t" ? StartBattle.Enemy : StartBattle.Player,
            EnemySpaceshipPrefab = $"Pirate_{enemy}",
            RewriteSpaceshipPlayerAttributes = true,
        });

        // The leading "d" keeps out bare numbers, which TryParse would accept as enum values.
        // IsDefined refuses values without a name, which a list joined by commas can produce. Null
        // or a bad word gives null, and the caller's default applies.
        static SpaceshipDice? Die(string? word) =>
            word is ['d', ..] && Enum.TryParse<SpaceshipDice>(word, ignoreCase: true, out var die) && Enum.IsDefined(die) ? die : null;
    }
}
