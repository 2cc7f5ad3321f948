namespace Orvane.Core;

/// <summary>The story flags that an area's code writes. Content may ask for these, and for those that stories write.</summary>
public abstract class WrittenFlags
{
    public abstract IEnumerable<string> All { get; }
}
