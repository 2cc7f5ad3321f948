using Engine.Scene;

namespace Orvane.Core;

/// <summary>
/// Switches between the game's modes: one manager runs, and at most one sub-manager beside it. Also holds the global
/// record, the campaign being played and its perk statistics.
/// </summary>
public sealed class GameManager : Singleton<GameManager>
{
    /// <summary>Raised with each screen that has just been started.</summary>
    public Signal<IManager> OnEnter { get; } = new();

    public IManager? ActiveManager { get; private set; }
    public IManager? ActiveSubManager { get; private set; }
    public IManager? LastActiveManager { get; private set; }

    /// <summary>Where battles, menus and events return to.</summary>
    public ITravelManager? LastActiveTravelManager { get; set; }
    public ITravel? LastActiveTravel { get; set; }

    /// <summary>Settings, unlocks and achievements; they outlast every campaign.</summary>
    public GameData GameData { get; set; } = null!;

    /// <summary>The campaign being played; none before a slot is played.</summary>
    public SlotData SlotData { get; set; } = null!;

    /// <summary>The bonuses that the party has earned; counted anew whenever something about them changes.</summary>
    public PerkStats PerkStats { get; private set; } = [];

    public Module CurrentModule { get; set; } = Module.None;
    public bool Landing { get; set; }
    public bool IsOnBridge { get; set; }

    public string CurrentSpaceModuleD
    {
        get => SlotData.LocationData.CurrentSpaceModuleD;
        set => SlotData.LocationData.CurrentSpaceModuleD = value;
    }

    public string CurrentGateId
    {
        get => SlotData.LocationData.CurrentGateId;
        set => SlotData.LocationData.CurrentGateId = value;
    }

    public string CurrentCityId
    {
        get => SlotData.LocationData.CurrentCityId;
        set => SlotData.LocationData.CurrentCityId = value;
    }

    public void StartManager(IManager newManager, object[] list)
    {
        LastActiveManager = ActiveManager;
        EndActiveManager();
        ActiveManager = newManager;
        newManager.OnStartManager(list);
        OnEnter.Raise(newManager);
    }

    public void EndActiveManager()
    {
        if (ActiveManager is not { } ended) return;
        EndActiveSubManager();
        ended.OnEndManager();
        LastActiveManager = ended;
        if (ended is ITravel travel) LastActiveTravel = travel;
        if (ended is ITravelManager travelManager) LastActiveTravelManager = travelManager;
        ActiveManager = null;
    }

    public void StartSubManager(IManager newSubManager, object[] list)
    {
        EndActiveSubManager();
        newSubManager.OnStartManager(list);
        ActiveSubManager = newSubManager;
    }

    public void EndActiveSubManager()
    {
        ActiveSubManager?.OnEndManager();
        ActiveSubManager = null;
    }

    /// <summary>Counts all bonuses anew, and saves; a new game has none.</summary>
    public void CalculateGlobalPlayerStats(bool newGame)
    {
        PerkStats = [];
        if (newGame) return;
        foreach (var source in PerkSource.All) source.AddTo(PerkStats, SlotData);
        AddScanmasterPerks();
        SaveManager.Instance.SaveEverything();
    }

    public void AddScanmasterPerks() =>
        PerkStats.ScanBonus += ScanMasterRules.Bonus(site => StoryPrefs.GetBool(StoryFlags.Purchased(site)));

    /// <summary>The scene with all its screens is gone: nothing may return to them.</summary>
    public void ForgetScreens()
    {
        ActiveManager = ActiveSubManager = LastActiveManager = null;
        LastActiveTravelManager = null;
        LastActiveTravel = null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (GameData == null) SaveManager.Instance.LoadGameData(newData: false);
        DontDestroySingleton();
    }
}
