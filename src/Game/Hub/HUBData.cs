/// <summary>One thing that the party can do where it is.</summary>
/// <param name="ID">Names its texts and its sign.</param>
/// <param name="Action">What a click does.</param>
public sealed record HUBData(string ID, Action Action)
{
    public string Sign { get; private set; } = Signs.OfAction(ID);

    /// <summary>It is offered here.</summary>
    public bool Enable { get; set; }

    /// <summary>It can be chosen; otherwise it is only seen to be there.</summary>
    public bool Interactable { get; set; }

    /// <summary>Of which kinds of missions it is the way; it has the colour of the last one.</summary>
    readonly HashSet<MissionGroup> leadsTo = [];

    /// <summary>A mission leads this way.</summary>
    public bool Special { get; set; }
    public MissionGroup MissionGroup { get; set; }

    /// <summary>The key of that mission's name, or empty.</summary>
    public string LeadsToId { get; private set; } = "";

    /// <summary>Something else leads to that mission sooner, so this is not lit.</summary>
    public bool IsDetour { get; set; }

    public bool IsLit => Special && !IsDetour;

    /// <summary>It tells something and does nothing.</summary>
    public bool NoButton { get; set; }

    public string TooltipTitleId { get; set; } = $"HUB-{ID}-TITLE".ToUpperInvariant();
    public string TooltipDescriptionId { get; set; } = $"HUB-{ID}-DESCRIPTION".ToUpperInvariant();

    /// <summary>Why it matters now.</summary>
    public string TooltipAdditionalDescriptionId { get; set; } = "";

    /// <summary>What a mission asks for next, written below its tile; other actions have none.</summary>
    public string ObjectiveId { get; set; } = "";

    /// <summary>The key of a line that is written below its tile although it is no mission, or empty.</summary>
    public string ReminderId { get; set; } = "";

    /// <summary>How many minerals a story still wants scanned. The objective of a client has its number in its own words.</summary>
    public int StillMissing { get; set; }

    /// <summary>Its mission asks for something else first.</summary>
    public bool ComesLater { get; set; }

    /// <summary>It is a mission, and a click lets its story go on.</summary>
    public bool GoesOnHere => ObjectiveId != "" && !NoButton && !ComesLater;

    /// <summary>The line speaks of one hunted beast or of several.</summary>
    public bool CheckForTooltipPlural { get; init; }

    public void Offer(bool offered = true) => Enable = Interactable = offered;

    /// <summary>Calls the action by other texts and another sign, which fit the place better.</summary>
    public void ShowAs(string titleId, string descriptionId, string sign) =>
        (TooltipTitleId, TooltipDescriptionId, Sign) = (titleId, descriptionId, Signs.OfAction(sign));

    public void Highlight(MissionGroup group) => (Special, MissionGroup) = (true, group);

    /// <summary>Lights the way to a mission in its colour.</summary>
    public void LeadTo(MissionInfo mission)
    {
        Highlight(mission.Group);
        leadsTo.Add(mission.Group);
        LeadsToId = mission.QuestNameId ?? "";
    }

    public bool IsWayTo(MissionGroup group) => Enable && Special && leadsTo.Contains(group);

    public void Reset()
    {
        Special = IsDetour = ComesLater = NoButton = Enable = Interactable = false;
        LeadsToId = ReminderId = "";
        leadsTo.Clear();
    }
}
