using Engine.Ui;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.CharacterSystem;

/// <summary>A die above each chair. Only those of the heroes who roll can be seen.</summary>
public sealed class CharacterDiceRollUI : WindowUI
{
    const float Height = 52;

    readonly Dictionary<ChairTable, CharacterDice> characterDice = [];

    protected override bool PopsUp => false;

    protected override Node Build() => Stack([.. Chairs.All.Zip(TableView.Places, Die)]);

    public void ResetDie()
    {
        foreach (var die in characterDice.Values) die.Reset();
    }

    public void RollDice(ChairTable chair, int numberDice, bool success, BaseAttribute attribute) =>
        characterDice[chair].RollDiceWithTest(numberDice, success, attribute.Colour());

    Node Die(ChairTable chair, float x)
    {
        var face = new DieFace().Named($"die {chair}").At(x, Height);
        characterDice[chair] = face.Add(new CharacterDice());
        return face;
    }
}
