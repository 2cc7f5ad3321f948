/*
 * Puts a place on the stage through the one ScenarioManager, lets the table's world run for a
 * moment, and then looks at the node tree, the pose of a picture or the pixels of a screenshot.
 * Flags go in through StoryPrefs and window sizes through Screen, and the time passed afterwards
 * is what lets them take effect. Some tests need no place from the shipped content: they build a
 * node by hand or write a small scenario into a temporary folder and register it as a template.
 * The manager is reached statically, so its settings, such as the backdrop lift, belong to the
 * table and not to a single method.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

/// <summary>The places behind the table, and what moves in them.</summary>
[Trait("Speed", "slow")]
public sealed class SceneryTests
{
    /// <summary>
    /// xUnit makes a new instance for each case, so each one gets a table of its own. The
    /// initialiser runs before the constructor's body, which means the table is there when SetTable
    /// is called.
    /// </summary>
    readonly StoryTable table = new();

    public SceneryTests() => StoryPreview.SetTable();

    /// <summary>
    /// Asked for anew at each use and not kept, so that it is the manager that is current at that
    /// moment.
    /// </summary>
    static ScenarioManager Scenery => ScenarioManager.Instance;

    [Fact]
    public void Every_place_can_be_visited()
    {
        // The errors are checked inside the loop, so a failure comes at the first place that
        // reports one. Joining them into one string puts their full text into the failure message.
        foreach (var id in new ScenarioIds().All(ContentFolder.Shipped))
        {
            Scenery.ChangeScenario(id, doAnimatedTransition: false);
            table.World.Pass(0.2f);
            Assert.Equal("", string.Join('\n', table.Errors));
            Assert.Equal(id, Scenery.CurrentScenarioId);
        }
    }

    [Fact]
    public void Whatever_a_flag_shows_or_hides_is_there()
    {
        // Collected over all the places before anything is asserted, so one run lists every wrong
        // target together with its place.
        var missing = new List<string>();
        foreach (var id in new ScenarioIds().All(ContentFolder.Shipped))
        {
            Scenery.ChangeScenario(id, doAnimatedTransition: false);
            // A target is looked up from the node that owns the prefs, so its name has to be right
            // relative to that node and not to the whole scenery.
            foreach (var prefs in Scenery.Container.GetAllBelow<ScenarioPrefs>())
                foreach (var info in prefs.prefsInfo)
                    if (prefs.Owner.Find(info.target) == null) missing.Add($"{id}: {info.target}");
        }
        Assert.Empty(missing);
    }

    [Theory]
    [InlineData(640, 270), InlineData(644, 270), InlineData(480, 300)]
    public void A_wider_or_a_slightly_higher_window_cuts_nothing_off_and_has_no_bare_strip(int wide, int high)
    {
        Scenery.ChangeScenario("ShortStay", doAnimatedTransition: false);
        using var usual = Shoot(480, 270);
        using var other = Shoot(wide, high);
        // A spot on the clock as it lies in the usual picture of 480 by 270; in the other windows
        // it is only shifted.
        var clock = new SKPointI(240, 40);
        // The place stays centred, so half of the extra size lies on either side. At 640 wide the
        // spot moves by 80 to (320, 40), at 644 by 82, and at 300 high it moves down by 15 to
        // (240, 55).
        Assert.Equal(usual.GetPixel(clock.X, clock.Y), other.GetPixel(clock.X + (wide - 480) / 2, clock.Y + (high - 270) / 2));
        // Walks along the third row from x = 1 to wide - 2, leaving out the outermost column on
        // both sides. A strip without scenery would show as a pixel with little red in it.
        Assert.All(Enumerable.Range(1, wide - 2), x => Assert.InRange(other.GetPixel(x, 2).Red, 100, 255));

        SKBitmap Shoot(int width, int height)
        {
            // The new size needs a step of the world before the picture is taken. The screenshot
            // is disposed of on return, while the bitmap belongs to the caller.
            table.World.Get<Screen>().Resize(width, height);
            table.World.Pass(0.1f);
            using var picture = Screenshot.Take(table.World);
            return SKBitmap.FromImage(picture);
        }
    }

    [Fact]
    public void While_people_fight_in_the_cloakroom_the_coats_hang_below_the_row_of_turns()
    {
        Scenery.ChangeScenario("INTERMISSION_STATION_CITY", doAnimatedTransition: false);
        // Single also demands that exactly one thing in the cloakroom reacts to a battle.
        var rail = Scenery.Container.GetAllBelow<ScenarioInBattle>().Single().Owner;
        Scenery.BackdropLift = FieldLayout.BackdropLift;
        table.World.Pass(0.1f);
        using var picture = Screenshot.Take(table.World);
        using var pixels = SKBitmap.FromImage(picture);
        // Given as shares of the picture, 47 hundredths across and a fifth down; in a picture of
        // 480 by 270 that is (225, 54).
        var coat = pixels.GetPixel(pixels.Width * 47 / 100, pixels.Height / 5);
        // A coat is told from what is behind it by being much redder than green. The difference of
        // the two bytes is an int, so a greener pixel gives a negative number and fails.
        Assert.InRange(coat.Red - coat.Green, 60, 255);

        // Without the lift the rail has to return to exactly where it was, or it would creep
        // further with each fight.
        Scenery.BackdropLift = 0;
        table.World.Pass(0.1f);
        Assert.Equal(default, rail.Position);
    }

    /// <summary>There the scenery sinks, and what hangs in its sky may sink further.</summary>
    [Theory]
    [InlineData("TANTON", 480, 300), InlineData("TANTON", 480, 360)]
    [InlineData("INKBLOT", 480, 270), InlineData("INKBLOT", 480, 300)]
    public void While_people_fight_the_sky_reaches_the_upper_edge_of_the_window(string place, int wide, int high)
    {
        Scenery.ChangeScenario(place, doAnimatedTransition: false);
        Scenery.BackdropLift = FieldLayout.BackdropLift;
        table.World.Get<Screen>().Resize(wide, high);
        table.World.Pass(0.1f);
        using var picture = Screenshot.Take(table.World);
        using var pixels = SKBitmap.FromImage(picture);
        // Both samples lie in the same column, one at the very edge and one 19 rows below. If the
        // sky reaches the edge they have nearly the same green; a bare strip would differ by more
        // than 20.
        var (edge, below) = (pixels.GetPixel(30, 1), pixels.GetPixel(30, 20));
        Assert.InRange(edge.Green - below.Green, -20, 20);
    }

    [Theory]
    [InlineData(300), InlineData(360)]
    public void A_heavy_blow_shows_nothing_above_the_sky(int high)
    {
        Scenery.ChangeScenario("TANTON", doAnimatedTransition: false);
        Scenery.BackdropLift = FieldLayout.BackdropLift;
        table.World.Get<Screen>().Resize(480, high);
        CameraPlayerShake.Start(10, .022f);
        // Thirty steps of a tenth of a second follow the shake for three seconds. A picture is
        // taken after each step, because a gap above the sky may be open for a moment only.
        for (var frame = 0; frame < 30; frame++)
        {
            table.World.Pass(0.1f);
            using var picture = Screenshot.Take(table.World);
            using var pixels = SKBitmap.FromImage(picture);
            Assert.InRange(pixels.GetPixel(30, 0).Blue, 100, 255);
        }
    }

    [Fact]
    public void What_is_painted_is_gone_while_the_story_has_it_on_the_stage()
    {
        Scenery.ChangeScenario("Kitchen", doAnimatedTransition: false);
        // The painted fridge names the figure "Things/NPC_Fridge", yet the story brings on
        // "Things/NPC_FridgeOpen". The double has to give way to that one as well, so it can't go
        // by an equal name alone.
        var painted = Scenery.Container.GetAllBelow<ScenarioDouble>().Single(one => one.figure == "Things/NPC_Fridge").Owner;
        // The part's state is in the pose of the picture above it, under the part's own name. The
        // entry is fetched once and read again later, so it has to be changed in place and not
        // replaced.
        var fridge = ((PictureNode)painted.Parent!).View.Pose[painted.Name];
        StoryManager.Instance.NPCCenter.ShowNPC("Things/NPC_FridgeOpen", "", 0, 0, isHologram: false, instant: true);
        table.World.Pass(0.1f);
        Assert.False(fridge.Shown);

        StoryManager.Instance.DisableNPCs();
        table.World.Pass(0.1f);
        Assert.True(fridge.Shown);
    }

    [Fact]
    public void A_balloon_leaves_free_what_is_worth_seeing_unless_a_map_lies_over_it()
    {
        Scenery.ChangeScenario("MOSSBEARD_CITY", doAnimatedTransition: false);
        table.World.Pass(0.1f);
        // Copied once, so that both measurements are made against the same sights.
        var sights = Scenery.Sights.ToArray();
        Assert.True(HiddenWhen(covered: false) < HiddenWhen(covered: true));

        float HiddenWhen(bool covered)
        {
            // The left side of the comparison runs first, so the uncovered case is measured before
            // the covered one. The same words are said both times, and only the flag differs.
            Scenery.IsCovered = covered;
            ChatManager.Instance.ChatText(ChatTarget.Character3, "The lift is out of order. It has been going up since Tuesday.");
            table.World.Pass(1);
            var balloon = ChatManager.Instance.UI.Canvas.GetBelow<Balloon>()!.ScreenBox;
            // Adds up how much of each sight the balloon hides from left to right. A balloon from
            // 100 to 200 over a sight from 150 to 260 hides 200 - 150 = 50; a sight that begins at
            // 220 would give -20 and counts as 0.
            return sights.Sum(sight => Math.Max(0, Math.Min(balloon.Right, sight.Right) - Math.Max(balloon.X, sight.X)));
        }
    }

    [Fact]
    public void A_lair_is_its_planet_with_the_pile_on_top_and_the_pile_stays_behind()
    {
        // A function and not a list, because it has to read the tree again after the scenery has
        // changed.
        string[] Shown() => [.. Scenery.Container.GetAllBelow<ScenarioPart>().Select(part => part.Owner.Name)];
        Scenery.ChangeScenario("LAIR_TANTON_1", doAnimatedTransition: false);
        var lair = Shown();
        Scenery.ChangeScenario("TANTON", doAnimatedTransition: false);
        table.World.Pass(0.1f);
        // Checked both ways: the planet has no part that its lair lacks, and the lair has "eyes"
        // that are gone once the planet stands there alone.
        Assert.Empty(Shown().Except(lair));
        Assert.Contains("eyes", lair.Except(Shown()));
    }

    [Fact]
    public void A_layer_glides_without_end_and_a_decoration_faces_either_way()
    {
        var layer = table.World.Add(new Node());
        layer.Add(new ScenarioScroll { duration = 2, limitReset = 1, onlyLeft = true, onlyRight = true });
        // Three seconds are one and a half times the duration, so the layer is looked at in its
        // second round. With both directions allowed it is expected to the left, near -50.
        table.World.Pass(3);
        Assert.InRange(layer.Position.X, -55, -45);

        layer.Add(new ScenarioFlip());
        // Twenty visits have to bring up both sides. If they are equally likely, all twenty fall
        // on the same side about once in 500,000 runs.
        Assert.Equal([-1, 1], Enumerable.Range(0, 20).Select(_ => Revisit()).Distinct().Order());

        float Revisit()
        {
            // Switching the layer off and on stands for leaving and coming back, which is when the
            // side is chosen anew.
            layer.Active = false;
            layer.Active = true;
            return layer.Scale.X;
        }
    }

    /// <summary>
    /// Twelve pictures at 6 a second last 12 / 6 = 2 seconds. A rate of 0 can't be divided by and
    /// counts as one picture a second, which gives 12.
    /// </summary>
    [Theory, InlineData(0, 12), InlineData(6, 2)]
    public void Twelve_pictures_take_their_time(float rate, float seconds) =>
        Assert.Equal(seconds, new ScenarioAnimation { _fps = rate, _sprites = [.. Enumerable.Repeat("", 12)] }.Lenght);

    /// <summary>What comes later in the tree is drawn later.</summary>
    [Theory, InlineData("Room"), InlineData("Black"), InlineData("RIDOD - Cryo Chambers")]
    public void A_spaceport_stays_behind_what_is_shown_there(string id)
    {
        // The city is set before the first change of scenery, so the port is built for the one
        // named here.
        Orvane.Core.GameManager.Instance.CurrentCityId = "NODE_SPACEPORT_TANTON";
        Scenery.ChangeScenario("SandSpacePort", doAnimatedTransition: false);
        var port = Scenery.Container.GetBelow<ScenarioController>()!;
        Scenery.ChangeScenario(id, doAnimatedTransition: false);
        var shown = Scenery.Container.GetAllBelow<ScenarioController>().ToArray();
        // The port has to be the same object as before, not a new copy, and the first in the tree,
        // so that all the others are drawn over it. The name need only begin with the id.
        Assert.True(shown[0] == port && shown.Any(place => place.Owner.Name.StartsWith(id)));
    }

    /// <summary>
    /// The cases agree on 6 degrees a tick, counting whichever is more, the last tick or the
    /// episodes before this one: episode 6 without a tick gives 5 * 6 = 30, with tick 6 it gives
    /// 36. Midnight is at 36, so 23:40 is 20 minutes or 120 degrees earlier, 36 - 120 = -84.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false, 0)]
    [InlineData(1, 1, false, 6)]        // just after the tick, before the next episode has begun
    [InlineData(6, 0, false, 30)]       // a game that was saved before ticks were remembered
    [InlineData(6, 6, false, 36)]       // midnight
    [InlineData(3, 2, true, -84)]       // 23:40
    public void The_clock_on_the_bridge_follows_the_story(int episode, int lastTick, bool travelsInTime, float degrees)
    {
        Scenery.ChangeScenario("PlayerShipBridge", doAnimatedTransition: false);
        // The place is already on the stage when the story moves on, so the clock has to notice
        // the change by itself and not only when it is set up.
        StoryPrefs.SetInt("currentEpisode", episode);
        StoryPrefs.SetInt(GalaxyClock.LastTick, lastTick);
        StoryPrefs.SetBool("timeTravelStory", travelsInTime);
        table.World.Pass(0.1f);
        var clock = (PictureNode)Scenery.Container.GetAllBelow<GalaxyClock>().Single().Owner;
        Assert.Equal(degrees, clock.View.Pose["minuteHand"].Turn);
    }

    /// <summary>Time passes only while somebody is playing.</summary>
    [Fact]
    public void On_Wednesday_the_clocks_are_as_late_as_the_campaign_is_long()
    {
        Scenery.ChangeScenario("PlayerShipBridge", doAnimatedTransition: false);
        StoryPrefs.SetBool(StoryFlags.Wednesday, true);
        var player = GameManager.Instance.SlotData.PlayerData;
        (player.TimePlayedHours, player.TimePlayedMinutes) = (11, 15);
        table.World.Pass(0.1f);
        var pose = ((PictureNode)Scenery.Container.GetAllBelow<GalaxyClock>().Single().Owner).View.Pose;
        // At midnight the minute hand stands at 36 and the hour hand at a twelfth of that, 3. From
        // there 11 hours and 15 minutes turn the minute hand by 11 * 360 + 90, of which the
        // remainder leaves 90, and the hour hand by 11.25 * 30 = 337.5.
        Assert.Equal((90f, 337.5f), ((pose["minuteHand"].Turn - 36) % 360, pose["hourHand"].Turn - 3));     // seen from midnight
    }

    /// <summary>The first frame comes before the first layout, when no part knows its size.</summary>
    [Fact]
    public void A_place_with_moving_parts_is_whole_in_its_first_frame()
    {
        Scenery.ChangeScenario("TANTON", doAnimatedTransition: false);
        // A single short step and not Pass, since later steps would hide a bad first frame.
        table.World.Step(0.03);
        // A position worked out from a size that isn't known yet may come to infinity or to no
        // number at all, and IsFinite refuses both.
        Assert.All(Scenery.Container.GetAllBelow<ScenarioPart>(),
            part => Assert.True(float.IsFinite(((PictureNode)part.Owner.Parent!).View.Pose[part.Owner.Name].Transform.X)));
    }

    [Fact]
    public void A_part_that_begins_hidden_is_not_drawn_until_its_flag_is_set()
    {
        Scenery.ChangeScenario("WEIRD_CITY", doAnimatedTransition: false);
        table.World.Pass(0.2f);
        // The same entry is read before and after the flag is set, so the page has to react
        // without the place being entered again.
        var page = Scenery.Container.GetAllBelow<PictureNode>().Single(picture => picture.Name == "Town").View.Pose["page"];
        Assert.False(page.Shown);

        StoryPrefs.SetBool("creaseFlat", true);
        table.World.Pass(0.2f);
        Assert.True(page.Shown);
    }

    [Fact]
    public void A_part_that_its_picture_does_not_have_is_a_fault()
    {
        using var folder = new TemporaryFolder();
        folder.Write("Scenarios/Yard.xml", """<Scenario><Picture path="scenery/short-stay"><Part name="ridot"/></Picture></Scenario>""");
        ScenarioTemplates.Register(table.World.Get<Templates>(), folder.Content);
        // The fault has to come when the template is built, not later when the part is moved or
        // drawn. The message must name the missing group so that a writer can find the slip.
        var fault = Assert.ThrowsAny<Exception>(() => table.World.Get<Templates>().Instantiate("Scenarios/Yard", Scenery.Container));
        Assert.Contains("no group \"ridot\"", fault.Message);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Of_two_places_that_are_asked_for_the_later_one_stays(bool animated)
    {
        // The first change is still under way when the second is asked for. Two seconds later its
        // end must not have brought "Black" back, whether the second change was animated or not.
        Scenery.ChangeScenario("Black", doAnimatedTransition: true);
        Scenery.ChangeScenario("PlayerShipBridge", animated);
        table.World.Pass(2);
        Assert.Equal("PlayerShipBridge", Scenery.CurrentScenarioId);
    }

    [Fact]
    public void A_corner_varies_by_itself_and_its_prop_takes_the_looks_that_it_names()
    {
        using var folder = new TemporaryFolder();
        // The prop lists pot, cat and clock but not the nail. The first look named is there
        // whenever the shelf is full, at most one of the others joins it, and what isn't named is
        // left alone.
        folder.Write("Scenarios/Shed.xml", """
            <Scenario><Corner name="shelf" canOnlyBase="true"><Variation name="full"><Picture name="prop">
              <ScenarioProp m_probability="1" _props="pot, cat, clock"/>
              <Picture name="pot"/><Picture name="cat"/><Picture name="clock"/><Picture name="nail"/>
            </Picture></Variation></Corner></Scenario>
            """);
        ScenarioTemplates.Register(table.World.Get<Templates>(), folder.Content);
        var shed = table.World.Get<Templates>().Instantiate("Scenarios/Shed", Scenery.Container)!;
        // Ordinal order makes the sequence of the results fixed, so they can be compared with a
        // plain list.
        var seen = new SortedSet<string>(StringComparer.Ordinal);
        // The outcome is left to chance, so a hundred visits are made to see each of the four at
        // least once.
        for (var visit = 0; visit < 100; visit++)
        {
            shed.Get<ScenarioController>()!.ChangeScenarioVariation(0);
            // ActiveInTree also asks the nodes above. When the corner stays bare its variation is
            // off, no look counts, and the result is the empty string.
            seen.Add(string.Join(' ', shed.Find("shelf/full/prop")!.Children.Where(look => look.ActiveInTree).Select(look => look.Name)));
        }
        Assert.Equal(["", "pot cat nail", "pot clock nail", "pot nail"], seen);
    }

    [Fact]
    public void Behind_the_sealed_door_time_runs()
    {
        Scenery.ChangeScenario("RidodTimeChamber", doAnimatedTransition: false);
        table.World.Pass(0.1);
        // Fetched with the inactive ones and kept, so the door can still be asked after it has
        // been switched off.
        var pictures = Scenery.Container.GetAllBelow<PictureNode>(inactiveToo: true).ToArray();
        var room = pictures.Single(picture => picture.Name == "Room");
        var door = pictures.Single(picture => picture.Name == "Door");
        Assert.True(door.Active);

        StoryPrefs.SetBool("enableTimeChamber", true);
        table.World.Pass(0.1);
        Assert.False(door.Active);
        var before = room.View.Pose["second-hand"].Turn;
        table.World.Pass(5);
        // A second hand turns by 360 / 60 = 6 degrees a second, so 5 seconds make 30. Only the
        // difference counts, because the hand may start anywhere.
        Assert.Equal(30, room.View.Pose["second-hand"].Turn - before, 0.1);
    }

    /// <summary>
    /// A wanted look of -1 leaves the choice to chance, which gives three looks and, with
    /// canOnlyBase, the bare place as a fourth. Any other number has to lead to the same outcome on
    /// each visit.
    /// </summary>
    [Theory]
    [InlineData(3, true, -1, 4)]        // the bare place is one more look
    [InlineData(3, false, -1, 3)]
    [InlineData(3, true, 3, 1)]
    [InlineData(3, false, 9, 1)]        // more looks than there are: the last one
    public void A_place_comes_in_one_of_its_looks(int variations, bool canOnlyBase, int wanted, int outcomes)
    {
        var place = table.World.Add(new Node("place")).Add(new ScenarioController { canOnlyBase = canOnlyBase });
        // The looks start switched off and have names of one character. The names of the active
        // ones joined together therefore tell which look is on, and the length tells how many.
        place._variation = [.. Enumerable.Range(0, variations).Select(i => place.Owner.AddChild(new Node($"{i}") { Active = false }))];
        var seen = new HashSet<string>();
        for (var visit = 0; visit < 100; visit++)
        {
            place.ChangeScenarioVariation(wanted);
            seen.Add(string.Concat(place._variation.Where(look => look.Active).Select(look => look.Name)));
        }
        Assert.Equal(outcomes, seen.Count);
        // An empty string is the bare place and one character is one look; two would mean that the
        // look before was not put away.
        Assert.All(seen, look => Assert.True(look.Length <= 1));
    }

    [Fact]
    public void What_is_switched_off_and_on_again_moves_no_faster()
    {
        var wheel = table.World.Add(new Node("wheel"));
        wheel.Add(new SimpleSpin { _speed = 10 });
        // The tuple is assigned from left to right, so each round switches the wheel off and then
        // on.
        for (var i = 0; i < 5; i++) (wheel.Active, wheel.Active) = (false, true);
        table.World.Pass(3);
        // 10 degrees a second for 3 seconds make 30. If each switching on added another turn to
        // the first one, six would run together and the wheel would reach 180.
        Assert.Equal(30, wheel.Angle, 0.5);
    }

    [Fact]
    public void A_lamp_pulses_and_is_bright_again_when_switched_off()
    {
        var lamp = table.World.Add(new Node("lamp"));
        lamp.Add(new AlphaImage());
        var lowest = 1f;
        for (var i = 0; i < 100; i++)
        {
            table.World.Pass(0.1);
            // The pulse is sampled a hundred times over ten seconds, and the lowest value seen
            // stands for its lower end.
            lowest = Math.Min(lowest, lamp.Opacity);
        }
        Assert.Equal(0.75f, lowest, 0.01f);
        lamp.Active = false;
        // No time passes after the lamp is switched off, so the full brightness has to be given
        // back at that very moment.
        Assert.Equal(1, lamp.Opacity);
    }
}
