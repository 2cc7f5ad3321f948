using Engine.Content;

namespace Orvane.TravelSystem;

/// <summary>Something that happens on the way: a question to the party, with one answer for each attribute.</summary>
public sealed class TravelEventData
{
    /// <summary>Where an event can happen.</summary>
    [Flags]
    public enum SystemType { Space = 1, Planet = 2, Dungeon = 4, SpaceBattleLose = 8, SpaceBattleWin = 16 }

    public enum TravelType { Bad, Good }

    /// <summary>Stands for a hero among those whom an event shows.</summary>
    public const string Party = "Party";

    const string QUESTION_LOCALIZATION_SUFIX = "_QUESTION", RESULT_LOCALIZATION_SUFIX = "_RESULT";

    /// <summary>The name of its file.</summary>
    public string Name { get; internal set; } = "";

    public required SystemType System { get; set; }
    public required TravelType Type { get; set; }

    /// <summary>All its text keys begin with this.</summary>
    public required string LocalizationID { get; set; }

    /// <summary>
    /// Who or what it is about, on either side of the game master, by the names that stories use. <see cref="Party"/> is one of the heroes.
    /// </summary>
    public string Left { get; set; } = "";
    public string Right { get; set; } = "";

    public List<PreRequisiteData> PreRequisites { get; } = [];
    public required AttributeEventData PowerData { get; set; }
    public required AttributeEventData BodyData { get; set; }
    public required AttributeEventData MindData { get; set; }
    public required AttributeEventData SenseData { get; set; }
    public bool HasSkipOption { get; set; }

    /// <summary>The group that leaves the pool once this event has been answered, if any.</summary>
    [Id<TravelEventGroups>] public string Group { get; set; } = "";

    public bool IsGood => Type == TravelType.Good;

    public string QuestionKey => LocalizationID + QUESTION_LOCALIZATION_SUFIX;

    public string AnswerKey(BaseAttribute attribute) => $"{LocalizationID}_{attribute}";

    public string ResultKey(BaseAttribute attribute) => AnswerKey(attribute) + RESULT_LOCALIZATION_SUFIX;

    public AttributeEventData? GetAttributeEventData(BaseAttribute attribute) => attribute switch
    {
        BaseAttribute.POWER => PowerData,
        BaseAttribute.BODY => BodyData,
        BaseAttribute.MIND => MindData,
        BaseAttribute.SENSE => SenseData,
        _ => null,
    };

    public bool IsValid() => PreRequisites.TrueForAll(preRequisite => preRequisite.IsValid());
}

/// <summary>What follows from one answer, in this order.</summary>
public sealed class AttributeEventData
{
    public List<OutcomeData> Outcome { get; } = [];
}

/// <summary>One thing that an answer gives, takes or starts.</summary>
public sealed class OutcomeData
{
    public enum OutcomeType
    {
        Gold, XP, XPSingle, Shield, GroundCombat, SpaceBattle, RecoverSelfHP, RecoverPartyHP, RecoverPartySP, RecoverSelfSP,
        EarnItem, LoseItem, TradeMineral, Nothing, RandomTravel, QuestUpdate, Reputation,
    }

    public required OutcomeType Type { get; set; }

    /// <summary>A number, or two parts with a colon between them, such as "ITM-Rat_Burger:3".</summary>
    public string Value { get; set; } = "";

    public string FirstPart => Value.Split(':')[0];
    public string? SecondPart => Value.Split(':').ElementAtOrDefault(1);
}
