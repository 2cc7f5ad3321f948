/*
 * Lists the planet ids of all shipped packs, which ModuleChoiceManager sets as flags.
 */
using Engine.Content;

namespace Orvane.TravelSystem;

sealed class EnvelopeWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All =>
        ContentFolder.Shipped.All(CustomModuleData.Folder).SelectMany(file => CustomModuleData.Read(file).Planets);
}
