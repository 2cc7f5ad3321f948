/*
 * Plays the opening through a Player that clicks, types and reads as somebody at the screen would,
 * and restarts the game on the way to see that little is repeated and nothing is lost. ReadUntil
 * carries the story from one point of interest to the next, LinesUntil does the same and counts
 * the lines, and LeaveAndComeBack restarts and loads the slot. After each restart a new Player is
 * needed, because a Player belongs to one World.
 */
using Engine.Content;

namespace Tests;

/// <summary>The first evening with nothing but mouse and keyboard: from the title to the bridge, and back the next day.</summary>
[Trait("Speed", "slow")]
public sealed class FirstEveningTests
{
    static HUBManager Hub => HUBManager.Instance;
    static CharacterManager Party => CharacterManager.Instance;

    /// <summary>Reads on, and always takes the first answer, until something is true.</summary>
    static void ReadUntil(HeadlessGame game, Player player, Func<bool> reached)
    {
        // Each poll makes one input at most: an open question goes before a waiting line, and that
        // before the mission window. The condition is asked after the input, so the input has been
        // made even when the answer is yes.
        game.RunUntil(() =>
        {
            if (ChoiceManager.Instance.UI.TakesAnswers) player.Click(ChoiceManager.Instance.UI.Buttons.First());
            else if (StoryManager.Instance.WaitingChatInput) player.Press();
            else if (MissionStartManager.Instance.UI.IsOpen) player.ClickBeside();
            return reached();
        }, atMost: 1200);
    }

    static int LinesUntil(HeadlessGame game, Player player, string beginning)
    {
        // A set, because the same line is seen at many polls. The line that is looked for is
        // counted too, so 1 means that it came at once, and a limit of 3 allows two others before
        // it.
        var read = new HashSet<string>();
        ReadUntil(game, player, () =>
        {
            var line = ChatManager.Instance.UI.Line;
            if (line != "") read.Add(line);
            return line.StartsWith(beginning, StringComparison.Ordinal);
        });
        return read.Count;
    }

    /// <summary>Closes the game, and goes on with the slot, which must tell where everybody is.</summary>
    static Player LeaveAndComeBack(HeadlessGame game, string placeKey)
    {
        game.Restart();
        var player = new Player(game.World);
        player.ChooseSlot("slot 1");
        // Checked while the slot is chosen but not yet started, because the place is shown there.
        Assert.Contains(game.World.FindAll<Label>(), label => label.ActiveInTree && label.Text.ToString() == Texts.Get(placeKey));
        player.Click("start");
        return player;
    }

    [Fact]
    public void From_the_dark_to_the_bridge_and_back_the_next_day()
    {
        using var game = HeadlessGame.Start(seed: 4);
        var player = new Player(game.World);
        player.ChooseSlot("slot 1");
        player.Click("start");

        ReadUntil(game, player, () => player.Sees("create"));
        player.Click("create");
        player.Wait(0.5);
        player.Click("cat");
        player.Type("Professor Paws");
        player.Click("done");

        foreach (var (monitor, name) in new[] { ("monitor 2", "Wanda"), ("monitor 3", "Bruno") })
        {
            // The monitors are filled one after the other, and the story may go on between them,
            // so each has to be waited for.
            ReadUntil(game, player, () => player.Sees(monitor));
            player.Click(monitor);
            player.Wait(0.5);
            player.Type(name);
            player.Click("done");
        }
        Assert.Equal(["Wanda", "Bruno"], Party.MainCharacters.Select(hero => hero.Base.CharacterName));

        // Whoever leaves as soon as the party sits keeps it.
        player.Wait(1);
        player = LeaveAndComeBack(game, "LOADGAME-OPENING-TABLE-PLACE");
        Assert.InRange(LinesUntil(game, player, "Two! Two out of nine!"), 1, 3);

        ReadUntil(game, player, () => player.Sees("GENERAL-INPUT-CONFIRM"));
        player.Type("Old Reliable");
        player.Click("GENERAL-INPUT-CONFIRM");

        // The count does not matter here; this only reads on to the point at which the game is
        // left.
        LinesUntil(game, player, "Are we flying?");
        player = LeaveAndComeBack(game, "LOADGAME-OPENING-BRIDGE-PLACE");
        Assert.InRange(LinesUntil(game, player, "Are we flying?"), 1, 8);

        ReadUntil(game, player, () => Hub.UI.IsOpen);
        player.Click("doorsealed");
        // The click must close the hub at once. Otherwise the ReadUntil below would be satisfied
        // without the story at the door having been read.
        Assert.False(Hub.UI.IsOpen);
        ReadUntil(game, player, () => Hub.UI.IsOpen);

        game.Restart();
        player = new Player(game.World);
        player.ChooseSlot("slot 1");
        player.Click("start");
        // An open hub is not enough here: a story may still be playing, and the checks below want
        // the state after it.
        ReadUntil(game, player, () => Hub.UI.IsOpen && !StoryManager.Instance.HasStoryPlaying);
        Assert.Equal(["Wanda", "Bruno"], Party.MainCharacters.Select(hero => hero.Base.CharacterName));
        Assert.Equal(("cat", "Professor Paws", "Old Reliable"),
            (DungeonMasterManager.Instance.DMHead, StoryPrefs.GetString(StoryFlags.MasterName), StoryPrefs.GetString("shipName")));
        Assert.Equal("SPACESHIP_SEALED_DOOR_GENERIC", HubRules.AtTheDoor(StoryPrefs.GetBool).Story);       // it knows us
    }
}
