/*
 * Plays the character sheet through a simulated player: opening it, stepping between heroes,
 * buying and placing skills, wearing gadgets and using snacks. Most tests open the sheet at a
 * chair, act by click, drag or key, and compare the hero's data with the rows on screen. Several
 * restart the game or start a battle to see that a change lasts and is counted once. The chairs
 * begin with Wanda, Bruno, Zofia and Sir Snaps, and many expected values rest on that order. Zofia
 * begins with MIND_MASTER and CHANGE_ALLY in her first two slots and two slots free.
 */
using Engine.Audio;
using Engine.Content;
using Engine.Ui;
using static Tests.CrewTable;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class SheetTests
{
    const string Vest = "ITM-Six_Pack_Vest", Umbrella = "ITM-Umbrella", Pin = "ITM-Pin", Soup = "ITM-Soup";

    /// <summary>
    /// Follows the manager's selection, so it turns null when closing the sheet clears the selected
    /// hero.
    /// </summary>
    static string? Shown => CharacterManager.CharacterSelected?.Base.CharacterName;

    [Fact]
    public void Arrows_go_round_the_table_and_Escape_closes_only_the_sheet()
    {
        using var table = new CrewTable();
        table.OpenSheet(4);
        // If the second opening listened to the keys again, one Right would go from Sir Snaps past
        // Wanda to Bruno.
        CharacterSheetManager.Instance.OpenCharacterSheet(ChairTable.CHAIR_4, levelUp: false);     // opened twice, it still steps once
        table.Player.Press(Key.Right);
        Assert.Equal("Wanda", Shown);
        table.Player.Click("previous hero");
        Assert.Equal("Sir Snaps", Shown);

        table.Player.Press(Key.Escape);
        // The same Escape must not reach the settings as well, and it has to clear both the
        // selected hero and the marked monitor.
        Assert.Equal((false, false, null), (Sheet.IsOpen, SettingsManager.Instance.SettingsOpened, Shown));
        Assert.DoesNotContain(CharacterUI.Instance.Owner.GetAllBelow<Orvane.UI.Monitor>(), monitor => monitor.Selected);
        // The language changes while the sheet is closed, and the next Escape must still open the
        // settings.
        Texts.Language = "PL";
        table.Player.Press(Key.Escape);
        Assert.True(SettingsManager.Instance.SettingsOpened);
    }

    [Theory]
    [InlineData(false, "Ship")]
    [InlineData(true, "Idle Travel")]
    public void The_music_is_lower_only_while_the_sheet_is_open(bool arrivesMeanwhile, string after)
    {
        using var table = new CrewTable();
        var sounds = table.World.Get<Sounds>();
        table.Player.Wait(2);
        table.OpenSheet(1);
        AssertMix("Game Menu No Music");
        // A change of music asked for while the sheet is open has to wait. It is heard after
        // closing, in the place of the Ship mix that was there before.
        if (arrivesMeanwhile) AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.IdleTravel);
        table.Player.Wait(1);
        table.Player.Press(Key.Escape);
        table.Player.Wait(1);
        AssertMix(after);

        // Compares each level that the named snapshot sets with the mixer, within .001. A level
        // the snapshot does not set is not looked at.
        void AssertMix(string name) =>
            Assert.All(sounds.Snapshot(name)!.Levels, level => Assert.Equal(level.Value, sounds.Mixer[level.Key], .001f));
    }

    [Fact]
    public void A_free_place_leads_to_what_can_fill_it_and_the_next_thing_under_the_pointer_is_told_about()
    {
        using var table = new CrewTable(bag: [Vest, Umbrella]);
        table.OpenSheet(1);
        table.Player.Click("free slot");
        Assert.True(Sheet.InventoryUI.ActiveInTree);

        // The tile is kept, not the item. When the first gadget is put on, the list moves up and
        // this same tile shows the umbrella.
        var first = Sheet.InventoryUI.Entries.First();
        table.Player.DoubleClick(first);
        table.Player.Wait(1);
        Assert.Equal(Umbrella, first.Thing);
        // The pointer has not moved since the double click, so the hint must come from the tile's
        // new content and not from a new hover.
        Assert.Contains(Sheet.InventoryUI.GetAllBelow<Orvane.UI.Label>(), label =>
            label.ActiveInTree && label.Text == new UiText("INVENTORY-HINT-EQUIP"));
    }

    /// <summary>The list begins with the dearest skills, and its end is out of view.</summary>
    [Fact]
    public void With_a_single_point_the_list_opens_at_what_it_buys()
    {
        using var table = new CrewTable();
        // One point for everybody makes the cheapest skills the ones that matter, and those are
        // not at the top of the list.
        foreach (var hero in Roster.Characters) hero.Base.Level.SkillPoints = 1;
        for (var chair = 1; chair <= 4; chair++)
        {
            var hero = table.OpenSheet(chair);
            var list = Sheet.SkillUI.List.View.ScreenBox;
            // A tile counts as visible only when it fits whole: in a list from 100 to 300, a tile
            // 40 high must begin between 100 and 260.
            Assert.All(Sheet.SkillUI.Entries.Where(tile => !hero.HasBought(tile.Thing!) && hero.CanAfford(tile.Thing!)),
                cheap => Assert.InRange(cheap.ScreenBox.Y, list.Y, list.Bottom - cheap.ScreenBox.Height));
            table.Player.Press(Key.Escape);
        }
    }

    /// <summary>On the way to the sealed door nobody speaks yet, so the chairs answer.</summary>
    [Fact]
    public void A_story_puts_the_sheet_away()
    {
        using var table = new CrewTable();
        // The click on the door sets the story going, and the sheet is opened before the first
        // line is spoken.
        table.Player.Click("doorsealed");
        table.OpenSheet(1);
        // Waits for the story to ask for input, for a limited time. By then the sheet must be
        // closed and its hero deselected.
        table.Game.RunUntil(() => StoryManager.Instance.WaitingChatInput, atMost: 10);
        Assert.Equal((false, null), (Sheet.IsOpen, Shown));
    }

    [Fact]
    public void A_new_level_is_shown_once_and_for_at_least_a_second()
    {
        using var table = new CrewTable();
        var hero = Hero("Bruno");
        var popup = LevelUpManager.Instance.UI;
        // Read before and after the experience is given, because the popup shows the old maximum
        // beside the new one.
        var before = hero.Attributes.MaxHP;
        hero.Experience(hero.Base.Level.NextLevelExperience);
        var after = hero.Attributes.MaxHP;
        hero.ShowXPVisual();
        table.Player.Wait(2);

        table.OpenSheet(1);
        // Wanda's sheet comes first, so the popup is reached by stepping to Bruno and not only by
        // opening his sheet directly.
        table.Player.Press(Key.Right);
        table.Player.Wait(.85);
        // At .85 seconds the click comes too early and the popup stays. The next one, after
        // another .3, comes at about 1.15 and closes it.
        table.Player.ClickBeside();
        Assert.Equal((true, $"{before}", $"{after}"), (popup.IsOpen, popup[SheetRow.HP].Value, popup[SheetRow.HP].Comparison));
        table.Player.Wait(.3);
        table.Player.ClickBeside();
        // Going away and coming back must not bring the popup again, nor change the attributes a
        // second time.
        table.Player.Press(Key.Left);
        table.Player.Press(Key.Right);
        Assert.Equal((false, true, after), (popup.IsOpen, Sheet.IsOpen, hero.Attributes.MaxHP));

        var monitor = (Orvane.UI.Monitor)hero.MonitorStatus!.Owner;
        Assert.Equal((false, true), (monitor.LevelUp, monitor.HasPointsToSpend));      // the reminder outlasts the marker
        // Spending is imitated by setting the points to zero. The monitor notices by itself within
        // a tenth of a second.
        hero.Base.Level.SkillPoints = 0;
        table.Player.Wait(.1);
        Assert.False(monitor.HasPointsToSpend);
    }

    [Fact]
    public void News_of_a_level_that_nobody_has_read_waits_for_the_next_evening()
    {
        using var table = new CrewTable();
        Hero("Bruno").Experience(Hero("Bruno").Base.Level.NextLevelExperience);
        Quit();
        // Bruno is looked up again after the restart, so his marker must come from the save. Wanda
        // shows that it is not simply set for everybody.
        Assert.Equal((true, false), (Hero("Bruno").MonitorStatus!.LevelUp, Hero("Wanda").MonitorStatus!.LevelUp));

        HUBManager.Open(HUB.Bridge);
        table.Player.Wait(1);
        table.OpenSheet(2);
        Assert.True(LevelUpManager.Instance.UI.IsOpen);
        table.Player.Wait(.5);
        table.Player.ClickBeside();
        table.Player.Press(Key.Escape);
        // Once the popup has been seen, the marker must be gone from the save too, and not only
        // from the running game.
        Quit();
        Assert.False(Hero("Bruno").MonitorStatus!.LevelUp);

        void Quit()
        {
            // The checkpoint comes first, so that the restart finds the marker as it is at this
            // moment.
            SaveManager.Instance.Checkpoint();
            table.Restart();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quitting_after_a_purchase_keeps_the_skill_and_takes_the_points(bool saved)
    {
        using var table = new CrewTable();
        var before = table.OpenSheet(3).Base.Level.SkillPoints;
        // Leaves a save from before the purchase. In the case without a second checkpoint, the
        // restart must not fall back to it.
        SaveManager.Instance.Checkpoint();
        table.Player.DoubleClick(table.InView(Listed("GENETIC_BOOST")));
        table.Player.Wait(1);
        table.Player.Click("GENERAL-YES");
        if (saved) SaveManager.Instance.Checkpoint();

        table.Restart();
        var hero = Hero("Zofia");
        var skill = HeroSkills.Find("SKILL-GENETIC_BOOST")!;
        // Skill and price are checked together, so a restart can neither give the skill for
        // nothing nor take the points without it.
        Assert.Equal((true, true, before - skill.PurchaseCost),
            (hero.HasBought(skill), hero.HasEquipped(skill.SkillID), hero.Base.Level.SkillPoints));
    }

    [Fact]
    public void A_declined_skill_costs_nothing_and_its_slot_is_not_kept_for_the_next_one()
    {
        using var table = new CrewTable();
        var hero = table.OpenSheet(3);
        var player = table.Player;
        var points = hero.Base.Level.SkillPoints;
        var first = hero.Combat.Skills.Slots[0];
        // The drop names slot 1 as the target, although a skill is already there, and the question
        // that follows is then declined.
        player.Drag(table.InView(Listed("GENETIC_BOOST")), table.Named("skill slot 1"));
        player.Wait(1);
        player.Click("GENERAL-NO");
        Assert.Equal(points, hero.Base.Level.SkillPoints);

        player.Wait(1);
        // A double click names no slot. If the declined target were remembered, the skill would
        // now replace the one in slot 1.
        player.DoubleClick(table.InView(Listed("GENETIC_BOOST")));
        player.Wait(1);
        // Enter answers yes here, without a click on the button.
        player.Press(Key.Enter);
        Assert.Equal((true, first), (hero.HasEquipped("SKILL-GENETIC_BOOST"), hero.Combat.Skills.Slots[0]));
    }

    [Fact]
    public void A_skill_learnt_with_all_slots_taken_waits_for_the_one_that_makes_room()
    {
        using var table = new CrewTable();
        // Fills Zofia's two free slots. The free slot is asked for anew in each round, since the
        // first skill has taken one.
        foreach (var skill in (string[])["SKILL-IGNITE", "SKILL-FOCUS"])
            Hero("Zofia").PutSkill(HeroSkills.Find(skill)!, Hero("Zofia").GetFreeSlot());
        var hero = table.OpenSheet(3);
        var player = table.Player;
        player.DoubleClick(table.InView(Listed("GENETIC_BOOST")));
        player.Wait(1);
        player.Click("GENERAL-YES");
        player.Wait(1);
        // With no slot free, the purchase ends in a message, and the new skill is learnt but not
        // equipped.
        player.Click("GENERAL-OK");
        player.Wait(1);

        // Taking the skill out of slot 2 makes room, and the skill that was waiting is offered for
        // exactly that slot.
        player.DoubleClick(table.Named("skill slot 2"));
        player.Wait(1);
        player.Click("GENERAL-EQUIP");
        Assert.Equal("SKILL-GENETIC_BOOST", hero.Combat.Skills.Slots[1]);
    }

    [Fact]
    public void Skills_are_bought_equipped_swapped_and_taken_off_by_hand()
    {
        using var table = new CrewTable();
        var hero = table.OpenSheet(3);
        var player = table.Player;
        // The slots are the hero's own list and follow each later change, while the health is a
        // number kept from before.
        var (slots, health) = (hero.Combat.Skills.Slots, hero.Combat.TotalAttributes.MaxHP);

        // CHANGE_ALLY is in the second slot, so the drop replaces it as soon as the purchase is
        // confirmed.
        player.Drag(table.InView(Listed("GENETIC_BOOST")), table.Named("skill slot 2"));
        player.Press(Key.Right);                                    // the question keeps the keys
        table.Player.Wait(1);
        player.Click("GENERAL-YES");
        Assert.Equal(("Zofia", 2, "SKILL-GENETIC_BOOST"), (Shown, hero.Base.Level.SkillPoints, slots[1]));
        // The row reads current/maximum, and its end must already include what the new skill adds.
        Assert.EndsWith($"/{hero.Combat.TotalAttributes.MaxHP}", Sheet.Attributes[SheetRow.HP].Value);
        Assert.True(hero.Combat.TotalAttributes.MaxHP > health);

        player.DoubleClick(table.InView(Listed("CHANGE_ALLY")));    // it has come back to the list
        // Dropping on an empty slot moves the skill and leaves its old slot empty.
        player.Drag(table.Named("skill slot 1"), table.Named("skill slot 4"));
        Assert.Equal(["", "SKILL-GENETIC_BOOST", "SKILL-CHANGE_ALLY", "SKILL-MIND_MASTER"], slots);

        // Dropping on the list takes the skill off, and the maximum health must return to exactly
        // the number from before.
        player.Drag(table.Named("skill slot 2"), Sheet.SkillUI.List);
        Assert.Equal(("", health), (slots[1], hero.Combat.TotalAttributes.MaxHP));

        // Two points are left for a price of four, so there is a message to close, no question,
        // and nothing is taken.
        player.Click(table.InView(Listed("IGNITE")));               // four points
        player.Click("GENERAL-UNLOCK");
        table.Player.Wait(1);
        Assert.False(player.Sees("GENERAL-YES"));
        player.Click("GENERAL-OK");
        Assert.Equal(2, hero.Base.Level.SkillPoints);
    }

    [Fact]
    public void With_full_slots_a_skill_stays_bought_and_the_eleventh_is_an_achievement()
    {
        using var table = new CrewTable();
        var hero = Hero("Zofia");
        // Seven skills join the two she has, which makes nine. The free swap listed on opening is
        // the tenth, and SLOW becomes the eleventh.
        hero.Combat.Skills.BoughtSkillsID.AddRange(
            "PULL PUSH TRAP FOCUS ASSAULT PATCH_UP CLEAN_UP".Split().Select(id => "SKILL-" + id));
        // Indexes 2 and 3 are her two free slots, so no slot is left when SLOW is bought.
        hero.PutSkill(HeroSkills.Find("SKILL-PULL")!, 2);
        hero.PutSkill(HeroSkills.Find("SKILL-PUSH")!, 3);
        table.OpenSheet(3);                                         // lists the second free swap, which is the tenth
        // Counted after the sheet has opened, so that only the purchase of SLOW can account for
        // the one more.
        var unlocked = AchievementsManager.Instance.TotalAchievementsUnlocked;

        table.Player.DoubleClick(table.InView(Listed("SLOW")));
        table.Player.Wait(1);
        table.Player.Click("GENERAL-YES");
        Assert.True(MessageBoxManager.Instance.IsOpen);
        // Escape closes the message alone; the sheet behind it must still be open.
        table.Player.Press(Key.Escape);

        Assert.Equal((true, false, null), (Sheet.IsOpen, hero.HasEquipped("SKILL-SLOW"), Listed("SLOW").Badge));
        Assert.Equal(unlocked + 1, AchievementsManager.Instance.TotalAchievementsUnlocked);
    }

    [Fact]
    public void Gadgets_are_worn_moved_and_taken_off_and_only_snacks_are_used()
    {
        using var table = new CrewTable(1, Vest, Vest, Umbrella, Pin, Soup, "ITM-C4");
        var hero = table.OpenSheet(1, bag: true);
        var player = table.Player;
        // A live list: the later comparisons see each change without reading it again.
        var worn = hero.Combat.Inventory.EquippedGadgets;

        // The vest goes to the first free slot and the umbrella to the third. Dragging slot 1 onto
        // slot 3 then swaps the two.
        player.DoubleClick(Bagged(Vest));
        player.Drag(Bagged(Umbrella), table.Named("gadget slot 3"));
        player.Drag(table.Named("gadget slot 1"), table.Named("gadget slot 3"));
        Assert.Equal([Umbrella, "", Vest], worn);

        // The second vest is refused because one is already worn, and the soup because it is no
        // gadget. Slot 2 is free, so lack of room is not the reason.
        foreach (var refused in (string[])[Vest, Soup])
        {
            player.Drag(Bagged(refused), table.Named("gadget slot 2"));
            Assert.True(MessageBoxManager.Instance.IsOpen);
            player.Press(Key.Escape);
        }
        // The pin pushes the umbrella back into the bag. With the worn vest taken off too, the bag
        // holds two vests, shown as x2, and one umbrella without a badge.
        player.Drag(Bagged(Pin), table.Named("gadget slot 1"));
        player.Drag(table.Named("gadget slot 3"), Sheet.InventoryUI.List);
        Assert.Equal([Pin, "", ""], worn);
        Assert.Equal(("x2", null), (Bagged(Vest).Badge, Bagged(Umbrella).Badge));

        hero.HP = hero.Combat.TotalAttributes.MaxHP;
        player.DoubleClick(Bagged(Soup));                           // nothing to heal, so it is kept
        player.Wait(.5);
        player.Click("GENERAL-OK");
        Assert.True(Inventory.HasItem(Soup));

        // One health point gives the soup something to heal. The C4 must still offer no use and
        // stay in the bag.
        hero.HP = 1;
        player.DoubleClick(Bagged("ITM-C4"));
        Assert.False(player.Sees("GENERAL-USE"));
        player.Click(Bagged(Soup));
        player.Click("GENERAL-USE");
        player.Wait(.2);
        Assert.Equal((true, false, true), (Inventory.HasItem("ITM-C4"), Inventory.HasItem(Soup), hero.HP > 1));
        Assert.StartsWith($"{hero.HP}/", Sheet.Attributes[SheetRow.HP].Value);
    }

    /// <summary>Taking off is previewed after another level, when the gadget would give more than it gave.</summary>
    [Fact]
    public void Every_gadget_does_what_its_preview_shows()
    {
        using var table = new CrewTable();
        var hero = table.OpenSheet(3, bag: true);
        // One gadget for each flowchart is enough, since the first item found stands for the
        // others that share it.
        foreach (var gadget in Inventory.Data.Items.Where(item => item.ItemType == ItemType.Gadget).DistinctBy(item => item.Flowchart))
        {
            // An empty bag leaves the tested gadget as the only one there, and it goes into slot
            // 1, where it is taken off below.
            Inventory.PlayerInventory.Clear();
            Inventory.AddItemToInventory(gadget.ItemID);
            var extras = Values(hero.Combat.ExtraAttributes);
            ClickAndCompare(Bagged(gadget.ItemID), "GENERAL-EQUIP");
            hero.Experience(hero.Base.Level.NextLevelExperience);
            // The experience is given behind the sheet's back, so its rows are refreshed before
            // the next preview is read.
            Sheet.UpdateCharacterStats();
            ClickAndCompare(table.Named("gadget slot 1"), "GENERAL-UNEQUIP");
            // The gadget was put on at one level and taken off at the next, and neither may leave
            // anything behind.
            Assert.Equal(extras, Values(hero.Combat.ExtraAttributes));
        }

        void ClickAndCompare(Node tile, string action)
        {
            table.Player.Click(tile);
            // Read while the tile is selected, these are the promised values. After the action the
            // same rows hold the real ones.
            var promised = Rows();
            table.Player.Click(action);
            Assert.Equal(promised, Rows());
        }
    }

    /// <summary>Nobody needs to take anything off and put it on again after a new level, an upgrade or a break.</summary>
    [Fact]
    public void What_a_hero_wears_grows_with_the_hero_and_is_never_counted_twice()
    {
        const string ladle = "ITM-Ladle";
        string[] skills = ["SKILL-DIE_HARD", "SKILL-GENETIC_BOOST", "SKILL-HARD_SKIN", "SKILL-PHYSICS_101"];
        using var table = new CrewTable(1, ladle, Vest);
        var hero = table.OpenSheet(3, bag: true);
        // A copy is walked through, because the loop changes the slots themselves.
        foreach (var (slot, worn) in hero.Combat.Skills.Slots.ToArray().Index())
        {
            // An empty slot holds "" and has nothing to remove.
            if (worn != "") hero.RemoveSkill(hero.Combat.Skills.EquipedSkills[worn]);
            hero.AddSkill(HeroSkills.Find(skills[slot])!, slot);
        }
        Inventory.EquipGadget(ladle);
        Inventory.EquipGadget(Vest);
        table.Player.Wait(.5);
        var young = hero.Combat.ExtraAttributes.MaxHP;

        // The experience needed is read again for each of the eight levels.
        for (var level = 0; level < 8; level++) hero.Experience(hero.Base.Level.NextLevelExperience);
        // The upgrade and the levels both come while everything is worn, so the effects must be
        // worked out again without being added on top.
        hero.Combat.Inventory.WeaponsmithItemData.Add(new() { ItemType = WeaponsmithItemType.Armor, AttributeValue = 1 });
        hero.UpdateAttributes();
        SaveManager.Instance.Checkpoint();
        table.Restart();
        // The restart loads the heroes anew, so the earlier reference no longer stands for the one
        // in play.
        hero = Hero("Zofia");
        var grown = Values(hero.Combat.TotalAttributes);
        Assert.True(hero.Combat.ExtraAttributes.MaxHP > young);

        // The inventory calls take no hero. No sheet has been opened since the restart, so the
        // hero they act on is selected by hand.
        CharacterManager.CharacterSelected = hero;
        foreach (var skill in skills) hero.RemoveSkill(hero.Combat.Skills.EquipedSkills[skill]);
        Inventory.UnequipGadgetItem(0);
        Inventory.UnequipGadgetItem(1);
        table.Player.Wait(.5);
        // With nothing on, the extras must equal those of a new, untouched set of attributes. A
        // leftover here would mean something was counted twice or removed with another value.
        Assert.Equal(Values(new()), Values(hero.Combat.ExtraAttributes));

        // Putting the same things on again has to give the totals that were loaded, which shows
        // that the old effects had grown fully.
        foreach (var (slot, skill) in skills.Index()) hero.AddSkill(HeroSkills.Find(skill)!, slot);
        Inventory.EquipGadget(ladle);
        Inventory.EquipGadget(Vest);
        table.Player.Wait(.5);
        Assert.Equal(grown, Values(hero.Combat.TotalAttributes));
    }

    [Fact]
    public void The_next_battle_uses_what_was_previewed_and_its_sheet_changes_nothing()
    {
        using var table = new CrewTable(1, "ITM-Ladle", Soup, Vest);
        var hero = table.OpenSheet(1, bag: true);
        var player = table.Player;
        player.PointAt(Bagged("ITM-Ladle"));
        // Kept from the preview while the pointer only rests on the ladle, and compared later with
        // the fighter's real damage.
        var promised = Sheet.Attributes[SheetRow.Damage].Comparison;
        player.DoubleClick(Bagged("ITM-Ladle"));

        hero.Formation = FormationTile.BACK_BOTTOM;                 // the front row would add to it
        var battle = GroundCombatManager.Instance;
        GroundCombatManager.Start(new BattleRecipe(new EnemyRecipe("ENEMY-RAIDER", 1, FormationTile.FRONT_CENTER)));
        Assert.False(Sheet.IsOpen);
        table.Game.RunUntil(() => battle.AwaitsOrder);
        var fighter = battle.FightersLeft.Single(fighter => fighter.Character == hero);
        var acting = battle.CurrentFighter;
        Assert.Equal(promised, $"{fighter.Attributes.DamageMin} - {fighter.Attributes.DamageMax}");

        // Only the fighter in the battle gets this number. The sheet must show it, and not the
        // value the hero has outside.
        fighter.Attributes.DodgeBase = 77;
        table.OpenSheet(1);
        Assert.Equal("77%", Sheet.Attributes[SheetRow.Dodge].Value);
        // Each of these tries to change skills or gadgets, or to eat. During a battle all must be
        // refused.
        player.DoubleClick(table.Named("skill slot 1"));
        player.Drag(table.Named("skill slot 2"), Sheet.SkillUI.List);
        Assert.False(player.Sees("action"));
        player.Click("INVENTORY-TITLE");
        player.DoubleClick(Bagged(Soup));
        player.Drag(Bagged(Vest), table.Named("gadget slot 2"));
        Assert.Equal((2, true, true), (hero.Combat.Skills.EquipedSkills.Count, Inventory.HasItem(Soup), Inventory.HasItem(Vest)));

        var command = battle.CombatCommand;
        // The open sheet must hold back the battle's keys, so the command stays the same until
        // Escape.
        player.Press(Key.Num0 + 6);
        Assert.Equal(command, battle.CombatCommand);
        player.Press(Key.Escape);
        player.Press(Key.Num0 + 6);                                 // the battle has its keys back
        Assert.Equal((CombatCommand.STRATEGY, acting), (battle.CombatCommand, battle.CurrentFighter));
    }

    [Theory, InlineData("EN"), InlineData("PT"), InlineData("PL")]
    public void Every_skill_and_item_fits_into_its_box(string language)
    {
        var faults = new List<string>();
        // Opens the exhibit with the longest names at a small width, where text is most likely to
        // leave its box.
        var world = Gallery.Open(new SheetExhibit().Shots.First(shot => shot.Name == "skills, longest names"), language, width: 480);
        Check(SkillSheetManager.Instance.Skills, skill => Sheet.SkillUI.GetBelow<SkillInformationBox>()!.SetupBox(Offered(skill)));
        new Player(world).Click("INVENTORY-TITLE");
        Check(Inventory.Data.Items.Where(item => item.ItemType is not (ItemType.Other or ItemType.Metashop)),
            item => Sheet.InventoryUI.GetBelow<InformationBox>()!.SetupBox(Offered(item.ItemID)));
        SkillSheetManager.Open(CharacterManager.Instance.CharacterChair(ChairTable.CHAIR_3)!);
        world.Pass(1);
        Check(SkillSheetManager.Instance.Skills, SkillSheet.InformationSkillSelected);
        // Faults are gathered over all the texts and reported together, each once, so one run
        // shows everything that does not fit.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        void Check<T>(IEnumerable<T> things, Action<T> show)
        {
            foreach (var thing in things)
            {
                // A frame has to pass after each change, so that the layout is worked out before
                // it is checked.
                show(thing);
                world.Step(Worlds.Frame);
                faults.AddRange(LayoutCheck.Run(world));
            }
        }

        // Adds a button that does nothing, so the box is measured with the room its action takes.
        static ItemSetupBox<T> Offered<T>(T thing) => new(thing, new("GENERAL-USE", () => { }));
    }

    /// <summary>What each row would be after the previewed change; of a bar only the maximum.</summary>
    static string[] Rows() =>
        [.. Enum.GetValues<SheetRow>().Select(row => Sheet.Attributes[row])
            .Select(line => (line.Comparison ?? line.Value).Split('/')[^1].Replace(" - ", "-"))];
}
