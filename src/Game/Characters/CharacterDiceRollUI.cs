using Engine.Scene;

namespace Orvane.CharacterSystem;

/// <summary>A die above each chair. None of them can be seen yet; the log tells what they would show.</summary>
public sealed class CharacterDiceRollUI
{
    public void OpenWindow() { }

    public void CloseWindow() { }

    public void ResetDie() { }

    public void RollDice(ChairTable chair, int numberDice, bool success, BaseAttribute attribute) =>
        Log.Info($"{chair} rolls {numberDice} for {attribute}: {(success ? "success" : "failure")}. The dice are not built yet.");
}
