/*
 * Plays whole battles in a headless game and checks what is left behind: money, reputation, flags,
 * loot, music and the screen the player ends up on. A typical test sets flags and missions, calls
 * TravelTo if the place matters, and then Fight, which returns once the battle awaits an order.
 * EndWith fells one side and clicks the result away, and ReadToTheHub presses on through loot and
 * story until the hub is back. State lives in the managers' static instances and in Journey, so
 * the preparations have to come before the step that reads them.
 */
using Engine.Audio;
using Engine.Ui;

namespace Tests;

/// <summary>However a battle ends and wherever it was fought, the player gets to a screen with a way on.</summary>
[Trait("Speed", "slow")]
public sealed class AfterBattleTests : IDisposable
{
    const string Raider = "ENEMY-RAIDER";

    readonly Journey journey = new();

    /// <summary>
    /// Game time runs four times as fast to shorten the waits. The journey already exists here,
    /// because field initializers run before the constructor.
    /// </summary>
    public AfterBattleTests() => Game.World.Clock.TimeScale = 4;

    HeadlessGame Game => journey.Game;
    Player Player => journey.Player;

    static GroundCombatManager Battle => GroundCombatManager.Instance;
    static ResultManager Result => ResultManager.Instance;
    static InventoryManager Inventory => InventoryManager.Instance;
    /// <summary>
    /// Both halves are needed: the hub counts as reached only when its screen is open and it is
    /// also the manager in charge.
    /// </summary>
    static bool AtHub => HUBManager.Instance.UI.IsOpen && GameManager.Instance.ActiveManager is HUBManager;

    public void Dispose() => journey.Dispose();

    [Fact]
    public void A_victory_pays_once_shows_the_loot_and_then_tells_whoever_waits()
    {
        var told = 0;
        Fight();
        Battle.OnEndBattle.Add(() => told++);
        Battle.HasPerk4 = true;
        Battle.Result.Itens.Add(new("ITM-Soup", 1));
        // Taken before the battle ends, since the reward is paid while the result is shown. The
        // same sum is expected again after the loot is closed, which would fail if it were paid
        // twice.
        var credits = Inventory.Credits;
        EndWith(Battle.FightersRight);
        // The loot still lies open here, so whoever waits for the end of the battle must not have
        // been told yet.
        Assert.Equal((credits + Result.TotalCredits, 0), (Inventory.Credits, told));

        journey.CloseLoot();
        Game.RunUntil(() => AtHub);
        Assert.Equal((credits + Result.TotalCredits, 1, false), (Inventory.Credits, told, Battle.HasPerk4));
        Assert.Equal((1, 1), (Inventory.PlayerInventory.Sum(stack => stack.Quantity), StoryPrefs.GetInt(BattleFlags.TotalEnemies)));
    }

    [Fact]
    public void The_news_of_a_new_level_outlast_duels_and_battles_until_they_are_read()
    {
        var hero = Journey.Heroes[0];
        // One point short of the next level, so that any experience from the victory is enough to
        // reach it.
        hero.Base.Level.CurrentExperience = hero.Base.Level.NextLevelExperience - 1;
        Fight();
        EndWith(Battle.FightersRight);
        ReadToTheHub();
        Game.RunUntil(() => AtHub && hero.MonitorStatus!.LevelUp, atMost: 10);

        // The duel is a second kind of fight with an ending of its own; passing through it must
        // not clear the marker.
        DuelTable.Begin(SpaceshipDice.D4, SpaceshipDice.D4);
        Game.RunUntil(() => DuelTable.Duel.IsFighting);
        DuelTable.Duel.OnEnemyDie();
        journey.ClickWhenReady("continue");
        ReadToTheHub();
        Assert.True(hero.MonitorStatus!.LevelUp);

        Fight();
        // During a battle the same click opens the character sheet and leaves the news unread.
        // Only at the hub does it open the level-up screen, and that is what clears the marker.
        Player.Click("monitor 1");
        Assert.Equal((true, false), (CharacterSheetManager.Instance.UI.IsOpen, LevelUpManager.Instance.UI.IsOpen));
        Player.Press(Key.Escape);
        EndWith(Battle.FightersRight);
        ReadToTheHub();
        Player.Click("monitor 1");
        Assert.Equal((true, false), (LevelUpManager.Instance.UI.IsOpen, hero.MonitorStatus.LevelUp));
    }

    [Fact]
    public void An_achievement_does_not_revive_the_fallen()
    {
        var achiever = Journey.Heroes[0];
        var last = Journey.Heroes[^1];
        achiever.Roleplayer = RoleplayerType.Achiever;
        ReputationManager.Instance.UpdateReputation(100, showVisualUpdate: false);
        GroundCombatManager.Start(new BattleRecipe(new EnemyRecipe("ENEMY-CASSEROLE", 1, FormationTile.FRONT_CENTER)));
        Game.RunUntil(() => Battle.AwaitsOrder);
        // Three of the four heroes fall, the achiever among them, so the victory is won by the
        // last one standing.
        foreach (var hero in Journey.Heroes.Where(hero => hero != last)) hero.HP = 0;
        EndWith(Battle.FightersRight);

        Assert.True(Journey.Achievement("laststand").Unlocked);
        // A victory puts the fallen back on 1 HP and costs 10 reputation for each, which leaves
        // 70. More than 1 HP would mean that the achievement had healed the achiever.
        Assert.Equal((1, 100 - 3 * 10), (achiever.HP, Journey.Campaign.Reputation));
    }

    [Fact]
    public void A_party_that_was_saved_between_defeat_and_medbay_goes_on_healed()
    {
        journey.OpenSystem();
        // The checkpoint stores the party with no HP at all; the healing has to happen when the
        // game is loaded again.
        foreach (var hero in Journey.Heroes) hero.HP = 0;
        SaveManager.Instance.Checkpoint();
        journey.ComeBack();
        // Assert.All also passes on an empty list, so the party is first shown to have come back.
        Assert.NotEmpty(Journey.Heroes);
        Assert.All(Journey.Heroes, hero => Assert.Equal(hero.Combat.TotalAttributes.MaxHP, hero.HP));
    }

    [Theory]
    [InlineData("CHARKADAN_CITY", 3)]       // as many as are asked for, and no more
    [InlineData("CHARKADAN_CAFE", 0)]       // wanted elsewhere
    public void Monsters_bring_what_a_mission_here_wants_of_them(string spot, int most)
    {
        (GameManager.Instance.CurrentGateId, GameManager.Instance.CurrentCityId) = ("CHARKADAN", "CHARKADAN_CITY");
        // The party stays in CHARKADAN_CITY in both rows; only the place that the mission names
        // changes.
        Journey.Campaign.ClassMission = new()
        {
            Type = MissionType.CollectDrop,
            ItemToCollect = "ITM-Nail",
            CollectCount = 3,
            TargetLocations = [new("CHARKADAN", spot)],
        };
        // Drops vary from fight to fight, so the highest count of six is compared. For the city it
        // must be exactly 3, which shows that the full number can drop and that it is never
        // exceeded.
        var fell = 0;
        for (var fight = 0; fight < 6; fight++)
        {
            GroundCombatManager.Start(BattleRecipe.Load(BattleRecipe.Folder + "EP4_B_WHISPER_001")!);
            Game.RunUntil(() => Battle.IsInCombat);
            fell = Math.Max(fell, Battle.Result.Itens.Count(drop => drop.ItemID == "ITM-Nail"));
        }
        Assert.Equal(most, fell);
    }

    [Fact]
    public void Enemies_of_one_battle_never_bring_the_same_decoration()
    {
        // The drops already lie in Battle.Result.Itens once combat is on, so both counters have to
        // be set before the battle starts.
        StoryPrefs.SetInt(BattleFlags.TotalEnemies, 50);
        StoryPrefs.SetInt(BattleFlags.FleeTimes, 10);
        GroundCombatManager.Start(BattleRecipe.Load(BattleRecipe.Folder + "EP1_A_06")!);
        Game.RunUntil(() => Battle.IsInCombat);
        // The whole list is compared, so a decoration that came twice would make it too long and
        // fail the test.
        Assert.Equal(["ITM-METASHOP_FEWPIZZASLICES", "ITM-METASHOP_PLUSHCHICKEN"],
            Battle.Result.Itens.Select(drop => drop.ItemID).Where(id => id.Contains("METASHOP")));
    }

    /// <summary>
    /// Each row leaves several things undone, but two pieces of advice are given and the earlier
    /// ones win. In the last row all of them would fit apart from the missing vest, yet only Energy
    /// and SkillPoints are told.
    /// </summary>
    [Theory]
    [InlineData(0, 5, true, false, 500, DefeatAdvice.SkillPoints, DefeatAdvice.Gadgets)]
    [InlineData(0, 0, false, true, 500, DefeatAdvice.Rest, DefeatAdvice.Smith)]
    [InlineData(0, 2, false, false, 500, DefeatAdvice.Smith, DefeatAdvice.Shop)]       // two points may be savings
    [InlineData(0, 2, false, false, 5, DefeatAdvice.Shop, DefeatAdvice.Levels)]         // no smith works for that
    [InlineData(99, 5, true, true, 500, DefeatAdvice.Energy, DefeatAdvice.SkillPoints)]
    public void A_beaten_party_is_told_what_it_has_left_undone(
        int energy, int points, bool hasVest, bool isHurt, int credits, params DefeatAdvice[] told)
    {
        Inventory.UpdateCredits(credits);
        StoryPrefs.SetBool(HubFlags.EnableCraftingNodes, true);
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);
        if (hasVest) Inventory.AddItemToInventory("ITM-Six_Pack_Vest");
        foreach (var hero in Journey.Heroes) (hero.Base.Level.SkillPoints, hero.HP) = (points, isHurt ? hero.HP / 2 : hero.HP);
        Fight();
        // Set after the battle has begun, so that this is the energy the heroes have left when
        // they fall.
        foreach (var hero in Journey.Heroes) hero.SP = energy;
        EndWith(Battle.FightersLeft);
        Game.RunUntil(() => StoryManager.Instance.HasStoryPlaying);
        // GetValues goes through the advice in the order of its values, so the expected pair has
        // to be written in that order too.
        Assert.Equal(told, Enum.GetValues<DefeatAdvice>().Where(advice => StoryPrefs.GetInt(MedbayRules.FlagOf(advice)) == 1));
    }

    [Theory]
    [InlineData(false, "TANTON", 0)]
    [InlineData(false, "CORALIFREY", 1)]        // where Tongs works
    [InlineData(true, "TANTON", 1)]             // Anvil cannot be reached from the past, Tongs can
    public void A_beaten_party_is_sent_to_the_nearest_forge_that_it_can_reach(bool inThePast, string planet, int forge)
    {
        GameManager.Instance.CurrentGateId = planet;
        Inventory.UpdateCredits(500);
        StoryPrefs.SetBool(HubFlags.EnableCraftingNodes, true);
        StoryPrefs.SetBool(StoryFlags.TimeTravel, inThePast);
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 3);
        Fight();
        // Without energy left over there is no advice about Energy, which would otherwise take one
        // of the two places and could push out the smith.
        foreach (var hero in Journey.Heroes) hero.SP = 0;
        EndWith(Battle.FightersLeft);
        Game.RunUntil(() => StoryManager.Instance.HasStoryPlaying);
        // The smith's flag is checked along with the forge, so that a forge of 0 stands for a real
        // choice and not for advice that was never given.
        Assert.Equal((1, forge), (StoryPrefs.GetInt(MedbayRules.FlagOf(DefeatAdvice.Smith)), StoryPrefs.GetInt(MedbayRules.ForgeFlag)));
    }

    /// <summary>
    /// The second value is the entry of the hub's right-hand table that must be open afterwards: a
    /// party beaten on a planet boards its ship again, the others travel on through space.
    /// </summary>
    [Theory]
    [InlineData("nowhere", "spacetravel")]
    [InlineData("space", "spacetravel")]
    [InlineData("planet", "spaceshipboard")]
    public void A_beaten_party_is_healed_and_can_go_on(string where, string wayOn)
    {
        TravelTo(where);
        Fight();
        // A listener is added so that the check for empty handlers further down means something:
        // the defeat has to drop whoever waited, or they would hear of the next battle.
        Battle.OnEndBattle.Add(StoryManager.Instance.OnBattleEnd);
        EndWith(Battle.FightersLeft);
        Game.RunUntil(() => StoryManager.Instance.HasStoryPlaying);
        Assert.Equal("OTHER_DEFEAT", StoryManager.IdOf(StoryManager.Instance.CurrentFlowchart!));

        ReadToTheHub();
        Assert.All(Journey.Heroes, hero => Assert.Equal(hero.Combat.TotalAttributes.MaxHP, hero.HP));
        Assert.True(HUBManager.Instance.RightHUBTable[wayOn] is { Enable: true, Interactable: true });
        Assert.Empty(Battle.OnEndBattle.Handlers);
        // No fighter may stay behind in the world once the hub is back.
        Assert.Empty(Game.World.FindAll<Fighter>());
    }

    [Theory]
    [InlineData("space")]
    [InlineData("planet")]
    [InlineData("dungeon")]
    public void A_flight_leads_to_the_hub_and_whoever_waited_does_not_hear_of_the_next_battle(string where)
    {
        TravelTo(where);
        Fight();
        // A flight must neither call the listener, which would fail the test at once, nor keep it
        // for later, which the count of handlers shows.
        Battle.OnEndBattle.Add(() => Assert.Fail("The party has fled."));
        // Fleeing is a flag on the result that has to be set before EndBattle; nobody's HP is
        // touched, so FinishCommand is not used here.
        Result.Flee = true;
        Battle.EndBattle();
        journey.ClickWhenReady("continue");
        Game.RunUntil(() => AtHub);

        var ways = HUBManager.Instance.RightHUBTable;
        // Which way is open depends on the place, so one enabled entry out of the three is enough.
        Assert.Contains([ways["spacetravel"], ways["spaceshipboard"], ways["planetarytravel"]], way => way.Enable);
        Assert.Equal((0, false, 1), (Battle.OnEndBattle.Handlers.Length, Result.Flee, StoryPrefs.GetInt(BattleFlags.FleeTimes)));
    }

    [Fact]
    public void A_party_that_was_beaten_in_a_dungeon_stands_in_it_again()
    {
        TravelTo("dungeon");
        var dungeon = DungeonTravelManager.Instance;
        // Remembered before the fight, because the medbay shows scenery of its own in between.
        var scenery = ScenarioManager.Instance.CurrentScenarioId;
        Fight();
        Battle.OnEndBattle.Add(dungeon.Open);
        EndWith(Battle.FightersLeft);
        Game.RunUntil(() => StoryManager.Instance.HasStoryPlaying);
        journey.ListenToTheEnd();
        Game.RunUntil(() => dungeon is { IsRunning: true, Ship.Enabled: true });
        // The scenery is compared a while after the ship is ready, so that a late change of scene
        // would still be caught. The medbay's ambience gets two more seconds to fall silent.
        Player.Wait(2);
        Assert.Equal(scenery, ScenarioManager.Instance.CurrentScenarioId);
        Player.Wait(2);
        Assert.True(Game.World.Get<Sounds>().Group("Ambient Medic")!.Idle);
    }

    [Fact]
    public void A_defeat_that_the_story_awaits_counts_as_a_victory_and_skips_the_medbay()
    {
        // The result is noted while the listener runs, since it may be different once the battle
        // has been cleared away. It stays null, and fails the test, if nobody is called.
        ResultType? seen = null;
        StoryPrefs.SetBool(BattleFlags.AwaitingDefeat, true);
        Fight();
        Battle.OnEndBattle.Add(() => seen = Result.Result);
        EndWith(Battle.FightersLeft);
        Assert.Equal(ResultType.Victory, seen);
        Assert.IsNotType<MedbayManager>(GameManager.Instance.ActiveManager);
    }

    [Fact]
    public void The_battle_is_lost_when_a_companion_falls()
    {
        ReputationManager.Instance.UpdateReputation(100, showVisualUpdate: false);
        CharacterManager.Instance.AddNPCToParty("PARTY-LUTZ", MissionGroup.SideQuest);
        Fight();
        // UpdateCredits takes a change and not a new total, so this brings the purse to exactly
        // 200. The defeat then costs 20 and leaves 180.
        Inventory.UpdateCredits(200 - Inventory.Credits);       // whatever was stolen in the fight is no part of the bill
        var companion = Battle.FightersLeft.OfType<FighterNPC>().Single();
        // The heroes are left unharmed; the fall of the companion alone has to end the battle.
        HitPastTheShield(companion, 9999);
        Game.RunUntil(() => Result.UI.IsOpen);
        Assert.Equal((ResultType.Defeat, true), (Result.Result, Result.DefeatedNPC));
        Assert.Contains(Result.UI.Canvas.GetAllBelow<Label>(), label => label.Text == "RESULT_SCREEN-DEFEAT-COMPANION");
        Assert.Equal((180, 100 - 40 - 10), (Inventory.Credits, Journey.Campaign.Reputation));
        // The two amounts may not be on the screen at once, so each is waited for.
        foreach (var lost in (string[])["-20", "-50"])
            Game.RunUntil(() => Result.UI.Canvas.GetAllBelow<Label>().Any(label => label.Text.ToString() == lost));

        journey.ClickWhenReady("continue");
        Game.RunUntil(() => AtHub);
        Assert.False(Result.DefeatedNPC);
    }

    [Fact]
    public void An_awaited_defeat_leaves_no_fallen_companion_to_the_next_one()
    {
        StoryPrefs.SetBool(BattleFlags.AwaitingDefeat, true);
        Fight();
        // Set by hand, without anyone falling. An awaited defeat takes the path of a victory, and
        // the flag has to be cleared on that path as well.
        Result.DefeatedNPC = true;
        EndWith(Battle.FightersLeft);
        Assert.False(Result.DefeatedNPC);
    }

    [Fact]
    public void The_cup_goes_to_a_monster_that_still_stands()
    {
        GroundCombatManager.Start(new BattleRecipe(
            new("ENEMY-LEFTOVERS", 1, FormationTile.FRONT_TOP), new(Raider, 1, FormationTile.FRONT_CENTER)));
        Game.RunUntil(() => Battle.AwaitsOrder);
        // The first monster in the list falls before the heroes do. Taking simply the first one as
        // the winner would name the wrong monster.
        Battle.FightersRight[0].HP = 0;
        EndWith(Battle.FightersLeft);
        Assert.Equal(Raider, Result.WinnerID);
    }

    [Fact]
    public void Mila_outlasts_blows_that_pass_her_shield_and_would_fell_any_hero()
    {
        CharacterManager.Instance.AddNPCToParty("PARTY-USHERIFF", MissionGroup.MainQuest);
        Fight();
        var mila = Battle.FightersLeft.OfType<FighterNPC>().Single();
        // Twice the HP of the strongest hero, so the blow would be deadly for each of them.
        var blow = Battle.FightersLeft.OfType<FighterCharacter>().Max(hero => hero.Attributes.MaxHP) * 2;
        HitPastTheShield(mila, blow);
        Game.RunUntil(() => !Battle.AttackCommand.IsDealingDamage);
        // The lower bound says that she lives; the upper one says that the whole blow reached her
        // HP and the shield held nothing back.
        Assert.InRange(mila.HP, 1, mila.Attributes.MaxHP - blow);
    }

    [Theory]
    [InlineData(false, 100 - 15)]
    [InlineData(true, 100)]
    public void With_all_heroes_down_a_companion_has_one_last_turn(bool wins, int reputation)
    {
        ReputationManager.Instance.UpdateReputation(100, showVisualUpdate: false);
        CharacterManager.Instance.AddNPCToParty("PARTY-LUTZ", MissionGroup.SideQuest);
        // Above level 1, Fight also takes the enemy's behaviour away, so that the companion's turn
        // decides the outcome. At level 30 the enemy is meant to withstand a single attack.
        Fight(level: 30);
        var enemy = Battle.FightersRight[0];
        var companion = Battle.FightersLeft[^1];
        // Attack is the only entry, so the companion has nothing else to choose.
        companion.Behaviour = new(new() { entries = [new() { command = FighterBehaviourBase.Kind.Attack, weight = 1 }] });
        // With 1 HP, no shield and no dodging, the first hit fells the enemy.
        if (wins) (enemy.HP, enemy.Shield, enemy.Attributes.DodgeBase) = (1, 0, 0);
        var fellAt = Game.World.Clock.Time;

        foreach (var hero in Journey.Heroes) hero.HP = 0;
        Battle.FinishCommand();
        Game.RunUntil(() => Result.UI.IsOpen);

        // The lower limit leaves time for the last turn to be seen, the upper one keeps the battle
        // from dragging on.
        Assert.InRange(Game.World.Clock.Time - fellAt, 2, 8);
        Assert.Equal(wins, Result.Result == ResultType.Victory);
        Assert.All(Journey.Heroes, hero => Assert.Equal(wins ? 1 : 0, hero.HP));
        // In the victory each hero is brought back to 1 HP for 10 reputation, so four of them
        // leave 60. In the defeat nobody is brought back, and 85 remain.
        Assert.Equal(reputation - (wins ? 10 * Journey.Heroes.Count : 0), Journey.Campaign.Reputation);
    }

    [Theory]
    [InlineData("ENEMY-CASSEROLE", "", "Planet Boss Combat")]
    [InlineData("ENEMY-CASSEROLE", "Whispered Combat", "")]     // a story has started that itself
    [InlineData(Raider, "", "Planet Generic Combat")]
    public void A_boss_has_music_of_its_own_unless_a_story_has_brought_some(string enemy, string brought, string chosen)
    {
        // The override has to be in place before the battle starts. An empty result means that the
        // battle has chosen no playlist of its own and leaves the story's music alone.
        Battle.Audio.OverridePlaylist = brought;
        GroundCombatManager.Start(new BattleRecipe([new(enemy, 1, FormationTile.FRONT_TOP)]));
        Game.RunUntil(() => Battle.AwaitsOrder);
        Assert.Equal(chosen, Battle.Audio.CurrentPlaylist);
    }

    [Fact]
    public void A_place_with_battle_music_of_its_own_plays_it()
    {
        TravelTo("planet");
        var place = PlanetaryTravelManager.Instance.Gates.OfType<ScenaryGate>().First();
        place.CombatMusicId = "Planet Boss Combat";
        // The fight takes place where CurrentCityId points, so the gate that was given the music
        // has to be made the current place first.
        GameManager.Instance.CurrentCityId = place.GateName;
        Fight();
        Assert.Equal("Planet Boss Combat", Battle.Audio.CurrentPlaylist);
    }

    /// <summary>
    /// The calls add to the same loot without clearing it. At 1.125 on average, a hundred of them
    /// give about 112 entries, and the wide limits allow for chance.
    /// </summary>
    [Theory]
    [InlineData("TANTON", 70, 155)]         // 1.125 on average
    [InlineData("DERRANON", 0, 0)]
    public void What_a_mission_collects_can_be_among_the_loot_at_its_place(string gate, int least, int most)
    {
        Journey.Campaign.MainMission = null;
        Journey.Campaign.SideMission = new()
        {
            Group = MissionGroup.SideQuest,
            Type = MissionType.Collect,
            ItemToCollect = "ITM-Soup",
            TargetLocations = [new("TANTON")],
        };
        GameManager.Instance.CurrentGateId = gate;

        for (var battle = 0; battle < 100; battle++) Result.CheckforCollectMissionItems();

        Assert.InRange(Result.Loot.Count, least, most);
        // The action on closing is registered only if something was found, so both answers have to
        // agree.
        Assert.Equal((most > 0, most > 0), (Result.CollectItensFound, Result.OnCloseAction.Handlers.Length > 0));
    }

    [Fact]
    public void A_picked_fight_strikes_the_beaten_off_the_mission_and_leads_back_to_the_hub()
    {
        TravelTo("planet");
        var here = GameManager.Instance;
        // Three raiders are wanted at the very place where the party stands; the mission is kept
        // to see how many are left on it.
        var mission = Journey.Campaign.SideMission = new()
        {
            Group = MissionGroup.SideQuest,
            TargetLocations = [new(here.CurrentGateId, here.CurrentCityId)],
            EnemiesToDefeat = [.. Enumerable.Range(0, 3).Select(_ => new EnemyInfo { EnemyId = Raider, EnemyLevel = 1 })],
        };
        HUBManager.Open(HUB.Land);
        StoryPrefs.SetBool(HubFlags.AfterFirstQuest, false);        // only the wanted are on offer
        HUBManager.Instance.RightHUBTable["combat"].Action();
        journey.ClickWhenReady("GENERAL-ADD");
        // Removing the only monster has to lock the start of the fight again.
        GroundCombatSetupManager.Instance.RemoveFighterID(Raider);
        Assert.False(Player.CanClick("GENERAL-FIGHT"));
        // All places are filled, which locks adding, and then all but two are emptied. Two raiders
        // fight, on two different tiles, and after the victory one of the three is still wanted.
        for (var i = 0; i < SetupRules.Places; i++) Player.Click("GENERAL-ADD");
        Assert.False(Player.CanClick("GENERAL-ADD"));
        for (var i = 0; i < SetupRules.Places - 2; i++) Player.Click("place 1");
        Player.Click("GENERAL-FIGHT");

        Game.RunUntil(() => Battle.AwaitsOrder);
        Assert.Equal(2, Battle.FightersRight.Select(enemy => enemy.Formation).Distinct().Count());
        EndWith(Battle.FightersRight);
        ReadToTheHub();
        Assert.Single(mission.EnemiesToDefeat);
    }

    [Fact]
    public void Two_heroes_swap_places_on_the_formation_screen()
    {
        var (first, second) = (Journey.Heroes[0], Journey.Heroes[1]);
        var before = (first.Formation, second.Formation);
        HUBManager.Open(HUB.Bridge);
        FormationManager.Open();
        Player.Wait(1);
        // The first click picks a hero, the second names the one to swap with. The way back is
        // locked while they move, which is why it is waited for afterwards.
        Player.Click(Battle.FighterOn(first.Chair)!.Sprite.Figure);
        Player.Click(Battle.FighterOn(second.Chair)!.Sprite.Figure);
        Assert.False(Player.CanClick("GENERAL-BACK_TO_BRIDGE"));

        journey.ClickWhenReady("GENERAL-BACK_TO_BRIDGE");
        Assert.Equal(before, (second.Formation, first.Formation));
        Game.RunUntil(() => AtHub);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_sits_down_late_keeps_a_tile_of_their_own(bool inBattle)
    {
        CharacterManager.Instance.RemoveCharacterByChair(ChairTable.CHAIR_4);
        if (inBattle) Fight();
        else FormationManager.Open();
        Player.Wait(1);
        Player.Click("monitor 4");
        Player.Type("Ada");
        Player.Press(Key.Enter);
        Player.Wait(1);
        // Someone who sits down during a battle gets no fighter in it, so three stand there; on
        // the formation screen the fourth appears at once.
        Assert.Equal(inBattle ? 3 : 4, Battle.FightersLeft.Count);

        var mover = Battle.CurrentFighter ?? Battle.FightersLeft[0];
        var late = Journey.Heroes[^1];
        // During the battle, Find returns null for the late hero. The mover is still sent to that
        // hero's tile, and the two must not end up sharing it.
        Battle.Run(Battle.FormationCommand.ChangeFormation(mover, Battle.FightersLeft.Find(fighter => fighter.Character == late),
            late.Formation, finishCommand: false));
        Assert.Equal(4, Journey.Heroes.Select(hero => hero.Formation).Distinct().Count());
    }

    /// <summary>
    /// The stages build on each other: a planet is reached by way of space, while the dungeon has
    /// an entrance of its own. A name that is not listed here is treated like "planet".
    /// </summary>
    void TravelTo(string where)
    {
        if (where == "nowhere") return;
        Flying.Set(HubFlags.AfterFirstQuest, TravelFlags.SpaceTutorial, TravelFlags.PlanetaryTutorial, TravelFlags.DungeonExplained);
        if (where == "dungeon")
        {
            journey.EnterShuttle();
            return;
        }
        SpaceTravelManager.Instance.Open(SpaceTravelManager.Instance.DefaultModule, "TANTON");
        // Laid hexes are not enough: the landing that may follow starts from the gate in orbit, so
        // that one is awaited too.
        Game.RunUntil(() => SpaceTravelManager.Instance is { HexGenerator.IsLaid: true, IsLoadingModule: false }
            && HUBManager.OrbitedGate != null);
        if (where == "space") return;
        HUBManager.Instance.OnStartPlanetLand();
        Game.RunUntil(() => PlanetaryTravelManager.Instance is { HexGenerator.IsLaid: true, IsLoadingModule: false });
        Player.Wait(1);
    }

    void Fight(int level = 1)
    {
        GroundCombatManager.Start(new BattleRecipe(new EnemyRecipe(Raider, level, FormationTile.FRONT_CENTER)));
        // Waits in two stages, because a strong enemy has to lose its behaviour after it has been
        // created and before the battle goes on to the first order.
        Game.RunUntil(() => Battle.IsInCombat);
        if (level > 1) Battle.FightersRight[0].Behaviour = null;
        Game.RunUntil(() => Battle.AwaitsOrder);
    }

    /// <summary>
    /// Only starts the damage and returns at once, so callers have to run the game until it has
    /// taken effect. It needs a current fighter as the attacker and therefore a battle under way.
    /// </summary>
    static void HitPastTheShield(Fighter victim, int damage) => Battle.Run(Battle.AttackCommand.Damage(
        Battle.CurrentFighter!, damage, victim.CombatID,
        piercingDamage: true, chanceCritical: false, criticalDamage: false, doFighterEvent: false));

    /// <summary>Lets one side fall, and clicks the result away.</summary>
    void EndWith(List<Fighter> losers)
    {
        foreach (var loser in losers) loser.HP = 0;
        // HP alone does not end the battle; finishing the command makes it look at who still
        // stands. That is why the battle should be awaiting an order when this is called.
        Battle.FinishCommand();
        journey.ClickWhenReady("continue");
    }

    /// <summary>
    /// The condition also does the work: each time it is checked it presses once if a story or the
    /// loot is open. A story may start over the hub, so being there is not enough.
    /// </summary>
    void ReadToTheHub() => Game.RunUntil(() =>
    {
        if (StoryManager.Instance.HasStoryPlaying || LootManager.Instance.UI.IsOpen) Player.Press();
        return AtHub && !StoryManager.Instance.HasStoryPlaying;
    });
}
