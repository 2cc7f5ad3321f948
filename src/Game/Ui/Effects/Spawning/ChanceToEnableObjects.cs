using Engine.Content;
using Engine.Scene;

/// <summary>Decides once whether its object is there. One that is called "WindManager" also blows in a direction of its own.</summary>
public sealed class ChanceToEnableObjects : Component, IAuthoredComponent
{
    /// <summary>In percent.</summary>
    public float chanceToPlay = 100;

    protected override void OnCreate()
    {
        if (Owner.Name == "WindManager") Owner.Rotation = new(0, World.Sparkle.Float(0, 360), 0);
        if (World.Sparkle.Float(0, 1) < chanceToPlay / 100) return;
        foreach (var item in Owner.GetAllBelow<SceneObject>().ToArray()) item.Active = false;
    }
}
