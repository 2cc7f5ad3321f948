using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;
using static Orvane.Crew.SheetPieces;

/// <summary>The tab with a hero's four skill slots, the two skills that the hero was born with, and all that can be learnt.</summary>
public sealed class SkillUI : SheetPage<Skill>
{
    readonly ItemButtonUI<Skill>[] skillSlots;
    readonly CharacterSheetSkillButtonUI roleplayerSkill = new(), raceSkill = new();
    readonly SkillPointUI skillPoints = new();
    readonly Component filler;
    int listed;

    public SkillUI() : this(new SkillInformationBox())
    {
    }

    SkillUI(SkillInformationBox box) : base(new(TileOf), box)
    {
        filler = Add(new ListFiller());
        skillSlots = [.. Enumerable.Range(0, CharacterSkill.SlotCount).Select(slot => Loadout.Slot(slot).Named($"skill slot {slot + 1}"))];
        AddChild(WideColumn(Gap.Tiny,
            Row(Gap.Small,
                Captioned("CHAR_SHEET-EQUIPPED_SKILLS", Row(3, skillSlots)), Space(),
                Captioned("CHAR_SHEET-PASSIVE_SKILLS", Row(3, roleplayerSkill, raceSkill))),
            Row(Gap.Small, Caption("CHAR_SHEET-ALL_SKILLS").Growing(), skillPoints).Sized(height: 11),
            List.Filling(),
            box));
    }

    static InventorySkillControl Control => CharacterSheetManager.Instance.SkillControl;

    public override void OpenWindow()
    {
        base.OpenWindow();
        SetPassiveRoleplayerAndRaceSkill();
        listed = 0;
        UpdateUI();
        filler.Run(LoadSkills());
    }

    /// <summary>To be called after something was bought, equipped or unequipped. The list keeps the order that it had on opening.</summary>
    public void UpdateUI()
    {
        if (!ActiveInTree) return;
        LoadSkillSlots();
        foreach (var (place, tile) in Tiles.Index())
        {
            if (place < listed) ShowEntry(tile, tile.Thing!);
            else tile.Active = false;
        }
        skillPoints.Points = Hero.Base.Level.SkillPoints;
        ShowSelected();
    }

    /// <summary>Finds a skill of the list, so that a click puts it on.</summary>
    public void Select(Skill skill)
    {
        if (Entries.FirstOrDefault(tile => tile.Thing == skill) is not { } tile) return;
        Loadout.SelectItem(new(skill));
        List.View.Reveal(tile);
    }

    protected override ItemSetupBox<Skill> About(LoadoutPick<Skill> pick)
    {
        var skill = pick.Thing;
        if (pick.Slot != null) return new(skill, new("GENERAL-UNEQUIP", () => Control.UnequipSkill(skill)), "INVENTORY-HINT-UNEQUIP");
        return Hero.HasBought(skill)
            ? new(skill, new("GENERAL-EQUIP", () => Control.EquipSkill(skill)), "INVENTORY-HINT-EQUIP")
            : new(skill, new("GENERAL-UNLOCK", () => Control.UnlockSkill(skill)),
                Hero.CanAfford(skill) ? "INVENTORY-HINT-UNLOCK" : "INVENTORY-HINT-SAVE_UP");
    }

    protected override void OnDropCharacterSlot(LoadoutPick<Skill> dragged, int slot) => Control.EquipSkill(dragged.Thing, slot);

    static SkillTile TileOf(Skill skill) => new() { Skill = skill, Learnt = Hero.HasBought(skill) || Hero.HasEquipped(skill.SkillID) };

    static void ShowEntry(ItemButtonUI<Skill> tile, Skill skill)
    {
        tile.Thing = skill;
        tile.Active = !Hero.HasEquipped(skill.SkillID);
        CheckBoughtSkill(tile, skill);
    }

    /// <summary>Until a skill is bought its tile bears the price.</summary>
    static void CheckBoughtSkill(ItemButtonUI<Skill> tile, Skill skill)
    {
        tile.Badge = Hero.HasBought(skill) ? null : $"{skill.PurchaseCost}";
        tile.BadgeColour = Hero.CanAfford(skill) ? Theme.Choice : Theme.SoftText;
    }

    void SetPassiveRoleplayerAndRaceSkill()
    {
        roleplayerSkill.SetButton(Hero.Combat.Skills.RoleplayerPassiveSkill, Hero);
        raceSkill.SetButton(Hero.Combat.Skills.RacePassiveSkill, Hero);
    }

    void LoadSkillSlots()
    {
        foreach (var (slot, skill) in skillSlots.Zip(Hero.SkillsBySlot)) slot.Thing = skill;
    }

    /// <summary>
    /// One tile a frame. A free skill counts as bought from the moment it is listed. The dearest come first, so the list moves on
    /// to what the hero can equip or pay for, or a beginner would only see what is out of reach.
    /// </summary>
    IEnumerator<Wait> LoadSkills()
    {
        var classes = SkillClassData.Shipped;
        var own = Hero.Combat.Skills;
        string[] offered = [.. classes.GetSkillsByClass(Hero.Class) ?? [], .. classes.GetSkillsByClass(Classes.None) ?? []];
        var order = SkillListRules.Order(offered, own.BoughtSkillsID, own.EquipedSkills.Keys, id => HeroSkills.Find(id)?.PurchaseCost ?? 0);
        Node? firstInReach = null;
        foreach (var skill in order.Select(HeroSkills.Find).OfType<Skill>())
        {
            if (skill.PurchaseCost == 0) Hero.BoughtSkill(skill);
            var tile = TileAt(listed++);
            ShowEntry(tile, skill);
            yield return Wait.Frame;
            if (tile.Active && (Hero.HasBought(skill) || Hero.CanAfford(skill))) firstInReach ??= tile;
            if (firstInReach != null) List.BeginAt(firstInReach);
        }
    }

    /// <summary>Owns the filling of the list, which so ends when the tab is closed.</summary>
    sealed class ListFiller : Component;
}
