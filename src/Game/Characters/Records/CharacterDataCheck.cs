/*
 * Reads the character datasheet as CharacterData during a content audit, if the sheet is found.
 */
using Engine.Content;
using Engine.Storage;

namespace Orvane.CharacterSystem;

sealed class CharacterDataCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        if (audit.Content.Find(ResourcesPath.CHARACTER_C_DATASHEET) is { } sheet) audit.ReadRecord<CharacterData>(sheet);
    }
}
