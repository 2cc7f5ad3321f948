using System.Text;
using Engine.Scene;

namespace Orvane.Core.Settings;

/// <summary>Collects the log of the running game as one text, for bug reports.</summary>
public sealed class LogManager : Singleton<LogManager>
{
    /// <summary>Above this many characters the older half is dropped, so that a long evening can still be sent.</summary>
    const int Longest = 2_000_000;

    readonly StringBuilder output = new();

    public string Output => output.ToString();

    public void Initialise() => output.Clear();

    /// <summary>Each message is followed by where it came from, and an empty line.</summary>
    public void HandleLog(LogLine line)
    {
        output.Append(line.Text).Append('\n').Append(line.Context).Append("\n\n");
        if (output.Length > Longest) output.Remove(0, output.Length - Longest / 2);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        DontDestroySingleton();
    }

    protected override void OnActivated() => World.LogBuffer.Written += HandleLog;

    protected override void OnDeactivated() => World.LogBuffer.Written -= HandleLog;
}
