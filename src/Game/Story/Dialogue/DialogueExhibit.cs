/*
 * Stages the widest texts of the stories for inspection. Each shot calls Begin first, because the
 * figures, the balloon and the questions are all put into the campaign and place that it sets up.
 * Say and Ask then search the commands of the stories for the longest text, measured in its
 * translation where there is one. A line goes straight into the balloon, while a question is
 * reached by running its own story block.
 */
using Engine.Flow;
using Engine.Scene;
using Orvane.DevTools;

namespace Orvane.Story;

/// <summary>The longest thing that everybody in the stories has to say, and the longest question of each kind.</summary>
public sealed class DialogueExhibit : Exhibit
{
    static readonly (ChatTarget Speaker, string Place)[] speakers =
    [
        (ChatTarget.DungeonMaster, "Room"), (ChatTarget.Mother, "Room"), (ChatTarget.TV, "Room"),
        (ChatTarget.Character1, "ShortStay"), (ChatTarget.Character2, "ShortStay"),
        (ChatTarget.Character3, "ShortStay"), (ChatTarget.Character4, "ShortStay"),
        (ChatTarget.NPCLeft, "ShortStay"), (ChatTarget.NPCRight, "ShortStay"), (ChatTarget.NPCCenter, "ShortStay"),
    ];

    public override IEnumerable<Shot> Shots =>
    [
        .. speakers.Select(scene => new Shot(scene.Speaker.ToString(), () => Say(scene.Speaker, scene.Place))),
        new("TV, out of sight", () => Say(ChatTarget.TV, "ShortStay")),
        new("game master with a guest", () => Say(ChatTarget.DungeonMaster, "ShortStay", guest: true)),
        new("full table", FillTable),
        new("question to the party", () => Ask<CommandSkeinPlayerChoice>("ShortStay")),
        new("who would answer", () =>
        {
            Ask<CommandSkeinPlayerChoice>("ShortStay");
            // Waits a tenth of a second after Ask has started the block, because First and Last
            // throw while there is no button or node to point at.
            ChoiceManager.Instance.CallLater(() => PointAt(ChoiceManager.Instance.UI.Buttons.First().Nodes.Last()), .1f);
        }),
        new("question of the game master", () => Ask<CommandSkeinDMChoice>("Room")),
    ];

    static void Say(ChatTarget speaker, string place, bool guest = false)
    {
        Begin(place);
        var story = StoryManager.Instance;
        story.NPCLeft.ShowNPC("NPC_Queuer", "", 0, 0, isHologram: false, instant: true);
        story.NPCRight.ShowNPC("NPC_Val", "", 0, 0, isHologram: false, instant: true);
        if (speaker == ChatTarget.NPCCenter || guest) story.NPCCenter.ShowNPC("NPC_Oran", "", 0, 0, isHologram: false, instant: true);
        // Both sides go through OneOf, so Character3 is matched with lines written for Character1
        // to Character4, and all four heroes show the same one. Targets are compared as written,
        // without Speakers.Resolve, so a line for HighestMind counts for none of them.
        var longest = Commands<CommandSkeinChat>().Where(line => OneOf(line.chatTarget) == OneOf(speaker))
            .Select(line => line.Translated() ?? line.text).MaxBy(line => line.Length)!;
        ChatManager.Instance.ChatText(speaker, longest);
        ChatManager.Instance.Writer.NextLine();
    }

    /// <summary>A scene as players meet it, with as many people as there can be.</summary>
    static void FillTable()
    {
        const string Story = "EP2_F_INSFSION_001";
        const int Line = 9;
        Begin("OutsideMoths");
        StoryPrefs.SetBool(CousinController.Flag, true);
        StoryManager.Instance.NPCLeft.ShowNPC("NPC_Lampist", "glad", 0, 0, isHologram: true, instant: true);
        StoryManager.Instance.NPCRight.ShowNPC("NPC_Val", "glad", 0, 0, isHologram: true, instant: true);
        CharacterUI.Instance.Table.Moods.Echo(Mood.Glad);
        // Line is compared with the ItemId, not with a position in the story. Calling the
        // command's own Say keeps its hideArrow and called, but skips OnEnter, so the target is
        // not resolved.
        Commands<CommandSkeinChat>().First(line => line.ItemId == Line && line.GetFlowchart().Owner.Name == Story).Say();
        ChatManager.Instance.Writer.NextLine();
    }

    /// <summary>Most heroes can say what is written for another.</summary>
    static ChatTarget OneOf(ChatTarget speaker) =>
        speaker is > ChatTarget.Character1 and <= ChatTarget.Character4 ? ChatTarget.Character1 : speaker;

    /// <summary>Plays the story from its longest question on.</summary>
    static void Ask<T>(string place) where T : ChoiceCommand
    {
        Begin(place);
        var longest = Commands<T>().MaxBy(question => (question.Translated() ?? question.GetStandardText()).Length)!;
        // The search only tells which question is longest; the block is found again by name in a
        // new instance, and that one is changed and run.
        var story = World.Current.Get<Flowcharts>().Instantiate(StoryManager.PathOf(longest.GetFlowchart().Owner.Name))!;
        var block = story.FindBlock(longest.ParentBlock.Name)!;
        // With an Index of 3, commands 0 to 2 are disabled, so the block comes to the question
        // first and what follows it can still run.
        foreach (var before in block.Commands.Take(longest.Index)) before.Enabled = false;
        story.ExecuteBlock(block);
    }

    static void Begin(string place)
    {
        GalleryCampaign.Begin("");
        GalleryCampaign.Party();
        StoryPrefs.SetString(StoryFlags.MasterName, "Nana Quark");
        ScenarioManager.Instance.ChangeScenario(place, doAnimatedTransition: false);
    }

    static IEnumerable<T> Commands<T>() where T : Command =>
        World.Current.Get<Flowcharts>().ReadAll(StoryManager.StoryPath).SelectMany(story => story.Commands).OfType<T>();
}
