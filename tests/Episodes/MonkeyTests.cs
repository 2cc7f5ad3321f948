/*
 * Sends random input into the game and then checks that a player with simple habits still gets on.
 * Monkey does the random deeds, and the nested Guide is that player: Lead and LeadToTheDoor work
 * with a bare Player, while LeadOn lets the Adventurer of a Veterans go on and only clears away
 * screens that would stop it. One theory begins with an empty slot, the other on a chosen screen
 * of the late save. Both end by comparing the party before and after a restart.
 */
using Engine.Time;
using Engine.Ui;

namespace Tests;

/// <summary>
/// A monkey sits down at the keyboard, again and again, wherever the campaign happens to be. Afterwards somebody
/// sensible must always find the way to the bridge, and what was saved there must still be there the next day.
/// </summary>
[Trait("Speed", "slow")]
public sealed class MonkeyTests
{
    /// <summary>How the party of the late save gets to each kind of screen.</summary>
    static readonly OrderedDictionary<string, Action<Veterans>> lateScreens = new()
    {
        ["battle"] = party => party.Challenge("PLUTO", monsters: 3),
        ["town"] = _ => { },
        ["bridge"] = party => party.Board(),
        ["star map"] = party => party.Board("spacetravel"),
        ["planet"] = party => party.Click("planetarytravel"),
        ["shop"] = party => party.Click("shop"),
        ["dungeon"] = party => party.Journey.EnterDungeon("PLANET_X", "DG_LOST"),
        ["sheet"] = party => party.Click("monitor 2"),
        ["duel"] = _ => SpaceCombatManager.Open(new() { SpaceshiepEnemy = { PowerDice = SpaceshipDice.D12 } }),
        ["cryo chambers"] = party => party.Board("cryochambers"),
        ["composer"] = party => party.Board("createmission"),
        ["decorations"] = party => party.Board("metashop"),
        ["story"] = party => party.Board("mission"),
        ["line-up"] = party => party.Visit("RAWR", "LAIR_RAWR_1", "combat"),
        ["workshop"] = party => party.Visit("DERRANON", "SMITH_MAVIS", "weaponmaster"),
        ["event"] = party => party.Adventurer.PlayUntil(() => TravelEventManager.Instance.UI.IsOpen),
        ["scan"] = party => party.Visit("FORBIDDEN", "Deposit", "scanning"),
        ["medbay"] = party => party.Visit("PLUTO", "NODE_SPACEPORT_PLUTO", "medbay"),
        ["formation"] = party => party.Click("formation"),
        ["credits"] = party => party.HearCredits(),
    };

    /// <summary>Each does something else. For a long night: MONKEYS=500 ./dev test --filter Monkey</summary>
    public static TheoryData<int> Monkeys => [.. Enumerable.Range(1, int.Parse(Environment.GetEnvironmentVariable("MONKEYS") ?? "6"))];

    [Theory]
    [MemberData(nameof(Monkeys))]
    public void Nothing_a_monkey_does_stops_a_campaign(int monkey)
    {
        // Game and chance take their seeds from the monkey's number, so a failing case can be
        // repeated by that number.
        using var game = HeadlessGame.Start((ulong)monkey);
        var chance = new Chance((ulong)monkey);
        for (var visit = 0; visit < 15; visit++)
        {
            for (var deeds = chance.Int(5, 60); deeds > 0; deeds--)
            {
                Monkey.DoAnything(game, chance);
                // Asked after each deed, so that a failure points to the deed just done.
                Assert.False(SomebodyIsInterrupted);
            }
            // Once the monkey has asked to quit, only a restart leads on; apart from that, one
            // visit in ten restarts anyway.
            if (game.World.QuitRequested || chance.Percent(10)) game.Restart();
            // With a limit between 0 and 30 seconds the guide often stops halfway, so the next
            // monkey also begins on screens between the menu and the bridge.
            Guide.Lead(game, slot: chance.Int(1, 4), atMost: chance.Float(0, 30));
            if (chance.Percent(20)) Guide.LeadToTheDoor(game);
        }

        // The monkey may have ended in any slot, so the way goes through the main menu to slot 1
        // before the party is noted.
        Guide.LeadToTheDoor(game);
        Guide.Lead(game, slot: 1);
        var party = Party;
        game.Restart();
        Guide.Lead(game, slot: 1);
        Assert.Equal(party, Party);
    }

    /// <summary>MONKEYS sends so many to each screen; without it one goes to every sixth.</summary>
    public static IEnumerable<object[]> LateMonkeys => Environment.GetEnvironmentVariable("MONKEYS") is { } count
        ? Enumerable.Range(1, int.Parse(count)).SelectMany(monkey => lateScreens.Keys.Select(screen => new object[] { screen, monkey }))
        : lateScreens.Keys.Where((_, index) => index % 6 == 0).Select(screen => new object[] { screen, 1 });

    /// <summary>
    /// Without MONKEYS, the indices 0, 6, 12 and 18 are taken: battle, dungeon, story and
    /// formation. A screen inserted into the list changes this choice, and the seeds of those
    /// behind it.
    /// </summary>
    [Theory]
    [MemberData(nameof(LateMonkeys))]
    public void Nor_a_finished_one_whatever_is_on_the_screen(string screen, int monkey)
    {
        using var party = new Veterans();
        var game = party.Journey.Game;
        // Gives each pair of monkey and screen its own seed as long as there are no more than 100
        // screens: monkey 1 in the town, index 1, gets 101, and monkey 2 in the battle gets 200.
        var chance = new Chance((ulong)(monkey * 100 + lateScreens.IndexOf(screen)));
        lateScreens[screen](party);
        for (var visit = 0; visit < 4; visit++)
        {
            for (var deeds = chance.Int(30, 90); deeds > 0 && !game.World.QuitRequested; deeds--) Monkey.DoAnything(game, chance);
            if (game.World.QuitRequested || chance.Percent(10)) party.Adventurer.QuitAndContinue();
            // Measured on the adventurer's chronicle, the same clock that the condition below
            // reads.
            var end = party.Adventurer.Chronicle.Seconds + chance.Float(0, 30);
            Guide.LeadOn(party, () => party.Adventurer.Chronicle.Seconds > end);
        }

        // If no side mission is left, a hunt is asked for, so that the campaign has to show that
        // it can still begin one and, below, finish it.
        if (MissionManager.Instance.SideMission == null && StoryPrefs.GetBool("wednesday"))
        {
            party.Adventurer.Agenda.Wanted = [ComposerRules.Hunt];
            Guide.LeadOn(party, () => MissionManager.Instance.SideMission != null);
        }
        Guide.LeadOn(party, () => MissionManager.Instance.SideMission == null && Adventurer.IsAtHub);
        var seated = Party;
        party.Adventurer.QuitAndContinue();
        party.ReturnToHub();
        // Sorted, because the order of the list does not matter here; the chair is part of each
        // text, so a change of seats would still be noticed.
        Assert.Equal(seated.Order(), Party.Order());
    }

    /// <summary>The bridge offers something to do while somebody speaks or asks.</summary>
    static bool SomebodyIsInterrupted =>
        HUBManager.SingletonInScene && HUBManager.Instance.UI.IsOpen
            && (StoryManager.Instance.WaitingChatInput || ChoiceManager.Instance.IsOpen);

    /// <summary>
    /// Read anew at each call and turned into texts, so a result kept from before a restart can be
    /// compared with the heroes loaded after it.
    /// </summary>
    static string[] Party =>
        [.. CharacterManager.Instance.MainCharacters.Select(hero => $"{hero.Base.CharacterName} {hero.Class} {hero.Chair}")];

    /// <summary>Somebody sensible.</summary>
    static class Guide
    {
        /// <summary>What leads on, the most urgent first.</summary>
        static readonly string[] ways =
        [
            "GENERAL-OK", "GENERAL-NO", "SETTING-MENU-BUTTON-RETURN_GAME", "SETTINGS-APPLY-BUTTON",
            "GENERAL-INPUT-CONFIRM", "done", "create", "monitor 2", "monitor 3", "slot 1", "play",
        ];

        static bool IsAboard => HUBManager.Instance.UI.IsOpen && !SettingsManager.Instance.SettingsOpened;

        /// <summary>To the bridge of a campaign, or for so many seconds on the way there.</summary>
        public static void Lead(HeadlessGame game, int slot, float atMost = float.MaxValue)
        {
            var player = new Player(game.World);
            TidyUp(game);
            var end = game.World.Clock.Time + atMost;
            game.RunUntil(() =>
            {
                // Time is looked at before anything is clicked, so with a limit of 0 the guide
                // does little more than tidy up. The default limit is never reached, and then only
                // the bridge ends the way.
                if (IsAboard || game.World.Clock.Time > end) return true;
                GoOn(player, slot);
                return false;
            }, atMost: 1500);
        }

        /// <summary>An adventurer plays on. Screens that it has no use for are left by Escape.</summary>
        public static void LeadOn(Veterans party, Func<bool> reached)
        {
            TidyUp(party.Journey.Game);
            party.Adventurer.PlayUntil(() =>
            {
                var player = party.Journey.Player;
                // The main menu is handled first, by going on with slot 1. If it shows a question
                // with GENERAL-NO, the next branch takes it and leaves it by Escape.
                if (MainMenuManager.Instance.UI.IsOpen && !player.CanClick("GENERAL-NO")) GoOn(player, slot: 1);
                else if (SettingsManager.Instance.SettingsOpened || Adventurer.SeesCredits || SkillSheetManager.Instance.UI.IsOpen
                    || GameManager.Instance.ActiveManager is FormationManager || MainMenuManager.Instance.UI.IsOpen
                    || InventoryListManager.Instance.UI.IsOpen
                    || (CharacterSheetManager.Instance.UI.IsOpen && GameManager.Instance.ActiveManager is not HUBManager))
                {
                    player.Press(Key.Escape);
                    player.Wait(.5);
                }
                else return reached();
                // While a screen is being cleared away the goal is not asked for, so reached sees
                // the game only without any of them.
                return false;
            });
        }

        static void TidyUp(HeadlessGame game)
        {
            // A monkey may have changed the size of the window or still be holding a button. Both
            // are put right before a form is closed, as they would disturb the guide's own input.
            game.World.Get<Screen>().Resize(1920, 1080);
            game.World.Get<Input>().ReportRelease();
            game.Pass(1);
            CloseForms(new(game.World));
        }

        /// <summary>Escape leads out from everywhere; in a battle it takes the pause button.</summary>
        public static void LeadToTheDoor(HeadlessGame game)
        {
            var player = new Player(game.World);
            player.Wait(4);     // a campaign may just be beginning
            CloseForms(player);
            // From the main menu there is nothing to leave, and the button clicked below would not
            // be there.
            if (MainMenuManager.Instance.UI.IsOpen) return;
            // The first try is Escape. From the second on, the pause button is preferred where it
            // can be clicked, with Escape as the other choice. After five tries the click below is
            // made regardless and shows whether the way was found.
            for (var tries = 0; tries < 5 && !player.CanClick("SETTING-MENU-BUTTON-RETURN_MENU"); tries++)
            {
                if (tries > 0 && player.CanClick("pause")) player.Click("pause");
                else player.Press(Key.Escape);
                player.Wait(0.5);
            }
            player.Click("SETTING-MENU-BUTTON-RETURN_MENU");
            player.Wait(1);
        }

        /// <summary>Escape leaves the bug report and every page of the account window.</summary>
        static void CloseForms(Player player)
        {
            // Several pages may lie on top of each other, so Escape is pressed until both windows
            // are closed. Six presses are allowed; the seventh round fails and tells what was on
            // offer.
            for (var tries = 0; BugReportManager.Instance.SettingsOpened || TessarinAccountManager.Instance.UI.IsOpen; tries++)
            {
                Assert.True(tries < 6, $"Escape does not lead out of a form. Offered: {string.Join(", ", player.Offered.AsEnumerable())}");
                player.Press(Key.Escape);
            }
        }

        static void GoOn(Player player, int slot)
        {
            // The pattern "is var answer" matches anything and only names the first button;
            // CanClick decides. If that button cannot be clicked yet, the list of ways is tried,
            // and a click beside everything is the last resort.
            if (ChoiceManager.Instance.IsOpen && ChoiceManager.Instance.UI.Buttons.First() is var answer && player.CanClick(answer))
                player.Click(answer);
            else if (ways.FirstOrDefault(way => player.CanClick(way) && !IsTaken(way)) is { } way) Go(player, way, slot);
            else player.ClickBeside();
        }

        static void Go(Player player, string way, int slot)
        {
            if (way is "done" or "GENERAL-INPUT-CONFIRM")
            {
                // Selects what the monkey may have left in the field, so that the typed name
                // replaces it.
                player.Press(Key.SelectAll);
                // The count of characters keeps the names of new heroes apart: with two there
                // already, the next is "Bo 2".
                player.Type(CharacterCreationManager.Instance.UI.IsOpen ? $"Bo {CharacterManager.Instance.Characters.Count}" : "Nana");
            }
            // "slot 1" in the list only tells that the slots are on the screen. With slot 3 asked
            // for, "slot 3" is clicked and then "start".
            if (way == "slot 1") player.Click($"slot {slot}");
            player.Click(way == "slot 1" ? "start" : way);
            player.Wait(0.3);
        }

        /// <summary>
        /// The last digit gives the chair: for "monitor 2", '2' - '1' is 1, so Chairs.All[1] is
        /// asked. A monitor whose chair is taken is passed over, or it would be chosen again and
        /// again before the ways listed after it.
        /// </summary>
        static bool IsTaken(string way) =>
            way.StartsWith("monitor") && CharacterManager.Instance.HasCharacterInChair(Chairs.All[way[^1] - '1']);
    }
}
