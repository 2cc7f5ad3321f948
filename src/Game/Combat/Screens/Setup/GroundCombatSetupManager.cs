/*
 * Runs the screen on which a fight is put together. OnStartManager creates the enemies on offer on
 * the window's stage, and clicks then add them to the line-up or take them out, after which the
 * window is told to show it anew. OnClickFight turns the line-up into a BattleRecipe and starts
 * the battle, if need be after a story script. The line-up refers to the enemies on offer and
 * makes no copies, so OnEndManager removes the enemies and empties both lists together.
 */
using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.GroundCombat;

/// <summary>
/// Lets the party pick a fight: who lives here or is wanted by a mission, up to six places' worth.
/// Harder fights pay better.
/// </summary>
public sealed class GroundCombatSetupManager : Singleton<GroundCombatSetupManager>, IManager
{
    /// <summary>
    /// Its order is that of the places, and removal goes by that index.
    /// </summary>
    readonly List<FighterEnemy> lineUp = [];

    public GroundCombatSetupUI UI { get; private set; } = null!;

    /// <summary>Those on offer; they wait on the window's stage.</summary>
    public List<FighterEnemy> Enemies { get; } = [];

    /// <summary>The same enemy may stand in it several times.</summary>
    public IReadOnlyList<FighterEnemy> LineUp => lineUp;

    /// <summary>The next fight leads back to the hub. Every fight switches it on again.</summary>
    public bool SetupCallbacks { get; set; } = true;

    /// <summary>
    /// Counted anew from the line-up at each call, so there is no second number to keep in step.
    /// </summary>
    public int FreePlaces => SetupRules.Places - lineUp.Sum(enemy => SetupRules.PlacesOf(enemy.Size));

    /// <summary>
    /// Weighs the heroes against the line-up, also anew at each call. Heroes are never counted as
    /// elite; enemies bring their own flag.
    /// </summary>
    public float Difficulty => SetupRules.Difficulty(
        CharacterManager.Instance.MainCharacters.ConvertAll(hero => Contender(hero.Base.Level.CurrentLevel, hero.Attributes, false)),
        lineUp.Select(enemy => Contender(enemy.Level, enemy.Attributes, enemy.Elite)));

    static GameManager Game => GameManager.Instance;

    /// <summary>Besides these, whoever a mission wants beaten is offered.</summary>
    public static void Open(params GroundEnemyData[] residents) => Game.StartManager(Instance, [residents]);

    /// <summary>Opens the screen over the hub.</summary>
    public static void OpenBeside(GroundEnemyData[] residents) => Game.StartSubManager(Instance, [residents]);

    /// <summary>The way back after a chosen fight, and after every flight.</summary>
    public static void OpenHUB() => HUBManager.Open(HUB.None);

    public void OnStartManager(object[] list)
    {
        // Residents are offered only after the first quest; missions' enemies come in any case.
        // Residents have to be loaded first, because AddMissionEnemies skips whoever is already
        // there.
        if (list is [GroundEnemyData[] residents, ..] && StoryPrefs.GetBool(HubFlags.AfterFirstQuest)) LoadEnemies(residents);
        AddMissionEnemies();
        UI.OpenWindow();
    }

    public void OnEndManager()
    {
        UI.CloseWindow();
        // The enemies are nodes on the stage, so they are removed there before the list forgets
        // them.
        foreach (var enemy in Enemies) enemy.Remove();
        Enemies.Clear();
        lineUp.Clear();
    }

    public void CloseWindow() => HUBManager.OpenOrCurrent(HUB.None);

    /// <summary>
    /// With one place free, an enemy that needs two is refused.
    /// </summary>
    public bool CanAdd(FighterEnemy enemy) => SetupRules.PlacesOf(enemy.Size) <= FreePlaces;

    public void OnClickAdd(FighterEnemy enemy)
    {
        // Checks the room itself and doesn't rely on the window. If the enemy doesn't fit, the
        // line-up stays and is only shown again.
        if (CanAdd(enemy)) lineUp.Add(enemy);
        UI.ShowLineUp();
    }

    public void OnClickRemoveEnemy(int index)
    {
        // Goes by place and not by enemy, since the same enemy may stand in several places and
        // only the clicked one should go.
        if (index >= 0 && index < lineUp.Count) lineUp.RemoveAt(index);
        else Log.Error("[GroundCombatSetupUI] Index out of range");
        UI.ShowLineUp();
    }

    /// <summary>Sends home everybody of one kind.</summary>
    public void RemoveFighterID(string fighterID)
    {
        lineUp.RemoveAll(enemy => enemy.ID == fighterID);
        UI.ShowLineUp();
    }

    public void OnClickFight()
    {
        if (lineUp.Count == 0) return;
        // Made before the window closes and kept in a local, so the fight doesn't depend on the
        // line-up any more, even if a script runs first.
        var recipe = Recipe();
        var hunt = MissionManager.Instance.GetMissionFromGroup(MissionGroup.SideQuest)?.CurrentCreateMission as HuntMissionInfo;
        // True only with an open hunt whose elite is unbeaten and whose target stands in the
        // line-up. It thus also means that hunt isn't null, which the script call below relies on.
        var meetsTheMark = hunt is { EliteDefeated: false }
            && lineUp.Exists(enemy => enemy.ID == StoryPrefs.GetString(BattleFlags.HuntTarget));
        GroundCombatManager.Instance.HuntElitePresent = meetsTheMark;
        // The flag is read first and then switched on again, so switching it off counts for a
        // single fight.
        if (SetupCallbacks) ResultManager.Instance.OnCloseAction.Add(OpenHUB);
        SetupCallbacks = true;

        UI.CloseWindow();
        // If the mark is there, the script comes first and the battle starts when it finishes.
        if (!meetsTheMark) GroundCombatManager.Start(recipe);
        else StoryManager.Instance.StartScriptSkein(hunt!.MissionPrefix + "MARKFOUND",
            onFinish: () => GroundCombatManager.Start(recipe), keepNPC: true);
    }

    /// <summary>Whether a mission of this place has to do with the enemy, and if so what is left to do; that may be empty.</summary>
    public static UiText? QuestInformation(FighterEnemy enemy)
    {
        // A hunt here concerns every enemy; other missions only those they want beaten or whose
        // loot holds the item they collect.
        var missions = MissionManager.Instance.GetAllMissionsOnLocal();
        var concerned = missions.Any(mission => mission.Type == MissionType.Hunt
            || mission.EnemiesToDefeat.Exists(wanted => wanted.EnemyId == enemy.ID)
            || enemy.GetLootData().Contains(mission.ItemToCollect ?? ""));
        if (!concerned) return null;
        // If several missions have something to say, the last one wins. If none has, the result is
        // an empty text and not null, since null means that no mission is concerned.
        return missions.Select(mission => LeftToDo(mission, enemy.ID)).LastOrDefault(text => text != null) ?? default(UiText);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<GroundCombatSetupUI>(CanvasOrder.BATTLE_SETUP);
    }

    static UiText? LeftToDo(MissionInfo mission, string enemyID)
    {
        if (mission.Type == MissionType.CollectDrop)
        {
            // Never below zero: with 5 wanted and 7 owned, 0 are left.
            var owned = InventoryManager.Instance.GetItemQuantityFromInventory(mission.ItemToCollect ?? "");
            return Counted("COLLECT", Math.Max(0, mission.CollectCount - owned));
        }
        // Each entry stands for one enemy to beat, so three entries with this ID read as 3. With
        // none the mission has nothing to say, and the answer is null.
        if (mission.EnemiesToDefeat.Count > 0)
            return mission.EnemiesToDefeat.Count(wanted => wanted.EnemyId == enemyID) is > 0 and var count ? Counted("HUNT", count) : null;
        if (mission.CurrentCreateMission is not HuntMissionInfo hunt) return null;
        // The hunt's target counts as 1 until it is beaten and then gives an empty text. Its
        // minion shows the stored count, and any other enemy gets an empty text, too.
        if (enemyID == StoryPrefs.GetString(BattleFlags.HuntTarget)) return hunt.EliteDefeated ? default(UiText) : Counted("HUNT", 1);
        return enemyID == StoryPrefs.GetString(BattleFlags.HuntMinion)
            ? Counted("HUNT", StoryPrefs.GetInt(MissionFlags.HuntMinionCount))
            : default(UiText);

        static UiText? Counted(string kind, int count) => UiText.Composed(() => $"{Texts.Get("GROUNDCOMBATSETUP-QUEST-" + kind)} {count}");
    }

    static Contender Contender(int level, CombatAttributes values, bool elite) =>
        new(level, values.Power, values.Body, values.Weapon, elite);

    void LoadEnemies(GroundEnemyData[] residents)
    {
        foreach (var resident in residents)
        {
            Log.Info("Loading enemy: " + resident.ID);
            Offer(resident.ID, resident.Level);
        }
    }

    /// <summary>Each kind once, and not at all if it lives here.</summary>
    void AddMissionEnemies()
    {
        // Enemies grows during the loop, so the check catches residents as well as a kind that an
        // earlier mission has already brought in.
        foreach (var wanted in MissionManager.Instance.GetAllMissions().SelectMany(mission => mission.EnemiesToDefeat))
            if (!Enemies.Exists(enemy => enemy.ID == wanted.EnemyId)) Offer(wanted.EnemyId, wanted.EnemyLevel);
    }

    void Offer(string? id, int level)
    {
        // Creates the enemy directly on the window's stage. An ID without a template is logged and
        // skipped, and the others are still offered.
        if (World.Get<Templates>().Instantiate(FighterTemplates.Enemies + id, UI.Ground)?.Get<FighterEnemy>() is not { } enemy)
        {
            Log.Error($"[GroundCombatSetupManager] There is no enemy \"{id}\".");
            return;
        }
        // ID and level are set before NewFighter is called; keep that order.
        enemy.ID = id!;
        enemy.Level = level;
        enemy.NewFighter();
        Enemies.Add(enemy);
    }

    BattleRecipe Recipe()
    {
        var recipe = new BattleRecipe(SetupRules.Place(lineUp.Select(enemy => (enemy.ID, enemy.Level, enemy.Size))));
        // Perks build on each other: 3 switches on the first three and leaves the fourth off.
        var perks = SetupRules.Perks(Difficulty);
        recipe.SetPerk1(perks >= 1);
        recipe.SetPerk2(perks >= 2);
        recipe.SetPerk3(perks >= 3);
        recipe.SetPerk4(perks >= 4);
        // Comes after the recipe has its enemies, because their numbers of normal and large ones
        // choose the formation. Without a fitting one they keep the tiles from SetupRules.Place.
        GroundCombatSetupFormationRecipe.Read(ContentFolder.Shipped).SetFormation(recipe);
        return recipe;
    }
}
