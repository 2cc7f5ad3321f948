using System.Xml.Linq;
using Engine.Content;

/// <summary>How a perk's value is meant.</summary>
public enum PerkStatType { Float, Int, Bool, String }

/// <summary>
/// The bonuses that the party has earned, by key. Numbers of several perks add up; of yes or no the last word counts.
/// </summary>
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

    /// <summary>Applies what a perk's file says: <c>&lt;PerkStat key="creditBonus" type="Float" value="0.1" /&gt;</c>.</summary>
    public void Add(XElement perk)
    {
        foreach (var stat in perk.Elements("PerkStat"))
        {
            var key = stat.Need("key");
            this[key] = stat.Choice("type", PerkStatType.Float) switch
            {
                PerkStatType.Float => stat.Float("value") + Known<float>(stat, key),
                PerkStatType.Int => stat.Int("value") + Known<int>(stat, key),
                PerkStatType.Bool => stat.Flag("value"),
                _ => stat.Text("value"),
            };
        }
    }

    T Known<T>(XElement stat, string key) where T : struct => this.GetValueOrDefault(key) switch
    {
        null => default,
        T value => value,
        var other => throw stat.Fault($"\"{key}\" is a {other.GetType().Name}, not a {typeof(T).Name}"),
    };
}
