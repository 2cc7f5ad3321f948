/*
 * Lays out a bar with two party numbers on the left and two buttons on the right.
 * GameStatusManager installs and opens it, then calls Activate and Update for each number once a
 * game is loaded or a value changes. The numbers fetch their values themselves, while the buttons
 * only raise signals for others to act on.
 */
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>The bar at the upper edge. It is always open; what nobody plays for yet is left out.</summary>
public sealed class GameStatusUI : WindowUI
{
    /// <summary>
    /// The slot is looked up at each refresh, so a replaced SlotData is picked up without
    /// rebuilding the bar. A missing slot or missing data counts as 0.
    /// </summary>
    readonly PartyNumber credits = new("credits", Signs.Credits, () => Slot?.InventoryData?.Credits ?? 0);
    readonly PartyNumber reputation = new("reputation", Signs.Reputation, () => Slot?.CampaignData?.Reputation ?? 0);

    public GameStatusUI()
    {
        SettingsButton = new StatusButton("pause", Signs.Pause, OpenPauseMenu);
        BugReportButton = new StatusButton("bug report", Signs.Bug, OpenBugReport);
        Explain(BugReportButton, "BUG_REPORT-TITLE");
        Explain(SettingsButton, "SETTING-MENU-TITLE");
        Explain(credits, "SETTING-MENU-BUTTON-CREDITS");
        Explain(reputation, "MISSION_CREATE-REPUTATION");
    }

    public StatusButton BugReportButton { get; }
    public StatusButton SettingsButton { get; }

    public Signal PausePressed { get; } = new();
    public Signal BugReportPressed { get; } = new();

    /// <summary>The pause button is there, and nothing lies over it.</summary>
    public bool OffersPause =>
        SettingsButton.ActiveInTree && World.Get<Screen>().Pick(SettingsButton.ScreenBox.Middle) == SettingsButton;

    protected override bool PopsUp => false;

    static SlotData? Slot => GameManager.Instance.SlotData;

    public void UpdateCredits() => credits.Refresh();
    public void UpdateReputation() => reputation.Refresh();

    // Somebody has sat down to play: from now on there is something to count.
    public void ActivateCredits() => credits.Active = true;
    public void ActivateReputation() => reputation.Active = true;

    public void HideNumbers() => credits.Active = reputation.Active = false;

    protected override Node Build()
    {
        // Both numbers stay hidden until they are activated; refreshing alone doesn't show them.
        HideNumbers();
        var bar = Row(Gap.Small, credits, reputation, Space(), BugReportButton, SettingsButton).Aligned(Align.Start);
        return AtWindowEdges(Margin(Gap.Large, 5, Gap.Large, 0, bar));
    }

    void OpenPauseMenu()
    {
        SettingsButton.TurnIcon();
        PausePressed.Raise();
    }

    void OpenBugReport() => BugReportPressed.Raise();

    /// <summary>
    /// The description key derives from the title key: BUG_REPORT-TITLE leads to
    /// BUG_REPORT-TITLE-DESCRIPTION, so both texts must exist. Anchoring without an offset puts the
    /// tooltip at the piece's edge, not beside the pointer.
    /// </summary>
    static void Explain(Node piece, string key) =>
        piece.Add(new TooltipParams { Title = key, Description = $"{key}-DESCRIPTION", UseAnchoredPosition = true });
}
