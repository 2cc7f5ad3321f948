using Engine.Scene;

namespace Orvane.DungeonMaster;

/// <summary>Whether a game master is made or only changed.</summary>
public enum ModeUI { NewDM, EditDM }

/// <summary>The game master's figure: its looks, its name and its talking.</summary>
public sealed class DungeonMasterManager : Singleton<DungeonMasterManager>, IManager
{
    /// <summary>Runs once when the game master has been described.</summary>
    public Action? OnDoneAction { get; set; }

    public DungeonMasterUI2 UI { get; private set; } = null!;
    public ModeUI Mode { get; private set; }

    /// <summary>Pictures for whoever shows the game master's words elsewhere.</summary>
    public string? DMHead => UI.AtTable?.CurrentHead;
    public string? DMGadget => UI.AtTable?.CurrentAddOn;

    static PlayerData? Player => GameManager.Instance.SlotData?.PlayerData;

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = Owner.Add<DungeonMasterUI2>();
    }

    public static void Open(ModeUI mode) => GameManager.Instance.StartManager(Instance, [mode]);

    public void OnStartManager(object[] list)
    {
        Mode = (ModeUI)list[0];
        UI.ShowCustomBox();
    }

    public void OnEndManager() { }

    /// <summary>Lets the game master of the campaign that is being continued sit down. A new campaign has none yet.</summary>
    public void LoadDungeonMaster()
    {
        if (GameManager.Instance.SlotData?.CampaignData == null || Player is not { } player) return;
        if (player.DungeonMaster?.CurrentHead == null)
        {
            UI.RandomDungeonMaster();
            var isKnown = StoryPrefs.GetBool(StoryFlags.PlayerCreated);     // only the page with the looks is lost
            player.DungeonMaster = isKnown ? UI.Preview : new();
            if (!isKnown) return;
        }
        UI.LoadDungeonMasterSprites(player.DungeonMaster);
        UI.ShowTable(true);
    }

    public void Chat(bool talk) => UI.Figure.Talking = talk;

    public void OnClickDone()
    {
        if (!string.IsNullOrWhiteSpace(UI.DMName)) Done();
        else MessageBoxManager.Instance.NewMessage(MessageData.Notice("GM-CREATION-TITLE", "GM-CREATION-MBOX-NO_NAME"));
    }

    /// <summary>Takes over what was put together. Whoever has asked for it lets the game master sit down.</summary>
    public void Done()
    {
        World.Get<UiSounds>().Play("HRW_S_INTER_GEN_PLAYER_BEAM");
        StoryPrefs.SetString(StoryFlags.MasterName, UI.DMName);
        UI.SetDungeonMaster();
        UI.CloseAll();
        if (Player is { } player) player.DungeonMaster = UI.AtTable;

        var done = OnDoneAction;
        OnDoneAction = null;
        done?.Invoke();
    }
}
