using Engine.Scene;

/// <summary>Marks something unfinished in a scene, so that the log reminds us.</summary>
public sealed class PlaceHolder : Component
{
    protected override void OnBegin() => Log.Warn("[PlaceHolder] " + Owner.Name);
}
