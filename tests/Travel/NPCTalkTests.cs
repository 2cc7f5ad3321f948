/*
 * Plays talks with people on a planet, from the greeting to the last line, and checks which talk
 * is chosen, what is kept and how talks are spread over the maps. The constructor sets up a story
 * table and lands on one planet, whose NodeTalkData the tests then replace. Greet starts the talk
 * at the node of the party; Hear does the same for a given talk, reads it to its end and returns
 * the block that was really told. Planet, campaign and flags are shared through singletons, so a
 * test sets what it depends on before it greets.
 */
using Engine.Content;

namespace Tests;

/// <summary>Somebody stands on a planet, and the party says hello.</summary>
[Trait("Speed", "slow")]
public sealed class NPCTalkTests
{
    readonly StoryTable table = new();
    readonly PlanetaryModuleData planet;

    public NPCTalkTests()
    {
        StoryPreview.SetTable();
        StoryPrefs.SetBool(TravelFlags.PlanetaryTutorial, true);
        PlanetaryTravelManager.Instance.Open(SystemModuleGenerator.Load("SHELF"), loadingIndex: PlanetaryTravelManager.Unseen);
        while (PlanetaryTravelManager.Instance.IsLoadingModule) table.World.Step(0.1);
        // The module exists only after loading, so the world is stepped until then.
        planet = PlanetaryTravelManager.Instance.CurrentModule!;
    }

    [Fact]
    public void The_first_talk_of_a_campaign_is_with_Vargo_wherever_the_party_lands()
    {
        GameManager.Instance.SlotData.CampaignData.FirstNPCTalk = true;
        // An ordinary talk is laid out, and the first talk of the campaign has to push it aside.
        planet.NodeTalkData = [Talk("NPCTALK_GENERIC", "Birthday")];
        Greet();

        Assert.Equal(("NPCTALK_SPECIFIC", "NPC_Vargo"), (table.Story, StoryManager.Instance.NPCCenter.CurrentPath));
        Assert.Equal("Vargo", ChatManager.Instance.UI.Speaker);        // from the first line on
        Assert.Empty(planet.NodeTalkData);
        Assert.Equal(2, Talkative);
        table.ReadUntil(() => table.IsOver, "goodbye");
        table.World.Step(0.1);
        Assert.Equal((HUBManager.Instance, ""), (GameManager.Instance.ActiveManager, StoryManager.Instance.NPCCenter.CurrentPath));
    }

    [Theory]
    [InlineData(false, false, 1)]       // whoever just stands there
    [InlineData(true, false, 0)]
    [InlineData(true, true, 1)]
    public void A_talk_that_belongs_to_the_planet_is_had_once_unless_it_stays(bool specific, bool stays, int left)
    {
        GameManager.Instance.SlotData.CampaignData.FirstNPCTalk = false;
        var talk = Talk("NPCTALK_GENERIC", "Birthday");
        (talk.Specific, talk.DoesNotRemove) = (specific, stays);
        planet.NodeTalkData = [talk];
        Greet();
        // The second greeting is only possible where the talk is still there. It must not raise
        // the achievement again.
        if (left > 0) Greet();

        Assert.Equal(left, planet.NodeTalkData.Count);
        Assert.Equal(1, Talkative);     // the same talk counts once
        table.ReadUntil(() => table.IsOver, "the end");
        table.World.Step(0.1);
        // The list is read back from the save as well, since a talk removed only in memory would
        // return after loading.
        var stored = (PlanetaryModuleData)SaveManager.Instance.LoadSystemModuleData(planet.ModuleID, typeof(PlanetaryModuleData))!;
        Assert.Equal(left, stored.NodeTalkData.Count);
    }

    [Fact]
    public void Passers_by_know_what_has_happened_and_after_the_ending_take_turns_with_the_talks_of_Wednesday()
    {
        GameManager.Instance.SlotData.CampaignData.FirstNPCTalk = false;
        StoryPrefs.SetBool("EP5_E_said", true);         // the bets on the sentence are off
        // Hear returns the block after the greeting. The flag makes the manager swap the requested
        // talk for one about what has happened.
        Assert.Equal(TalksOf("NPCTALK_SAID")[0], Hear(Talk("NPCTALK_EP5", "Odds")));
        StoryPrefs.SetBool(StoryFlags.Wednesday, true);
        var all = TalksOf("NPCTALK_WEDNESDAY");
        var talk = Talk("NPCTALK_EP5", "Odds");

        // There is one greeting more than there are talks, so the last must begin again with the
        // first. The appended text only adds a turn; its value is ignored.
        Assert.Equal([.. all, all[0]], all.Append("once more").Select(_ => Hear(talk)).ToArray());
        Assert.Equal("Toast", Hear(Talk("Fire", "Toast")));
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Whoever_comes_back_to_a_place_meets_somebody_else_with_something_else_to_say()
    {
        GameManager.Instance.SlotData.CampaignData.FirstNPCTalk = false;
        var talk = Talk("Fire", "Toast");
        var told = new List<string>();
        var people = new List<string?>();
        // As many visits as there are generic talks, so that they suffice without a repetition.
        foreach (var _ in TalksOf("NPCTALK_GENERIC"))
        {
            // Noted before the meeting, because the greeting may put somebody else in place for
            // this same talk.
            people.Add(talk.NPCAnimatorID);
            told.Add(Hear(talk));
        }
        Assert.Distinct(told);
        Assert.All(people.Zip(people.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Where_nobody_stands_the_party_is_back_at_once()
    {
        Greet();
        Assert.Equal([$"Oops, this shouldn't happen, node without NPCTalk: {Here}!"], table.Errors.Distinct());
        Assert.Same(HUBManager.Instance, GameManager.Instance.ActiveManager);
    }

    [Fact]
    public void Talks_run_out_and_do_not_come_again()
    {
        var talks = new NPCTalkData("NPCTALK_EP1", ["Rumours", "Calendars"]);
        Assert.Contains(talks.GetRandomBlockID(remove: false), talks.BlockID);
        // The order of the draw is random, so the two blocks are sorted before they are compared.
        // Afterwards the list is empty and the answer is null.
        Assert.Equal(["Calendars", "Rumours"], new[] { talks.GetRandomBlockID(true), talks.GetRandomBlockID(true) }.Order());
        Assert.Null(talks.GetRandomBlockID(true));
    }

    [Fact]
    public void A_campaign_is_given_the_talks_written_after_it_was_begun_but_not_those_it_has_used_up()
    {
        var campaign = GameManager.Instance.SlotData.CampaignData;
        var all = TalksOf("Fire");
        // The campaign has been given two talks about Fire and has one of them left, the second.
        // Thus the first is used up, and whatever comes after the count of two is new.
        campaign.GetNPCTalk("Fire")!.BlockID = [all[1]];
        StoryPrefs.SetInt("talksGiven-Fire", 2);
        campaign.NPCTalkData!.Remove(campaign.GetNPCTalk("Ice")!);
        StoryPrefs.SetInt("talksGiven-Ice", 0);

        planet.CreateTalkData((PlanetaryModuleGenerator)SystemModuleGenerator.Load("SHELF")!);

        // What was left and what is new together make the list from its second talk on; the first
        // does not come back.
        Assert.Equal(all[1..], campaign.GetNPCTalk("Fire")!.BlockID);
        Assert.Equal(TalksOf("Ice"), campaign.GetNPCTalk("Ice")!.BlockID);
    }

    /// <summary>The achievement tells talks apart by the name of their block alone.</summary>
    [Fact]
    public void No_two_talks_have_the_same_name() =>
        Assert.Distinct(NPCTalkManager.GetAllTalkFlowcharts().SelectMany(file => file.Blocks.Select(block => block.Name)));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_named_talk_but_the_first_stands_on_one_planet_and_plays_to_its_end(bool wednesday)
    {
        StoryPrefs.SetBool(StoryFlags.Wednesday, wednesday);
        var named = ContentFolder.Shipped.All("Modules/Planets", ".xml")
            .SelectMany(file => ((PlanetaryModuleGenerator)SystemModuleGenerator.Load(Path.GetFileName(file.Path))!).FixedNPCTalks)
            .Where(talk => talk.MissionID == "NPCTALK_SPECIFIC").ToList();
        // The first block is the one for the beginning of the campaign and stands on no planet.
        // Both lists are sorted but not made distinct, so a talk on two planets would be noticed.
        Assert.Equal(TalksOf("NPCTALK_SPECIFIC").Skip(1).Order(), named.Select(talk => talk.BlockID).Order());

        GameManager.Instance.SlotData.CampaignData.FirstNPCTalk = false;
        foreach (var talk in named)
        {
            // A copy at the node of the party is played, as the original belongs to a node of its
            // own planet.
            planet.NodeTalkData = [Talk(talk.MissionID, talk.BlockID)];
            Greet();
            table.ReadUntil(() => table.IsOver, "goodbye");
        }
        Assert.Empty(table.Errors);
    }

    /// <summary>The planets on which the main road lands, by episode, and those of two envelopes.</summary>
    [Fact]
    public void Fifty_different_talks_stand_along_the_road()
    {
        // The position in the list gives the episode, counted from 1; spaces divide the planets.
        string[] road =
        [
            "TANTON NEO_TOKEEO SHIP_GRAVEYARD", "INTERMISSION_STATION MOSSBEARD MEAT_A_BALL_REX CORALIFREY", "CHARKADAN",
            "KLENDATHAR STRANGE WEIRD WOODSTER", "DERRANON THERAMAGA PLANET_X SOL_EARTH", "PLUTO",
        ];
        StoryPreview.SetTable();
        var met = new HashSet<string?>();
        foreach (var (index, planets) in road.Index())
        {
            StoryPrefs.SetInt(StoryFlags.CurrentEpisode, index + 1);
            foreach (var id in planets.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var map = (PlanetaryModuleData)SystemModuleGenerator.Load(id)!.Generate(HexLayout.Usual);
                // A set, so a talk that turns up on several planets counts once.
                met.UnionWith(map.NodeTalkData.Select(talk => talk.BlockID));
            }
        }
        Assert.True(met.Count >= 50, $"Only {met.Count} talks can be met.");
    }

    public static TheoryData<Biome> Biomes => [.. Enum.GetValues<Biome>().Except([Biome.Normal])];

    [Theory]
    [MemberData(nameof(Biomes))]
    public void People_talk_about_the_episode_and_their_biome_and_each_of_those_talks_is_placed_once(Biome biome)
    {
        // A biome with the value 7, for example, is tried with episode 7 % 6 + 1 = 2.
        var episode = (int)biome % 6 + 1;       // so that all six come up as well
        GameManager.Instance.SlotData.CampaignData.FirstNPCTalk = false;
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, episode);
        planet.Biome = biome;
        var placed = new List<NodeTalkData>();
        // The campaign hands out talks across maps, so many maps in a row show whether one is
        // placed twice.
        for (var map = 0; map < 20; map++)
        {
            planet.CreateTalkData((PlanetaryModuleGenerator)SystemModuleGenerator.Load("SHELF")!);
            // Named talks and generic ones are left out; what remains must belong to the episode
            // or to the biome.
            placed.AddRange(planet.NodeTalkData.Where(talk => talk is { Specific: false, MissionID: not "NPCTALK_GENERIC" }));
        }
        Assert.Equivalent(new[] { $"NPCTALK_EP{episode}", $"{biome}" }, placed.Select(talk => talk.MissionID).Distinct(), strict: true);
        Assert.Distinct(placed.Select(talk => talk.BlockID));

        foreach (var talk in placed)
        {
            // The talk was placed on another node, and the party only meets who stands where it
            // is.
            talk.NodeID = Here;
            planet.NodeTalkData = [talk];
            Greet();
            Assert.Equal(talk.MissionID, table.Story);
            table.ReadUntil(() => table.IsOver, "goodbye");
        }
        Assert.Empty(table.Errors);
    }

    /// <summary>
    /// In the order of the file, on which several tests rely. Single throws if the id is missing or
    /// occurs twice.
    /// </summary>
    static List<string> TalksOf(string id) =>
        [.. NPCTalkManager.GetAllTalkFlowcharts().Single(file => file.Owner.Name == id).Blocks.Select(block => block.Name)];

    static int Here => PlanetaryTravelManager.Instance.CurrentNodeID;

    int Talkative => Journey.Achievement("talkative").Value;

    /// <summary>Meets somebody, and answers what was talked about.</summary>
    string Hear(NodeTalkData talk)
    {
        planet.NodeTalkData = [talk];
        Greet();
        // Read after the greeting, since the manager may have exchanged the block by then.
        var told = talk.BlockID!;
        Assert.Equal(talk.MissionID, table.Story);
        table.ReadUntil(() => table.IsOver, "goodbye");
        table.World.Step(0.1);
        return told;
    }

    void Greet()
    {
        GameManager.Instance.StartManager(NPCTalkManager.Instance, []);
        // One step lets the started talk take hold, or hand back to the hub if nobody is there.
        table.World.Step(0.1);
    }

    static NodeTalkData Talk(string story, string block) =>
        new() { NodeID = Here, MissionID = story, BlockID = block, NPCAnimatorID = "Front/NPC_Cook" };
}
