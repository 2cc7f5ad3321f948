namespace Engine.Scene;

public enum LogLevel { Info, Warning, Error }

/// <summary>One line of the log: what happened, when on the game clock, and inside of what.</summary>
public readonly record struct LogLine(LogLevel Level, string Text, string Context, double Time);

/// <summary>Writes into the log of the game that runs on this thread; before there is one, to the console.</summary>
public static class Log
{
    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warn(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Error(string text, Exception error) => Write(LogLevel.Error, $"{text}: {error}");

    static void Write(LogLevel level, string text)
    {
        if (World.Running is { } world) world.LogBuffer.Write(level, text);
        else if (level != LogLevel.Info) Console.Error.WriteLine(text);
    }
}

/// <summary>The log of one running game. It keeps the last lines, and tells each new one to whoever listens.</summary>
public sealed class LogBuffer(Func<double> time)
{
    const int Kept = 2000;

    /// <summary>What fails anew in every frame would fill a player's disk, and push out of the log how it began.</summary>
    const int MostRepeats = 20;

    readonly Queue<LogLine> lines = new();
    readonly Dictionary<string, int> troubles = [];
    readonly Stack<string> contexts = new();

    public IReadOnlyCollection<LogLine> Lines => lines;

    public event Action<LogLine>? Written;

    public void Write(LogLevel level, string text)
    {
        if (level == LogLevel.Info)
        {
            Add(level, text);
            return;
        }
        var times = troubles[text] = troubles.GetValueOrDefault(text) + 1;
        if (times <= MostRepeats) Add(level, text);
        if (times == MostRepeats) Add(LogLevel.Info, "The last trouble is not told again.");
    }

    /// <summary>Every line until the end of the using block tells that it came from there.</summary>
    public IDisposable Inside(string context)
    {
        contexts.Push(context);
        return new ContextScope(contexts);
    }

    void Add(LogLevel level, string text)
    {
        var line = new LogLine(level, text, string.Join(" > ", contexts.Reverse()), time());
        lines.Enqueue(line);
        if (lines.Count > Kept) lines.Dequeue();
        Written?.Invoke(line);
    }

    sealed class ContextScope(Stack<string> contexts) : IDisposable
    {
        public void Dispose() => contexts.Pop();
    }
}
