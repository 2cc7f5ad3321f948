using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>The planet outside the window of the bridge: the one that the ship is at, as large as the painted one.</summary>
public sealed class OrbitedPlanet : Component, IAuthoredComponent
{
    ModuleGate? shown;

    protected override void OnFrame()
    {
        if (HUBManager.OrbitedGate is not { NextModule: PlanetaryModuleGenerator } gate || gate == shown) return;
        shown = gate;
        var (window, map) = ((PictureNode)Owner, SpaceTravelManager.Instance.HexGenerator);
        if (map.FindTemplate(gate.GetActivatedPrefab())?.Sample.GetBelow<PictureNode>()?.Picture is not { } planet) return;
        window.Picture = planet;
        window.Height = window.Width * planet.Size.Height / planet.Size.Width;
    }
}
