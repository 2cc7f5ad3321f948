/*
 * Overwrites the campaign's ship die with the one set on the command, then continues in the same
 * call, waiting for nothing.
 */
using Engine.Flow;

namespace Orvane.SpaceBattle;

/// <summary>Gives the party's ship another die.</summary>
public sealed class CommandSkeinSBSetPlayerCombatPower : Command
{
    public SpaceshipDice diePower;

    public override string GetSummary() => "Set as " + diePower;

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        GameManager.Instance.SlotData.CampaignData.SpaceshipDice = diePower;
        Continue();
    }
}
