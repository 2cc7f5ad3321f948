using Orvane.Core;

/// <summary>Explains at the top edge what the pointer rests on.</summary>
public sealed class TopTooltipManager : Unbuilt<TopTooltipManager>;
