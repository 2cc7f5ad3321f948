using System.Globalization;
using Engine.Scene;
using Engine.Storage;

namespace Desktop;

/// <summary>Keeps what the log said in the last runs, for whoever has to find out later what went wrong.</summary>
sealed class RunLog : IDisposable
{
    const int RunsKept = 5;

    /// <summary>The player may have chosen a folder in which other programs keep their logs, too.</summary>
    const string OwnLogs = "????-??-?? ??-??-??.log";

    TextWriter file;

    public RunLog(LogBuffer log, string folder, DateTime now)
    {
        try
        {
            file = Open(folder, now);
        }
        catch (Exception trouble) when (DataFolder.IsDiskTrouble(trouble))
        {
            file = TextWriter.Null;
        }
        log.Written += Write;
    }

    public void Dispose() => file.Dispose();

    static StreamWriter Open(string folder, DateTime now)
    {
        Directory.CreateDirectory(folder);
        foreach (var old in Directory.GetFiles(folder, OwnLogs).OrderDescending(StringComparer.Ordinal).Skip(RunsKept - 1))
            File.Delete(old);
        return new(Path.Combine(folder, now.ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture) + ".log")) { AutoFlush = true };
    }

    void Write(LogLine line)
    {
        var place = line.Context.Length == 0 ? "" : $" [{line.Context}]";
        try
        {
            file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{line.Time,8:f2} {line.Level,-7}{place} {line.Text}"));
        }
        catch (Exception trouble) when (DataFolder.IsDiskTrouble(trouble))
        {
            file = TextWriter.Null;     // a full disk ends the notes, not the game
        }
        if (line.Level != LogLevel.Info) Console.Error.WriteLine(line.Text);
    }
}
