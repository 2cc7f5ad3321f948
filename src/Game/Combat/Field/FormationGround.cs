using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>Which tiles are drawn: in a battle, on the formation screen, in the medbay, and behind a result.</summary>
public enum FieldTiles { BothSides, Party, Healing, None }

/// <summary>The battlefield: the edge of the table, twelve tiles, and whoever stands on them. It serves every battle.</summary>
public sealed class FormationGround : Component
{
    /// <summary>Above the scenery, and below the curtain that hides it.</summary>
    const int Order = 0;

    /// <summary>The signs over the tallest stay below the row of turns.</summary>
    const float HighestSigns = 84;

    readonly FieldNode field = new("field"), figures = new("figures"), signs = new("signs");
    readonly Dictionary<(FormationTileSide, FormationTile), FieldNode> anchors = [];
    readonly HashSet<Fighter> aimedAt = [];

    /// <summary>Lies over all figures: shots, and effects on tiles.</summary>
    public Node Effects { get; } = new FieldNode("effects");

    /// <summary>The party's tiles, as places to move to.</summary>
    public Dictionary<FormationTile, FormationHexagrid> FormationHexgridPosition { get; } = [];

    public FieldTiles Tiles { get; private set; }

    /// <summary>Everybody who can be seen on the field.</summary>
    public IEnumerable<Fighter> Standing => figures.GetAllBelow<Fighter>();

    public static FormationGround CreateIn(Node container)
    {
        var canvas = new Canvas("Formation Ground") { OwnOrder = true, Order = Order, Active = false };
        var ground = canvas.Add(new FormationGround());
        ground.Build(canvas);
        container.AddChild(canvas);
        return ground;
    }

    /// <summary>The people leave the table, and the field takes their place.</summary>
    /// <param name="shiftX">So far to the right, for when nobody stands opposite.</param>
    public void Show(FieldTiles tiles, float shiftX = 0)
    {
        Tiles = tiles;
        field.Position = new(shiftX, 0, 0);
        Owner.Active = true;
        ScenarioManager.Instance.BackdropLift = FieldLayout.BackdropLift;
        CharacterUI.Instance.OnStartBattle();
    }

    public void Hide()
    {
        foreach (var left in Effects.Children.Except(anchors.Values).Concat(anchors.Values.SelectMany(anchor => anchor.Children)))
            left.Destroy();
        Owner.Active = false;
        ScenarioManager.Instance.BackdropLift = 0;
        CharacterUI.Instance.EndBattle();
    }

    /// <summary>A fighter from its template, or none. The field must be shown.</summary>
    public T? Instantiate<T>(string path) where T : Fighter => World.Get<Templates>().Instantiate(path, figures)?.Get<T>();

    /// <summary>A node in the middle of a tile, to hang effects on.</summary>
    public Node GetTile(FormationTileSide side, FormationTile tile) => anchors[(side, tile)];

    /// <summary>Puts a fighter on its tile.</summary>
    public void SetFormation(Fighter fighter)
    {
        var tile = FieldLayout.Tile(fighter.FormationTileSide, fighter.Formation);
        var offset = fighter.IsLarge ? FieldLayout.ToMiddleOfLine(fighter.FormationTileSide, fighter.Formation) : default;
        if (fighter.Owner.Parent != figures) figures.AddChild(fighter.Owner);
        ((Node)fighter.Owner).At(tile.X, tile.Y, 0, 0).Position = default;
        fighter.GO.At(offset.X, offset.Y, 0, 0);
        fighter.SpriteAnimation.SetSortingOrder(fighter.Formation);
        if (fighter.UI is not { } ui) return;
        var feet = tile + offset;
        ui.Place(feet, HighestSigns);
        signs.AddChild(ui);
        var edge = FieldLayout.ToFrontEdge(fighter.FormationTileSide, fighter.Formation);
        fighter.Bars?.At(edge.X, edge.Y, 0, 0);
    }

    /// <summary>Where numbers and notices about a fighter begin, on the canvas.</summary>
    public Vector2 PopupPlace(Fighter fighter) => fighter.SpriteAnimation.Place + new Vector2(field.Position.X, FieldLayout.PopupHeight);

    /// <summary>Offers all of the party's tiles, or none.</summary>
    public void Formation(bool formation)
    {
        foreach (var hex in FormationHexgridPosition.Values)
        {
            hex.Fighter = null;
            hex.Enable(formation);
        }
    }

    public void TeamWork(Fighter fighter, bool enable) => FormationHexgridPosition[fighter.Formation].TeamWork(enable);

    public FormationHexagrid? OfferedTileOf(Fighter fighter) =>
        FormationHexgridPosition.Values.FirstOrDefault(hex => hex.Active && hex.Fighter == fighter);

    protected override void OnFrame()
    {
        aimedAt.Clear();
        aimedAt.UnionWith(GroundCombatManager.Instance.AimedAt);
        foreach (var fighter in Standing) fighter.IsAimedAt = aimedAt.Contains(fighter);
    }

    void Build(Canvas canvas)
    {
        canvas.AddChild(new FieldNode()).AddChild(new PictureNode(PictureLibrary.Shipped.Need("room/table-edge")))
            .At(0, -Screen.Height / 2);
        canvas.AddChild(field);
        foreach (var layer in (Node[])[new TileLayer(this), figures, Effects, signs]) field.AddChild(layer);
        foreach (var tile in TileRules.All)
        {
            foreach (var side in Enum.GetValues<FormationTileSide>())
            {
                var place = FieldLayout.Tile(side, tile);
                anchors[(side, tile)] = Effects.AddChild(new FieldNode($"{side}-{tile}").At(place.X, place.Y, 0, 0));
            }
            FormationHexgridPosition[tile] = field.AddChild(new FormationHexagrid(tile));
        }
    }
}
