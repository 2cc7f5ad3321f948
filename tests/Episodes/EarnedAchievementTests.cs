/*
 * Locks chosen achievements, lets the party of a Veterans do something in the game, and checks
 * that exactly those deeds unlocked them again. Earn is the frame around each test's deeds, and
 * ScanUntil is the scanning tour that two of them share. Some deeds first move a counter close to
 * its goal, so that only the last steps are really played. xunit makes a new instance for each
 * case, so every case has its own party, which Dispose ends.
 */
using Engine.Content;

namespace Tests;

/// <summary>
/// Earns what a campaign does not bring by itself, from the late save on and with the game's own content.
/// docs/achievements.md tells how players do it.
/// </summary>
[Trait("Speed", "slow")]
public sealed class EarnedAchievementTests : IDisposable
{
    const string Finder = "ITM-Scanning_24", Focus = "SKILL-FOCUS";

    readonly Veterans party = new();

    static InventoryManager Bag => InventoryManager.Instance;

    /// <summary>
    /// The file names serve as planet IDs for Agenda.CanReach and party.Land.
    /// </summary>
    static IEnumerable<string> Planets => ContentFolder.Shipped.All("Modules/Planets").Select(file => Path.GetFileName(file.Path));

    public void Dispose() => party.Dispose();

    [Fact]
    public void Side_missions_go_on_after_the_credits() => Earn(["allmylove"], () =>
    {
        // From 48 on, the two missions played below have to be enough for the unlock.
        Of("allmylove").Value = 48;
        for (var missions = 0; missions < 2; missions++)
        {
            // A side mission that is already under way is used as it is; then the first PlayUntil
            // has nothing to wait for. A hunt is asked for only when there is none.
            if (MissionManager.Instance.SideMission == null) party.Adventurer.Agenda.Wanted = [ComposerRules.Hunt];
            party.Adventurer.PlayUntil(() => MissionManager.Instance.SideMission != null);
            party.Adventurer.PlayUntil(() => MissionManager.Instance.SideMission == null && Adventurer.IsAtHub);
        }
    });

    [Fact]
    public void The_last_lair_still_teaches_something() => Earn(["grindmaster"], () =>
    {
        var level = Journey.Heroes[0].Base.Level;
        // Ten points short of NextLevelExperience, so one fight against four monsters is enough to
        // pass it.
        level.CurrentLevel = 24;
        level.NextLevelExperience = GameFormulas.XP(24);
        level.CurrentExperience = GameFormulas.XP(24) - 10;
        party.Rest("PLUTO");
        party.Challenge("PLUTO", monsters: 4);
        party.ReturnToHub();
    });

    [Fact]
    public void One_campaign_has_fifty_different_talks() => Earn(["talkative"], () =>
    {
        // TakeWhile asks before each planet, not before each talk: the talks of a planet that has
        // been begun are all held, even if the unlock comes with the first of them.
        foreach (var planet in Planets.Where(Agenda.CanReach).TakeWhile(_ => !Of("talkative").Unlocked))
        {
            party.Land(planet);
            // ToArray fixes the list before the loop, whose body lands on the planet again for
            // each talk. The landing above is there to make this planet's talks readable.
            foreach (var talk in Veterans.Planet.NodeTalkData.Where(talk => !talk.DoesNotRemove).ToArray())
            {
                party.Land(planet);
                Walking.GoDownAt(talk.NodeID);
                party.ReturnToHub();
                party.Click("npctalk");
                party.ReturnToHub();
            }
        }
    });

    [Fact]
    public void Deposits_are_scanned_for_the_hundredth_mineral() => Earn(["planetprober"], () =>
    {
        Of("planetprober").Value = 95;
        ScanUntil(() => Of("planetprober").Unlocked);
    });

    [Fact]
    public void Some_event_on_the_way_comes_often_enough_for_all_four_answers() => Earn(["allaboutpoints"], () =>
    {
        party.Recruit(RoleplayerType.Buddy, Races.Human, Classes.Heavy);        // nobody else speaks for BODY
        var events = TravelEventManager.Instance;
        var given = AchievementsManager.Instance.ProgressPrefs;
        // The limit of 40 events keeps the loop finite; if it runs out, the check in Earn fails.
        for (var met = 0; met < 40 && !Of("allaboutpoints").Unlocked; met++)
        {
            // Declared inside the loop, so each event's callback sets a variable of its own and a
            // late one cannot end the next event.
            var isOver = false;
            events.StartBeside(TravelEventData.SystemType.Planet, [], () => isOver = true);
            // Answers not yet given to this event come first, because false sorts before true;
            // OrderBy is stable, so equals keep the order of the enum. If only the first attribute
            // has its key in ProgressPrefs, its answer moves to the end of the list.
            party.ClickOneOf([.. Enum.GetValues<BaseAttribute>()
                .OrderBy(attribute => given.ContainsKey($"event-{events.LastEventData!.LocalizationID}-{attribute}"))
                .Select(attribute => "answer " + attribute)]);
            party.Adventurer.PlayUntil(() => isOver);
        }
    });

    [Fact]
    public void A_scaly_achiever_in_heavy_armour_hears_the_credits() => Earn(["munchkin", "whatsupwiththis"], () =>
    {
        party.Recruit(RoleplayerType.Achiever, Races.Reptilian, Classes.Heavy);
        party.HearCredits();
    });

    [Fact]
    public void A_collector_gets_everything() => Earn(["igot99items", "economics", "thanksforall"], () =>
    {
        party.Buy("NEO_TOKEEO", 99, "ITM-Rat_Burger");
        // One of each mineral that the bag's catalogue lists from level 0 to 99, whatever their
        // number.
        party.Buy("NEO_TOKEEO", 1, [.. Bag.GetItensOfLevel(0, 99, ItemType.Mineral).Select(mineral => mineral.ItemID)]);
        party.Swap("NEO_TOKEEO", "TRADER_ORAN");
        party.Buy("NEO_TOKEEO", 10, "ITM-Glacius", "ITM-Forestium", "ITM-Swampene", "ITM-Sewerenium");
        party.Swap("CORALIFREY", "TRADER_TOWERS");
        party.Swap("WEIRD", "TRADER_MAPS");
        party.Swap("FORBIDDEN", "TRADER_MAGIC");
        party.Swap("NEO_TOKEEO", "TRADER_MINERALS");

        // The total is looked at between planets only, so it may end above METASHOP_SCAN_TIMES.
        ScanUntil(() => StoryPrefs.GetInt(BattleFlags.TotalMinerals) >= GameFormulas.METASHOP_SCAN_TIMES);
        // One flight short of the goal, so that the single Flee below has to bring the last one.
        StoryPrefs.SetInt(BattleFlags.FleeTimes, GameFormulas.METASHOP_FLEE_TIMES - 1);
        party.Challenge("TANTON", monsters: 1);
        party.Flee();
        party.ReturnToHub();
        for (var drops = 0; drops < 4; drops++)
        {
            party.Challenge("TANTON", monsters: 1);
            party.ReturnToHub();
        }
    });

    [Fact]
    public void A_sniper_is_built_for_one_big_hit() => Earn(["50credits", "masterofdamage", "takeiteasy"], () =>
    {
        Bag.UpdateCredits(1000);        // one hero's upgrades cost a little more than the party has saved
        var sniper = party.Recruit(RoleplayerType.Showoff, Races.Simian, Classes.Sniper);
        party.Upgrade(sniper);
        party.Buy("SOL_EARTH", 1, Finder);
        party.Equip(sniper, [Focus, "SKILL-PHYSICS_101", "SKILL-LUCKIEST"], Finder);
        party.Challenge("TANTON", monsters: 5);
        // The order matters: Focus takes one turn of the sniper, and the hit comes with the next,
        // which is taken without a skill.
        party.TakeTurn(sniper, Focus);
        party.TakeTurn(sniper);
        party.ReturnToHub();
    });

    [Theory]
    [InlineData("SKILL-CHARGED_ATTACK", "shaolinblast")]
    [InlineData("SKILL-PIERCING_ATTACK", "blastofthenorth")]
    [InlineData("SKILL-KNOCKDOWN", "godstomp")]
    [InlineData("SKILL-LONG_SHOT", "thelongestshot")]
    public void Anybody_can_learn_the_skill_of_a_die(string skill, string id) => Earn([id], () =>
    {
        var hero = party.Recruit(RoleplayerType.Buddy, Races.Human, Classes.Trooper);
        party.Equip(hero, [skill]);
        party.Challenge("TANTON", monsters: 3);
        party.TakeTurn(hero, skill);
        party.ReturnToHub();
    });

    [Fact]
    public void A_ship_saves_up_for_one_blast() => Earn(["doomsdaydevice"], () =>
    {
        var duel = SpaceCombatManager.Instance;
        SpaceCombatManager.Open(new() { SpaceshiepEnemy = { PowerDice = SpaceshipDice.D12 } });
        // The loop has no condition, and a full charge is its only way out. The first round just
        // rolls the ship die; each later one ends the turn before it rolls again.
        for (party.Click("ship die"); ; party.Click("SPACE_BATTLE-END_TURN", "ship die"))
        {
            party.Until(() => DuelTable.LiveButtons.OfType<SpaceBattleCommandSkillButtonUI>().Any());
            // Leaves before the turn is ended, so that the special attack is clicked in the same
            // turn in which the charge is full.
            if (DuelTable.Ours.Charge.Current == DuelTable.Ours.Charge.Max) break;
        }
        party.Click("SpecialAttack");
        party.Until(() => !duel.IsFighting);
    });

    static Achievement Of(string id) => Journey.Achievement(id);

    static void Earn(string[] ids, Action deeds)
    {
        // The save may have some of these unlocked already. Locking them first means that only the
        // deeds can satisfy the check at the end. Value is left alone, so tests that need a
        // certain count set it themselves.
        foreach (var id in ids) Of(id).Unlocked = false;
        deeds();
        Assert.All(ids, id => Assert.True(Of(id).Unlocked, $"{id} stands at {Of(id).Value}."));
    }

    /// <summary>Each deposit once, from planet to planet.</summary>
    void ScanUntil(Func<bool> isEnough)
    {
        foreach (var planet in Planets.Where(Agenda.CanReach).TakeWhile(_ => !isEnough()))
        {
            party.Land(planet);
            foreach (var deposit in Veterans.Planet.NodeDecorators.Where(entry => entry.ResourcesPath == "Deposit").ToArray())
            {
                party.Land(planet);
                Walking.GoDownAt(deposit.ID);
                party.ReturnToHub();
                // Not every deposit offers a scan: without an interactable "scanning" entry on
                // either side of the hub it is skipped. The party is back at the hub by then, so
                // the next landing can follow at once.
                if (!HUBManager.Instance.LeftHUBTable.Concat(HUBManager.Instance.RightHUBTable)
                    .Any(entry => entry is { ID: "scanning", Interactable: true })) continue;
                party.Click("scanning");
                party.ReturnToHub();
            }
        }
    }
}
