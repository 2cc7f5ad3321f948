/*
 * Plays the cryo chamber and the skill sheets through simulated clicks, keys and waits, then
 * checks who sleeps, who sits and what was bought. Each test starts a game of its own, acts
 * through a player and reads the live state afterwards. Pods and Seats squeeze that state into
 * strings, so that one comparison covers the whole room. The waits are part of the script, since a
 * key pressed during a slide is ignored.
 */
using Engine.Storage;
using Engine.Ui;
using static Tests.CrewTable;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class CryoTests
{
    /// <summary>
    /// One entry for each pod, with - for nobody and * for an open pod: "- - - Bruno* Fizz Toggle"
    /// puts Bruno in the open fourth pod. Sir Snaps fills two words, so words cannot be counted as
    /// places.
    /// </summary>
    static string Pods => string.Join(' ', Cryo.Room.CryoDoors.Select(pod => (pod.Sleeper?.HeroName ?? "-") + (pod.IsOpen ? "*" : "")));
    static string Seats => string.Join(' ', Chairs.All.Select(chair => Roster.CharacterChair(chair)?.HeroName ?? "-"));

    [Fact]
    public void Heroes_are_stored_swapped_seated_and_made_and_two_must_stay()
    {
        using var table = new CrewTable();
        var player = table.Player;
        StoryPrefs.SetBool(CryoFlags.EnableChair4, false);
        table.EnterCryo();
        Assert.Equal("- - - -* Fizz Toggle", Pods);

        player.Click("chair button 4");
        Assert.False(player.Sees("chair button 4") || player.Sees("monitor 4"));       // the story has not brought this chair
        player.Click("chair button 2");
        Assert.Equal(("- - - Bruno* Fizz Toggle", "Wanda Sir Snaps Zofia -"), (Pods, Seats));

        foreach (var chair in (int[])[1, 2])
        {
            // Each round moves one pod only, from the fourth to the third for Wanda and then to
            // the second for Sir Snaps.
            player.Press(Key.Left);
            player.Press(Key.Left);                                 // too soon
            player.Wait(.7);
            player.Click($"chair button {chair}");
        }
        // Only Zofia is still seated, so leaving brings a message, and the chamber stays as it
        // was.
        player.Click("leave");
        player.Wait(1);
        player.Click("GENERAL-OK");
        Assert.Equal(("- Sir Snaps* Wanda Bruno Fizz Toggle", "- - Zofia -"), (Pods, Seats));

        player.Click("chair button 1");
        Assert.False(player.CanClick("chair button 2"));            // the pod is empty now
        player.Click("monitor 2");
        player.Wait(.5);
        player.Type("Ugga");
        player.Click("done");
        player.Press(Key.Escape);
        player.Wait(1.5);
        Assert.True(HUBManager.Instance.UI.IsOpen && CharacterUI.Instance.Table.Active);

        // Ugga makes seven of the six heroes at the start, and this test asks for no checkpoint
        // itself before restarting.
        table.Restart();
        Assert.Equal(("Sir Snaps Ugga Zofia -", 7), (Seats, Roster.Characters.Count));
    }

    [Fact]
    public void Whoever_was_asked_about_is_deleted_and_leaves_the_gadgets()
    {
        using var table = new CrewTable(1, "ITM-Pin");
        var player = table.Player;
        table.OpenSheet(2, bag: true);
        player.DoubleClick(Bagged("ITM-Pin"));
        player.Press(Key.Escape);
        table.EnterCryo();
        player.Click("chair button 2");

        // Index 4 is the fifth pod, where Fizz sleeps. The question that follows must still be
        // about Bruno, whose pod was open when the slide began.
        player.Click(Cryo.Room.CryoDoors[4]);
        player.Click("CRYO_CHAMBER-DELETE");                        // while the row slides on
        player.Wait(1);
        // The open question must keep this key, or the star would end up at Toggle instead of
        // Fizz.
        player.Press(Key.Right);
        player.Click("GENERAL-YES");
        player.Wait(1);

        Assert.Equal(("- - - - Fizz* Toggle", 5, true), (Pods, Roster.Characters.Count, Inventory.HasItem("ITM-Pin")));
    }

    [Fact]
    public void The_map_sells_across_classes_to_whoever_has_the_dice()
    {
        using var table = new CrewTable();
        var hero = Hero("Zofia");
        var player = table.Player;
        table.EnterCryo();
        player.Click("chair button 3");
        player.Click("GENERAL-SKILLS");
        player.Wait(.5);
        Assert.Equal(36, SkillSheet.SkillMap.Buttons.Count);
        Assert.False(player.Sees("next hero"));

        player.Click(OnMap("PULL"));                                // POWER 4
        Assert.Equal(("SKILL-PULL", false), (SkillSheet.Information.Skill?.SkillID, player.Sees("action")));

        player.Click(OnMap("TRAP"));
        // Pointing at another skill must not change what is bought: TRAP was clicked, so TRAP is
        // paid for.
        player.PointAt(OnMap("SLOW"));
        player.Click("SKILL_SHEET-BUY");
        Assert.Equal(("SKILL-TRAP", true), (SkillSheet.Information.Skill?.SkillID, hero.HasEquipped("SKILL-TRAP")));    // a slot was free

        player.Click("SKILL_SHEET-UNEQUIP");
        // The second slot holds CHANGE_ALLY. Choosing it first makes TRAP go there and push that
        // skill out, although other slots are free.
        player.Click("map slot 2");
        player.Click(OnMap("TRAP"));
        player.Click("SKILL_SHEET-EQUIP");
        Assert.Equal((2, "SKILL-TRAP", false),
            (hero.Base.Level.SkillPoints, hero.Combat.Skills.Slots[1], hero.HasEquipped("SKILL-CHANGE_ALLY")));

        Assert.True(OnMap("TRAP").GetBelow<SkillTile>()!.Learnt);

        player.Click(OnMap("IGNITE"));                              // the points are no longer enough
        Assert.False(player.Sees("action"));
        // A sheet opened from a pod has no neighbours to step to, so Zofia's pod is still the open
        // one after Escape.
        player.Press(Key.Right);
        player.Press(Key.Escape);
        Assert.Equal((false, false, "- - - Zofia* Fizz Toggle"), (SkillSheet.IsOpen, Sheet.IsOpen, Pods));

        static Node OnMap(string id)
        {
            var button = SkillSheet.SkillMap.Buttons["SKILL-" + id];
            // The map is moved for each lookup, so that the button is in view before the player
            // clicks or points at it.
            SkillSheet.SkillMap.CentreOn(SkillMapRules.Position(button.Skill.Needs));
            return button;
        }
    }

    [Fact]
    public void A_seated_heros_skill_sheet_steps_round_the_table_and_leads_to_the_character_sheet()
    {
        using var table = new CrewTable();
        var hero = Hero("Zofia");
        var player = table.Player;
        // Set before any sheet opens: one skill that is already equipped and one that is locked,
        // which must offer no action.
        hero.Combat.Skills.ClassSkills = [new() { SkillID = "SKILL-MIND_MASTER" }, new() { SkillID = "SKILL-SLOW", Locked = true }];
        SkillSheetManager.Open(Hero("Bruno"));
        player.Wait(.5);
        player.Click("next hero");
        player.Wait(.5);
        player.Click("class skills");
        player.Wait(.5);

        player.Click("overview SKILL-SLOW");
        Assert.False(player.Sees("action"));
        player.Click("overview SKILL-MIND_MASTER");
        player.Click("SKILL_SHEET-UNEQUIP");
        Assert.True(player.Sees("SKILL_SHEET-EQUIP"));              // the selected line is still shown

        player.Press(Key.Escape);
        Assert.Equal((hero, true), (CharacterManager.CharacterSelected, HUBManager.Instance.UI.IsOpen));
    }

    [Fact]
    public void A_campaign_with_an_empty_table_goes_on_among_the_sleepers()
    {
        var disk = new MemoryDisk();
        // The block ends the first game before the second starts from the same disk, so the
        // campaign has to come from the checkpoint.
        using (new CrewTable(disk))
        {
            foreach (var chair in Chairs.All) Roster.RemoveCharacterByChair(chair);
            SaveManager.Instance.Checkpoint();
        }
        using var game = HeadlessGame.Start(disk: disk);
        var player = new Player(game.World);
        player.ChooseSlot("slot 1");
        player.Click("start");
        game.RunUntil(() => GameManager.Instance.ActiveManager is CryoChambersManager && player.CanClick("next pod"));

        foreach (var chair in (int[])[2, 3])
        {
            player.Click("next pod");
            player.Wait(.7);
            player.Click($"chair button {chair}");
        }
        // Two seated heroes are enough to leave, and chairs 1 and 4 may stay empty.
        player.Click("leave");
        Assert.Equal(("- Wanda Bruno -", 2), (Seats, Roster.MainCharactersByChair.Count));
    }
}
