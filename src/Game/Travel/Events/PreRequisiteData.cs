using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>Something the party must own for a travel event to be drawn.</summary>
public sealed class PreRequisiteData
{
    public enum PreRequisiteType { Gold, Item, Mineral }

    /// <summary>Stands in the place of a mineral's id: any one of them, drawn at each check.</summary>
    public const string AnyMineral = "Random";

    public required PreRequisiteType Type { get; set; }

    /// <summary>Credits, an item's id, or "id:quantity" for a mineral.</summary>
    public required string Value { get; set; }

    /// <summary>The one that the last check drew.</summary>
    public Mineral CurrentMineral { get; private set; }

    public bool IsValid() => Type switch
    {
        PreRequisiteType.Gold => EventValues.Whole(Value) is { } credits && InventoryManager.Instance.Credits >= credits,
        PreRequisiteType.Item => InventoryManager.Instance.HasItem(Value, 1),
        PreRequisiteType.Mineral => HasMineral(),
        _ => true,
    };

    bool HasMineral()
    {
        if (Value.Split(':') is not [var id, var amount, ..])
        {
            Log.Error("Value has less than two parameters");
            return false;
        }
        if (EventValues.Whole(amount) is not { } quantity) return false;
        if (id == AnyMineral)
        {
            CurrentMineral = World.Current.Dice.Pick(Enum.GetValues<Mineral>());
            id = CurrentMineral.ItemID();
        }
        Log.Info($"{id} {quantity}");
        return InventoryManager.Instance.HasItem(id, quantity);
    }
}
