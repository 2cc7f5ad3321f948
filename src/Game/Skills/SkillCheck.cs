using Engine.Content;

namespace Orvane.GroundCombat.Skills;

/// <summary>A skill's id is the name of its file.</summary>
public sealed class SkillIds : IdKind
{
    public override string Noun => "skill";
    public override IEnumerable<string> All(ContentFolder content) => FileNames(content, "TagSystem");
}

sealed class SkillCheck : ContentCheck
{
    public override void Run(ContentAudit audit) => audit.ReadEach("TagSystem", file => SkillTemplates.Build(file));
}
