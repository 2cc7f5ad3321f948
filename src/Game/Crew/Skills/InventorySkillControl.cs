using Engine.Scene;
using Engine.Ui;

/// <summary>Buys, equips and unequips skills on the skills tab. Here a skill costs points and nothing else.</summary>
public sealed class InventorySkillControl(SkillUI ui)
{
    const int FirstFreeSlot = -1, SoManyChoices = 11;

    /// <summary>The purchase that waits for an answer. It remembers its buyer: the sheet may show somebody else by then.</summary>
    (Character Buyer, Skill Skill, int Slot)? offer;

    /// <summary>Learnt while all slots were taken. Whoever then takes one off does it for this skill.</summary>
    (Character Hero, Skill Skill)? waiting;

    static Character Hero => CharacterManager.CharacterSelected!;

    /// <summary>A skill that is not bought yet is offered first.</summary>
    public void EquipSkill(Skill skill, int slot = FirstFreeSlot)
    {
        if (Hero.HasBought(skill) || Hero.HasEquipped(skill.SkillID)) Equip(Hero, skill, slot);
        else UnlockSkill(skill, slot);
    }

    public void UnlockSkill(Skill skill, int slot = FirstFreeSlot)
    {
        if (!CheckPoints(Hero, skill)) return;
        offer = (Hero, skill, slot);
        var question = MessageData.Question("GENERAL-SKILLS", "INVENTORY-SKILL-CONFIRM_UNLOCK", ConfirmUnlock, DeclineUnlock);
        MessageBoxManager.Instance.NewMessage(
            question with { Subtitle = Offer(skill), Thumb = skill.Icon, OnCancel = DeclineUnlock, EnterSaysYes = true });
    }

    public void UnequipSkill(Skill skill)
    {
        Play(UiSounds.Cancel);
        Hero.RemoveSkill(skill);
        ShowChange();
        if (waiting is var (hero, learnt) && hero == Hero && learnt != skill && ui.ActiveInTree) ui.Select(learnt);
        waiting = null;
    }

    static UiText Offer(Skill skill) => new("SKILL-OFFER", skill.Title, skill.PurchaseCost);

    static bool CheckPoints(Character buyer, Skill skill)
    {
        if (!buyer.CanAfford(skill)) Refuse(skill, Offer(skill), "INVENTORY-SKILL-NO_ENOUGH_POINTS");
        return buyer.CanAfford(skill);
    }

    static void Refuse(Skill skill, UiText subtitle, string reason)
    {
        Play(UiSounds.Refused);
        var notice = MessageData.Notice("GENERAL-SKILLS", reason) with { Subtitle = subtitle, Thumb = skill.Icon };
        MessageBoxManager.Instance.NewMessage(notice);
    }

    static void Play(string sound) => World.Current.Get<UiSounds>().Play(sound);

    void DeclineUnlock() => offer = null;

    void ConfirmUnlock()
    {
        if (offer is not var (buyer, skill, slot)) return;
        offer = null;
        if (!CheckPoints(buyer, skill)) return;
        buyer.BoughtSkill(skill);
        SaveManager.Instance.SaveEverything();
        if (buyer.Combat.Skills.BoughtSkillsID.Count == SoManyChoices)
            AchievementsManager.Instance.UpdateAchievementValue("somanychoices", -1);
        ui.UpdateUI();
        if (!CharacterSheetManager.IsLocked) Equip(buyer, skill, slot);         // a battle may have begun under the question
        AnalyticsManager.SendAnalytics(
            "skillPurchased", new() { ["level"] = buyer.Base.Level.CurrentLevel, ["skill"] = skill.SkillID }, sendPlaytime: true);
    }

    void Equip(Character hero, Skill skill, int slot)
    {
        if (slot == FirstFreeSlot) slot = hero.GetFreeSlot();
        if (slot < 0)
        {
            waiting = (hero, skill);
            Refuse(skill, new("SKILL-LEARNT", skill.Title), "INVENTORY-SKILL-NO_SLOTS");        // the points were not spent in vain
            return;
        }
        waiting = null;
        Play(UiSounds.Confirm);
        hero.PutSkill(skill, slot);
        ShowChange();
    }

    /// <summary>A passive skill changes the values beside the tab.</summary>
    void ShowChange()
    {
        SaveManager.Instance.SaveEverything();
        if (!ui.ActiveInTree) return;
        ui.Loadout.DeselectItem();
        ui.UpdateUI();
        CharacterSheetManager.Instance.UI.UpdateCharacterStats();
    }
}
