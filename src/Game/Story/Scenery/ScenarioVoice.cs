using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.Scenario;

/// <summary>A thing that can speak. Meanwhile its mouth is open, and a <see cref="ShakeImage"/> on the same object is on.</summary>
public sealed class ScenarioVoice : Component, IAuthoredComponent
{
    public ChatTarget speaker;

    protected override void OnFrame()
    {
        var pose = ((PictureNode)Owner).View.Pose;
        var speaks = ChatManager.Instance.Speaker == speaker;
        pose["mouth"].Shown = !speaks;
        pose["talk"].Shown = speaks;
        if (Owner.Get<ShakeImage>() is { } shaking) shaking.Enabled = speaks;
    }
}
