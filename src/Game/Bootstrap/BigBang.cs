/*
 * Brings up the game's managers from an ordered table and then hands over to the first screen. The
 * table holds factories rather than managers, so nothing is created until the coroutine begun in
 * OnBegin walks through it. That coroutine creates the managers in table order, moves the grouped
 * ones below a common parent, opens what StartModule asks for, initialises analytics and finally
 * destroys its own owner. StartModule therefore has to be set before the coroutine resumes, as
 * GameScene does while constructing the component.
 */
using Engine.Scene;
using Engine.Time;
using Orvane.DevTools;

namespace Orvane.Core;

/// <summary>Creates the game-wide managers one frame after the game scene has loaded, and opens the first screen.</summary>
public sealed class BigBang : Component
{
    /// <summary>The order in which the managers are created. Asking for a later one early creates it at once.</summary>
    static readonly ManagerEntry[] managers =
    [
        Create<Localisation>("[MAN] Localisation"),
        Create<SaveManager>("[MAN] Save"),
        Create<ScenarioManager>("[MAN] Scenario"),
        Create<EnemyManager>("[MAN] Enemy"),
        Create<InterfaceManager>("[MAN] Interface"),
        Create<CharacterManager>("[MAN] Character"),
        Create<StoryManager>("[MAN] Story"),
        Create<GroundCombatManager>("[MAN] Ground Combat"),
        Create<SpaceTravelManager>("[MAN] Space Travel"),
        Create<PlanetaryTravelManager>("[MAN] Planetary Travel"),
        Create<DungeonTravelManager>("[MAN] Dungeon Travel"),
        Create<SpaceEventManager>("[MAN] Space Event"),
        Create<CutsceneManager>("[MAN] Cutscene"),
        Create<ShopManager>("[MAN] Shop"),
        Create<CharacterSheetManager>("[MAN] CharacterSheet", grouped: true),
        Create<ResultManager>("[MAN] Result"),
        Create<HUBManager>("[MAN] HUB"),
        Create<ScanningManager>("[MAN] Scanning"),
        Create<DungeonMasterManager>("[MAN] Dungeon Master"),
        Create<ChatManager>("[MAN] Chat"),
        Create<MainMenuManager>("[MAN] Main Menu"),
        Create<InitiativeBarManager>("[MAN] Initiative"),
        Create<MissionCreateManager>("[MAN] Mission Create", grouped: true),
        Create<SkillSheetManager>("[MAN] Skill Sheet Manager", grouped: true),
        Create<ChoiceManager>("[MAN] Choice", grouped: true),
        Create<CharacterCreationManager>("[MAN] Character Creation", grouped: true),
        Create<InventoryListManager>("[MAN] Inventory List Manager", grouped: true),
        Create<TextInputManager>("[MAN] Text Input", grouped: true),
        Create<TopTooltipManager>("[MAN] Top Tooltip", grouped: true),
        Create<ShortcutManager>("[MAN] Shortcuts", grouped: true),
        Create<MessageBoxManager>("[MAN] Message Box", grouped: true),
        Create<ModuleChoiceManager>("[MAN] Module Choice", grouped: true),
        Create<GroundCombatSetupManager>("[MAN] Ground Combat Setup", grouped: true),
        Create<WeaponsmithManager>("[MAN] Weaponsmith", grouped: true),
        Create<MissionStartManager>("[MAN] Mission Start", grouped: true),
        Create<CryoChambersManager>("[MAN] Cryo Chambers", grouped: true),
        Create<SettingsManager>("[MAN] Settings", grouped: true),
        Create<FormationManager>("[MAN] Formation", grouped: true),
        Create<MetashopManager>("[MAN] Metashop", grouped: true),
        Create<GameStatusManager>("[MAN] Game Status", grouped: true),
        Create<SpaceshipRigManager>("[MAN] Spaceship Rig", grouped: true),
        Create<SpaceCombatManager>("[MAN] Space Combat", grouped: true),
    ];

    /// <summary>What opens first: the main menu, the bridge, or with any other mode nothing.</summary>
    public Module StartModule { get; set; } = Module.Default;

    /// <summary>
    /// Only starts the work: when this returns, no manager from the table has been created by it
    /// yet, because the coroutine yields first.
    /// </summary>
    protected override void OnBegin() => Run(CreateManagers());

    /// <summary>
    /// After its single yield this runs to the end in one go, so no frame passes between the first
    /// manager's creation and the opening of the first screen.
    /// </summary>
    IEnumerator<Wait> CreateManagers()
    {
        // Keeps creation out of the scene's load callback, which goes on to add the debugger after
        // adding this component.
        yield return Wait.Frame;

        var grouped = new List<Component>();
        foreach (var entry in managers)
        {
            var manager = entry.Create();
            if (entry.Grouped) grouped.Add(manager);
        }
        // Grouping waits until the whole table has been created, so it can't disturb the creation
        // order; ungrouped managers stay where they were created.
        var group = World.Add("Managers");
        foreach (var manager in grouped) manager.Owner.MoveTo(group, keepWorldPlace: true);

        // Both screens rely on managers from the table, so this must follow the loop. With
        // Module.None, which "table" selects, neither test matches and only the managers remain.
        if (StartModule == Module.HUB) OpenBridge();
        if (StartModule == Module.Default) GameManager.Instance.StartManager(MainMenuManager.Instance, []);
        AnalyticsManager.Instance.Initialise();
        Owner.Destroy();
    }

    /// <summary>Begins on the bridge. Nobody has chosen a slot on this way, so the sample party sits down in the test slot.</summary>
    static void OpenBridge()
    {
        StoryPreview.SetTable();
        HUBManager.Open(HUB.Bridge);
    }

    /// <summary>
    /// The lambda delays creation until the entry is invoked. It keeps no instance, so the same
    /// static table serves again whenever the scene is reloaded.
    /// </summary>
    static ManagerEntry Create<T>(string name, bool grouped = false) where T : Singleton<T>, new() => new(() =>
    {
        Singleton<T>.CreateInstance(name);
        return Singleton<T>.Instance;
    }, grouped);

    sealed record ManagerEntry(Func<Component> Create, bool Grouped);
}
