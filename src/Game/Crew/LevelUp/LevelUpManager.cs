using Engine.Scene;

/// <summary>Shows what a hero's newest level has brought.</summary>
public sealed class LevelUpManager : Singleton<LevelUpManager>
{
    const int Order = CanvasOrder.SETTINGS;

    Action? onCloseAction;

    public LevelUpUI UI { get; private set; } = null!;

    /// <summary>The old values are those of the level before, with today's equipment.</summary>
    public void Show(Character? character, Action? onClose)
    {
        onCloseAction = onClose;
        if (character == null)
        {
            Close();
            return;
        }
        character.UpdateAttributes(character.Base.Level.CurrentLevel - 1);
        var before = character.Combat.TotalAttributes;
        character.UpdateAttributes();
        UI.OpenUI(character, before);
    }

    public void Close()
    {
        if (UI.IsOpen) UI.CloseWindow();
        var closed = onCloseAction;
        onCloseAction = null;       // first, so that a popup which the action opens keeps its own
        if (closed != null) closed();
        else Log.Warn("[LevelUpUI] No Action Set");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<LevelUpUI>(Order);
    }
}
