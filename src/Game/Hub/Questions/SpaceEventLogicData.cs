namespace Orvane.Events;

public enum EventType { Rewarding, Neutral, Dangerous }

/// <summary>The rules of one question of the game master. Its words are in a <see cref="SpaceEventLocalizationData"/>.</summary>
public sealed class SpaceEventLogicData
{
    public string ID { get; set; } = "";

    /// <summary>A label for authors.</summary>
    public string Group { get; set; } = "";

    /// <summary>What it is about, by the name that stories use. It is seen beside the game master.</summary>
    public string Shown { get; set; } = "";

    // Where it can be asked.
    public bool SpaceTravel { get; set; } = true;
    public bool PlanetaryTravel { get; set; }
    public bool DungeonTravel { get; set; }
    public bool DungeonTravelEmpty { get; set; }
    public bool Beacon { get; set; }

    public EventType EventType { get; set; }

    /// <summary>What die, attribute and bonus must reach together.</summary>
    public int Difficulty { get; set; }

    public SpaceEventOptionData OptionA { get; set; } = new();
    public SpaceEventOptionData OptionB { get; set; } = new();
    public SpaceEventOptionData OptionC { get; set; } = new();
    public SpaceEventOptionData OptionD { get; set; } = new();

    public SpaceEventOptionData[] Options() => [OptionA, OptionB, OptionC, OptionD];
}

/// <summary>The rules of one answer.</summary>
public sealed class SpaceEventOptionData
{
    /// <summary>The four attributes are tested with a die; the other two kinds always succeed.</summary>
    public enum EventAttribute { NONE, POWER, BODY, MIND, SENSE, SHOP }

    public bool Enabled { get; set; }
    public EventAttribute Attribute { get; set; }
    public List<OptionRestriction> Restrictions { get; set; } = [];
    public List<OptionConsequence> Success { get; set; } = [];
    public List<OptionConsequence> Failure { get; set; } = [];
}

/// <summary>What the party needs to give an answer.</summary>
public sealed class OptionRestriction
{
    public enum RestrictionType { Gold, Item, GameProgress }

    public RestrictionType Type { get; set; }
    public string Value { get; set; } = "";
}

/// <summary>One thing that follows from an answer.</summary>
public sealed class OptionConsequence
{
    public enum ConsequenceType
    {
        Gold, XP, Missile, Shield, Battle, RessurectParty, RecoverPartyHP, RecoverPartySP, RecoverPartyShield, EarnItem, Fuel,
    }

    public ConsequenceType Type { get; set; }

    /// <summary>Credits, a percentage, an item's id, or nothing.</summary>
    public string Value { get; set; } = "";
}

/// <summary>The words of one question in one language.</summary>
public sealed class SpaceEventLocalizationData
{
    public string ID { get; set; } = "";
    public string Question { get; set; } = "";
    public SpaceEventOptionLocalizationData OptionA { get; set; } = new();
    public SpaceEventOptionLocalizationData OptionB { get; set; } = new();
    public SpaceEventOptionLocalizationData OptionC { get; set; } = new();
    public SpaceEventOptionLocalizationData OptionD { get; set; } = new();

    public SpaceEventOptionLocalizationData[] Options() => [OptionA, OptionB, OptionC, OptionD];
}

/// <summary>An answer, and what the game master tells after it.</summary>
public sealed class SpaceEventOptionLocalizationData
{
    public string Choice { get; set; } = "";
    public string Success { get; set; } = "";
    public string Failure { get; set; } = "";
}
