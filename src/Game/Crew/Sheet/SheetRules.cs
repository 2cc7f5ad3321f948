namespace Orvane.Crew;

/// <summary>The nine derived values of a hero, in the order in which they are listed.</summary>
public enum SheetRow { Shield, HP, SP, Damage, ShieldRegen, Initiative, Threat, Critical, Dodge }

/// <summary>What a row would show after a gadget is put on or taken off.</summary>
public readonly record struct RowChange(SheetRow Row, string Text, bool Better);

/// <summary>How a hero's values are written on the sheet, and which of them a gadget would change.</summary>
public static class SheetRules
{
    /// <summary>
    /// A hero's share of the party's threat in percent, with halves going to the even neighbour: 25 of 200 are 12, and 27 are 14.
    /// </summary>
    public static int ThreatShare(int threat, int partyThreat) => partyThreat == 0 ? 0 : (int)MathF.Round(threat / (partyThreat * .01f));

    /// <summary>Shield, hit points and energy are given by their maximum.</summary>
    public static string Text(SheetRow row, CombatAttributes values, int partyThreat, string dash = "-")
    {
        var (low, high) = Span(row, values);
        return row switch
        {
            SheetRow.Damage or SheetRow.Initiative => $"{low}{dash}{high}",
            SheetRow.Threat => $"{ThreatShare(low, partyThreat)}%",
            SheetRow.Critical or SheetRow.Dodge => $"{low}%",
            _ => $"{low}",
        };
    }

    /// <summary>The rows that differ. More counts as better, also for threat; a range is judged by its middle.</summary>
    /// <param name="partyThreat">As it is before the change.</param>
    public static IEnumerable<RowChange> Compare(CombatAttributes before, CombatAttributes after, int partyThreat) =>
        from row in Enum.GetValues<SheetRow>()
        let old = Span(row, before)
        let now = Span(row, after)
        where old != now
        select new RowChange(
            row, Text(row, after, partyThreat + after.Threat - before.Threat, " - "), now.Low + now.High > old.Low + old.High);

    static (int Low, int High) Span(SheetRow row, CombatAttributes values) => row switch
    {
        SheetRow.Shield => Exactly(values.MaxShield),
        SheetRow.HP => Exactly(values.MaxHP),
        SheetRow.SP => Exactly(values.MaxSP),
        SheetRow.Damage => (values.DamageMin, values.DamageMax),
        SheetRow.ShieldRegen => Exactly(values.RecoverShieldBase),
        SheetRow.Initiative => (values.InitiativeMin, values.InitiativeMax),
        SheetRow.Threat => Exactly(values.Threat),
        SheetRow.Critical => Exactly(values.CriticalBase),
        _ => Exactly(values.DodgeBase),
    };

    static (int, int) Exactly(int value) => (value, value);
}
