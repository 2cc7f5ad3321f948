using Engine.Content;

namespace Orvane.Story;

/// <summary>The people and things of the stories, by the names under which they are shown.</summary>
public sealed class FigureIds : IdKind
{
    const string Folder = "pictures/" + StoryNPC.NPCPath;

    public override string Noun => "figure";
    public override string Home => Folder;
    public override IEnumerable<string> All(ContentFolder content) => content.All(Folder).Select(file => file.Path[Folder.Length..]);
}
