using System.Collections;

namespace Orvane.Hub;

/// <summary>One column of the hub: every action it can ever offer, by key, in the order in which they are shown.</summary>
public sealed class HUBColumn : IEnumerable<HUBData>
{
    readonly OrderedDictionary<string, HUBData> actions = [];

    public HUBData this[string key] => actions[key];

    public void Add(string key, HUBData action) => actions.Add(key, action);

    /// <summary>Nothing is offered any more.</summary>
    public void ResetHUBButtons()
    {
        foreach (var action in this) action.Reset();
    }

    public IEnumerator<HUBData> GetEnumerator() => actions.Values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
