using System.Numerics;
using Engine.Scene;
using Engine.Time;

/// <summary>The little jump of a number or an icon that has just changed.</summary>
public static class Tweenmere
{
    /// <summary>Swings out by <paramref name="scaleBy"/> and settles at the size it had. Whatever moved the object before ends.</summary>
    public static Tween punchScale(SceneObject uiObject, Vector3 scaleBy, float time) => punchScale(uiObject, Vector3.One, scaleBy, time);

    public static Tween punchScale(SceneObject uiObject, Vector3 scale, Vector3 scaleBy, float time)
    {
        Tweens.Stop(uiObject);
        uiObject.Scale = scale;
        return uiObject.ScaleTo(scale + scaleBy, time).Eased(Eases.Punch);
    }
}
