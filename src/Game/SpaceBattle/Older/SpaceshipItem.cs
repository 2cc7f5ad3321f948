using Engine.Content;
using Engine.Scene;

namespace Orvane.SpaceBattle;

/// <summary>One kind of item of the ship-power battle, and how many of it a ship has left.</summary>
public sealed class SpaceshipSlot
{
    /// <summary>"" for an empty slot.</summary>
    public string NameKey { get; set; } = "";

    public int Quantity { get; set; }
}

/// <summary>What an item is worth: a number of dice, and a bonus on top.</summary>
public sealed class SpaceshipItemAttributes
{
    public enum TypeItem { NONE, MISSILE, SHIELD, ITEM }

    public enum TypeCommand { NONE, ATTACK, DEFENSE, BOOTH }

    public int nRolls, die, bonus;
    public TypeItem typeItem;
    public TypeCommand typeCommand;
}

/// <summary>An item of the ship-power battle.</summary>
public sealed class SpaceshipItem
{
    public string ID = "";
    public SpaceshipItemAttributes attributes = new();

    /// <summary>Rolled anew each time.</summary>
    public int CalculateBaseValue() => ShipPowerRules.Roll(attributes.nRolls, attributes.die, attributes.bonus, World.Current.Dice);
}

/// <summary>The authored list of items.</summary>
public sealed class SpaceshipItemCookbook
{
    public List<SpaceshipItem> items = [];

    public static SpaceshipItemCookbook Load(ContentFolder content) => OlderContent.Read<SpaceshipItemCookbook>(content, "Cookbook");
}

/// <summary>Finds the items of a cookbook by their ids.</summary>
public sealed class SpaceshipItemCollection(SpaceshipItemCookbook cookbook) : Component
{
    Dictionary<string, SpaceshipItem> itemRecipe = [];

    public void Setup() => itemRecipe = cookbook.items.ToDictionary(item => item.ID);

    public SpaceshipItem? GetSpaceshipItem(string key) => itemRecipe.GetValueOrDefault(key);
}

/// <summary>The three files of the ship-power battle: its two ships and their items.</summary>
sealed class OlderContent : ContentCheck
{
    public static T Read<T>(ContentFolder content, string name) where T : notnull =>
        AuthoredFields.Read<T>(content.Find("SpaceBattle/Older/" + name)!.ReadXml());

    public override void Run(ContentAudit audit)
    {
        if (!audit.Content.All("SpaceBattle/Older").Any()) return;
        SpaceshipItemCookbook.Load(audit.Content);
        foreach (var side in Enum.GetValues<SpaceshipBattle.SpaceshipType>()) SpaceshipBattle.Load(audit.Content, side);
    }
}
