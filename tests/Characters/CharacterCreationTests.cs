/*
 * Plays through the creation of heroes, mostly by calling the game's managers directly and in some
 * tests through a simulated player with pointer and keys. A click on a chair opens the window,
 * Creation.Current then holds the choices, Step moves through them, and OnClickDone turns them
 * into a hero of the CharacterManager and marks them as taken in the saved player data. The tests
 * check both places. The world is made first, then the constructor begins a campaign in it, and
 * each test changes flags or saved data before the click that should notice them.
 */
using Engine.Audio;
using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Tests;

/// <summary>Somebody sits down at the table.</summary>
[Trait("Speed", "slow")]
public sealed class CharacterCreationTests
{
    /// <summary>
    /// The test runner makes a new instance for each test, so each has its own world, with the same
    /// seed.
    /// </summary>
    readonly World world = new(seed: 5);

    static CharacterCreationManager Creation => CharacterCreationManager.Instance;
    static GameManager Game => GameManager.Instance;
    /// <summary>
    /// The saved data; after "new", the same word means the simulated player who clicks and types.
    /// </summary>
    static PlayerData Player => Game.SlotData.PlayerData;

    public CharacterCreationTests()
    {
        GalleryCampaign.Begin("game-room");
        // The two tests about the first two heroes set this to 2 afterwards.
        StoryPrefs.SetInt(StoryFlags.NeededPlayers, -1);
    }

    /// <summary>
    /// Goes the whole way from the chair to the finished hero. It doesn't check that the name was
    /// accepted: after a refusal the window is still open, which the test of equal names relies on.
    /// </summary>
    void Create(string name, ChairTable chair, RoleplayerType? player = null, Races? people = null)
    {
        CharacterUI.Instance.CheckClick(chair);
        var current = Creation.Current!;
        var options = Creation.Current!.Options;
        // Step takes a distance, not a place: from index 1 to a player at index 4 it is 3. Whoever
        // is wanted must still be free, as IndexOf gives -1 otherwise.
        if (player is { } wanted)
            Creation.Step(CharacterType.Roleplayer, options.RoleplayersEnable.ToList().IndexOf(wanted) - current.CurrentRoleplayerIndex);
        if (people is { } race) Creation.Step(CharacterType.Race, options.RacesEnable.ToList().IndexOf(race) - current.CurrentRaceIndex);
        // Typing goes to whatever has the focus, so the name field must have it as soon as the
        // window is open.
        world.Get<Input>().Focus!.OnTyped(name);
        Creation.OnClickDone();
    }

    [Fact]
    public void A_new_hero_has_a_name_a_seat_and_two_more_things_to_learn_if_human()
    {
        // The braces, the control character and the end of the name are lost; the 11 characters
        // "Ada $dmName" stay.
        Create("Ada {$dmName}\u0001 the Great", ChairTable.CHAIR_3, people: Races.Human);

        var ada = Assert.Single(CharacterManager.Instance.MainCharacters);
        Assert.Equal(("Ada $dmName", ChairTable.CHAIR_3, 3, 4),
            (ada.Base.CharacterName, ada.Chair, ada.Base.Level.SkillPoints, ada.Combat.Inventory.GadgetSlots));
        Assert.Equal([ada.Combat.Skills.ClassSkillID!, "SKILL-CHANGE_ALLY", "SKILL-CHANGE_ENEMY", ""], ada.Combat.Skills.Slots);
        Assert.True(ada.HP == ada.Combat.TotalAttributes.MaxHP && ada.HP > 0);
        // With a single hero, the marks of what is taken equal that hero's own choices.
        Assert.Equal((ada.Roleplayer, ada.Class, ada.Formation),
            (Player.SelectedRoleplayers, Player.SelectedClasses, Player.SelectedFormationTile));
        Assert.False(Creation.UI.IsOpen);
    }

    [Fact]
    public void Nobody_sits_down_without_a_name_or_after_a_change_of_mind()
    {
        CharacterUI.Instance.CheckClick(ChairTable.CHAIR_1);
        // Blanks alone don't count as a name, so the window stays open.
        Creation.ChangeName("  ");
        Creation.OnClickDone();
        Assert.True(Creation.UI.IsOpen);

        Creation.OnCloseClick();
        Assert.False(Creation.UI.IsOpen);
        Assert.Null(Game.ActiveSubManager);
        Assert.Empty(CharacterManager.Instance.MainCharacters);
        // Giving up must also take back the marks, or the suggested player, class and place would
        // stay taken.
        Assert.Equal((RoleplayerType.None, Classes.None, FormationTile.NONE),
            (Player.SelectedRoleplayers, Player.SelectedClasses, Player.SelectedFormationTile));
    }

    [Fact]
    public void Two_heroes_never_share_a_name_not_even_with_a_sleeper()
    {
        Create("Łucja", ChairTable.CHAIR_1);
        // Without a chair she is a sleeper, but still among Characters, where names are compared.
        CharacterManager.Instance.MainCharacters[0].Chair = ChairTable.NONE;
        // Neither the blank in front nor the small letter makes this another name.
        Create(" łucja", ChairTable.CHAIR_2);
        Assert.True(Creation.UI.IsOpen);

        // The refused window is still open and takes a new name; L and Ł count as different
        // letters.
        Creation.ChangeName("Lucja");
        Creation.OnClickDone();
        Assert.False(Creation.UI.IsOpen);
        Assert.Equal(["Łucja", "Lucja"], CharacterManager.Instance.Characters.Select(hero => hero.Base.CharacterName));
    }

    [Fact]
    public void A_new_party_is_as_good_as_the_one_that_sleeps()
    {
        foreach (var (name, level) in (ReadOnlySpan<(string, int)>)[("Ada", 20), ("Bo", 23)])
        {
            Create(name, ChairTable.CHAIR_1);
            CharacterManager.Instance.Characters[^1].Base.Level.CurrentLevel = level;
            // Frees the chair for the next one; the hero sleeps on and still counts for the level.
            CharacterManager.Instance.RemoveCharacterByChair(ChairTable.CHAIR_1);
        }
        Create("Cy", ChairTable.CHAIR_1);
        Create("Di", ChairTable.CHAIR_2);
        // The mean of 20 and 23 is 21.5, which loses its fraction. With Cy counted as well, 64 / 3
        // also gives 21.
        Assert.Equal([21, 21], CharacterManager.Instance.MainCharacters.Select(hero => hero.Base.Level.CurrentLevel));
    }

    [Fact]
    public void The_achiever_gets_each_achievement_once_however_many_sit_down()
    {
        AchievementsManager.Instance.UpdateAchievementValue("medic", -1);
        Create("Ada", ChairTable.CHAIR_1, RoleplayerType.Achiever);
        var achiever = CharacterManager.Instance.MainCharacters[0];
        // Each guest is another occasion to hand out the same bonuses again. Leaving the chair and
        // being deleted makes room for the next.
        for (var guest = 0; guest < 3; guest++)
        {
            Create($"Bo {guest}", ChairTable.CHAIR_2);
            CharacterManager.Instance.RemoveCharacterByChair(ChairTable.CHAIR_2);
            CharacterManager.Instance.DeleteCharacter(CharacterManager.Instance.Characters[^1]);
        }
        var earned = AchievementsManager.Instance.TotalAchievementsUnlocked;
        // At least one, since with none earned the comparison below would hold at 0 without
        // showing anything.
        Assert.InRange(earned, 1, 4);
        // Two achievements give .05; handed out again for each of the three guests, they would
        // give .2.
        Assert.Equal(earned * .025f, achiever.Combat.ExtraAttributes.Weapon, .001f);
    }

    [Fact]
    public void Another_screen_takes_the_window_along()
    {
        CharacterUI.Instance.CheckClick(ChairTable.CHAIR_1);
        Game.StartSubManager(MedbayManager.Instance, []);
        Assert.False(Creation.UI.IsOpen);
        Assert.Same(MedbayManager.Instance, Game.ActiveSubManager);
    }

    [Fact]
    public void Players_and_classes_are_unique_at_a_table_and_places_are_free()
    {
        Player.PartyMember = [new() { PartyID = "PARTY-LUTZ", Formation = FormationTile.BACK_TOP }];
        Create("Ada", ChairTable.CHAIR_1);
        Create("Bo", ChairTable.CHAIR_2);
        // Opens the window a third time only to read what is left to choose.
        CharacterUI.Instance.CheckClick(ChairTable.CHAIR_3);

        var party = CharacterManager.Instance.MainCharacters;
        var free = Creation.Current!.Options;
        // Two of 9 players and two of 13 classes are gone, while all 5 races stay. The two heroes
        // and the companion hold three places, which leaves 3.
        Assert.Equal((7, 11, 5, 3),
            (free.RoleplayersEnable.Count, free.ClassesEnable.Count, free.RacesEnable.Count, free.FomationTilesEnable.Count));
        Assert.All(party,
            hero => Assert.False(free.RoleplayersEnable.Contains(hero.Roleplayer) || free.ClassesEnable.Contains(hero.Class)));
    }

    [Fact]
    public void Whoever_is_suggested_belongs_to_a_race_that_is_new_to_the_table()
    {
        // No race is asked for, so the suggested one is taken. The chair serves as a name because
        // names must differ.
        foreach (var chair in Chairs.All) Create($"{chair}", chair);
        Assert.Distinct(CharacterManager.Instance.MainCharacters.Select(hero => hero.Base.Roleplaying.Race));
    }

    [Fact]
    public void When_everybody_is_taken_nothing_opens()
    {
        // The complement of None has every bit set, so no class is left.
        Game.GameData.BlockedClasses = ~Classes.None;
        CharacterUI.Instance.CheckClick(ChairTable.CHAIR_1);
        Assert.False(Creation.UI.IsOpen);
        Assert.True(Orvane.MessageBox.MessageBoxManager.Instance.IsOpen);
    }

    [Fact]
    public void The_first_two_of_a_new_game_stand_in_front()
    {
        StoryPrefs.SetInt(StoryFlags.NeededPlayers, 2);
        Create("Ada", ChairTable.CHAIR_2);
        Create("Bo", ChairTable.CHAIR_3);
        Assert.Equal([FormationTile.FRONT_TOP, FormationTile.FRONT_CENTER],
            CharacterManager.Instance.MainCharacters.Select(hero => hero.Formation));
        // The places are flags, and the saved mark joins those of both heroes.
        Assert.Equal(FormationTile.FRONT_TOP | FormationTile.FRONT_CENTER, Player.SelectedFormationTile);
    }

    [Theory, InlineData("EN"), InlineData("PT"), InlineData("PL")]
    public void Every_choice_fits_on_its_card(string language)
    {
        Texts.Language = language;
        CharacterUI.Instance.CheckClick(ChairTable.CHAIR_1);
        var current = Creation.Current!;
        // Thirteen rounds show each class once, while players and races start again after 9 and 5:
        // round 10 shows player 1, race 0 and class 10. Not every combination comes up.
        for (var i = 0; i < 13; i++)
        {
            Creation.Step(CharacterType.Roleplayer, i % 9 - current.CurrentRoleplayerIndex);
            Creation.Step(CharacterType.Race, i % 5 - current.CurrentRaceIndex);
            Creation.Step(CharacterType.Class, i - current.CurrentClassIndex);
            world.Step(1);
            Assert.Empty(LayoutCheck.Run(world));
        }
    }

    [Fact]
    public void An_empty_chair_takes_the_click_and_Enter_accepts_the_name()
    {
        var player = new Player(world);
        // Only this chair gets its monitor switched on, so it alone can be clicked.
        CharacterUI.Instance.HideMonitor(ChairTable.CHAIR_2, enable: true);
        player.Wait(0.1);
        Assert.False(player.CanClick("chair 1"));       // its monitor invites nobody
        player.Click("chair 2");

        // Enter confirms without a name, which brings up the complaint.
        player.Press(Key.Enter);
        Assert.True(MessageBoxManager.Instance.IsOpen);
        // If this key also reached the window below, the missing name would open the complaint
        // again.
        player.Press(Key.Enter);        // closes the complaint about the missing name, and nothing else
        Assert.False(MessageBoxManager.Instance.IsOpen);
        player.Type("Ada");
        player.Press(Key.Enter);

        Assert.Equal("Ada", CharacterManager.Instance.MainCharacters.Single().Base.CharacterName);
    }

    [Fact]
    public void A_companion_makes_way_for_the_first_two_heroes()
    {
        Create("Ada", ChairTable.CHAIR_1);
        // The hero's own place and the saved mark have to change together.
        CharacterManager.Instance.MainCharacters[0].Formation = Player.SelectedFormationTile = FormationTile.BACK_TOP;
        Player.PartyMember = [new() { PartyID = "PARTY-USHERIFF", Formation = FormationTile.FRONT_TOP }];
        StoryPrefs.SetInt(StoryFlags.NeededPlayers, 2);
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, false);

        Create("Bo", ChairTable.CHAIR_2);

        // The companion has left FRONT_TOP for the place that Ada was given above.
        Assert.Equal(FormationTile.BACK_TOP, Player.PartyMember[0].Formation);
    }

    [Fact]
    public void The_selection_panel_slides_from_the_first_free_choice_to_the_last()
    {
        var cards = new CharacterCreationSubwindowUI();
        var player = new Player(world);
        // Above every number in CanvasOrder, so that no window of the game takes the clicks.
        world.Add(new Canvas { OwnOrder = true, Order = 500 }).AddChild(cards);
        var hint = new Node { Active = false };
        cards.Add(new CharacterCreationHover(hint));
        // Blocks all races but two, so a single step leads from the first free one to the last.
        cards.Open(CharacterType.Race, new(new(), new() { BlockedRaces = ~(Races.Human | Races.Green) }));
        player.Wait(0.1);
        Assert.False(player.CanClick("left"));

        player.Click("right");

        // At the last choice only the way back is left, so "right" can't be clicked any more.
        Assert.Equal((1, true, false, true), (cards.CurrentSelected, player.CanClick("left"), player.CanClick("right"), hint.Active));
        cards.Close();
        Assert.False(cards.IsOpenning || player.CanClick("left"));
    }

    [Fact]
    public void Both_beams_of_a_new_hero_are_heard()
    {
        var ear = new Ear();
        // Takes the place of the real output, so that what would be heard can be counted.
        world.Get<Sounds>().Output = ear;
        var sounds = world.Get<UiSounds>();
        sounds.PlayClick(UiSounds.Confirm);
        foreach (var name in (string[])["HRW_S_INTER_GEN_PLAYER_BEAM", "Interface Player Beam", "Interface Player Beam"]) sounds.Play(name);
        world.Pass(0.1);

        // Four sounds are asked for before any time passes, and two come out, although both beams
        // have the same name.
        Assert.Equal(2, ear.Heard.Count);
    }
}
