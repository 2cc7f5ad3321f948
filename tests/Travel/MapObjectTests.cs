/*
 * Builds map objects from the XML that authors write and checks what their parts do in a running
 * game. The constructor opens the first system, and Put parses the elements, hangs them on node 0
 * and lets the world run briefly, so that a test can go on with the finished object. Flags and
 * biomes are changed after that, and ShowAgain leaves and reopens the map, which is when the parts
 * look at them again. The object survives this, so references taken before stay usable.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;
using static Tests.Flying;
using Spaceship = Orvane.SpaceTravel.Spaceship;

namespace Tests;

/// <summary>What authors can put on a map, each tried on a free node of the first system.</summary>
[Trait("Speed", "slow")]
public sealed class MapObjectTests : IDisposable
{
    /// <summary>
    /// The id of the node that carries the tried object; tests also use it as the destination of
    /// the ship.
    /// </summary>
    const int Free = 0;

    readonly Journey journey = new();

    public MapObjectTests() => journey.OpenSystem();

    public void Dispose() => journey.Dispose();

    [Fact]
    public void A_planet_that_waits_for_its_biome_is_drawn_once()
    {
        // The biome is read from the planet itself, so the test holds whichever one the planet is
        // given.
        var biome = ((PlanetaryModuleGenerator)SystemModuleGenerator.Load("CHARKADAN")!).Biome;
        var gate = Put("""<BiomePlanetGate gateChoiceID="mine" planetModules="CHARKADAN" hiddenTemplate="Unknown" />""").Get<ModuleGate>()!;
        Assert.False(gate.IsActive);

        Journey.Campaign.EnabledBiomes.Add(biome);
        ShowAgain();
        // With one planet in the list the draw can only end with CHARKADAN. It is stored under the
        // choice id of the gate, which is how a drawn planet can be kept.
        Assert.Equal((true, "NODE_SPACEPORT_CHARKADAN", "CHARKADAN"), (gate.IsActive, gate.NextGateName, StoryPrefs.GetString("mine")));
        Assert.True(gate.GetNode()!.destinationActive);
    }

    [Fact]
    public void Flags_change_what_a_place_is()
    {
        var place = Put("""
            <ScenaryGate gateName="PORT" /> <EnableSpacePortOrOther spacePort="port" other="site" />
            <ChangeScenaryGate storyPrefsKey="built" atctiveScenarioId="ShortStay" deactiveScenarioId="Black" />
            <Object name="port" /> <Object name="site" />
            """);
        var gate = place.Get<ScenaryGate>()!;
        // Before the flags are set, the second object of the pair is shown and the scenario for
        // the inactive state is chosen. Both turn round below.
        Assert.Equal((false, "Black", true), (gate.IsActive, gate.ScenarioId, place.Find("site")!.Active));

        Set(TravelFlags.SpacePort, "built");
        ShowAgain();
        Assert.Equal((true, "ShortStay", false), (gate.IsActive, gate.ScenarioId, place.Find("site")!.Active));
    }

    [Fact]
    public void A_gate_can_be_kept_open_and_is_larger_when_it_leads_on()
    {
        var place = Put("""<SpaceGate nextModule="TANTON" storyPrefsKey="never" /> <GateAlwaysActive /> <PlanetSize />""");
        // Switching the gate off has no effect beside GateAlwaysActive, although its own flag is
        // not set. The scale of 2 comes from PlanetSize, as the gate has a next module.
        place.Get<ModuleGate>()!.IsActive = false;
        Assert.Equal((true, 2), (place.Get<ModuleGate>()!.IsActive, place.Scale.X));
    }

    [Fact]
    public void A_place_can_bring_its_music_and_time_its_animation()
    {
        var place = Put("""
            <PlayMusic musicId="Space Travel Idle" /> <TravelLineType lineType="RED" />
            <Picture path="star/sun" animation="map/place"><AddFloatParameter floatParameter="waited" perSeconds="true" /></Picture>
            """);
        var animator = place.GetBelow<Animator>()!;
        // Ties the counter to the state the animator is in now. It adds the time that passes, so
        // two seconds make about 2.
        place.GetBelow<AddFloatParameter>()!.state = animator.CurrentState().State;
        journey.Player.Wait(2);
        Assert.Equal(2, animator.Number("waited"), .1);
        Assert.Equal(TravelLineType.LineType.RED, place.Get<TravelLineType>()!.lineType);
    }

    [Fact]
    public void A_place_tells_its_story_at_every_arrival_while_its_flag_is_set()
    {
        Put("""<SpaceGate gateName="SHELF" /> <OnGateStartStory story="TUTORIAL_SPACE_TRAVEL" storyPrefsKey="waits" />""");
        // The same arrival is played with the flag and then without it: the story takes the table
        // only the first time.
        foreach (var waits in (bool[])[true, false])
        {
            StoryPrefs.SetBool("waits", waits);
            Space.ShipAgent.SetDestination(Free);
            journey.Game.RunUntil(() => Here == "SHELF");
            journey.Player.Wait(.2);
            Assert.Equal(waits, StoryManager.Instance.HoldsTheTable);
            journey.ListenToTheEnd();
        }
        // The key has been handed to the result manager as the one to remove.
        Assert.Equal("waits", ResultManager.Instance.removeStoryKey);
    }

    [Fact]
    public void A_reveal_animation_renews_the_tooltip()
    {
        var place = Put("""<SpaceGate gateName="SHELF" /> <RevealNodeTooltip /> <Picture path="star/sun" animation="map/place" />""");
        place.Get<ModuleGate>()!.GateName = "PLUTO";
        // The event of the animation is raised by hand, so the test need not wait for the
        // animation to reach it. The tooltip has to follow the name given just before.
        place.GetBelow<Animator>()!.EventReached.Raise("UpdateTooltip");
        Assert.Equal(Texts.Get("PLUTO"), Space.HexGenerator.Nodes[Free].Tooltip.Title.ToString());
    }

    [Fact]
    public void The_lanes_round_the_ship_can_be_found_and_coloured()
    {
        Space.ShipAgent.GoToNode(Free);
        ((Spaceship)Space.Ship).GetNearstConnections(2, out var lanes, out var nodes);
        // The first ring of nodes is the ship's own, the second its neighbours, and the first ring
        // of lanes has one for each neighbour.
        Assert.Equal([Free], nodes[0].Select(node => node.ID));
        Assert.Equal(nodes[0][0].Neighbours, nodes[1]);
        Assert.Equal(nodes[1].Length, lanes[0].Length);

        Space.HighlightConnections([Free, 1], SKColors.Red);
        journey.Player.Wait(.1);
        // The test counts on the first lane being the one to node 1. Alpha is set to full on the
        // actual colour, so only the hue is compared.
        Assert.Equal(SKColors.Red, lanes[0][0].Owner.GetBelow<MapLine>()!.Style.Colour.WithAlpha(255));
    }

    [Fact]
    public void A_cover_can_stand_in_for_the_loading_screen()
    {
        Space.Owner.Add<LoadGameTransition>();
        Space.Open(SystemModuleGenerator.Load("SOL_SYSTEM"), "SOL_EARTH", SpaceTravelManager.Unseen);
        // One transition exists while the cover is up; after the click and a short wait it must
        // have removed itself.
        Assert.Single(journey.World.FindAll<ScreenTransitionManager>());

        journey.ClickWhenReady("way out");
        journey.Player.Wait(.3);
        Assert.Empty(journey.World.FindAll<ScreenTransitionManager>());
    }

    [Fact]
    public void A_gate_that_becomes_another_keeps_nothing_of_the_first()
    {
        var place = Put("""
            <CopyPasteGateData foggShipCity="Place_TANTON" spacePort="Place_NEO_TOKEEO" /> <ScenaryGate shopData="Shops/City" />
            """);
        var gate = place.Get<ScenaryGate>()!;
        // The data of the copied place replace what the gate had, so even the shop written in the
        // XML is gone. Without the space port flag the first template is used, with it the second.
        Assert.Equal(("TANTON", "TANTON", false), (gate.GateName, gate.nextModule, gate.HasShop));

        Set(TravelFlags.SpacePort);
        ShowAgain();
        Assert.Equal(("NEO_TOKEEO", "NODE_SPACEPORT_NEO_TOKEEO"), (gate.GateName, gate.NextGateName));
    }

    [Fact]
    public void A_floor_is_tiled_from_its_second_column_and_a_roof_is_tinted()
    {
        var place = Put("""
            <NodeFlavor /> <Object name="floor"><RandomTiledBackground tiles="Unknown" size="3 2" tileSize="2 9" /></Object>
            <Picture name="roof" path="star/sun"><RoofColor color="#ff0000" /></Picture>
            """);
        // Of the three columns at 0, 2 and 4 the first is skipped, which leaves two columns with
        // two rows each. The rows are 2 apart as well, so the 9 does not show in the positions.
        Assert.Equal([new(2, 0, 0), new(2, 0, 2), new(4, 0, 0), new(4, 0, 2)], place.Find("floor")!.Children.Select(tile => tile.Position));
        Assert.Equal(SKColors.Red, place.Find("roof")!.GetBelow<PictureNode>()!.View.Tint);
    }

    [Fact]
    public void A_corridor_shows_one_of_its_pictures_and_is_lit_in_a_second()
    {
        var place = Put("""
            <ConnectionVisualDecorator /> <Picture name="Corridor" path="star/sun" hidden="true" />
            <Picture name="CorridorRotated" path="star/sun" hidden="true" />
            """);
        var corridor = place.Get<ConnectionVisualDecorator>()!;
        // Both pictures start hidden; Init shows just the one that suits type and rotation, and
        // tints it black until light is given.
        corridor.Init(ConnectionType.Corridor, rotated: true);
        var shown = place.Children.Single(picture => picture.Active);
        Assert.Equal(("CorridorRotated", SKColors.Black), (shown.Name, shown.GetBelow<PictureNode>()!.View.Tint));

        corridor.SetColorValue(1);
        // A little more than the second that the fade takes, so that the tint has arrived at pure
        // white.
        journey.Player.Wait(1.1);
        Assert.Equal(SKColors.White, shown.GetBelow<PictureNode>()!.View.Tint);
    }

    [Fact]
    public void A_camera_can_be_fitted_to_the_pixels_of_the_screen()
    {
        Space.Owner.Add(new PixelPerfect(Space.Camera, new(1080, 100)));
        Assert.InRange(Space.Camera.HalfHeight, .875f, 1.75f);
        // 1080 / 100 / 2 is 5.4, and halved twice that is 1.35. The range above spans one
        // doubling, from .875 to 1.75, so halving ends inside it.
        Assert.Equal(1.35f, PixelPerfect.OrthoSize(new(1080, 100)), .001f);
    }

    [Fact]
    public void A_pin_can_mark_a_step_on_the_way()
    {
        var pin = Space.Scene.AddChild(new SceneObject("Pin")).Add(new QuestIcon(MissionGroup.SideQuest, Put(""), default));
        pin.SetSubQuest(true);
        // The icon is searched among inactive objects too, as the pin need not be on show here.
        Assert.Equal("signs/values/step", pin.Owner.GetBelow<Icon>(inactiveToo: true)!.Shown);
    }

    /// <summary>
    /// The elements are wrapped in one root, so a test may pass several side by side, or none. The
    /// wait gives the new parts some frames before the first assertion.
    /// </summary>
    SceneObject Put(string inside)
    {
        var item = new MapTemplate(XElement.Parse($"<Object name=\"Tried\">{inside}</Object>")).Build();
        Space.HexGenerator.AddNodeDecorator(Free, item);
        journey.Player.Wait(.1);
        return item;
    }

    /// <summary>
    /// Leaves the map and enters it again through the buttons a player would use.
    /// </summary>
    void ShowAgain()
    {
        journey.ClickWhenReady("way out");
        journey.ClickWhenReady("spacetravel");
    }
}
