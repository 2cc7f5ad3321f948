/*
 * Tests how an Animator runs an animation read from XML: states, triggers, numbers, timed calls,
 * and poses blended from several layers. The constructor gives one animator a view and the
 * fencer's animation, and gathers its events in a list. Tests set switches, let the world step,
 * then read the current state, the pose or the events. Others feed altered XML to the reader to
 * check its error messages, or hold the shipped animations against the shipped pictures.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Tests;

public sealed class AnimatorTests
{
    const string Fencer = """
        <Animation>
          <Trigger name="Strike"/><Trigger name="Bow"/><Flag name="Asleep"/><Number name="Haste"/>
          <Layer name="body">
            <Always><Go to="Lie" when="Asleep" fade="0"/></Always>
            <State name="Stand"><Go to="Lunge" when="Strike" fade="0"/><Go to="Greet" when="Bow" fade="0"/></State>
            <State name="Lunge"><Go to="Stand" after="1" fade="0"/><Go to="Stand" when="Haste > 2" after="0.5" fade="0"/></State>
            <State name="Greet"/>
            <State name="Lie"><Go to="Stand" when="!Asleep" fade="1"/></State>
          </Layer>
          <Layer name="face"><State name="Wink"/></Layer>
          <Clip name="Wink"><Pose hides="eyes"/></Clip>
          <Clip name="Stand" seconds="0.5" loops="true"><Pose/><Call at="0.5" name="breath"/></Clip>
          <Clip name="Lunge" seconds="1"><Pose/><Pose at="1" ease="Linear" arm="40" arm.x="8"/>
            <Call at="0" name="swing"/><Call at="0.3" name="hit"/></Clip>
          <Clip name="Greet"><Pose hides="hat" shows="eyes"/></Clip>
          <Clip name="Lie"><Pose body="90"/></Clip>
        </Animation>
        """;

    readonly World world = new();
    readonly Animator animator;
    readonly List<string> calls = [];

    public AnimatorTests()
    {
        animator = world.Add("fencer").Add(new Animator { View = new(), Animation = Read(Fencer) });
        animator.EventReached.Add(calls.Add);
    }

    Pose Pose => animator.View!.Pose;

    [Fact]
    public void Without_a_picture_it_changes_state_and_tells_what_is_set()
    {
        var machine = world.Add("machine").Add(new Animator { Animation = Read(Fencer) });
        machine.SetTrigger("Strike");
        machine.Set("Haste", 1.5f);
        Assert.True(machine.IsSet("Strike"));
        world.Pass(.1);
        // The trigger is used up by the transition it caused, while the number keeps its value.
        Assert.Equal(("Lunge", false, 1.5f), (machine.CurrentState().State, machine.IsSet("Strike"), machine.Number("Haste")));
    }

    [Fact]
    public void A_trigger_waits_until_it_can_be_used_and_works_once()
    {
        animator.SetTrigger("Strike");
        world.Step(0.1);
        animator.SetTrigger("Bow");     // nobody bows in the middle of a lunge
        Pass(0.5);
        Assert.Equal("Lunge", animator.CurrentState().State);
        // The first step only enters the lunge, so five more steps put the clip at 0.5 of 1
        // second: half of 40 degrees is 20, and half of 8 is 4.
        Assert.Equal(20, Pose["arm"].Turn, 3);
        Assert.Equal(4, Pose["arm"].Transform.X, 3);
        Assert.False(Pose["eyes"].Shown);

        // The lunge ends after 1 second and leads back to "Stand", where the waiting "Bow" can be
        // used at last. Both happen within these seven steps.
        Pass(0.7);
        Assert.Equal("Greet", animator.CurrentState().State);
        Assert.False(Pose["hat"].Shown);
        Assert.True(Pose["eyes"].Shown);        // the body knows better than the face
        // The clip of "Greet" says nothing about the arm, so it returns to rest and does not keep
        // the angle of the lunge.
        Assert.Equal(0, Pose["arm"].Turn);
    }

    [Theory]
    [InlineData(1, new[] { "swing", "hit" }, "Lunge")]
    [InlineData(3, new[] { "swing", "hit" }, "Stand")]       // halfway is enough for who is in a hurry
    public void A_transition_may_depend_on_a_number(float haste, string[] called, string state)
    {
        // With 3 the second way out opens at 0.5 seconds, with 1 only the one at 1 second is left.
        // "breath" is missing in both cases, because "Stand" is too young to reach its call at
        // 0.5.
        animator.Set("Haste", haste);
        animator.Play("Lunge");
        Pass(0.6);
        Assert.Equal(called, calls);
        Assert.Equal(state, animator.CurrentState().State);
    }

    [Fact]
    public void Long_frames_leave_out_no_call()
    {
        world.Clock.TimeScale = 7;      // the story's fast mode, and a slow machine
        // One frame of 0.25 at speed 7 covers 1.75 seconds. The clip loops every 0.5 seconds, so
        // its call falls due at 0.5, 1.0 and 1.5.
        world.Step(0.25);
        Assert.Equal(["breath", "breath", "breath"], calls);
    }

    [Fact]
    public void One_pose_flows_into_the_next()
    {
        animator.Set("Asleep", true);
        world.Step(0.1);
        world.Step(0.1);
        Assert.Equal(90, Pose["body"].Turn);

        animator.Set("Asleep", false);
        world.Step(0.1);
        // The step before begins the fade of 1 second and this one moves it on by a quarter, so 90
        // * 0.75 = 67.5 degrees are left.
        world.Step(0.25);
        Assert.Equal(67.5f, Pose["body"].Turn, 3);
    }

    [Fact]
    public void Another_animation_brings_its_own_clips_into_the_same_states()
    {
        var lefty = XmlReading.ReadXml("""<Animation><Clip name="Lie"><Pose body="-90"/></Clip></Animation>""", "lefty.xml");
        // The first document gives the states and the second replaces clips of the same name, so
        // "Lie" turns to -90 where the fencer's own clip says 90.
        animator.Animation = new AnimationReader(XmlReading.ReadXml(Fencer, "fencer.xml"), lefty).Read("lefty");
        animator.Set("Asleep", true);
        world.Step(0.1);
        world.Step(0.1);
        Assert.Equal(-90, Pose["body"].Turn);
    }

    [Theory]
    [InlineData("to=\"Lunge\"", "to=\"Leap\"", "x.xml(5): there is no state \"Leap\"")]
    [InlineData("when=\"Bow\"", "when=\"Curtsy\"", "x.xml(5): there is no switch \"Curtsy\"")]
    [InlineData("name=\"Greet\"><Pose hides", "name=\"Great\"><Pose hides", "x.xml(7): there is no clip \"Greet\"")]
    [InlineData("arm.x", "arm.z", "x.xml(13): a group can't be bent by \"arm.z\"")]
    public void A_faulty_animation_tells_where(string right, string wrong, string fault)
    {
        var error = Assert.Throws<ContentException>(() => Read(Fencer.Replace(right, wrong)));
        Assert.Equal(fault, error.Message);
    }

    /// <summary>A slip of the pen in a name would leave an arm hanging without any error.</summary>
    [Fact]
    public void Animations_move_only_what_some_picture_has()
    {
        // The flame is added by hand to the names found in the picture files, because animations
        // may move it too.
        var pictures = ContentFolder.Shipped.All("pictures").SelectMany(file => file.ReadXml().Descendants("Group"))
            .Select(group => group.Text("name")).Append(Orvane.SpaceTravel.ShipPictures.Flame).ToHashSet();
        var files = ContentFolder.Shipped.All("animations").ToList();
        // Without this check an empty folder would let the loop pass without testing anything.
        Assert.NotEmpty(files);
        foreach (var file in files)
        {
            var animation = AnimationLibrary.Shipped.Find(file.Path["animations/".Length..])!;
            Assert.Empty(animation.Layers.SelectMany(layer => layer.Groups.Concat(layer.Switched)).Except(pictures));
        }
    }

    void Pass(double seconds)
    {
        // Small steps let transitions be decided frame by frame, as in a game. Rounding makes the
        // count whole, 0.7 seconds being 7 steps, so a tiny error in the product cannot add one.
        for (var passed = 0; passed < Math.Round(seconds * 10); passed++) world.Step(0.1);
    }

    static Animation Read(string text) => new AnimationReader(XmlReading.ReadXml(text, "x.xml")).Read("fencer");
}
