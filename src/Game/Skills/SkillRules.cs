using static FormationTile;

namespace Orvane.GroundCombat.Skills;

/// <summary>The numbers and patterns of skills that the general formulas don't hold.</summary>
public static class SkillRules
{
    const FormationTile Front = FRONT_TOP | FRONT_CENTER | FRONT_BOTTOM, Back = BACK_TOP | BACK_CENTER | BACK_BOTTOM;

    /// <summary>The four common skills that an artifact improves.</summary>
    static readonly Dictionary<string, (string Flag, string Achievement)> artifacts = new()
    {
        ["SKILL-CHARGED_ATTACK"] = ("artifactPower", "shaolinblast"),
        ["SKILL-PIERCING_ATTACK"] = ("artifactMind", "blastofthenorth"),
        ["SKILL-KNOCKDOWN"] = ("artifactBody", "godstomp"),
        ["SKILL-LONG_SHOT"] = ("artifactSense", "thelongestshot"),
    };

    /// <summary>The class skills that an orb improves.</summary>
    static readonly HashSet<string> orbs =
    [
        "SKILL-TARGET_LOCKED", "SKILL-SUCCESSFULLY_INJECTED", "SKILL-NEGOTIATION", "SKILL-REAL_THREAT",
        "SKILL-TACTICAL_SIGHT", "SKILL-BLUNT_STRIKE", "SKILL-MIND_MASTER", "SKILL-BATTERY_HEIST",
    ];

    /// <summary>The story flag that turns a skill into its better variant; none when it has no such variant.</summary>
    public static string? ArtifactFlag(string skillID) =>
        artifacts.TryGetValue(skillID, out var artifact) ? artifact.Flag : orbs.Contains(skillID) ? "artifact_" + skillID : null;

    /// <summary>All flags of that kind, as the artifacts and orbs set them.</summary>
    public static IEnumerable<string> ArtifactFlags => artifacts.Keys.Concat(orbs).Select(skillID => ArtifactFlag(skillID)!);

    public static string? ArtifactAchievement(string skillID) => artifacts.GetValueOrDefault(skillID).Achievement;

    /// <summary>The tiles that a pattern reaches around a centre.</summary>
    /// <param name="large">The front tiles of large enemies. They are also hit through the back tile that they fill.</param>
    public static FormationTile Tiles(SkillTargetType pattern, FormationTile centre, FormationTile large) => pattern switch
    {
        SkillTargetType.Adjacent => Adjacent(centre, large),
        SkillTargetType.Line => centre == NONE ? NONE : centre.OtherRow(),
        SkillTargetType.Row => (centre.IsFront() ? Front : centre.IsBack() ? Back | large : NONE) & ~centre,
        SkillTargetType.All => (Front | Back) & ~centre,
        SkillTargetType.FrontRow => Front,
        SkillTargetType.BackRow => Back | large,
        _ => NONE,
    };

    static FormationTile Adjacent(FormationTile centre, FormationTile large)
    {
        if (centre == NONE) return NONE;
        var behind = centre.IsFront() ? centre.OtherRow() : centre;
        var tiles = Beside(centre) | centre.OtherRow();
        if (centre.IsFront()) return large.HasFlag(centre) ? tiles | Beside(behind) : tiles;
        return tiles | (Beside(centre.OtherRow()) & large);
    }

    /// <summary>The neighbours within the same row.</summary>
    static FormationTile Beside(FormationTile tile) => (FormationTile)((int)tile << 1 | (int)tile >> 1) & (tile.IsFront() ? Front : Back);

    /// <summary>Rage grows with the level: 10 are 24 at level 12.</summary>
    public static int Rage(int rage, int level) =>
        Math.Clamp((int)MathF.Ceiling(rage * (level / 5f)), GameFormulas.MIN_GENERATED_RAGE, GameFormulas.MAX_GENERATED_RAGE);

    /// <summary>What is left after a drain. Fractions stay with the victim: half of 9 leaves 5.</summary>
    public static int Drained(int current, float value, bool isPercentage) =>
        current - (int)(isPercentage ? current * value / 100 : value);

    /// <summary>What a passive skill adds to a value. A percentage is worth at least 1, even on a weapon of 1.9.</summary>
    public static float Bonus(float own, float value, bool isPercentage) =>
        !isPercentage || value == 0 ? value : Math.Max(1, own * value * 0.01f);
}
