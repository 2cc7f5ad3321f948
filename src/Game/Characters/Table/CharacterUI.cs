using Engine.Drawing;
using Engine.Ui;
using Monitor = Orvane.UI.Monitor;

/// <summary>The table as it always stands there: four chairs, who sits on them, and a monitor before each.</summary>
public sealed class CharacterUI : Singleton<CharacterUI>
{
    readonly Canvas roleplayerCanvas = new("people") { OwnOrder = true, Order = CanvasOrder.ROLEPLAYER_HOLOGRAM };
    readonly Canvas monitorCanvas = new("monitors") { OwnOrder = true, Order = CanvasOrder.ROLEPLAYER_MONITOR };
    readonly List<CharacterChairStatus> chairs = [];

    /// <summary>Whose turn it is in a fight.</summary>
    MonitorStatus? currrentCharacter;

    public TableView Table { get; } = new();

    /// <summary>Whether the chairs show heroes; at home they show the people who play them.</summary>
    public bool RoleplayerPortrait
    {
        get;
        private set
        {
            field = value;
            Table.IsAtHome = !value;
        }
    }

    static List<Character> Party => CharacterManager.Instance.MainCharacters;

    public static Picture GetPlayerThumb(Character character) => character.Thumb;

    public CharacterChairStatus? CharacterChair(ChairTable p_chair) => chairs.Find(chair => chair.Chair == p_chair);

    public MonitorStatus? GetMonitor(ChairTable chairTable) => CharacterChair(chairTable)?.Monitor;

    // ---------------------------------------------------------------- who sits where

    public void NewMainCharacter(Character d_character) => CharacterChair(d_character.Chair)?.Bind(d_character, RoleplayerPortrait);

    public void RemoveMainCharacter(Character d_character) => CharacterChair(d_character.Chair)?.Unbind();

    public void EnableCharacter(bool p_enable, Character d_character) =>
        CharacterChair(d_character.Chair)?.Show(p_enable, d_character, RoleplayerPortrait);

    /// <summary>Shows a chair's monitor, or with false hides it. An empty one invites to sit down.</summary>
    public void HideMonitor(ChairTable chairTable, bool enable) => GetMonitor(chairTable)?.Hide(enable);

    /// <summary>Shows the monitors of all who sit at the table, or with false hides them.</summary>
    public void HideMainCharactesMonitors(bool visible)
    {
        foreach (var character in Party) HideMonitor(character.Chair, visible);
    }

    /// <summary>Every monitor is off until somebody sits down or the story shows it.</summary>
    public void DisableAll()
    {
        foreach (var chair in chairs) chair.Monitor.Hide(enable: false);
    }

    /// <summary>Shows the heroes in place of their players.</summary>
    public void RoleplayerToCharacter()
    {
        if (RoleplayerPortrait) return;
        RoleplayerPortrait = true;
        foreach (var character in Party) RoleplayerToCharacter(character);
    }

    public void RoleplayerToCharacter(Character character) => CharacterChair(character.Chair)?.ShowCharacter(character);

    /// <summary>Shows the players in place of their heroes.</summary>
    public void CharacterToRoleplayer()
    {
        if (!RoleplayerPortrait) return;
        RoleplayerPortrait = false;
        foreach (var character in Party) CharacterToRoleplayer(character);
    }

    public void CharacterToRoleplayer(Character character) => CharacterChair(character.Chair)?.ShowPlayer(character);

    // ---------------------------------------------------------------- monitors

    public void SelectCharacter(ChairTable p_chair)
    {
        DeselecAll();
        GetMonitor(p_chair)?.Select(true);
    }

    public void DeselecAll()
    {
        foreach (var chair in chairs) chair.Monitor.Select(false);
    }

    public void ShowLevelUp(ChairTable p_chair, bool enable)
    {
        GetMonitor(p_chair)?.LevelUp = enable;
        if (enable) Table.Moods.Feel(p_chair, Mood.Glad);
    }

    /// <summary>Lets the bar on the chair's monitor run to that much experience.</summary>
    public void ChangeLevelUp(CharacterLevel level, ChairTable p_chair) => GetMonitor(p_chair)?.LevelBar(level);

    // ---------------------------------------------------------------- fights

    /// <summary>While heroes fight on the field, nobody sits at the table.</summary>
    public void OnStartBattle()
    {
        ResetControls();
        roleplayerCanvas.Active = false;
    }

    public void EndBattle()
    {
        roleplayerCanvas.Active = true;
        foreach (var chair in chairs) chair.Monitor.HoldsNewsBack = false;
    }

    public void PlayerTurn(Character character)
    {
        currrentCharacter = character.MonitorStatus;
        currrentCharacter?.Select(true);
        currrentCharacter?.GroundCombatTurn = true;
    }

    public void EndTurn()
    {
        currrentCharacter?.GroundCombatTurn = false;
        currrentCharacter?.Select(false);
    }

    /// <summary>Hides the level-up markers until <see cref="EndBattle"/>, and ends the turn.</summary>
    public void ResetControls()
    {
        foreach (var chair in chairs) chair.Monitor.HoldsNewsBack = true;
        EndTurn();
    }

    // ---------------------------------------------------------------- pointer

    /// <summary>In a fight the hero on the field lights up, too.</summary>
    public void OnHover(bool over, ChairTable chairTable)
    {
        if (GameManager.Instance.ActiveManager is GroundCombatManager battle) battle.OutlineFighter(chairTable, over);
    }

    /// <summary>Offers the click to each handler in turn: the running screen, creation, a story, the character sheet.</summary>
    public void CheckClick(ChairTable chairTable)
    {
        IChairClickHandler?[] handlers =
        [
            GameManager.Instance.ActiveManager as IChairClickHandler,
            CharacterCreationManager.Instance,
            StoryManager.Instance,
            CharacterSheetManager.Instance,
        ];
        foreach (var handler in handlers)
            if (handler?.OnChairClick(chairTable) == true) return;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Owner.AddChild(roleplayerCanvas);
        Owner.AddChild(monitorCanvas);
        roleplayerCanvas.AddChild(Table);
        for (var i = 0; i < Chairs.All.Length; i++)
        {
            var person = Table.Seats[i];
            var monitor = monitorCanvas.AddChild(new Monitor()).Named($"monitor {i + 1}").At(TableView.Places[i], -112);
            chairs.Add(person.Add(new CharacterChairStatus(Chairs.All[i], person, person.Add(new RoleplayerUI(Table, i)), monitor)));
        }
        DisableAll();
        Owner.Add<CousinController>();
    }

    protected override void OnActivated() => GroundCombatManager.Instance.OnStartBattle.Add(OnStartBattle);

    protected override void OnDeactivated()
    {
        if (GroundCombatManager.SingletonInScene) GroundCombatManager.Instance.OnStartBattle.Remove(OnStartBattle);
        EndBattle();
    }
}
