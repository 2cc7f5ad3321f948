using Engine.Audio;
using Engine.Scene;
using Engine.Time;

/// <summary>Everybody rolls SENSE, and each success digs up one piece of the planet's mineral, or of what a mission collects.</summary>
public sealed class ScanningManager : Singleton<ScanningManager>, IManager, ILocksChairs
{
    const float SecondsAfterDice = 1, FirstFindSeconds = .5f, NextFindSeconds = .25f, ReadingSeconds = 1.5f;

    int totalSuccess;

    public ScanningUI UI { get; private set; } = null!;

    /// <summary>What a scan is for here: the prey of a mission, or practice.</summary>
    public bool IsLocationMissionNode { get; set; }
    public bool IsLocationTutorialNode { get; set; }

    /// <summary>A scan is over; it tells how many minerals were found.</summary>
    public Signal<int> OnScanComplete { get; } = new();

    static CharacterDiceRollManager Dice => CharacterDiceRollManager.Instance;
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;

    /// <param name="difficulty">In the place of the one that the party's perks give.</param>
    public static void Open(int? difficulty = null) => GameManager.Instance.StartManager(Instance, difficulty == null ? [] : [difficulty]);

    public void OnStartManager(object[] list)
    {
        StopSequences();
        var perks = GameManager.Instance.PerkStats;
        var difficulty = list.FirstOrDefault() as int? ?? ScanRules.Difficulty(perks.ScanBonus);
        totalSuccess = 0;
        UI.Open(difficulty, 1 + perks.ScanSpeed);
        Dice.OnEndRoll.RemoveAll();
        Dice.OnEndRoll.Add(OnEndRoll);      // first: without anybody to roll, the roll ends inside the call
        Dice.Setup(difficulty, BaseAttribute.SENSE, ScanRules.SecondsBetweenDice(perks.ScanSpeed));
        World.Get<Sounds>().Play("Scan Start");
    }

    public void OnEndManager()
    {
        StopSequences();
        Dice.StopSequences();       // a scan may be left while the party still rolls
        Dice.OnEndRoll.Remove(OnEndRoll);
        UI.CloseWindow();
        Dice.UI.CloseWindow();
    }

    public void OnEndRoll(int successes)
    {
        Dice.OnEndRoll.Remove(OnEndRoll);
        StoryPrefs.SetInt(BattleFlags.TotalMinerals, StoryPrefs.GetInt(BattleFlags.TotalMinerals) + successes);
        Planet.GetPlanetaryMineralInNodeID(Planet.CurrentNodeID)?.Mine();
        Planet.ShowDeposit();
        Run(AddMinerals(Planet.CurrentModuleMinerals, successes));
    }

    /// <summary>A story that has waited for these minerals gets the table, and opens the hub itself.</summary>
    public void OnOKClick()
    {
        World.Get<Sounds>().Play(UiSounds.Click);
        GameManager.Instance.EndActiveManager();
        OnScanComplete.Raise(totalSuccess);
        if (!StoryManager.Instance.HasStoryPlaying && GameManager.Instance.ActiveManager == null) HUBManager.Open(HUB.Land);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SaveManager.Instance.MaySave.Add(_ => GameManager.Instance.ActiveManager != this);
        UI = InterfaceManager.Instance.Install<ScanningUI>(CanvasOrder.SCANNING);
    }

    IEnumerator<Wait> AddMinerals(Mineral[] minerals, int successes)
    {
        Log.Info("Scan successes: " + successes);
        yield return Wait.Seconds(SecondsAfterDice);
        if (minerals.Length == 0) Log.Warn("This node don't have any materials");
        totalSuccess = ScanRules.Found(successes, minerals.Length > 0, IsLocationTutorialNode);
        if (successes == 0 || totalSuccess == 0)
        {
            if (totalSuccess == 0) UI.ShowNothing();
            else UI.ShowLuck();
            yield return Wait.Seconds(ReadingSeconds);
        }

        var items = new string[totalSuccess];
        for (var i = 0; i < items.Length; i++)
        {
            items[i] = IsLocationMissionNode && StoryPrefs.GetString(MissionFlags.CollectItem) is { Length: > 0 } wanted
                ? wanted
                : minerals[0].ItemID();
            UI.ShowMineral(i, items[i]);
            yield return Wait.Seconds(i == 0 ? FirstFindSeconds : NextFindSeconds);
        }

        AchievementsManager.Instance.UpdateAchievementValue("planetprober", items.Length);
        AnalyticsManager.SendAnalytics("mineralScanned",
            new() { ["planet"] = Planet.HexGenerator.CurrentModuleID, ["mineralsFound"] = totalSuccess }, sendPlaytime: true);
        LootManager.Instance.OnCloseAction = OnOKClick;
        LootManager.Instance.Show([.. LootManager.ItemIdToItemInfo(items)]);
    }
}
