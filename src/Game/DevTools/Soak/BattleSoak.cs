/*
 * Runs seeded series of random ground battles and reports the first broken rule of each as text.
 * Run starts one Series per seed, and each Series keeps one arena and one source of chance through
 * its battles, so a later battle depends on those before it. Fight draws both sides, hands itself
 * to the arena as the player and checks afterwards that the field is empty and idle. During the
 * battle Act watches the length of the turn and the state of the fighters, then lets the
 * RandomPlayer press. Broken rules travel as InvalidOperationException from Require or Within up
 * to Series.
 */
using Engine.Content;
using Engine.Scene;
using Engine.Time;

namespace Orvane.DevTools;

/// <summary>
/// Fights battle after battle with any heroes, skills, items, companions and monsters, played by chance, and watches
/// that nothing hangs, overflows or is left behind. A series depends only on its seed.
/// </summary>
public sealed class BattleSoak : IBattlePlayer
{
    /// <summary>
    /// Run divides by this and drops the remainder: 120 battles become the series of seeds 1 and 2,
    /// 100 battles in all, and fewer than 50 become none.
    /// </summary>
    public const int SeriesLength = 50;

    /// <summary>No turn takes more frames, however many are hit in it and however long the player dithers.</summary>
    const int LongestTurn = 400, HighestLevel = 25, CompanionPercent = 20;

    static readonly string[] skills = Ids(ResourcesPath.SKILLS), monsters = Ids(FighterTemplates.Enemies);
    static readonly string[] companions = Ids(FighterTemplates.Companions);

    readonly Arena arena;
    readonly Chance chance;
    readonly RandomPlayer player;
    (int Round, int Fighter) turn;
    int framesInTurn;

    BattleSoak(ulong seed)
    {
        arena = new(seed);
        // Shared with the player below, so set-up and presses draw from one sequence: a draw more
        // or less anywhere changes what follows for the same seed.
        chance = new(seed);
        player = new(chance);
    }

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>Answers what went wrong, if anything did; the series ends with it.</summary>
    public static string? Series(ulong seed)
    {
        var soak = new BattleSoak(seed);
        for (var number = 1; number <= SeriesLength; number++)
            try
            {
                soak.Fight();
            }
            catch (InvalidOperationException trouble)
            {
                return $"Series {seed}, battle {number}: {trouble.Message}";
            }
        return null;
    }

    /// <summary>Fights that many battles, on all cores, and answers what went wrong.</summary>
    public static string[] Run(int battles) =>
        [.. Enumerable.Range(1, battles / SeriesLength).AsParallel().AsOrdered().Select(seed => Series((ulong)seed)).OfType<string>()];

    /// <summary>
    /// The counter starts again whenever the round or the fighter changes. It is raised before the
    /// comparison, so a turn fails in its 400th frame, and the field is checked only in its first.
    /// </summary>
    public void Act()
    {
        if (turn != (Battle.Round, Battle.CurrentFighterID)) (turn, framesInTurn) = ((Battle.Round, Battle.CurrentFighterID), 0);
        Require(++framesInTurn < LongestTurn, $"the turn of {Battle.CurrentFighter?.DisplayName} stalls at {Battle.CombatCommand}");
        if (framesInTurn == 1) CheckField();
        player.Act();
    }

    void Fight()
    {
        var level = chance.Int(1, HighestLevel + 1);
        Battle.OnStartBattle.Add(FillBag);
        arena.Fight(Party(level), chance.Percent(CompanionPercent) ? chance.Pick(companions) : null, Opponents(level), this);
        // Taken off again because Fight adds it anew for each battle.
        Battle.OnStartBattle.Remove(FillBag);

        Require(Battle.Fighters.Count == 0 && !Battle.Ground.Standing.Any(), "a fighter is left on the field");
        Require(!Battle.Owner.GetAllBelow<Component>().Any(part => part.IsBusy), "the battle is still busy");
        Require(!arena.World.FindAll<Skill>().Any(skill => skill.IsBusy), "a skill is still being cast");
    }

    HeroBuild[] Party(int level) =>
    [
        .. HeroBuild.Party(chance, chance.Int(1, Chairs.All.Length + 1), level, chance.Pick(HeroBuild.AllClasses))
            .Select(hero => hero with { BoughtSkills = [.. Enumerable.Range(0, 3).Select(_ => chance.Pick(skills)).Distinct()] }),
    ];

    /// <summary>
    /// Each pass of the loop uses up one of the wanted enemies, even when a large one finds the
    /// tile in the other row taken and is skipped, so fewer may come than were drawn.
    /// </summary>
    BattleRecipe Opponents(int level)
    {
        var free = TileRules.All.ToList();
        List<EnemyRecipe> enemies = [];
        for (var wanted = chance.Int(1, free.Count + 1); wanted > 0 && free.Count > 0; wanted--)
        {
            var (id, tile) = (chance.Pick(monsters), chance.Pick(free));
            var isLarge = FighterDef.Read(ContentFolder.Shipped.Find(FighterTemplates.Enemies + id)!).size == FighterEnemy.EnemySize.Large;
            if (isLarge && !free.Remove(tile.OtherRow())) continue;
            free.Remove(tile);
            // At level 3 a draw of -6 gives -3, which is raised to 1.
            enemies.Add(new(id, Math.Max(1, level + chance.Int(-6, 2)), tile));
        }
        return new([.. enemies]);
    }

    void FillBag()
    {
        var inventory = InventoryManager.Instance;
        var things = inventory.GetItensOfLevel(0, int.MaxValue, ItemType.Consumable);
        for (var i = 0; i < 4; i++) inventory.AddItemToInventory(chance.Pick(things).ItemID, 1);
    }

    static void CheckField()
    {
        var standing = Battle.Fighters.Values.Where(fighter => fighter.Alive).ToList();
        foreach (var fighter in standing)
        {
            Within(fighter, "hit points", fighter.HP, fighter.Attributes.MaxHP);
            Within(fighter, "energy", fighter.SP, fighter.Attributes.MaxSP);
            Within(fighter, "shield", fighter.Shield, fighter.Attributes.MaxShield);
        }

        // A fighter counts once on each tile that it fills. Dead enemies give up their tiles while
        // any other fighter keeps its own, and the same tile on opposite sides is no clash.
        var tiles = from fighter in standing
                    where !fighter.IsDead || fighter is not FighterEnemy
                    from tile in TileRules.All
                    where fighter.Fills(tile)
                    select (fighter.FormationTileSide, tile);
        Require(tiles.CountBy(tile => tile).All(tile => tile.Value == 1), "two fighters share a tile");

        static void Within(Fighter fighter, string what, int value, int most)
        {
            if (value < 0 || value > most) throw new InvalidOperationException($"{fighter.DisplayName} has {value} of {most} {what}");
        }
    }

    static void Require(bool condition, string otherwise)
    {
        if (!condition) throw new InvalidOperationException(otherwise);
    }

    static string[] Ids(string folder) => [.. ContentFolder.Shipped.All(folder).Select(file => Path.GetFileName(file.Path))];
}
