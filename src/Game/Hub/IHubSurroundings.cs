namespace Orvane.Hub;

/// <summary>An area's share of what the hub sees when it looks around. Each is found by its class.</summary>
public interface IHubSurroundings
{
    /// <summary>The situation with what this area knows of the place put in.</summary>
    HubSituation Describe(HubSituation here);
}
