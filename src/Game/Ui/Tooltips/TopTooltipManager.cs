/// <summary>Explains at the upper edge what a screen is about. Whoever has filled it takes it away again when the screen closes.</summary>
public sealed class TopTooltipManager : Singleton<TopTooltipManager>
{
    TopTooltipUI ui = null!;

    /// <summary>Shows a tooltip, by an offset lower than usual, and aside of the middle to the right. Both are in units.</summary>
    public void SetTooltip(TooltipInfo tooltipInfo, float offset = 0, float aside = 0) => ui.SetTooltip(tooltipInfo, offset, aside);

    /// <summary>What it says while it fades away; without one it fades away empty.</summary>
    public TooltipInfo? DefaultInfo { get; set; }

    public void ResetTooltip() => ResetTooltip(DefaultInfo);

    /// <summary>Shows this for a moment, at the height it had, and fades away.</summary>
    public void ResetTooltip(TooltipInfo? tooltipInfo)
    {
        if (!ui.IsOpen) return;
        if (tooltipInfo != null) ui.Fill(tooltipInfo);
        else ui.Blank();
        ui.FadeOut();
    }

    public void CloseWindow() => ui.CloseWindow();

    protected override void OnCreate()
    {
        base.OnCreate();
        ui = InterfaceManager.Instance.Install<TopTooltipUI>(CanvasOrder.TOP_TOOLTIP);
    }
}
