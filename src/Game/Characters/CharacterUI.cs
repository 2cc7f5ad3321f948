using Orvane.CharacterSystem;
using Orvane.Core;

/// <summary>The four chairs of the table with their monitors. Nothing of it can be seen yet.</summary>
public sealed class CharacterUI : Unbuilt<CharacterUI>
{
    /// <summary>Shows somebody who has just sat down.</summary>
    public void NewMainCharacter(Character d_character) { }

    public void RemoveMainCharacter(Character d_character) { }

    /// <summary>Lets the bar on the chair's monitor run to that much experience.</summary>
    public void ChangeLevelUp(CharacterLevel level, ChairTable p_chair) { }

    public void ShowLevelUp(ChairTable p_chair, bool enable) { }
}
