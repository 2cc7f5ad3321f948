using Engine.Scene;

namespace Orvane.SpaceBattle;

/// <summary>
/// The ship-power battle outside of its tutorial. Duels have taken its place, so it refuses to start, and hands the game back.
/// </summary>
public sealed class SpaceBattleManager : Singleton<SpaceBattleManager>, IManager
{
    public Signal OnEndBattle { get; } = new();

    public Winner CombatWinner { get; set; }

    public void OnStartManager(object[] list)
    {
        Log.Warn("Oh no! This manager can't be load. Start End Manager");
        OnResultAnimationFinished();
        CallLater(HandBack, 0);     // not in the middle of its own start
    }

    public void OnEndManager() => CancelCall(HandBack);

    public void OnResultAnimationFinished()
    {
        ResultManager.Instance.OnCloseAction.RemoveAll();
        GameManager.Instance.EndActiveSubManager();
    }

    void HandBack()
    {
        var game = GameManager.Instance;
        OnEndBattle.Raise();
        if (game.ActiveManager != this) return;
        if (game.LastActiveTravelManager is { } travel) travel.Open();
        else HUBManager.Open(HUB.None);
    }
}
