namespace Orvane.GroundCombat;

/// <summary>Leads from the strategy menu back to the first row of commands.</summary>
sealed class BackCommandButtonUI : Tile
{
    public BackCommandButtonUI(Action back) : base(Signs.Back, back)
    {
        Name = "command BACK";
        Colour = Theme.SoftText;
        ClickSound = UiSounds.Cancel;
        Add(new TooltipParams { Title = "GENERAL-BACK", Description = "GROUND_COMBAT-BACK-DESCRIPTION", UseAnchoredPosition = true });
    }
}
