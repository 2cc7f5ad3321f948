using Engine.Flow;
using Engine.Scene;
using Engine.Time;

namespace Orvane.DevTools;

/// <summary>A fight of the campaign, with the party that is expected to come to it.</summary>
public sealed record CampaignFight(string Recipe, int Level, int Heroes = 4, string? Companion = null)
{
    const string Mila = "PARTY-USHERIFF";

    /// <summary>Class missions can be played at any level, and have a second lineup for a party with Mila.</summary>
    static readonly (string Lineup, int Level, string? Companion)[] classParties =
        [("", 7, null), ("_COUSIN", 12, Mila), ("", 19, null)];

    static readonly string[] packs = ["HEAVY", "MEDTECH", "NEGOTIATOR", "SAVAGE"];

    /// <summary>The bridge heals everybody; to all other fights the party comes a little worn.</summary>
    static readonly string[] onBridge = ["EP1_A_02", "EP1_A_06_B", "EP2_C_COUSIN_001", "EP2_F_INSFSION_002"];

    public static IReadOnlyList<CampaignFight> All { get; } =
    [
        new("EP1_A_02", 1, Heroes: 2), new("EP1_A_03_B", 2, Heroes: 2), new("EP1_A_05", 3, Heroes: 3), new("EP1_A_06", 4, Heroes: 3),
        .. With(null, ("EP1_A_06_B", 5), ("EP2_B_BLACKBOX_001", 7)),
        .. With(Mila, ("EP2_C_COUSIN_001", 8), ("EP2_D_TAXI_001", 9), ("EP2_E_COATS_001", 9), ("EP2_F_INSFSION_002", 10)),
        .. With(Mila, ("EP3_A_FALLEN_001", 11), ("EP3_A_FALLEN_002", 12), ("EP3_B_TIMETRAVEL_2", 12), ("EP3_C_EOT_001", 13),
            ("EP3_D_LASTSCENE_001", 13)),
        .. With(Mila, ("EP4_B_WHISPER_001", 15), ("EP4_B_WHISPER_002", 15), ("EP4_C_FOLD_001", 16), ("EP4_C_FOLD_002", 17),
            ("EP4_C_FOLD_003", 17)),
        .. With(null, ("EP5_A_PENDING_001", 18), ("EP5_B_ARCHIVE_001", 19), ("EP5_C_SKULLGULP_001", 20), ("EP5_C_SKULLGULP_002", 20),
            ("EP5_C_SKULLGULP_002_2", 21)),
        .. With(Mila, ("EP6_A_BACKLOG_001", 22), ("EP6_A_BACKLOG_002", 23), ("EP6_A_BACKLOG_002_2", 23)),
        .. from ending in new[] { "", "_FRIENDS_3", "_FRIENDS_6", "_FRIENDS_9", "_2", "_3" }
           select new CampaignFight("EP6_E_MIDNIGHT_001" + ending, 24, Companion: Mila) { HasLaw = true },
        .. from party in classParties
           from pack in packs
           from chapter in new[] { 2, 3 }
           select new CampaignFight($"CLASS_{pack}_{chapter}{party.Lineup}", party.Level, Companion: party.Companion),
        .. Rooms("DG_SHUTTLE", 7, null, "BOOKS", "LEFTOVERS", "LUNCH"),
        .. Rooms("DG_LINING", 17, Mila, "SOCKS", "DUST", "WASH"),
        .. Rooms("DG_B-HIVE_STATION", 19, null, "TAX", "POST", "FORMS"),
        .. from guest in new[] { "BARREL", "LUTZ", "MARTIN" }
           select new CampaignFight("EP3_A_FALLEN_001", 11, Companion: "PARTY-" + guest) { Name = "escorting " + guest },
    ];

    public string Name { get; init; } = Recipe;
    public string Folder { get; init; } = BattleRecipe.Folder;

    /// <summary>One of the four laws of the last evening helps the party.</summary>
    public bool HasLaw { get; init; }

    /// <summary>Takes the place of the recipe's file.</summary>
    public Func<BattleRecipe>? Lineup { get; init; }

    public BattleRecipe Load()
    {
        var recipe = Lineup?.Invoke() ?? BattleRecipe.Load(Folder + Recipe)
            ?? throw new InvalidOperationException($"There is no recipe {Recipe}.");
        foreach (var enemy in recipe.EnemyRecipes.Where(enemy => recipe.LevelAdjustment || enemy.Level == 0))
            enemy.BaseLevel = Level;    // it grows with the place
        return recipe;
    }

    /// <summary>Fights it again and again, and at least once. The same run meets the same party, whoever plays it.</summary>
    public BattleOutcome[] Play(int runs, SensiblePlayer player, Func<Chance, IEnumerable<HeroBuild>>? party = null)
    {
        var arena = new Arena(seed: (ulong)Level);
        party ??= chance => HeroBuild.Party(chance, Heroes, Level);
        if (HasLaw) GroundCombatManager.Instance.OnStartBattle.Add(PassLaw);
        if (FindTeaBreak() is { } tea)
            GroundCombatManager.Instance.OnStartBattle.Add(() =>
                GroundCombatManager.Instance.CombatActions.Add(new(tea.turns, PourTea, tea)));
        return
        [
            .. from run in Enumerable.Range(0, Math.Max(1, runs))
               let road = new Chance(~(ulong)run)
               let heroes = party(new Chance((ulong)run)).Select(hero => onBridge.Contains(Recipe) ? hero : hero.Worn(road))
               select arena.Fight(heroes, Companion, Load(), player, player.Bag),
        ];
    }

    /// <summary>The story that starts this fight may stop it for tea. It has the name of the recipe, or the beginning of it.</summary>
    CommandBattleAction? FindTeaBreak()
    {
        for (var story = Recipe; story.Contains('_'); story = story[..story.LastIndexOf('_')])
            if (World.Current.Get<Flowcharts>().Read(StoryManager.PathOf(story)) is { } told)
                return told.Blocks.FirstOrDefault(block => block.Commands.Any(command =>
                        command is CommandSkeinStartBattle battle && battle.recipeID == Recipe))?
                    .Commands.OfType<CommandBattleAction>().FirstOrDefault(action => action.story.EndsWith("_TEA"));
        return null;
    }

    static void PassLaw() => Help("Law" + World.Current.Dice.Pick(["Damage", "Dodge", "Energy", "Health"]));

    static void PourTea(object _)
    {
        Help("Tea");
        GroundCombatManager.Instance.ContinueAction();
    }

    static void Help(string status)
    {
        foreach (var fighter in GroundCombatManager.Instance.FightersLeft)
            fighter.FighterStatus.AddStatus(Status.Template("Status/Status-" + status)!);
    }

    static IEnumerable<CampaignFight> Rooms(string dungeon, int level, string? companion, params string[] recipes) =>
        recipes.Select(recipe => new CampaignFight(recipe, level, Companion: companion)
        {
            Name = $"{dungeon} {recipe}",
            Folder = $"Modules/Dungeons/{dungeon}/Recipes/",
        });

    static IEnumerable<CampaignFight> With(string? companion, params (string Recipe, int Level)[] fights) =>
        fights.Select(fight => new CampaignFight(fight.Recipe, fight.Level, Companion: companion));
}
