using Engine.Audio;
using Engine.Scene;
using Engine.Time;
using Orvane.GroundCombat.Commands;
using SkillCommand = Orvane.GroundCombat.Commands.SkillCommand;

namespace Orvane.GroundCombat;

/// <summary>
/// One ground battle at a time, from the black screen to the spoils. Here it is started and cleared away; the two sides,
/// the turns, the player's orders and the end stand in the other files of this class.
/// </summary>
public sealed partial class GroundCombatManager : Singleton<GroundCombatManager>, IManager, IChairClickHandler, IHidesInformationActions
{
    const float FadeSeconds = .8f, StartDelay = 1.5f, EntranceDelay = .75f;

    /// <summary>Everybody in the order of the turns. Enemies that were cleared away keep their places.</summary>
    readonly List<Fighter> turnOrder = [];
    readonly List<string> consumedItems = [];

    /// <summary>That of the running battle. Its perks bring credits, experience, better drops, and a chance of an artifact.</summary>
    BattleRecipe recipe = new();

    /// <summary>Both sides are built, and nobody has moved yet.</summary>
    public Signal OnStartBattle { get; } = new();

    /// <summary>The player has left the result behind. Whoever starts a battle adds here what comes after it.</summary>
    public Signal OnEndBattle { get; } = new();

    public IReadOnlyList<Fighter> FightersOrderInitiative => turnOrder;

    /// <summary>The heroes, then their companions.</summary>
    public List<Fighter> FightersLeft { get; } = [];
    public List<Fighter> FightersRight { get; } = [];

    /// <summary>Everybody by combat id.</summary>
    public Dictionary<int, Fighter> Fighters { get; } = [];

    /// <summary>Which commands the menu offers. A setting stays for later battles, until somebody changes it again.</summary>
    public Dictionary<CombatCommand, bool> ActiveCombatCommandButtons { get; } =
        Enum.GetValues<CombatCommand>().Where(command => command != CombatCommand.NONE).ToDictionary(command => command, _ => true);

    public GroundCombatAudio Audio { get; } = new();
    public GroundCombatShortcuts Shortcuts { get; } = new();
    public GroundCombatUI UI { get; private set; } = null!;
    public FormationGround Ground => FormationCommand.Ground;

    public GroundCombatResult Result { get; } = new();
    public AttackCommand AttackCommand { get; } = new();
    public SkillCommand SkillCommand { get; } = new();
    public TeamWorkCommand TeamWorkCommand { get; } = new();
    public ItemCommand ItemCommand { get; } = new();
    public FleeCommand FleeCommand { get; } = new();
    public FormationCommand FormationCommand { get; } = new();

    /// <summary>Written by a hunt, for the result screen.</summary>
    public bool HuntBattle { get; set; }
    public bool HuntElitePresent { get; set; }

    public bool HasBoss { get; private set; }
    public bool IsInCombat { get; private set; }

    /// <summary>The share of their hit points with which the heroes came into the latest battle.</summary>
    public float HealthAtStart { get; private set; } = 1;

    /// <summary>Asked by the loot window of this battle, and cleared after it.</summary>
    public bool HasPerk4 { get; set; }

    BattleCommand[] Commands => [AttackCommand, SkillCommand, TeamWorkCommand, ItemCommand, FleeCommand, FormationCommand];

    static InitiativeBarManager Bar => InitiativeBarManager.Instance;

    public static void Start(BattleRecipe recipe) => GameManager.Instance.StartManager(Instance, [recipe]);

    /// <summary>0 to 2 down the front row, 3 to 5 down the back row; -1 for what is no single tile.</summary>
    public static int TilePosition(FormationTile tile) => TileRules.All.IndexOf(tile);

    /// <summary>A save in mid-battle would keep half-fought hit points, and lose an item that a defeat gives back.</summary>
    public static void SaveOutsideBattle()
    {
        if (!Instance.IsInCombat) SaveManager.Instance.SaveEverything();
    }

    public void OnStartManager(object[] list)
    {
        World.Get<Sounds>().Play("Interface Combat Start");
        InterfaceManager.Instance.Fade.FadeOut(FadeSeconds);
        ScenarioManager.Instance.SetBridgeBattleScenario();
        Run(StartManagerAfterDelay(list switch
        {
            [BattleRecipe ready, ..] => ready,
            [EnemyRecipe[] enemies, ..] => new BattleRecipe(enemies),
            _ => null,
        }));
    }

    public void OnEndManager()
    {
        StopSequences();
        if (IsInCombat) ClearAway();        // somebody has switched to another screen in the middle of the battle
        Audio.Stop();
        Bar.Close();
    }

    public void StartBattle(EnemyRecipe[] recipes)
    {
        ResetControls();
        Result.Reset();
        reputationAtStart = GameManager.Instance.SlotData.CampaignData.Reputation;
        Ground.Show(FieldTiles.BothSides);
        StartFightersController(recipes);
        Bar.Setup(turnOrder);
        CalculateLevelsForAnalytics();
        OnStartBattle.Raise();
        UI.StartBattle();
        IsInCombat = true;
        Run(BeforeBattle());
    }

    /// <summary>Stops whatever still goes on, and leaves an empty field.</summary>
    public void ResetControls()
    {
        StopSequences();
        foreach (var command in Commands) command.Reset();
        currentFighterPosition = 0;
        CurrentFighterID = Nobody;
        CurrentTargetID = Nobody;
        nextFighter = waitCommand = false;
        (CombatCommand, CombatTurn) = (CombatCommand.NONE, Turn.NONE);
        foreach (var hero in CharacterManager.Instance.MainCharacters)
        {
            hero.Combat.CombatID = Nobody;
            hero.Shield = hero.Combat.TotalAttributes.MaxShield;
        }
        foreach (var fighter in turnOrder.Where(fighter => fighter.Alive)) fighter.Remove();
        foreach (var list in (List<Fighter>[])[turnOrder, FightersLeft, FightersRight, FightersAllies, FightersEnemies]) list.Clear();
        Fighters.Clear();
        CharacterUI.Instance.ResetControls();
    }

    /// <summary>Shows the party on its tiles, to be moved about in peace.</summary>
    public void SetupOnlyFormation()
    {
        ResetControls();
        Ground.Show(FieldTiles.Party);
        StartFightersLeft();
        foreach (var fighter in turnOrder) (fighter.FormationOnly, fighter.Owner.Active) = (true, true);
        FightersAllies.AddRange(turnOrder);
    }

    public void ResetOnlyFormation()
    {
        ResetControls();
        Ground.Hide();
    }

    /// <summary>Whoever points at a hero's monitor sees the hero light up on the field.</summary>
    public void OutlineFighter(ChairTable chair, bool outlined)
    {
        if (FighterOn(chair) is { } fighter) (fighter.Outline.EnableOutline, fighter.Outline.State) = (true, outlined);
    }

    public Fighter? FighterOn(ChairTable chair) => FightersLeft.Find(fighter => fighter.Character?.Chair == chair);

    protected override void OnCreate()
    {
        base.OnCreate();
        SaveManager.Instance.MaySave.Add(_ => GameManager.Instance.ActiveManager != this);
        UI = InterfaceManager.Instance.Install<GroundCombatUI>(CanvasOrder.GROUND_COMBAT);
        Owner.Add(Result);
        foreach (var command in Commands) Owner.Add(command);
    }

    IEnumerator<Wait> StartManagerAfterDelay(BattleRecipe? wanted)
    {
        yield return Wait.Seconds(StartDelay);
        InterfaceManager.Instance.Fade.FadeIn(FadeSeconds, forceFromBlack: true);
        if (wanted == null)
        {
            Log.Error("[GroundCombatManager] A battle was started without a recipe.");
            HUBManager.Open(HUB.None);
            yield break;
        }
        recipe = wanted;
        HasPerk4 = recipe.HasPerk4();
        consumedItems.Clear();
        StartBattle(recipe.EnemyRecipes);
        Audio.Play();       // it has to know whether there is a boss
    }

    /// <summary>The heroes drop onto their tiles, one after the other; companions are just there.</summary>
    IEnumerator<Wait> BeforeBattle()
    {
        yield return Wait.Seconds(EntranceDelay);
        foreach (var fighter in FightersLeft)
        {
            fighter.Owner.Active = true;
            if (fighter is not FighterCharacter hero) continue;
            hero.GroundCombatEnterAnimation();
            yield return Wait.Seconds(World.Sparkle.Float(.25f, .5f));
        }
        yield return Wait.For(Battle());
    }
}
