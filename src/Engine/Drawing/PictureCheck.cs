/*
 * Lists the paths of drawings and PNG pictures, and reads each through a new library over the
 * audited content. Each read is a separate try, and pictures already read come from that library's
 * store.
 */
using Engine.Content;

namespace Engine.Drawing;

/// <summary>Paths below "pictures/".</summary>
public sealed class PictureIds : IdKind
{
    public override string Noun => "picture";
    public override string Home => "pictures";

    public override IEnumerable<string> All(ContentFolder content) =>
        PathsBelow(content, "pictures").Concat(PathsBelow(content, "pictures", ".png"));
}

sealed class PictureCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        var library = new PictureLibrary(audit.Content);
        foreach (var path in new PictureIds().All(audit.Content)) audit.Try(() => library.Find(path));
    }
}
