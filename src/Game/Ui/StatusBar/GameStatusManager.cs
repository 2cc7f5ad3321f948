using Orvane.Core;

/// <summary>The bar with credits, reputation and place.</summary>
public sealed class GameStatusManager : Unbuilt<GameStatusManager>
{
    /// <summary>Lets the number run to the party's reputation.</summary>
    public void UpdateReputation(int reputation) { }
}
