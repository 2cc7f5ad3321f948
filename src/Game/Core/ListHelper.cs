using Engine.Scene;

/// <summary>Helpers for lists.</summary>
public static class ListHelper
{
    /// <summary>Mixes a list with the dice of the running game.</summary>
    public static void Shuffle<T>(this IList<T> list) => World.Current.Dice.Shuffle(list);
}
