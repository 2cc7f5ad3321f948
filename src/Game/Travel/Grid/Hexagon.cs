using Engine.Scene;

namespace Orvane.TravelSystem.Graph;

/// <summary>One cell of the grid. Terrain and scenery stand on it; nobody travels there.</summary>
public class Hexagon : Component
{
    public int ID { get; internal set; }

    /// <summary>Its corners, from the right one against the clock.</summary>
    public IReadOnlyList<int> NodeID { get; internal set; } = [];

    public virtual void OnAddDecorator(SceneObject decorator) { }
    public virtual void OnRemoveDecorator(SceneObject decorator) { }
}
