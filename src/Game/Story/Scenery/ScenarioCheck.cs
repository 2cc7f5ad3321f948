/*
 * Gathers the scenario ids from the table and from ScenarioManager, and audits the scenery by
 * building each template and looking up the files that the table names.
 */
using Engine.Content;

namespace Orvane.Scenario;

/// <summary>The ids of the table of places.</summary>
public sealed class ScenarioIds : IdKind
{
    public override string Noun => "scenario";
    public override string Home => ResourcesPath.SCENARIO_PATH_DATA + ".xml";
    public override IEnumerable<string> All(ContentFolder content) =>
        ScenarioInfo.ReadAll(content).Select(info => info.ID).Concat(ScenarioManager.OwnIds);
}

sealed class ScenarioCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        foreach (var file in ScenarioTemplates.Files(audit.Content)) audit.Try(() => ScenarioTemplates.Build(file));
        foreach (var info in ScenarioInfo.ReadAll(audit.Content))
        {
            // Either name may be null and is then passed over; a row whose two files are both
            // missing gets two reports at the same line.
            foreach (var name in (string?[])[info.FileName, info.Overlay])
            {
                if (name != null && audit.Content.Find(ResourcesPath.SCENARIO_PATH_AREA + name) == null)
                    audit.Report(ResourcesPath.SCENARIO_PATH_DATA + ".xml", info.Line, $"there is no scenery file \"{name}\"");
            }
        }
    }
}
