using Engine.Content;

namespace Orvane.Core;

/// <summary>Reads the perks of reputation and of the table's decorations. A statistic that no rule asks for is a slip.</summary>
sealed class PerkCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        var known = new PerkStats();
        foreach (var folder in (string[])[ResourcesPath.REPUTATION_PATH_DATA, ResourcesPath.METASHOP_PATH_DATA])
        {
            audit.ReadEach(folder, file =>
            {
                var perk = file.ReadXml();
                new PerkStats().Add(perk);
                foreach (var stat in perk.Elements("PerkStat").Where(stat => !known.ContainsKey(stat.Need("StatKey"))))
                    audit.Report(stat, $"there is no statistic \"{stat.Need("StatKey")}\"");
            });
        }
    }
}
