using Engine.Content;
using Engine.Ui;

namespace Orvane.SpaceBattle;

/// <summary>The panel's tooltips and its information box.</summary>
public sealed partial class SpaceshipPlayerUI
{
    /// <summary>Writes the ship's present numbers into the tooltips.</summary>
    public void Tooltip()
    {
        foreach (var button in commands)
        {
            button.Tooltip.Description = UiText.Composed(() => Describe(button.TextID));
            button.Tooltip.AdditionalDescription = Ship.Charge.Current < button.ActionPoints ? "SPACE_BATTLE-NO_CHARGE" : default(UiText);
        }
        var charges = $"<color=yellow>{GameFormulas.ItemSpaceshipBatteryPack(Ship.Dice)}</color>";
        var battery = ItemBattery.Tooltip;
        battery.Description = UiText.Composed(() =>
            Texts.Get("ITM-BATTERY_PACK-DESCRIPTION2_COMBAT").Replace("{$chargesSpaceBattle}", charges));
        battery.AdditionalDescription = "ITM-BATTERY_PACK-DESCRIPTION2";
        ItemReroll.Tooltip.AdditionalDescription = "ITM-REROLL-DESCRIPTION2";
    }

    public override void OnChangeCurrentDamage(int min, int max)
    {
        base.OnChangeCurrentDamage(min, max);
        Tooltip();
    }

    public void SetupInformationBox(string title, string description) => informationBox.SetupInformationWithString(title, description);

    /// <summary>What the box says while the pointer is on nothing.</summary>
    void ShowHint(string textID) => informationBox.DefaultInformation(textID + "-TITLE", textID + "-DESCRIPTION");

    /// <summary>
    /// The box explains the button under the pointer while no tooltip does:
    /// "End turn" has none, and after a click those of the others make way.
    /// </summary>
    void OnPointerStay(Node over)
    {
        if (!IsOpen || over.Get<LocalisationParams>() is not { } about) return;
        if (InterfaceManager.Instance.Tooltip.IsShown || over is ButtonBase { Interactable: false }) informationBox.ResetBox();
        else if (about.ExtraCommand == "Item" && over is SpaceBattleItemButtonUI item)
            SetupInformationBox(InventoryManager.Instance.GetItemName(item.ItemID), InventoryManager.Instance.GetItemSummary(item.ItemID));
        else SetupInformationBox(Texts.Get(about.TitleID + "-TITLE"), Describe(about.TitleID));
    }

    /// <summary>A range is coloured as a whole, with the word between its two numbers.</summary>
    string Describe(string textID) => Texts.Get(textID + "-DESCRIPTION")
        .Replace("{damageMin}", $"<color=yellow>{Ship.Damage.Min}").Replace("{damageMax}", $"{Ship.Damage.Max}</color>")
        .Replace("{doomsday}", $"<color=yellow>{DuelRules.DoomsdayPerCharge(Ship.SpaceshipPower)}</color>")
        .Replace("{repairMin}", $"<color=yellow>{Ship.Repair.Min}").Replace("{repairMax}", $"{Ship.Repair.Max}</color>");
}
