using System.Collections.Concurrent;
using Engine.Audio;
using Engine.Content;
using Engine.Drawing;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>How a basic attack looks and sounds. Without a shot the fighter leaps at its target first.</summary>
public sealed class StrikeDef
{
    public const string ClassFolder = "Ground Combat/Classes/";

    static readonly ConcurrentDictionary<Classes, StrikeDef> ofClasses = new();

    [Id<SoundIds>] public string AttackSoundFX { get; set; } = "";
    [Id<SoundIds>] public string HitSoundFX { get; set; } = "";

    /// <summary>Seconds until the attack is heard and a shot leaves.</summary>
    public float AttackDelay { get; set; }

    /// <summary>Seconds from then until it hits.</summary>
    public float SoundHitDelay { get; set; } = .25f;

    /// <summary>How high it leaps, and how far before its target it lands, in units of the canvas.</summary>
    public float leap = 10, reach = 2;

    public ShotDef? shot;

    public static StrikeDef Of(Classes trade) => ofClasses.GetOrAdd(trade,
        _ => ContentFolder.Shipped.Find(ClassFolder + trade) is { } file ? AuthoredFields.Read<StrikeDef>(file.ReadXml()) : new());
}

/// <summary>What flies from the anchor "muzzle" of a fighter to its target.</summary>
public sealed class ShotDef
{
    /// <summary>Drawn flying to the right, around its middle.</summary>
    [Id<PictureIds>] public required string picture;

    /// <summary>The colour in place of the picture's own.</summary>
    public SKColor colour;

    /// <summary>How many fly, one after the other. Only the first one does harm.</summary>
    public int count = 1;
    public float interval = .06f;

    /// <summary>
    /// How high above the straight line it flies, and how many degrees it tumbles on the way;
    /// without any it points ahead.
    /// </summary>
    public float arc, spin;

    /// <summary>Its size on arrival, as a multiple of that at the start.</summary>
    public float growth = 1;

    /// <summary>The colour of the streak behind it and of the flash at the muzzle; without one there is neither.</summary>
    public SKColor trail;

    /// <summary>The part of the whole way that the streak covers.</summary>
    public float trailLength = .3f;

    /// <summary>Above 0 the streak is no light but a liquid, so many units thick.</summary>
    public float pours;

    /// <summary>Coloured once, so that all shots of a kind share their texture.</summary>
    public Picture Picture => field ??= colour.Alpha == 0
        ? PictureLibrary.Shipped.Need(picture)
        : PictureLibrary.Shipped.Need(picture).With("colour", colour);
}
