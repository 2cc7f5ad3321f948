using Engine.Scene;

/// <summary>
/// Opens a seated hero's sheet over whatever mode is running, and steps from hero to hero.
/// It also sets the table at which they sit.
/// </summary>
public sealed class CharacterSheetManager : Singleton<CharacterSheetManager>, IChairClickHandler
{
    AudioMixerSnapshotName mix;

    public CharacterSheetUI UI { get; private set; } = null!;
    public InventorySkillControl SkillControl { get; private set; } = null!;

    /// <summary>During a battle the sheet shows everything and changes nothing.</summary>
    public static bool IsLocked => GameManager.Instance.ActiveManager is GroundCombatManager || GroundCombatManager.Instance.IsInCombat;

    static CharacterUI Table => CharacterUI.Instance;

    static AudioMixerSnapshotName MixHere =>
        GameManager.Instance.CurrentGateId.Contains(HUBManager.Bridge) ? AudioMixerSnapshotName.GameMenuNoMusic
        : GroundCombatManager.Instance.IsInCombat ? AudioMixerSnapshotName.GameMenuCombat
        : AudioMixerSnapshotName.GameMenu;

    /// <summary>Clears the table away, or sets it again.</summary>
    public void EnableCharecterUI(bool enable) => Table.Owner.Active = enable;

    public bool OnChairClick(ChairTable chair)
    {
        World.Get<UiSounds>().Play(UiSounds.Click);
        OpenCharacterSheet(chair, Table.GetMonitor(chair)!.LevelUp);
        return true;
    }

    /// <summary>A sheet that is open already turns to the hero on that chair.</summary>
    public void OpenCharacterSheet(ChairTable chair, bool levelUp)
    {
        if (CharacterManager.Instance.CharacterChair(chair) is not { } character)
        {
            Log.Warn($"[CharacterSheetUI] Not found character on chair {chair}");
            return;
        }
        if (!UI.IsOpen)
        {
            mix = MixHere;
            AudioManager.Instance.TransitionToSnapshot(mix);
        }
        Table.SelectCharacter(chair);
        ChangeCharacterSheet(character, levelUp);
    }

    public void ChangeCharacterLeft() => Step(right: false);

    public void ChangeCharacterRight() => Step(right: true);

    /// <summary>The party may have arrived somewhere meanwhile, and then the place has set its own mix.</summary>
    public void CloseWindow()
    {
        if (UI.IsOpen) AudioManager.Instance.LeaveSnapshot(mix);
        PutAway();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        CharacterUI.CreateInstance("[CTRL] Character UI");
        UI = InterfaceManager.Instance.Install<CharacterSheetUI>(CanvasOrder.CHARACTER_SHEET);
        SkillControl = new(UI.SkillUI);
        GameManager.Instance.OnEnter.Add(OnModeChanged);
    }

    /// <summary>A ship can fly into a battle while the sheet is open. The new mode has set its own mix by now.</summary>
    void OnModeChanged(IManager mode) => PutAway();

    void Step(bool right)
    {
        if (CharacterManager.CharacterSelected is not { } shown) return;
        if (CharacterManager.Instance.GetNextCharacterChair(shown.Chair, right) is { } next)
            ChangeCharacterSheet(next, Table.GetMonitor(next.Chair)!.LevelUp);
    }

    void ChangeCharacterSheet(Character character, bool levelUp)
    {
        CharacterManager.CharacterSelected = character;
        character.UpdateAttributes();
        if (UI.IsOpen) UI.ChangeCharacter();
        else UI.OpenWindow();
        if (!levelUp) return;
        Table.ShowLevelUp(character.Chair, false);
        LevelUpManager.Instance.Show(character, onClose: null);
    }

    /// <summary>No chair stays marked: in the next battle the mark would seem to say whose turn it is.</summary>
    void PutAway()
    {
        if (!UI.IsOpen) return;
        Table.DeselecAll();
        UI.CloseWindow();
        CharacterManager.CharacterSelected = null;
        SaveManager.Instance.SaveEverything();      // whatever was learnt
    }
}
