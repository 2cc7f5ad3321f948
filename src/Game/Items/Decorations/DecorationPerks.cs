namespace Orvane.Inventory;

/// <summary>The bonuses of the decorations that stand on the table.</summary>
sealed class DecorationPerks : PerkSource
{
    protected override int Order => 1;

    public override void AddTo(PerkStats stats, SlotData slot)
    {
        foreach (var item in slot.InventoryData.EquippedMetashopItems ?? [])
            if (item != "") stats.AddPerk(ResourcesPath.METASHOP_PATH_DATA + item);
    }
}
