using Engine.Content;
using Engine.Scene;
using Orvane.UI;

namespace Orvane.GroundCombat.Skills;

/// <summary>Lets the game ask for every authored skill by its path, such as "TagSystem/Skills/SKILL-CHANGE_ALLY".</summary>
public static class SkillTemplates
{
    public static void Register(Templates templates, ContentFolder content)
    {
        foreach (var file in content.All("TagSystem"))
            templates.Register(file.Path, () => Build(file));
    }

    internal static SceneObject Build(ContentFile file)
    {
        var skill = file.ReadXml();
        var item = new SceneObject(skill.Need("skillID"));
        item.Add(new Skill
        {
            SkillID = item.Name,
            Icon = skill.Refers<IconIds>(skill.Need("icon")),
            SPCost = skill.Int("spCost"),
            PurchaseCost = skill.Int("purchaseCost"),
            Passive = skill.Flag("passive"),
        });
        return item;
    }
}
