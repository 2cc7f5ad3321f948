using Engine.Time;

namespace Orvane.GroundCombat.Commands;

/// <summary>Lets a hero use one thing out of the bag. That does not use up the turn.</summary>
public sealed class ItemCommand : BattleCommand
{
    /// <summary>The only thing that can be used on the fallen.</summary>
    const string Reviver = "ITM-Unexplained_Device";

    bool isListOpen;

    /// <summary>The thing has done what it does.</summary>
    public bool HasUsed { get; set; }

    /// <summary>Those who wait for a click, now that a thing is chosen.</summary>
    public IEnumerable<Fighter> Targets =>
        Chosen == null ? [] : Battle.Fighters.Values.Where(fighter => fighter is { Alive: true, Selectable: true });

    /// <summary>Whoever of several is clicked, the chosen thing reaches all of them.</summary>
    public bool IsForAll { get; private set; }

    static InventoryListManager List => InventoryListManager.Instance;

    ItemData? Chosen => isListOpen && List.ItemID is { Length: > 0 } id ? InventoryManager.Instance.GetItem(id) : null;

    public void OpenInventoryList()
    {
        List.ClearActions();
        List.OnSelectItemAction.Add(SelectFighter);
        List.OnBackAction.Add(Unselect);
        List.OnClickCloseAction.Add(OnCloseInventory);
        isListOpen = true;
        List.Open(id => InventoryManager.Instance.GetItem(id) is { } item
            && Battle.Fighters.Values.Any(fighter => fighter.Alive && CanUseOn(item, fighter)));
        Battle.UI.CloseCommandMenu();
    }

    /// <summary>A thing is chosen: those it can be used on wait for a click.</summary>
    public void SelectFighter()
    {
        if (Chosen is not { } item) return;
        foreach (var fighter in Battle.Fighters.Values.Where(fighter => fighter.Alive))
        {
            fighter.Selectable = CanUseOn(item, fighter);
            fighter.OnPointerClickAction = fighter.Selectable ? UseItem : null;
            fighter.SetTooltip(default, default);
        }
        var targets = Targets.ToHashSet();
        IsForAll = targets.Count > 1 && targets.All(target => targets.SetEquals(WouldReach(target)));
        if (IsForAll) List.UI.Question = "GROUNDCOMBAT-INVENTORY-FOR_ALL";
    }

    /// <summary>Whom the chosen thing would reach if it were used on this fighter.</summary>
    public IEnumerable<Fighter> WouldReach(Fighter target)
    {
        if (Chosen is not { } item) return [];
        var blasts = InventoryManager.Instance.GetItemTags(item)?.OfType<ItemTagDamage>() ?? [];
        return blasts.SelectMany(blast => ItemTagDamage.CheckTarget(blast.target, target)).DefaultIfEmpty(target).Distinct();
    }

    public void UseItem(Fighter fighter)
    {
        if (Battle.AwaitsOrder && Chosen is { } item) Run(Use(item.ItemID, fighter));
    }

    /// <summary>A click on a monitor uses a thing for friends on that hero.</summary>
    public bool CheckItemApplyOnCharachterSheetClick(ChairTable chair)
    {
        if (!Battle.AwaitsOrder || Chosen is not { TargetAlignment: TargetAlignment.Ally } item
            || Battle.FighterOn(chair) is not { } hero || !CanUseOn(item, hero))
            return false;
        UseItem(hero);
        return true;
    }

    public void OnCloseInventory()
    {
        CloseList();
        Battle.ReturnToMenu();
    }

    /// <summary>Every turn has its one use.</summary>
    public void CheckButtonUI() => Battle.UI.ItemCommand.SetInteractable(Battle.ActiveCombatCommandButtons[CombatCommand.ITEM]);

    public override void Reset()
    {
        base.Reset();
        CloseList();
    }

    static bool CanUseOn(ItemData item, Fighter fighter) =>
        fighter.IsDead == (item.ItemID == Reviver)
        && (item.TargetAlignment == TargetAlignment.None || item.TargetAlignment == fighter.TargetAlignment);

    IEnumerator<Wait> Use(string itemID, Fighter target)
    {
        var user = Battle.CurrentFighter!;
        Battle.StopChoosing();
        Battle.OnCommand.Raise(CombatCommand.ITEM);
        CloseList();
        HasUsed = false;
        if (InventoryManager.Instance.UseConsumableFromInventory(target.Owner, itemID, battleUse: true))
        {
            user.SpriteAnimation.UseItem();
            Battle.UI.ItemCommand.SetInteractable(false);
            Battle.SaveConsumableItem(itemID);
            yield return Wait.Till(() => HasUsed && !Battle.AttackCommand.IsDealingDamage);
            yield return Wait.For(InitiativeBarManager.Instance.Transition(Battle.FightersOrderInitiative));
        }
        if (user.IsDead || Battle.IsASideDown)
        {
            Battle.FinishCommand();
            yield break;
        }
        user.SpriteAnimation.Preaction();
        Battle.ReturnToMenu();
    }

    void CloseList()
    {
        if (!isListOpen) return;
        isListOpen = false;
        List.ClearActions();
        List.CloseWindow();
        RemoveActions();
    }

    static void Unselect()
    {
        RemoveActions();
        Battle.FormationCommand.FightersSelectable(CombatCommand.ITEM);
    }

    static void RemoveActions()
    {
        foreach (var fighter in Battle.Fighters.Values) fighter.OnPointerClickAction = null;
    }
}
