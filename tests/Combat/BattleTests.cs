/*
 * Plays whole battles in a headless game through BattleTable, giving orders by clicks and keys and
 * reading the outcome from the fighters and the battle manager. Most tests start from Duel, which
 * returns in the hero's turn with both raiders passive; they then set the few values that matter,
 * such as health or dodge chance, and let game time run until the next order is due. With a single
 * hero, the round number tells whether an action has cost the turn. Each test disposes of its own
 * table, since the managers are reached through shared instances.
 */
using Engine.Ui;
using static FormationTile;

namespace Tests;

/// <summary>Battles as a player fights them, with the mouse and the number keys.</summary>
[Trait("Speed", "slow")]
public sealed class BattleTests
{
    const string Burger = "ITM-Rat_Burger";

    static EnemyRecipe Raider(FormationTile tile) => new(EnemyIdsInCode.Raider, 1, tile);

    /// <summary>One hero, on the front centre tile, against two raiders in one line who do nothing.</summary>
    static BattleTable Duel(Classes trade = Classes.Engineer, RoleplayerType type = RoleplayerType.Romantic)
    {
        var table = new BattleTable(1, SampleHeroes.Make("Ada", Chairs.All[1], FRONT_CENTER, type, trade, level: 10));
        // Both stand in the top line, so the first covers the second.
        table.Start(Raider(FRONT_TOP), Raider(BACK_TOP));
        // Only possible after Start, since it works on the enemies that are on the field.
        table.Pacify();
        table.AwaitTurn();
        return table;
    }

    /// <summary>
    /// Series answers null when all went well; anything else fails the test.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_battle_hangs_whatever_is_pressed(ulong series) => Assert.Null(BattleSoak.Series(series));

    [Fact]
    public void A_battle_is_won_by_clicking_on_the_enemies()
    {
        using var table = new BattleTable();
        table.Start(Raider(FRONT_TOP), Raider(BACK_TOP));
        Assert.True(AudioManager.Instance.InBattle);

        // Clicks only enemies that can be selected, so the covered raider's turn comes once it can
        // be reached.
        table.FightItOut();

        Assert.True(table.Battle.Result is { PlayerWin: true, TotalExperience: > 0, TotalCredits: > 0 });
        Assert.IsType<ResultManager>(GameManager.Instance.ActiveManager);
        Assert.False(AudioManager.Instance.InBattle);
    }

    [Theory]
    [InlineData(Races.Human)]
    [InlineData(Races.Simian)]
    [InlineData(Races.Reptilian)]
    public void A_shot_hurts_when_it_arrives_whatever_passive_skills_answer_it(Races race)
    {
        using var table = new BattleTable(1,
            SampleHeroes.Make("Ada", Chairs.All[1], FRONT_CENTER, RoleplayerType.Romantic, Classes.Gadgeteer, race, level: 10));
        table.Start(Raider(FRONT_TOP));
        table.Pacify();
        table.AwaitTurn();
        var target = table.Battle.FightersRight[0];
        // No dodge, or the wait for the shield to drop might outlast this shot.
        target.Attributes.DodgeBase = 0;
        var shield = target.Shield;
        var clicked = table.World.Clock.Time;

        table.Click(target);
        table.Game.RunUntil(() => target.Shield < shield);
        // Game time, not real time: damage dealt at the click itself would give about 0 and fail
        // the lower bound.
        Assert.InRange(table.World.Clock.Time - clicked, .7, .9);
    }

    /// <summary>The heroes begin. The second time it has had its turn, so the rest of the table comes first.</summary>
    [Theory]
    [InlineData("ENEMY-BACKLOG_1")]
    [InlineData("ENEMY-BACKLOG_2", 2, 4)]
    public void A_Backlog_may_get_up_again_and_act_once_a_round_and_when_it_stays_down_its_files_run_away(string id, params int[] partsLeft)
    {
        using var table = new BattleTable();
        var battle = table.Battle;
        // Done before Start, so that the heroes' initiative puts them ahead of the enemies when
        // the order is made.
        foreach (var hero in CharacterManager.Instance.MainCharacters)
            hero.ChangeExtraAttributes(new() { InitiativeMin = 50, InitiativeMax = 50 }, 1);
        table.Start(new(id, 5, FRONT_TOP), new("ENEMY-FILE", 5, FRONT_CENTER), new("ENEMY-FILE", 5, BACK_BOTTOM));
        table.Pacify();
        table.AwaitTurn();
        var (backlog, file) = (battle.FightersRight[0], battle.FightersRight[1]);
        backlog.Attributes.DodgeBase = 0;
        // The file takes the blows of the heroes who are only passing their turns, and must
        // survive them.
        file.Attributes.MaxHP = file.HP = 999;
        // The parts are divisors of the full health: ENEMY-BACKLOG_2 rises with a half, then with
        // a quarter. It acts in round 1 after the first fall. Felled again in that round, it has
        // already acted, so it comes up in round 2. ENEMY-BACKLOG_1 has no parts and skips the
        // loop.
        foreach (var (fall, part) in partsLeft.Index())
        {
            Fell();
            while (AwaitsOrderBeforeIt()) table.Click(file);
            Assert.Equal((backlog, backlog.Attributes.MaxHP / part, fall + 1), (battle.CurrentFighter, backlog.HP, battle.Round));
            table.AwaitTurn();
        }

        Fell();
        // The files still have health, yet no further order is asked for: the battle ends with the
        // Backlog.
        Assert.Null(table.AwaitTurn());
        Assert.True(table.Battle.Result.PlayerWin);

        // With 1 health left and no dodge, a single click is enough.
        void Fell()
        {
            backlog.HP = 1;
            table.Click(backlog);
        }

        // AwaitTurn would run past the Backlog's own turn, so this also stops there. True means
        // that a hero has to be answered first.
        bool AwaitsOrderBeforeIt()
        {
            table.Game.RunUntil(() => battle.AwaitsOrder || battle.CurrentFighter == backlog);
            return battle.AwaitsOrder;
        }
    }

    [Fact]
    public void Mila_sends_nobody_to_the_end_of_the_queue_who_would_not_go()
    {
        using var table = new BattleTable();
        table.Start(new("ENEMY-BACKLOG_2", 5, FRONT_TOP), new("ENEMY-FILE", 5, FRONT_CENTER));
        // A copy, as CastCheck takes the list by reference and strikes out those the skill may not
        // touch.
        var targets = table.Battle.FightersRight.ToList();
        Skill.Template("TagSystem/EnemySkills/SKILL-PARTY-USHERIFF")!.CastCheck(ref targets);
        Assert.Equal(["ENEMY-FILE"], targets.Select(target => target.ID));
    }

    [Theory]
    [InlineData(Classes.Engineer, false)]
    [InlineData(Classes.Sniper, true)]
    public void Only_shots_reach_the_covered(Classes trade, bool reaches)
    {
        using var table = Duel(trade);
        table.Click(table.Battle.FightersRight[1]);
        // A refused click leaves the order open, so AwaitsOrder tells whether the attack was
        // accepted.
        Assert.Equal(reaches, !table.Battle.AwaitsOrder);
    }

    [Theory]
    [InlineData(RoleplayerType.Romantic, 2)]
    [InlineData(RoleplayerType.Thinker, 1)]
    public void Changing_the_tile_costs_everybody_but_the_Thinker_the_turn(RoleplayerType type, int round)
    {
        using var table = Duel(type: type);
        var hero = table.Battle.CurrentFighter!;
        var damage = hero.Attributes.DamageMax;

        // Keys 6 and 2 lead to the choice of a tile, which is then clicked.
        table.Player.Press(Key.Num6);
        table.Player.Press(Key.Num2);
        table.Player.Click("tile BACK_BOTTOM");
        table.AwaitTurn();

        // The new tile is kept in the character and in the saved player data, and both must agree.
        Assert.Equal((BACK_BOTTOM, BACK_BOTTOM),
            (hero.Character!.Formation, GameManager.Instance.SlotData.PlayerData.SelectedFormationTile));
        // The attributes follow the tile at once: the back row lowers the maximum damage.
        Assert.True(hero.Attributes.DamageMax < damage);
        // The Romantic is next asked in round 2, while the Thinker still has the order of round 1.
        Assert.Equal(round, table.Battle.Round);
    }

    [Fact]
    public void Who_waits_comes_again_without_a_second_recovery()
    {
        using var table = Duel();
        var hero = table.Battle.CurrentFighter!;
        // An empty shield makes any recovery visible: were waiting to count as a new turn, it
        // would be above 0 when the hero is asked again.
        hero.Shield = 0;

        table.Player.Press(Key.Num6);
        table.Player.Press(Key.Num3);

        Assert.Equal((hero, 0), (table.AwaitTurn(), hero.Shield));
    }

    [Fact]
    public void A_flight_that_is_called_off_leaves_the_turn_as_it_was()
    {
        using var table = Duel();
        table.Player.Press(Key.Num6);
        table.Player.Press(Key.Num4);
        table.Player.Wait(.5);
        // The first Escape closes only the question; the menu below it stays open until the second
        // one, which brings back the attack.
        table.Player.Press(Key.Escape);
        Assert.False(MessageBoxManager.Instance.IsOpen);
        table.Player.Wait(.5);

        Assert.False(table.Battle.FightersRight[0].Selectable);
        table.Click(table.Battle.FightersRight[0]);        // no command is chosen: nothing happens, and nothing is blocked
        table.Player.Press(Key.Escape);
        table.Click(table.Battle.FightersRight[0]);

        Assert.Equal((CombatCommand.ATTACK, false), (table.Battle.CombatCommand, table.Battle.AwaitsOrder));
    }

    [Theory]
    [InlineData("ITM-Pepper", 2)]
    [InlineData(Burger, 0)]         // for one of the party: nobody is marked before the mouse is there
    public void An_item_for_all_marks_them_before_anybody_is_pointed_at(string item, int marked)
    {
        using var table = Duel();
        InventoryManager.Instance.AddItemToInventory(item, 1);
        table.Player.Press(Key.Num7);
        InventoryListManager.Instance.OnSelectItem(item);
        table.Player.Wait(.5);
        // Pepper aims at both raiders as soon as it is chosen, before the mouse has moved.
        Assert.Equal(marked, table.Battle.FightersRight.Count(foe => foe.IsAimedAt));
    }

    [Fact]
    public void One_item_a_turn_is_free_and_comes_back_after_a_flight()
    {
        using var table = Duel();
        var hero = table.Battle.CurrentFighter!;
        var bag = InventoryManager.Instance;
        bag.AddItemToInventory(Burger, 2);
        // UpdateCredits takes a change, not a total, so the difference brings the purse to exactly
        // 95.
        bag.UpdateCredits(95 - bag.Credits);
        hero.HP = 1;

        table.Player.Press(Key.Num7);
        InventoryListManager.Instance.OnSelectItem(Burger);
        table.Player.Wait(.5);
        table.Click(hero);
        table.AwaitTurn();
        // Still round 1: eating one of the two burgers has not cost the turn, but the item command
        // is now closed.
        Assert.Equal((1, 1, true), (table.Battle.Round, bag.GetItemQuantityFromInventory(Burger), hero.HP > 1));
        Assert.False(table.Player.CanClick("command ITEM"));

        hero.Character!.BaseAttributes.Sense = 20;
        table.Player.Click("command STRATEGY");
        table.Player.Click("command FLEE");
        table.Player.Wait(.5);
        table.Player.Click("GENERAL-OK");
        Assert.Null(table.AwaitTurn());
        // The flight gives the eaten burger back, 1 + 1 = 2, and takes 10 of the 95 credits.
        Assert.Equal((2, 85), (bag.GetItemQuantityFromInventory(Burger), bag.Credits));
    }

    [Fact]
    public void Team_work_lasts_until_the_next_attack_of_a_hero()
    {
        using var table = new BattleTable();
        table.Start(new EnemyRecipe(EnemyIdsInCode.Raider, 20, FRONT_TOP));
        table.Pacify();
        var helper = table.AwaitTurn()!;

        table.Player.Click("command TEAM_WORK");
        table.AwaitTurn();
        // The helper holds the pose during the next hero's turn, until that hero attacks.
        Assert.Equal("Together", helper.SpriteAnimation.Animator.CurrentState().State);
        table.Click(table.Battle.FightersRight[0]);
        // Long enough for the helper to join in, short enough to find the attack still playing.
        table.Player.Wait(.1);

        Assert.Equal(("Attack", false), (helper.SpriteAnimation.Animator.CurrentState().State, helper.TeamWork));
    }

    [Fact]
    public void A_confused_hero_is_not_asked()
    {
        using var table = Duel();
        var hero = table.Battle.CurrentFighter!;
        // The confusion has one turn to run and takes up round 2, so the hero is not asked for an
        // order before round 3.
        var confusion = Status.Template("Status/Status-Confusion")!.PlaceOn(hero, table.Battle.FightersRight[0]);
        (confusion.Turns, confusion.RollAttriubtes) = (1, []);

        table.Battle.FinishCommand();
        table.Game.RunUntil(() => table.Battle.Round == 2);
        table.AwaitTurn();

        Assert.Equal(3, table.Battle.Round);
    }

    [Fact]
    public void Nobody_waits_for_the_turns_of_the_fallen()
    {
        // Two fallen enemies may add no more than a tenth of a second to a round.
        Assert.Equal(SecondsOfARound(Raider(FRONT_TOP)), SecondsOfARound(Raider(FRONT_TOP), Raider(BACK_TOP), Raider(BACK_BOTTOM)), 0.1);

        static double SecondsOfARound(params EnemyRecipe[] enemies)
        {
            using var table = new BattleTable(
                1, SampleHeroes.Make("Ada", Chairs.All[1], FRONT_CENTER, RoleplayerType.Romantic, Classes.Engineer));
            table.Start(enemies);
            table.Pacify();
            table.AwaitTurn();
            foreach (var fallen in table.Battle.FightersRight.Skip(1)) fallen.HP = 0;
            // Only the second turn is measured, because clearing away the fallen takes time in the
            // first.
            double[] turns = [PassTurn(table), PassTurn(table)];        // in the first they are cleared away
            return turns[1];
        }

        static double PassTurn(BattleTable table)
        {
            var begin = table.World.Clock.Time;
            table.Battle.FinishCommand();
            // Part of both measurements, so it cancels out in the comparison.
            table.Game.Pass(0.2);
            table.AwaitTurn();
            return table.World.Clock.Time - begin;
        }
    }

    [Fact]
    public void The_battle_waits_for_a_story_and_goes_on_after_it()
    {
        using var table = new BattleTable();
        var told = 0;
        // Must be added before the start, as it is due in turn 1.
        table.Battle.CombatActions.Add(new(1, _ => told++, "story"));
        table.Start(Raider(FRONT_TOP));
        table.Game.Pass(10);
        // Ten seconds on, the story has been called once and nobody has the turn; only
        // ContinueAction lets the battle proceed.
        Assert.Equal((1, GroundCombatManager.Nobody), (told, table.Battle.CurrentFighterID));

        table.Battle.ContinueAction();
        table.FightItOut();
        Assert.Equal(1, told);
    }

    [Fact]
    public void An_achievement_heals_nobody_in_the_middle_of_a_battle()
    {
        using var table = Duel(type: RoleplayerType.Achiever);
        // At 1 health, even the slightest healing would show.
        table.Battle.CurrentFighter!.HP = 1;
        AchievementsManager.Instance.UpdateAchievementValue("masterofdamage", -1);
        Assert.Equal(1, table.Battle.CurrentFighter.HP);
    }

    [Fact]
    public void The_passive_skills_of_a_hero_who_hits_back_look_at_the_attacker()
    {
        using var table = Duel(type: RoleplayerType.Showoff);
        var battle = table.Battle;
        var hero = table.Battle.CurrentFighter!;
        var enemy = table.Battle.FightersRight[0];
        Fighter? lookedAt = null;
        // Notes the first target seen during one of the hero's events and returns an empty
        // sequence, so that it does not hold up the battle.
        hero.OnFighterEventCollection.Add(_ =>
        {
            lookedAt ??= battle.CurrentTarget;
            return Enumerable.Empty<Engine.Time.Wait>().GetEnumerator();
        });
        (enemy.Attributes.DodgeBase, enemy.Attributes.DamageMin, enemy.Attributes.DamageMax) = (0, 0, 0);
        // Duel has taken the enemy's behaviour away; to be hit back at, it needs one that attacks.
        // Its damage of 0 keeps the hero alive however many turns that takes.
        enemy.Behaviour = new(new() { entries = [new() { command = FighterBehaviourBase.Kind.Attack, weight = 1 }] });
        table.World.Clock.TimeScale = 8;

        // The hero does not hit back every time, so the turns repeat until it has happened, with
        // 100 as the limit.
        for (var turn = 0; turn < 100 && lookedAt == null; turn++)
        {
            battle.FinishCommand();
            table.AwaitTurn();
        }

        Assert.Same(enemy, lookedAt);
    }

    [Fact]
    public void An_entry_without_a_command_falls_through_to_the_one_that_it_names()
    {
        using var table = Duel();
        var enemy = table.Battle.FightersRight[0];
        // The back row is left without a living enemy, so the first raider can retreat there.
        table.Battle.FightersRight[1].HP = 0;
        FighterBehaviourBase retreat = new()
        {
            command = FighterBehaviourBase.Kind.Formation,
            formationTileTarget = FighterBehaviourFormationCommand.FormationTileTarget.BackRow,
        };
        // FailureCommand is an index into the entries, counted from 0: the first entry has nothing
        // to carry out and hands over to entry 1, the retreat.
        enemy.Behaviour = new(new() { entries = [new() { weight = 1, FailureCommand = 1 }, retreat] });

        table.Battle.FinishCommand();
        table.AwaitTurn();

        Assert.True(enemy.Formation.IsBack());
    }

    [Fact]
    public void An_item_for_one_target_hits_the_chosen_friend_and_not_the_enemy_on_the_same_tile()
    {
        using var table = Duel();
        var hero = table.Battle.CurrentFighter!;
        // Hero and raider now share a tile name on opposite sides; a search by tile alone would
        // find both.
        hero.Formation = FRONT_TOP;
        Assert.Equal([hero], ItemTagDamage.CheckTarget(SkillTargetType.Target, hero));
    }

    [Theory]
    [InlineData(69, 499, 0)]
    [InlineData(70, 499, 1)]
    [InlineData(69, 500, 1)]
    public void A_high_critical_chance_and_a_huge_critical_hit_are_achievements(int chance, int damage, int earned)
    {
        using var table = Duel();
        var values = table.Battle.CurrentFighter!.Attributes;
        var enemy = table.Battle.FightersRight[0];
        // Compared as a difference, so achievements earned earlier do not matter.
        var before = AchievementsManager.Instance.TotalAchievementsUnlocked;
        values.CriticalBase = chance;
        values.CriticalDamage = damage;
        enemy.Attributes.DodgeBase = 0;
        // Forces the critical hit, so that the damage limit does not hang on a roll. The limits
        // are inclusive: 70 and 500 earn one, 69 and 499 nothing.
        table.Battle.AttackCommand.CriticalDamage = true;

        table.Click(enemy);
        table.AwaitTurn();

        Assert.Equal(before + earned, AchievementsManager.Instance.TotalAchievementsUnlocked);
    }

    /// <summary>Also if the next one comes while they still hold their breath.</summary>
    [Fact]
    public void After_heavy_blows_everybody_is_back_on_their_tile_and_moves_as_before()
    {
        using var table = Duel();
        SpriteCombatAnimator hero = table.Battle.FightersLeft[0].SpriteAnimation, enemy = table.Battle.FightersRight[0].SpriteAnimation;
        enemy.TakeHeavyBlow(hero);
        table.World.Pass(.12);
        // Both figures are frozen at speed 0, and the one hit has been pushed off its tile.
        Assert.Equal((0, 0), (hero.Animator.Speed, enemy.Animator.Speed));
        Assert.True(enemy.Owner.Position.X > 5);

        // The second blow falls into the freeze. If it took the speed 0 or the shifted position of
        // that moment as normal, the figures would be put back to those and stay wrong.
        hero.TakeHeavyBlow(enemy);
        table.World.Pass(1);
        Assert.All([hero, enemy], figure => Assert.Equal((1, 0), (figure.Animator.Speed, figure.Owner.Position.X)));
    }

    [Fact]
    public void A_missing_enemy_has_a_stand_in()
    {
        using var table = new BattleTable();
        table.Game.Announce("ENEMY-NOBODY");
        table.Start(new("ENEMY-NOBODY", 1, FRONT_TOP), new(EnemyIdsInCode.Minion, 1, BACK_TOP), new("ENEMY-LAWN", 1, BACK_BOTTOM));

        // Both the unknown id and the Minion are replaced on the tile asked for. ENEMY-LAWN keeps
        // its id but stands in front, in a line where nobody else was placed; the one behind
        // FRONT_TOP stays back.
        Assert.Equal([(EnemyIdsInCode.Fallback, FRONT_TOP), (EnemyIdsInCode.Fallback, BACK_TOP), ("ENEMY-LAWN", FRONT_BOTTOM)],
            table.Battle.FightersRight.Select(enemy => (enemy.ID, enemy.Formation)));
    }
}
