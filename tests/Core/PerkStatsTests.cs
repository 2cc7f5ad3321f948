/*
 * Feeds PerkStats with XML elements as a content author would write them and checks how repeated
 * keys are combined and which entries are refused.
 */
using System.Xml.Linq;
using Engine.Content;

namespace Tests;

public sealed class PerkStatsTests
{
    readonly PerkStats stats = [];

    void Add(string key, string type, string value) =>
        stats.Add(new XElement("Perk",
            new XElement("PerkStat", new XAttribute("StatKey", key), new XAttribute("StatType", type),
                new XAttribute("StatValue", value))));

    [Fact]
    public void Numbers_add_up_and_the_last_word_counts()
    {
        // Numbers under the same key are summed, 0.1 and 0.1 to 0.2, while a later Bool replaces
        // the earlier one. The String stays text although it looks like a number.
        Add("creditBonus", "Float", "0.1");
        Add("creditBonus", "Float", "0.1");
        Add("spaceBattleEnergyBonus", "Int", "2");
        Add("guaranteeFlee", "Bool", "True");
        Add("guaranteeFlee", "Bool", "False");
        Add("motto", "String", "0.1");

        Assert.Equal([0.2f, 2, false, "0.1"],
            new[] { stats["creditBonus"], stats["spaceBattleEnergyBonus"], stats["guaranteeFlee"], stats["motto"] });
    }

    [Theory]
    [InlineData("creditBonus", "Float", "0,1")]
    [InlineData("creditBonus", "Int", "1")]
    [InlineData("guaranteeFlee", "Bool", "maybe")]
    public void A_slip_of_the_author_is_no_bonus(string key, string type, string value)
    {
        Assert.Throws<ContentException>(() => Add(key, type, value));
        // A refused entry must leave nothing behind, not even a zero under its key.
        Assert.Equal(new PerkStats(), stats);
    }
}
