using System.Numerics;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat.Skills;

/// <summary>
/// All skills of the campaign on a cross of the four attributes. The ground is lit as far as the hero's dice reach. It is
/// larger than its field, and is moved by dragging.
/// </summary>
public sealed class SkillSheetMapUI : Node, IDrag, IPointerClick
{
    /// <summary>Skills ask for up to seven points. At this scale most of what a hero can reach is in sight at once.</summary>
    const float Zoom = .41f, Step = SkillMapRules.UnitsAPoint * Zoom;

    const int Farthest = 7;
    const float Extent = (Farthest + 1) * Step, ArmWidth = 4, DieSize = 15, Corner = 3;

    readonly Dictionary<string, SkillSheetMapButtonUI> skills = [];
    readonly Node map;
    (Vector2 Low, Vector2 High) reach;

    public SkillSheetMapUI() : base("skill map")
    {
        Clips = Touchable = true;
        map = AddChild(new DrawnNode(DrawGround)).At(0, 0, 2 * Extent, 2 * Extent);
    }

    public IReadOnlyDictionary<string, SkillSheetMapButtonUI> Buttons => skills;

    /// <summary>The skill on which the information panel is locked.</summary>
    public Skill? Marked
    {
        set
        {
            foreach (var button in skills.Values) button.Selected = button.Skill == value;
        }
    }

    static SkillSheetManager Manager => SkillSheetManager.Instance;

    public void Setup()
    {
        var enabled = GameManager.Instance.SlotData.PlayerData.EnabledSkills;
        foreach (var skill in Manager.Skills.Where(skill => enabled?.Contains(skill.SkillID) == true))
        {
            if (!skills.ContainsKey(skill.SkillID)) skills[skill.SkillID] = map.AddChild(new SkillSheetMapButtonUI(skill));
        }
        foreach (var node in skills.Values.GroupBy(button => SkillMapRules.Position(button.Skill.Needs)))
            foreach (var (place, button) in node.Index())
            {
                var spot = node.Key * Zoom + SkillMapRules.Aside(node.Key, place, node.Count()) * Step;
                button.At(spot.X, spot.Y);
            }
        Refresh();
        CentreOn((reach.Low + reach.High) / 2);
    }

    /// <summary>What is learnt and what can be paid for. The map stays where it was dragged to.</summary>
    public void Refresh()
    {
        foreach (var button in skills.Values) button.Setup();
        reach = SkillMapRules.Reach(Manager.CharacterSelected.Combat.TotalAttributes);
    }

    /// <summary>Brings a position of the map to the middle of the field, as far as the map's edges allow.</summary>
    public void CentreOn(Vector2 position) => MoveMapTo(-position * Zoom);

    public void OnBeginDrag(PointerData? data) { }

    public void OnDrag(PointerData? data)
    {
        if (data != null) MoveMapTo(new(map.Position.X + data.Moved.X, map.Position.Y - data.Moved.Y));
    }

    public void OnEndDrag(PointerData? data) { }

    /// <summary>A click on the bare ground lets go of the skill.</summary>
    public void OnPointerClick(PointerData? data) => Manager.UI.Unlock();

    protected override Size MeasureContent(Size room) => default;

    protected override void Draw(SKCanvas canvas) => canvas.Fill(LocalBox, Theme.Night, corner: Corner);

    void MoveMapTo(Vector2 offset)
    {
        var slack = Vector2.Max(Vector2.Zero, new Vector2(Extent) - new Vector2(Size.Width, Size.Height) / 2);
        map.Position = new(Vector2.Clamp(offset, -slack, slack), 0);
    }

    void DrawGround(SKCanvas canvas, Box box)
    {
        using var fromTheMiddle = canvas.Moved(box.Middle.X, box.Middle.Y);
        var (low, high) = (reach.Low * Zoom, reach.High * Zoom);
        var lit = Contour.Box(new Box(low.X, -high.Y, high.X - low.X, high.Y - low.Y), Gap.Medium);
        canvas.Fill(lit, Theme.RowPointed);
        canvas.Stroke(lit, Theme.Steel, .8f);
        for (var x = -Farthest; x <= Farthest; x++)
            for (var y = -Farthest; y <= Farthest; y++)
                if (x != 0 && y != 0) canvas.Fill(new Box(x * Step - .8f, y * Step - .8f, 1.6f, 1.6f), Theme.SignOff, corner: .8f);
        foreach (var attribute in Enum.GetValues<BaseAttribute>())
        {
            var way = SkillMapRules.Direction(attribute) * new Vector2(1, -1);
            canvas.Stroke(Contour.Poly(default, new(way.X * Extent, way.Y * Extent)), attribute.BaseAttributeColor(), ArmWidth, .34f);
            canvas.Die(way.X * Step * .9f, way.Y * Step * .9f, DieSize, attribute);
        }
    }
}
