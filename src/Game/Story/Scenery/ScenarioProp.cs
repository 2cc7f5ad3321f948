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

    /// <summary>The path of the picture below it whose animation it plays; without one it plays that of its own picture.</summary>
    public string _enviromentAnimation = "";

    /// <summary>
    /// The paths of its looks. The first is never switched off. Without any, the first is the prop itself and the others
    /// are all that lies below it.
    /// </summary>
    public List<string> _props = [];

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
        animation = (_enviromentAnimation == "" ? Owner : Below(_enviromentAnimation))?.Get<ScenarioAnimation>();
        looks = [.. _props.Count == 0 ? Owner.GetAllBelow<SceneObject>(inactiveToo: true) : _props.Select(Below).OfType<SceneObject>()];
    }

    SceneObject? Below(string path)
    {
        var found = Owner.Find(path);
        if (found == null) Log.Error($"The prop \"{Owner.Name}\" holds nothing called \"{path}\".");
        return found;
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
