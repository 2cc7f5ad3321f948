/*
 * Loads each animation of the audited content through a fresh library, handing every path to
 * audit.Try by itself, so the faults that AnimationReader throws come up here before a figure
 * needs the file.
 */
using Engine.Content;

namespace Engine.Drawing;

/// <summary>Paths below "animations/".</summary>
public sealed class AnimationIds : IdKind
{
    public override string Noun => "animation";
    public override string Home => "animations";
    public override IEnumerable<string> All(ContentFolder content) => PathsBelow(content, "animations");
}

sealed class AnimationCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        var library = new AnimationLibrary(audit.Content);
        foreach (var path in new AnimationIds().All(audit.Content)) audit.Try(() => library.Find(path));
    }
}
