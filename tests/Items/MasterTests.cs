/*
 * Plays visits to smiths, scan teachers, traders and a town shop through a simulated Journey,
 * which the tests share only within one case because xUnit builds the class anew for each. A visit
 * lands on a planet, goes down at a place, clicks an action and waits for the story that must
 * answer it. Hear only waits, so the expected story is recognised before ReadUntil presses on
 * through its lines. Progress made in one visit decides which story the next one meets, so the
 * rounds within a test can't be reordered.
 */
using Engine.Content;

namespace Tests;

/// <summary>Visits every master and trader where they live, with the mouse.</summary>
[Trait("Speed", "slow")]
public sealed class MasterTests : IDisposable
{
    readonly Journey journey = new();

    public MasterTests()
    {
        Flying.Set(TravelFlags.PlanetaryTutorial, TravelFlags.ScanTutorial, HubFlags.AfterFirstQuest);
        journey.World.Clock.TimeScale = 4;
    }

    static InventoryManager Inventory => InventoryManager.Instance;
    static WeaponsmithUI Workshop => WeaponsmithManager.Instance.UI;
    /// <summary>
    /// The hub can be open while a story still talks over it, so both are checked before the next
    /// click.
    /// </summary>
    static bool AtHub => GameManager.Instance.ActiveManager is HUBManager { UI.IsOpen: true } && !StoryManager.Instance.HasStoryPlaying;

    public void Dispose() => journey.Dispose();

    [Theory]
    [InlineData("NEO_TOKEEO", "SMITH_ANVIL")]
    [InlineData("CORALIFREY", "SMITH_TONGS")]
    [InlineData("DERRANON", "SMITH_MAVIS")]
    public void A_smith_knows_a_stranger_from_a_visitor_and_a_customer(string planet, string smith)
    {
        Inventory.UpdateCredits(400);
        GoTo(planet, smith);
        Assert.Equal($"{Texts.Get(planet)} · {Texts.Get(smith)}", HUBManager.Instance.UI.Place.ToString());
        // Each round depends on the one before: the first talk makes the greeting possible, and
        // the purchase in the second round leads to the third story.
        foreach (var (story, buys) in ((string, bool)[])[("_INTRO", false), ("_GREETING", true), ("_PURCHASED", false)])
        {
            Ask("weaponmaster", smith + story);
            ReadUntil(() => Workshop.IsReady);
            if (buys)
                foreach (var button in (string[])[Workshop.Offers.First().Key, "trade", "confirm"]) journey.ClickWhenReady(button);
            Workshop.CloseWindow();
            ReadUntil(() => AtHub);
        }
        // Three visits may start the crafting mission only once.
        Assert.Single(journey.World.LogBuffer.Lines, line => line.Text.StartsWith("Starting mission: TUTORIAL_CRAFTING"));
        Assert.Single(Journey.Heroes.SelectMany(hero => hero.Combat.Inventory.WeaponsmithItemData));
    }

    [Fact]
    public void The_four_noses_each_sell_one_lesson_and_then_meet_again()
    {
        (string Planet, string Nose)[] noses =
            [("SHIP_GRAVEYARD", "HUMAN"), ("FORBIDDEN", "GREEN"), ("STRANGE", "MECHAN"), ("SWARMWORLD", "REPTOID")];
        foreach (var (planet, nose) in noses)
        {
            var site = "CRAFTMASTER_" + nose;
            // Read anew for every nose, so each lesson has to raise the bonus above what the
            // earlier lessons left.
            var perks = GameManager.Instance.PerkStats.ScanBonus;
            GoTo(planet, site);
            Answer(site + "_INTRO", "GENERAL-NO", then: site + "_NOMONEY");
            // Exactly one price is paid in, so a balance of 0 below proves a single payment and
            // leaves the next nose a party without money.
            Inventory.UpdateCredits(TradeRules.ScanLessonPrice);
            Answer(site + "_GREETING", "GENERAL-NO", then: site + "_NO");
            Answer(site + "_GREETING", "GENERAL-YES", then: site + "_YES");
            Ask("scanmaster", site + "_PURCHASED");
            ReadUntil(() => AtHub);
            Assert.Equal((0, true), (Inventory.Credits, GameManager.Instance.PerkStats.ScanBonus > perks));
        }
        Assert.True(StoryPrefs.GetBool("nosesRehearse"));
    }

    [Theory]
    [InlineData("CORALIFREY", "TRADER_TOWERS")]
    [InlineData("WEIRD", "TRADER_MAPS")]
    [InlineData("FORBIDDEN", "TRADER_MAGIC")]
    [InlineData("NEO_TOKEEO", "TRADER_MINERALS")]
    [InlineData("NEO_TOKEEO", "TRADER_ORAN")]
    public void A_trader_stays_for_a_second_talk(string planet, string trader)
    {
        StoryPrefs.SetBool(HubFlags.OranQuest, true);
        journey.Land(planet);
        // Single fails unless exactly one node on this planet belongs to the trader.
        Walking.GoDownAt(PlanetaryTravelManager.Instance.CurrentModule!.NodeTalkData.Single(talk => talk.MissionID == trader).NodeID);
        for (var talk = 0; talk < 2; talk++)
        {
            Ask("npctalk", trader);
            ReadUntil(() => AtHub);
        }
    }

    [Fact]
    public void A_town_sells_what_suits_its_planet()
    {
        GoTo("CORALIFREY", "CORALIFREY_CITY");
        journey.ClickWhenReady("shop");
        journey.Game.RunUntil(() => ShopManager.Instance.UI.IsReady);
        // Assert.All passes on an empty list, so the offer is first shown to hold something.
        Assert.NotEmpty(ShopManager.Instance.GadgetsOffer);
        Assert.All(ShopManager.Instance.GadgetsOffer, id => Assert.InRange(Inventory.GetItem(id)!.Level, 8, 13));
    }

    void GoTo(string planet, string place)
    {
        journey.Land(planet);
        Walking.GoDownAt(place);
    }

    void Ask(string action, string story)
    {
        journey.ClickWhenReady(action);
        Hear(story);
    }

    void Hear(string story) =>
        journey.Game.RunUntil(() => StoryManager.Instance.CurrentFlowchart is { } told && StoryManager.IdOf(told) == story, atMost: 5);

    /// <summary>
    /// The follow-up story must be heard before reading on to the hub, because by then it would be
    /// over and Hear would wait in vain.
    /// </summary>
    void Answer(string story, string answer, string then)
    {
        Ask("scanmaster", story);
        ReadUntil(() => journey.Player.CanClick(answer));
        journey.Player.Click(answer);
        Hear(then);
        ReadUntil(() => AtHub);
    }

    /// <summary>
    /// Presses once per check while a line waits, then tests the goal, so a goal that hides behind
    /// dialogue is still reached.
    /// </summary>
    void ReadUntil(Func<bool> reached) => journey.Game.RunUntil(() =>
    {
        if (StoryManager.Instance.WaitingChatInput) journey.Player.Press();
        return reached();
    });
}
