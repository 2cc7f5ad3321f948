/*
 * Closes a ground battle in one pass through EndBattle, which reports it, settles experience,
 * credits and used items, revives the fallen where allowed, clears the battle state and fills the
 * result screen. Closing that screen calls EndBattleClick, which raises OnEndBattle. The order
 * matters: who fell and who survived must be read before StandUp gives the dead a hit point, and
 * the losses are the difference between the stakes before and after the settlement.
 */
namespace Orvane.GroundCombat;

/// <summary>Settles a battle that is won, lost or fled, and hands it to the result screen.</summary>
public sealed partial class GroundCombatManager
{
    (float Average, int Highest) playerLevels, enemyLevels;
    /// <summary>
    /// Replaces the current reputation in the stakes, so that reputation lost during the fight
    /// counts as a loss, too.
    /// </summary>
    int reputationAtStart;

    /// <summary>Whoever ends the battle from outside the turn loop has left <see cref="Result"/> as not won.</summary>
    public void EndBattle()
    {
        // A second call does nothing, so rewards and penalties are settled once per battle.
        if (!IsInCombat) return;
        AnalyticsManager.SendAnalytics("groundBattleEnd", new()
        {
            ["win"] = Result.PlayerWin,
            ["enemyAverageLevel"] = enemyLevels.Average,
            ["playerAverageLevel"] = playerLevels.Average,
            ["enemyHighestlevel"] = enemyLevels.Highest,
            ["playerHighestLevel"] = playerLevels.Highest,
        }, sendPlaytime: true);
        IsInCombat = false;
        var stakes = Stakes.OfParty() with { Reputation = reputationAtStart };      // credits stolen in the fight are not on the bill
        // The first enemy still standing; if none is, the first enemy ID of the result, or null
        // without any.
        var winner = FightersRight.Find(enemy => !enemy.IsDead)?.ID ?? Result.EnemyIDs.FirstOrDefault();
        // FindAll makes a list of its own, which still names the fallen after StandUp has raised
        // them. They lose experience in a victory as well.
        var fallen = CharacterManager.Instance.MainCharacters.FindAll(hero => hero.Combat.IsDead);
        foreach (var hero in fallen) hero.Experience(-RewardRules.ExperienceLost(hero.Base.Level.NextLevelExperience));
        if (Result.PlayerWin) RewardSurvivors();
        else PayForDefeat();
        // Must follow RewardSurvivors, or raised heroes would be rewarded as survivors.
        StandUp();
        ClearAway();

        Result.Itens.Shuffle();
        var screen = ResultManager.Instance;
        (screen.TotalExperience, screen.TotalCredits) = (Result.TotalExperience, Result.TotalCredits);
        screen.Result = Result.PlayerWin ? ResultType.Victory : ResultType.Defeat;
        screen.Origin = ResultManager.ResultOrigin.Ground;
        screen.Fallen = Result.PlayerWin ? fallen : [];
        // Measured only now, so that the penalties from PayForDefeat and StandUp are included.
        screen.Lost = Result.PlayerWin ? default : stakes - Stakes.OfParty();
        screen.WinnerID = winner;
        screen.OnCloseAction.Add(EndBattleClick);
        screen.Open([.. RewardRules.Loot(Result.Itens)]);
    }

    public void EndBattleClick() => OnEndBattle.Raise();

    /// <summary>What is used up in a battle comes back unless the battle is won.</summary>
    public void SaveConsumableItem(string itemID) => consumedItems.Add(itemID);

    public void RollbackConsumedItems()
    {
        // Clearing the list afterwards keeps a second call from giving the same items again.
        foreach (var itemID in consumedItems) InventoryManager.Instance.AddItemToInventory(itemID, 1);
        consumedItems.Clear();
    }

    void RewardSurvivors()
    {
        var survivors = CharacterManager.Instance.MainCharacters.FindAll(hero => !hero.Combat.IsDead);
        var bonus = recipe.HasPerk2() ? GameFormulas.GROUND_COMBAT_PERK_2 : 1;
        // Worked out for each hero separately, as the amount depends on the hero's own level.
        foreach (var hero in survivors) hero.Experience(Result.Experience(hero.Base.Level.CurrentLevel, bonus, HasBoss));
        if (survivors.Count == 1 && HasBoss) AchievementsManager.Instance.UpdateAchievementValue("laststand", -1);
    }

    void PayForDefeat()
    {
        var inventory = InventoryManager.Instance;
        // Negated, because UpdateCredits takes a change and not a new balance.
        inventory.UpdateCredits(-RewardRules.CreditsLost(inventory.Credits), showVisualUpdate: false);
        RollbackConsumedItems();
    }

    /// <summary>When all heroes have fallen in a lost battle, they stay down until the medbay.</summary>
    void StandUp()
    {
        // Decided once before the loop, since raising the first hero could change the answer for
        // the rest. If a battle is lost with one hero standing and three down, those three rise
        // with 1 HP, and reputation is updated three times.
        var staysDown = !Result.PlayerWin && !IsAHeroStanding;
        foreach (var fighter in FightersLeft)
        {
            fighter.FighterStatus.RemoveAllStatus(StatusType.None);
            if (staysDown || !fighter.IsDead) continue;
            fighter.HP = 1;
            ReputationManager.Instance.UpdateReputation(GameFormulas.REPUTATION_CHAR_DIES, showVisualUpdate: true);
        }
    }

    void ClearAway()
    {
        IsInCombat = false;
        Shortcuts.RemoveShortcuts();
        ResetControls();
        CombatActions.Clear();
        currentAction = null;
        UI.EndBattle();
        Ground.Hide();
    }

    void CalculateLevelsForAnalytics()
    {
        (playerLevels, enemyLevels) = (Levels(FightersLeft), Levels(FightersRight));

        // An empty side gives zeros, because Average and Max throw on an empty list of numbers.
        // Levels 3 and 4 give an average of 3.5 and a highest of 4.
        static (float, int) Levels(List<Fighter> side) =>
            side.Count == 0 ? (0, 0) : ((float)side.Average(fighter => fighter.Level), side.Max(fighter => fighter.Level));
    }
}
