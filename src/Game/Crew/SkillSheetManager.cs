using Orvane.Core;

namespace Orvane.GroundCombat.Skills;

/// <summary>One hero's skills on a map.</summary>
public sealed class SkillSheetManager : UnbuiltScreen<SkillSheetManager>;
