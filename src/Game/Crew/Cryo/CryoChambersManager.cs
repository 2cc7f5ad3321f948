using Engine.Time;
using Engine.Ui;

namespace Orvane.CryoChambers;

/// <summary>
/// Where heroes sleep until a chair is free.
/// Whatever the player does is done with the pod in the middle; the roster is saved on leaving.
/// </summary>
public sealed class CryoChambersManager : Singleton<CryoChambersManager>, IManager
{
    const string PortScenery = "SandSpacePort";
    const int SmallestParty = 2;

    bool blockMove;

    public CryoChambersUI UI { get; private set; } = null!;
    public CryoChambers Room { get; private set; } = null!;

    /// <summary>The pod in the middle. While the row slides it is still the one that is leaving.</summary>
    public CryoDoor CurrentCryoDoor { get; private set; } = null!;

    /// <summary>The place in the row of the pod that is in the middle, or on its way there.</summary>
    public int CurrentCryoDoorIndex { get; private set; }

    public bool CanMoveLeft => CurrentCryoDoorIndex > 0;
    public bool CanMoveRight => CurrentCryoDoorIndex < Room.CryoDoors.Count - 1;

    /// <summary>Before the ship is ready, the way out leads to the spaceport.</summary>
    public static bool LeadsToBridge => StoryPrefs.GetBool(TravelFlags.SpacePort);

    static CharacterManager Roster => CharacterManager.Instance;

    /// <summary>Changes to the room's scenery, and opens it.</summary>
    public static void Open()
    {
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Cryo, doAnimatedTransition: true, playSound: false);
        GameManager.Instance.StartManager(Instance, []);
    }

    public void OnStartManager(object[] list)
    {
        Room.Setup(Roster.MainCharacters.Count, Roster.Characters.Where(character => character.Chair == ChairTable.NONE));
        CurrentCryoDoor = Room.DefaultCryoDoor!;
        CurrentCryoDoorIndex = Room.CryoDoors.IndexOf(CurrentCryoDoor);
        blockMove = false;
        UI.OpenWindow();
        CharacterCreationManager.Instance.OnCharacterCreate.Add(OnCharacterCreate);
        SkillSheetManager.Instance.Closed.Add(UI.UpdateTable);
        StoryPrefs.SetInt(StoryFlags.AverageLevel, Roster.GetAverageCharactersLevel());
        Run(ShowRoom());
    }

    public void OnEndManager()
    {
        StopSequences();
        CharacterCreationManager.Instance.OnCharacterCreate.Remove(OnCharacterCreate);
        SkillSheetManager.Instance.Closed.Remove(UI.UpdateTable);
        Room.Reset();
        UI.CloseWindow();
        Roster.SetCharacterDialogVariables();
        SaveManager.Instance.SaveEverything();
    }

    public void MoveLeft()
    {
        if (CanMoveLeft) Step(-1);
    }

    public void MoveRight()
    {
        if (CanMoveRight) Step(1);
    }

    public void MoveTo(CryoDoor pod)
    {
        if (pod.Place != 0) Step(pod.Place);
    }

    public void OnClickAddCharacter(ChairTable chair)
    {
        if (CurrentCryoDoor.Sleeper is not { } sleeper || Roster.HasCharacterInChair(chair)) return;
        Seat(sleeper, chair);
        CurrentCryoDoor.Sleeper = null;
        UI.UpdateTable();
    }

    /// <summary>Sends whoever sits there into the pod. If somebody is in it, the two change places.</summary>
    public void RemoveCharacter(ChairTable chair)
    {
        if (Roster.CharacterChair(chair) is not { } tired) return;
        Roster.RemoveCharacterByChair(chair);
        CharacterUI.Instance.DeselecAll();
        if (CurrentCryoDoor.Sleeper is { } sleeper) Seat(sleeper, chair);
        CurrentCryoDoor.Sleeper = tired;
        UI.UpdateTable();
    }

    public void OnClickSkill()
    {
        if (CurrentCryoDoor.Sleeper is not { } sleeper) return;
        SkillSheetManager.Instance.BlockArrows = true;
        SkillSheetManager.OpenBeside(sleeper);
    }

    /// <summary>The question is about this pod, even if another has come to the middle by the time of the answer.</summary>
    public void OnClickDelete()
    {
        if (CurrentCryoDoor is not { Sleeper: { } sleeper } pod) return;
        var question = MessageData.Warning("CRYO_CHAMBER-TITLE", "CRYO_CHAMBER-DELETE_CHARACTER", () => ConfirmDelete(pod, sleeper));
        MessageBoxManager.Instance.NewMessage(question with { Subtitle = UiText.Plain(sleeper.HeroName) });
    }

    public void OnClickBackToBridge()
    {
        if (Roster.MainCharacters.Count >= SmallestParty) BackToBridge();
        else MessageBoxManager.Instance.NewMessage(MessageData.Notice("CRYO_CHAMBER-TITLE", "CRYO_CHAMBER-WARNING_NUMBER_PLAYERS"));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<CryoChambersUI>(CanvasOrder.CRYO_CHAMBERS);
        Room = CryoChambers.CreateIn(InterfaceManager.Instance.CanvasFixed);
        Room.Arrived.Add(UpdateChambers);
    }

    static void BackToBridge()
    {
        ScenarioManager.Instance.ChangeScenario(LeadsToBridge ? ScenarioManager.Bridge : PortScenery,
            doAnimatedTransition: true, playSound: false);
        HUBManager.Open(LeadsToBridge ? HUB.Bridge : HUB.Land);
    }

    static void Seat(Character character, ChairTable chair)
    {
        Roster.AddCharacterByChair(character, chair);
        CharacterUI.Instance.RoleplayerToCharacter(character);
    }

    /// <summary>The pods take the table's place at the moment when the scenery changes.</summary>
    IEnumerator<Wait> ShowRoom()
    {
        var scenery = ScenarioManager.Instance;
        while (scenery.CurrentScenarioId != ScenarioManager.Cryo && scenery.IsShownOrComing(ScenarioManager.Cryo)) yield return Wait.Frame;
        Room.Show();
    }

    void Step(int pods)
    {
        if (!blockMove) Run(Slide());

        IEnumerator<Wait> Slide()
        {
            blockMove = true;
            CurrentCryoDoorIndex += pods;
            UI.UpdateArrows();
            yield return Wait.For(Room.Move(-pods));
            blockMove = false;
        }
    }

    void UpdateChambers(CryoDoor pod)
    {
        CurrentCryoDoor = pod;
        UI.UpdateTable();
    }

    void OnCharacterCreate()
    {
        CharacterUI.Instance.RoleplayerToCharacter(Roster.MainCharacters[^1]);
        UI.UpdateTable();
    }

    void ConfirmDelete(CryoDoor pod, Character sleeper)
    {
        if (!pod.Alive || pod.Sleeper != sleeper) return;
        pod.Sleeper = null;
        Roster.DeleteCharacter(sleeper);
        AnalyticsManager.SendAnalytics("roleplayerDeleted", new()
        {
            ["roleplayer"] = sleeper.Roleplayer.ToString(),
            ["race"] = sleeper.Race.ToString(),
            ["class"] = sleeper.Class.ToString(),
        }, sendPlaytime: true);
        UI.UpdateTable();
    }
}
