/*
 * Exposes the artifact and orb flags of SkillRules as written flags.
 */
namespace Orvane.GroundCombat.Skills;

sealed class SkillWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All => SkillRules.ArtifactFlags;
}
