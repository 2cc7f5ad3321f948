namespace Orvane.Mission;

/// <summary>Starts a ship duel, in which the party flies its own ship. The block goes on at once.</summary>
public sealed class CommandStartSpaceBattle : BattleStartCommand
{
    public SpaceBattleParams battleParams = new();

    public override string GetSummary() => $"Duel with {battleParams.EnemySpaceshipPrefab}, {battleParams.SpaceshiepEnemy.PowerDice}";

    protected override void OnEnter()
    {
        RememberWinBlock();
        MissionManager.Instance.ActiveMission = missionGroup;
        SpaceCombatManager.Instance.OnEndBattleAction.Add(StoryManager.Instance.OnBattleEnd);
        battleParams.RewriteSpaceshipPlayerAttributes = false;
        SpaceCombatManager.Open(battleParams);
        // Behind the duel they go back to their seats: from the window, the result would show the other ship as she was.
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Bridge, doAnimatedTransition: false, playSound: false);
        Continue();
    }
}
