using System.Numerics;
using Engine.Audio;
using Engine.Scene;
using Engine.Time;

namespace Orvane.CharacterSystem;

/// <summary>Lets a die tumble, settle on its number, and then rise or sink with its hero's luck.</summary>
public sealed class CharacterDice : Component
{
    const float RollSeconds = 0.675f, Rise = 5;

    Playback? soundResult;

    DieFace Face => (DieFace)Owner;

    public void Reset()
    {
        Face.Number = "";
        Face.Active = false;
    }

    public void RollDiceWithTest(int numberDice, bool success, BaseAttribute attribute)
    {
        StopSequences();
        Tweens.Stop(Face);
        (Face.Attribute, Face.Success, Face.Gloom, Face.Position, Face.Scale) = (attribute, null, 0, default, Vector3.One);
        Face.Active = true;
        Face.MoveTo(new(0, Rise, 0), 1);
        Run(Roll(numberDice, success));
    }

    /// <summary>The window may close while the die still tumbles; its sound is a loop and would go on for ever.</summary>
    protected override void OnDeactivated() => soundResult?.Stop();

    IEnumerator<Wait> Roll(int number, bool success)
    {
        soundResult?.Stop();
        soundResult = World.Get<Sounds>().Play("Dice Loop");
        yield return Wait.For(Face.Tumble(RollSeconds));
        soundResult?.Stop();
        Face.Settle(number);
        yield return Wait.Seconds(0.1f);
        ShowResult(success);
    }

    void ShowResult(bool success)
    {
        Face.Success = success;
        World.Get<Sounds>().Play(success ? "Dice Success" : "Dice Failure Combat");
        Face.MoveTo(success ? Face.Position + new Vector3(0, Rise, 0) : default, 0.5f);
        if (!success) Tweens.Change(Face, "gloom", () => Face.Gloom, value => Face.Gloom = value, 1, 0.25f);
    }
}
