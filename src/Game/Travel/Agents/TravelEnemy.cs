using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.TravelSystem;

/// <summary>
/// A ship that waits at a place of a star system and wants a duel with whoever comes there. Beaten, it stays away until the
/// party has won enough fights on the ground. What is seen of it is the object "Model" below its own.
/// </summary>
public abstract class TravelEnemy : Component, IAuthoredComponent, IPointerDown, IPointerUp
{
    const string NextSpawn = "_NEXT_SPAWN";
    const float OrbitRadius = 5.6f;

    bool isAround, hasNoPlace;

    /// <summary>Its die for the next duel, and the party's die that it was drawn against.</summary>
    (SpaceshipDice Own, SpaceshipDice Party) hired;

    /// <summary>What it is in a duel, without the die at the end of the name.</summary>
    public string EnemySpaceshipPrefab { get; set; } = "Pirate";

    /// <summary>The name by which a mission leads to it.</summary>
    public string DestinationID { get; set; } = "";

    /// <summary>The name under which the story remembers the ship; those that a mission has sent have none.</summary>
    public string EnemyID { get; internal set; } = "";

    /// <summary>What it will roll against the party. That is settled before they meet, so that the map can warn of it.</summary>
    public virtual SpaceshipDice Dice
    {
        get
        {
            if (hired.Party != PartyDice) hired = (SpaceTravelRules.EnemyDice(PartyDice, World.Dice.Float(0, 1)), PartyDice);
            return hired.Own;
        }
    }

    public bool HasLargerDie => Dice > PartyDice;

    /// <summary>What one has to know before one flies there.</summary>
    public string Threat => Texts.Get("SPACE_TRAVEL-SHIP_ORBITING")
        + (HasLargerDie ? $"\n{new UiText("SPACE_TRAVEL-SHIP_LARGER_DIE", Dice)}" : "");

    public HexAgent HexAgent => Owner.Get<HexAgent>() ?? Owner.Add<HexAgent>();
    public SceneObject Model => Owner.Find("Model") ?? Owner.AddChild(new SceneObject("Model"));

    /// <summary>The place round which it circles.</summary>
    public Graph.Node? Place => HexAgent.HexGenerator?.Nodes.ElementAtOrDefault(HexAgent.currentNodeID);

    /// <summary>The ships that are seen and can be met, in the order in which they came.</summary>
    public static TravelEnemy[] EnabledEnemies => [.. World.Current.Get<Listed>().Enemies.Where(enemy => enemy.Alive)];

    /// <summary>The one that the party has set off towards. It wants its duel before the flight ends.</summary>
    public static TravelEnemy? Challenged
    {
        get => World.Current.Get<Listed>().Challenged;
        set => World.Current.Get<Listed>().Challenged = value;
    }

    static SpaceshipDice PartyDice => GameManager.Instance.SlotData.CampaignData.SpaceshipDice.OrSmallest();

    /// <summary>The first one that waits at a node.</summary>
    public static TravelEnemy? At(int nodeID) => Array.Find(EnabledEnemies, enemy => enemy.HexAgent.currentNodeID == nodeID);

    public abstract EnemyTypes GetEnemyType();

    /// <summary>
    /// Puts the ship on a node. If that is negative, it takes a free one out of the list, and stays away where none is left.
    /// </summary>
    public void Init(HexGenerator hexGenerator, List<int> nodesNotUsed, int nodeID)
    {
        hasNoPlace = nodeID < 0 && nodesNotUsed.Count == 0;
        if (!hasNoPlace) OnInit(hexGenerator, nodesNotUsed, nodeID);
        Show(isAround);
    }

    public void TargetMoved(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        if (destinationNodeID != HexAgent.currentNodeID) return;
        if (status is HexAgent.Status.Start or HexAgent.Status.Move) OnTargetCollision();
        if (status == HexAgent.Status.Finish) OnInsideTarget();
    }

    /// <summary>The die for a duel that begins. It hires another one for the next.</summary>
    public SpaceshipDice TakeDice()
    {
        var dice = Dice;
        hired = default;
        return dice;
    }

    public virtual void OnDefeat()
    {
        Enabled = false;
        if (EnemyID == "") return;
        var pause = SpaceTravelRules.RespawnAfter(GameManager.Instance.PerkStats.PirateRespawnRate);
        StoryPrefs.SetInt(EnemyID + NextSpawn, StoryPrefs.GetInt(BattleFlags.TotalEnemies) + pause);
    }

    /// <summary>A click on the ship is one on its place.</summary>
    public void OnPointerDown(PointerData? data) => Place?.OnPointerDown(data);
    public void OnPointerUp(PointerData? data) => Place?.OnPointerUp(data);

    /// <summary>The party has set off towards it.</summary>
    protected virtual void OnTargetCollision() => Challenged = this;

    /// <summary>The party has arrived where it waits.</summary>
    protected virtual void OnInsideTarget() { }

    protected virtual bool IsAround() => StoryPrefs.GetBool(TravelFlags.EnemyShips)
        && (EnemyID == "" || StoryPrefs.GetInt(EnemyID + NextSpawn) <= StoryPrefs.GetInt(BattleFlags.TotalEnemies));

    protected override void OnCreate()
    {
        Model.Add(new RotateAroundPlanet(HexAgent, OrbitRadius));
        Model.Add(new LargerDieWarning(this));
        if (Model.GetBelow<ShipModel>()?.GetBelow<PictureNode>() is not { } picture) return;
        // Behind the places, which keep their tooltips while it passes over them.
        var hull = Model.AddChild(new Billboard { Name = "hull", Touchable = true, SortingOrder = -1 });
        hull.Sized(picture.Width, picture.Height);
        hull.Add(new TooltipParams { Title = "SPACE_TRAVEL-SHIP_WARNING", Description = UiText.Composed(() => Threat) });
    }

    protected override void OnActivated() => Show(IsAround());
    protected override void OnDeactivated() => Show(false);

    void OnInit(HexGenerator hexGenerator, List<int> nodesNotUsed, int nodeID)
    {
        if (nodeID < 0)
        {
            nodeID = World.Dice.Pick(nodesNotUsed);
            nodesNotUsed.Remove(nodeID);
        }
        HexAgent.Init(hexGenerator);
        HexAgent.GoToNode(nodeID);
    }

    void Show(bool around)
    {
        isAround = around;
        var listed = World.Get<Listed>().Enemies;
        var isSeen = around && !hasNoPlace;
        if (!isSeen) listed.Remove(this);
        else if (!listed.Contains(this)) listed.Add(this);
        if (Owner.Alive) Model.Active = isSeen;
    }

    sealed class Listed : WorldService
    {
        public List<TravelEnemy> Enemies { get; } = [];
        public TravelEnemy? Challenged { get; set; }
    }
}
