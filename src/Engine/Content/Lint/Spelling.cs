namespace Engine.Content;

/// <summary>Guesses which name somebody meant who has misspelt it.</summary>
static class Spelling
{
    const int MostSlips = 2;

    /// <summary>The known name that differs by a letter or two, or only in capitals; null if there is none.</summary>
    public static string? Nearest(string name, IEnumerable<string> known) =>
        (from other in known
         where Math.Abs(other.Length - name.Length) <= MostSlips
         let slips = Slips(name.ToUpperInvariant(), other.ToUpperInvariant())
         where slips <= MostSlips
         orderby slips
         select other).FirstOrDefault();

    /// <summary>How many letters have to be added, dropped or replaced to make one word of the other.</summary>
    static int Slips(string one, string other)
    {
        int[] row = [.. Enumerable.Range(0, other.Length + 1)];
        for (var i = 1; i <= one.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= other.Length; j++)
            {
                var replaced = diagonal + (one[i - 1] == other[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(replaced, Math.Min(diagonal, row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
