/*
 * Reads authored components from XML, hangs them on nodes and checks what they do as the world's
 * time passes. With adds the components first and puts the node into the world afterwards, so a
 * script finds its settings when it starts. Thing is the usual subject, a picture with a place and
 * a scale of its own, so that replacing a value can be told from adding to it. Setting Active to
 * false and true in one assignment makes a new visit, which several scripts answer by beginning
 * again.
 */
using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

/// <summary>The small scripts that authors hang on things, written here as they would be in a file.</summary>
public sealed class DecorationTests
{
    readonly World world = new();

    T With<T>(T node, string components) where T : Node
    {
        // The outer element lets a test hand over several components or none. TryAdd must accept
        // each one, so a misspelt name fails here and not as a script that does nothing.
        foreach (var element in XmlReading.ReadXml($"<All>{components}</All>", "test").Elements())
            Assert.True(AuthoredComponents.TryAdd(node, element));
        return world.Add(new Canvas()).AddChild(node);
    }

    PictureNode Thing(string components) => With(new PictureNode { Position = new(7, 0, 9), Scale = new(2) }, components);

    /// <summary>
    /// The burst of one gives a single particle, so its life alone decides when the emitter is
    /// empty.
    /// </summary>
    static ParticleEmitter Particles(string effect, string life) =>
        new(ParticleEffect.Read(XmlReading.ReadXml($"<Particles {effect}><Emitter burst='1' life='{life}'/></Particles>", "test")));

    /// <summary>
    /// The tolerance allows for values taken at a frame and not at the exact second.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < .08f, $"It is {actual}.");

    /// <summary>
    /// The curve rises to 1 and is back at 0 after two seconds. At second three a loop is one
    /// second into its next round, so it gives 1. World space leaves the other axes at 7 and 9,
    /// where the default sets them to 0. A delay of at least four seconds has not begun to move
    /// anything yet.
    /// </summary>
    [Theory]
    [InlineData("myAxis='y' randomStartLoop='true'", /* after three seconds */ 0, 1, 0)]
    [InlineData("myAxis='y' randomStartLoop='true' space='World'", 7, 1, 9)]
    [InlineData("myAxis='y'", 0, 0, 0)]                                     // no loop: it rests at the end
    [InlineData("myAxis='x, y' randomStartLoop='true'", 1, 0, 0)]           // only the first axis begins again
    [InlineData("myAxis='y' delayVariation='true' delayVariationMin='4' delayVariationMax='5'", 7, 0, 9)]
    public void A_position_follows_its_curves(string settings, float x, float y, float z)
    {
        var thing = Thing($"<AnimatePositionWithCurves animCurveX='0:0 1:1 2:0' animCurveY='0:0 1:1 2:0' {settings}/>");
        world.Pass(3);
        Near(new(x, y, z), thing.Position);
    }

    [Fact]
    public void A_start_loop_only_draws_curves_that_come_before_its_first()
    {
        // Each of the four curves has one key, so the position tells which was drawn: 0, 1, 2 or
        // 3. Twelve things give the first draw room to reach the last curve.
        var things = Enumerable.Range(0, 12).Select(_ =>
            Thing("<AnimatePositionWithCurves myAxis='x' startLoop='true' animCurveX='0.1:0, 0.1:1, 0.1:2, 0.1:3'/>")).ToArray();
        var first = Array.ConvertAll(things, thing => thing.Position.X);
        Assert.Contains(3, first);
        world.Pass(1);
        // A thing that began at 3 may now be at 0, 1 or 2. One that began at 0 has nothing before
        // it and stays there, which is why the limit is at least 1.
        Assert.All(things.Zip(first), pair => Assert.True(pair.First.Position.X < Math.Max(1, pair.Second)));
    }

    [Fact]
    public void A_scale_is_added_to_and_does_not_grow_from_visit_to_visit()
    {
        var thing = Thing("<AnimateScaleWithCurves myAxis='y' animCurveY='0.5'/>");
        (thing.Active, thing.Active) = (false, true);
        // The curve adds 0.5 to the scale of 2. If the second visit started from the scale the
        // first had left, the result would be 3.
        world.Pass(1);
        Assert.Equal(new(2, 2.5f, 2), thing.Scale);
    }

    /// <summary>
    /// After 1.5 seconds the curves rest at their last key. An alpha of 0.2 is 0x33 of 0xff in the
    /// tint, while AnimateAlphaWithCurves leaves the tint alone and lowers the node's opacity.
    /// Channels that are not named keep their value, as the green 0x80 does in the second row.
    /// </summary>
    [Theory]
    [InlineData("<AnimateColorWithCurves myColorChannel='a' animCurveA='0:1 1:0.2'/>", 0x33ff8000, 1)]
    [InlineData("<AnimateColorWithCurves myColorChannel='r, b' animCurveR='0' animCurveB='1'/>", 0xff0080ff, 1)]
    [InlineData("<AnimateAlphaSpriteWithCurves animCurve='0:1 1:0.2'/>", 0x33ff8000, 1)]
    [InlineData("<AnimateAlphaWithCurves animCurve='0:1 1:0.2'/>", 0xffff8000, .2f)]
    [InlineData("<ImageColorUI/>", 0xd9000000, 1)]
    [InlineData("<ColorPingPong time='1.5'/>", 0xffff8000, 1)]
    [InlineData("<ColorPingPong time='0.75'/>", 0xffff8000, .75f)]
    public void Only_what_is_animated_changes_its_colour(string component, uint tint, float opacity)
    {
        var thing = With(new PictureNode { Tint = new(0xffff8000) }, component);
        world.Pass(1.5);
        Assert.Equal(new SKColor(tint), thing.Tint);
        Assert.Equal(opacity, thing.Opacity, .01f);
    }

    [Theory]
    [InlineData("visibleChildrenMode='true'", "last")]
    [InlineData("useTarget='true' target='first'", "first")]
    public void An_animator_may_drive_another_object(string choice, string driven)
    {
        // The hidden child comes last in the stack, so the mode for visible children must pass
        // over it to reach "last".
        var group = Layouts.Stack(new Node("first"), new Node("last"), new Node("hidden") { Active = false });
        With(group, $"<AnimateAlphaWithCurves animCurve='0' {choice}/>");
        world.Pass(.1);
        // Inactive nodes are searched too, and Single allows just one hit, so neither the other
        // children nor the hidden one may have been changed.
        Assert.Equal(driven, Assert.Single(group.GetAllBelow<Node>(inactiveToo: true), node => node.Opacity == 0).Name);
    }

    [Theory]
    [InlineData("<AnimateAlphaSpriteWithCurves animCurve='0'/>", "ERROR: THERE IS NO RENDERER IN THIS GAME OBJECT!")]
    [InlineData("<AnimateColorWithCurves playOnEnable='true'/>", "ERROR: THERE IS NO RENDERER IN THIS GAME OBJECT!")]
    [InlineData("<SimpleSpawner/>", "No ObjectToSpawn has been found.")]
    public void What_cannot_work_says_so_once(string component, string line)
    {
        With(new Node(), component);
        // A whole second of frames passes, so a complaint repeated in each frame would leave more
        // than the one line.
        world.Pass(1);
        Assert.Equal(line, Assert.Single(world.LogBuffer.Lines).Text);
    }

    [Fact]
    public void A_material_follows_its_curve_and_a_tween()
    {
        // At velocity 2 one second reaches second two of a four-second curve, which is .5. The
        // tween is a quarter of the way through its four seconds, .25. Both write to the same
        // material and must not undo each other.
        var thing = Thing("<AnimateMaterialFloatWithCurve MaterialFloatName='_Hologram' floatCurve='linear 0:0 4:1' velocity='2'/>");
        new TweenParams(thing, Hologram.Dissolved).To(1, 4);
        world.Pass(1);
        Near(new(.5f, .25f, 0), new(thing.Material!.Number(Hologram.Solid), thing.Material.Number(Hologram.Dissolved), 0));
    }

    /// <summary>
    /// The first row is the start plus the way: 0.5 and 0.1 for one second make 0.6. With a wait of
    /// one second, 1.5 seconds falls on the step .5, and at 3 seconds the offset is at 0 again.
    /// </summary>
    [Theory]
    [InlineData("<HudOffset scrollSpeedX='0.1' startOffsetX='0.5'/>", 1, 0.6f, 0)]
    [InlineData("<SimpleOffsetStepsY scrollSpeedY='0.1' waitingTime='1' stepsY='0, 0.5, 1'/>", 1.5, 0, .5f)]
    [InlineData("<SimpleOffsetStepsY scrollSpeedY='0.1' waitingTime='1' stepsY='0, 0.5, 1'/>", 3, 0, 0)]
    public void A_picture_scrolls(string component, double seconds, float x, float y)
    {
        var thing = Thing(component);
        world.Pass(seconds);
        Near(new(x, y, 0), new(thing.TextureOffset!.Value, 0));
    }

    [Fact]
    public void Flickering_pictures_begin_with_the_first_at_every_visit()
    {
        var thing = Thing("<HologramSprite _sprites='hex/node-target, hex/node-current'/>");
        var first = thing.Picture;
        world.Pass(.3);
        Assert.NotSame(first, thing.Picture);
        (thing.Active, thing.Active) = (false, true);
        // No time passes after the new visit, so the first picture must be back at once and not
        // with the next change.
        Assert.Same(first, thing.Picture);
    }

    [Fact]
    public void A_spawner_makes_one_copy_for_each_visit()
    {
        world.Get<Templates>().Register("Crumb", () => new Node());
        // Entering the world is the first visit and the switch below makes the second, so two
        // copies are due.
        var spawner = With(new Node(), "<SimpleSpawner objectToSpawn='Crumb' timerToSpawn='1' positionFix='1 2 3'/>");
        (spawner.Active, spawner.Active) = (false, true);
        world.Pass(.9);
        Assert.Empty(spawner.Children);
        // By now 2.9 seconds have gone by. There are still only two copies, so the timer is a
        // delay for each visit and not an interval.
        world.Pass(2);
        Assert.Equal([new(1, 2, 3), new Vector3(1, 2, 3)], spawner.Children.Select(copy => copy.Position));
    }

    [Fact]
    public void Particles_are_removed_at_the_first_check_after_the_last_has_died_unless_they_loop()
    {
        // The only particle dies at 3.2 seconds, later than the duration of 2. The emitter is
        // still there at 3.4 and gone at 3.6, because the removal waits for the next check.
        var once = With(Particles("duration='2'", "3.2"), "<ParticleAutoDestroy/><ParticleLayerFix sortingLayerName='Background'/>");
        var looping = With(Particles("loop='true'", "1"), "<ParticleAutoDestroy/><ParticleLayerFix sortingLayerOrder='-5'/>");
        world.Pass(3.4);
        // The layer's name counts for more than the order within a layer: Background lies below
        // even an order of -5.
        Assert.True(once.Alive && once.SortingOrder < looping.SortingOrder);
        world.Pass(.2);
        Assert.Equal((false, true), (once.Alive, looping.Alive));
        // A looping effect would never run empty, so it stays alive and its script reports this
        // once.
        Assert.Equal(["Particle system can't self destruct if it loops"], world.Errors());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(100, true)]
    public void Chance_decides_whether_something_is_there(int chance, bool there)
    {
        // Chances of 0 and 100 leave nothing to luck, so both outcomes can be checked exactly.
        var particles = With(Particles("", "9"), $"<ChanceToPlayParticles chanceToPlay='{chance}'/>");
        var wind = With(Layouts.Stack(new Node()).Named("WindManager"), $"<ChanceToEnableObjects chanceToPlay='{chance}'/>");
        world.Pass(.1);
        Assert.Equal((there, there, there), (particles.Count == 1, wind.Active, wind.Children[0].Active));
        // The wind is turned in both cases, also when chance has switched it off.
        Assert.NotEqual(0, wind.Rotation.Y);
    }

    [Fact]
    public void Events_reach_the_scripts_that_are_bound_to_them()
    {
        var door = With(new Patch(default) { Name = "door", Tag = "Player" },
            "<CameraShakeActivatorEvent on='slam' duration='9'/><DestroyItself on='click'/><EffectDelayEvent delay='1'/><CubeButton/>");
        world.Add("camera").Add<CameraClick>();
        // The chain is the delay, then OnHit, then the event "slam", then the shake. The animator
        // is added only on the next line, which works because the callback looks it up when it
        // runs, one second later.
        door.Get<EffectDelayEvent>()!.OnHit.Add(() => door.Get<Animator>()!.EventReached.Raise("slam"));
        door.Add<Animator>();
        world.Pass(.9);
        Assert.Equal(0, CameraPlayerShake.shake);
        world.Pass(.2);
        Assert.Equal(9, CameraPlayerShake.shake);
        // One click does two things: the script bound to it destroys the door, and the door's name
        // is logged once.
        new Player(world).Click(door);
        Assert.Equal((false, "door"), (door.Alive, Assert.Single(world.LogBuffer.Lines).Text));
        // This node has no components at all and its name is logged as well, so the line comes
        // from the camera and not from a script on the thing.
        new Player(world).Click(With(new Patch(default) { Name = "hero", Tag = "Player" }, ""));
        Assert.Equal("hero", world.LogBuffer.Lines.Last().Text);
    }

    /// <summary>
    /// The preset sizes 2, 5 and 9 become .5, 1 and 2, and 11 gives a globe of size 0. The first
    /// row asks for a ring and a moon and gets only the ring.
    /// </summary>
    [Theory]
    [InlineData("preset_Size='9' preset_Ring='true' preset_Moon1='true'", 2, true, 0, 0, 5)]
    [InlineData("preset_Size='2' preset_Moon1='true' preset_Moon2='true'", .5f, false, 1, 2, 1.3f)]
    [InlineData("preset_Size='5' preset_Color='2'", 1, false, 0, 0, 0)]
    [InlineData("preset_Size='11'", 0, false, 0, 0, 0)]
    public void A_planet_follows_its_presets(string presets, float size, bool ring, float moon1, float moon2, float haze)
    {
        var planet = Thing($"<SpinObject _alwaysEnabled='true' random_Settings='false' Planet_Type='Swamp' {presets}/>")
            .Get<SpinObject>()!.Model;
        world.Pass(2);
        Assert.Equal((size, ring, haze, Theme.FarPlanets[5]), (planet.GlobeSize, planet.HasRing, planet.AtmosphereRange, planet.Colour));
        // A moon that is not there counts as distance 0, so the same comparison covers planets
        // with and without moons.
        Near(new(moon1, moon2, 0), new(planet.Moon1?.Place.Length() ?? 0, planet.Moon2?.Place.Length() ?? 0, 0));
        // The speed is not fixed: two seconds must bring a turn of 10 to 25 backwards, which is 5
        // to 12.5 for each second.
        Assert.InRange(planet.GlobeTurn, -25, -10);
    }

    /// <summary>
    /// Of 200 planets about 60 should be hidden, and 15 more or fewer are allowed for chance.
    /// </summary>
    [Fact]
    public void About_three_planets_in_ten_stay_hidden() =>
        Assert.InRange(Enumerable.Range(0, 200).Count(_ => !Thing("<SpinObject/>").Active), 45, 75);

    [Fact]
    public void An_arrow_bobs_above_its_place_and_goes_back_there()
    {
        var arrow = Thing("<ArrowMove/>");
        world.Pass(.4);
        Near(new(7, 3, 9), arrow.Position);
        // CheckPosition compares with where the arrow is now, 3 above its place, and not with the
        // place it started from.
        Assert.Equal((false, true), (arrow.Get<ArrowMove>()!.CheckPosition(new(7, 0)), arrow.Get<ArrowMove>()!.CheckPosition(new(7, 3))));
        arrow.Active = false;
        // Switching it off puts it back at once, without a frame in between, so the next visit
        // bobs from the same place.
        Assert.Equal(new(7, 0, 9), arrow.Position);
    }

    [Fact]
    public void An_animation_state_is_found_by_its_number() =>
        Assert.Equal((true, false), (AnimatorHelper.StateExist(2, [1, 2]), AnimatorHelper.StateExist(2, [])));
}
