using System.Numerics;
using Engine.Scene;
using Orvane.TravelSystem.Graph;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.TravelSystem;

/// <summary>What makes the map scene of one travel mode differ from the others.</summary>
public sealed record TravelSetup
{
    /// <summary>What is left of a step forward: 1 from straight above.</summary>
    public required float Tilt { get; init; }

    public required Func<Node> NewNode { get; init; }
    public Func<NodeConnection> NewConnection { get; init; } = () => new NodeConnection();

    /// <summary>Moves the party. Its object also gets the ship and the sound.</summary>
    public required HexAgent Agent { get; init; }

    /// <summary>While it is disabled, no node takes a click.</summary>
    public required Component Ship { get; init; }

    public required string TravelSound { get; init; }

    /// <summary>The landing panel, where there is one.</summary>
    public PlanetLand? PlanetLand { get; init; }

    /// <summary>The way from a place to the tip of its mission marker, in canvas units at the widest zoom, with y upwards.</summary>
    public Vector2 MarkerOffset { get; init; } = new(0, 20);

    /// <summary>On a large map the places shrink less than the ways between them. Not where they stand on tiles.</summary>
    public bool KeepsPlaces { get; init; }

    /// <summary>Loaded when the mode is started with nothing to show.</summary>
    public string DefaultModule { get; init; } = "";

    /// <summary>A map that is asked for is laid anew, also when it lies there already.</summary>
    public bool AlwaysCreateModule { get; init; }
}
