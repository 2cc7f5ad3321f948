/*
 * Holds a battle on a SkillField against a written list of changes. Creating an instance takes a
 * Snapshot of each fighter, so it must happen after the preparations and before the skill is used;
 * Check then compares the snapshots with the battle as it stands. Pools go through CheckPools,
 * where Amount turns the text of a claim into a range, while tiles, statuses, newcomers and the
 * order of turns are compared directly. The claims for a later turn come last, because they play
 * the battle on.
 */
using System.Text.RegularExpressions;

namespace Tests;

/// <summary>
/// Remembers everybody on a <see cref="SkillField"/>, and later holds what has changed against a list of claims:
/// "hp-#1", "shield+#2x2", "sp-25%", "+STUN:#1", "-MARK", ">BACK_TOP", "calls:LETTER-2" (two levels below the caller; --2 above),
/// "last" (in the order of turns), "ending" (a status is cut short), "then:hp-#2" (in the fighter's next turn). Whatever
/// is not claimed must not change.
/// </summary>
sealed partial class SkillClaims(SkillField field, (float Min, float Max)[] numbers, int cost)
{
    /// <summary>
    /// Credits belong to the whole party, so they are counted for the hero at the front centre
    /// alone; otherwise one gain would show up four times.
    /// </summary>
    static readonly Dictionary<string, Func<Fighter, int>> pools = new()
    {
        ["hp"] = fighter => fighter.HP,
        ["shield"] = fighter => fighter.Shield,
        ["sp"] = fighter => fighter.SP,
        ["rage"] = fighter => fighter.Rage,
        ["credits"] = fighter => fighter is FighterCharacter { Formation: FormationTile.FRONT_CENTER }
            ? InventoryManager.Instance.Credits
            : 0,
    };

    readonly Dictionary<string, Snapshot> before = field.Fighters.ToDictionary(entry => entry.Key, entry => new Snapshot(entry.Value));

    public void Check(IEnumerable<(string Who, string[] What)> changes)
    {
        var claimed = changes.ToDictionary();
        // The price of the skill is taken off beforehand, so a row need not claim it. This alters
        // the snapshot, so Check works once per instance.
        before["self"].Pools["sp"] -= cost;
        foreach (var (name, earlier) in before) Check(name, earlier, claimed.GetValueOrDefault(name, []));

        // The split stops at the first hyphen: for a caller of level 10, "LETTER-2" gives level 8,
        // and "FILE--3" leaves "-3" and gives level 13.
        var called = from claim in claimed.GetValueOrDefault("self", [])
                     where claim.StartsWith("calls:")
                     let parts = claim["calls:".Length..].Split('-', 2)
                     select ("ENEMY-" + parts[0], field.Self.Level - int.Parse(parts[1]));
        // Whoever was not there at the start has been called. Without a claim both lists must be
        // empty.
        Assert.Equal(called,
            field.Battle.Fighters.Values.Except(field.Fighters.Values).Select(fighter => (fighter.ID, fighter.Level)));
        Assert.Equal(field.Battle.FightersRight.Count, field.Battle.FightersRight.DistinctBy(enemy => enemy.Formation).Count());

        foreach (var (name, claims) in claimed)
        {
            // A fresh snapshot is taken here, so "then:hp-#2" covers only what happens up to the
            // fighter's next turn, and the other pools must hold still meanwhile.
            if (Array.Find(claims, claim => claim.StartsWith("then:")) is not { } later) continue;
            var now = new Snapshot(field[name]);
            field.PassUntilTurnOf(field[name]);
            CheckPools(name, now, [later["then:".Length..]]);
        }
    }

    void Check(string name, Snapshot earlier, string[] claims)
    {
        var fighter = field[name];
        var statuses = field[name].FighterStatus.Status;
        CheckPools(name, earlier, claims);
        Assert.Equal((name, Array.Find(claims, claim => claim[0] == '>')?[1..] ?? earlier.Tile.ToString()),
            (name, fighter.Formation.ToString()));
        Assert.Equal(claims.Where(claim => claim[0] == '-').Select(claim => claim[1..]), earlier.Statuses.Except(statuses.Select(Id)));
        // Only statuses that were not there before are compared, in the order in which they
        // landed. "+DEAD_SHORT:#2+1" expects the second number plus one as turns.
        Assert.Equal(
            claims.Where(claim => claim[0] == '+').Select(claim => claim[1..].Split(':')).Select(part => (part[0], Amount(part[1], 0).Min)),
            statuses.Where(status => !earlier.Statuses.Contains(Id(status))).Select(status => (Id(status), (float)status.Turns)));
        Assert.Equal((name, claims.Contains("ending")), (name, statuses.Exists(status => status.MarkFroDelete)));

        // The caster is still the one whose turn it is, so whoever stands just before it in the
        // circle acts last. The remainder leads from the end of the list back to its start.
        var order = field.Battle.FightersOrderInitiative.ToList();
        if (claims.Contains("last")) Assert.Same(field.Self, order[(order.IndexOf(fighter) + 1) % order.Count]);
    }

    void CheckPools(string name, Snapshot earlier, string[] claims)
    {
        foreach (var (pool, read) in pools)
        {
            // Other kinds of claim fail the pattern, and a failed match has an empty group that
            // equals no pool. An unclaimed pool gets the range 0 to 0.
            var claim = claims.Select(claim => PoolClaim().Match(claim)).FirstOrDefault(match => match.Groups[1].Value == pool);
            var (min, max) = claim == null ? (0, 0) : Amount(claim.Groups[3].Value, earlier.Pools[pool]);
            // A loss is turned positive, so "-#1" with 50 to 60 accepts a drop of 55, while a gain
            // of 55 becomes -55 and fails.
            var change = (read(field[name]) - earlier.Pools[pool]) * (claim?.Groups[2].Value == "-" ? -1 : 1);
            Assert.True(change >= MathF.Floor(min) && change <= MathF.Ceiling(max),
                $"{name}: {pool} changed by {change}, not {min} to {max}");
        }
    }

    /// <summary>A sum of numbers, "#1", "plain" and "critical"; each may be followed by "x2", or by "%" of what there was.</summary>
    (float Min, float Max) Amount(string text, int whole)
    {
        var own = field.Self.Attributes;
        var min = 0f;
        var max = 0f;
        foreach (var term in text.Split('+'))
        {
            // "#1x2" doubles the first number, and "25%" of a pool of 1000 is 25 times 10, which
            // makes 250. A percentage sign takes precedence over a factor.
            var parts = term.TrimEnd('%').Split('x');
            var factor = term.EndsWith('%') ? whole / 100f : float.Parse(parts.ElementAtOrDefault(1) ?? "1");
            var (low, high) = parts[0] switch
            {
                "plain" => (own.DamageMin, own.DamageMax),
                "critical" => (own.CriticalDamage, own.CriticalDamage),
                ['#', var digit] => numbers[digit - '1'],
                var number => (float.Parse(number), float.Parse(number)),
            };
            (min, max) = (min + factor * low, max + factor * high);
        }
        return (min, max);
    }

    static string Id(Orvane.CharacterStatus.Status status) => status.StatusID;

    [GeneratedRegex(@"^([a-z]+)([-+])(.+)$")]
    private static partial Regex PoolClaim();

    /// <summary>
    /// Copies the figures out of the fighter, which itself changes as the battle goes on.
    /// </summary>
    sealed class Snapshot(Fighter fighter)
    {
        public Dictionary<string, int> Pools { get; } = pools.ToDictionary(pool => pool.Key, pool => pool.Value(fighter));
        public FormationTile Tile { get; } = fighter.Formation;
        public string[] Statuses { get; } = [.. fighter.FighterStatus.Status.Select(Id)];
    }
}
