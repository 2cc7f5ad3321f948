using Engine.Content;
using Engine.Drawing;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.Mission;

/// <summary>Hands the talk with a master over to business, and goes on with one of the site's stories afterwards.</summary>
public abstract class UpgradeCommand : Command
{
    /// <summary>The site where the ship stands overrules it.</summary>
    public string weaponUpgradeID = "";

    /// <summary>Notes the visit. False when the ship stands at no site.</summary>
    protected bool VisitSite()
    {
        var site = CraftWeaponUpgrade.AtShip();
        if (site == null) Log.Error("Weaponsmith not found!");
        weaponUpgradeID = site?.ID ?? weaponUpgradeID;
        StoryPrefs.SetBool(weaponUpgradeID + CraftWeaponUpgrade.Visited, true);
        return site != null;
    }

    protected void NotePurchase() => StoryPrefs.SetBool(StoryFlags.Purchased(weaponUpgradeID), true);

    protected void GoOnWith(string ending)
    {
        StoryManager.Instance.StartScriptSkein(weaponUpgradeID + ending, keepNPC: true);
        Continue();
    }
}

/// <summary>Opens a weapon master's workshop. She says goodbye whether or not anything was bought.</summary>
public sealed class CommandOpenBlacksmithUpgrade : UpgradeCommand
{
    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        if (!VisitSite())
        {
            Continue();
            return;
        }
        if (!StoryPrefs.GetBool(CraftingStories.CraftingTutorialFlag))
        {
            StoryManager.Instance.OnFirstCraftingOpen();        // it ends with this command
            Continue();
            return;
        }
        WeaponsmithManager.Open(weaponUpgradeID);
        WeaponsmithManager.Instance.OnEndPurchase.Add(EndManager);
    }

    void EndManager(bool purchaseMade)
    {
        WeaponsmithManager.Instance.OnEndPurchase.Remove(EndManager);
        if (purchaseMade) NotePurchase();
        GoOnWith("_GOODBYE");
    }
}

/// <summary>A scan master offers a quarter of the method. Escape counts as no.</summary>
public sealed class CommandOpenCraftUpgrade : UpgradeCommand
{
    /// <summary>The picture beside the offer.</summary>
    [Id<PictureIds>] public string portrait = "";

    protected override void OnEnter()
    {
        VisitSite();
        var canPay = InventoryManager.Instance.Credits >= TradeRules.ScanLessonPrice;
        var no = new OptionData("GENERAL-NO", canPay ? UpgradeCancel : NoMoney, ButtonKind.No);
        OptionData[] options = canPay ? [no, new("GENERAL-YES", UpgradeSuccess, ButtonKind.Yes)] : [no];
        var offer = new MessageData("SCANMASTER-TITLE", "SCANMASTER-DESCRIPTION", options) { Thumb = portrait, OnCancel = no.Action };
        MessageBoxManager.Instance.NewMessage(offer);
    }

    void UpgradeCancel() => GoOnWith("_NO");

    void NoMoney() => GoOnWith("_NOMONEY");

    /// <summary>The flag before the save, or the credits could be gone without the lesson.</summary>
    void UpgradeSuccess()
    {
        InventoryManager.Instance.UpdateCredits(-TradeRules.ScanLessonPrice);
        NotePurchase();
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: false);
        GoOnWith("_YES");
    }
}
