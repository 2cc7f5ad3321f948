using Engine.Content;
using Engine.Scene;

namespace Orvane.DevTools;

/// <summary>Runs every <see cref="ContentCheck"/> of the program. They may ask the managers of a game that nobody plays.</summary>
public static class ContentLint
{
    public static IReadOnlyList<string> Run(ContentFolder content)
    {
        GameScene.Register(new World());
        return ContentAudit.Run(content, Subtypes.CreateAll<ContentCheck>());
    }
}
