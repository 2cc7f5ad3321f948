using Engine.Time;
using Orvane.CharacterSystem;
using Orvane.Crew;
using Orvane.Inventory;
using Orvane.UI;

namespace Orvane.DevTools.Autoplay;

/// <summary>Spends skill points, wears the best gadgets of the bag, and uses marbles and dice.</summary>
sealed class SheetPlay(Hands hands, Chance chance) : IScreenPlay
{
    /// <summary>For each hero the skills that suit it, the dearest wish first.</summary>
    readonly Dictionary<Classes, Skill[]> wishes = [];

    public bool IsShown => Sheet.IsOpen;

    static CharacterSheetUI Sheet => CharacterSheetManager.Instance.UI;
    static InventoryManager Bag => InventoryManager.Instance;

    static string? Artifact =>
        Bag.GetItemIDsOfType(ItemType.Consumable).Except(Bag.GetConsumablesNoArtifacts().Select(stack => stack.ItemID))
        .FirstOrDefault(id => Bag.CanUse(id, inBattle: false));

    /// <summary>Opens the sheet of a hero for whom there is something to do.</summary>
    public bool TryOpen() =>
        CharacterManager.Instance.MainCharacters.Find(hero => NextSkill(hero) != null
            || NextGadget(hero) != null || Artifact != null) is { } next
        && hands.Try($"monitor {Chairs.All.IndexOf(next.Chair) + 1}");

    public void Act()
    {
        var hero = CharacterManager.CharacterSelected!;
        if (NextSkill(hero) is var (skill, skillSlot))
        {
            if (OpenTab(CharacterSheetUI.SkillsTab))
                hands.Drag(Tile(Sheet.SkillUI, one => one.SkillID == skill.SkillID),
                    hands.Player.Find($"skill slot {skillSlot + 1}"), skill.SkillID);
        }
        else if (NextGadget(hero) is var (gadget, slot))
        {
            if (OpenTab(CharacterSheetUI.InventoryTab))
                hands.Drag(Tile(Sheet.InventoryUI, gadget.Equals), hands.Player.Find($"gadget slot {slot + 1}"), gadget);
        }
        else if (Artifact is { } artifact)
        {
            if (OpenTab(CharacterSheetUI.InventoryTab) && hands.Try(Tile(Sheet.InventoryUI, artifact.Equals), artifact))
                hands.Try("action");
        }
        else hands.Close(Sheet);
    }

    /// <summary>Hit points and damage count most, and a second attack or shield more than anything.</summary>
    public static float Worth(string? gadget) =>
        gadget == null ? 0 : Bag.GetItem(gadget)!.Level * Bag.GetItemTags(Bag.GetItem(gadget)!)!.Max(tag => tag switch
    {
        ItemTagAttributeWeapon or ItemTagAttributeArmor => 4,
        ItemTagAttributeHP or ItemTagAttributeDamage => 2,
        ItemTagAttributeThreat => 0,
        _ => .8f,
    });

    /// <summary>The slot whose gadget would be missed least.</summary>
    public static (float Worth, int Slot) Weakest(Character hero) =>
        InventoryUI.GadgetsBySlot(hero).Select((worn, slot) => (Worth(worn), slot)).Min();

    public static bool Wears(Character hero, string gadget) => InventoryUI.GadgetsBySlot(hero).Contains(gadget);

    static (string Gadget, int Slot)? NextGadget(Character hero) =>
        Bag.GetItemIDsOfType(ItemType.Gadget).Where(id => !Wears(hero, id)).MaxBy(Worth) is { } best && Worth(best) > Weakest(hero).Worth
            ? (best, Weakest(hero).Slot)
            : null;

    static LoadoutCell<T>? Tile<T>(SheetPage<T> page, Func<T, bool> isIt) where T : class =>
        page.Entries.FirstOrDefault(tile => isIt(tile.Thing!));

    bool OpenTab(string id) =>
        Sheet.Canvas.GetAllBelow<Tab>().First(tab => tab.Id == id) is var tab && (tab.Selected || hands.Try(tab, id));

    /// <summary>
    /// First one that hurts. A new skill takes a free slot, or else that of a cheaper one of its kind; the class's own always stays.
    /// </summary>
    (Skill Skill, int Slot)? NextSkill(Character hero)
    {
        var slots = hero.SkillsBySlot.Index().Where(slot => slot.Item?.SkillID != hero.Combat.Skills.ClassSkillID).ToArray();
        var isArmed = slots.Any(slot => slot.Item is { PurchaseCost: > 0 });
        foreach (var skill in Wishes(hero).Where(skill => !hero.HasBought(skill) && hero.CanAfford(skill))
            .OrderBy(skill => !isArmed && !HeroBuild.Hurts(skill)))
        {
            var (slot, _) = slots.Where(slot => slot.Item is not { PurchaseCost: > 0 } old
                    || (old.PurchaseCost < skill.PurchaseCost && HeroBuild.Hurts(old) == HeroBuild.Hurts(skill)))
                .OrderBy(slot => slot.Item?.PurchaseCost ?? -1).DefaultIfEmpty((-1, null)).First();
            if (slot >= 0) return (skill, slot);
        }
        return null;
    }

    Skill[] Wishes(Character hero)
    {
        if (wishes.TryGetValue(hero.Class, out var known)) return known;
        var suiting = HeroBuild.Offered(hero.Class).Where(skill => HeroBuild.Suits(skill, hero.Attributes)).ToArray();
        chance.Shuffle(suiting);
        return wishes[hero.Class] = suiting;
    }
}

/// <summary>Puts decorations on the table while there is room.</summary>
sealed class DecorationPlay(Hands hands) : IScreenPlay
{
    public bool IsShown => MetashopManager.Instance.UI.IsOpen;

    public static bool HasWork => FreePlace >= 0 && Bag.GetItemIDsOfType(ItemType.Metashop).Except(Bag.EquippedMetashopItems).Any();

    static InventoryManager Bag => InventoryManager.Instance;
    static int FreePlace => ItemRules.FreeSlot(Bag.EquippedMetashopItems, ItemRules.DecorationSlots);

    public void Act()
    {
        var window = MetashopManager.Instance.UI;
        if (!HasWork) hands.Close(window);
        else hands.Drag(window.Canvas.GetAllBelow<ItemRow>().First(row => row.Interactable),
            hands.Player.Find($"place {FreePlace + 1}"), "decorate");
    }
}
