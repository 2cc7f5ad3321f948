using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat.Skills;

/// <summary>
/// The hero at the left, the map in the middle, and one skill at the right. That one is whatever the pointer is on, until
/// a click locks it there.
/// </summary>
public sealed class SkillSheetUI : WindowUI
{
    readonly SkillSheetCharacterUI character = new();
    readonly Label legend =
        new("SKILL_SHEET-LEGEND", TextStyles.Reading(TextSize.Caption) with { Lines = 8, Step = 1.25f }, Theme.FaintText);
    readonly ArrowButtonUI arrowLeft = new(left: true, () => Manager.ChangeCharacter(right: false)) { Name = "previous hero" };
    readonly ArrowButtonUI arrowRight = new(left: false, () => Manager.ChangeCharacter(right: true)) { Name = "next hero" };
    readonly Panel panel;

    bool locked;

    public SkillSheetUI()
    {
        panel = new Panel("", Row(Gap.Large,
            WideColumn(Gap.Medium, character, Overview, legend).Sized(104), SkillMap.Sized(0).Growing(), Information.Sized(96))
            .Aligned(Align.Stretch));
        panel.ClosedBy(() => Manager.CloseWindow());
        foreach (var button in character.SkillButtons) SetButtonLink(button);
    }

    public SkillSheetMapUI SkillMap { get; } = new();
    public SkillInformationUI Information { get; } = new();
    public SkillOverviewList Overview { get; } = new();

    /// <summary>A slot and a line of the overview may both be selected at once.</summary>
    public SkillCharacterButtonUI? SelectedCharacterSkill { get; private set; }

    public SkillSheetOverviewUI? SelectedOverviewSkill { get; private set; }

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => Manager.CloseWindow;
    protected override bool TakesKeyboard => true;

    static SkillSheetManager Manager => SkillSheetManager.Instance;

    public override void OpenWindow()
    {
        panel.Heading = new("SKILL_SHEET-TITLE", Manager.CharacterSelected.HeroName);
        SetupOverviewList();
        arrowLeft.Active = arrowRight.Active = !Manager.BlockArrows && CharacterManager.Instance.MainCharacters.Count != 1;
        base.OpenWindow();
        SkillMap.Setup();
        UpdateSkillInformation();
    }

    /// <summary>To be called after something was bought or equipped. The overview stays as it was on opening.</summary>
    public void UpdateSkillInformation()
    {
        SkillMap.Refresh();
        SetupCharacter();
        Unlock();
    }

    /// <summary>Shows this skill, or with none whatever is selected, and keeps it there.</summary>
    public void InformationSkillSelected(Skill? skill)
    {
        Information.SetSkill(skill ?? SelectedSkill);
        locked = true;
        SkillMap.Marked = skill;
    }

    /// <summary>The panel follows the pointer again.</summary>
    public void Unlock()
    {
        (locked, SkillMap.Marked) = (false, null);
        HoverTooltipExit();
    }

    public void HoverTooltipSkillEnter(Skill? skill)
    {
        if (!locked && skill != null) Information.SetSkill(skill);
    }

    public void HoverTooltipExit()
    {
        if (!locked && IsOpen) Information.SetSkill(SelectedSkill);
    }

    /// <summary>One that can't be had is not selected, but it frees the panel, so that it can be read.</summary>
    public void OnSkillMapClick(SkillSheetMapButtonUI button)
    {
        Unlock();
        if (button.IsWithinReach) InformationSkillSelected(button.Skill);
        else HoverTooltipSkillEnter(button.Skill);
    }

    public void OverviewSkillClick(SkillSheetOverviewUI entry)
    {
        SelectedOverviewSkill?.Selected = false;
        SelectedOverviewSkill = entry == SelectedOverviewSkill ? null : entry;
        entry.Selected = SelectedOverviewSkill != null;
        if (entry.Selected) InformationSkillSelected(entry.Skill);
        else Unlock();
    }

    protected override Node Build() => Stack(panel.AsLargeWindow(width: 464), arrowLeft.At(162, 103), arrowRight.At(182, 103));

    protected override void OnLanguageChange() => Information.Refresh();

    Skill? SelectedSkill => SelectedOverviewSkill?.Skill ?? SelectedCharacterSkill?.Skill;

    void SetupCharacter()
    {
        SelectedCharacterSkill = null;
        character.SetCharacter(Manager.CharacterSelected);
    }

    /// <summary>Without class skills the legend takes the list's place.</summary>
    void SetupOverviewList()
    {
        SelectedOverviewSkill = null;
        Overview.Setup(Manager.CharacterSelected);
        legend.Active = !Overview.Active;
    }

    /// <summary>A slot that holds a class skill lights up its line of the overview, too.</summary>
    void SetButtonLink(SkillCharacterButtonUI button)
    {
        button.OnClick.Add(() => OnClickCharacterSkill(button));
        button.OnHover.Add(() =>
        {
            HoverTooltipSkillEnter(button.Skill);
            Overview.EntryOf(button.Skill)?.OnPointerEnter();
        });
        button.OnHoverEnd.Add(() =>
        {
            foreach (var entry in Overview.Entries) entry.OnPointerExit();
            HoverTooltipExit();
        });
    }

    void OnClickCharacterSkill(SkillCharacterButtonUI button)
    {
        if (SelectedCharacterSkill is { } previous) Mark(previous, false);
        SelectedCharacterSkill = button == SelectedCharacterSkill ? null : button;
        Mark(button, SelectedCharacterSkill != null);
        if (button.Selected) InformationSkillSelected(button.Skill);
        else Unlock();

        void Mark(SkillCharacterButtonUI slot, bool selected)
        {
            slot.Selected = selected;
            Overview.EntryOf(slot.Skill)?.Selected = selected;
        }
    }
}
