using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;

namespace Orvane.Scenario;

/// <summary>A row of pictures, one after the other: a blinking lamp, a cat that looks up.</summary>
public sealed class ScenarioAnimation : Component, IAuthoredComponent
{
    public bool _playOnActivation = true, _playOnce, _randomStartTime;

    /// <summary>Names of pictures.</summary>
    public List<string> _sprites = [];
    public float _fps = 1, _minRandomStartTime = 0.5f, _manRandomStartTime = 1.5f;

    PictureNode Shown => (PictureNode)Owner;
    float Rate => _fps == 0 ? 1 : _fps;

    public bool PlayOnce => _playOnce;

    /// <summary>Seconds from the first picture to the last.</summary>
    public float Lenght => _sprites.Count / Rate;

    public IEnumerator<Wait> PlayAnimation()
    {
        Shown.Opacity = 1;
        do
        {
            if (_randomStartTime) yield return Wait.Seconds(World.Sparkle.Float(_minRandomStartTime, _manRandomStartTime));
            foreach (var sprite in _sprites)
            {
                Shown.Picture = PictureLibrary.Shipped.Find(sprite);
                yield return Wait.Seconds(1 / Rate);
            }
        }
        while (!_playOnce);
        Shown.Opacity = 0;
    }

    protected override void OnActivated()
    {
        if (_playOnActivation) Run(PlayAnimation());
    }

    protected override void OnDeactivated() => StopSequences();
}
