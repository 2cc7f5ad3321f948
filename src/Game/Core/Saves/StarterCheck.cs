using Engine.Content;
using Engine.Storage;

namespace Orvane.Core;

/// <summary>Reads the settings that a first start begins with.</summary>
sealed class StarterCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        audit.ReadEach("Starter", file => audit.ReadRecord<GameData>(file));
        if (audit.Content.Find(SaveKey.ContentPath, ".txt") is { } key && key.ReadText().Trim() == "")
            audit.Report(key.Name, 1, "the key is empty");
    }
}
