/*
 * Both types rest on Icons.Read: one offers its keys as names, the other runs it for the
 * exceptions it throws.
 */
using Engine.Content;

namespace Orvane.UI;

/// <summary>Names of the interface's icons.</summary>
public sealed class IconIds : IdKind
{
    public override string Noun => "icon";
    public override IEnumerable<string> All(ContentFolder content) => Icons.Read(content).Keys;
}

sealed class IconCheck : ContentCheck
{
    public override void Run(ContentAudit audit) => Icons.Read(audit.Content);
}
