using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;

/// <summary>Shows a few pictures in turn, from the first whenever it is switched on: a hologram that flickers.</summary>
public sealed class HologramSprite : Component, IAuthoredComponent
{
    [Id<PictureIds>] public List<string> _sprites = [];

    /// <summary>Seconds for each.</summary>
    public float _duration = 0.25f;

    protected override void OnActivated() => Run(Cycle());

    protected override void OnDeactivated() => StopSequences();

    IEnumerator<Wait> Cycle()
    {
        for (var index = 0; _sprites.Count > 0; index = (index + 1) % _sprites.Count)
        {
            ((PictureNode)Owner).Picture = PictureLibrary.Shipped.Need(_sprites[index]);
            yield return Wait.Seconds(_duration);
        }
    }
}
