/*
 * Checks where people stand and which face they show, on two levels. StageRules.Arrange is called
 * with bare numbers and gives back the places, in the order of the actors, and a common scale. The
 * other tests seat a party with SetTable, bring on figures through Show or a story, let the world
 * run and read screen boxes, moods and looks. SetTable has to come first in those, because the
 * party's size differs from test to test.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

/// <summary>Who stands where while a story is told, and with which face.</summary>
[Trait("Speed", "slow")]
public sealed class StageTests
{
    readonly StoryTable table = new();

    static StoryManager Story => StoryManager.Instance;
    static TableView Table => CharacterUI.Instance.Table;

    /// <summary>
    /// Shows the figure at once, so that a test need not wait for an entrance.
    /// </summary>
    static void Show(StoryNPC place, string who, string mood = "") => place.ShowNPC(who, mood, 0, 0, isHologram: false, instant: true);

    /// <summary>
    /// Everybody is 60 wide. The last three of the third case wish for 10, 0 and 20; they stand 60
    /// apart around the average of 10, in the order given and not in that of their wishes, which
    /// makes -50, 10 and 70. In the last case the row is pushed back until its outer edge is at 206
    /// + 30 = 236.
    /// </summary>
    [Theory]
    [InlineData(new float[] { -100, 100 }, new float[] { -100, 100 })]      // who has room stays
    [InlineData(new float[] { 0, 0 }, new float[] { -30, 30 })]
    [InlineData(new float[] { -200, 10, 0, 20 }, new float[] { -200, -50, 10, 70 })]
    [InlineData(new float[] { 230, 230 }, new float[] { 146, 206 })]        // nobody is pushed over the edge
    public void People_who_would_overlap_move_apart(float[] wishes, float[] places) =>
        Assert.Equal(places, StageRules.Arrange([.. wishes.Select(wish => new StageRules.Actor(wish, 60))]).Places);

    /// <summary>
    /// With elbowroom a guest takes 60 + 12 = 72. Seven would need 504 of the 472 there are, so
    /// they share the width evenly. Eight don't fit even without elbowroom, 480 being more than
    /// 472, and so they close up to about 59.
    /// </summary>
    [Theory]
    [InlineData(3, 72)]
    [InlineData(7, 472 / 7f)]       // nobody is pushed out for it
    [InlineData(8, 58.9f)]
    public void Guests_get_elbowroom_while_there_is_room(int people, float distance)
    {
        var (places, _) = StageRules.Arrange([.. Enumerable.Repeat(new StageRules.Actor(0, 60, Elbowroom: 12), people)]);
        Assert.Equal(distance, places[1] - places[0], 0.5f);
    }

    /// <summary>
    /// Seven people of 70 need 490 of 472, but may close up to 92 hundredths of their width, as the
    /// next test shows, and then take 6 * 64.4 + 70 = 456.4. Eight would still take 520.8, so they
    /// shrink to 472 / 520.8, about 0.91. An empty stage has the scale 1.
    /// </summary>
    [Theory]
    [InlineData(0, 1), InlineData(1, 1), InlineData(7, 1), InlineData(8, 0.91f), InlineData(9, 0.81f)]
    public void A_crowd_closes_up_before_it_is_shown_smaller(int people, float size)
    {
        var (places, scale) = StageRules.Arrange([.. Enumerable.Repeat(new StageRules.Actor(0, 70), people)]);
        Assert.Equal(size, scale, 0.01f);
        // The outer edge counts and not the middle: half the width, 35, shrinks with the scale.
        Assert.All(places, x => Assert.InRange(Math.Abs(x) + 35 * scale, 0, StageRules.HalfWidth + 0.01f));
    }

    [Fact]
    public void In_a_crowd_a_thing_keeps_its_room()
    {
        StageRules.Actor person = new(0, 100), thing = new(0, 100, IsRigid: true);
        var (places, scale) = StageRules.Arrange([person, person, thing, person, person, person]);
        // The places are already scaled, so the distance is divided by the scale to compare it
        // with the unscaled widths. Each person gives up 4 of the 50 on either side, while the
        // thing next to them keeps its 50.
        Assert.Equal(46 + 46, (places[1] - places[0]) / scale, 0.1f);
        Assert.Equal(46 + 50, (places[2] - places[1]) / scale, 0.1f);
    }

    [Theory]
    [InlineData(2, "ShortStay"), InlineData(3, "ShortStay"), InlineData(4, "ShortStay"), InlineData(4, "Room")]
    public void Nobody_stands_in_anybody_and_afterwards_all_sit_as_before(int heroes, string place)
    {
        StoryPreview.SetTable(heroes);
        // The cousin joins only the full party, so the flag has to be cleared for the smaller ones
        // as well.
        StoryPrefs.SetBool("enableCousin", heroes == 4);
        ScenarioManager.Instance.ChangeScenario(place, doAnimatedTransition: false);
        table.World.Pass(1);
        // An empty seat has no look and is left out, as nobody there can be in the way.
        SeatedFigure[] seated = [Table.Master, .. Table.Seats.Append(Table.Cousin).Where(seat => seat.Look != null)];
        var before = Array.ConvertAll(seated, person => person.ScreenBox);
        // The game master and the heroes make heroes + 1; with four heroes the cousin is the
        // sixth.
        Assert.Equal(heroes == 4 ? 6 : heroes + 1, seated.Length);

        StoryNPC[] figures = [Story.NPCLeft, Story.NPCCenter, Story.NPCRight];
        foreach (var figure in figures) Show(figure, "NPC_Oran");
        table.World.Pass(1);
        // Seated people and guests are put into one row by where they are seen, because neighbours
        // on the screen may come from either group.
        var row = seated.Concat(figures.Select(figure => figure.Container)).OrderBy(person => person.ScreenBox.Middle.X).ToArray();
        Assert.Same(Table.Master, row[0]);
        Assert.All(row, person => Assert.InRange(person.ScreenBox.Middle.X, 25, Screen.Width - 25));
        // Neighbours are compared in pairs. They may overlap a little, but their middles have to
        // be 46 apart, less when the figures are shown smaller.
        Assert.All(row.Zip(row.Skip(1)), pair =>
            Assert.True(pair.Second.ScreenBox.Middle.X - pair.First.ScreenBox.Middle.X >= 46 * pair.First.Scale.X, $"{pair}"));

        Story.DisableNPCs();
        table.World.Pass(1);
        // The boxes are compared exactly, so the row has to return to its old places and its old
        // size.
        Assert.Equal(before, Array.ConvertAll(seated, person => person.ScreenBox));
    }

    [Fact]
    public void Between_stories_the_cousin_sits_at_the_end_of_the_row_and_clear_of_the_hub()
    {
        StoryPreview.SetTable();
        ScenarioManager.Instance.ChangeScenario("PlayerShipBridge", doAnimatedTransition: false);
        CousinController.Instance.EnableCousin(true);
        table.World.Pass(1);
        // At least 40 to the right of the fourth seat, and at least 95 away from the right edge.
        Assert.InRange(Table.Cousin.ScreenBox.Middle.X, Table.Seats[3].ScreenBox.Middle.X + 40, Screen.Width - 95);
    }

    [Fact]
    public void The_game_master_frees_the_sealed_door_for_as_long_as_its_story_lasts()
    {
        StoryPreview.SetTable();
        ScenarioManager.Instance.ChangeScenario("RidodTimeChamber", doAnimatedTransition: false);
        Story.StartScriptSkein("SPACESHIP_SEALED_DOOR");
        table.World.Pass(1);
        Assert.True(Table.Master.ScreenBox.Right < 100);
        // Single also makes sure that only one balloon is open. It has to follow the speaker to
        // the left and not stay over the middle.
        Assert.True(table.World.FindAll<Balloon>().Single().ScreenBox.X < 40);           // the words go along

        table.ReadUntil(() => table.WantsAnything, "the question");
        table.Choose(table.Answers[0]);
        table.ReadUntil(() => table.IsOver, "the end");
        table.World.Pass(1);
        // Once the story is over the game master has to come back to the middle without being
        // told.
        Assert.Equal(Screen.Width / 2, Table.Master.ScreenBox.Middle.X, 0.1f);
    }

    [Fact]
    public void Every_person_has_a_face_for_every_mood_and_every_thing_a_foot()
    {
        foreach (var path in PictureLibrary.Shipped.Paths(StoryNPC.NPCPath))
        {
            var picture = PictureLibrary.Shipped.Need(path);
            // A thing has no moods, but needs an anchor to stand on. The path is given as the
            // message, so a failure names the picture.
            if (path.Contains("/Things/")) Assert.True(picture.Anchors.ContainsKey("foot"), path);
            else Assert.All(Moods.WithFace, mood => Assert.True(Fits(picture, mood), $"{path} has no {mood} face on its head"));
        }

        // It isn't enough that a face for the mood exists: its box has to meet that of the talking
        // mouth, or it would be drawn somewhere beside the head.
        static bool Fits(Picture person, Mood mood) =>
            Find(person.Shapes, mood.Name()).Any(face => Find(person.Shapes, "talk").Any(face.IntersectsWith));

        static IEnumerable<SKRect> Find(IEnumerable<Shape> shapes, string name) => shapes.SelectMany(shape => shape switch
        {
            Group group when group.Name == name => [(group.Scale == 0 ? group with { Scale = 1 } : group).Bounds],
            Group group => Find(group.Content, name).Select(box => group.Matrix.MapRect(box)),
            Inset inset => Find(inset.Picture.Shapes, name),
            _ => [],
        });
    }

    [Theory]
    [InlineData("NPC_Val", false)]
    [InlineData("ENEMY-SUMMONS", true)]
    public void The_usual_mouth_only_gives_way_where_there_is_one_for_the_mood(string figure, bool keepsMouth)
    {
        StoryPreview.SetTable();
        Show(Story.NPCLeft, figure, "cross");
        table.World.Pass(0.2);
        // A figure without a cross mouth of its own would have no mouth at all if the usual one
        // were hidden.
        Assert.Equal(keepsMouth, Story.NPCLeft.Container.Pose["mouth"].Shown);
    }

    [Fact]
    public void The_next_figure_at_a_place_inherits_nothing_from_the_one_before()
    {
        StoryPreview.SetTable();
        var place = Story.NPCLeft;
        Show(place, "NPC_Val", "cross");
        // This overload takes the number of the trigger, so the name is looked up in the list
        // first.
        place.ChangeAnimation(StoryNPC.Triggers.ToList().IndexOf("talk"));
        table.World.Pass(0.2);
        Assert.Equal((Mood.Cross, true), (place.Container.Mood, place.Container.Talking));

        Show(place, "NPC_Oran");
        table.World.Pass(0.2);
        // The new figure was given no mood and no cue, so whatever is left would come from the one
        // before.
        Assert.Equal((Mood.Idle, false), (place.Container.Mood, place.Container.Talking));

        Show(place, "NPC_Nobody");
        // A name without a picture has to empty the place, or the figure before would stay under
        // the wrong name.
        Assert.Null(place.Container.Look);
    }

    [Theory]
    [InlineData(1), InlineData(4)]
    public void Some_at_the_table_catch_a_guests_mood_but_never_all(int heroes)
    {
        StoryPreview.SetTable(heroes);
        table.World.Pass(1);
        Show(Story.NPCLeft, "NPC_Val", "glad");
        Story.NPCLeft.ChangeAnimation("cross");         // the next cue comes before the first was caught
        var most = 0;
        for (var frame = 0; frame < 80; frame++)
        {
            table.World.Step(0.1);
            // Keeps the largest number of people who are moved at the same moment, since they may
            // catch the mood and lose it at different times.
            most = Math.Max(most, Table.Everybody.Count(person => person.Mood != Mood.Idle));
        }
        // With four heroes and the game master at most four of five may react, with one hero one
        // of two, so somebody always stays calm.
        Assert.InRange(most, 1, heroes);        // and the game master
        Assert.All(Table.Everybody, person => Assert.Equal(Mood.Idle, person.Mood));
    }

    [Fact]
    public void A_cue_for_somebody_at_the_table_lasts_for_the_next_line()
    {
        StoryPreview.SetTable(2);
        Story.StartScriptSkein("EP1_A_05");
        table.World.Pass(1);
        // The cue for the cousin goes to an empty place. It must neither fail nor be passed on to
        // somebody else.
        foreach (var place in (ScreenPosition[])[ScreenPosition.DungeonMaster, ScreenPosition.Character2, ScreenPosition.Cousin])
            Story.Cues.Give(place, Mood.Cross);
        SeatedFigure[] acting = [Table.Master, Table.Seats.Last(seat => seat.Look != null)];      // the cousin's place is free
        NextLine();
        // The order matters here too: the game master comes before the seats in Everybody.
        Assert.Equal(acting, Table.Everybody.Where(person => person.Mood == Mood.Cross));
        NextLine();
        Assert.DoesNotContain(Table.Everybody, person => person.Mood == Mood.Cross);

        void NextLine()
        {
            var before = Story.CurrentLine;
            // The story may be between two lines, when there is no current one, so a new line has
            // to be there and differ from the last.
            table.ReadUntil(() => Story.CurrentLine is { } line && line != before, "the next line");
            table.World.Pass(5);
        }
    }

    [Fact]
    public void Hidden_players_stay_hidden_when_the_scenery_changes()
    {
        StoryPreview.SetTable();
        var party = CharacterManager.Instance.MainCharacters;
        CharacterUI.Instance.EnableCharacter(false, party[0]);
        // The change of scenery sets the table again, and must not seat somebody whom the story
        // has hidden.
        ScenarioManager.Instance.ChangeScenario("ShortStay", doAnimatedTransition: false);
        table.World.Pass(1);
        Assert.Equal([false, true, true, true], Table.Seats.Select(seat => seat.Look != null));

        CharacterUI.Instance.EnableCharacter(true, party[0]);
        table.World.Pass(1);
        Assert.NotNull(Table.Seats[0].Look);
    }
}
