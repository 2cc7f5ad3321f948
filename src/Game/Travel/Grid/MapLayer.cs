namespace Orvane.TravelSystem;

/// <summary>What lies above what on a map. Within one layer the nearer thing covers the farther.</summary>
public enum MapLayer
{
    Sky = -50,
    Ground = -40,
    Lines = -30,
    Rings = -20,
    Things = 0,
    Routes = 10,
    Ships = 20,
    Names = 25,
    Markers = 30,
    Panels = 40,
}
