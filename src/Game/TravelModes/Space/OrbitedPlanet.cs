using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>The planet outside the window of the bridge, as large as the painted one: the one that the ship is at, or nearest to.</summary>
public sealed class OrbitedPlanet : Component, IAuthoredComponent
{
    ModuleGate? shown;

    static SpaceTravelManager Space => SpaceTravelManager.Instance;

    /// <summary>A duel can begin on the way, in a system where the ship hasn't been at any planet yet.</summary>
    static ModuleGate? Nearest => Space.Gates
        .Where(gate => gate is { Alive: true, IsActive: true, NextModule: PlanetaryModuleGenerator })
        .MinBy(gate => Vector3.DistanceSquared(gate.Owner.WorldPosition, Space.ShipAgent.Owner.WorldPosition));

    protected override void OnFrame()
    {
        var gate = HUBManager.OrbitedGate is { NextModule: PlanetaryModuleGenerator } orbited ? orbited : Nearest;
        if (gate == null || gate == shown) return;
        shown = gate;
        var window = (PictureNode)Owner;
        if (Space.HexGenerator.FindTemplate(gate.GetActivatedPrefab())?.Sample.GetBelow<PictureNode>()?.Picture is not { } planet) return;
        window.Picture = planet;
        window.Height = window.Width * planet.Size.Height / planet.Size.Width;
    }
}
