/*
 * Debug keys for travelling: each sealed class with a Keys table pairs keys with actions on the
 * space, planet, dungeon or event managers. The three travel classes share the event switch, three
 * map ids and the map lookup of their abstract base, and differ in which manager opens the map and
 * how. The two event classes meet in one static method that turns ids into event data. Actions
 * read the public fields only when they run, so a changed field counts from the next key press.
 */
using Engine.Scene;
using Engine.Ui;

namespace Orvane.GameDebug;

/// <summary>Switches a travel mode's events on or off, and loads its maps by number.</summary>
public abstract class TravelDebug(Key aux) : DebugBase(aux)
{
    public const Key SET_EVENT_ENABLED = Key.E, LOAD_MODULE_1 = Key.Num1, LOAD_MODULE_2 = Key.Num2, LOAD_MODULE_3 = Key.Num3;

    /// <summary>
    /// Changing this does nothing by itself: the value reaches a manager's EventsEnabled only when
    /// the action for SET_EVENT_ENABLED runs.
    /// </summary>
    public bool doEvent = true;
    public string module1 = "", module2 = "", module3 = "";

    /// <summary>
    /// A null from Load is handed on as it is: the callers pass the result straight to a manager's
    /// Open.
    /// </summary>
    protected static SystemModuleGenerator? Map(string id) => SystemModuleGenerator.Load(id);
}

/// <summary>Generates star systems anew.</summary>
public sealed class SpaceTravelDebug : TravelDebug
{
    public const Key LOAD_MODULE_4 = Key.Num4;

    public string module4 = "SOL_SYSTEM";

    /// <summary>
    /// Runs after the field initializers and the base constructor, so these ids replace the empty
    /// strings. The fourth id has its own initializer because the base holds only three.
    /// </summary>
    public SpaceTravelDebug() : base(Key.T) => (module1, module2, module3) = ("ALPHA_SYSTEM", "OUTER_RIM", "TELLMARK_SYSTEM");

    protected override (Key, Action)[] Keys =>
    [
        (SET_EVENT_ENABLED, () => SpaceTravelManager.Instance.EventsEnabled = doEvent),
        (LOAD_MODULE_1, () => Generate(module1)), (LOAD_MODULE_2, () => Generate(module2)),
        (LOAD_MODULE_3, () => Generate(module3)), (LOAD_MODULE_4, () => Generate(module4)),
    ];

    /// <summary>
    /// Forces generation for all four maps, so the four number keys differ only in the id they
    /// pass.
    /// </summary>
    static void Generate(string id) => SpaceTravelManager.Instance.Open(Map(id), forceGeneration: true);
}

/// <summary>Opens the current planet, generates two, and loads a third.</summary>
public sealed class PlanetaryTravelDebug : TravelDebug
{
    public const Key INIT = Key.I;

    public PlanetaryTravelDebug() : base(Key.P) => (module1, module2, module3) = ("TANTON", "MOSSBEARD", "NEO_TOKEEO");

    /// <summary>
    /// INIT opens without naming a map. Maps 1 and 2 force generation while map 3 leaves that
    /// argument at its default, so the number keys are not interchangeable here.
    /// </summary>
    protected override (Key, Action)[] Keys =>
    [
        (SET_EVENT_ENABLED, () => Planet.EventsEnabled = doEvent),
        (INIT, () => Planet.Open()),
        (LOAD_MODULE_1, () => Planet.Open(Map(module1), forceGeneration: true)),
        (LOAD_MODULE_2, () => Planet.Open(Map(module2), forceGeneration: true)),
        (LOAD_MODULE_3, () => Planet.Open(Map(module3))),
    ];

    /// <summary>
    /// Asks for the instance at each use instead of keeping it, so an action reaches the manager
    /// that is current when the key is pressed.
    /// </summary>
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;
}

/// <summary>Enters dungeons.</summary>
public sealed class DungeonTravelDebug : TravelDebug
{
    public DungeonTravelDebug() : base(Key.D) => (module1, module2, module3) = ("DG_SHUTTLE", "DG_LINING", "DG_LOST");

    protected override (Key, Action)[] Keys =>
    [
        (SET_EVENT_ENABLED, () => DungeonTravelManager.Instance.EventsEnabled = doEvent),
        (LOAD_MODULE_1, () => Enter(module1)), (LOAD_MODULE_2, () => Enter(module2)), (LOAD_MODULE_3, () => Enter(module3)),
    ];

    static void Enter(string id) => DungeonTravelManager.Instance.Open(Map(id));
}

/// <summary>Starts a travel event, and adds or removes a group of them.</summary>
public sealed class SpaceEventDebug() : DebugBase(Key.E)
{
    public const Key NEW_EVENT = Key.N, LOAD_GROUP = Key.L, REMOVE_GROUP = Key.K;

    public TravelEventData.SystemType SystemType = TravelEventData.SystemType.Space;

    /// <summary>Ids of the events to draw from; without any it is the pool.</summary>
    public string[] newEvent = [];

    public string groupToLoad = "GroupName";

    protected override (Key, Action)[] Keys =>
    [
        (NEW_EVENT, () => StartEvent(SystemType, newEvent)),
        (LOAD_GROUP, () => TravelEventManager.Instance.TravelEventPoolData.AddGroup(groupToLoad)),
        (REMOVE_GROUP, () => TravelEventManager.Instance.TravelEventPoolData.RemoveGroup(groupToLoad)),
    ];

    /// <summary>
    /// OfType drops nulls, so an id for which Find returns null is left out without a message: two
    /// ids of which one is found give a list of one. No ids give an empty list, which is still
    /// passed on. The last argument is a callback that does nothing.
    /// </summary>
    internal static void StartEvent(TravelEventData.SystemType where, string[] ids) => TravelEventManager.Instance.StartBeside(
        where, [.. ids.Select(World.Current.Get<TravelEventLibrary>().Find).OfType<TravelEventData>()], () => { });
}

/// <summary>Starts one of its events, as on a planet.</summary>
public sealed class TravelEventDebug() : DebugBase(Key.E)
{
    public const Key NEW_EVENT = Key.N;

    public string[] events = [];

    /// <summary>
    /// Borrows the starter of SpaceEventDebug but fixes the system type to Planet, where that class
    /// takes it from a field.
    /// </summary>
    protected override (Key, Action)[] Keys => [(NEW_EVENT, () => SpaceEventDebug.StartEvent(TravelEventData.SystemType.Planet, events))];
}

/// <summary>The packs that "modulechoice" offers.</summary>
public sealed class ModuleChoiceDebug
{
    public string[] defaultChoices = ["SAVAGE", "NEGOTIATOR", "MEDTECH"];
}
