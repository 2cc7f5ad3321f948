namespace Orvane.CharacterStatus;

/// <summary>An attribute that may decide a roll, and how much the carrier has of it.</summary>
public readonly record struct AttributeDice(BaseAttribute Attribute, int Value);

/// <summary>Resistance rolls, immunities and the targets of confusion.</summary>
public static class StatusRules
{
    /// <summary>A twenty-sided die against the carrier's best attribute: with 9 points, 12 is enough.</summary>
    public static bool Resists(int die, int attribute, float savingThrow, int earlierFailures) =>
        die > 20 - savingThrow * attribute - earlierFailures;

    /// <summary>The attribute that decides the roll: the highest, and among equals the one that is named first.</summary>
    public static AttributeDice Strongest(IEnumerable<BaseAttribute> attributes, BaseAttributes carrier) =>
        attributes.Select(attribute => new AttributeDice(attribute, carrier.GetBaseAttribute(attribute))).MaxBy(dice => dice.Value);

    /// <summary>Whether an enemy or a companion can get it. Bosses and elites are stunned or slowed only by force.</summary>
    public static bool CanCatch(string statusID, bool isLeader, bool force) => statusID.ToUpperInvariant() switch
    {
        "STUN" or "SLOW" => !isLeader || force,
        "CONFUSION" or "DEAD_SHORT" or "BURN" or "HIGHTHREAT" or "MARK" or "POISON" => true,
        _ => false,
    };

    /// <summary>The weight of a target in a confused fighter's random choice: its threat, halved in the back row.</summary>
    public static int Tickets(int threat, FormationTile tile) => Math.Max(1, tile.IsBack() ? (int)MathF.Floor(threat * 0.5f) : threat);
}
