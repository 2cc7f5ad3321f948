/*
 * Draws one slot of the loot window, with a picture above a text and a credit bonus. LootUI keeps
 * a fixed set of these and reuses them, so ShowItem must set every part anew, and Reset only hides
 * the slot.
 */
using Engine.Content;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>One kind of item in the loot window: its picture and how many; a lost one is struck out.</summary>
public sealed class ResultItemUI : Node
{
    readonly ItemTile thumb = new(28);
    readonly Label label = new("", TextStyles.Bold(TextSize.Caption).Centred with { Lines = 3, Step = 1.25f }) { AtTop = true };
    readonly CreditBonusUI bonus = new();
    readonly TooltipParams tooltip;

    public ResultItemUI()
    {
        Touchable = true;
        AddChild(WideColumn(Gap.Small, Row(0, thumb).Aligned(Align.Middle, Align.Middle), WideColumn(0, label, bonus)));
        tooltip = Add(new TooltipParams { UseAnchoredPosition = true });
    }

    public string Text => label.Text.ToString();

    /// <summary>Some outcomes of events are items only by name, and their texts tell the amount.</summary>
    public void ShowItem(string itemID, int quantity)
    {
        var inventory = InventoryManager.Instance;
        var lost = quantity < 0;
        thumb.Show(itemID);
        thumb.StruckOut = lost;
        // An outcome shows its name alone with the amount filled in; three of a real item read as
        // "3×" and the name.
        label.Text = UiText.Composed(() => ItemRules.IsOutcome(itemID) ? Filled(ItemName())
            : $"{(lost ? Texts.Get("ITM-EventOutcome-LoseItem") + " " : "")}{quantity}× {ItemName()}");
        label.Colour = lost ? Theme.Harm : Theme.Text;
        // Passes 0 for other items too, or a reused slot would keep the credits it showed before.
        bonus.Show(itemID == ItemRules.CreditsOutcome ? quantity : 0);
        tooltip.Title = UiText.Composed(() => Filled(ItemName()));
        tooltip.Description = UiText.Composed(() => Filled(inventory.GetItemDescription(itemID)));
        Active = true;

        string ItemName() => inventory.GetItemName(itemID);

        // Credits and reputation carry their sign, so 50 gives "+50" and -50 gives "-50"; the XP
        // marks get a plus put in front. A text without marks stays as it is.
        string Filled(string text) => text
            .Replace("{credit}", $"{quantity:+0;-0}").Replace("{reputation}", $"{quantity:+0;-0}")
            .Replace("{xpParty}", $"+{quantity}").Replace("{xpSingle}", $"+{quantity}");
    }

    public void Reset() => Active = false;
}
