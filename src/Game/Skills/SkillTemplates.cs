using System.Xml.Linq;
using Engine.Content;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.GroundCombat.Skills;

/// <summary>Lets the game ask for every skill, status and battle effect by its path, such as "TagSystem/Skills/SKILL-PUSH".</summary>
public static class SkillTemplates
{
    public const string Folder = "TagSystem";

    public static void Register(Templates templates, ContentFolder content)
    {
        foreach (var file in Files(content)) Register(file, Build);
        foreach (var file in content.All(StatusTemplates.Folder)) Register(file, root => StatusTemplates.Build(root, file.Path));
        BattleEffectTemplates.Register(templates, content);

        void Register(ContentFile file, Func<XElement, SceneObject> build)
        {
            var root = new Lazy<XElement>(file.ReadXml);
            templates.Register(file.Path, () => build(root.Value));
        }
    }

    /// <summary>A skill with its flowchart and tags, outside of the scene.</summary>
    public static SceneObject Build(XElement root)
    {
        var item = new SceneObject(root.Need("skillID"));
        item.Add(AuthoredFields.FillAll(new Skill(), root, "Block", "Variable"));
        if (root.Elements("Block").Any()) FlowchartReader.Read(root, item);
        return item;
    }

    internal static IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.All(Folder).Where(file => file.Path != SkillClassData.Path);
}
