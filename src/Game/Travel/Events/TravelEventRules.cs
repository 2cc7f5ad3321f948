using Engine.Time;
using static GameFormulas;

namespace Orvane.TravelSystem;

/// <summary>Which travel events can come, and what they may cost.</summary>
public static class TravelEventRules
{
    /// <summary>What the die shows for a good event.</summary>
    public const int LuckyFace = 20;

    public static readonly EventOdds InSpace = new(TRAVEL_EVENT_SPACE_TRAVEL, TRAVEL_EVENT_SPACE_TRAVEL_GOOD);
    public static readonly EventOdds OnPlanet = new(TRAVEL_EVENT_PLANETARY_TRAVEL, TRAVEL_EVENT_PLANETARY_TRAVEL_GOOD);

    /// <summary>The die only shows what has been decided: 1 to 4 for a bad event.</summary>
    public static int BadFace(Chance dice) => dice.Int(1, 5);

    /// <summary>5 to 19 when nothing happens.</summary>
    public static int PlainFace(Chance dice) => dice.Int(5, LuckyFace);

    /// <summary>One event in ten is good; more with a perk, and a tenth more with a Romantic in the crew.</summary>
    public static bool IsGoodEvent(EventOdds odds, float drawn, int goodEvents, int badEvents, float perkBonus, bool hasRomantic) =>
        badEvents == 0 || (goodEvents > 0 && drawn <= (perkBonus + 1) * odds.Good + (hasRomantic ? ROLEPLAYER_ROMANTIC : 0));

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

/// <summary>How likely an event is on one stretch of the way, and how likely such an event is a good one.</summary>
public readonly record struct EventOdds(float Any, float Good);
