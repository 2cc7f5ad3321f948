namespace Orvane.Core;

/// <summary>The story flags that an area writes by itself. Only what somebody writes can be asked for or quoted by content.</summary>
public abstract class WrittenFlags
{
    public abstract IEnumerable<string> All { get; }
}
