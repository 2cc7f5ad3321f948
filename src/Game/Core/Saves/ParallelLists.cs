using Engine.Scene;

namespace Orvane.Core;

/// <summary>Saves keep a table as two lists, keys and values side by side.</summary>
static class ParallelLists
{
    /// <summary>Whether every key has its value and every value its key.</summary>
    public static bool Match<T>(List<string>? keys, List<T>? values) =>
        (keys?.Count ?? 0) == (values?.Count ?? 0) && keys?.Distinct().Count() == keys?.Count;

    /// <summary>The table of both lists. A damaged pair gives what still belongs together.</summary>
    public static OrderedDictionary<string, T> Join<T>(List<string>? keys, List<T>? values)
    {
        var table = new OrderedDictionary<string, T>();
        var count = Math.Min(keys?.Count ?? 0, values?.Count ?? 0);
        for (var i = 0; i < count; i++) table.TryAdd(keys![i], values![i]);
        if ((keys?.Count ?? 0) != table.Count)
            Log.Warn($"A saved table has {keys!.Count} keys for {values?.Count ?? 0} values: {table.Count} of them are left.");
        return table;
    }
}
