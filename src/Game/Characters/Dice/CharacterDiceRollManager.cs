using System.Numerics;
using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>Lets heroes roll for what they want to do, each with the die above their own chair.</summary>
public sealed class CharacterDiceRollManager : Singleton<CharacterDiceRollManager>
{
    const float RollSeconds = 0.75f;

    /// <summary>Tells how many heroes of a party roll succeeded.</summary>
    public Signal<int> OnEndRoll { get; } = new();

    public CharacterDiceRollUI UI { get; private set; } = null!;

    /// <summary>Whether the last single roll succeeded.</summary>
    public bool Success { get; private set; }

    public static SKColor ColorAttribute(BaseAttribute baseAttributes) =>
        Enum.IsDefined(baseAttributes) ? baseAttributes.BaseAttributeColor() : Theme.Pointed;

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<CharacterDiceRollUI>(CanvasOrder.DICE_ROLL);
    }

    /// <summary>Everybody at the table rolls a die and adds an attribute, one after the other.</summary>
    public void Setup(int successDiceNumber, BaseAttribute baseAttribute, float waitTime)
    {
        Success = false;
        Run(RollParty(successDiceNumber, baseAttribute, waitTime));
    }

    /// <summary>One hero's roll; here the attribute lowers the target number instead of adding to the die.</summary>
    /// <param name="place">Where the die is shown, for a hero who has left the chair.</param>
    public IEnumerator<Wait> RollDice(Character character, BaseAttribute baseAttribute, Vector2? place = null)
    {
        Success = GameFormulas.AttributeRoll(character.BaseAttributes.GetBaseAttribute(baseAttribute), out var number);
        return Show(character, number, baseAttribute, place);
    }

    /// <summary>A roll that can't fail. The die shows a 0.</summary>
    public IEnumerator<Wait> RollSuccess(Character character, BaseAttribute baseAttribute, Vector2? place = null)
    {
        Success = true;
        return Show(character, 0, baseAttribute, place);
    }

    IEnumerator<Wait> RollParty(int successDiceNumber, BaseAttribute baseAttribute, float waitTime)
    {
        UI.ResetDie();
        UI.OpenWindow();
        var successes = 0;
        foreach (var character in CharacterManager.Instance.MainCharacters.ToArray())
        {
            var number = CharacterRules.PartyRoll(GameFormulas.RandomRange(1, 20),
                character.BaseAttributes.GetBaseAttribute(baseAttribute));
            var success = number >= successDiceNumber;
            if (success) successes++;
            UI.RollDice(character.Chair, number, success, ColorAttribute(baseAttribute));
            yield return Wait.Seconds(waitTime);
        }
        OnEndRoll.Raise(successes);
    }

    IEnumerator<Wait> Show(Character character, int number, BaseAttribute baseAttribute, Vector2? place)
    {
        UI.ResetDie();
        UI.OpenWindow();
        UI.RollDice(character.Chair, number, Success, ColorAttribute(baseAttribute), place);
        yield return Wait.Seconds(RollSeconds);
    }
}
