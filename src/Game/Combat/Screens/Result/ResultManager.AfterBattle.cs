using Engine.Scene;

/// <summary>Counts what was beaten, tells the missions, and decides where the party goes next.</summary>
public sealed partial class ResultManager
{
    /// <summary>Long enough for a fade by which somebody else takes over.</summary>
    const float GraceSeconds = 1.5f;

    static GroundCombatManager Battle => GroundCombatManager.Instance;
    static StoryManager Story => StoryManager.Instance;
    static Signal AfterDuel => SpaceCombatManager.Instance.OnEndBattleAction;

    /// <summary>Every ten beaten monsters bring a planet's treasure closer, until it lies on the map.</summary>
    public void AddTreasureEnemies()
    {
        if (PlanetaryTravelManager.Instance.HexGenerator.CurrentModule is not PlanetaryModuleData { TreasureNodeID: < 0 } planet) return;
        Count(PlanetFlags.Enemies(planet.ModuleID), CountLastDefeatedEnemies);
        Count(PlanetFlags.TotalEnemiesKilled, CountLastDefeatedEnemies);
    }

    /// <summary>May add what the collect mission of this place wants to the loot. Battles don't ask: such things are scanned for.</summary>
    public void CheckforCollectMissionItems()
    {
        var gate = GameManager.Instance.CurrentGateId;
        if (gate == "" || MissionManager.Instance.MissionInfo is not { Type: MissionType.Collect, ItemToCollect: { } item } mission
            || !mission.HasLocation(gate) || !World.Dice.Percent(DropRules.FirstFindPercent))
            return;
        OnCloseAction.Add(MissionCreateManager.Instance.OnLocatingItemsFromFight);
        Loot.Add(new(item, 1));
        if (World.Dice.Percent(DropRules.SecondFindPercent)) Loot.Add(new(item, 1));
        CollectItensFound = true;
        Battle.OnEndBattle.Remove(HUBManager.Instance.OnEndBattle);
    }

    void AfterBattle()
    {
        Battle.HasPerk4 = false;        // or every later gift would shrink to one prize
        TravelEventManager.Instance.ResetParameters();      // the fight that an answer asked for is over
        var huntSettled = Origin == ResultOrigin.Ground && SettleGroundBattle();
        if (Origin == ResultOrigin.Space && Result == ResultType.Victory)
        {
            CloseGateStory();
            Count(BattleFlags.SpaceBattleTimes, 1);
        }
        if (Flee) AfterFlight();
        else if (Result == ResultType.Defeat && StoryPrefs.GetBool(BattleFlags.AwaitingDefeat)) AfterAwaitedDefeat();
        else if (Result == ResultType.Defeat && !huntSettled) GoToMedbay();

        if (OnCloseAction.Handlers.Length == 0) Log.Warn("[ResultManager] No Action Set");
        OnCloseAction.RaiseOnce();
        Flee = false;
        SaveManager.Instance.SaveEverything();
        CallLater(EnsureWayOn, GraceSeconds);
    }

    /// <summary>Answers whether a hunt has taken the result over.</summary>
    bool SettleGroundBattle()
    {
        var beaten = Battle.Result.EnemyIDs;
        var starters = Battle.OnEndBattle.Handlers;
        var huntSettled = false;
        if (Result == ResultType.Victory)
        {
            CountEnemies();
            AddTreasureEnemies();
        }
        foreach (var mission in Flee ? [] : MissionManager.Instance.GetAllMissionsOnLocal())
        {
            if (mission is { Type: MissionType.Hunt, CurrentCreateMission: HuntMissionInfo hunt })
            {
                hunt.OnHuntBattleComplete(beaten.Count(id => id == StoryPrefs.GetString(BattleFlags.HuntMinion)), Battle.HuntElitePresent);
                huntSettled = true;
            }
            else if (Result == ResultType.Victory && mission.Type == MissionType.CollectDrop) CheckCollected(mission);
            else if (Result == ResultType.Victory) StrikeOff(mission, beaten);
        }
        if (Flee || OnCloseAction.Handlers.Length == 0) Forget(starters);
        return huntSettled;
    }

    void CountEnemies()
    {
        CountLastDefeatedEnemies = Battle.Result.EnemyIDs.Count;
        Count(BattleFlags.TotalEnemies, CountLastDefeatedEnemies);
    }

    void CheckCollected(MissionInfo mission)
    {
        if (InventoryManager.Instance.GetItemQuantityFromInventory(mission.ItemToCollect ?? "") < mission.CollectCount) return;
        OnCloseAction.RemoveAll();
        Story.StartScriptSkein(mission.NextMission ?? "", keepNPC: true);
    }

    /// <summary>Strikes beaten enemies off a mission's list. With the last one, its story goes on in the place of the hub.</summary>
    void StrikeOff(MissionInfo mission, List<string> beaten)
    {
        var wanted = mission.EnemiesToDefeat;
        if (wanted.Count == 0) return;
        foreach (var id in beaten)
            if (wanted.Find(enemy => enemy.EnemyId == id) is { } done) wanted.Remove(done);
        if (wanted.Count > 0) return;

        MissionManager.Instance.ActiveMission = mission.Group;
        Battle.OnEndBattle.Remove(Story.OnBattleEnd);       // a story that began the battle waits there already
        Battle.OnEndBattle.Add(Story.OnBattleEnd);
        OnCloseAction.Remove(GroundCombatSetupManager.OpenHUB);
    }

    /// <summary>Whoever began a battle whose close action is dropped would otherwise hear of the next one instead.</summary>
    static void Forget(Action[] starters)
    {
        foreach (var starter in starters) Battle.OnEndBattle.Remove(starter);
        Battle.ActiveCombatCommandButtons[CombatCommand.FLEE] = true;
    }

    void AfterFlight()
    {
        OnCloseAction.Handlers = [GroundCombatSetupManager.OpenHUB];
        (Battle.HuntBattle, Battle.HuntElitePresent) = (false, false);
        AfterDuel.Remove(Story.OnBattleEnd);
        Count(BattleFlags.FleeTimes, 1);
    }

    /// <summary>The story wanted this defeat, and goes on as after a victory.</summary>
    void AfterAwaitedDefeat()
    {
        CloseGateStory();
        StoryPrefs.SetBool(BattleFlags.AwaitedDefeatCame, true);
        Result = ResultType.Victory;
        DefeatedNPC = false;        // or the next defeat, too, would be put down to a companion
        MissionManager.Instance.ActiveMission = MissionGroup.MainQuest;
        AfterDuel.AddOnce(Story.OnBattleEnd);
    }

    void GoToMedbay()
    {
        var medbay = MedbayManager.Instance;
        medbay.OnEndRecover.Handlers = [.. medbay.OnEndRecover.Handlers, .. OnCloseAction.Handlers];
        OnCloseAction.RemoveAll();
        Battle.OnEndBattle.Remove(Story.OnBattleEnd);
        AfterDuel.Remove(Story.OnBattleEnd);
        medbay.spaceshipEnemyName = Origin == ResultOrigin.Space ? spaceshipEnemyName : "";
        MedbayManager.Open(isGround: Origin == ResultOrigin.Ground);
    }

    void CloseGateStory()
    {
        if (removeStoryKey != "") StoryPrefs.SetBool(removeStoryKey, false);
        removeStoryKey = "";
    }

    /// <summary>Lets the party act again where it is, after a battle that nobody waits for.</summary>
    void EnsureWayOn()
    {
        if (GameManager.Instance.ActiveManager == this && !Story.HasStoryPlaying && !LootManager.Instance.UI.IsOpen)
            HUBManager.OpenOrCurrent(HUB.None);
    }

    static void Count(string flag, int more) => StoryPrefs.SetInt(flag, StoryPrefs.GetInt(flag) + more);
}
