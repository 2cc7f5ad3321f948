using Engine.Ui;
using Orvane.Mission;
using Orvane.UI;

/// <summary>One action of the hub: its tile, and what it is called beside it. A mission's colour leads the eye.</summary>
public sealed class HUBButtonUI : Node, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    const float Wide = 84, CaptionWidth = 57;

    readonly Tile tile;

    public HUBButtonUI(HUBData entry, bool right) : base(entry.ID)
    {
        (Width, Height, Touchable) = (Wide, Tile.Usual, true);
        var colour = !entry.Interactable ? Theme.WordsOff : entry.Special || entry.NoButton ? entry.MissionGroup.Colour() : Theme.SoftText;
        tile = new Tile(entry.Icon, entry.Action)
        {
            LetsInputThrough = true,
            Colour = entry.Special || entry.NoButton ? colour : Theme.SoftText,
            Passive = entry.NoButton,
            Interactable = entry.Interactable,
            Selected = entry.GoesOnHere,
        };
        var letters = TextStyles.Bold(TextSize.Value) with { Lines = 2, Align = right ? TextAlign.Right : TextAlign.Left };
        var caption = new Label(Describe(entry.TooltipTitleId), letters, colour) { Halo = Theme.Void };
        AddChild(Layouts.Row(5, right ? [caption.Sized(CaptionWidth), tile] : [tile, caption.Sized(CaptionWidth)]));

        Add(new TooltipParams
        {
            Title = Describe(entry.TooltipTitleId),
            Description = Describe(entry.TooltipDescriptionId),
            AdditionalDescription = entry.CheckForTooltipPlural
                ? MissionTexts.Objective(entry.TooltipAdditionalDescriptionId)
                : Describe(entry.TooltipAdditionalDescriptionId),
            AtSide = true,
        });
    }

    // The words are as good to click as the icon.
    public void OnPointerEnter(PointerData? data) => tile.OnPointerEnter();
    public void OnPointerExit(PointerData? data) => tile.OnPointerExit();
    public void OnPointerDown(PointerData? data) => tile.OnPointerDown();
    public void OnPointerUp(PointerData? data) => tile.OnPointerUp();

    public void OnPointerClick(PointerData? data)
    {
        if (!tile.Passive) tile.OnPointerClick();
    }

    static UiText Describe(string key) => new UiText(key).Filled();
}
