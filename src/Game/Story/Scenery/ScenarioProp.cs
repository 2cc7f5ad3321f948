using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;

namespace Orvane.Scenario;

/// <summary>A detail that may be there or not, in one of several looks or with a little animation.</summary>
public sealed class ScenarioProp : PropBase, IAuthoredComponent
{
    /// <summary>Somebody else decides whether it is shown.</summary>
    public bool _dependent;

    ScenarioAnimation? animation;
    SceneObject[] looks = [];
    Sequence? playing;

    /// <summary>Rolls anew whether it is there.</summary>
    public void CheckProb()
    {
        if (_dependent || Owner.Parent is { ActiveInTree: false }) return;
        Reset();
        Owner.Active = IsLucky;
        if (!Owner.Active) return;

        if (animation != null)
        {
            if (Waits) CallLater(PlayProp, NextWait);
            else if (animation.Owner.ActiveInTree) playing = animation.Run(animation.PlayAnimation());
        }
        else if (looks.Length > 0)
        {
            foreach (var look in looks.Skip(1)) look.Active = false;
            World.Sparkle.Pick(looks).Active = true;
        }
    }

    protected override void OnCreate()
    {
        animation = Owner.Get<ScenarioAnimation>();
        looks = [.. Owner.GetAllBelow<SceneObject>(inactiveToo: true)];       // itself first: then it shows none of them
    }

    protected override void OnDeactivated() => Reset();

    void PlayProp()
    {
        playing = animation!.Run(animation.PlayAnimation());
        CallLater(PlayProp, NextWait);
    }

    void Reset()
    {
        CancelCall(PlayProp);
        playing?.Stop();
        if (animation != null && Owner is PictureNode picture) picture.Picture = null;
    }
}
