namespace Orvane.GroundCombat;

/// <summary>Uses a skill in a battle. None can be chosen yet.</summary>
public sealed class SkillCommand
{
    /// <summary>Casts the chosen skill on whoever sits there, if it is one for friends.</summary>
    public bool CheckSkillApplyOnCharachterSheetClick(ChairTable chair) => false;
}
