using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>Decides what an adventurer's heroes learn and wear.</summary>
sealed class Outfitter(Chance chance)
{
    /// <summary>For each hero the skills that suit it, in an order of chance.</summary>
    readonly Dictionary<Classes, string[]> wishes = [];

    static InventoryManager Bag => InventoryManager.Instance;

    /// <summary>
    /// What a gadget is worth by its level. Hit points and damage count double, and a second attack or shield more than anything.
    /// </summary>
    public static float Worth(string? gadget)
    {
        if (gadget == null || Bag.GetItem(gadget) is not { } item) return 0;
        return item.Level * Bag.GetItemTags(item)!.Max(tag => tag switch
        {
            ItemTagAttributeWeapon or ItemTagAttributeArmor => 4,
            ItemTagAttributeHP or ItemTagAttributeDamage => 2,
            ItemTagAttributeThreat => 0,
            _ => .8f,
        });
    }

    /// <summary>The slot whose gadget would be missed least.</summary>
    public static (float Worth, int Slot) Weakest(Character hero) =>
        hero.GadgetsBySlot.Select((worn, slot) => (Worth(worn), slot)).Min();

    public static bool Wears(Character hero, string gadget) => hero.GadgetsBySlot.Contains(gadget);

    /// <summary>The best gadget of the bag goes to the worst equipped of those whom it helps.</summary>
    public static (string Gadget, int Slot)? NextGadget(Character hero)
    {
        var gifts =
            from gadget in Bag.GetItemIDsOfType(ItemType.Gadget).OrderByDescending(Worth)
            from taker in CharacterManager.Instance.MainCharacters.OrderBy(one => one.GadgetsBySlot.Sum(Worth))
            where !Wears(taker, gadget) && Worth(gadget) > Weakest(taker).Worth
            select (Gadget: gadget, Taker: taker);
        var next = gifts.FirstOrDefault();
        return next.Taker == hero ? (next.Gadget, Weakest(hero).Slot) : null;
    }

    /// <summary>A marble or a die that lies in the bag and improves something.</summary>
    public static string? NextArtifact() => Bag.GetItemIDsOfType(ItemType.Consumable)
        .Except(Bag.GetConsumablesNoArtifacts().Select(stack => stack.ItemID))
        .FirstOrDefault(id => Bag.CanUse(id, inBattle: false) && Bag.Helps(id, CharacterManager.Instance.MainCharacters[0]));

    /// <summary>First one that hurts. It takes a free slot, or that of a cheaper one of its kind; the class's own always stays.</summary>
    public (Skill Skill, int Slot)? NextSkill(Character hero)
    {
        var slots = hero.SkillsBySlot.Index().Where(slot => slot.Item?.SkillID != hero.Combat.Skills.ClassSkillID).ToArray();
        var isArmed = slots.Any(slot => slot.Item is { PurchaseCost: > 0 });
        var options =
            from skill in Wishes(hero)
            where !hero.HasBought(skill) && hero.CanAfford(skill)
            orderby isArmed || HeroBuild.Hurts(skill) descending
            from slot in slots.OrderBy(slot => slot.Item?.PurchaseCost ?? -1)
            where Replaces(skill, slot.Item)
            select ((Skill, int)?)(skill, slot.Index);
        return options.FirstOrDefault();
    }

    static bool Replaces(Skill skill, Skill? old) =>
        old is not { PurchaseCost: > 0 } || (old.PurchaseCost < skill.PurchaseCost && HeroBuild.Hurts(old) == HeroBuild.Hurts(skill));

    IEnumerable<Skill> Wishes(Character hero)
    {
        if (!wishes.TryGetValue(hero.Class, out var wished))
        {
            var suiting = HeroBuild.Offered(hero.Class).Where(skill => HeroBuild.Suits(skill, hero.Attributes));
            wished = [.. suiting.Select(skill => skill.SkillID)];
            chance.Shuffle(wishes[hero.Class] = wished);
        }
        return wished.Select(HeroSkills.Find).OfType<Skill>();
    }
}
