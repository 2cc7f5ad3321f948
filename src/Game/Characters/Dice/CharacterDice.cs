using System.Numerics;
using Engine.Audio;
using Engine.Time;
using SkiaSharp;

namespace Orvane.CharacterSystem;

/// <summary>A hero's die: it settles on its number, and then rises or sinks with the hero's luck.</summary>
public sealed class CharacterDice : GameDice
{
    Playback? soundResult;
    int number;

    /// <summary>How far it rises. With 0 it stays where it is, and only shows its number.</summary>
    public float MoveY { get; set; } = 5;

    /// <summary>Hears of the hero's luck as soon as the die shows it.</summary>
    public Action<bool>? Told { get; init; }

    public void Reset()
    {
        Face.Number = "";
        Face.Active = false;
    }

    public void RollDiceWithTest(int numberPass, bool success) => RollDiceWithTest(numberPass, success, Theme.Pointed);

    public void RollDiceWithTest(int numberDice, bool success, SKColor color)
    {
        StopSequences();
        Tweens.Stop(Face);
        Face.Colour = color;
        Face.Success = null;
        Face.Gloom = 0;
        (Face.Position, Face.Scale) = (default, Vector3.One);
        Face.Active = true;
        RollDice(highlightResult: success);
        if (MoveY != 0) Face.MoveTo(new(0, MoveY, 0), 1);
        number = numberDice;
        Run(Rattle(success));
    }

    public void ShowResult(bool success)
    {
        if (MoveY == 0) return;
        Face.Success = success;
        Told?.Invoke(success);
        World.Get<Sounds>().Play(success ? "Dice Success" : "Dice Failure Combat");
        Face.MoveTo(success ? Face.Position + new Vector3(0, MoveY, 0) : default, 0.5f);
        if (!success) Tweens.Change(Face, "gloom", () => Face.Gloom, value => Face.Gloom = value, 1, 0.25f);
    }

    protected override void OnSettled() => Face.Settle(number);

    /// <summary>The window may close while the die still tumbles; its sound is a loop and would go on for ever.</summary>
    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        soundResult?.Stop();
    }

    IEnumerator<Wait> Rattle(bool success)
    {
        soundResult?.Stop();
        soundResult = World.Get<Sounds>().Play("Dice Loop");
        yield return Wait.Till(() => !IsRolling);
        soundResult?.Stop();
        yield return Wait.Seconds(0.1f);
        ShowResult(success);
    }
}
