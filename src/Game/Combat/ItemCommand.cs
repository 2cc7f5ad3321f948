namespace Orvane.GroundCombat;

/// <summary>Uses a thing in a battle. None can be chosen yet.</summary>
public sealed class ItemCommand
{
    /// <summary>The thing has done what it does, and the turn can end.</summary>
    public bool HasUsed { get; set; }

    /// <summary>Uses the chosen thing on whoever sits there, if it is one for friends.</summary>
    public bool CheckItemApplyOnCharachterSheetClick(ChairTable chair) => false;
}
