/*
 * Lays out one hero's sheet and keeps its parts on the same hero, the one in
 * CharacterManager.CharacterSelected. The manager selects the hero first and then calls
 * OpenWindow, or ChangeCharacter if the window is open; both end in UpdateSprites and
 * CharacterInfo, which refill the parts. The open tab decides which page and which strip of slots
 * are shown. Arrows, arrow keys, Escape and the close button go through the manager, which calls
 * back into this window. Closing ends the subscription to the hero's values and shuts both pages.
 */
using Engine.Audio;
using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>The window of one hero: the figure at the left, the values in the middle, and the skills or the bag at the right.</summary>
public sealed class CharacterSheetUI : WindowUI
{
    public const string SkillsTab = "SKILLS", InventoryTab = "INVENTORY";

    readonly CharacterSheetGround ground = new();
    readonly CharacterSheetLevelUI level = new();
    readonly CharacterSheetBaseAttributesUI baseAttributes = new();
    readonly CharacterWeaponArmorUI weapon = new(WeaponsmithItemType.Weapon), armor = new(WeaponsmithItemType.Armor);
    readonly SheetStrip slotsSkill = new CharacterSheetSkillSlotsUI(), slotsGadgets = new CharacterSheetGadgetsUI();
    readonly TabGroupUI tabs = new(new TabButtonUI(SkillsTab, "GENERAL-SKILLS", Signs.Skills),
        new TabButtonUI(InventoryTab, "INVENTORY-TITLE", Signs.Bag));
    readonly ArrowButtonUI arrowLeft = new(left: true, () => Manager.ChangeCharacterLeft()) { Name = "previous hero" };
    readonly ArrowButtonUI arrowRight = new(left: false, () => Manager.ChangeCharacterRight()) { Name = "next hero" };
    readonly ArrowKeys arrowKeys = new(() => Manager.ChangeCharacterLeft(), () => Manager.ChangeCharacterRight());
    readonly Panel panel;

    public CharacterSheetUI()
    {
        // Made here because a property initializer cannot use another instance member. The bag
        // gets the very rows that this window shows.
        InventoryUI = new(Attributes);
        var page = new DrawnNode((canvas, box) => canvas.Page(box), Margin(Gap.Medium, Gap.Small, Gap.Medium, 5, SkillUI, InventoryUI));
        panel = new Panel("", Row(Gap.Large,
            WideColumn(Gap.Tiny, ground.Filling(), level, new Node { Height = 1 }, baseAttributes).Sized(104),
            WideColumn(3, Attributes, Space(), weapon, armor, slotsSkill, slotsGadgets).Sized(112),
            WideColumn(0, tabs, page.Filling()).Sized(0).Growing()).Aligned(Align.Stretch));
        panel.ClosedBy(() => Manager.CloseWindow());
        tabs.OnClick.Add(OnClickItensTab);
        // A click on a free gadget slot leads to the bag, with gadgets chosen before the tab
        // turns. The strip of skills below leads back to the skills in the same way.
        slotsGadgets.OnClickFree = () =>
        {
            InventoryUI.ChooseGadgets();
            tabs.ChangeTab(tabs.SelectTab(InventoryTab));
        };
        slotsSkill.OnClickFree = () => tabs.ChangeTab(tabs.SelectTab(SkillsTab));
    }

    public CharacterSheetAttributesUI Attributes { get; } = new();
    public SkillUI SkillUI { get; } = new();
    public InventoryUI InventoryUI { get; }

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => Manager.CloseWindow;
    protected override bool TakesKeyboard => true;

    static CharacterSheetManager Manager => CharacterSheetManager.Instance;
    /// <summary>
    /// Holds only while a hero is selected. The manager sets the selection before it opens the
    /// window and clears it after closing.
    /// </summary>
    static Character Hero => CharacterManager.CharacterSelected!;

    public override void OpenWindow()
    {
        // Must come before ChangeCharacter, which reads the open tab to decide what to fill.
        SetupUI();
        base.OpenWindow();
        arrowKeys.Take();
        ChangeCharacter();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        // Pairs with Take in OpenWindow, so that the closed sheet no longer holds the arrow keys.
        arrowKeys.GiveBack();
        ResetUI();
    }

    /// <summary>Shows the selected hero, on the tab that is open.</summary>
    public void ChangeCharacter()
    {
        UpdateSprites();
        CharacterInfo();
    }

    /// <summary>In a battle the values are those of the hero's fighter, with all that has happened to it.</summary>
    public void UpdateCharacterStats()
    {
        // Outside a battle the list is empty, so the search finds nobody and the hero's own values
        // are shown. The same happens in a battle when the hero's fighter is down or gone.
        var fighters = CharacterSheetManager.IsLocked ? GroundCombatManager.Instance.FightersLeft : [];
        if (fighters.OfType<FighterCharacter>().FirstOrDefault(fighter => fighter.Alive && fighter.Character == Hero) is { } live)
            Attributes.UpdateAttributes(live);
        else Attributes.UpdateAttributes(Hero.Combat);
    }

    protected override Node Build() => Stack(panel.AsLargeWindow(), arrowLeft.At(-228, -11), arrowRight.At(228, -11));

    protected override void OnLanguageChange() => ChangeCharacter();

    /// <summary>Every opening begins on the skills tab.</summary>
    void SetupUI()
    {
        tabs.Open.Value = SkillsTab;
        // With a single hero there is nobody to step to.
        arrowLeft.Active = arrowRight.Active = CharacterManager.Instance.MainCharacters.Count > 1;
    }

    void ResetUI()
    {
        Attributes.ResetDelegates();
        ClosePages();
    }

    /// <summary>The figure with its level and gear.</summary>
    void UpdateSprites()
    {
        ground.SetupGround(Hero);
        level.UpdateInfo(Hero.Base.Level);
        weapon.SetupStatus(Hero);
        armor.SetupStatus(Hero);
    }

    /// <summary>The name, the values, the open tab and the dice.</summary>
    void CharacterInfo()
    {
        panel.Heading = new("CHARACTER_SHEET-TITLE", Hero.HeroName);
        UpdateCharacterStats();
        // Runs for each hero shown, so the bars let go of the former one and follow this one.
        Attributes.SetupDelegates();
        ChangeTab(tabs.Open.Value);
        baseAttributes.SetTooltip(Hero.Class);
        baseAttributes.RollDice(Hero.Combat.TotalAttributes);
    }

    void OnClickItensTab(TabButtonUI tab)
    {
        World.Get<Sounds>().Play(UiSounds.Tab);
        ChangeTab(tab.Id);
    }

    void ChangeTab(string tabID)
    {
        // Both pages close even when the tab stays the same, so stepping to another hero opens the
        // page afresh for that hero.
        ClosePages();
        // The strip shows what the page does not: gadget slots beside the skills, skill slots
        // beside the bag.
        slotsGadgets.Active = tabID == SkillsTab;
        slotsSkill.Active = tabID != SkillsTab;
        (tabID == SkillsTab ? slotsGadgets : slotsSkill).SetupSheetSlots(Hero);
        if (tabID == SkillsTab) SkillUI.OpenWindow();
        else InventoryUI.OpenWindow();
    }

    void ClosePages()
    {
        // Either page may be closed already, so closing twice must do no harm.
        SkillUI.CloseWindow();
        InventoryUI.CloseWindow();
    }
}
