using Engine.Time;
using Engine.Ui;

/// <summary>One number of the material of a node, as something that can be tweened.</summary>
public sealed record TweenParams(Node Sprite, string PropertyName)
{
    public Tween To(float value, float seconds) => Tweens.Change(Sprite, PropertyName,
        () => Sprite.Material?.Number(PropertyName) ?? 0, now => Sprite.Material?.Set(PropertyName, now), value, seconds);
}
