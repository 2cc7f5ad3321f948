using Engine.Scene;

namespace Orvane.CharacterSystem;

/// <summary>The three things that make a hero.</summary>
public enum CharacterType { None, Roleplayer, Class, Race }

/// <summary>Seats a new hero on an empty chair: player, race, class and a name.</summary>
public sealed class CharacterCreationManager : Singleton<CharacterCreationManager>, IManager, IChairClickHandler
{
    /// <summary>The hub beside a map has made room for the window, and comes back after it.</summary>
    bool hubWaits;

    public Signal OnStartCreation { get; } = new();

    /// <summary>A hero has just been seated; it is the last one of the party.</summary>
    public Signal OnCharacterCreate { get; } = new();

    public CharacterCreationUI UI { get; private set; } = null!;
    public CharacterData Data => CharacterData.Shipped;

    /// <summary>The hero being created; none while the window is closed.</summary>
    public CurrentCharacterCreation? Current { get; private set; }

    /// <summary>What is still free at the table.</summary>
    public CharacterOptions Options => new(
        Game.SlotData.PlayerData, Game.GameData, CharacterManager.Instance.MainCharacters.Select(hero => hero.Base.Roleplaying.Race));

    // The skills that come with the current choices, as templates.
    public Skill? RoleplayerPassiveSkill => ReadSkill(ResourcesPath.SPECIAL_SKILLS_ROLEPLAYER + ChosenSkills?.RoleplayerPassiveSkillID);
    public Skill? RacePassiveSkill => ReadSkill(ResourcesPath.SPECIAL_SKILLS_RACE + ChosenSkills?.RacePassiveSkillID);
    public Skill? ClassSkill => ReadSkill(ResourcesPath.SPECIAL_SKILLS_CLASS + ChosenSkills?.ClassSkillID);

    // Every hero knows these two: to change places, and to make others do it.
    public Skill? SupportSkill1 => ReadSkill(ResourcesPath.SKILLS + "SKILL-CHANGE_ALLY");
    public Skill? SupportSkill2 => ReadSkill(ResourcesPath.SKILLS + "SKILL-CHANGE_ENEMY");

    CharacterSkill? ChosenSkills => Current?.Hero.Combat.Skills;

    static GameManager Game => GameManager.Instance;

    /// <summary>Opens beside whatever runs, to make a hero for this chair.</summary>
    public static void Open(ChairTable chair)
    {
        Instance.hubWaits = Game.ActiveSubManager is HUBManager;
        Game.StartSubManager(Instance, [chair]);
        if (!Instance.UI.IsOpen) Instance.OnCloseClick();
    }

    public bool OnChairClick(ChairTable chair)
    {
        var wouldInterrupt = StoryManager.Instance is { HoldsTheTable: true, AwaitsPlayers: false };
        if (wouldInterrupt || CharacterManager.Instance.HasCharacterInChair(chair)) return false;
        World.Get<UiSounds>().Play(UiSounds.Click);
        Open(chair);
        return true;
    }

    public void OnStartManager(object[] list)
    {
        var chair = (ChairTable)list[0];
        if (!CheckHasAvailableClasse() || !CheckHasAvailableRoleplayer() || CharacterManager.Instance.HasCharacterInChair(chair)) return;

        var level = CharacterManager.Instance.GetAverageCharactersLevel();
        StoryPrefs.SetInt(StoryFlags.AverageLevel, level);
        Current = new(chair, Options, Data, level, World.Dice);
        UI.OpenWindow();
        MessageBoxManager.Instance.CloseFixMessage();
        OnStartCreation.Raise();
    }

    public void OnEndManager()
    {
        if (UI.IsOpen) UI.CloseWindow();
        Current = null;
    }

    public void OnCloseClick()
    {
        Game.EndActiveSubManager();
        if (hubWaits) HUBManager.OpenBeside(HUB.Travel);
        hubWaits = false;
    }

    /// <summary>Tells the player if not. Without a race, a free tile or a datasheet no class can be had either.</summary>
    public bool CheckHasAvailableClasse() => Require("CHAR_CREATION-MBOX-NO_CLASS",
        Data.ClassesRef.Count > 0 && Options is { ClassesEnable.Count: > 0, RacesEnable.Count: > 0, FomationTilesEnable.Count: > 0 });

    public bool CheckHasAvailableRoleplayer() => Require("CHAR_CREATION-MBOX-NO_ROLEPLAYER", Options.RoleplayersEnable.Count > 0);

    public void OnClickLeftArrow(CharacterType type) => Step(type, -1);

    public void OnClickRightArrow(CharacterType type) => Step(type, 1);

    public void Step(CharacterType type, int by)
    {
        Current?.Step(type, by);
        UI.UpdateInformation();
    }

    public void ChangeName(string characterName) => Current?.Name = characterName;

    public void OnClickDone()
    {
        if (Current != null
            && Require("CHAR_CREATION-MBOX-NO_NAME", !string.IsNullOrWhiteSpace(Current.Name))
            && Require("CHAR_CREATION-MBOX-NAME_TAKEN", !CharacterManager.Instance.IsNameTaken(Current.Name)))
            Create(Current);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<CharacterCreationUI>(CanvasOrder.CHARACTER_CREATION);
    }

    /// <summary>Shows the message unless the condition holds.</summary>
    static bool Require(string message, bool condition)
    {
        if (!condition) MessageBoxManager.Instance.NewMessage(MessageData.Notice("CHAR_CREATION-MBOX-TITLE", message));
        return condition;
    }

    Skill? ReadSkill(string path) => World.Get<Templates>().Read(path)?.Get<Skill>();

    void Create(CurrentCharacterCreation created)
    {
        World.Get<UiSounds>().Play("HRW_S_INTER_GEN_PLAYER_BEAM");
        var player = Game.SlotData.PlayerData;
        player.SelectedRoleplayers |= created.Roleplayer;
        player.SelectedClasses |= created.Classe;
        player.SelectedFormationTile |= created.FormationTile;

        var party = CharacterManager.Instance;
        party.NewCharacter(created.Finish([.. new[] { ClassSkill, SupportSkill1, SupportSkill2 }.OfType<Skill>()]));
        party.CatchUpAchiever();
        party.AddAttributesShowOff();
        AnalyticsManager.SendAnalytics("roleplayerCreated", new()
        {
            ["roleplayer"] = created.Roleplayer.ToString(),
            ["race"] = created.Race.ToString(),
            ["class"] = created.Classe.ToString(),
        }, sendPlaytime: true);

        OnCharacterCreate.Raise();
        GameStatusManager.Instance.UpdateAll();
        OnCloseClick();
        // Not during the opening: a campaign saved there could not be continued.
        if (StoryPrefs.GetBool(StoryFlags.PlayerCreated)) GroundCombatManager.SaveOutsideBattle();
        CheckTotalPlayers();        // last of all: the story may well open the next screen
    }

    /// <summary>Lets a story go on that waited for enough people to sit down.</summary>
    void CheckTotalPlayers()
    {
        var party = CharacterManager.Instance;
        var needed = StoryPrefs.GetInt(StoryFlags.NeededPlayers);
        if (needed == -1 || party.MainCharacters.Count < needed) return;
        if (!StoryPrefs.GetBool(StoryFlags.PlayerCreated)) PutFirstTwoInFront();
        if (StoryManager.Instance.CurrentFlowchart == null) return;
        party.SetCharacterDialogVariables();
        if (Game.SlotData.PlayerData.DungeonMaster != null) StoryManager.Instance.ContinueCurrentStory();
    }

    /// <summary>The first fight needs somebody in front. Whoever stood there changes places with them.</summary>
    static void PutFirstTwoInFront()
    {
        var party = CharacterManager.Instance.MainCharacters;
        var player = GameManager.Instance.SlotData.PlayerData;
        foreach (var (hero, front) in party.Zip([FormationTile.FRONT_TOP, FormationTile.FRONT_CENTER]))
        {
            if (party.Find(other => other.Formation == front) is { } other) other.Formation = hero.Formation;
            if (player.PartyMember?.Find(member => member.Formation == front) is { } companion) companion.Formation = hero.Formation;
            hero.Formation = front;
        }
        player.SelectedFormationTile = party.Aggregate(FormationTile.NONE, (taken, hero) => taken | hero.Formation);
    }
}
