/*
 * Shows one attribute as a die above its name. A new value takes two calls: RollDice stores it,
 * blanks the die and starts the jump, and ShowDiceValue writes the stored number. The die stays
 * blank until the second call, which is the caller's to time.
 */
using Engine.Time;
using Engine.Ui;

/// <summary>One attribute: a die with its name below.</summary>
public sealed class CharacterSheetBaseDiceUI : Node
{
    public const float Tall = 33;
    const float DieSize = 23, Wide = 26, Punch = 1.5f, PunchSeconds = 0.5f;

    readonly Die die;
    readonly TooltipParams tooltip;
    int value;

    public CharacterSheetBaseDiceUI(BaseAttribute attribute) : base(attribute.ToString())
    {
        Attribute = attribute;
        Width = Wide;
        Height = Tall;
        Touchable = true;
        die = new Die(attribute, "", DieSize);
        var name = new Label(attribute.Words(), TextStyles.Heading(TextSize.Note).Centred, attribute.BaseAttributeColor());
        AddChild(Layouts.Column(Gap.Tiny, die, name.Sized(Wide - 1, 8)).Aligned(Align.Middle));
        tooltip = Add(new TooltipParams { Above = this });
    }

    public BaseAttribute Attribute { get; }

    /// <summary>Nothing is rolled: the number is what it is, it only comes with a jump.</summary>
    public void RollDice(int value)
    {
        this.value = value;
        die.Value = "";
        // Starting from 1 each time keeps a roll during an earlier jump from beginning at a
        // swollen size.
        die.ScaleTo(Punch, PunchSeconds).From(1).Eased(Eases.Punch);
    }

    public void ShowDiceValue() => die.Value = value.ToString();

    public void SetTooltip(Classes characterClass)
    {
        tooltip.Title = Attribute.Words();
        tooltip.Description = $"CHARACTER_CREATION-DICE-{Attribute}-DESCRIPTION";
        // The empty text wipes the bonus line of the class shown before.
        tooltip.AdditionalDescription = CreationRules.IsStrongIn(characterClass, Attribute)
            ? $"CHARACTER_CREATION-DICE-BONUS-{characterClass}".ToUpperInvariant()
            : default(UiText);
    }
}
