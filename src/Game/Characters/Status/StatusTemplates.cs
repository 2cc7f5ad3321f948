/*
 * Turns status XML into live components: the root element's name picks the Status subclass, its
 * attributes fill the values, and a FieldNode carries the result. The content check runs each file
 * through the same Build, so a file that Build rejects shows up in the audit. FindUnused then
 * needs the references from the other content to be gathered already, because it reports each path
 * that nothing has referred to.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Scene;

namespace Orvane.CharacterStatus;

/// <summary>Reads the files below "Status/". The root element is the kind of status, its attributes are the values.</summary>
public static class StatusTemplates
{
    public const string Folder = "Status";

    /// <summary>A node, so that its effect can be seen on the carrier.</summary>
    public static SceneObject Build(XElement root, string path)
    {
        var kind = Subtypes.Find<Status>(root.Name.LocalName) ?? throw root.Fault($"<{root.Name.LocalName}> is no kind of status");
        var status = AuthoredFields.FillAll((Status)Activator.CreateInstance(kind)!, root);
        status.Path = path;
        var node = new FieldNode();
        node.Add(status);
        return node;
    }
}

/// <summary>Statuses by their whole path.</summary>
public sealed class StatusPaths : IdKind
{
    public override string Noun => "status";
    public override IEnumerable<string> All(ContentFolder content) => content.All(StatusTemplates.Folder).Select(file => file.Path);
}

sealed class StatusCheck : ContentCheck
{
    public override void Run(ContentAudit audit) => audit.ReadEach(StatusTemplates.Folder, file =>
    {
        var root = file.ReadXml();
        var status = StatusTemplates.Build(root, file.Path).Get<Status>()!;
        // An ID of "Stun" needs two texts, STATUS-STUN and STATUS-STUN-NAME.
        var key = "STATUS-" + status.StatusID.ToUpperInvariant();
        root.Refers<TextKeys>(key);
        root.Refers<TextKeys>(key + "-NAME");
        // The exact type counts: a StunStatus passes without being passive, a plain Status
        // doesn't.
        if (status.GetType() == typeof(Status) && !status.Passive) audit.Report(root, "a status that does nothing must be passive");
    });

    public override void FindUnused(ContentAudit audit)
    {
        // The two row bonuses are exempt, so they need no reference from content.
        foreach (var file in audit.Content.All(StatusTemplates.Folder))
            if (file.Path is not (FighterStatus.FrontRowBonus or FighterStatus.BackRowBonus) && !audit.IsReferred<StatusPaths>(file.Path))
                audit.Report(file.Name, 1, "nobody can catch this status: no skill, item or story names it");
    }
}
