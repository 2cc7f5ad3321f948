namespace Orvane.GroundCombat;

/// <summary>A companion who fights for the party without a player. The battle is lost when one falls.</summary>
public sealed class FighterNPC : Fighter
{
    /// <summary>Counts until the battle gives the companion the party's level: then everybody has a shield.</summary>
    public bool HasShield { get; init; } = true;

    /// <summary>A factor on the usual hit points.</summary>
    public int Toughness { get; init; } = 1;

    public override void UpdateAttributes()
    {
        base.UpdateAttributes();
        Attributes.MaxHP *= Toughness;
        HP = Attributes.MaxHP;
    }

    public override void NewFighter()
    {
        UpdateAttributes();
        if (!HasShield) Shield = Attributes.MaxShield = 0;
    }
}
