/*
 * Stages the envelope screen for three shots, using the shipped packs and a gallery campaign with
 * a party.
 */
using Engine.Content;
using Orvane.DevTools;

namespace Orvane.TravelSystem;

/// <summary>All four envelopes, the last one, and the question before one is opened.</summary>
public sealed class ModuleChoiceExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("four envelopes", () => Open(Packs)),
        new("the last one", () => Open(Packs[^1..])),
        new("are you sure", () =>
        {
            // Opening comes first because starting the manager clears the chosen pack, which the
            // click then sets. This shot needs at least two packs.
            Open(Packs);
            ModuleChoiceManager.Instance.OnClickOption(Packs[1]);
        }),
    ];

    static CustomModuleData[] Packs => [.. ContentFolder.Shipped.All(CustomModuleData.Folder).Select(CustomModuleData.Read)];

    static void Open(CustomModuleData[] packs)
    {
        GalleryCampaign.Begin("game-room");
        GalleryCampaign.Party();
        ModuleChoiceManager.Open(packs);
    }
}
