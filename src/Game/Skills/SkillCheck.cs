/*
 * Audits the authored skills and supplies the two kinds of reference by which other content names
 * them, by id and by whole path. Run registers the templates, then builds each skill from its XML
 * and passes it through CheckBlock and CheckTexts, which report to the shared audit. The checks
 * also note which pictures and texts a skill refers to. FindUnused looks at such references from
 * the other side, so it depends on the content that names skills having been read before.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine.Content;
using Engine.Drawing;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.GroundCombat.Skills;

/// <summary>A skill's id is the name of its file.</summary>
public sealed class SkillIds : IdKind
{
    public override string Noun => "skill";
    public override string Home => SkillTemplates.Folder;
    public override IEnumerable<string> All(ContentFolder content) => FileNames(content, SkillTemplates.Folder);
}

/// <summary>Skills by their whole path, as monsters name them.</summary>
public sealed class SkillPaths : IdKind
{
    public override string Noun => "skill";
    /// <summary>
    /// Files leaves out the class table in the same folder, so its path never counts as a skill.
    /// </summary>
    public override IEnumerable<string> All(ContentFolder content) => SkillTemplates.Files(content).Select(file => file.Path);
}

/// <summary>Reads every skill, and its description in each language and variant.</summary>
sealed partial class SkillCheck : ContentCheck
{
    /// <summary>
    /// Both lengths are still allowed: a name of 22 characters passes, one of 23 is reported.
    /// </summary>
    const int LongestName = 22, LongestDescription = 130, LateLevel = 30;

    /// <summary>A hero whose numbers have three digits.</summary>
    static readonly CombatAttributes veteran = new() { Power = 9, Body = 9, Mind = 9, Sense = 9, Weapon = 9, CriticalDamage = 999 };

    public override void Run(ContentAudit audit)
    {
        // Templates come first because tags look some up during the checks: CommandSkillStatus
        // needs its status to fill {statusDamage}.
        SkillTemplates.Register(new World().Get<Templates>(), audit.Content);
        var texts = new TextTables(audit.Content);
        if (audit.Content.Find(SkillClassData.Path) is { } classes) audit.Try(() => SkillClassData.Read(classes));
        foreach (var file in SkillTemplates.Files(audit.Content))
        {
            audit.Try(() =>
            {
                var root = file.ReadXml();
                var skill = SkillTemplates.Build(root).Get<Skill>()!;
                // References by id rely on this match. Skills under the team work path are exempt,
                // here and in FindUnused.
                if (!file.Path.StartsWith(ResourcesPath.TEAM_WORK_SKILLS) && skill.SkillID != Path.GetFileName(file.Path))
                    audit.Report(root, "skillID is not the name of the file");
                root.Refers<PictureIds>(skill.Icon);
                CheckBlock(audit, root, skill);
                CheckTexts(audit, root, skill, texts, skill.SkillID);
                // This return leaves only the lambda, so the loop goes on with the next file.
                // SKILL-KNOCKDOWN passes, with the flag artifactBody, and has
                // SKILL-KNOCKDOWN-ARTIFACT-NAME and -DESCRIPTION checked too.
                if (SkillRules.ArtifactFlag(skill.SkillID) is not { } flag) return;
                StoryPrefs.SetBool(flag, true);
                CheckTexts(audit, root, skill, texts, skill.SkillID + "-ARTIFACT");
            });
        }
    }

    public override void FindUnused(ContentAudit audit)
    {
        foreach (var file in SkillTemplates.Files(audit.Content).Where(file => !file.Path.StartsWith(ResourcesPath.TEAM_WORK_SKILLS)))
            if (!audit.IsReferred<SkillIds>(Path.GetFileName(file.Path)) && !audit.IsReferred<SkillPaths>(file.Path))
                audit.Report(file.Name, 1, "nobody can have this skill: no class, character or monster names it");
    }

    static void CheckBlock(ContentAudit audit, XElement root, Skill skill)
    {
        var flowchart = skill.Owner.Get<Flowchart>();
        // A passive skill without an event has nothing to start a block, so it may lack one. For
        // other skills a missing flowchart is reported as a missing block.
        var isOnlyARule = skill is { Passive: true, EventType: GameEvents.GameEventType.None };
        if (!isOnlyARule && flowchart?.FindBlock(Skill.BlockName) == null) audit.Report(root, $"there is no block \"{Skill.BlockName}\"");
        if (flowchart == null) return;

        audit.Report(flowchart.Faults);
        var loops = 0;
        foreach (var command in flowchart.Commands)
        {
            // Counts the open loops. For, For, End, End gives 1, 2, 1, 0, and the second For is
            // reported.
            loops += command is CommandSkillFor ? 1 : command is CommandSkillForEnd ? -1 : 0;
            if (command is CommandSkillFor && loops > 1) Report(command, "loops can't be nested");
            if (command is CommandSkillAttributeBase && skill.EventType != GameEvents.GameEventType.OnEquip)
                Report(command, "an attribute tag needs eventType=\"OnEquip\"");
            foreach (var fault in command.FindFaults()) Report(command, fault);
        }

        void Report(Command command, string fault) => audit.Report(flowchart.File, command.Line, fault);
    }

    static void CheckTexts(ContentAudit audit, XElement root, Skill skill, TextTables texts, string key)
    {
        var (name, description) = (root.Refers<TextKeys>(key + "-NAME"), root.Refers<TextKeys>(key + "-DESCRIPTION"));
        foreach (var language in TextTables.Languages)
        {
            // A missing name gives null, which is not greater than the limit, so nothing is
            // reported here.
            if (texts.Find(language, name)?.Length > LongestName) audit.Report(root, $"{name} is too long in {language}");
            var text = texts.Find(language, description) ?? "";
            // Each tag replaces its own placeholders in the same string. The veteran's wide
            // numbers make the measured length a demanding one.
            foreach (var tag in skill.Tags) tag.Description(veteran, LateLevel, BaseAttribute.POWER, ref text);
            // Length is judged only once no placeholder is left, since an unfilled one would
            // distort it. Only the first one left is named.
            if (Placeholder().Match(text) is { Success: true } left) audit.Report(root, $"no tag fills {left} in {language}");
            else if (text.Length > LongestDescription) audit.Report(root, $"{description} is too long in {language}");
        }
    }

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Placeholder();
}
