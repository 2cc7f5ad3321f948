/*
 * Gathers the bonuses of many perks in one table of boxed values. The constructor enters the
 * starting values, and their types decide which numbers may be added later. AddPerk finds a perk's
 * file and passes it to Add, which merges each PerkStat into the table; the properties then cast
 * the entries back. Nothing remembers which perks were applied, so applying one twice counts it
 * twice. GameManager therefore starts with a fresh table at each recount.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Scene;

/// <summary>How a perk's value is meant.</summary>
public enum PerkStatType { Float, Int, Bool, String }

/// <summary>The bonuses that the party has earned, by key. Numbers add up; a yes or no replaces the earlier one.</summary>
public sealed class PerkStats : Dictionary<string, object>
{
    public PerkStats()
    {
        this["betterEventsChanceBonus"] = 0f;
        this["bossBattleWarning"] = false;
        this["buyCostReduction"] = 0f;
        this["creditBonus"] = 0f;
        this["doubleConsumableChance"] = 0f;
        this["dropBonus"] = 0f;
        this["experienceBonus"] = 0f;
        this["guaranteeFlee"] = false;
        // Without the f this is an int, so Known accepts only Int stats for this key; a Float stat
        // would throw.
        this["itemDropLevelRangeBonus"] = 0;
        this["mineralRespawnRate"] = 0f;
        this["missionCreditBonus"] = 0f;
        this["pirateRespawnRate"] = 0f;
        this["reputationBonus"] = 0f;
        this["reputationDecayReduction"] = 0f;
        this["rerollSpaceBattles"] = false;
        this["scanBonus"] = 0f;
        this["scanSpeed"] = 0f;
        this["spaceBattleEnergyBonus"] = 0;
        this["spaceBattleShieldBonus"] = 0f;
        this["spRecoverChance"] = 0f;
        this["safeTravelBonus"] = 0;
        this["travelSpeed"] = 0f;
        this["treasureSpawnBonus"] = 0f;
    }

    /// <summary>
    /// Unboxing needs the exact type: an int stored under this key would make the cast to float
    /// throw.
    /// </summary>
    public float BetterEventsChanceBonus => (float)this["betterEventsChanceBonus"];
    public bool BossBattleWarning => (bool)this["bossBattleWarning"];
    public float BuyCostReduction => (float)this["buyCostReduction"];
    public float CreditBonus => (float)this["creditBonus"];
    public float DoubleConsumableChance => (float)this["doubleConsumableChance"];
    public float DropBonus => (float)this["dropBonus"];
    public float ExperienceBonus => (float)this["experienceBonus"];
    public bool GuaranteeFlee => (bool)this["guaranteeFlee"];
    public float MineralRespawnRate => (float)this["mineralRespawnRate"];
    public float MissionCreditBonus => (float)this["missionCreditBonus"];
    public float PirateRespawnRate => (float)this["pirateRespawnRate"];
    public float ReputationBonus => (float)this["reputationBonus"];
    public float ReputationDecayReduction => (float)this["reputationDecayReduction"];
    /// <summary>
    /// Has a setter because the scan masters' share comes from story flags and not from a perk
    /// file; two lessons add 0.2.
    /// </summary>
    public float ScanBonus { get => (float)this["scanBonus"]; set => this["scanBonus"] = value; }
    public float ScanSpeed => (float)this["scanSpeed"];
    public int SpaceBattleEnergyBonus => (int)this["spaceBattleEnergyBonus"];
    public float SpaceBattleShieldBonus => (float)this["spaceBattleShieldBonus"];
    public int SafeTravelBonus => (int)this["safeTravelBonus"];
    public float TreasureSpawnBonus => (float)this["treasureSpawnBonus"];

    /// <summary>Applies the perk at a path of the content. One that is missing or faulty is logged and gives nothing.</summary>
    public void AddPerk(string path)
    {
        if (ContentFolder.Shipped.Find(path) is not { } file)
        {
            Log.Error("Perk not found: " + path);
            return;
        }
        try
        {
            Add(file.ReadXml());
        }
        catch (ContentException fault)
        {
            // Only faults of the content end here; other exceptions reach the caller.
            Log.Error(fault.Message);
        }
    }

    /// <summary>Applies a perk's file: <c>&lt;PerkStat StatKey="creditBonus" StatType="Float" StatValue="0.1" /&gt;</c>.</summary>
    public void Add(XElement perk)
    {
        foreach (var stat in perk.Elements("PerkStat"))
        {
            var key = stat.Need("StatKey");
            // The arms have no common type, so each result is boxed as it is. With the Float and
            // Int arms alone, an int would become a float and later casts to int would fail.
            this[key] = stat.Choice("StatType", PerkStatType.Float) switch
            {
                PerkStatType.Float => stat.Float("StatValue") + Known<float>(stat, key),
                PerkStatType.Int => stat.Int("StatValue") + Known<int>(stat, key),
                PerkStatType.Bool => stat.Flag("StatValue"),
                _ => stat.Text("StatValue"),
            };
        }
    }

    /// <summary>
    /// A key not yet in the table counts as zero. An Int stat for creditBonus finds a Single and
    /// throws, so a sum never changes its type.
    /// </summary>
    T Known<T>(XElement stat, string key) where T : struct => this.GetValueOrDefault(key) switch
    {
        null => default,
        T value => value,
        var other => throw stat.Fault($"\"{key}\" is a {other.GetType().Name}, not a {typeof(T).Name}"),
    };
}
