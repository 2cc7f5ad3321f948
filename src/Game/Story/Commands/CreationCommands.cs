using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Asks the player to describe the game master. The story goes on meanwhile, as far as its next wait.</summary>
public sealed class CommandSkeinDMCreate : Command
{
    protected override void OnEnter()
    {
        GameManager.Instance.SlotData.PlayerData.DungeonMaster = null;
        DungeonMasterManager.Instance.OnDoneAction += StoryManager.Instance.DMCreationDone;
        DungeonMasterManager.Open(ModeUI.NewDM);
        StoryManager.Instance.Clean();
        Continue();
    }
}

/// <summary>Seats the game master at the table, or sends him out.</summary>
public sealed class CommandSkeinDMCreateEnable : Command
{
    public bool enable;

    protected override void OnEnter()
    {
        DungeonMasterManager.Instance.UI.ShowTable(enable);
        Continue();
    }

    public override string GetSummary() => (enable ? "Show" : "Hide") + " DM.";
}

/// <summary>Two chairs light up. The story waits until enough people have sat down.</summary>
public sealed class CommandSkeinRoleplayerCreation : Command
{
    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        GameManager.Instance.CurrentModule = Module.ChraracterCreation;
        var table = CharacterUI.Instance;
        table.HideMonitor(ChairTable.CHAIR_1, enable: false);
        table.HideMonitor(ChairTable.CHAIR_2, enable: true);
        table.HideMonitor(ChairTable.CHAIR_3, enable: true);
        table.HideMonitor(ChairTable.CHAIR_4, enable: false);
    }
}
