using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>"+6 bonus" beside won credits: what decorations and reputation add on the way to the purse. Absent without any.</summary>
public sealed class CreditBonusUI : Node
{
    readonly Label words = new("", TextStyles.Bold(TextSize.Caption).Centred, Theme.Choice);

    public CreditBonusUI()
    {
        (Active, Touchable) = (false, true);
        AddChild(words);
        Add(new TooltipParams { Description = "LOOT-BONUS-DESCRIPTION", UseAnchoredPosition = true });
    }

    public CreditBonusUI Show(int wonCredits)
    {
        var bonus = ItemRules.Bonus(wonCredits, GameManager.Instance.PerkStats.CreditBonus);
        Active = bonus > 0;
        words.Text = new("LOOT-BONUS", bonus);
        return this;
    }
}
