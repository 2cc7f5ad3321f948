using Engine.Content;
using Engine.Scene;
using Engine.Ui;

/// <summary>For trying out a scene: logs the name of an object tagged "Player" on which the pointer is let go.</summary>
public sealed class CameraClick : Component, IAuthoredComponent
{
    protected override void OnFrame()
    {
        if (World.Get<Input>().PointerWentUp && World.Get<Pointer>().Over is { Tag: "Player" } hit) Log.Info(hit.Name);
    }
}
