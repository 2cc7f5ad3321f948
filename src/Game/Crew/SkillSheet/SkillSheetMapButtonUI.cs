using Engine.Ui;
using Orvane.Crew;
using Orvane.UI;
using SkiaSharp;

namespace Orvane.GroundCombat.Skills;

/// <summary>A skill on the map: bright when it is learnt, pale with its price when it is not, dark when the dice are too low.</summary>
public sealed class SkillSheetMapButtonUI : TouchableButton
{
    const float TileSize = 18.5f;

    readonly SkillTile tile = new();
    Node? prerequisites;
    bool clickable, affordable, diceTooLow;

    public SkillSheetMapButtonUI(Skill skill)
    {
        (Skill, tile.Skill, Name, Width, Height) = (skill, skill, skill.SkillID, TileSize, TileSize);
        AddChild(tile);
        OnHover.Add(() => Manager.UI.HoverTooltipSkillEnter(skill));
        OnHoverEnd.Add(() => Manager.UI.HoverTooltipExit());
        OnClick.Add(OnClickSkill);
    }

    public Skill Skill { get; }

    public override float Overhang => Gap.Small;

    static SkillSheetManager Manager => SkillSheetManager.Instance;

    public void Setup()
    {
        tile.Learnt = Manager.CharacterSelected.HasBought(Skill);
        (clickable, affordable) = (Manager.IsWithinReach(Skill), Manager.CheckSkillPoints(Skill));
        diceTooLow = !tile.Learnt && !Skill.Needs.All(Manager.CheckPrerequesite);
        ClickSound = clickable ? UiSounds.Click : UiSounds.Refused;
        prerequisites?.Destroy();
        prerequisites = diceTooLow ? AddChild(new SkillAttributesPrerequisiteUI(Skill)).At(0, Height / 2 - 2, Width + Gap.Small) : null;
    }

    protected override void Draw(SKCanvas canvas) => tile.State = State with { Off = diceTooLow };

    protected override void DrawOver(SKCanvas canvas)
    {
        if (tile.Learnt) return;
        var coin = !affordable ? Theme.InvalidPurchaseTextColor : diceTooLow ? Theme.WordsOff : Theme.SoftText;
        canvas.Badge(Size.Width - 2, Size.Height - 3, $"{Skill.PurchaseCost}", coin);
    }

    /// <summary>One that can't be had is not selected, but it frees the panel, so that it can be read.</summary>
    void OnClickSkill()
    {
        Manager.UI.Unlock();
        if (clickable) Manager.UI.InformationSkillSelected(Skill);
        else Manager.UI.HoverTooltipSkillEnter(Skill);
    }
}
