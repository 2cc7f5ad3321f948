/*
 * Runs party management against a headless game. For each test the constructor starts a fresh
 * game, puts slot 1 into play without records and loads the characters, in that order, and Dispose
 * ends the game. The tests act through the managers' shared instances and look at the party, the
 * slot's player data and the story variables afterwards. Most begin with SeatThree, whose order of
 * joining differs from the order of the chairs.
 */
using Engine.Scene;

namespace Tests;

/// <summary>A party at the table: seated, asked, cared for, and still the same after a break.</summary>
[Trait("Speed", "slow")]
public sealed class CharacterPartyTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start(seed: 3, startModule: Module.Story);

    public CharacterPartyTests()
    {
        SaveManager.Instance.Play(SlotGameData.Slot1, records: null);
        Party.LoadCharacters();
    }

    /// <summary>
    /// Both properties ask the manager again at each use, so they give the current slot data even
    /// after a test has called Play a second time.
    /// </summary>
    static CharacterManager Party => CharacterManager.Instance;
    static PlayerData Player => GameManager.Instance.SlotData.PlayerData;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Ada, Bo and Cy join in this order but sit on chairs 4, 1 and 2, so a test can tell joining
    /// order from chair order. Chair 3 stays free.
    /// </summary>
    void SeatThree()
    {
        Party.NewCharacter(SampleHeroes.Make("Ada", ChairTable.CHAIR_4, FormationTile.FRONT_TOP, RoleplayerType.Slayer, Classes.Savage));
        Party.NewCharacter(SampleHeroes.Make("Bo", ChairTable.CHAIR_1, FormationTile.FRONT_CENTER, RoleplayerType.Buddy, Classes.Heavy));
        Party.NewCharacter(SampleHeroes.Make("Cy", ChairTable.CHAIR_2, FormationTile.BACK_TOP, RoleplayerType.Thinker, Classes.Scientist));
        // Fills the hit points, so that a test starts with three living heroes.
        Party.RecoverMainCharacters(playSFX: false);
    }

    [Fact]
    public void A_party_is_the_same_after_a_break()
    {
        SeatThree();
        // Undivided, the 100 reach each hero in full. A third of it, 33, would fall short of the
        // 61 that level 1 asks for.
        Party.GiveXP(100, distribute: false, quest: false);
        // Has to follow the award, because a new level heals and would wipe out the 5.
        Party.MainCharacters[1].HP = 5;
        // Empties the chair only: Cy leaves MainCharacters but stays in Characters, which the
        // checks below tell apart.
        Party.RemoveCharacterByChair(ChairTable.CHAIR_2);
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        SaveManager.Instance.Checkpoint();

        // Loads what Checkpoint wrote and plays it; LoadCharacters must come after, as in the
        // constructor.
        SaveManager.Instance.Play(SlotGameData.Slot1, SaveManager.Instance.LoadCampaing(SlotGameData.Slot1));
        Party.LoadCharacters();

        Assert.Equal(["Ada", "Bo", "Cy"], Party.Characters.Select(character => character.Base.CharacterName));
        Assert.Equal(["Ada", "Bo"], Party.MainCharacters.Select(character => character.Base.CharacterName));
        // Bo sits on chair 1 and Ada on chair 4, the reverse of the order in which they joined.
        Assert.Equal(["Bo", "Ada"], Party.MainCharactersByChair.Select(character => character.Base.CharacterName));
        Assert.Equal((2, 5), (Party.MainCharacters[1].Base.Level.CurrentLevel, Party.MainCharacters[1].HP));
        Assert.Equal("SKILL-BLUNT_STRIKE", Party.MainCharacters[0].Combat.Skills.EquipedSkills["SKILL-BLUNT_STRIKE"].SkillID);
    }

    [Fact]
    public void The_party_knows_its_best_and_its_neighbours()
    {
        SeatThree();
        Party.SetCharacterDialogVariables();

        Assert.Equal("Ada", StoryPrefs.GetString("playerHighPower"));
        Assert.Equal("Cy", StoryPrefs.GetString("playerHighMind"));
        Assert.Equal("Bo", StoryPrefs.GetString("playerLowMind"));      // as low as Ada's, but Bo sat down later
        // The chairs passed are flags for those to leave out. Without Ada and Bo only Cy remains,
        // whatever the power.
        Assert.Equal("Cy", Party.HighestChracterWith(BaseAttribute.POWER, ChairTable.CHAIR_4 | ChairTable.CHAIR_1)?.Base.CharacterName);
        // Going right means towards higher chair numbers, and the search wraps around: from chair
        // 4 to chair 1, and to the left from 1 back to 4.
        Assert.Equal("Bo", Party.GetNextCharacterChair(ChairTable.CHAIR_4, right: true)?.Base.CharacterName);
        Assert.Equal("Ada", Party.GetNextCharacterChair(ChairTable.CHAIR_1, right: false)?.Base.CharacterName);
        // Bo is the only Heavy, and that chair is the one left out.
        Assert.Null(Party.CharacterFromClass(Classes.Heavy, ChairTable.CHAIR_1));
    }

    [Fact]
    public void A_new_level_heals_and_only_the_living_learn()
    {
        SeatThree();
        var (ada, bo) = (Party.MainCharacters[0], Party.MainCharacters[1]);
        ada.HP = 1;
        bo.HP = 0;

        Party.GiveXP(301, distribute: true, quest: false);      // 100 each, and 1 under the table

        Assert.Equal((2, 1), (ada.Base.Level.CurrentLevel, ada.Base.Level.SkillPoints));
        // Ada had 1 hit point before the award, so the full bar can only come from the new level.
        Assert.Equal(ada.Combat.TotalAttributes.MaxHP, ada.HP);
        // Bo's 100 would have been enough for level 2, but at 0 hit points the share is lost.
        Assert.Equal(1, bo.Base.Level.CurrentLevel);
    }

    [Fact]
    public void A_fractional_change_never_kills_and_only_the_medbay_wakes_the_dead()
    {
        SeatThree();
        var (ada, bo) = (Party.MainCharacters[0], Party.MainCharacters[1]);
        bo.HP = 0;

        // A share of -1 takes away the whole maximum. Living heroes are held at 1 hit point, while
        // skill points may drop to 0 and the dead stay at 0.
        Party.RecoverMainCharactersHP(-1, playSFX: false);
        Party.RecoverMainCharactersSP(-1, playSFX: false);
        Assert.Equal((1, 0, 0), (ada.HP, ada.SP, bo.HP));

        // Without a share the living are filled up, but Bo stays at 0; only the full recovery
        // below brings Bo back.
        Party.RecoverMainCharactersHP(playSFX: false);
        Assert.Equal((ada.Combat.TotalAttributes.MaxHP, 0), (ada.HP, bo.HP));

        Party.RecoverMainCharacters(playSFX: false);
        Assert.Equal(bo.Combat.TotalAttributes.MaxHP, bo.HP);
    }

    [Fact]
    public void Heroes_and_companions_are_given_different_tiles()
    {
        SeatThree();
        Party.AddNPCToParty("PARTY-USHERIFF", MissionGroup.MainQuest);
        Party.AddNPCToParty("PARTY-SOMEBODY", MissionGroup.MainQuest);
        Party.NewCharacter(SampleHeroes.Make("Di", ChairTable.NONE, FormationTile.NONE, RoleplayerType.Romantic, Classes.Sniper));

        // Di joined without a chair or a tile and is given a tile on sitting down. It must differ
        // from the tiles of the three heroes and of both companions, which makes six.
        Party.AddCharacterByChair(Party.Characters[3], ChairTable.CHAIR_3);

        var tiles = Party.MainCharacters.Select(character => character.Formation)
            .Concat(Player.PartyMember!.Select(member => member.Formation));
        Assert.Equal(6, tiles.Distinct().Count());
        Assert.DoesNotContain(FormationTile.NONE, tiles);
        Assert.True(Player.SelectedFormationTile.HasFlag(Party.Characters[3].Formation));
    }

    /// <summary>
    /// The party is already full in all three cases, so the messages also fix the order of the
    /// checks: an empty id and a repeated one are refused for their own reason before the lack of
    /// room is noticed.
    /// </summary>
    [Theory]
    [InlineData("", "NPC ID is empty!")]
    [InlineData("PARTY-USHERIFF", "NPC is already in the party!")]
    [InlineData("PARTY-THIRD", "No slot for NPC! Party is full!")]
    public void A_party_takes_two_companions_and_each_once(string id, string refusal)
    {
        game.Announce(refusal);
        Party.AddNPCToParty("PARTY-USHERIFF", MissionGroup.MainQuest);
        Party.AddNPCToParty("PARTY-SOMEBODY", MissionGroup.MainQuest);

        Party.AddNPCToParty(id, MissionGroup.MainQuest);

        Assert.Equal(2, Player.PartyMember!.Count);
        // Exactly one error, so the first two companions were taken without complaint.
        Assert.Equal([refusal], game.World.Errors());
    }

    [Fact]
    public void Who_leaves_for_good_leaves_the_gadgets_here()
    {
        var hero = SampleHeroes.Make("Ada", ChairTable.NONE, FormationTile.NONE, RoleplayerType.Slayer, Classes.Savage);
        // Two lamps with an empty slot between them: the lamps must end up in one stack of 2, and
        // the empty slot must add nothing.
        hero.Combat.Inventory.EquippedGadgets = ["ITM-LAMP", "", "ITM-LAMP"];
        Player.SelectedClasses = Classes.Savage | Classes.Heavy;
        Party.NewCharacter(hero);

        Party.DeleteCharacter(Party.Characters[0]);

        Assert.Empty(Party.Characters);
        // Only the flag of the deleted hero's class is cleared. Heavy stays, although nobody in
        // the party has it.
        Assert.Equal(Classes.Heavy, Player.SelectedClasses);
        var stack = Assert.Single(GameManager.Instance.SlotData.InventoryData.PlayerInventory!);
        Assert.Equal(("ITM-LAMP", 2), (stack.ItemID, stack.Quantity));
    }

    [Fact]
    public void A_skill_takes_a_slot_and_gives_it_back()
    {
        SeatThree();
        var ada = Party.MainCharacters[0];
        var push = game.World.Get<Templates>().Read("TagSystem/Skills/SKILL-CHANGE_ENEMY")!.Get<Skill>()!;

        // Ada starts with two skills, so the first free slot is index 2, counted from 0.
        ada.AddSkill(push, ada.GetFreeSlot());
        Assert.Equal(["SKILL-BLUNT_STRIKE", "SKILL-CHANGE_ALLY", "SKILL-CHANGE_ENEMY", ""], ada.Combat.Skills.Slots);

        ada.RemoveSkill(push);
        // Removing clears the slot as well as the entry in EquipedSkills, so the same index is
        // free again.
        Assert.Equal(2, ada.GetFreeSlot());
        Assert.Equal(2, ada.Combat.Skills.EquipedSkills.Count);
    }

    [Fact]
    public void The_achiever_gets_stronger_and_the_star_faster()
    {
        Party.NewCharacter(SampleHeroes.Make("Ada", ChairTable.CHAIR_1, FormationTile.FRONT_TOP, RoleplayerType.Achiever, Classes.Savage));
        Party.NewCharacter(SampleHeroes.Make("Bo", ChairTable.CHAIR_2, FormationTile.FRONT_CENTER, RoleplayerType.Showoff, Classes.Heavy));

        Party.AddAttributesAchiever(2);
        Party.AddAttributesShowOff();

        // Both bonuses go into ExtraAttributes, which are kept apart from the hero's own
        // Attributes.
        Assert.Equal(0.05f, Party.MainCharacters[0].Combat.ExtraAttributes.Weapon);
        Assert.Equal(7, Party.MainCharacters[1].Combat.ExtraAttributes.InitiativeMin);
    }

    [Fact]
    public void A_good_name_has_its_perks()
    {
        ReputationManager.Instance.UpdateReputation(399, showVisualUpdate: false);
        Assert.Equal((0.05f, 0f), (GameManager.Instance.PerkStats["creditBonus"], GameManager.Instance.PerkStats["experienceBonus"]));

        // Reputation adds up: this single point on top of the 399 is what brings the experience
        // bonus, while the credit bonus was there before.
        ReputationManager.Instance.UpdateReputation(1, showVisualUpdate: false);
        Assert.Equal(0.05f, GameManager.Instance.PerkStats["experienceBonus"]);
    }

    [Fact]
    public void Every_episode_has_perks_to_earn() =>
        Assert.All(Enumerable.Range(1, 6), episode => Assert.NotEqual(0, ReputationManager.Instance.CountPerksPerEpisode(episode)));

    /// <summary>
    /// With three heroes seated, difficulty 1 makes all three rolls succeed and 21 makes none.
    /// </summary>
    [Theory]
    [InlineData(1, 3)]
    [InlineData(21, 0)]
    public void Everybody_rolls_in_turn(int difficulty, int expected)
    {
        SeatThree();
        var dice = CharacterDiceRollManager.Instance;
        // Null means the roll has not ended, which a 0 could not show, since 0 is also a valid
        // result.
        int? successes = null;
        dice.OnEndRoll.Add(count => successes = count);

        // The dice take 0.5 seconds each, one after another, so three need 1.5: after 1.4 nothing
        // is reported, after 1.6 the total is.
        dice.Setup(difficulty, BaseAttribute.SENSE, waitTime: 0.5f);
        game.Pass(1.4);
        Assert.Null(successes);     // the last die still rolls

        game.Pass(0.2);
        Assert.Equal(expected, successes);
    }
}
