using Engine.Scene;
using Engine.Ui;
using Orvane.DungeonTravel;
using Orvane.TravelSystem;

namespace Orvane.GameDebug;

/// <summary>Switches a travel mode's events on or off, and loads its maps by number.</summary>
public abstract class TravelDebug(Key aux) : DebugBase(aux)
{
    public bool doEvent = true;
    public string module1 = "", module2 = "", module3 = "";

    protected static SystemModuleGenerator? Map(string id) => SystemModuleGenerator.Load(id);
}

public sealed class SpaceTravelDebug : TravelDebug
{
    public string module4 = "SOL_SYSTEM";

    public SpaceTravelDebug() : base(Key.T) => (module1, module2, module3) = ("ALPHA_SYSTEM", "OUTER_RIM", "TELLMARK_SYSTEM");

    protected override (Key, Action)[] Keys =>
    [
        (Key.E, () => SpaceTravelManager.Instance.EventsEnabled = doEvent),
        (Key.Num1, () => Generate(module1)), (Key.Num2, () => Generate(module2)),
        (Key.Num3, () => Generate(module3)), (Key.Num4, () => Generate(module4)),
    ];

    static void Generate(string id) => SpaceTravelManager.Instance.Open(Map(id), forceGeneration: true);
}

public sealed class PlanetaryTravelDebug : TravelDebug
{
    public PlanetaryTravelDebug() : base(Key.P) => (module1, module2, module3) = ("TANTON", "MOSSBEARD", "NEO_TOKEEO");

    protected override (Key, Action)[] Keys =>
    [
        (Key.E, () => Planet.EventsEnabled = doEvent),
        (Key.I, () => Planet.Open()),
        (Key.Num1, () => Planet.Open(Map(module1), forceGeneration: true)),
        (Key.Num2, () => Planet.Open(Map(module2), forceGeneration: true)),
        (Key.Num3, () => Planet.Open(Map(module3))),
    ];

    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;
}

public sealed class DungeonTravelDebug : TravelDebug
{
    public DungeonTravelDebug() : base(Key.D) => (module1, module2, module3) = ("DG_SHUTTLE", "DG_LINING", "DG_LOST");

    protected override (Key, Action)[] Keys =>
    [
        (Key.E, () => DungeonTravelManager.Instance.EventsEnabled = doEvent),
        (Key.Num1, () => Enter(module1)), (Key.Num2, () => Enter(module2)), (Key.Num3, () => Enter(module3)),
    ];

    static void Enter(string id) => DungeonTravelManager.Instance.Open(Map(id));
}

/// <summary>Starts a travel event, and adds or removes a group of them.</summary>
public sealed class SpaceEventDebug() : DebugBase(Key.E)
{
    public TravelEventData.SystemType SystemType = TravelEventData.SystemType.Space;

    /// <summary>Ids of the events to draw from; without any it is the pool.</summary>
    public string[] newEvent = [];

    public string groupToLoad = "GroupName";

    protected override (Key, Action)[] Keys =>
    [
        (Key.N, () => StartEvent(SystemType, newEvent)),
        (Key.L, () => TravelEventManager.Instance.TravelEventPoolData.AddGroup(groupToLoad)),
        (Key.K, () => TravelEventManager.Instance.TravelEventPoolData.RemoveGroup(groupToLoad)),
    ];

    internal static void StartEvent(TravelEventData.SystemType where, string[] ids) => TravelEventManager.Instance.StartBeside(
        where, [.. ids.Select(World.Current.Get<TravelEventLibrary>().Find).OfType<TravelEventData>()], () => { });
}

/// <summary>Starts one of its events, as on a planet.</summary>
public sealed class TravelEventDebug() : DebugBase(Key.E)
{
    public string[] events = [];

    protected override (Key, Action)[] Keys => [(Key.N, () => SpaceEventDebug.StartEvent(TravelEventData.SystemType.Planet, events))];
}

/// <summary>The packs that "modulechoice" offers.</summary>
public sealed class ModuleChoiceDebug
{
    public string[] defaultChoices = ["SAVAGE", "NEGOTIATOR", "MEDTECH"];
}
