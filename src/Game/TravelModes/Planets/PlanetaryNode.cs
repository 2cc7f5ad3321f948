using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>
/// A dot on a planet. It is a question mark until the ship has set off for it; then whatever stands there pops up. Only a
/// treasure, a smith's signpost and crystals that a mission wants are seen from afar.
/// </summary>
public sealed class PlanetaryNode : Node
{
    const float DotScale = .5f, MarkerScale = .36f, RingScale = .42f, NameBelow = 14, InkWidth = .8f, PopSeconds = .35f;

    /// <summary>A talk or a treasure that shares its node stands that far aside, in map units, and is that much smaller.</summary>
    const float Aside = 4.2f, AsideScale = .62f;

    Billboard unknown = null!, dot = null!, ring = null!, signpost = null!;
    bool isKnown;

    public Billboard TalkIcon { get; private set; } = null!;
    public Billboard TreasureIcon { get; private set; } = null!;

    /// <summary>Something stands here that takes the place of the dot.</summary>
    public bool HidesModel { get; set; }

    public override bool ShowsDeposit => Decorator?.Get<PlanetaryNodeMineral>() is { Mined: false };
    public override bool ShowsTreasure => Travel.CurrentModule?.TreasureNodeID == ID;

    public override bool IsKnown => Visited || (ShowsDeposit && Travel.SeeksMinerals);

    protected override Size HitSize => new(42, 44);

    protected override SKRect Footprint => Visited && ModuleGate != null ? new(-18, -34, 18, NameBelow + 4)
        : dot.Active || unknown.Active ? new(-10, -18, 10, 5)
        : new(-16, -26, 16, 7);

    static PlanetaryTravelManager Travel => PlanetaryTravelManager.Instance;

    public override void OnAddDecorator(SceneObject decorator)
    {
        base.OnAddDecorator(decorator);
        SetRevealed(Visited);
    }

    /// <summary>The decorator stays switched on: gates and deposits follow the story, whether they are seen or not.</summary>
    public override void SetRevealed(bool revealed)
    {
        base.SetRevealed(revealed);
        foreach (var picture in Decorator?.GetAllBelow<Billboard>(inactiveToo: true) ?? [])
            picture.Opacity = revealed || isKnown ? 1 : 0;
    }

    protected override void OnCreate()
    {
        ring = Stand("node-current", RingScale, MapLayer.Rings);
        unknown = Stand("node-unknown", DotScale, MapLayer.Things);
        dot = Stand("node-visited", DotScale, MapLayer.Things);
        signpost = Stand("markers/smithy-sign", MarkerScale, MapLayer.Things);
        TalkIcon = Stand("markers/talk", MarkerScale, MapLayer.Things);
        TreasureIcon = Stand("markers/treasure", MarkerScale, MapLayer.Things);
        Collider.Pivot = new(.5f, .72f);
        Collider.SortingOrder = (int)MapLayer.Names;   // above the landmarks, which have tooltips
        Owner.Add(new PlaceName(this, NameBelow));
    }

    protected override void OnVisited()
    {
        base.OnVisited();
        if (!Travel.IsLoadingModule) Decorator?.ScaleTo(1, PopSeconds).From(.2f).Eased(Eases.OutBack);
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        IsPointed = false;
    }

    protected override void OnLateFrame()
    {
        var hasTalk = Visited && Travel.CurrentModule?.GetNodeTalkData(ID) != null;
        var hasTreasure = ShowsTreasure;
        var isTaken = Visited && HidesModel;
        if (isKnown != IsKnown)
        {
            isKnown = !isKnown;
            SetRevealed(Visited);
            UpdateTooltipInfo();
        }
        Place(TalkIcon, hasTalk, isTaken || hasTreasure ? -Aside : 0);
        Place(TreasureIcon, hasTreasure, isTaken ? Aside : 0);
        unknown.Active = !isKnown && !hasTreasure;
        Place(signpost, !Visited && Decorator?.Get<CraftWeaponUpgrade>() is { UpgradeType: UpgradeType.Weapon }, -Aside / 2);
        dot.Active = Visited && !isTaken && !hasTalk && !hasTreasure;

        var ship = Travel.ShipAgent;
        var shipGoesTo = ship.hasPath ? ship.Route.LastOrDefault(-1) : -1;
        var shipRestsAt = ship.hasPath ? -1 : ship.currentNodeID;
        var look = shipGoesTo == ID ? "node-target"
            : shipRestsAt == ID ? "node-current"
            : IsPointed ? "node-pointed"
            : null;
        ring.Active = look != null;
        if (look != null) ring.GetBelow<PictureNode>()!.Picture = Picture(look);
    }

    static Picture Picture(string name) => PictureLibrary.Shipped.Need("hex/" + name);

    static void Place(Billboard icon, bool isShown, float aside)
    {
        icon.Active = isShown;
        (icon.Position, icon.Scale) = aside == 0 ? (default, Vector3.One) : (new Vector3(aside, 0, -.5f), new Vector3(AsideScale));
    }

    Billboard Stand(string picture, float scale, MapLayer layer)
    {
        var billboard = Billboard.Of(Picture(picture), scale, "foot", inkWidth: InkWidth);
        billboard.SortingOrder = (int)layer;
        billboard.Margin = 0;
        billboard.Active = false;
        return Owner.AddChild(billboard);
    }
}

/// <summary>While its object is switched on, the node on which it stands shows no dot.</summary>
public sealed class HideNodeModel : Component, IAuthoredComponent
{
    PlanetaryNode? planetaryNode;

    public void SetRenderer(bool value) => (planetaryNode ??= Owner.GetAbove<PlanetaryNode>())?.HidesModel = !value;

    protected override void OnActivated() => SetRenderer(false);

    protected override void OnDeactivated() => SetRenderer(true);
}
