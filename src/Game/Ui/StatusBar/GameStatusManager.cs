using Engine.Scene;

/// <summary>Keeps the party's credits and reputation in sight. Whoever changes one of them says so here.</summary>
public sealed class GameStatusManager : Singleton<GameStatusManager>
{
    public GameStatusUI UI { get; private set; } = null!;

    /// <summary>Raised when everything has been brought up to date by <see cref="UpdateAll"/>.</summary>
    public Signal OnStatusUpdate { get; } = new();

    public void UpdateCredits() => UI.UpdateCredits();
    public void UpdateReputation() => UI.UpdateReputation();

    /// <summary>To be called after another campaign was chosen, or somebody has joined the party.</summary>
    public void UpdateAll()
    {
        UI.ActivateCredits();
        UI.ActivateReputation();
        UpdateCredits();
        UpdateReputation();
        OnStatusUpdate.Raise();
    }

    /// <summary>There is nothing to pause in the main menu.</summary>
    public void EnableSettingsIcon(bool enable) => UI.SettingsButton.Active = enable;

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<GameStatusUI>(CanvasOrder.GAME_STATUS);
        UI.OpenWindow();
    }
}
