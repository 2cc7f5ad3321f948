using Engine.Ui;

namespace Orvane.UI;

/// <summary>The left and the right arrow key, for a window that steps through something while it is in front.</summary>
public sealed class ArrowKeys(Action left, Action right, Node? page = null)
{
    HeldKey[] held = [];

    /// <summary>After the window has opened, or a window that takes the whole keyboard would silence its own arrows.</summary>
    public void Take()
    {
        GiveBack();
        var keyboard = ShortcutManager.Instance;
        held = [new(keyboard.OnPressButtonArrowLeft, left) { Page = page }, new(keyboard.OnPressButtonArrowRight, right) { Page = page }];
    }

    public void GiveBack()
    {
        foreach (var key in held) key.GiveBack();
        held = [];
    }
}
