/*
 * Tests the life of components and scene objects: the order of their hooks, switching on and off,
 * destruction, scene changes and signals. Most tests hang a Diary on an object, which writes each
 * hook into a list and can act inside some of them, then compare the list. Creation and activation
 * happen within the call that adds something to an active tree, while begin, frame and the final
 * hooks need a world step. Many tests therefore check the list before and after a step, or clear
 * it first to leave out the early hooks.
 */
using System.Numerics;
using Engine.Scene;
using Engine.Time;

namespace Tests;

public sealed class ComponentTests
{
    readonly World world = new();

    /// <summary>Writes down every hook, and does what a test wants inside of one.</summary>
    sealed class Diary(List<string> lines, string name = "") : Component
    {
        /// <summary>
        /// An action runs after its hook has been noted, so the line is there even if the action
        /// throws.
        /// </summary>
        public Action? InCreate, InBegin, InDeactivated;

        protected override void OnCreate() { Note("create"); InCreate?.Invoke(); }
        protected override void OnActivated() => Note("on");
        protected override void OnBegin() { Note("begin"); InBegin?.Invoke(); }
        protected override void OnFrame() => Note("frame");
        protected override void OnDeactivated() { Note("off"); InDeactivated?.Invoke(); }
        protected override void OnDestroyed() => Note("destroyed");

        void Note(string hook) => lines.Add(name + hook);
    }

    [Fact]
    public void Creation_happens_inside_the_call_and_may_create_more()
    {
        var lines = new List<string>();
        var outer = new Diary(lines, "outer ") { InCreate = () => world.Add("second").Add(new Diary(lines, "inner ")) };

        world.Add("first").Add(outer);

        // No step has been made. The inner object goes through creation and activation while the
        // outer one is still inside its creation hook, so "inner on" comes before "outer on".
        Assert.Equal(["outer create", "inner create", "inner on", "outer on"], lines);
    }

    [Fact]
    public void Who_comes_first_in_a_new_tree_can_already_start_the_others()
    {
        static IEnumerator<Wait> Steps() { yield return Wait.Frame; }
        var (parent, child) = (new SceneObject("parent"), new SceneObject("child"));
        var later = child.Add(new Diary([]));
        Sequence? started = null;
        // The parent's creation hook comes before the child's, so the sequence is started on a
        // component whose own turn is still to come.
        parent.Add(new Diary([]) { InCreate = () => started = later.Run(Steps()) });
        parent.AddChild(child);

        world.Add(parent);

        Assert.True(started!.IsRunning);
    }

    [Fact]
    public void Who_is_taken_out_of_a_tree_that_is_switched_off_is_told_as_well()
    {
        var lines = new List<string>();
        var parent = world.Add("parent");
        var child = parent.AddChild(new SceneObject("child"));
        child.Add(new Diary(lines, "child "));
        // The child leaves the tree while the switching off is still on its way down, and must
        // nevertheless be told exactly once.
        parent.Add(new Diary([]) { InDeactivated = () => child.MoveTo(null) });
        lines.Clear();

        parent.Active = false;

        Assert.Equal(["child off"], lines);
    }

    [Fact]
    public void Under_an_inactive_parent_creation_waits_for_the_first_activation()
    {
        var lines = new List<string>();
        var parent = world.Add("parent");
        parent.Active = false;
        parent.AddChild(new SceneObject("child")).Add(new Diary(lines));
        Assert.Empty(lines);

        parent.Active = true;
        Assert.Equal(["create", "on"], lines);
    }

    [Fact]
    public void Hidden_again_in_the_same_call_it_begins_only_when_shown()
    {
        var lines = new List<string>();
        var item = world.Add("item");
        item.Add(new Diary(lines));
        item.Active = false;
        world.Step(0.1);
        // Adding brings "create" and "on" at once, but "begin" waits for a step. The object is
        // hidden by then, so neither "begin" nor "frame" is called.
        Assert.Equal(["create", "on", "off"], lines);

        item.Active = true;
        world.Step(0.1);
        Assert.Equal(["on", "begin", "frame"], lines[3..]);
    }

    [Fact]
    public void A_component_may_disable_itself_when_created()
    {
        var lines = new List<string>();
        var diary = new Diary(lines);
        // The action is set afterwards because it needs the diary itself. Disabled during
        // creation, the diary is not even activated, and the step brings it neither "begin" nor
        // "frame".
        diary.InCreate = () => diary.Enabled = false;
        world.Add("item").Add(diary);
        world.Step(0.1);
        Assert.Equal(["create"], lines);
    }

    [Fact]
    public void Destroyed_means_absent_at_once_and_the_last_hooks_at_the_end_of_the_frame()
    {
        var lines = new List<string>();
        var item = world.Add("item");
        var diary = item.Add(new Diary(lines));
        world.Step(0.1);
        lines.Clear();

        item.Destroy();

        Assert.Empty(lines);
        Assert.Null(world.Find<Diary>());
        Assert.False(diary.IsAlive());
        // The cast binds the call to the form that takes a plain object, which has to give the
        // same answer as the typed one above.
        Assert.False(((object)diary).IsAlive());
        world.Step(0.1);
        Assert.Equal(["off", "destroyed"], lines);
    }

    [Fact]
    public void Destroying_while_iterating_and_inside_hooks_is_safe()
    {
        var lines = new List<string>();
        var items = Enumerable.Range(0, 4).Select(i => world.Add($"{i}")).ToList();
        // The first diary to begin destroys all four, itself included. The other three must then
        // not begin, yet each of the four still gets its last hook.
        foreach (var item in items) item.Add(new Diary(lines) { InBegin = () => items.ForEach(other => other.Destroy()) });
        world.Step(0.1);
        Assert.Single(lines, "begin");
        Assert.Equal(4, lines.Count(line => line == "destroyed"));
    }

    [Fact]
    public void What_is_destroyed_while_looking_is_not_found_any_more()
    {
        for (var i = 0; i < 4; i++) world.Add("item").Add(new Diary([]));
        var met = 0;
        foreach (var _ in world.FindAll<Diary>())
        {
            met++;
            // All four objects are destroyed while the search is under way, so the three diaries
            // not yet handed out must be left out.
            foreach (var item in world.Scenes.Root.Children) item.Destroy();
        }
        Assert.Equal(1, met);
    }

    /// <summary>Lets a diary appear in the middle of a frame.</summary>
    sealed class Midwife(Action inFixedStep, Action inLateFrame) : Component
    {
        protected override void OnFixedStep() => inFixedStep();
        protected override void OnLateFrame() => inLateFrame();
    }

    [Fact]
    public void Everybody_begins_before_the_first_frame_and_before_the_picture()
    {
        var lines = new List<string>();
        world.Add("midwife").Add(new Midwife(
            () => world.Add("early").Add(new Diary(lines, "early ")),
            () => world.Add("late").Add(new Diary(lines, "late "))));
        world.At(Stage.Drawing, () => lines.Add("picture"));
        // The step is long enough for one fixed step, since "early" is created once. Made before
        // the frame stage, it begins and has its frame in the same step. "late" is made after that
        // stage, so it only begins before the picture is drawn.
        world.Step(0.03);
        Assert.Equal(["early create", "early on", "early begin", "early frame", "late create", "late on", "late begin", "picture"], lines);
    }

    [Fact]
    public void A_service_may_be_asked_for_while_others_do_the_same_work()
    {
        var rounds = 0;
        // The first step brings rounds to 1 and adds the second callback, which waits for the next
        // step. There the count goes to 2 and then to 12; a callback that ran at once would end at
        // 22.
        world.At(Stage.Flow, () => { if (rounds++ == 0) world.At(Stage.Flow, () => rounds += 10); });
        world.Step(0.1);
        world.Step(0.1);
        Assert.Equal(12, rounds);
    }

    [Fact]
    public void Under_a_new_parent_it_can_stand_as_before()
    {
        var parent = world.Add("parent");
        parent.Position = new(3, 4, 5);
        parent.Rotation = new(10, 20, 30);
        parent.Scale = new(2);
        var item = world.Add("item");
        item.Position = new(1, 2, 3);
        item.Angle = 40;

        // The parent is moved, turned and scaled, so keeping the place in the world needs new
        // local values each way. After both moves the first values must be back, apart from small
        // rounding errors.
        item.MoveTo(parent, keepWorldPlace: true);
        item.MoveTo(world.Scenes.Root, keepWorldPlace: true);

        Assert.Equal(0, (item.Position - new Vector3(1, 2, 3)).Length(), 1e-4f);
        Assert.Equal(0, (item.Rotation - new Vector3(0, 0, 40)).Length(), 1e-3f);
        Assert.Equal(0, (item.Scale - Vector3.One).Length(), 1e-4f);
    }

    [Fact]
    public void A_failing_hook_is_logged_and_ends_only_itself()
    {
        var lines = new List<string>();
        var item = world.Add("item");
        item.Add(new Diary(lines, "a ") { InCreate = () => throw new InvalidOperationException("oops") });
        // The failure of the first diary does not reach the call that added it, so this second one
        // is still created.
        item.Add(new Diary(lines, "b "));
        Assert.Contains("b create", lines);
        Assert.Contains(world.LogBuffer.Lines, line => line.Level == LogLevel.Error && line.Text.Contains("oops"));
    }

    [Fact]
    public void What_fails_in_every_frame_does_not_fill_the_log()
    {
        world.At(Stage.Flow, () => throw new InvalidOperationException("oops"));
        for (var frame = 0; frame < 100; frame++) world.Step(0.01);
        Log.Error("something else");
        // At least 2 lines are needed, one for the failure and one for the other message. The
        // upper bound lies well below the 100 failures, so repeats must be held back without
        // losing a different message.
        Assert.InRange(world.LogBuffer.Lines.Count, 2, 30);
        Assert.Equal("something else", world.LogBuffer.Lines.Last().Text);
    }

    [Fact]
    public void A_change_of_scene_spares_what_was_told_to_last()
    {
        var lines = new List<string>();
        world.Scenes.Register("menu", () => world.Add("title"));
        var music = world.Add("music");
        music.Add(new Diary(lines));
        world.Scenes.Keep(music);
        world.Add("logo").Add(new Diary(lines, "logo "));

        world.Scenes.Load("menu");
        world.Step(0.1);

        Assert.Equal("title", Assert.Single(world.Scenes.Root.Children).Name);
        Assert.Contains("logo destroyed", lines);
        // The diary of the music has no name and would write plain "off". The logo writes "logo
        // off", which is a different entry and does not disturb this check.
        Assert.DoesNotContain("off", lines);
    }

    [Fact]
    public void Who_remembers_one_object_of_a_scene_that_was_left_does_not_keep_the_others()
    {
        var remembered = new SceneObject("button");
        var forgotten = AddNeighbours();
        world.Scenes.Register("menu", () => { });
        world.Scenes.Load("menu");
        world.Step(0.1);
        GC.Collect();

        Assert.All(forgotten, one => Assert.False(one.IsAlive));
        // Reading the name after the collection keeps the button referenced until then. Otherwise
        // it could be collected too, and the test would say nothing about remembered objects.
        Assert.Equal("button", remembered.Name);

        // The neighbours are made in a function of their own, so no local variable of the test can
        // keep them alive during the collection. Only weak references come back.
        WeakReference[] AddNeighbours()
        {
            var window = world.Add("window");
            window.AddChild(remembered);
            return [new(window), new(window.AddChild(new SceneObject("picture"))), new(remembered.AddChild(new SceneObject("words")))];
        }
    }

    /// <summary>Listens with a lambda that also holds a value of its own.</summary>
    sealed class Listener : Component
    {
        int heard;

        /// <summary>
        /// The lambda uses the field and the parameter, so its target is a closure and not the
        /// listener. The signal must still find out that the listener belongs to it.
        /// </summary>
        public void Listen(Signal signal, List<string> lines) => signal.Add(() => lines.Add($"{++heard}"));
    }

    [Fact]
    public void The_destroyed_hear_nothing_and_are_forgotten()
    {
        var lines = new List<string>();
        var signal = new Signal();
        var listener = world.Add("item").Add<Listener>();
        listener.Listen(signal, lines);
        signal.Raise();
        listener.Destroy();
        signal.Raise();
        Assert.Equal(["1"], lines);

        // The handler of the destroyed listener is gone by the time a new one has been added, so a
        // signal that lives long does not pile up dead handlers.
        signal.Add(() => { });
        Assert.Single(signal.Handlers);
    }

    [Fact]
    public void Remove_all_spares_the_handler_a_widget_was_built_with()
    {
        var lines = new List<string>();
        var clicked = new Signal(() => lines.Add("built in"));
        // The removal happens in the middle of a round. "added too" is still called in that round,
        // and from the next one on only the handler given to the constructor is left.
        clicked.Add(() => { lines.Add("added"); clicked.RemoveAll(); });
        clicked.Add(() => lines.Add("added too"));

        clicked.Raise();
        clicked.Raise();

        Assert.Equal(["built in", "added", "added too", "built in"], lines);
    }
}
