using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

namespace Orvane.SpaceTravel;

/// <summary>Which loading screen a map gets, and what is seen on it.</summary>
/// <param name="Model">The path of the map object that shows the planet, such as "ALPHA_SYSTEM/TANTON".</param>
/// <param name="Fallback">Shown where there is no such object.</param>
public sealed record LoadingParameters(int Index, string Model = "", string Fallback = "")
{
    /// <summary>The key of the name of where the party is going.</summary>
    public string Destination { get; init; } = "";

    /// <summary>The id of the place that is seen instead of the stars.</summary>
    public string Scenery { get; init; } = "";
}

/// <summary>What moves on a loading screen. The map opens when it is laid and this has played out, whichever is later.</summary>
public abstract class LoadModuleAnimation(string captionKey) : Node("loading animation")
{
    protected const float ShipScale = .24f;

    Action? callback;

    /// <summary>The words before the name of the destination.</summary>
    public string CaptionKey => captionKey;
    public string Destination { get; private set; } = "";

    /// <summary>What the game master says in the place of a tip.</summary>
    public virtual UiText? Advice => null;

    /// <summary>Ships come from outside and planets grow over the edge.</summary>
    public override float Overhang => 1000;

    /// <summary>It has no end of its own to be waited for.</summary>
    protected virtual bool NoAnimation => false;

    public void InitializeLoading(LoadingParameters parameters, Action call)
    {
        callback = call;
        Destination = parameters.Destination;
        OnInitializeLoading(parameters);
        if (NoAnimation) OnEndAnimation();
    }

    protected abstract void OnInitializeLoading(LoadingParameters parameters);

    /// <summary>Only the first call counts.</summary>
    protected void OnEndAnimation()
    {
        var call = callback;
        callback = null;
        call?.Invoke();
    }

    /// <summary>The party's ship with its engines burning, rocking a little.</summary>
    protected Node AddShip(float x, float y)
    {
        var ship = new PictureNode(ShipPictures.Burning(ShipPictures.OfParty()), ShipScale) { Angle = -6 };
        var flames = ship.View.Pose[ShipPictures.Flame];
        Tweens.Change(ship, "flames", () => .9f, length => flames.Transform = LimbTransform.None with { ScaleX = length }, 1.2f, .09f)
            .ThereAndBack().Repeat();
        ship.MoveBy(new(0, 4, 0), .9f).Eased(Eases.InOutSine).ThereAndBack().Repeat();
        return AddChild(new Carrier(ship)).At(x, y);
    }

    /// <summary>A picture of that width, whatever its own size.</summary>
    protected PictureNode AddPicture(Picture? picture, float x, float y, float width) =>
        AddChild(picture == null ? new PictureNode() : new PictureNode(picture, width / picture.Size.Width)).At(x, y);

    /// <summary>What a planet looks like from space.</summary>
    protected Picture? PlanetOf(LoadingParameters parameters)
    {
        var library = World.Get<ModuleLibrary>();
        return (library.Template(parameters.Model) ?? library.Template(parameters.Fallback))?.Sample.GetBelow<PictureNode>()?.Picture;
    }

    /// <summary>Takes a ship or a figure along, so that its own rocking goes on meanwhile.</summary>
    protected sealed class Carrier : Node
    {
        public Carrier(params Node[] load)
        {
            foreach (var piece in load) AddChild(piece);
        }

        public override float Overhang => 200;
    }
}
