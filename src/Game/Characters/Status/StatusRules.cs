namespace Orvane.CharacterStatus;

/// <summary>Who can shake off what.</summary>
public static class StatusRules
{
    /// <summary>A twenty-sided die against the carrier's best attribute: with 9 points, 12 is enough.</summary>
    public static bool Resists(int die, int attribute, float savingThrow, int earlierFailures) =>
        die > 20 - savingThrow * attribute - earlierFailures;

    /// <summary>The attribute that decides the roll: the highest, and among equals the one that is named first.</summary>
    public static BaseAttribute Strongest(IEnumerable<BaseAttribute> attributes, BaseAttributes carrier) =>
        attributes.MaxBy(carrier.GetBaseAttribute);

    /// <summary>Whether somebody who sits at no table can catch it at all. Leaders keep their feet, unless forced.</summary>
    public static bool CanCatch(string statusID, bool isLeader, bool force) => statusID.ToUpperInvariant() switch
    {
        "STUN" or "SLOW" => !isLeader || force,
        "CONFUSION" or "DEAD_SHORT" or "BURN" or "HIGHTHREAT" or "MARK" or "POISON" => true,
        _ => false,
    };

    /// <summary>The bounds of the harm that a status does with this attribute.</summary>
    public static (int Min, int Max) Harm(int attribute, float weapon, int level)
    {
        var damage = GameFormulas.DamageBase(attribute, weapon, level);
        return (GameFormulas.MinRange(damage, GameFormulas.DAMAGE_MIN, GameFormulas.RoundMethod.CEIL),
            GameFormulas.MaxRange(damage, GameFormulas.DAMAGE_MAX, GameFormulas.RoundMethod.CEIL));
    }

    /// <summary>How often somebody's name goes into the hat: the back row is half as tempting.</summary>
    public static int Tickets(int threat, FormationTile tile) => Math.Max(1, IsBackRow(tile) ? (int)MathF.Floor(threat * 0.5f) : threat);

    static bool IsBackRow(FormationTile tile) => tile is FormationTile.BACK_TOP or FormationTile.BACK_CENTER or FormationTile.BACK_BOTTOM;
}
