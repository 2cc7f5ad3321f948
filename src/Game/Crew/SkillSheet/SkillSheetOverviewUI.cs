using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat.Skills;

/// <summary>A line of the overview: a skill, and whether it is equipped. One that is out of reach can only be read.</summary>
public sealed class SkillSheetOverviewUI : TouchableButton
{
    const float SignSize = 13, TextStart = 20;

    UiText information;
    bool blocked;

    public SkillSheetOverviewUI()
    {
        Height = 18;
        OnHover.Add(() => Sheet.HoverTooltipSkillEnter(Skill));
        OnHoverEnd.Add(() => Sheet.HoverTooltipExit());
        OnClick.Add(OnSkillClick);
    }

    public Skill? Skill { get; private set; }

    protected override ButtonAnimation Animation => Steady;

    static SkillSheetUI Sheet => SkillSheetManager.Instance.UI;

    public void SetClassSkill(Skill skill, bool equipped, bool locked) =>
        Setup(skill, locked, locked ? "SKILL_SHEET-LOCKED" : equipped ? "SKILL_SHEET-EQUIPPED" : default(UiText));

    /// <summary>Any other skill: until it is bought it tells its price and the dice that it needs.</summary>
    public void SetSkill(Skill skill, bool equipped, bool bought)
    {
        if (bought) SetClassSkill(skill, equipped, locked: false);
        else Setup(skill, !SkillSheetManager.Instance.IsWithinReach(skill), new("SKILL-PRICE", skill.PurchaseCost));
        if (!bought) AddChild(Layouts.Column(0, new SkillAttributesPrerequisiteUI(skill)).Aligned(Align.End, Align.End));
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Skill == null) return;
        var middle = LocalBox.Middle.Y;
        var note = information.ToString();
        var room = Size.Width - TextStart - Gap.Tiny;
        canvas.Row(LocalBox.Inset(.6f), blocked ? ButtonState.Disabled : State);
        canvas.Sign(Skill.Icon, Gap.Small, middle - SignSize / 2, SignSize, blocked ? ButtonState.Disabled : default);
        canvas.TextAround(Skill.SkillName, TextStart, note == "" ? middle : middle - 3.4f,
            TextStyles.Bold(TextSize.Caption) with { Width = room }, blocked ? Theme.WordsOff : Theme.Text);
        canvas.TextAround(note, TextStart, middle + 4, TextStyles.Heading(TextSize.Note), blocked ? Theme.WordsOff : Theme.Choice);
    }

    void OnSkillClick()
    {
        if (!blocked) Sheet.OverviewSkillClick(this);
    }

    void Setup(Skill skill, bool isBlocked, UiText note)
    {
        DestroyChildren();
        Skill = skill;
        Name = $"overview {skill.SkillID}";
        (blocked, information) = (isBlocked, note);
        (Selected, Active) = (false, true);
    }
}

/// <summary>A coin in the attribute's colour for each die that is too low for a skill, with the number that it would take.</summary>
public sealed class SkillAttributesPrerequisiteUI : Node
{
    public SkillAttributesPrerequisiteUI(Skill skill) => AddChild(Layouts.Row(.5f,
    [
        .. from need in skill.Needs
           where !SkillSheetManager.Instance.CheckPrerequesite(need)
           select new Badge($"{need.MinimumValue}", need.Attribute.BaseAttributeColor()),
    ]));
}
