using Orvane.Core;

/// <summary>Explains at the upper edge what a screen is about. Whoever has filled it takes it away again when the screen closes.</summary>
public sealed class TopTooltipManager : Singleton<TopTooltipManager>
{
    TopTooltipUI ui = null!;

    /// <summary>Begins so many units lower than usual.</summary>
    public void SetTooltip(TooltipInfo tooltipInfo, float offset = 0) => ui.SetTooltip(tooltipInfo, offset);

    public void ResetTooltip()
    {
        if (ui.IsOpen) ui.FadeOut();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ui = InterfaceManager.Instance.Install<TopTooltipUI>(CanvasOrder.TOP_TOOLTIP);
    }
}
