using Engine.Drawing;
using Engine.Scene;
using Engine.Time;

namespace Orvane.TravelSystem;

/// <summary>From the wish for a map, through the loading screen, to the moment when it can be played.</summary>
public abstract partial class TravelManager<T>
{
    /// <summary>Given in place of a loading screen's number, it lets the map be laid in the dark, as quickly as can be.</summary>
    public const int Unseen = -2;

    /// <summary>The old map stays for half of these seconds, and the grid is empty for the other half.</summary>
    const float LoadDelay = 2;

    /// <summary>The map that was asked for and has not been ready yet. One that was left half laid is laid again.</summary>
    SystemModuleData? unfinished;

    Sequence? waiting;
    bool loadScreenFinished;

    public bool IsLoadingModule { get; private set; }

    /// <summary>The loading screen that the starter has asked for, or -1.</summary>
    public int LoadingIndex { get; private set; } = -1;

    /// <summary>Shows the loading screen even for the map that lies there already.</summary>
    public virtual bool ForceLoading => false;

    public void OnLoadScreenFinished() => loadScreenFinished = true;

    public void LoadModule(SystemModuleData systemModule, bool forceGeneration)
    {
        IsLoadingModule = true;
        var liesThere = unfinished == null && HexGenerator.CurrentModuleID == systemModule.ModuleID
            && !forceGeneration && !setup.AlwaysCreateModule;
        if (liesThere && !ForceLoading)
        {
            ResumeModule();
            return;
        }

        unfinished = systemModule;
        PlanetLand?.Owner.Active = false;
        EnableShip(false);
        ShipAgent.Stop();
        ShowLoadingScreen(systemModule);
        Scene.Active = true;
        if (liesThere) waiting = Run(WaitForLoadScreen());
        else HexGenerator.LoadSystemModule(systemModule, LoadingIndex == Unseen ? 0 : LoadDelay, OnGenerate);
    }

    /// <summary>Puts the ship at the gate by which it comes, which is the entry of the map from now on.</summary>
    public void UpdateShipPosition()
    {
        ShipAgent.Init(HexGenerator);
        if (MoveShipToGate(nextGateName))
        {
            HexGenerator.CurrentModule!.EnterNodeID = ShipAgent.currentNodeID;
            HexGenerator.SaveSystemModuleData();
        }
        else
        {
            ShipAgent.GoToNode(HexGenerator.EnterNode!.ID);
        }
        MoveGesture.Centre();
    }

    /// <summary>Writes the map and its open gates into the star map. Dungeons are not on it.</summary>
    public void SaveTravelData()
    {
        if (HexGenerator.CurrentModule is not { SystemType: not SystemType.Dungeon } module) return;
        var starMap = Game.SlotData.CampaignData.CosmaraData;
        string[] open = [.. Gates.Where(gate => gate.IsActive).Select(gate => gate.GateName)];
        if (starMap.GetTravelSystem(module.ModuleID) is { } known) known.Connections = open;
        else starMap.TravelSystems.Add(new(module.ModuleID, open, (SystemDataType)module.SystemType));

        foreach (var gate in Gates.Where(gate => gate.NextModule is not PlanetaryModuleGenerator))
        {
            if (!open.Contains(gate.GateName)) starMap.TravelSystems.RemoveAll(place => place.ID == gate.GateName);
            else if (!starMap.Contains(gate.GateName)) starMap.TravelSystems.Add(gate.GetTravelSystemData(module.ModuleID));
        }
        SaveManager.Instance.Save(SaveCategory.Campaign);
    }

    /// <summary>Which loading screen this map gets; with none the screen stays dark meanwhile.</summary>
    protected abstract LoadingParameters? GetLoadingAnimationParameter(SystemModuleData systemModule);

    /// <summary>The mode's loading screen of that number.</summary>
    protected abstract LoadModuleAnimation CreateLoadingScreen(int index);

    /// <summary>The map lies on the grid.</summary>
    protected virtual void OnModuleGenerated() { }

    /// <summary>The loading screen has played out, and the ship is about to be placed.</summary>
    protected virtual void OnModuleLoaded() { }

    /// <summary>Every time the map opens, also when it is only shown again.</summary>
    protected virtual void OnModuleStarted() { }

    /// <summary>What is written above the map.</summary>
    protected virtual string LocationKey => HexGenerator.CurrentModule?.LocalizationID ?? "";

    void ResumeModule()
    {
        if (unfinished == null && HexGenerator.IsLaid)
        {
            Scene.Active = true;
            ModuleStarted();
        }
        else if ((unfinished ?? DefaultModule?.GetSystemModuleData(HexGenerator)) is { } module)
        {
            LoadModule(module, forceGeneration: false);
        }
        else
        {
            Log.Error($"{typeof(T).Name} has no map to show.");
            HUBManager.Open(HUB.None);
        }
    }

    void ShowLoadingScreen(SystemModuleData module)
    {
        var parameters = LoadingIndex == Unseen ? null : GetLoadingAnimationParameter(module);
        loadScreenFinished = parameters == null;
        var screen = parameters == null ? null : CreateLoadingScreen(parameters.Index);
        UI.ShowLoading(screen);
        if (parameters == null) return;
        AudioManager.Instance.StopPlaylistOnChannel(AudioMixerChannelName.Idle, 0, stop: false);
        var name = SystemModuleGenerator.Load(module.ModuleID)?.LocalizationID ?? module.LocalizationID;
        screen!.InitializeLoading(parameters with { Destination = name }, OnLoadScreenFinished);
    }

    void OnGenerate()
    {
        Camera.Background = HexGenerator.CurrentModule!.AmbientLight.ToColour();
        LoadRecipes();
        OnModuleGenerated();
        UpdateModuleGates();
        LevelEnemies();
        OnGenerated.Raise();
        waiting = Run(WaitForLoadScreen());
    }

    IEnumerator<Wait> WaitForLoadScreen()
    {
        yield return Wait.Seconds(0.1f);
        while (!loadScreenFinished) yield return Wait.Frame;
        OnModuleLoaded();
        EnableShip(true);
        UpdateShipPosition();
        PlanetLand?.Owner.Active = true;
        HexGenerator.InitEnemies(ShipAgent.currentNodeID);
        for (var frame = 0; frame < 3; frame++) yield return Wait.Frame;
        (unfinished, waiting) = (null, null);
        ModuleStarted();
    }

    void ModuleStarted()
    {
        SaveTravelData();
        UpdateMission();
        if (HexGenerator.CurrentModule!.ScenarioId is { Length: > 0 } scenery)
            ScenarioManager.Instance.ChangeScenario(scenery, doAnimatedTransition: false, playSound: false);
        OnModuleStarted();
        IsLoadingModule = false;
        foreach (var id in HexGenerator.ActiveNodes) HexGenerator.Nodes[id].UpdateTooltipInfo();
        if (IsRunning) UI.ShowMap(LocationKey);
        CharacterUI.Instance.HideMainCharactesMonitors(visible: true);
        OnLoaded.Raise();
    }

    void StopLoading()
    {
        if (IsLoadingModule) CharacterUI.Instance.HideMainCharactesMonitors(visible: true);
        HexGenerator.StopSequences();
        waiting?.Stop();
        IsLoadingModule = false;
    }
}
