using Engine.Content;
using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Gives credits, or with a negative number takes them.</summary>
public sealed class CommandUpdateCredits : Command, IPays
{
    public int credits;

    public override string GetSummary() => credits > 0 ? $"Add {credits} to player." : $"Remove {-credits} from player.";

    protected override void OnEnter()
    {
        InventoryManager.Instance.UpdateCredits(credits);
        StoryPayments.Of(this).Credits += Math.Max(0, credits);
        SaveManager.Instance.SaveEverything();
        Continue();
    }
}

/// <summary>Raises the party's reputation, or with a negative number lowers it.</summary>
public sealed class CommandUpdateReputation : Command, IPays
{
    public int reputation;

    public override string GetSummary() => reputation > 0 ? $"Add {reputation} to player." : $"Remove {-reputation} from player.";

    protected override void OnEnter()
    {
        ReputationManager.Instance.UpdateReputation(reputation, showVisualUpdate: true);
        StoryPayments.Of(this).Reputation += reputation;
        Continue();
    }
}

/// <summary>Everybody at the table gets the whole amount.</summary>
public sealed class CommandGiveXP : Command, IPays
{
    public int amount;

    public override string GetSummary() => $"Gives {amount} XP to all players.";

    protected override void OnEnter()
    {
        CharacterManager.Instance.GiveXP(amount, distribute: false, quest: false);
        StoryPayments.Of(this).Experience += amount;
        Continue();
    }
}

/// <summary>A gift, shown in the loot window. The story waits until that is closed.</summary>
public abstract class GiftCommand : Command, IPays
{
    protected void Give(string itemID, int quantity)
    {
        StoryManager.Instance.Clean();
        LootManager.Instance.OnCloseAction = Continue;
        LootManager.Instance.Show([new(itemID, quantity)]);
    }
}

/// <summary>Gives one or several of an item.</summary>
public sealed class CommandGiveItem : GiftCommand
{
    [Id<ItemIds>] public string item = "";
    public int quantity;

    public override string GetSummary() => $"Add {quantity} {item} to player's inventory.";

    protected override void OnEnter() => Give(item, quantity);
}

/// <summary>Gives an ordinary item of one kind, drawn by chance.</summary>
public sealed class CommandGiveRandomItem : GiftCommand
{
    public ItemType ItemType;
    public int Quantity = 1;

    /// <summary>Gives only what suits the party's level, counted up to the given one.</summary>
    public bool levelRange;
    public int maxLevel;

    public override string GetSummary() => $"Add a random {ItemType} item to player inventory.";

    protected override void OnEnter()
    {
        var level = Math.Min(maxLevel, CharacterManager.Instance.GetAverageCharactersLevel());
        var candidates = InventoryManager.Instance.Data.Items
            .FindAll(item => item.ItemType == ItemType && !item.Unique && (!levelRange || LootRules.Suits(item, level)));
        if (candidates.Count == 0) Continue();
        else Give(World.Dice.Pick(candidates).ItemID, Quantity);
    }
}

/// <summary>Takes items away if the party has that many; -1 takes all of them.</summary>
public sealed class CommandRemoveItem : Command, IPays
{
    [Id<ItemIds>] public string item = "";
    public int quantity;

    public override string GetSummary() => $"Remove {quantity} {item} from player's inventory.";

    protected override void OnEnter()
    {
        var inventory = InventoryManager.Instance;
        if (inventory.HasItem(item, quantity))
        {
            inventory.RemoveItemFromInventory(item, quantity);
            inventory.CheckEconomicsAchievement(item);
        }
        Continue();
    }
}
