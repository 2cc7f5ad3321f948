using Engine.Time;
using Engine.Ui;

/// <summary>The four attributes of a hero as dice. They jump when something changes, and tell the new values a moment later.</summary>
public sealed class CharacterSheetBaseAttributesUI : Node
{
    readonly CharacterSheetBaseDiceUI[] dice =
        [.. Enum.GetValues<BaseAttribute>().Select(attribute => new CharacterSheetBaseDiceUI(attribute))];

    public CharacterSheetBaseAttributesUI()
    {
        Height = CharacterSheetBaseDiceUI.Tall;
        AddChild(Layouts.Row(0, dice));
    }

    public CharacterSheetBaseDiceUI this[BaseAttribute attribute] => dice[(int)attribute];

    /// <summary>The time from the jump to the new values.</summary>
    public float RevealSeconds { get; init; } = .1f;

    public void RollDice(CombatAttributes attributes)
    {
        foreach (var die in dice) die.RollDice(attributes.GetBaseAttribute(die.Attribute));
        Tweens.Delay(this, "reveal", RevealSeconds).Then(ShowDiceValue);
    }

    public void ShowDiceValue()
    {
        foreach (var die in dice) die.ShowDiceValue();
    }

    /// <summary>Lets every die tell what it is good for, and whether the class is strong in it.</summary>
    public void SetTooltip(Classes characterClass)
    {
        foreach (var die in dice) die.SetTooltip(characterClass);
    }
}
