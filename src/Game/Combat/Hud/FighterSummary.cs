using Engine.Content;
using Orvane.CharacterStatus;

namespace Orvane.GroundCombat.Initiative;

/// <summary>What the tooltip of a portrait says about its fighter.</summary>
public static class FighterSummary
{
    public static string Values(Fighter fighter)
    {
        var values = fighter.Attributes;
        var shield = fighter is FighterEnemy { HasShield: false }
            ? "-"
            : $"{fighter.Shield} / {values.MaxShield} (+{values.RecoverShieldBase} / {Texts.Get("GROUNDCOMBAT-INTERFACE-TURN")})";
        return string.Join('\n',
            Line("ATTRIBUTE-LEVEL", "white", $"{fighter.Level}"),
            Line("STATUS_ATTRIBUTE-SHIELD", "cyan", shield),
            Line("STATUS_ATTRIBUTE-HP", "red", $"{fighter.HP} / {values.MaxHP}"),
            Line("ATTRIBUTE-DAMAGE", "orange", $"{values.DamageMin} - {values.DamageMax}"),
            Line("ATTRIBUTE-CRITICAL", "orange", $"{values.CriticalBase} %"),
            Line("ATTRIBUTE-DODGE", "orange", $"{values.DodgeBase} %"));

        static string Line(string key, string colour, string value) => $"{Texts.Get(key)}: <color={colour}>{value}</color>";
    }

    /// <summary>What helps comes first, with the bonus of the row; then what harms.</summary>
    public static string Statuses(Fighter fighter)
    {
        var statuses = fighter.FighterStatus.Status.ToLookup(status => status.StatusType == StatusType.Buff);
        List<string> lines = [.. statuses[true].Select(buff => $"(+) {Name(buff)}{TurnsLeft(buff.Turns)}")];
        if (fighter.FighterStatus.FormationStatus is { } row) lines.Add($"(+) {Texts.Get("STATUS-ROWBONUS")}: {Name(row)}");
        lines.AddRange(statuses[false].Select(debuff => $"<color=red>(-) {Name(debuff)}</color>{Resistance(debuff)}"));
        return string.Join('\n', lines);
    }

    static string Name(Status status) => Texts.Get("STATUS-" + status.StatusID.ToUpperInvariant());

    static string TurnsLeft(int turns) => turns < 0 ? "" : ": " + Status.Duration(turns);

    /// <summary>What no attribute shakes off promises no chance.</summary>
    static string Resistance(Status debuff) => debuff.RollAttriubtes.Length == 0
        ? TurnsLeft(debuff.Turns)
        : $": {MathF.Round(Math.Min(1, debuff.ChanceOfResist) * 100)} % {Texts.Get("GROUNDCOMBAT-INTERFACE-RESISTCHANCE")}";
}
