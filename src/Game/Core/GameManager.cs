using Engine.Content;
using Engine.Scene;

namespace Orvane.Core;

/// <summary>
/// The switch of the game: one screen or mode runs, and at most one more beside it. It also holds what everybody
/// needs to know: the player's settings and unlocks, the campaign being played, and the bonuses earned in it.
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
        foreach (var item in SlotData.InventoryData.EquippedMetashopItems ?? [])
            if (item != "") AddPerk(ResourcesPath.METASHOP_PATH_DATA + item);
        AddReputationPerks();
        AddScanmasterPerks();
        SaveManager.Instance.SaveEverything();
    }

    void AddReputationPerks()
    {
        var perks = ReputationManager.Instance.reputationPerks;
        var reached = perks.Where(perk => SlotData.CampaignData.Reputation >= perk.Reputation).ToArray();
        foreach (var perk in reached) AddPerk(ResourcesPath.REPUTATION_PATH_DATA + perk.PerkId);
        if (reached.Length > 0 && reached.Length == perks.Count) AchievementsManager.Instance.UpdateAchievementValue("wannabehero", -1);
    }

    /// <summary>Each of the four scan masters teaches a tenth.</summary>
    public void AddScanmasterPerks()
    {
        var bonus = 0f;
        foreach (var people in (string[])["GREEN", "HUMAN", "MECHAN", "REPTOID"])
            if (StoryPrefs.GetBool($"CRAFTMASTER_{people}_PURCHASED")) bonus += 0.1f;
        PerkStats["scanBonus"] = bonus + (float)PerkStats["scanBonus"];
    }

    void AddPerk(string path)
    {
        if (ContentFolder.Shipped.Find(path) is not { } file)
        {
            Log.Error("Perk not found: " + path);
            return;
        }
        try
        {
            PerkStats.Add(file.ReadXml());
        }
        catch (ContentException fault)
        {
            Log.Error(fault.Message);
        }
    }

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
