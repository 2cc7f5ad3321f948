using System.Collections.Concurrent;
using Engine.Drawing;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>Ships as they look under way.</summary>
public static class ShipPictures
{
    /// <summary>The name of every flame's group. It stretches from its engine.</summary>
    public const string Flame = "flame";

    /// <summary>The group of a name on the hull. Nobody could read it in a mirror.</summary>
    public const string Lettering = "lettering";

    const float FlameScale = .6f;

    static readonly SKColor theirFlame = new(0xffff8a5a);
    static readonly ConcurrentDictionary<Picture, Picture> burning = new(ReferenceEqualityComparer.Instance);

    /// <summary>The party's ship as it is now; without a campaign, as every campaign begins.</summary>
    public static Picture OfParty() => OfParty(GameManager.Instance.SlotData?.CampaignData.SpaceshipDice ?? default);

    /// <summary>The party's ship, which grows with its die.</summary>
    public static Picture OfParty(SpaceshipDice dice) => PictureLibrary.Shipped.Need("ships/hero-" + dice switch
    {
        SpaceshipDice.D6 => 2,
        SpaceshipDice.D8 => 3,
        SpaceshipDice.D10 => 4,
        SpaceshipDice.D12 => 5,
        SpaceshipDice.D20 => 6,
        SpaceshipDice.D30 or SpaceshipDice.D100 => 7,
        _ => 1,
    });

    /// <summary>
    /// The party's ship with what a map takes of it. A grown one is seen to be larger, but only by half of what it has really grown:
    /// beside the places it stays a small thing.
    /// </summary>
    /// <param name="size">Of the largest one, in canvas units: the mean of its length and its height.</param>
    public static (Picture Ship, float Scale) OfPartyOnMap(float size)
    {
        const float Largest = 374;
        var ship = OfParty();
        var hull = SolidAreas.Of(ship);
        return (ship, size / MathF.Sqrt(Largest * MathF.Sqrt(hull.Width * hull.Height)));
    }

    /// <summary>Our ships are drawn flying to the right, all others to the left.</summary>
    public static bool FacesLeft(Picture ship) => ship.Anchors.TryGetValue("engine-1", out var engine) && engine.X > ship.Size.Width / 2;

    /// <summary>The same ship with a flame behind each engine.</summary>
    public static Picture Burning(Picture ship) => burning.GetOrAdd(ship, _ =>
    {
        var flame = PictureLibrary.Shipped.Need("ships/effects/flame");
        if (FacesLeft(ship)) flame = flame.With("glow", theirFlame);
        var flames = ship.Anchors.Where(anchor => anchor.Key.StartsWith("engine-", StringComparison.Ordinal))
            .Select(engine => new Group([flame.HungBy("root")], engine.Value, FlameScale, FacesLeft(ship) ? 180 : 0, Flame));
        return ship with { Shapes = [.. flames, .. ship.Shapes] };
    });
}
