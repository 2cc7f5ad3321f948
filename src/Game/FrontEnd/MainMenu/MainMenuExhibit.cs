/*
 * Lists states of the main menu to be shown, each with a function that brings the menu there. Open
 * starts the manager and then puts sample records over those it has loaded, Choose goes on to the
 * slots and clicks the first, and SavedSlot and OnMission make the samples. The order in Open
 * counts: starting the manager loads the slots, so samples put in earlier would be lost.
 */
using Engine.Scene;
using Orvane.DevTools;

namespace Orvane.FrontEnd;

/// <summary>The main menu with empty slots, used slots, and the longest names.</summary>
public sealed class MainMenuExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("title", () => Open()),
        new("title with studio", () =>
        {
            // Set before Open, because the window asks on opening whether there is a studio link.
            World.Current.Get<StudioLink>().Address = "https://studio.example";
            Open();
        }),
        new("loading", () =>
        {
            InterfaceManager.Instance.Fade.BlackScreen(FadeLayer.ALL, toBlack: true);
            MainMenuManager.Instance.UI.ShowLoading(true);
        }),
        new("menu", () => Open().ShowMenu()),
        new("slots", () => Open(SavedSlot("Nana Quark", "grandmother", "duck", 5),
            SavedSlot("Professor Paws", "cat", "lamp", 1)).OpenSlots()),
        new("slot chosen", () => Choose(SavedSlot("Nana Quark", "grandmother", "duck", 5), SavedSlot("Professor Paws", "cat", "lamp", 1))),
        new("longest names", () => Choose(
            SavedSlot("Maximilianus Quark", "wizard", "crystal", 12, hours: 1234),
            SavedSlot("Grandmother Meteor", "robot", "mug", 60, hours: 100))),
        new("longest mission", () => Choose(OnMission(SavedSlot("Nana Quark", "grandmother", "duck", 25, hours: 31)))),
        new("new game", () => Choose(null, null)),
    ];

    static MainMenuUI Open(params SlotData?[] slots)
    {
        var manager = MainMenuManager.Instance;
        GameManager.Instance.StartManager(manager, []);
        // Counting up from Slot1 relies on the slots having consecutive values. Slots beyond those
        // passed in keep what the manager loaded, while a null passed in empties its slot.
        for (var i = 0; i < slots.Length; i++) manager.CampaingData[SlotGameData.Slot1 + i] = slots[i];
        manager.UI.SetupButtons();
        return manager.UI;
    }

    static void Choose(params SlotData?[] slots)
    {
        var window = Open(slots);
        window.OpenSlots();
        // Comes after OpenSlots, which clears any choice.
        window.OnClickSlot(SlotGameData.Slot1);
    }

    static SlotData SavedSlot(string name, string head, string gadget, int level, int hours = 2)
    {
        var records = SaveManager.Instance.NewCampaing();
        StoryPrefs.LoadStoryPrefs(null);
        StoryPrefs.SetString(StoryFlags.MasterName, name);
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 1);
        // Copies the flags set above from the shared StoryPrefs into this record, so further flags
        // belong before this call.
        StoryPrefs.SaveStoryPrefs(records.CampaignData);
        records.LocationData = new() { CurrentSpaceModuleD = "ALPHA_SYSTEM", CurrentGateId = "TANTON" };
        records.InventoryData.Credits = 1250;
        var player = records.PlayerData;
        player.DungeonMaster = new DungeonMasterData { CurrentHead = head, CurrentAddOn = gadget };
        player.LastSaved = World.Current.Clock.Now;
        player.TimePlayedHours = hours;
        player.TimePlayedMinutes = 5;
        player.CharactersData = [.. SampleHeroes.Regulars(level)];
        return records;
    }

    static SlotData OnMission(SlotData records)
    {
        // Changes the record it was given and returns the same one. Title, description and
        // objective come from different quests.
        records.CampaignData.MainMission = new MissionInfo
        {
            QuestNameId = "QUEST_EP5_PERMIT_TITLE",
            QuestDescriptionId = "QUEST_EP6_FINALQUEST_DESCRIPTION",
            CurrentObjective = "QUEST_EP1_SHORT_STAY_OBJ3",
        };
        records.LocationData = new() { CurrentSpaceModuleD = "KELVORN_SYSTEM", CurrentGateId = "MEAT_A_BALL_REX" };
        records.InventoryData.Credits = 999_999;
        return records;
    }
}
