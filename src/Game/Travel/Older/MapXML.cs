using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>Holds a layout on a scene object while an author's tool works on it.</summary>
public abstract class MapXML : Component
{
    public abstract object? Data { get; set; }

    /// <summary>The class of the record that it holds.</summary>
    public abstract Type DataType { get; }
}

/// <summary>Holds a star system, and refuses anything else.</summary>
public sealed class SpaceMapXML : MapXML
{
    public override object? Data { get; set => field = (SpaceModuleData?)value; }
    public override Type DataType => typeof(SpaceModuleData);
}

/// <summary>Holds a planet; anything else empties it.</summary>
public sealed class PlanetaryMapXML : MapXML
{
    public override object? Data { get; set => field = value as PlanetaryModuleData; }
    public override Type DataType => typeof(PlanetaryModuleData);
}
