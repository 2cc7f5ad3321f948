using Engine.Ui;

namespace Orvane.UI;

/// <summary>Keeps a player who is still clicking on something else from answering what has just appeared under the pointer.</summary>
public static class ClickGuard
{
    /// <summary>Fades the node in; the pointer passes through it until it is fully there.</summary>
    public static void AppearBeforeClicks(this Node node, float seconds)
    {
        (node.LetsInputThrough, node.Opacity) = (true, 0);
        node.FadeTo(1, seconds).Then(() => node.LetsInputThrough = false);
    }
}
