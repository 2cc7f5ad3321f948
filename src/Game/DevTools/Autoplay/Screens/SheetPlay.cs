/*
 * Carries out one proposal of the outfitter per call on the open sheet: skills first, then
 * gadgets, then artifacts, and closes it when none is left. The tile helpers open the tab they
 * need before they look for the tile. TryOpen asks the same questions, so that a sheet is only
 * opened when there is work.
 */
using Engine.Ui;

namespace Orvane.DevTools.Autoplay;

/// <summary>Does on the heroes' sheets what the <see cref="Outfitter"/> proposes, and uses marbles and dice.</summary>
sealed class SheetPlay(Hands hands, Outfitter outfitter) : IScreenPlay
{
    public bool IsShown => Sheet.IsOpen;

    static CharacterSheetUI Sheet => CharacterSheetManager.Instance.UI;

    /// <summary>Opens the sheet of a hero for whom there is something to do.</summary>
    public bool TryOpen()
    {
        // NextArtifact takes no hero, so a waiting artifact opens the sheet of the first one.
        var hero = CharacterManager.Instance.MainCharacters
            .Find(hero => outfitter.NextSkill(hero) != null || Outfitter.NextGadget(hero) != null || Outfitter.NextArtifact() != null);
        return hero != null && hands.Try($"monitor {Chairs.All.IndexOf(hero.Chair) + 1}");
    }

    public void Act()
    {
        var hero = CharacterManager.CharacterSelected!;
        // This pattern doesn't match null, so without a proposed skill the gadgets get their turn.
        // Slot 0 is labelled "skill slot 1".
        if (outfitter.NextSkill(hero) is var (skill, skillSlot)) hands.Drag(SkillTile(skill.SkillID), $"skill slot {skillSlot + 1}");
        else if (Outfitter.NextGadget(hero) is var (gadget, gadgetSlot)) hands.Drag(ItemTile(gadget), $"gadget slot {gadgetSlot + 1}");
        else if (Outfitter.NextArtifact() is not { } artifact) hands.Close(Sheet);
        else if (hands.Try(ItemTile(artifact), artifact)) hands.Try("action");
    }

    Node? SkillTile(string id) =>
        OpenTab(CharacterSheetUI.SkillsTab) ? Sheet.SkillUI.Entries.FirstOrDefault(tile => tile.Thing!.SkillID == id) : null;

    Node? ItemTile(string id) =>
        OpenTab(CharacterSheetUI.InventoryTab) ? Sheet.InventoryUI.Entries.FirstOrDefault(tile => tile.Thing == id) : null;

    bool OpenTab(string id)
    {
        var tab = Sheet.Canvas.GetAllBelow<TabButtonUI>().First(tab => tab.Id == id);
        return tab.Selected || hands.Try(tab, id);
    }
}
