using Engine.Scene;

/// <summary>What scenes need now and then.</summary>
public static class Helper
{
    /// <summary>Shows a whole tree to other cameras.</summary>
    public static void SetLayerRecursively(int newLayer, SceneObject transform)
    {
        transform.Layer = newLayer;
        foreach (var child in transform.Children) SetLayerRecursively(newLayer, child);
    }
}
