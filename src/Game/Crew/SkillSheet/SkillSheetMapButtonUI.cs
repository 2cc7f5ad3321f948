using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat.Skills;

/// <summary>A skill on the map: bright when it is learnt, pale with its price when it is not, dark when the dice are too low.</summary>
public sealed class SkillSheetMapButtonUI : TouchableButton
{
    const float TileSize = 18.5f;

    readonly SkillTile tile = new();
    Node? prerequisites;
    bool affordable, diceTooLow;

    public SkillSheetMapButtonUI(Skill skill)
    {
        Skill = skill;
        tile.Skill = skill;
        Name = skill.SkillID;
        Width = Height = TileSize;
        AddChild(tile);
        OnHover.Add(() => Manager.UI.HoverTooltipSkillEnter(skill));
        OnHoverEnd.Add(() => Manager.UI.HoverTooltipExit());
        OnClick.Add(() => Manager.UI.OnSkillMapClick(this));
    }

    public Skill Skill { get; }

    /// <summary>It is learnt, or could be.</summary>
    public bool IsWithinReach { get; private set; }

    public override float Overhang => Gap.Small;

    static SkillSheetManager Manager => SkillSheetManager.Instance;

    public void Setup()
    {
        tile.Learnt = Manager.CharacterSelected.HasBought(Skill);
        (IsWithinReach, affordable) = (Manager.IsWithinReach(Skill), Manager.CheckSkillPoints(Skill));
        ClickSound = IsWithinReach ? UiSounds.Click : UiSounds.Refused;
        Prerequisites();
    }

    protected override void Draw(SKCanvas canvas) => tile.State = State with { Off = diceTooLow };

    protected override void DrawOver(SKCanvas canvas)
    {
        if (tile.Learnt) return;
        var coin = !affordable ? Theme.InvalidPurchaseTextColor : diceTooLow ? Theme.WordsOff : Theme.SoftText;
        canvas.Badge(Size.Width - 2, Size.Height - 3, $"{Skill.PurchaseCost}", coin);
    }

    /// <summary>Only the dice that fall short get a badge: the tile's place tells the others.</summary>
    void Prerequisites()
    {
        diceTooLow = !tile.Learnt && !Skill.Needs.All(Manager.CheckPrerequesite);
        prerequisites?.Destroy();
        prerequisites = diceTooLow ? AddChild(new SkillAttributesPrerequisiteUI(Skill)).At(0, Height / 2 - 2, Width + Gap.Small) : null;
    }
}
