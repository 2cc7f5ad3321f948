/*
 * Rolls three dice with fixed numbers and outcomes through the real dice window, so that the
 * result doesn't hang on chance.
 */
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.CharacterSystem;

/// <summary>Heroes who have rolled: lucky, unlucky, and one who could not go wrong.</summary>
public sealed class DiceRollExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots => [new("rolled", Roll)];

    static void Roll()
    {
        World.Current.Add(new Canvas("Room")).AddChild(new Backdrop("forest"));

        var dice = CharacterDiceRollManager.Instance.UI;
        // Hides the dice first; RollDice shows again only those of the chairs named below.
        dice.ResetDie();
        dice.OpenWindow();
        dice.RollDice(ChairTable.CHAIR_1, 17, true, Theme.SensesAttribute);
        dice.RollDice(ChairTable.CHAIR_2, 6, false, Theme.SensesAttribute);
        // A roll that can't fail shows 0, as in RollSuccess.
        dice.RollDice(ChairTable.CHAIR_4, 0, true, Theme.SensesAttribute);
    }
}
