using Engine.Content;

namespace Orvane.GroundCombat.Initiative;

/// <summary>What the tooltip of a portrait and the caption of the battle say about a fighter.</summary>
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
            Line("ATTRIBUTE-CRITICAL", "orange", $"{values.CriticalBase}%"),
            Line("ATTRIBUTE-DODGE", "orange", $"{values.DodgeBase}%"));

        static string Line(string key, string colour, string value) => $"{Texts.Get(key)}: <color={colour}>{value}</color>";
    }

    /// <summary>What helps comes first, with the bonus of the row; then what harms.</summary>
    public static string Statuses(Fighter fighter)
    {
        var statuses = fighter.FighterStatus.Status.ToLookup(status => status.StatusType == StatusType.Buff);
        List<string> lines = [.. statuses[true].Select(buff => $"(+) {Name(buff)}{TurnsLeft(buff.Turns)}{MeaningBelow(buff)}")];
        if (fighter.FighterStatus.FormationStatus is { } row) lines.Add($"(+) {Texts.Get("STATUS-ROWBONUS")}: {Name(row)}");
        lines.AddRange(statuses[false].Select(debuff =>
            $"<color=red>(-) {Name(debuff)}</color>{Resistance(debuff)}{MeaningBelow(debuff)}"));
        return string.Join('\n', lines);
    }

    public static string Headline(Fighter fighter) =>
        $"{fighter.DisplayName}  <color=red>{fighter.HP}\u00a0/\u00a0{fighter.Attributes.MaxHP}</color>"
        + (fighter.Shield > 0 ? $"\u00a0<color=cyan>+{fighter.Shield}</color>" : "");

    /// <summary>The trick of an enemy, and what its statuses mean. Only a boss is worth the room for both.</summary>
    public static string WorthKnowing(Fighter fighter)
    {
        var lines = fighter.FighterStatus.Status.DistinctBy(status => status.StatusID).Select(status =>
            $"<color={(status.StatusType == StatusType.Buff ? "green" : "red")}>{Name(status)}</color>{Meaning(status, ": ")}").ToList();
        if (fighter is FighterEnemy { Skills: [var trick, ..] } enemy && (enemy.Boss || lines.Count == 0))
            lines.Insert(0, $"<color=yellow>{trick.SkillName}:</color> {Effect(trick, fighter)}");
        return string.Join('\n', lines);
    }

    /// <summary>What a skill does in the hands of this fighter.</summary>
    public static string Effect(Skill skill, Fighter caster) =>
        caster.Character is { } hero ? skill.GetDescription(hero) : skill.GetDescription(caster.Attributes, caster.Level);

    static string Key(Status status) => "STATUS-" + status.StatusID.ToUpperInvariant();

    static string Name(Status status) => Texts.Get(Key(status));

    /// <summary>Nothing for a status whose name says it all.</summary>
    static string Meaning(Status status, string lead) => Texts.Find(Key(status) + "-DESCRIPTION") is { } meaning ? lead + meaning : "";

    static string MeaningBelow(Status status) => $"<color=gray>{Meaning(status, "\n")}</color>";

    static string TurnsLeft(int turns) => turns < 0 ? "" : ": " + Status.Duration(turns);

    /// <summary>What no attribute shakes off promises no chance.</summary>
    static string Resistance(Status debuff) => debuff.RollAttriubtes.Length == 0
        ? TurnsLeft(debuff.Turns)
        : $": {MathF.Round(Math.Min(1, debuff.ChanceOfResist) * 100)}% {Texts.Get("GROUNDCOMBAT-INTERFACE-RESISTCHANCE")}";
}
