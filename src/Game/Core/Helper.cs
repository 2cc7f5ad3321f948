using Engine.Scene;

/// <summary>Helpers for scene objects.</summary>
public static class Helper
{
    /// <summary>Puts a whole tree on a layer.</summary>
    public static void SetLayerRecursively(int newLayer, SceneObject transform)
    {
        transform.Layer = newLayer;
        foreach (var child in transform.Children) SetLayerRecursively(newLayer, child);
    }
}
