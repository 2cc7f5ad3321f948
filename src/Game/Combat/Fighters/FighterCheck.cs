/*
 * Checks the authored files of enemies and companions for gaps that would only show in a battle.
 * Run reads the strikes, then passes each fighter file to Check with the text keys and picture
 * anchors its kind needs. Check reports a problem and goes on, so one pass can list several for
 * the same file. FindUnused looks the other way, for enemies whose file name nothing refers to.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Drawing;

namespace Orvane.GroundCombat;

/// <summary>An enemy's id is the name of its file.</summary>
public sealed class EnemyIds : IdKind
{
    public override string Noun => "enemy";
    public override string Home => FighterTemplates.Enemies;
    public override IEnumerable<string> All(ContentFolder content) => FileNames(content, FighterTemplates.Enemies);
}

/// <summary>A companion's id is the name of its file.</summary>
public sealed class CompanionIds : IdKind
{
    public override string Noun => "companion";
    public override string Home => FighterTemplates.Companions;
    public override IEnumerable<string> All(ContentFolder content) => FileNames(content, FighterTemplates.Companions);
}

/// <summary>Every enemy and companion has a name and a face, and finds something to do in every turn.</summary>
sealed class FighterCheck : ContentCheck
{
    /// <summary>One from each band of health.</summary>
    static readonly float[] healths = [10, 25, 50, 75, 99, 100];

    public override void Run(ContentAudit audit)
    {
        audit.ReadEach(StrikeDef.ClassFolder, file => AuthoredFields.Read<StrikeDef>(file.ReadXml()));
        // Enemies must mark foot, heart and muzzle themselves, because FigureLook otherwise falls
        // back to points measured for heroes and companions built like them.
        audit.ReadEach(FighterTemplates.Enemies,
            file => Check(audit, file, ["", "-PL", "-DESCRIPTION"], ["face", "faceEdge", "top", "foot", "heart", "muzzle"]));
        audit.ReadEach(FighterTemplates.Companions, file => Check(audit, file, [""], ["face", "faceEdge", "top"]));
    }

    public override void FindUnused(ContentAudit audit)
    {
        foreach (var file in audit.Content.All(FighterTemplates.Enemies))
            if (!audit.IsReferred<EnemyIds>(Path.GetFileName(file.Path)))
                audit.Report(file.Name, 1, "this monster lives nowhere: no place, battle or skill names it");
    }

    static void Check(ContentAudit audit, ContentFile file, string[] keyEndings, string[] anchors)
    {
        XElement root = file.ReadXml();
        var def = AuthoredFields.Read<FighterDef>(root);
        // For enemies, Enemies/ENEMY-RAIDER refers to the texts ENEMY-RAIDER, ENEMY-RAIDER-PL and
        // ENEMY-RAIDER-DESCRIPTION; a companion refers to its bare id alone.
        foreach (var ending in keyEndings) root.Refers<TextKeys>(Path.GetFileName(file.Path) + ending);
        // A picture that can't be found skips the anchor check here.
        if (new PictureLibrary(audit.Content).Find(def.figure.picture) is { } picture)
            foreach (var anchor in anchors.Where(anchor => !picture.Anchors.ContainsKey(anchor)))
                audit.Report(root, $"the picture \"{def.figure.picture}\" needs the anchor \"{anchor}\"");

        foreach (var skill in def.skills) root.Refers<SkillPaths>(FighterDef.SkillDef.Folder + skill.id);
        var entries = def.behaviour.entries;
        // Only the sampled values are tried, and a single entry with a positive weight is enough
        // for each. An empty list satisfies TrueForAll, so it is reported once for every sample.
        foreach (var health in healths.Where(health => entries.TrueForAll(entry => entry.WeightAt(health) <= 0)))
            audit.Report(root, $"no entry has a weight at {health} % of the hit points");
        foreach (var (index, entry) in entries.Index())
        {
            if (entry.command == FighterBehaviourBase.Kind.None) audit.Report(root, $"entry {index} names no command");
            if (!BehaviourRules.Ends(entries, index))
                audit.Report(root, $"the failure commands of entry {index} lead in a circle or nowhere");
            // The index counts from zero into the fighter's own skills: with two skills, 0 and 1
            // pass, while 2 or a negative number yields null and is reported.
            if (entry.command == FighterBehaviourBase.Kind.Skill && def.skills.ElementAtOrDefault(entry.skillIndex) == null)
                audit.Report(root, $"entry {index} casts skill {entry.skillIndex}, which the fighter does not have");
        }
    }
}
