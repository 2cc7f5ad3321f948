using Engine.Flow;
using Engine.Scene;

/// <summary>Clears up after an item that was used, as soon as it has done what it does.</summary>
public sealed class ItemFlowchartControl : Component
{
    public Flowchart? Flowchart { get; set; }

    protected override void OnFrame()
    {
        if (Flowchart is not { HasExecutingBlocks: false }) return;
        if (GameManager.Instance.ActiveManager is GroundCombatManager battle) battle.ItemCommand.HasUsed = true;
        GroundCombatManager.SaveOutsideBattle();
        Owner.Destroy();
    }
}
