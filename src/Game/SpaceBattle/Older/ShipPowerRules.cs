using Engine.Time;

namespace Orvane.SpaceBattle;

/// <summary>Who has won a ship-power battle. There is never a draw.</summary>
public enum Winner { PLAYER, ENEMY, DRAW }

/// <summary>The rules of the first edition: one roll for each ship, and the higher total wins.</summary>
public static class ShipPowerRules
{
    /// <summary>The window has two digits for a die. Any other result leaves the one before.</summary>
    public static bool IsDieResult(int value) => value is >= 0 and <= 99;

    public static int Roll(int rolls, int die, int bonus, Chance dice) => bonus + Enumerable.Range(0, rolls).Sum(_ => dice.Int(1, die + 1));

    /// <summary>A tie goes to the player.</summary>
    public static Winner Engage(int playerPower, int enemyPower) => enemyPower > playerPower ? Winner.ENEMY : Winner.PLAYER;
}
