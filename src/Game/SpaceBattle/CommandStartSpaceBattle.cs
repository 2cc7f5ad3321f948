using Engine.Flow;
using Orvane.Core;
using Orvane.GroundCombat;
using Orvane.SpaceBattle;

namespace Orvane.Mission;

/// <summary>Starts a ship duel. The block goes on at once; after a victory the story is started again at the win block.</summary>
public sealed class CommandStartSpaceBattle : Command
{
    public SpaceBattleParams battleParams = new();
    public Block? winBlock;
    public MissionGroup missionGroup;

    public override string GetSummary() => $"Duel with {battleParams.EnemySpaceshipPrefab}, {battleParams.SpaceshiepEnemy.PowerDice}";

    public override void GetConnectedBlocks(List<Block> connected)
    {
        if (winBlock != null) connected.Add(winBlock);
    }

    protected override void OnEnter()
    {
        var story = StoryManager.Instance;
        story.NoteWinBlock(missionGroup, winBlock, GetFlowchart());
        MissionManager.Instance.ActiveMission = missionGroup;
        SpaceCombatManager.Instance.OnEndBattleAction.Add(story.OnBattleEnd);
        battleParams.RewriteSpaceshipPlayerAttributes = false;
        SpaceCombatManager.Open(battleParams);
        Continue();
    }
}
