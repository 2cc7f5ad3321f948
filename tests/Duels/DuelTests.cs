/*
 * Plays duels through the real buttons and checks prices, buffs, items, endings, ship models,
 * tooltips and the story around them. A test opens a duel on the shared table, rolls, often with a
 * forced charge, and then clicks and lets game time pass. Ship values are also written directly to
 * reach a situation quickly. What a click does at once is asserted before any waiting, and what
 * needs shots to land or a turn to pass is asserted after it.
 */
using Engine.Audio;
using Engine.Content;
using Engine.Ui;
using static Orvane.Inventory.ItemRules;
using static Orvane.SpaceBattle.SpaceshipDice;
using static Tests.DuelTable;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class DuelTests : IDisposable
{
    const string EndTurn = "SPACE_BATTLE-END_TURN";

    /// <summary>
    /// xUnit creates the class anew for each test case, so no case sees the game of another.
    /// </summary>
    readonly DuelTable table = new();

    Player Player => table.Player;

    /// <summary>
    /// Tiles are the commands here; the button that ends the turn can be clicked after a roll too,
    /// but is not listed.
    /// </summary>
    static string[] Live => [.. LiveButtons.OfType<Tile>().Select(button => button.Name)];

    public void Dispose() => table.Dispose();

    [Fact]
    public void Commands_are_paid_at_once_and_get_dearer_until_the_next_turn()
    {
        Begin(D6, D4);
        Assert.Equal(["ship die"], LiveButtons.Select(button => button.Name));
        // A D4 hull of 48 would not survive three attacks, and the duel would end before the
        // prices are checked.
        Theirs.HP.Current = Theirs.HP.Max = 5000;
        table.Roll(charge: 9);
        Assert.Equal(["Repair", "BaseAttack", "BuffAttack"], Live);     // a D6 has no more

        // Without evasion all three volleys hit, which the damage range below relies on.
        Theirs.Evade.Current = 0;
        Player.Click("BaseAttack");
        Player.Press(Key.Num2);
        // The key fires the second attack. The two cost 1 and 2, so 9 becomes 6, while the hull is
        // still whole because the shots are under way.
        Assert.Equal((6, 5000), (Ours.Charge.Current, Theirs.HP.Current));
        Player.Click("BaseAttack");
        Player.Click("Repair");
        // The third attack costs 3 and the repair 2, which leaves 1. Repairing a full hull must
        // not lift it above its maximum.
        Assert.Equal((1, Ours.HP.Max), (Ours.Charge.Current, Ours.HP.Current));
        Assert.Empty(Live);
        Player.Wait(1.2);
        Assert.InRange(5000 - Theirs.HP.Current, 3 * Ours.Damage.Min, 3 * Ours.Damage.Max);

        Player.Click(EndTurn);
        table.Game.RunUntil(() => Player.CanClick("ship die"));
        // The unspent charge is carried into the next turn, while the price of the attack is back
        // at 1.
        Assert.Equal((1, 1), (Ours.Charge.Current, Duel.PlayerSpaceship.Commands.SkillCommandBaseAttack.CurrentValue));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_volley_bursts_where_it_was_fired_at_whatever_is_fired_after_it(bool evaded)
    {
        var ear = new Ear();
        var sounds = table.Journey.World.Get<Sounds>();
        Begin(D6, D4);
        table.Roll();
        // The ear is attached after the roll, so it hears the volley and not the die.
        sounds.Output = ear;
        var (ship, target) = (Duel.PlayerSpaceship.SpaceshipScene, Duel.EnemySpaceship.SpaceshipScene);
        target.ShieldBlock = evaded;
        ship.BaseAttack();
        ship.Run(ship.ExecuteCommand());
        // Flipped before any time passes, so the volley is still on its way. It must burst by the
        // value it was fired with.
        target.ShieldBlock = !evaded;       // the next command has come out the other way
        Player.Wait(2);
        Assert.Equal((evaded, !evaded), (Heard("ship-shield-hit"), Heard("ship-hull-hit")));

        bool Heard(string file) => ear.Heard.Exists(name => name.StartsWith(file));
    }

    [Fact]
    public void What_a_command_does_is_told_once()
    {
        Begin(D6, D4);
        table.Roll(charge: 9);
        Player.PointAt(Duel.PlayerSpaceship.Panel.ButtonOf(SkillCommand.BaseAttack)!);
        AssertToldOnce(byTooltip: true);
        Player.Press();
        Player.Step();
        AssertToldOnce(byTooltip: false);       // which would hide the shots: now the box tells it

        void AssertToldOnce(bool byTooltip)
        {
            Assert.Equal(byTooltip, InterfaceManager.Instance.Tooltip.IsShown);
            Assert.Single(table.Journey.World.FindAll<Label>(),
                label => label.ActiveInTree && label.Text.ToString() == Texts.Get("SPACE_BATTLE-BASE_ATTACK-TITLE"));
        }
    }

    [Fact]
    public void Missiles_and_shield_last_until_the_own_next_turn()
    {
        Begin(D8, D4);
        table.Roll(charge: 12);
        // Taken before the buffs, as these are the values that must return with the next turn.
        var (damage, evade) = (Ours.Damage.Max, Ours.Evade.Current);
        Player.Click("BuffAttack");
        // Only the ship's own share of the maximum changes, from 38 to 65; the rest stays as it
        // was.
        Assert.Equal(damage - 38 + 65, Ours.Damage.Max);        // the crew's share is not multiplied
        Assert.DoesNotContain("BuffAttack", Live);

        // Leaves room for the repair that comes with the shield, which would otherwise be lost at
        // the full hull.
        Ours.HP.Current = 10;
        Player.Click("BuffDodge");
        Assert.Equal(evade + .27f, Ours.Evade.Current, .0001f);
        Assert.InRange(Ours.HP.Current - 10, 2 * Ours.Repair.Min, 2 * Ours.Repair.Max);

        Player.Click(EndTurn);
        table.Game.RunUntil(() => Player.CanClick("ship die"));
        Assert.Equal((damage, evade), (Ours.Damage.Max, Ours.Evade.Current));
    }

    [Fact]
    public void The_three_items_work_once_a_turn_and_the_reroll_only_first()
    {
        Stock(2);
        Begin(D12, D4);
        // Gives the discharge something to take away.
        Theirs.Charge.Current = 5;
        table.Roll();
        Player.Click(Reroll);
        // The reroll takes back the charge and makes the die clickable again, which the next Roll
        // waits for.
        Assert.Equal(0, Ours.Charge.Current);
        table.Roll(charge: 1);
        Assert.False(Player.CanClick(Reroll));

        Player.Click(BatteryPack);
        Player.Click(Discharge);
        // The battery adds 4 to the charge of 1, and the discharge empties the enemy without
        // touching the party's ship.
        Assert.Equal((5, 0), (Ours.Charge.Current, Theirs.Charge.Current));
        Assert.False(Player.CanClick(BatteryPack) || Player.CanClick(Discharge));

        Player.Click(EndTurn);
        table.Roll();
        Assert.True(Player.CanClick(Reroll));
        var place = Player.Find(EndTurn)!.ScreenBox;
        Player.Click(BatteryPack);
        Player.Wait(.1);
        Assert.Equal(place, Player.Find(EndTurn)!.ScreenBox);       // or a second click on the last battery could end the turn
        // The second battery was the last, so its button disappears. Using it also closes the
        // reroll, although that was open at the start of this turn.
        Assert.False(Player.CanClick(Reroll) || Player.Sees(BatteryPack) || InventoryManager.Instance.HasItem(BatteryPack));
    }

    [Fact]
    public void A_late_doomsday_ends_the_duel_while_the_die_rolls_and_the_result_leads_on()
    {
        var ends = 0;
        Begin(D10, D4, () => ends++);
        table.Roll(charge: 15);
        Player.Click("SpecialAttack");
        Player.Click(EndTurn);
        // Stops the enemy from playing its turn, so that the test decides when the party is next.
        Duel.EnemySpaceship.StopSequences();
        // This wait has to fit the flight of the doomsday device: its hit must fall within the .6
        // after the die is clicked. A change to its speed needs a new number here.
        Player.Wait(5);
        Duel.EnemySpaceship.EndTurn();
        Player.Click("ship die");
        table.Game.RunUntil(() => !Duel.IsFighting, atMost: .6);
        Player.Wait(.1);
        // The rolling sound would go on if the end of the duel did not stop the die.
        Assert.True(table.Game.World.Get<Sounds>().Group("Dice Loop")!.Idle);
        Assert.Contains(table.Game.World.LogBuffer.Lines, line => line.Text.Contains("doomsdaydevice"));

        Duel.OnPlayerDie();     // only the first end counts
        table.ClickOnUntil(() => ends > 0);
        Assert.Equal((ResultType.Victory, 1), (ResultManager.Instance.Result, ends));
        Assert.InRange(InventoryManager.Instance.Credits, 30, 50);
        Assert.True(InventoryManager.Instance.HasItem(BatteryPack));
        // The callback given to Begin must be removed after use, or the next duel would call it
        // too.
        Assert.Empty(Duel.OnEndBattleAction.Handlers);
    }

    [Fact]
    public void A_duel_that_is_broken_off_leaves_nothing_to_the_next()
    {
        Begin(D10, D10, () => Assert.Fail("It never ended."));
        table.Roll(charge: 15);
        Player.Click("BaseAttack");
        Player.Click("SpecialAttack");
        // Long enough for shots to be under way and too short for the duel to end.
        Player.Wait(.3);

        Begin(D10, D10);
        Assert.Null(table.Game.World.Find<ShotMovement>());
        Assert.Empty(Duel.OnEndBattleAction.Handlers);
        Player.Wait(6);
        // Nobody acts in the second duel, so a missing point of hull could only come from the
        // first one's shots.
        Assert.Equal(Theirs.HP.Max, Theirs.HP.Current);
    }

    /// <summary>
    /// Without the rewrite flag the campaign's D6 wins over the D20 given. With it the D20 is
    /// flown, and the campaign keeps it after the duel.
    /// </summary>
    [Theory]
    [InlineData(None, None, false, D4, D4)]     // a new campaign has no die, and hands that to its first pirate
    [InlineData(D6, D20, false, D6, D6)]
    [InlineData(D6, D20, true, D20, D20)]
    public void The_party_flies_the_campaigns_die_unless_the_duel_says_otherwise(
        SpaceshipDice campaign, SpaceshipDice given, bool rewrite, SpaceshipDice flown, SpaceshipDice kept)
    {
        Journey.Campaign.SpaceshipDice = campaign;
        SpaceCombatManager.Open(new()
        {
            SpaceshiepPlayer = { PowerDice = given },
            SpaceshiepEnemy = { PowerDice = campaign },
            RewriteSpaceshipPlayerAttributes = rewrite,
        });
        Assert.Equal((flown, true), (Ours.Dice, Duel.IsFighting));
        GameManager.Instance.EndActiveManager();
        Assert.Equal(kept, Journey.Campaign.SpaceshipDice);
    }

    [Theory]
    [InlineData("", "Final Notice")]
    [InlineData("Quarry_D4", "Stolen Swan")]
    [InlineData("Nothing", "Friendly Reminder")]
    public void The_model_is_found_by_name_die_and_story(string model, string shown)
    {
        table.Game.Announce("no ship model \"Nothing\"");
        // Set before Open, which picks the model. Die and story value are the same for all rows,
        // so the name alone makes the ships differ.
        StoryPrefs.SetInt("quarryLook", 2);
        SpaceCombatManager.Open(new() { EnemySpaceshipPrefab = model, SpaceshiepEnemy = { PowerDice = D12 } });
        Assert.Equal(shown, Duel.Scene.SpaceshipEnemy.ShipName.ToString());
    }

    [Fact]
    public void What_every_button_tells_fits_its_box_in_every_language()
    {
        // Large stocks and the D100 give long numbers, which need the most room in the boxes.
        Stock(99);
        Begin(D100, D100);
        table.Roll();
        Player.Wait(1);
        foreach (var language in TextTables.Languages)
        {
            Texts.Language = language;
            // Goes through all buttons and not just the live ones, since a disabled button has a
            // text as well.
            foreach (var button in Duel.PlayerSpaceship.Panel.Canvas.GetAllBelow<ButtonBase>())
            {
                Player.PointAt(button);
                Player.Wait(.1);
                // Faults about lying outside are passed over; the first other one fails the test
                // with its own text.
                if (LayoutCheck.Run(table.Game.World).Find(fault => !fault.Contains("lies outside")) is { } cut) Assert.Fail(cut);
            }
        }
    }

    [Fact]
    public void The_enemy_pulls_a_full_ships_plug_once()
    {
        Begin(D10, D10);
        var pulled = 0;
        for (var turn = 0; turn < 25; turn++)
        {
            (Ours.Charge.Current, Ours.HP.Current, Theirs.Charge.Current) = (Ours.Charge.Max, Ours.HP.Max, Theirs.Charge.Max);
            Duel.PlayerSpaceship.EndTurn();
            // Read straight after EndTurn with no time passing, so the enemy has to decide within
            // that call.
            if (Ours.Charge.Current == 0) pulled++;
        }
        Assert.Equal(1, pulled);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_foremans_duel_leads_on_to_his_last_step_or_through_the_medbay_to_the_bridge(bool wins)
    {
        StoryPreview.SeatMaster();
        StoryPrefs.SetBool("EP1_A_08_seen", true);
        Journey.Campaign.Reputation = 50;
        Stock(4);
        StoryManager.Instance.StartScriptSkein("EP1_A_08 [GINORMUS_TUTORIAL]");
        table.ClickOnUntil(() => GameManager.Instance.ActiveManager == Duel);
        Duel.OnEnemyDie();      // the hook
        // The staged victory does not finish the story: clicking on leads to a duel that is really
        // fought.
        table.ClickOnUntil(() => Duel.IsFighting);
        Assert.Equal((true, false), (Player.Sees(Reroll), Player.Sees(BatteryPack)));       // not included
        // With one point of hull left and no attacks of its own, the party loses to the first hit.
        if (!wins) Ours.HP.Current = 1;
        table.Game.RunUntil(() =>
        {
            // The order of the names is their priority: roll first, attack while the charge lasts,
            // then end the turn. For a defeat the attack is blanked out and skipped.
            if (StoryManager.Instance.WaitingChatInput) Player.ClickBeside();
            else if (Array.Find(["ship die", wins ? "BaseAttack" : "", EndTurn], name => name != "" && Player.CanClick(name)) is { } next)
                Player.Click(next);
            return !Duel.IsFighting;
        }, atMost: 120);

        // The batteries were not on offer in this duel, so all four must still be there.
        Assert.True(InventoryManager.Instance.HasItem(BatteryPack, 4));
        table.ClickOnUntil(() => wins ? StoryPrefs.GetBool("EP1_A_08_won") : GameManager.Instance.ActiveManager is MedbayManager);
        if (wins) return;
        table.ClickOnUntil(() => !StoryManager.Instance.HasStoryPlaying && HUBManager.Instance.UI.IsOpen);
        // Losing costs 20 of the 50 reputation, and the story must not note a win.
        Assert.Equal((30, false), (Journey.Campaign.Reputation, StoryPrefs.GetBool("EP1_A_08_won")));
    }
}
