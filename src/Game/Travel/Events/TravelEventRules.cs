namespace Orvane.TravelSystem;

/// <summary>Which travel events can come, and what they may cost.</summary>
public static class TravelEventRules
{
    /// <summary>The events of a side mission happen near its target; an escort has its company everywhere.</summary>
    public static bool MissionEventsApply(MissionInfo mission, string currentGate, Func<string, bool> isGateOfThisSystem)
    {
        if (mission.Type == MissionType.Escort) return true;
        if (mission.TargetLocations is not [{ LocationName: var target }, ..]) return false;
        return mission.Type switch
        {
            MissionType.Hunt or MissionType.Collect => target == currentGate,
            MissionType.Intercept => target == currentGate || isGateOfThisSystem(target),
            _ => false,
        };
    }

    /// <summary>The same event does not come twice in a row, unless there is no other.</summary>
    public static TravelEventData[] WithoutRepeat(TravelEventData[] valid, string lastEventName) =>
        Array.FindAll(valid, data => data.Name != lastEventName) is { Length: > 0 } others ? others : valid;

    /// <summary>The sum that an answer names: a price of 300 is 120 for a party that has only 120.</summary>
    public static int CreditsAtStake(int amount, int credits) => amount >= 0 ? amount : (int)Math.Min(-(long)amount, credits);

    /// <summary>What is left after losing a share of the present value, rounded against the party: 7 less half is 3.</summary>
    public static int AfterLoss(int current, float share, int least) =>
        Math.Max(least, current - (int)Math.Ceiling((decimal)share * current));
}
