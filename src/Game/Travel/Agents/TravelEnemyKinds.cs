namespace Orvane.TravelSystem;

/// <summary>The kinds that missions ask for. None of them leaves the place where it waits.</summary>
public enum EnemyTypes { None, FollowSpaceship, RandomMovement, GateToGateMovement }

public sealed class EnemyFollowSpaceship : TravelEnemy
{
    public override EnemyTypes GetEnemyType() => EnemyTypes.FollowSpaceship;
}

public sealed class EnemyRandomMovement : TravelEnemy
{
    public override EnemyTypes GetEnemyType() => EnemyTypes.RandomMovement;
}

/// <summary>Counts as one that follows the party. No mission asks for its own kind.</summary>
public sealed class GateToGateMovement : TravelEnemy
{
    public override EnemyTypes GetEnemyType() => EnemyTypes.FollowSpaceship;
}

/// <summary>The giant ship of the first episode. It is there while the mission leads to it, and it talks before it shoots.</summary>
public sealed class GinormusSpaceship : TravelEnemy
{
    const string Story = "EP1_A_08 [GINORMUS_TUTORIAL]";

    public override SpaceshipDice Dice => SpaceshipDice.D4;

    public override EnemyTypes GetEnemyType() => EnemyTypes.None;

    protected override bool IsAround() => MissionManager.Instance.GetMissionByPriority()?.HasLocation(nameof(GinormusSpaceship)) == true;
    protected override void OnTargetCollision() { }
    protected override void OnInsideTarget() => StoryManager.Instance.StartScriptSkein(Story, keepNPC: true);
}
