/*
 * Plays one campaign through several runs of a headless game, restarting in between so that each
 * check reads what reached the disk. The steps build on each other: the party made in the first
 * run is rewarded in the second, checked in the third and then deleted.
 */
namespace Tests;

/// <summary>One campaign after the other, as a player lives through them.</summary>
[Trait("Speed", "slow")]
public sealed class CampaignTests
{
    const string Polish = "Żółć <&> \"ĄÉ\"";
    const string Pictograms = "🚀\u0007👩‍🚀 \uD83D";      // cut in the middle by the length limit

    static CharacterManager Party => CharacterManager.Instance;
    static SaveManager Saves => SaveManager.Instance;
    static SlotData Slot => GameManager.Instance.SlotData;

    static void Play(SlotGameData slot)
    {
        // The slot has to be in play before the characters are loaded from it, and the global
        // stats are worked out from the loaded party, so the order matters.
        Assert.True(Saves.Play(slot, Saves.LoadCampaing(slot)));
        Party.LoadCharacters();
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: false);
    }

    [Fact]
    public void A_party_is_created_saved_levelled_rewarded_and_deleted()
    {
        using var game = HeadlessGame.Start();
        Assert.Same(MainMenuManager.Instance, GameManager.Instance.ActiveManager);

        Play(SlotGameData.Slot2);
        Party.NewCharacter(SampleHeroes.Make(Polish, ChairTable.CHAIR_1, FormationTile.FRONT_TOP, RoleplayerType.Buddy, Classes.Trooper));
        Party.NewCharacter(SampleHeroes.Make(Pictograms, ChairTable.CHAIR_3, FormationTile.BACK_TOP,
            RoleplayerType.Thinker, Classes.Scientist, Races.Mechan));
        Party.RecoverMainCharacters(playSFX: false);
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        game.Pass(65.5);
        Saves.Checkpoint();

        game.Restart();
        Play(SlotGameData.Slot2);
        // The control character survives, but the half of a surrogate pair at the end cannot be
        // written as UTF-8 and comes back as U+FFFD.
        Assert.Equal([Polish, Pictograms[..^1] + "\uFFFD"], Party.Characters.Select(hero => hero.Base.CharacterName));
        // 65.5 seconds were passed, which makes 1 minute and 5 whole seconds.
        Assert.Equal((1, 5), (Slot.PlayerData.TimePlayedMinutes, Slot.PlayerData.TimePlayedSeconds));
        Party.GiveXP(200, distribute: true, quest: true);
        InventoryManager.Instance.AddItemToInventory("ITM-Rat_Burger", 3);
        ReputationManager.Instance.UpdateReputation(25, showVisualUpdate: false);
        // No checkpoint is called before the restart: XP, items and reputation must get to the
        // disk without one.
        game.Pass(.1);

        game.Restart();
        Play(SlotGameData.Slot2);
        Assert.All(Party.Characters, hero => Assert.Equal(2, hero.Base.Level.CurrentLevel));
        Assert.Equal(3, Slot.InventoryData.PlayerInventory!.Single(stack => stack.ItemID == "ITM-Rat_Burger").Quantity);
        Assert.Equal(25, Slot.CampaignData.Reputation);

        Saves.DeleteCampaingData();
        Assert.Null(Saves.LoadCampaing(SlotGameData.Slot2));
    }
}
