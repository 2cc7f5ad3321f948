/*
 * Registers a builder for the hero, each enemy and each companion under the path by which the game
 * asks for it. Registering reads no definition: that happens when a builder runs, and
 * FighterDef.Read then keeps the result for later ones. The enemy and companion builders fill what
 * is special to their kind, and Build adds the nodes and whatever the definition gives to both.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.GroundCombat;

/// <summary>Lets the game ask for fighters by path: "Enemies/ENEMY-RAIDER". Each is a node with its feet at the origin.</summary>
public static class FighterTemplates
{
    public const string Enemies = "Enemies/", Companions = "Ground Combat/Party/", Hero = "Ground Combat/Character";

    public static void Register(Templates templates, ContentFolder content)
    {
        templates.Register(Hero, () => Build(new FighterCharacter(), null));
        foreach (var file in content.All(Enemies)) templates.Register(file.Path, () => BuildEnemy(templates, FighterDef.Read(file)));
        foreach (var file in content.All(Companions)) templates.Register(file.Path, () => BuildCompanion(FighterDef.Read(file)));
    }

    /// <summary>
    /// A path that yields no Skill is left out, so Skills can be shorter than SkillPaths.
    /// </summary>
    static FieldNode BuildEnemy(Templates templates, FighterDef def) => Build(new FighterEnemy
    {
        Size = def.size,
        Boss = def.boss,
        Elite = def.elite,
        HasShield = def.hasShield,
        DropItens = def.drops,
        SkillPaths = SkillPaths(def),
        Skills = [.. SkillPaths(def).Select(path => templates.Read(path)?.Get<Skill>()).OfType<Skill>()],
    }, def);

    static FieldNode BuildCompanion(FighterDef def) =>
        Build(new FighterNPC { HasShield = def.hasShield, Toughness = def.toughness, SkillPaths = SkillPaths(def) }, def);

    static string[] SkillPaths(FighterDef def) => [.. def.skills.Select(skill => FighterDef.SkillDef.Folder + skill.id)];

    /// <summary>
    /// Without a definition, as for the hero, only the nodes and the sprite are set up here.
    /// </summary>
    static FieldNode Build(Fighter fighter, FighterDef? def)
    {
        var root = new FieldNode();
        var mover = root.AddChild(new FieldNode("mover"));
        var figure = mover.AddChild(new FigureNode(fighter));
        fighter.Sprite = new FighterSprite(figure, mover.Add(new SpriteCombatAnimator(figure)));
        if (def != null)
        {
            // Each fighter needs attributes of its own, since grades and toughness are later
            // written into them; the strike below is the definition's shared object and must stay
            // unchanged.
            fighter.Attributes = def.NewAttributes();
            fighter.Strike = def.strike;
            fighter.Thumb = def.figure.Look.Face;
            fighter.SpriteAnimation.SetAnimator(def.figure.Look, AnimationLibrary.Shipped.Find(def.figure.animation));
            fighter.Behaviour = new FighterBehaviour(def.behaviour);
        }
        root.Add(fighter);
        return root;
    }
}
