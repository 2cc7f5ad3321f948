using System.Numerics;
using Engine.Ui;
using SkiaSharp;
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

    /// <summary>Rolls a die above whoever sits on the chair, who may have moved up, or at another place.</summary>
    public void RollDice(ChairTable chair, int numberDice, bool success, SKColor colorDice, Vector2? place = null)
    {
        var die = characterDice[chair];
        var seat = Chairs.All.IndexOf(chair);
        var person = CharacterUI.Instance.Table.Seats[seat];
        var at = place ?? new(person.Look != null ? person.ScreenBox.Middle.X - Screen.Width / 2 : TableView.Places[seat], Height);
        ((Node)die.Owner).At(at.X, at.Y);
        die.RollDiceWithTest(numberDice, success, colorDice);
    }

    Node Die(ChairTable chair, float x)
    {
        var face = new DieFace().Named($"die {chair}").At(x, Height);
        characterDice[chair] = face.Add(new CharacterDice
        {
            Told = success => CharacterUI.Instance.Table.Moods.Feel(chair, success ? Mood.Glad : Mood.Sad),
        });
        return face;
    }
}
