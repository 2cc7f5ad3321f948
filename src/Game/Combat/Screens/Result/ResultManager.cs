using Engine.Scene;

/// <summary>How a battle ended.</summary>
public enum ResultType { Victory, Defeat }

/// <summary>
/// Where every battle ends, on the ground and in space. The battle writes its result here and opens the screen; a click
/// leads to the loot, and then to the step after the battle, which stands in the other file of this class.
/// </summary>
public sealed partial class ResultManager : Singleton<ResultManager>, IManager
{
    public enum ResultOrigin { Ground, Space }

    /// <summary>The enemy ship of a lost duel; the medbay takes the party home by it.</summary>
    public string spaceshipEnemyName = "";

    /// <summary>The flag of the gate whose story began the duel. It is switched off when the duel is settled.</summary>
    public string removeStoryKey = "";

    /// <summary>What comes after the battle. It runs once; a defeat hands it to the medbay, and a flight drops it.</summary>
    public Signal OnCloseAction { get; } = new();

    // These keep their values until the next battle ends, for whoever started this one.
    public ResultType Result { get; set; }
    public ResultOrigin Origin { get; set; }
    public int TotalExperience { get; set; }
    public int CountLastDefeatedEnemies { get; private set; }

    /// <summary>Paid here, and only after a victory.</summary>
    public int TotalCredits { get; set; }

    /// <summary>What a defeat has taken already. It is shown once.</summary>
    public Stakes Lost { get; set; }

    /// <summary>The enemy that is left standing, and gets the cup; none after a duel.</summary>
    public string? WinnerID { get; set; }

    /// <summary>Who lay down when the battle was won, and so earned nothing. They are pointed out once.</summary>
    public List<Character> Fallen { get; set; } = [];

    public bool Flee { get; set; }

    /// <summary>The battle was lost because a companion fell.</summary>
    public bool DefeatedNPC { get; set; }

    /// <summary>The loot holds what a collect mission is looking for.</summary>
    public bool CollectItensFound { get; set; }
    public List<ItemInfo> Loot { get; private set; } = [];
    public ResultUI UI { get; private set; } = null!;

    static AudioManager Audio => AudioManager.Instance;

    public void Open(ItemInfo[] loot) => GameManager.Instance.StartManager(this, [.. loot]);

    /// <summary>Opens the screen over another, which goes on afterwards.</summary>
    public void OpenBeside() => GameManager.Instance.StartSubManager(this, []);

    public void OnStartManager(object[] list)
    {
        Loot = [.. list.OfType<ItemInfo>()];
        CancelCall(EnsureWayOn);
        Audio.TransitionToSnapshot(AudioMixerSnapshotName.MissionUpdate);
        if (Result == ResultType.Victory)
        {
            Audio.PlayMusicOnChannel(AudioMixerChannelName.Bytes, "Byte Win", forceStart: true);
            TotalCredits = Math.Max(0, TotalCredits);
            InventoryManager.Instance.UpdateCredits(TotalCredits, showVisualUpdate: false);
            UI.VictoryScreen(TotalExperience, TotalCredits, Fallen);
            Fallen = [];
            return;
        }
        GameStatusManager.Instance.UpdateCredits();
        UI.ShowBill(Lost);
        Lost = default;
        if (!Flee) Audio.PlayMusicOnChannel(AudioMixerChannelName.Bytes, "Byte Defeat", forceStart: true);
        if (Flee) UI.FleeScreen();
        else UI.DefeatScreen(Origin == ResultOrigin.Ground ? WinnerID : null);
    }

    public void OnEndManager() => UI.CloseWindow();

    /// <summary>The click that goes on. A lost or fled battle leaves no items.</summary>
    public void Close()
    {
        UI.CloseWindow();
        if (Result == ResultType.Defeat || Flee) Loot.Clear();
        LootManager.Instance.OnCloseAction = () =>
        {
            StopMusic();        // first, so that a story that goes on brings its own music
            AfterBattle();
        };
        LootManager.Instance.Show([.. Loot]);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SaveManager.Instance.MaySave.Add(_ => GameManager.Instance.ActiveManager != this);
        UI = InterfaceManager.Instance.Install<ResultUI>(CanvasOrder.RESULT);
    }

    static void StopMusic()
    {
        Audio.ReturnToJourney(.5f);
        Audio.StopPlaylistOnChannel(AudioMixerChannelName.Bytes, .5f, stop: true);
        Audio.StopPlaylistOnChannel(AudioMixerChannelName.Combat, .5f, stop: true);
    }
}
