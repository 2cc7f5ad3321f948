using Engine.Ui;

namespace Orvane.Events;

public enum Options { OptionA, OptionB, OptionC, OptionD }

public enum DifficultyEventBonus { None, Easy, Normal, Hard }

/// <summary>How hard an answer is this time: what it adds to the die, and what passing teaches.</summary>
public readonly record struct EventBonusOption(DifficultyEventBonus Difficulty, int BonusValue, int Experience);

/// <summary>The question that is being asked.</summary>
/// <param name="DescriptionDM">What the game master says.</param>
/// <param name="SpaceEventOption">All four answers, also those that are not offered.</param>
public sealed record SpaceEventQuestion(UiText DescriptionDM, int Difficulty, SpaceEventOption[] SpaceEventOption)
{
    /// <summary>What is seen beside the game master, if anything.</summary>
    public FigurePicture? Shown { get; init; }

    public IEnumerable<SpaceEventOption> Offered => SpaceEventOption.Where(answer => answer.Enabled);
}

/// <summary>The hero who rolls for the answers of one attribute.</summary>
public sealed record SpaceOptionBase(BaseAttribute Attribute, Character Character)
{
    public int Value { get; } = Character.Combat.TotalAttributes.GetBaseAttribute(Attribute);
}

/// <summary>One answer as it is played this time: its rules and its words, put together.</summary>
/// <param name="words">In the language of the moment.</param>
public sealed class SpaceEventOption(Options option, SpaceEventOptionData rules, Func<SpaceEventOptionLocalizationData> words)
{
    public Options Option => option;

    /// <summary>Who rolls for it; none for an answer that needs no die.</summary>
    public required SpaceOptionBase? Tester { get; init; }

    public required EventBonusOption Bonus { get; init; }

    /// <summary>The party lacks what it takes.</summary>
    public required bool Block { get; init; }

    public bool Enabled => rules.Enabled;
    public bool NeedTest => Tester != null;
    public bool IsPurchase => rules.Attribute == SpaceEventOptionData.EventAttribute.SHOP;

    public UiText Description { get; } = UiText.Composed(() => words().Choice);
    public UiText SuccessDescription { get; } = UiText.Composed(() => words().Success);
    public UiText FailureDescription { get; } = UiText.Composed(() => words().Failure);

    public IReadOnlyList<OptionConsequence> SuccessConsequence => rules.Success;
    public IReadOnlyList<OptionConsequence> FailureConsequence => rules.Failure;
}

/// <summary>A roll for an answer.</summary>
/// <param name="Experience">What the hero will really get for it.</param>
public readonly record struct AttributeTest(int Roll, int Total, bool Passed, int Experience);
