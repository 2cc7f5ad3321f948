using Engine.Scene;

namespace Orvane.DevTools;

/// <summary>One table of "./dev balance": figures from many headless games. The command finds every table by itself.</summary>
public abstract class BalanceTable
{
    /// <summary>What it is asked for by: "fights" for a FightsTable.</summary>
    public string Name => GetType().Name.Replace("Table", "").ToLowerInvariant();

    /// <summary>How many games are played at a time.</summary>
    public static int SideBySide => Math.Max(1, Environment.ProcessorCount / 2);

    protected abstract string Header { get; }
    protected virtual int UsualRuns => 100;

    /// <summary>For a table that plays the games of one row side by side.</summary>
    protected virtual bool RowsTakeTurns => false;

    /// <summary>Prints one table, or without a name all of them. Answers whether there was one.</summary>
    /// <param name="runs">Games for each row.</param>
    /// <param name="only">Plays only the rows whose name contains this, or one of several with commas.</param>
    public static bool Print(TextWriter output, string name = "", int? runs = null, string only = "")
    {
        var tables = Subtypes.CreateAll<BalanceTable>().Where(table => name == "" || table.Name == name).ToArray();
        foreach (var table in tables)
        {
            var games = runs ?? table.UsualRuns;
            output.WriteLine($"{table.Name}, {games} games a row\n{table.Header}");
            var lines = table.Rows(games).Where(row => only.Split(',').Any(row.Name.Contains)).AsParallel().AsOrdered()
                .WithMergeOptions(ParallelMergeOptions.NotBuffered).WithDegreeOfParallelism(table.RowsTakeTurns ? 1 : SideBySide)
                .Select(row => $"{row.Name,-30}{row.Play()}");
            foreach (var line in lines) output.WriteLine(line);
            output.WriteLine();
        }
        return tables.Length > 0;
    }

    /// <summary>Rows are played side by side, so each starts a game of its own. Their names take the first 30 columns.</summary>
    protected abstract IEnumerable<(string Name, Func<string> Play)> Rows(int runs);
}
