using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.Scenario;

/// <summary>
/// The scenery behind the table: the room in which the players sit, the ship, the dark, and all the places they travel
/// to. With the place go its sounds and the looks of the party, who are players at home and heroes everywhere else.
/// </summary>
public sealed class ScenarioManager : Singleton<ScenarioManager>
{
    public const string Bridge = "PlayerShipBridge", Cryo = "RIDOD - Cryo Chambers", Black = "Black";
    public const int SceneryOrder = -100;

    const string Room = "Room", OnTable = "Table";

    /// <summary>The sceneries that need no row in the table of places.</summary>
    internal static readonly string[] OwnIds = [Room, Bridge, Cryo, Black, Bridge + "Travel"];

    static readonly string[] battleRooms = ["PlayerShipCargo", "PlayerShipMedbay", "PlayerShipEngine"];

    readonly Node backdrops = new("places");

    /// <summary>Holds the place last travelled to, behind the room, the ship and the dark.</summary>
    readonly Node visited = new("visited");

    IReadOnlyList<ScenarioInfo> scenarioInfos = [];
    string nextScenarioId = "";
    int variation = -1;
    ScenarioPool pool = null!;

    /// <summary>The place last travelled to; rooms of the ship and the table's own do not replace it.</summary>
    ScenarioController? controller;

    public string CurrentScenarioId { get; private set; } = "";
    public ScenarioInfo? CurrentScenarioInfo { get; private set; }

    /// <summary>Everything that stands before the scenery hangs here.</summary>
    public Canvas Container { get; } = new("Scenery") { OwnOrder = true, Order = SceneryOrder };

    /// <summary>How much higher than usual the ground lies, to give fighters room.</summary>
    public float BackdropLift { get; set; }

    /// <summary>What balloons should leave free in the place that is shown, on the canvas. Over a map there is nothing.</summary>
    public IEnumerable<Box> Sights => SightsHere.Select(sight => sight.ScreenBox);

    /// <summary>What a story has put in the place of the scenery here, if anything.</summary>
    public static string? OverrideOfHere => StoryPrefs.GetString(OverrideKey) is { Length: > 0 } id ? id : null;

    /// <summary>A map lies in front of it, so that it need not be drawn.</summary>
    public bool IsCovered { set => backdrops.Opacity = value ? 0 : 1; }

    static string OverrideKey
    {
        get
        {
            var game = GameManager.Instance;
            return "overrideScenario-" + (string.IsNullOrEmpty(game.CurrentCityId) ? game.CurrentGateId : game.CurrentCityId);
        }
    }

    IEnumerable<ScenarioSight> SightsHere => backdrops.Opacity == 0
        ? []
        : backdrops.Nodes.Last(place => place.Active).GetAllBelow<ScenarioSight>();

    /// <summary>Somebody who is painted into the place that is shown, by the name under which they speak.</summary>
    public ScenarioSight? SightOf(string voice) => SightsHere.FirstOrDefault(sight => sight.voice == voice);

    /// <summary>Makes every place look like this one where the party is now, until it is reset.</summary>
    public static void OverrideHere(string scenarioId) => StoryPrefs.SetString(OverrideKey, scenarioId);

    public bool IsShownOrComing(string scenarioId) => scenarioId == (nextScenarioId == "" ? CurrentScenarioId : nextScenarioId);

    /// <summary>Shows another place. When it is shown or on its way already nothing happens, and nobody is called back.</summary>
    public void ChangeScenario(string scenarioId, bool doAnimatedTransition, Action? doOnFinish = null, bool playSound = true)
    {
        if (IsShownOrComing(scenarioId)) return;
        nextScenarioId = scenarioId;
        if (scenarioId == Bridge)
        {
            GameManager.Instance.CurrentGateId = HUBManager.Bridge;
            GameManager.Instance.IsOnBridge = true;
        }
        if (doAnimatedTransition)
        {
            ScreenTransitionManager.DoTransition(-1, 0.65f, 0.1f, Switch, doOnFinish, playSound,
                fromBlack: CurrentScenarioId == Black, toBlack: scenarioId == Black);
            return;
        }
        Switch();
        doOnFinish?.Invoke();
    }

    /// <summary>Shows another look of the same place.</summary>
    public void ChangeScenarioVariation(int p_variationFix, bool doAnimatedTransition, Action? doOnFinish = null, bool playSound = true)
    {
        variation = p_variationFix;
        if (doAnimatedTransition)
        {
            ScreenTransitionManager.DoTransition(-1, 0.3f, 0.1f, ScenarioVariation, doOnFinish, playSound);
            return;
        }
        ScenarioVariation();
        doOnFinish?.Invoke();
    }

    public void ScenarioVariation() =>
        (CurrentScenarioId.Contains("PlayerShip") ? pool.ScenarioSpaceship : controller)?.ChangeScenarioVariation(variation);

    /// <summary>A battle that begins on the bridge is shown in another room of the ship. Behind a map nobody sees the change.</summary>
    public void SetBridgeBattleScenario()
    {
        if (CurrentScenarioId.Contains(Bridge))
            ChangeScenario(World.Dice.Pick(battleRooms), doAnimatedTransition: backdrops.Opacity > 0, playSound: false);
    }

    /// <summary>Lays one more file over the place last travelled to, or takes it away again.</summary>
    public void ShowOverlay(string fileName, bool shown)
    {
        if (controller == null) return;
        var name = "overlay " + Path.GetFileName(fileName);
        if (controller.Owner.Find(name) is { } laid) laid.Active = shown;
        else if (shown) World.Get<Templates>().Instantiate(ResourcesPath.SCENARIO_PATH_AREA + fileName, controller.Owner)!.Name = name;
    }

    /// <summary>Builds a place once more, for a screen of its own. The scenery behind the table stays as it is.</summary>
    public void BuildCopy(string scenarioId, Node parent)
    {
        if (FindPlace(scenarioId) is { } place) Load(place.FileName, parent);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Owner.AddChild(Container);
        Container.AddChild(backdrops).AddChild(visited);
        scenarioInfos = ScenarioInfo.ReadAll(ContentFolder.Shipped);
        ScenarioTemplates.Register(World.Get<Templates>(), ContentFolder.Shipped);
        pool = new(Load(Room, backdrops)!, Load(Bridge, backdrops)!, Load(Cryo, backdrops)!, Load(Black, backdrops)!);
        HideAll();
    }

    /// <summary>Whatever shakes the table shakes the place behind it, too.</summary>
    protected override void OnBegin()
    {
        var screen = InterfaceManager.Instance.CanvasFixed;
        screen.AddChild(Container);
        screen.Add<CameraPlayerShake>();
        CharacterUI.Instance.Table.AddChild(Load(OnTable, backdrops)!.Owner);
    }

    /// <summary>Shows what was asked for last. Of transitions that overlap, the later ones find nothing left to do.</summary>
    void Switch()
    {
        if (nextScenarioId == "") return;
        var scenarioId = CurrentScenarioId = nextScenarioId;
        nextScenarioId = "";
        HideAll();
        if (scenarioId != Black) DressFor(FindPlace(scenarioId));   // the dark changes neither chairs nor coats

        var audio = AudioManager.Instance;
        if (scenarioId == Room)
        {
            audio.TransitionToSnapshot(AudioMixerSnapshotName.Room, 1.5f);
            audio.PlayAmbientSound("Ambient Room");
            pool.ScenarioRoom.Owner.Active = true;
            CharacterUI.Instance.CharacterToRoleplayer();
        }
        else if (scenarioId.Contains(Bridge))
        {
            audio.PlayAmbientSound("Ambient Bridge");
            pool.ScenarioSpaceship.Owner.Active = true;
            pool.ScenarioSpaceship.ChangeScenarioVariation(LookOfTheBridge());
            if (controller != null) controller.Owner.Active = false;
            CharacterUI.Instance.RoleplayerToCharacter();
        }
        else if (scenarioId.Contains(Cryo)) pool.ScenarioSpaceshipCryoChamber.Owner.Active = true;
        else if (scenarioId == Black) pool.ScenarioBlack.Owner.Active = true;
        else TravelTo(scenarioId);
    }

    /// <summary>In the other rooms of the house the players stand, and on the way home they wear their coats.</summary>
    static void DressFor(ScenarioInfo? place)
    {
        var table = CharacterUI.Instance.Table;
        table.HasChairs = place is not { AtHome: true };
        table.HasCoats = place is { Leaving: true };
    }

    void TravelTo(string scenarioId)
    {
        var audio = AudioManager.Instance;
        var place = FindPlace(scenarioId);
        if (GameManager.Instance.CurrentGateId != HUBManager.Bridge && !scenarioId.Contains("Medbay"))
        {
            if (place is { AtHome: true }) audio.TransitionToSnapshot(AudioMixerSnapshotName.Room, 1.5f);
            else audio.ReturnToJourney(1.5f);
            // Not from the star map: the last planet would still be heard while the ship lands on the next.
            var isInSpace = GameManager.Instance.LastActiveTravelManager is SpaceTravelManager;
            var planet = isInSpace ? null : PlanetaryTravelManager.Instance.CurrentModule;
            if (planet?.AmbientMusicID is { Length: > 0 } ambience) audio.PlayAmbientSound(ambience);
        }
        if (place is { Ambience: not "" }) audio.PlayAmbientSound(place.Ambience);

        if (place != null && Load(place.FileName, visited) is { } found)
        {
            controller?.Owner.Destroy();
            controller = found;
            if (place.Overlay != null) World.Get<Templates>().Instantiate(ResourcesPath.SCENARIO_PATH_AREA + place.Overlay, found.Owner);
            variation = -1;
            controller.ChangeScenarioVariation(-1);
            CurrentScenarioInfo = place;
        }
        else
        {
            Log.Error("Scenario not found: " + scenarioId);
        }
        if (place is { AtHome: true }) CharacterUI.Instance.CharacterToRoleplayer();
        else CharacterUI.Instance.RoleplayerToCharacter();
    }

    /// <summary>At a space port the port stays visible behind whatever is shown.</summary>
    void HideAll()
    {
        pool.HideAll();
        if (controller != null && GameManager.Instance.CurrentCityId?.Contains(LandingRules.Spaceport) != true)
            controller.Owner.Active = false;
    }

    ScenarioInfo? FindPlace(string scenarioId) => scenarioInfos.FirstOrDefault(place => place.ID == scenarioId);

    ScenarioController? Load(string fileName, Node parent) =>
        World.Get<Templates>().Instantiate(ResourcesPath.SCENARIO_PATH_AREA + fileName, parent)?.Get<ScenarioController>();

    /// <summary>The ship grows with its die; dice that no ship has look like the nearest one.</summary>
    static int LookOfTheBridge() => GameManager.Instance.SlotData?.CampaignData?.SpaceshipDice switch
    {
        SpaceshipDice.D6 => 1,
        SpaceshipDice.D8 => 2,
        SpaceshipDice.D10 => 3,
        SpaceshipDice.D12 => 4,
        SpaceshipDice.D20 or SpaceshipDice.D30 or SpaceshipDice.D100 => 5,
        _ => 0,
    };
}
