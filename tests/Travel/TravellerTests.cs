/*
 * Plays random journeys and fails when a calm screen offers no door. Each seed unlocks the
 * systems, opens one of the space systems and takes forty steps: a dungeon is opened or Wander
 * taps something, time passes, and now and then the traveller fidgets, comes back or leaves by the
 * menu. MuddleThrough then plays on until IsCalm, so the next step starts where the player has to
 * act. GoAboard finally looks for the bridge. Journey and Chance share the seed, and an added or
 * removed draw shifts all later ones.
 */
using Engine.Content;
using Engine.Time;
using Engine.Ui;

namespace Tests;

/// <summary>
/// Somebody without a plan travels the whole galaxy, hammers on the keys, and leaves at any moment. There must always be a way
/// on, and in the end a way aboard. For a long night: TRAVELLERS=300 ./dev test --filter Traveller
/// </summary>
[Trait("Speed", "slow")]
public sealed class TravellerTests
{
    const string LeaveDungeon = "DUNGEON-LEAVE-OK-OPTION";

    /// <summary>
    /// Names are repeated to give them weight: Wander keeps the repeats when it filters, so with
    /// every door open three of the fifteen entries are land.
    /// </summary>
    static readonly string[] doors =
    [
        "land", "land", "land", "contact", "way out", "spacetravel", "planetarytravel", "planetarytravel", "shipdescend", "shiprecall",
        "enterunderground", "scanning", "npctalk", "medbay", "combat",
    ];

    /// <summary>
    /// Without the variable the seeds are 1, 2 and 3; a text that is no number makes int.Parse
    /// throw before a test runs.
    /// </summary>
    public static TheoryData<int> Travellers =>
        [.. Enumerable.Range(1, int.Parse(Environment.GetEnvironmentVariable("TRAVELLERS") ?? "3"))];

    static GameManager Game => GameManager.Instance;
    static ITravelManager? Map => Game.ActiveManager as ITravelManager;

    /// <summary>Nothing happens until the player does something.</summary>
    static bool IsCalm => !SettingsManager.Instance.SettingsOpened && !StoryManager.Instance.HoldsTheTable
        && !ShortcutManager.Instance.IsTakenAbove(SpaceTravelUI.MapOrder)
        && (Map is { ShipAgent: { hasPath: false, isPaused: false } } ? SpaceTravelUI.Instance.TakesInput
            : Game.ActiveManager is HUBManager { UI.IsOpen: true });

    [Theory]
    [MemberData(nameof(Travellers))]
    public void A_traveller_is_never_stuck(int seed)
    {
        using var journey = new Journey((ulong)seed, level: 30);
        var chance = new Chance((ulong)seed);
        // A lookup answers an unknown type with an empty group instead of throwing, so the loop
        // asks Contains before it picks a dungeon.
        var modules = journey.World.Get<ModuleLibrary>().Ids.ToLookup(id => SystemModuleGenerator.Load(id)!.Type);
        // The flags and gates are set before the first system opens, so the map is built with them
        // in place.
        OpenEverything(modules[SystemType.Space]);
        journey.OpenSystem(chance.Pick([.. modules[SystemType.Space]]), "");
        journey.ComeBack();

        for (var step = 0; step < 40; step++)
        {
            // This holds at steps 12 and 32, so two dungeons are opened on each journey that has
            // any.
            if (step % 20 == 12 && modules.Contains(SystemType.Dungeon))
                DungeonTravelManager.Instance.Open(SystemModuleGenerator.Load(chance.Pick([.. modules[SystemType.Dungeon]])));
            else Wander(journey, chance);

            journey.Game.Pass(chance.Float(0, 2.5f));
            if (chance.Percent(25)) Fidget(journey, chance);
            // The second chance is drawn only when the first fails, so leaving by the menu comes
            // up in about 5.6 of 100 steps (0.94 times 0.06).
            if (chance.Percent(6)) journey.ComeBack();
            else if (chance.Percent(6)) LeaveByTheMenu(journey);
            journey.MuddleThrough(() => IsCalm);
        }
        GoAboard(journey);
    }

    /// <summary>All but the ships with which stories wait.</summary>
    static void OpenEverything(IEnumerable<string> systems)
    {
        Flying.Set(TravelFlags.EnemyShips, TravelFlags.SpaceTravelEvents, TravelFlags.SpacePort, HubFlags.EnableCraftingNodes,
            HubFlags.AfterFirstQuest, "THERAMAGA_HIDDENTRAVEL", "PLANET_X_HIDDENTRAVEL", "PLUTO_HIDDENTRAVEL");
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);
        // Gates that lead nowhere or have no key are skipped; the other keys are gathered from the
        // modules, so a new gate needs no change here.
        Flying.Set([.. systems.SelectMany(id => SystemModuleGenerator.Load(id)!.Gates)
            .Where(gate => gate.NextModule != null && gate.storyPrefsKey != "").Select(gate => gate.storyPrefsKey)]);
        foreach (var group in new TravelEventGroups().All(ContentFolder.Shipped))
            TravelEventManager.Instance.TravelEventPoolData.AddGroup(group);
        // The checkpoint comes last, so that it is taken with the flags and the event groups
        // already in place.
        SaveManager.Instance.Checkpoint();
    }

    static void Wander(Journey journey, Chance chance)
    {
        var player = journey.Player;
        player.Wait(.5);
        // Without a map or a grid there are no places, and only the doors below are left to try.
        var places = Map?.HexGenerator is { } grid
            ? grid.ActiveNodes.Select(id => grid.Nodes[id].Collider).Where(player.CanClick).ToArray()
            : [];
        var ways = doors.Where(player.CanClick).ToArray();
        // Missing doors are a failure only when all is calm, as otherwise something is still
        // playing. Clickable hexes do not count as a way on, because the traveller could walk over
        // them forever.
        Assert.True(ways.Length > 0 || !IsCalm,
            $"No way on from {Game.ActiveManager} at {Game.CurrentGateId}/{Game.CurrentCityId}: {string.Join(", ", player.Offered)}");
        // In a dungeon nine taps in ten go to a hex, elsewhere six in ten. When the draw goes
        // against the hexes and no door is open, the step taps nothing.
        if (places.Length > 0 && chance.Percent(Map is DungeonTravelManager ? 90 : 60)) player.Tap(chance.Pick(places));
        else if (ways.Length > 0) player.Tap(player.Find(chance.Pick(ways))!);
    }

    /// <summary>Only on a map: the other screens have monkeys of their own.</summary>
    static void Fidget(Journey journey, Chance chance)
    {
        // The conditions are asked again before each deed, since the one before may have left the
        // map or opened the settings.
        for (var deeds = chance.Int(1, 15); deeds > 0 && Map != null && !SettingsManager.Instance.SettingsOpened; deeds--)
            Monkey.DoAnything(journey.Game, chance);
        // The monkey may stop with keys held, the pointer down or the window in another size. All
        // of it is put back, or the next careful taps would be read together with the leftovers.
        var input = journey.World.Get<Input>();
        foreach (var key in Enum.GetValues<Key>()) input.ReportKeyUp(key);
        input.ReportPointerGone();
        input.ReportRelease();
        journey.World.Get<Screen>().Resize(1920, 1080);
    }

    static void LeaveByTheMenu(Journey journey)
    {
        const string leave = "SETTING-MENU-BUTTON-RETURN_MENU";
        var player = journey.Player;
        player.Press(Key.Escape);
        player.Wait(.5);
        // Escape does not open the menu on every screen; without the button the traveller simply
        // stays.
        if (!player.CanClick(leave)) return;
        player.Click(leave);
        player.Wait(.5);
        // The question before leaving is confirmed only where one is asked, and GoOn then takes
        // the journey up again.
        if (player.CanClick("GENERAL-OK")) player.Click("GENERAL-OK");
        player.Wait(2);
        journey.GoOn();
    }

    static void GoAboard(Journey journey)
    {
        // Each round goes one level up at most, and eight rounds are the limit, so a circle of
        // screens cannot run forever.
        for (var step = 0; step < 8 && !(Game.ActiveManager is HUBManager { CurrentHUB: HUB.Bridge }); step++)
        {
            journey.Player.Wait(1);
            // Array.Find takes the first match, so the order is a ranking: an open offer to leave
            // the dungeon comes before the ways that start from a map.
            var way = Array.Find([LeaveDungeon, "shiprecall", "way out", "planetarytravel"], journey.Player.CanClick);
            if (way != null) journey.Player.Click(way);
            journey.Player.Wait(1);
            // When the offer to leave the dungeon is already showing, muddling through is skipped,
            // so that the next round can click it on purpose.
            if (!journey.Player.CanClick(LeaveDungeon)) journey.MuddleThrough(() => IsCalm);
        }
        // The rounds above may run out without reaching the bridge; this click is what proves that
        // the traveller got there.
        journey.ClickWhenReady("spacetravel");
    }
}
