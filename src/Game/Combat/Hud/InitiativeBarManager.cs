using Engine.Time;

namespace Orvane.GroundCombat.Initiative;

/// <summary>Keeps the row of portraits in step with the order of turns: one for each living fighter.</summary>
public sealed class InitiativeBarManager : Singleton<InitiativeBarManager>
{
    const float AppearSeconds = .15f, RemoveSeconds = .15f, SortSeconds = .2f;

    Sequence? show;

    public InitiativeBarUI UI { get; private set; } = null!;

    /// <summary>The portraits in use, by combat id.</summary>
    public Dictionary<int, InitiativeThumb> ThumbsRef { get; } = [];

    static IReadOnlyList<Fighter> Order => GroundCombatManager.Instance.FightersOrderInitiative;

    /// <summary>Opens the row for a new battle; the portraits appear one after the other.</summary>
    public void Setup(IReadOnlyList<Fighter> fighters)
    {
        Close();
        foreach (var fighter in fighters.Where(fighter => !fighter.IsDead)) Bind(fighter);
        UI.OpenWindow();
        UI.Arrange(ThumbsInBattle(fighters), instant: true);
        show = Run(Show(ThumbsInBattle(fighters)));
    }

    public void Close()
    {
        show?.Stop();
        ThumbsRef.Clear();
        UI.CloseWindow();
    }

    /// <summary>Takes away the fallen, brings back the risen, and moves the marker to whoever has the turn.</summary>
    public IEnumerator<Wait> Transition(IReadOnlyList<Fighter> fighters)
    {
        yield return Wait.For(DeathCheck(fighters));
        UpdateInitiativePosition(fighters);
        yield return Wait.Seconds(SortSeconds);
        UpdateTooltips();
        var moves = UI.SetupSelectionEffect(ThumbsRef.GetValueOrDefault(GroundCombatManager.Instance.CurrentFighterID));
        if (moves) yield return Wait.Seconds(InitiativeBarUI.MarkerSeconds);
    }

    public IEnumerator<Wait> DeathCheck(IReadOnlyList<Fighter> fighters)
    {
        foreach (var fighter in fighters.ToArray())
        {
            var isShown = ThumbsRef.ContainsKey(fighter.CombatID);
            if (fighter.IsDead && isShown) yield return Wait.For(RemoveFigther(fighter));
            else if (!fighter.IsDead && !isShown) yield return Wait.For(AddFighter(fighter));
        }
    }

    /// <summary>For whoever is summoned or woken up. It takes the place that it has in the order of turns.</summary>
    /// <param name="newPosition">Makes no difference: the order of turns decides.</param>
    public IEnumerator<Wait> AddFighter(Fighter fighter, int newPosition = -1)
    {
        if (!ThumbsRef.ContainsKey(fighter.CombatID)) Bind(fighter).Appear();
        UpdateInitiativePosition(Order);
        yield return Wait.Frame;
    }

    public IEnumerator<Wait> RemoveFigther(Fighter fighter)
    {
        if (!ThumbsRef.Remove(fighter.CombatID, out var thumb)) yield break;
        thumb.Reset();
        yield return Wait.Seconds(RemoveSeconds);
        UpdateInitiativePosition(Order);
    }

    public void UpdateInitiativePosition(IReadOnlyList<Fighter> fighters) => UI.Arrange(ThumbsInBattle(fighters), instant: false);

    /// <summary>Only a tooltip that is being read needs its words.</summary>
    public void UpdateTooltips()
    {
        foreach (var thumb in ThumbsRef.Values.Where(thumb => thumb.IsPointed)) thumb.UpdateTooltip();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<InitiativeBarUI>(CanvasOrder.INITIATIVE_BAR);
    }

    InitiativeThumb Bind(Fighter fighter) => ThumbsRef[fighter.CombatID] = UI.SetThumb(fighter);

    List<InitiativeThumb> ThumbsInBattle(IReadOnlyList<Fighter> fighters) =>
        [.. fighters.Select(fighter => ThumbsRef.GetValueOrDefault(fighter.CombatID)).OfType<InitiativeThumb>()];

    static IEnumerator<Wait> Show(List<InitiativeThumb> thumbs)
    {
        foreach (var thumb in thumbs)
        {
            yield return Wait.Seconds(AppearSeconds);
            thumb.Appear();
        }
    }
}
