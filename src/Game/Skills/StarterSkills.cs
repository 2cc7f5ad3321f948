/*
 * Fills the enabled skills of a slot's player data from a fixed list, replacing whatever list was
 * there.
 */
using Orvane.Core;

namespace Orvane.GroundCombat.Skills;

/// <summary>The skills that can be learned from the start.</summary>
sealed class StarterSkills : INewCampaignSetup
{
    /// <summary>
    /// Each entry is a skillID, which SkillCheck compares with the file name, so renaming a skill
    /// means changing it here too.
    /// </summary>
    static readonly string[] ids =
    [
        "SKILL-PIERCING_ATTACK", "SKILL-FLASH_GRENADE", "SKILL-FIRST_AID", "SKILL-LONG_SHOT", "SKILL-DIE_HARD",
        "SKILL-BATTLE_CHALLENGE", "SKILL-DOCTORS_ORDERS", "SKILL-ASSAULT", "SKILL-FOCUSED_ATTACK", "SKILL-MIND_TRICK",
        "SKILL-PATCH_UP", "SKILL-SET_ON_FIRE", "SKILL-CLEAN_UP", "SKILL-CONFUSION", "SKILL-SLOW", "SKILL-INCAPACITATE",
        "SKILL-FAILURE", "SKILL-IGNITE", "SKILL-TRAP", "SKILL-SCAN_TARGET", "SKILL-PULL", "SKILL-PUSH",
        "SKILL-QUICK_MIND", "SKILL-LUCKIEST", "SKILL-PHYSICS_101", "SKILL-RECHARGEABLE_BATTERIES", "SKILL-HARD_SKIN",
        "SKILL-OPTIMISM", "SKILL-LIGHTNING_REFLEXES", "SKILL-TITANIUM_SHELLS", "SKILL-FOCUS", "SKILL-BATTERY_BOOST",
        "SKILL-GENETIC_BOOST", "SKILL-IRON_BODY", "SKILL-INTIMIDATING_PERSON", "SKILL-YEAH_SCIENCE",
    ];

    /// <summary>
    /// The spread copies the ids, so skills enabled later in one slot don't alter this shared
    /// array.
    /// </summary>
    public void AddTo(SlotData slot) => slot.PlayerData.EnabledSkills = [.. ids];
}
