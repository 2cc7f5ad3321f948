using Engine.Scene;
using Engine.Storage;

/// <summary>
/// Decides which records exist, when they are written, and which slot they belong to. The records of a campaign are
/// written together, and never in the middle of what counts as a whole: a story, or a fight with its reward.
/// </summary>
public sealed partial class SaveManager : Singleton<SaveManager>
{
    public const string GameName = "Drovenar";
    public const string VersionNumber = "1.0.7";
    public const string BuildNumber = "1";

    /// <summary>Before the name of a record, the path of its defaults in the content.</summary>
    const string BasePath = "Starter/Orvane-";

    const string GameDataFile = "GameData";
    const string CampaignDataFile = "CampaignData";
    const string PlayerDataFile = "PlayerData";
    const string LocationDataFile = "LocationData";
    const string InventoryDataFile = "InventoryData";
    const string ModuleDataFile = "Module-";

    /// <summary>Followed by a map's id, it is the story flag that tells a lost file from a place where the party has never been.</summary>
    const string MapSaved = "mapSaved-";

    const int FramesBetweenLooks = 60;
    const float NoticeSeconds = 8, SceneLoadSeconds = .5f;

    readonly Queue<string> notices = new();

    /// <summary>The maps that have changed since the last save.</summary>
    readonly Dictionary<string, SystemModuleData> changedMaps = [];

    /// <summary>Slots that could not be opened. None of them is played before it is.</summary>
    readonly HashSet<SlotGameData> locked = [];

    SaveFolder files = null!;
    bool isDue;

    /// <summary>The player's own record could not be opened. Until it can, a fresh one serves, and is not written over it.</summary>
    bool isGameDataLocked;

    public static string Version => $"{VersionNumber}b{BuildNumber}";

    /// <summary>Whoever is in the middle of something that is kept whole or not at all says no. Saves wait until all agree.</summary>
    public Vote<SaveManager> MaySave { get; } = new();

    /// <summary>Something is under way of which nothing would be kept if the game were left now.</summary>
    public bool IsWaiting => !MaySave.AllAgree(this);

    /// <summary>The last moment to report a change to a map.</summary>
    public Signal SavingMaps { get; } = new();

    /// <summary>The last moment to bring the player record up to date before it is written.</summary>
    public Signal<PlayerData> SavingPlayer { get; } = new();

    /// <summary>Told whenever the campaign record has been saved.</summary>
    public Action? OnCampaignSave { get; set; }

    /// <summary>The campaign being played.</summary>
    public SlotGameData Slot { get; set; }

    /// <summary>Since when the time played has not been counted, on the steady clock.</summary>
    public double GameStartTime { get; set; }

    public string SavedGamesPath => files.Root;

    static GameManager Game => GameManager.Instance;

    // ---------------------------------------------------------------- saving

    /// <summary>The player's own record is written at once. Those of the campaign only make sense together.</summary>
    public void Save(SaveCategory saveCategory)
    {
        if (saveCategory == SaveCategory.GameData) files.Write(Due(saveCategory));
        else SaveEverything();
    }

    /// <summary>Saves at the end of the frame, or in the middle of a story or a fight as soon as that is over.</summary>
    public void SaveEverything() => isDue = true;

    /// <summary>
    /// Saves at once and in any case: a continued game goes on from here. In a story this needs a flag that the story's
    /// start asks for. None of the old files is replaced before all new ones are safely on the disk.
    /// </summary>
    public void Checkpoint()
    {
        isDue = false;
        SavingMaps.Raise();
        foreach (var id in changedMaps.Keys) StoryPrefs.SetBool(MapSaved + id, true);
        files.Write([.. changedMaps.Values.Select(MapEntry), .. Enum.GetValues<SaveCategory>().SelectMany(Due)]);

        SaveFolder.Entry MapEntry(SystemModuleData map) =>
            new(map, Slot, ModuleDataFile + map.ModuleID, () => changedMaps.Remove(map.ModuleID));
    }

    /// <summary>Writes any record as a file of a slot. Despite its name it is done when the call returns.</summary>
    public void SaveAsync(object p_data, SlotGameData p_slot, string p_posNameFile, Action? p_onSaveComplete = null, bool encrypt = true) =>
        files.Write([new(p_data, p_slot, p_posNameFile, p_onSaveComplete, encrypt)]);

    /// <summary>The record in a file of a slot, encrypted or plain; none when it is missing or damaged.</summary>
    public T? Load<T>(SlotGameData p_slot, string p_posNameFile) where T : class => (T?)files.Read(p_slot, p_posNameFile, typeof(T));

    /// <summary>Brings a record up to date and says where it belongs. What is not there is not written.</summary>
    IEnumerable<SaveFolder.Entry> Due(SaveCategory category)
    {
        if (category == SaveCategory.GameData && !isGameDataLocked && Game.GameData is { } data)
        {
            data.NameGame = GameName;
            data.Version = Version;
            AchievementsManager.Instance.SaveAchievementData(data);
            yield return new(data, SlotGameData.None, GameDataFile);
        }
        if (Slot == SlotGameData.None || Game.SlotData is not { } slot) yield break;
        if (category == SaveCategory.Campaign && slot.CampaignData is { } campaign)
        {
            StoryPrefs.SaveStoryPrefs(campaign);
            yield return new(campaign, Slot, CampaignDataFile, OnCampaignSave);
        }
        if (category == SaveCategory.Location && slot.LocationData is { } location) yield return new(location, Slot, LocationDataFile);
        if (category == SaveCategory.Inventory && slot.InventoryData is { } inventory) yield return new(inventory, Slot, InventoryDataFile);
        if (category == SaveCategory.Player && slot.PlayerData is { } player)
        {
            CountTime(player);
            SavingPlayer.Raise(player);
            yield return new(player, Slot, PlayerDataFile);
        }
    }

    /// <summary>What the record says, and what has been added since.</summary>
    public TimeSpan TimePlayed(PlayerData player) =>
        new TimeSpan(player.TimePlayedHours, player.TimePlayedMinutes, player.TimePlayedSeconds)
        + TimeSpan.FromSeconds(Math.Max(0, World.Clock.Steady - GameStartTime));

    void CountTime(PlayerData player)
    {
        var now = World.Clock.Steady;
        var total = TimePlayed(player);
        player.TimePlayedHours = (int)total.TotalHours;
        player.TimePlayedMinutes = total.Minutes;
        player.TimePlayedSeconds = total.Seconds;
        player.LastSaved = World.Clock.Now;
        GameStartTime = now - total.Milliseconds / 1000.0;     // or frequent saves would swallow a good part of the campaign
    }

    // ---------------------------------------------------------------- maps

    /// <param name="findFault">Why a map that could be read cannot be played. Such a file is kept aside like any damaged one.</param>
    public SystemModuleData? LoadSystemModuleData(string moduleName, Type moduleType, Func<SystemModuleData, string?>? findFault = null)
    {
        if (Slot == SlotGameData.None || !IsPlainName(moduleName)) return null;
        if (changedMaps.TryGetValue(moduleName, out var changed)) return changed;
        if (StoryPrefs.GetBool(MapSaved + moduleName) && !files.Has(Slot, ModuleDataFile + moduleName) && files.CopyToBackup(Slot))
            Tell("SAVE-MISSING");
        return files.Read(Slot, ModuleDataFile + moduleName, moduleType, IsPlayable) as SystemModuleData;

        bool IsPlayable(object map)
        {
            var fault = findFault?.Invoke((SystemModuleData)map);
            if (fault != null) Log.Warn($"The saved map of {moduleName} is made anew: {fault}.");
            return fault == null;
        }
    }

    public void SaveSystemModuleData(SystemModuleData systemModuleData)
    {
        NoteChange(systemModuleData);
        SaveEverything();
    }

    /// <summary>The map goes into the next save.</summary>
    public void NoteChange(SystemModuleData map)
    {
        if (Slot != SlotGameData.None && IsPlainName(map.ModuleID)) changedMaps[map.ModuleID] = map;
    }

    /// <summary>Names of maps come out of saves, too. One that would lead into another folder is no name.</summary>
    static bool IsPlainName(string name)
    {
        if (name.Length > 0 && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or ' ' or '.')) return true;
        Log.Error($"\"{name}\" cannot be the name of a map.");
        return false;
    }

    // ---------------------------------------------------------------- notices

    /// <summary>Tells the player as soon as the message box is free.</summary>
    void Tell(string textKey)
    {
        if (!notices.Contains(textKey)) notices.Enqueue(textKey);
    }

    /// <summary>
    /// Tells the player a little later, for whoever is about to load a scene, which takes the present message box with it.
    /// </summary>
    public void TellInNextScene(string textKey) => CallLater(() => Tell(textKey), SceneLoadSeconds);

    protected override void OnCreate()
    {
        base.OnCreate();
        files = new SaveFolder(World.Get<DataFolder>(), World.Clock, Tell);
        DontDestroySingleton();
    }

    protected override void OnLateFrame()
    {
        if (isDue && !IsWaiting) Checkpoint();
        files.TryAgain();
        if (isGameDataLocked && World.Clock.Frame % FramesBetweenLooks == 0 && !files.IsLocked(SlotGameData.None, GameDataFile))
            LoadGameData(newData: false);
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        files.TryAgain(atOnce: true);
    }

    /// <summary>File errors may come before the message box exists.</summary>
    protected override void OnFrame()
    {
        if (notices.Count > 0 && MessageBoxManager.SingletonInScene && !MessageBoxManager.Instance.IsOpen)
            MessageBoxManager.Instance.NewFixMessage(notices.Dequeue(), NoticeSeconds);
    }
}
