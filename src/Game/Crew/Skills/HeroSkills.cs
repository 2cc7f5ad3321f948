using Engine.Ui;

namespace Orvane.Crew;

/// <summary>What the skills tab and the skill sheet both ask of a hero, and do to one.</summary>
public static class HeroSkills
{
    /// <summary>A skill that heroes can learn, for reading; none for an id that has no file.</summary>
    public static Skill? Find(string skillID) => skillID == "" ? null : Skill.Template(ResourcesPath.SKILLS + skillID);

    extension(Character hero)
    {
        /// <summary>One entry for each of the four slots; none for a free one.</summary>
        public IEnumerable<Skill?> SkillsBySlot => hero.Combat.Skills.Slots.Select(id => hero.HasEquipped(id) ? Find(id) : null);

        public bool HasBought(Skill skill) => hero.Combat.Skills.BoughtSkillsID.Contains(skill.SkillID);

        public bool HasEquipped(string skillID) => hero.Combat.Skills.EquipedSkills.ContainsKey(skillID);

        public bool CanAfford(Skill skill) => hero.Base.Level.SkillPoints >= skill.PurchaseCost;

        /// <summary>What the slot held comes off first. A skill from another slot changes places with it.</summary>
        public void PutSkill(Skill skill, int slot)
        {
            if (hero.HasEquipped(skill.SkillID))
            {
                hero.SwapSkill(skill.SkillID, slot);
                return;
            }
            if (hero.SkillsBySlot.ElementAt(slot) is { } replaced) hero.RemoveSkill(replaced);
            hero.AddSkill(skill, slot);
        }

        void SwapSkill(string skillID, int slot)
        {
            var slots = hero.Combat.Skills.Slots;
            var from = Array.IndexOf(slots, skillID);
            (slots[from], slots[slot]) = (slots[slot], slots[from]);
        }
    }

    extension(Skill skill)
    {
        /// <summary>The attributes that it asks for on the skill map.</summary>
        public IEnumerable<Skill.Prerequisite> Needs => new[] { skill.Prerequisite1, skill.Prerequisite2 }.Where(need => need.Enabled);

        /// <summary>Passive, or active with what it costs.</summary>
        public UiText Kind => skill.Passive ? "SKILL-PASSIVE" : new UiText("SKILL-ACTIVE", skill.SPCost);
    }
}
