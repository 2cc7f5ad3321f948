using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;

namespace Orvane.CharacterSystem;

/// <summary>
/// A hero at the table. Everybody reaches a hero's record through it: it keeps the values within their limits, lets
/// the hero grow, and holds the skills and gadgets at hand.
/// </summary>
public sealed class Character : Component
{
    readonly CharacterLevel before = new();
    Playback? xpLoopSound;
    int lastXPEarned;
    bool levelUp;

    /// <summary>The record that the save keeps.</summary>
    public CharacterBase Base { get; set; } = new();

    public CharacterCombat Combat => Base.Combat;
    public CombatAttributes Attributes { get => Combat.Attributes; set => Combat.Attributes = value; }
    public BaseAttributes BaseAttributes => Combat.Attributes;
    public StatusAttributes StatusAttributes { get => Combat.StatusAttributes; set => Combat.StatusAttributes = value; }
    public FormationTile Formation { get => Base.Formation; set => Base.Formation = value; }
    public ChairTable Chair { get => Base.Chair; set => Base.Chair = value; }
    public RoleplayerType Roleplayer { get => Base.Roleplaying.Roleplayer; set => Base.Roleplaying.Roleplayer = value; }
    public Classes Class { get => Base.Roleplaying.Class; set => Base.Roleplaying.Class = value; }
    public Races Race { get => Base.Roleplaying.Race; set => Base.Roleplaying.Race = value; }

    public int HP { get => StatusAttributes.HP; set => StatusAttributes.SetHP(value, Combat.TotalAttributes.MaxHP); }
    public int SP { get => StatusAttributes.SP; set => StatusAttributes.SetSP(value, Combat.TotalAttributes.MaxSP); }
    public int Shield { get => StatusAttributes.Shield; set => StatusAttributes.SetShield(value, Combat.TotalAttributes.MaxShield); }

    /// <summary>A rest would change nothing.</summary>
    public bool IsFullyRested
    {
        get
        {
            var total = Combat.TotalAttributes;
            return HP >= total.MaxHP && SP >= total.MaxSP && Shield >= total.MaxShield;
        }
    }

    /// <summary>The portrait, with the headgear of the class.</summary>
    public Picture Thumb => HeroPictures.Shipped.Head(Base.Roleplaying);

    /// <summary>The monitor of the hero's chair; none in the cryo chambers.</summary>
    public MonitorStatus? MonitorStatus => CharacterUI.Instance.GetMonitor(Chair);

    // ---------------------------------------------------------------- growing

    /// <summary>Lets the hero take skills and values from the record. Called once, by whoever put the record in.</summary>
    public void Setup()
    {
        var skills = Combat.Skills;
        foreach (var id in skills.Slots.Where(id => id != ""))
        {
            if (LoadSkill(ResourcesPath.SKILLS + id) is { } skill) skills.EquipedSkills[id] = skill;
            else Log.Error($"[Character] Skill: {id}not found!");
        }
        skills.TeamWorkSkill = LoadSkill(ResourcesPath.TEAM_WORK_SKILLS + Class);
        skills.RoleplayerPassiveSkill = LoadSkill(ResourcesPath.SPECIAL_SKILLS_ROLEPLAYER + skills.RoleplayerPassiveSkillID);
        skills.RacePassiveSkill = LoadSkill(ResourcesPath.SPECIAL_SKILLS_RACE + skills.RacePassiveSkillID);
        skills.ClassPassiveSkill = LoadSkill(ResourcesPath.SPECIAL_SKILLS_CLASS + skills.ClassSkillID);
        UpdateAttributes();
    }

    public void UpdateAttributes() => UpdateAttributes(Base.Level.CurrentLevel);

    public void UpdateAttributes(int level) => Measure(level, Combat.Weapon, Combat.Armor);

    /// <summary>All values that the hero would have with this level, weapon and armour, and with what is worn now.</summary>
    public CombatAttributes ValuesWith(int level, float weapon, float armor)
    {
        Measure(level, weapon, armor);
        var values = Combat.TotalAttributes;
        UpdateAttributes();
        return values;
    }

    /// <summary>What gadgets and passive skills give grows with the hero, too.</summary>
    void Measure(int level, float weapon, float armor)
    {
        CharacterRules.Derive(Attributes, level, weapon, armor);
        foreach (var worn in Combat.Inventory.GadgetBonuses)
            worn.Attributes = Combat.Replace(worn.Attributes, GadgetBonus(worn.ItemID, level));
        CommandSkillAttributeBase.MeasureAnew(Combat);
    }

    public void Refill()
    {
        var total = Combat.TotalAttributes;
        Combat.Owed = new();
        StatusAttributes.SetHP(total.MaxHP, total.MaxHP);
        StatusAttributes.SetSP(total.MaxSP, total.MaxSP);
        StatusAttributes.SetShield(total.MaxShield, total.MaxShield);
    }

    /// <summary>Cuts what stands above a lower maximum, and tells the monitor and its tooltip about a higher one.</summary>
    public void ApplyMaxima()
    {
        var total = Combat.TotalAttributes;
        StatusAttributes.SetHP(HP, total.MaxHP);
        StatusAttributes.SetSP(SP, total.MaxSP);
        StatusAttributes.SetShield(Shield, total.MaxShield);
    }

    public void Experience(int experience)
    {
        lastXPEarned = experience;
        before.CurrentExperience = before.NextLevelExperience = Base.Level.NextLevelExperience;
        if (!CharacterRules.Earn(Base.Level, experience)) return;

        UpdateAttributes();
        Refill();
        levelUp = Base.Level.HasNews = true;
        if (Base.Level.CurrentLevel == 25) AchievementsManager.Instance.UpdateAchievementValue("grindmaster", -1);
        SaveManager.Instance.SaveEverything();
    }

    /// <summary>A level was gained that the hero's chair has not shown yet.</summary>
    public bool HasUnshownLevel => levelUp;

    /// <summary>Lets the bar on the hero's chair run up to what was earned last.</summary>
    public void ShowXPVisual()
    {
        if (lastXPEarned < 1) return;
        CharacterUI.Instance.ChangeLevelUp(levelUp ? before : Base.Level, Chair);
        Run(ShowLevelUpVisual());
        lastXPEarned = 0;
    }

    /// <summary>On a level-up the bar first fills, then starts again from empty.</summary>
    IEnumerator<Wait> ShowLevelUpVisual()
    {
        var sounds = World.Get<Sounds>();
        yield return Wait.Seconds(0.4f);

        xpLoopSound = sounds.Play("Interface Level Up Bar");
        var risen = levelUp;
        levelUp = false;
        if (risen) CharacterUI.Instance.ChangeLevelUp(Base.Level, Chair);
        yield return Wait.Seconds(0.6f);

        xpLoopSound?.Stop();
        if (!risen) yield break;
        sounds.Play("Interface Level Up End");
        CharacterUI.Instance.ShowLevelUp(Chair, true);
    }

    /// <summary>The bar may vanish while it rises; its sound is a loop and would go on for ever.</summary>
    protected override void OnDeactivated() => xpLoopSound?.Stop();

    // ---------------------------------------------------------------- skills

    /// <summary>One of the skills that this hero wears could be cast now.</summary>
    public bool HasEnergy => Combat.Skills.EquipedSkills.Values.Any(skill => !skill.Passive && skill.SPCost <= SP);

    /// <summary>A skill of this hero's own, from its path, or none.</summary>
    public Skill? LoadSkill(string path)
    {
        if (World.Get<Templates>().Instantiate(path, Owner)?.Get<Skill>() is { } skill) return skill;
        Log.Warn("Skill not found! path: " + path);
        return null;
    }

    /// <summary>Pays for a skill, once. The seller checks whether the points are enough.</summary>
    public void BoughtSkill(Skill skill)
    {
        var bought = Combat.Skills.BoughtSkillsID;
        if (bought.Contains(skill.SkillID)) return;
        Base.Level.SkillPoints -= skill.PurchaseCost;
        bought.Add(skill.SkillID);
    }

    public void AddSkill(Skill skill, int slot)
    {
        var skills = Combat.Skills;
        if (skills.EquipedSkills.ContainsKey(skill.SkillID))
        {
            Log.Warn($"{skill.SkillID} is equipped already.");
            return;
        }
        if (LoadSkill(ResourcesPath.SKILLS + skill.SkillID) is not { } own) return;
        skills.EquipedSkills.Add(own.SkillID, own);
        skills.Slots[slot] = own.SkillID;
        if (own.Passive) Run(own.EquipSkill(this, true));
    }

    public void RemoveSkill(Skill skill)
    {
        var skills = Combat.Skills;
        var slot = GetSlotSkill(skill.SkillID);
        if (slot < 0)
        {
            Log.Error("Something is wrong! The skill not have a slot! " + skill.SkillID);
            return;
        }
        if (!skills.EquipedSkills.Remove(skill.SkillID, out var own))
        {
            Log.Error($"{skill.SkillID} has a slot, but was never loaded.");
            return;
        }
        skills.Slots[slot] = "";
        UpdateAttributes();
        if (own.Passive) Run(RemovePassiveSkill(own));
        else own.Owner.Destroy();
    }

    /// <summary>The first slot without a skill, or -1.</summary>
    public int GetFreeSlot() => GetSlotSkill("");

    int GetSlotSkill(string skillName) => Array.IndexOf(Combat.Skills.Slots, skillName);

    /// <summary>What the skill gave is taken back first.</summary>
    IEnumerator<Wait> RemovePassiveSkill(Skill skill)
    {
        yield return Wait.For(skill.EquipSkill(this, false));
        skill.Owner.Destroy();
    }

    // ---------------------------------------------------------------- gadgets

    /// <summary>What the gadget gives is noted, so that taking it off takes no more than that.</summary>
    public void EquipGadget(ItemData item, int slot)
    {
        var bonus = GadgetBonus(item.ItemID);
        Combat.Inventory.EquippedGadgets[slot] = item.ItemID;
        Combat.Inventory.GadgetBonuses.Add(new() { ItemID = item.ItemID, Attributes = bonus });
        ChangeExtraAttributes(bonus, 1);
        SaveManager.Instance.SaveEverything();
    }

    public void UnequipGadget(int slot)
    {
        var (gadgets, bonuses) = (Combat.Inventory.EquippedGadgets, Combat.Inventory.GadgetBonuses);
        if (gadgets[slot] == "")
        {
            Log.Warn($"There is no gadget in slot {slot}.");
            return;
        }
        ChangeExtraAttributes(WornBonus(gadgets[slot]), -1);
        if (bonuses.Find(bonus => bonus.ItemID == gadgets[slot]) is { } noted) bonuses.Remove(noted);
        gadgets[slot] = "";
        SaveManager.Instance.SaveEverything();
    }

    /// <summary>
    /// Adds a bonus, or with -1 takes it back.
    /// The current values move with their maxima, but this neither kills nor revives, and off and on again heals nobody.
    /// </summary>
    public void ChangeExtraAttributes(CombatAttributes bonus, int sign)
    {
        var (owed, full) = (Combat.Owed, Combat.TotalAttributes);
        if (HP >= full.MaxHP) owed.HP = 0;
        if (SP >= full.MaxSP) owed.SP = 0;
        if (Shield >= full.MaxShield) owed.Shield = 0;
        Combat.ExtraAttributes = sign > 0 ? Combat.ExtraAttributes + bonus : Combat.ExtraAttributes - bonus;
        if (bonus.MaxHP != 0 && !Combat.IsDead) (HP, owed.HP) = CharacterRules.Moved(HP, owed.HP, sign * bonus.MaxHP, least: 1);
        if (bonus.MaxSP != 0) (SP, owed.SP) = CharacterRules.Moved(SP, owed.SP, sign * bonus.MaxSP, least: 0);
        if (bonus.MaxShield != 0) (Shield, owed.Shield) = CharacterRules.Moved(Shield, owed.Shield, sign * bonus.MaxShield, least: 0);
        CommandSkillAttributeBase.MeasureAnew(Combat);
    }

    /// <summary>What a gadget gives that is being worn.</summary>
    public CombatAttributes WornBonus(string itemID) =>
        Combat.Inventory.GadgetBonuses.Find(bonus => bonus.ItemID == itemID)?.Attributes ?? GadgetBonus(itemID);

    /// <summary>What a gadget would give this hero now.</summary>
    public CombatAttributes GadgetBonus(string itemID) => GadgetBonus(itemID, Base.Level.CurrentLevel);

    CombatAttributes GadgetBonus(string itemID, int heroLevel)
    {
        if (InventoryManager.Instance.GetItem(itemID) is { } item && InventoryManager.Instance.GetItemTags(item) is { } tags)
            return tags.OfType<ItemTagAttributeBase>()
                .Aggregate(new CombatAttributes(), (sum, tag) => sum + tag.GetBonus(BaseAttributes, heroLevel, item.Level));
        Log.Error("Flowchart not found on item: " + itemID);
        return new();
    }
}
