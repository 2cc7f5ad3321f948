using Engine.Content;

namespace Orvane.DevTools;

/// <summary>Whoever lives on the planets and in their lairs, against four heroes of the planet's level who have no companion.</summary>
sealed class MonstersTable : BalanceTable
{
    /// <summary>A planet that takes the party's level is tried early and late.</summary>
    static readonly int[] anyLevel = [7, 19];

    protected override string Header => $"{"monster",-30}level    won  rounds  hardest blow  felled";

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        from resident in Residents().Distinct().Order()
        select (resident.ID["ENEMY-".Length..], new Func<string>(() =>
        {
            var outcomes = new CampaignFight(resident.ID, resident.Level) { Lineup = () => Pack(resident.ID) }.Play(runs, new());
            return $"{resident.Level,5}{outcomes.Won,7:0%}{outcomes.Rounds,8:0.0}{outcomes.HardestBlow,14:0%}{outcomes.Felled,8:0%}";
        }));

    static IEnumerable<(string ID, int Level)> Residents() =>
        from file in ContentFolder.Shipped.All(ModuleLibrary.Folder + "Planets/")
        from element in file.ReadXml().Descendants()
        where element.Name.LocalName is "GroundEnemy" or "Monster" or "EliteMonster"
        let planet = ModuleLibrary.Read(file)
        from level in planet.BaseLevel == 0 ? anyLevel : [planet.BaseLevel]
        select (element.Attribute("id")!.Value, level);

    /// <summary>Three of a kind, two large ones, or an elite alone.</summary>
    static BattleRecipe Pack(string id)
    {
        var kind = FighterDef.Read(ContentFolder.Shipped.Find(FighterTemplates.Enemies + id)!);
        var count = kind.elite ? 1 : kind.size == FighterEnemy.EnemySize.Large ? 2 : 3;
        return new(SetupRules.Place(Enumerable.Repeat((id, 0, kind.size), count)));
    }
}
