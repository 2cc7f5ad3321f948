namespace Orvane.Core;

/// <summary>The story flags that an area's code writes. With those that stories write, they are all that content may ask for or quote.</summary>
public abstract class WrittenFlags
{
    public abstract IEnumerable<string> All { get; }
}
