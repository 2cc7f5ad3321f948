/*
 * Holds the numbers for combat, rewards, reputation, ship duels, travel and table decorations in
 * one place, as one part of the static class whose methods roll and calculate. Nearly all are
 * constants, which are copied into the code that uses them, so any other assembly that reads them
 * has to be built again after a change. The class stands in no namespace and can be named from
 * everywhere without a using line. Ranges come as MIN and MAX pairs, and the lower must not pass
 * the upper.
 */
using System.Numerics;

/// <summary>The tuning numbers that the whole game knows by name. Those of one area alone stand in its rules file.</summary>
public static partial class GameFormulas
{
    // Damage, initiative and the reach of skill tags
    public const float DAMAGE_MAX = 1.2f;
    public const float DAMAGE_MIN = 0.8f;
    /// <summary>
    /// A narrower spread than the plain damage pair: 0.1 to either side of 1 instead of 0.2.
    /// </summary>
    public const float DAMAGE_TAG_MAX = 1.1f;
    public const float DAMAGE_TAG_MIN = 0.9f;
    public const float INITIATIVE_MAX = 1.5f;
    public const float INITIATIVE_MIN = 0.5f;
    public const float SENSE_PERCENTAGE_CRITICAL = 0.6f;
    public const int PLANETARY_DISCOVER = 5;
    public const float LOST_EXPERIENCE_ON_DEATH = 0.1f;
    public const float LOST_CREDIT_ON_DEATH = 0.1f;
    /// <summary>
    /// Whole percents in an int, so multiply before dividing: 25 * 70 / 100 gives 17, but 70 / 100
    /// alone is already 0.
    /// </summary>
    public const int MultiplierDamagePercent = 70;
    public const int MultiplierShieldRecoverPercent = 50;
    public const int MultiplierHealPercent = 100;
    /// <summary>
    /// Written as a fraction, 0.9 and not 90, unlike the three whole percents above.
    /// </summary>
    public const float SkillTagCastCheckPercentageHP = 0.9f;
    public const float SkillTagCastCheckPercentageShield = 0.75f;
    public const float CREDTIS_MAX = 1.1f;
    public const float CREDITS_MIN = 0.9f;
    public const int MIN_GENERATED_RAGE = 5;
    public const int MAX_GENERATED_RAGE = 50;

    // Grades of enemies
    public const float BOSS_HP = 5;
    /// <summary>
    /// From boss through elite and large to minion no value rises: weapons go 2.5, 2, 1.4, 1 and HP
    /// 5, 2.5, 2, 1.4. Tuning one grade can upset that order.
    /// </summary>
    public const float BOSS_WEAPON = 2.5f;
    public const float BOSS_ARMOR = 1;
    public const float ELITE_HP = 2.5f;
    public const float ELITE_WEAPON = 2;
    public const float ELITE_ARMOR = 1;
    public const float LARGE_HP = 2;
    public const float LARGE_WEAPON = 1.4f;
    public const float LARGE_ARMOR = 0;
    public const float MINION_HP = 1.4f;
    public const float MINION_WEAPON = 1;
    public const float MINION_ARMOR = 0;
    /// <summary>
    /// Among the grades, only minions have numbers for dodge and crit.
    /// </summary>
    public const int MINION_EXTRA_DODGE = 8;
    public const int MINION_EXTRA_CRIT = 4;
    public const float NPC_WEAPON_BASE = 1.2f;

    // Rewards, and the sizes of missions that players put together
    public const int XP_BOSS = 75;
    public const int XP_DM_CHOICE = 10;
    /// <summary>
    /// A kind of quest has one number here and another among the GOLD_ constants, so a new kind
    /// needs both. They keep no common ratio: a hunt has 20 and 15, a collect quest 30 and 15.
    /// </summary>
    public const int XP_QUEST_COMPLETED = 40;
    public const int XP_QUEST_COLLECT_COMPLETED = 30;
    public const int XP_QUEST_HUNT_COMPLETED = 20;
    public const int XP_QUEST_ESCORT_COMPLETED = 30;
    public const int XP_QUEST_INTERCEPT_COMPLETED = 40;
    public const int GOLD_QUEST_COMPLETED = 40;
    public const int GOLD_QUEST_COLLECT_COMPLETED = 15;
    public const int GOLD_QUEST_HUNT_COMPLETED = 15;
    public const int GOLD_QUEST_ESCORT_COMPLETED = 25;
    public const int GOLD_QUEST_INTERCEPT_COMPLETED = 25;
    public const int MISSION_CREATE_HUNT_MIN = 3;
    public const int MISSION_CREATE_HUNT_MAX = 5;
    public const int MISSION_CREATE_COLLECT_MIN = 3;
    public const int MISSION_CREATE_COLLECT_MAX = 5;
    public const int MISSION_CREATE_INTERCEPT_MAX = 3;

    /// <summary>The reputation that can be reached in each of the six episodes.</summary>
    public static readonly IReadOnlyList<int> MaxReputationPerEpisode = [800, 2200, 3000, 4000, 4500, 6000];

    // Reputation, scanning, drops
    public const int REPUTATION_QUEST_COMPLETE = 10;
    public const int REPUTATION_QUEST_UPDATE = 10;
    /// <summary>
    /// Losses carry their own sign, so they are to be added: 100 + -15 leaves 85, while subtracting
    /// would give 115.
    /// </summary>
    public const int REPUTATION_CHAR_DIES = -10;
    public const int REPUTATION_COMBAT_LOST = -15;
    public const int REPUTATION_SPACEBATTLE_LOST = -20;
    public const int REPUTATION_ESCORT_FAIL = -40;
    public const int REPUTATION_MISSION_DEFAULT = 10;
    /// <summary>
    /// Positive although it is a decay, so the sign is not in the number as it is with the losses
    /// above.
    /// </summary>
    public const int REPUTATION_MISSION_DECAY = 12;
    public const int REPUTATION_MISSION_GROWTH = 5;
    public const int SCAN_DIFFICULTY = 15;
    public const int SCAN_MINERAL_RESPAWN_RATE = 4;
    /// <summary>
    /// Follows the scan master's rules, so the bonus is tuned there. LessonBonus has to stay a
    /// constant, or this line won't compile.
    /// </summary>
    public const float SCAN_UPGRADE_BONUS = ScanMasterRules.LessonBonus;
    /// <summary>
    /// The three drop chances come to 0.27 together, so they are not shares of one certain drop.
    /// </summary>
    public const float DROP_CONSUMABLE_CHANCE = 0.1f;
    public const float DROP_GADGET_CHANCE = 0.05f;
    public const float DROP_ARTIFACT_CHANCE = 0.12f;
    /// <summary>
    /// Distances from a level, both positive: around level 10, 3 below and 2 above reach from 7 to
    /// 12.
    /// </summary>
    public const int DROP_CONSUMABLE_BELOW_LEVEL = 3;
    public const int DROP_CONSUMABLE_ABOVE_LEVEL = 2;
    public const int DROP_GADGET_BELOW_LEVEL = 4;
    public const int DROP_GADGET_ABOVE_LEVEL = 1;

    // How enemies on the ground grow, and the perks that weaken them
    public const float GROUND_COMBAT_POWER = 1.6f;
    /// <summary>
    /// Each elite value lies above its plain partner, most of all for the body, with 2 against 1.2.
    /// </summary>
    public const float GROUND_COMBAT_POWER_ELITE = 1.8f;
    public const float GROUND_COMBAT_BODY = 1.2f;
    public const float GROUND_COMBAT_BODY_ELITE = 2;
    public const float GROUND_COMBAT_WEAPON = 1.9f;
    public const float GROUND_COMBAT_WEAPON_ELITE = 2.2f;
    public const float GROUND_COMBAT_BELOW_LVL = 0.1f;
    public const float GROUND_COMBAT_ABOVE_LVL = 0.3f;
    public const float GROUND_COMBAT_PERK_1 = 1.25f;
    public const float GROUND_COMBAT_PERK_2 = 1.1f;
    /// <summary>
    /// On quite another scale than the 1.25 and 1.1 of the first two perks, so the three can't be
    /// put through the same formula.
    /// </summary>
    public const float GROUND_COMBAT_PERK_3 = 30;

    // Ship duels
    public const int SPACE_BATTLE_POWER_BASE = 10;
    public const float SPACE_BATTLE_ENERGY_MAX = 1.5f;
    public const float SPACE_BATTLE_HP_COEFICIENT = 3;
    public const float SPACE_BATTLE_ENEMY_HP_MIN = 2;
    public const float SPACE_BATTLE_ENEMY_HP_MAX = 2.5f;
    public const float SPACE_BATTLE_DAMAGE_COEFICIENT = 0.4f;
    /// <summary>
    /// The same figures as DAMAGE_MIN and DAMAGE_MAX, but not tied to them: tuning damage on the
    /// ground leaves ship duels as they are.
    /// </summary>
    public const float SPACE_BATTLE_DAMAGE_MIN = 0.8f;
    public const float SPACE_BATTLE_DAMAGE_MAX = 1.2f;
    public const float SPACE_BATTLE_ENEMY_REDUCTION = 0.85f;
    public const float SPACE_BATTLE_RECOVER_COEFICIENT = 0.3f;
    public const float SPACE_BATTLE_RECOVER_MIN = 0.8f;
    public const float SPACE_BATTLE_RECOVER_MAX = 1.2f;
    public const float SPACE_BATTLE_BUFF_ATTACK = 1.7f;
    public const float SPACE_BATTLE_EVADE_DEFAULT = 0.1f;
    /// <summary>
    /// Kept below 1 so that nothing is out of reach: an evasion chance of 0.8 still lets one attack
    /// in five through on average.
    /// </summary>
    public const float SPACE_BATTLE_EVADE_MAX = 0.8f;
    public const int SPACE_BATTLE_BUFF_DODGE_BASE = 3;
    public const float SPACE_BATTLE_BUFF_DODGE_REPAIR = 4;
    public const float SPACE_BATTLE_SPECIAL_ATTACK_MIN = 0.8f;
    public const float SPACE_BATTLE_SPECIAL_ATTACK_MAX = 1.2f;
    public const int SPACE_BATTLE_WIN_XP_MIN = 25;
    public const int SPACE_BATTLE_WIN_XP_MAX = 35;
    public const int SPACE_BATTLE_WIN_CREDITS_MIN = 30;
    public const int SPACE_BATTLE_WIN_CREDITS_MAX = 50;

    // Travel, treasures, shop
    public const float TRAVEL_EVENT_SPACE_BATTLE_WIN = 0.02f;
    public const float TRAVEL_EVENT_PLANETARY_TRAVEL = 0.05f;
    /// <summary>
    /// Twice the plain value, here and in the space travel pair below.
    /// </summary>
    public const float TRAVEL_EVENT_PLANETARY_TRAVEL_GOOD = 0.1f;
    public const float TRAVEL_EVENT_SPACE_TRAVEL = 0.05f;
    public const float TRAVEL_EVENT_SPACE_TRAVEL_GOOD = 0.1f;
    public const int TRAVEL_EVENT_SAFE_TRAVEL = 0;
    public const int PLANETARY_TREASURE_ENEMIES_TO_SPAWN = 10;
    /// <summary>
    /// The three shares come to 0.9, and to 1 with PLANETARY_TREASURE_SPECIAL; raising one alone
    /// breaks that sum.
    /// </summary>
    public const float PLANETARY_TREASURE_CONSUMABLE = 0.4f;
    public const float PLANETARY_TREASURE_GADGET = 0.25f;
    public const float PLANETARY_TREASURE_CREDITS_REPUTATION = 0.25f;
    public const float PLANETARY_TRAVEL_SHIP_MOVEMENT_BEFORE_EVENTS = 0.3f;
    public const float SHOP_SELL = 3;
    /// <summary>
    /// This band leans downwards, 0.2 below and 0.1 above, while the one for ground combat leans
    /// upwards with 0.1 and 0.3.
    /// </summary>
    public const float SPACEBATTLE_ENEMY_BELOW_SPACESHIP = 0.2f;
    public const float SPACEBATTLE_ENEMY_ABOVE_SPACESHIP = 0.1f;
    public const int TRAVELENEMY_ENEMIES_TO_RESPAWN = 10;
    public const float SPACE_TRAVEL_SHIP_MOVEMENT_BEFORE_EVENTS = 0.3f;

    // What the personality of a player gives
    public const float ROLEPLAYER_SLAYER = 0.1f;
    /// <summary>
    /// Whole numbers and fractions stand side by side in this group, so look at the type before
    /// tuning: an int constant can't take 0.5.
    /// </summary>
    public const int ROLEPLAYER_BUDDY = 10;
    public const float ROLEPLAYER_SOCIALIZER = 0.8f;
    public const float ROLEPLAYER_ROMANTIC = 0.1f;
    public const int ROLEPLAYER_SHOWOFF_INITIATIVE = 7;
    public const int ROLEPLAYER_SHOWOFF_COUNTER = 10;
    public const float ROLEPLAYER_ACHIEVER_WEAPON = 0.025f;
    public const float ROLEPLAYER_ACHIEVER_ARMOR = 0.01f;
    public const float ROLEPLAYER_ACHIEVER_MAXHP = 0.01f;
    public const float ROLEPLAYER_ACHIEVER_CRITICAL = 0.003f;
    public const float ROLEPLAYER_ACHIEVER_CRITICALDAMAGE = 0.01f;

    // What unlocks table decorations
    public const int METASHOP_ENEMIES_KILLED = 50;
    public const int METASHOP_SPACEBATTLES_WON = 10;
    public const int METASHOP_FLEE_TIMES = 10;
    public const int METASHOP_SCAN_TIMES = 20;
    public const int METASHOP_LEVEL = 15;
    public const int METASHOP_CONSUMABLES_QUANTITY = 20;

    // Colours of the three kinds of missions in texts
    public const string QUEST_HEXA_MAIN = "yellow";
    /// <summary>
    /// All three hold colour names, not hex digits, whatever their own names suggest.
    /// </summary>
    public const string QUEST_HEXA_SIDE = "red";
    public const string QUEST_HEXA_CLASS = "blue";

    // No rule reads these: changing one changes nothing
    public const int MISSION_CREATE_INTERCEPT_MIN = 3;
    public const int REPUTATION_SIDE_COMPLETE = 50;
    public const int REPUTATION_NPC_FOUND = 10;
    public const int REPUTATION_NPC_QUEST = 10;
    public const int REPUTATION_TREASURE_FOUND = 25;
    public const int REPUTATION_DAILY = -40;
    public const float SPACE_BATTLE_SPECIAL_ATTACK_COEFICIENT = 1;
    public const float TRAVEL_EVENT_SPACE_BATTLE_LOSE = 0.05f;
    public const float PLANETARY_TREASURE_SPECIAL = 0.1f;
    public const float ROLEPLAYER_STORYTELLER = 0.1f;
    public const int ROLEPLAYER_ACHIEVER_MAXSP = 0;
    public const int ROLEPLAYER_ACHIEVER_MAXSHIELD = 0;
    public const int ROLEPLAYER_ACHIEVER_RECOVERSHIELD = 0;
    /// <summary>
    /// A Vector4 can't be a constant, so these are fields that are filled once and read at run
    /// time. The parts run from 0 to 1.
    /// </summary>
    public static readonly Vector4 QUEST_RGB_MAIN = new(0.9f, 0.75f, 0, 1);
    public static readonly Vector4 QUEST_RGB_SIDE = new(1, 0.14f, 0.14f, 1);
    public static readonly Vector4 QUEST_RGB_CLASS = new(0, 0.6f, 0.9f, 1);

    // What a theft brings
    const int MAX_CREDIT_STEAL = 40;
    /// <summary>
    /// Private like the maximum, so code outside this class can't read the pair. The range starts
    /// at 1, which keeps 0 out of it.
    /// </summary>
    const int MIN_CREDIT_STEAL = 1;
}
