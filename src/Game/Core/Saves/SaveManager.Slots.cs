using Engine.Scene;
using Engine.Ui;

/// <summary>Reads the player's own record, and the slots with their campaigns: begun, continued, left and deleted.</summary>
public sealed partial class SaveManager
{
    // ---------------------------------------------------------------- the player's own record

    /// <summary>Reads settings, unlocks and achievements, or starts them anew when there are none or new ones are wanted.</summary>
    public void LoadGameData(bool newData)
    {
        LogManager.Instance.Initialise();
        isGameDataLocked = !newData && files.IsLocked(SlotGameData.None, GameDataFile);
        if (isGameDataLocked) Tell("SAVE-LOCKED");
        if (!newData && !isGameDataLocked && Load<GameData>(SlotGameData.None, GameDataFile) is { } known) TakeOver(known);
        else ResetGameData();
    }

    public void ResetGameData()
    {
        var data = (GameData?)SerializationData.LoadXMLResources(BasePath + GameDataFile, typeof(GameData)) ?? new();
        data.MusicVolume = data.SFXVolume = 1;
        var displays = World.Get<Displays>();
        Log.Info($"Current resolution: {displays.Current.Width} x {displays.Current.Height} at {displays.FullScreen}");
        data.Resolution = Resolution.For(displays.Current, displays.Supported);
        data.FullScreen = true;
        TakeOver(data);
        Save(SaveCategory.GameData);
    }

    static void TakeOver(GameData data)
    {
        Game.GameData = data;
        AudioManager.Instance.SetMusicVolume(data.MusicVolume);
        AudioManager.Instance.SetSFXVolume(data.SFXVolume);
        AchievementsManager.Instance.LoadAchievementData(data);     // first: rebuilding the list saves the record, keys and all
        AchievementsManager.Instance.LoadAchievements();
    }

    // ---------------------------------------------------------------- slots

    /// <summary>The records of a slot, or none when nobody has got past the opening in it.</summary>
    public SlotData? LoadCampaing(SlotGameData slot)
    {
        if (slot == SlotGameData.None) return null;
        if (files.Inspect(slot, CampaignDataFile, InventoryDataFile, PlayerDataFile, LocationDataFile)) locked.Remove(slot);
        else locked.Add(slot);
        if (locked.Contains(slot)) return null;
        if (Load<CampaignData>(slot, CampaignDataFile) is not { } campaign) return null;
        if (slot != SlotGameData.Test && campaign.StoryPrefsBoolKeys?.Contains(StoryFlags.PlayerCreated) != true)
        {
            Delete(slot);
            return null;
        }
        return new()
        {
            CampaignData = campaign,
            InventoryData = Load<InventoryData>(slot, InventoryDataFile)!,
            PlayerData = Load<PlayerData>(slot, PlayerDataFile)!,
            LocationData = Load<LocationData>(slot, LocationDataFile)!,
        };
    }

    /// <summary>There is an evening, but it could not be opened.</summary>
    public bool IsLocked(SlotGameData slot) => locked.Contains(slot);

    /// <summary>The records of a campaign that is about to begin.</summary>
    public SlotData NewCampaing()
    {
        AnalyticsManager.SendAnalytics("newGame", sendPlaytime: false);
        return NewCampaign.Records();
    }

    /// <summary>
    /// Makes a slot the one being played, with its records or without any as a new campaign. Whatever lies in the slot and
    /// could not be read is in the backup folder before the first save can touch it; otherwise nothing begins.
    /// </summary>
    public bool Play(SlotGameData slot, SlotData? records)
    {
        if (locked.Contains(slot)) records = LoadCampaing(slot);       // it may be open by now
        if (locked.Contains(slot)) return false;
        if (records == null)
        {
            if (!files.MoveToBackup(slot)) return false;
            StoryPrefs.LoadStoryPrefs(null);
            records = NewCampaing();
            StoryPrefs.SaveStoryPrefs(records.CampaignData);
        }
        else if (records.PlayerData == null || records.InventoryData == null || records.LocationData == null)
        {
            if (!files.CopyToBackup(slot)) return false;
            var fresh = NewCampaign.Records();
            records.PlayerData ??= fresh.PlayerData;
            records.InventoryData ??= fresh.InventoryData;
            records.LocationData ??= fresh.LocationData;
        }
        ForgetChanges();
        Slot = slot;
        Game.SlotData = records;
        StoryPrefs.LoadStoryPrefs(records.CampaignData);
        GameStartTime = World.Clock.Steady;
        return true;
    }

    /// <summary>The player leaves for the title. What is under way is given up, and closing its screens saves nothing of it.</summary>
    public void StopSaving()
    {
        if (!IsWaiting) Checkpoint();
        ForgetChanges();        // or the maps would be written beside the slots
        Slot = SlotGameData.None;
    }

    /// <summary>Lets go of the slot, so that nothing in the menu can write to its records.</summary>
    public void Leave()
    {
        ForgetChanges();
        Slot = SlotGameData.None;
        Game.SlotData = null!;
    }

    void ForgetChanges()
    {
        isDue = false;
        changedMaps.Clear();
    }

    public void DeleteCampaingData()
    {
        Delete(Slot);
        Save(SaveCategory.GameData);
    }

    /// <summary>Moves a campaign to the backup folder. Nothing is ever thrown away.</summary>
    public void Delete(SlotGameData p_slot) => files.MoveToBackup(p_slot);
}
