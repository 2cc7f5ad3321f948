using Engine.Time;

namespace Orvane.DevTools;

/// <summary>Every fight of the campaign by random parties: sensibly, with attacks only, and with one skill at the first foe.</summary>
sealed class FightsTable : BalanceTable
{
    protected override string Header =>
        "fight                         level    won  rounds  orders  margin  fallen  dull turns  hardest blow  felled  companion fell"
        + "  attacks only: won  rounds  one idea: won";

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        CampaignFight.All.Select(fight => (fight.Name, new Func<string>(() =>
        {
            var player = new SensiblePlayer();
            var (sensible, blunt) = (fight.Play(runs, player), fight.Play(runs, new() { OnlyAttacks = true }));
            var stubborn = fight.Play(runs, new() { OnlyOneIdea = true });
            return $"{fight.Level,5}{sensible.Won,7:0%}{sensible.Rounds,8:0.0}{player.Orders / (float)sensible.Length,8:0.0}"
                + $"{sensible.Margin,8:0%}{sensible.Average(outcome => outcome.Fallen),8:0.0}"
                + $"{sensible.DullTurns,12:0.0}"
                + $"{sensible.HardestBlow,14:0%}{sensible.Felled,8:0%}"
                + $"{sensible.Average(outcome => outcome.CompanionFell ? 1 : 0),16:0%}{blunt.Won,19:0%}{blunt.Rounds,8:0.0}"
                + $"{stubborn.Won,15:0%}";
        })));
}

/// <summary>The fights of the first evening, by heroes who own nothing but the skill of their class: with it, and without.</summary>
sealed class NewcomersTable : BalanceTable
{
    protected override string Header => "fight                         level    won  rounds  dull turns  attacks only: won  rounds";

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        CampaignFight.All.Where(fight => fight.Name.StartsWith("EP1")).Select(fight => (fight.Name, new Func<string>(() =>
        {
            var (usual, blunt) = (Play(new()), Play(new() { OnlyAttacks = true }));
            return $"{fight.Level,5}{usual.Won,7:0%}{usual.Rounds,8:0.0}{usual.DullTurns,12:0.0}{blunt.Won,19:0%}{blunt.Rounds,8:0.0}";

            BattleOutcome[] Play(SensiblePlayer player) => fight.Play(runs, player, chance =>
                HeroBuild.Party(chance, fight.Heroes, fight.Level).Select(hero => hero with { Unequipped = true }));
        })));
}

/// <summary>Each pair of starting classes in the fights that two heroes have to win alone.</summary>
sealed class PairsTable : BalanceTable
{
    static readonly CampaignFight[] fights = [.. CampaignFight.All.Where(fight => fight.Heroes == 2)];

    protected override string Header => $"{"won by",-30}" + string.Concat(fights.Select(fight => $"{fight.Recipe,12}"));

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        from one in HeroBuild.StartingClasses
        from other in HeroBuild.StartingClasses
        where one < other
        select ($"{one}, {other}", new Func<string>(() => string.Concat(fights.Select(fight =>
            $"{fight.Play(runs, new(), chance => HeroBuild.Party(chance, 2, fight.Level, one, other)).Won,12:0%}"))));
}

/// <summary>
/// What each bought skill is worth: four heroes of classes that can learn it carry it beside their class skill, and the
/// same parties fight without it. A skill that needs another has that one in both.
/// </summary>
sealed class SkillsTable : BalanceTable
{
    static readonly string[] mixed = ["EP1_A_06_B", "EP2_B_BLACKBOX_001", "EP5_A_PENDING_001", "EP5_C_SKULLGULP_001"];
    static readonly string[] shielded = ["EP1_A_06", "EP3_B_TIMETRAVEL_2", "EP5_C_SKULLGULP_002", "EP5_C_SKULLGULP_002_2"];

    /// <summary>Plain attacks only count for much in a fight that outlasts the heroes' energy.</summary>
    static readonly string[] bosses = ["EP2_B_BLACKBOX_001", "EP3_D_LASTSCENE_001", "EP4_C_FOLD_003", "EP5_B_ARCHIVE_001"];

    /// <summary>A skill that answers one kind of trouble is tried where that trouble is; all others in the mixed fights.</summary>
    static readonly Dictionary<string, string[]> occasions = new()
    {
        ["SKILL-CLEAN_UP"] = ["EP4_C_FOLD_003", "EP5_C_SKULLGULP_001"],         // poison; fire and tangles
        ["SKILL-MIND_TRICK"] = ["EP2_B_BLACKBOX_001", "EP4_B_WHISPER_002"],     // summoners
        ["SKILL-PIERCING_ATTACK"] = shielded,
        ["SKILL-TITANIUM_SHELLS"] = shielded,
        ["SKILL-FOCUS"] = bosses,
        ["SKILL-LUCKIEST"] = bosses,
        ["SKILL-OPTIMISM"] = bosses,
        ["SKILL-RECHARGEABLE_BATTERIES"] = bosses,
        ["SKILL-SCAN_TARGET"] = shielded,
    };

    static readonly Dictionary<string, string> partners = new()
    {
        ["SKILL-IGNITE"] = "SKILL-SET_ON_FIRE",
        ["SKILL-OPTIMISM"] = "SKILL-CHARGED_ATTACK",
    };

    protected override string Header => "skill                         margin gained   noise  won with  without  cast when affordable";

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        from id in SkillClassData.Shipped.skillClass.SelectMany(entry => entry.Skills).Distinct()
        where !id.StartsWith("SKILL-CHANGE_") && !CharacterData.Shipped.ClassesRef.Values.Any(trade => trade.SkillID == id)
        select (id["SKILL-".Length..], new Func<string>(() => Measure(id, runs)));

    static string Measure(string id, int runs)
    {
        var (player, fights) = (new SensiblePlayer(), occasions.GetValueOrDefault(id, mixed));
        string[] basis = partners.TryGetValue(id, out var partner) ? [partner] : [];
        var (with, without) = (Play(player, [.. basis, id]), Play(new(), basis));
        var (affordable, cast) = player.Choices.GetValueOrDefault(id);
        var gain = with.Margin - without.Margin;
        var squares = with.Zip(without, (one, other) => Math.Pow(one.Margin - other.Margin - gain, 2)).Sum();
        var noise = 2 * Math.Sqrt(squares) / with.Length;       // two standard errors
        return $"{gain,13:+0.0%;-0.0%}{noise,8:0.0%}{with.Won,10:0%}{without.Won,9:0%}"
            + (affordable == 0 ? "" : $"{cast / (float)affordable,22:0%}");

        BattleOutcome[] Play(SensiblePlayer who, string[] skills) =>
        [
            .. CampaignFight.All.Where(fight => fights.Contains(fight.Name))
                .SelectMany(fight => fight.Play(runs / fights.Length, who, chance => Party(chance, fight.Level, skills))),
        ];

        IEnumerable<HeroBuild> Party(Chance chance, int level, string[] skills)
        {
            var learners = HeroBuild.AllClasses.Where(trade => HeroBuild.Offered(trade).Any(skill => skill.SkillID == id)).ToArray();
            chance.Shuffle(learners);
            return HeroBuild.Party(chance, 4, level, [.. learners, .. learners]).Select(hero => hero with { BoughtSkills = skills });
        }
    }
}

static class BattleFigures
{
    extension(BattleOutcome[] outcomes)
    {
        public double Won => outcomes.Average(outcome => outcome.Won ? 1 : 0);
        public double Rounds => outcomes.Average(outcome => outcome.Rounds);
        public double Margin => outcomes.Average(outcome => outcome.Margin);
        public double DullTurns => outcomes.Average(outcome => outcome.DullTurns);
        public double HardestBlow => outcomes.Average(outcome => outcome.HardestBlow);

        /// <summary>The share of battles in which it happened at all.</summary>
        public double Felled => outcomes.Average(outcome => outcome.Felled > 0 ? 1 : 0);
    }
}
