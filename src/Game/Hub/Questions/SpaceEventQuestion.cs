using Orvane.CharacterSystem;

namespace Orvane.Events;

public enum Options { OptionA, OptionB, OptionC, OptionD }

public enum DifficultyEventBonus { None, Easy, Normal, Hard }

/// <summary>How hard an answer is this time: what it adds to the die, and what passing teaches.</summary>
public readonly record struct EventBonusOption(DifficultyEventBonus Difficulty, int BonusValue, int Experience);

/// <summary>The question that is being asked.</summary>
/// <param name="DescriptionDM">What the game master says.</param>
/// <param name="SpaceEventOption">All four answers, also those that are not offered.</param>
public sealed record SpaceEventQuestion(string DescriptionDM, int Difficulty, SpaceEventOption[] SpaceEventOption)
{
    public IEnumerable<SpaceEventOption> Offered => SpaceEventOption.Where(answer => answer.Enabled);
}

/// <summary>The hero who rolls for the answers of one attribute.</summary>
public sealed record SpaceOptionBase(BaseAttribute Attribute, Character Character)
{
    public int Value { get; } = Character.Combat.TotalAttributes.GetBaseAttribute(Attribute);
}

/// <summary>One answer as it is played this time.</summary>
/// <param name="Tester">Who rolls for it; none for an answer that needs no die.</param>
/// <param name="Block">The party lacks what it takes.</param>
public sealed record SpaceEventOption(
    Options Option, SpaceEventOptionData Rules, SpaceEventOptionLocalizationData Words,
    SpaceOptionBase? Tester, EventBonusOption Bonus, bool Block)
{
    public bool Enabled => Rules.Enabled;
    public bool NeedTest => Tester != null;
}

/// <summary>A roll for an answer.</summary>
/// <param name="Experience">What the hero will really get for it.</param>
public readonly record struct AttributeTest(int Roll, int Total, bool Passed, int Experience);
