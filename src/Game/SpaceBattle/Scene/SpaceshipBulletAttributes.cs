using Engine.Audio;
using Engine.Content;
using Engine.Drawing;
using SkiaSharp;

namespace Orvane.SpaceBattle;

/// <summary>One kind of volley: what is fired, how many, and how fast. It only shows a command, and decides nothing.</summary>
public sealed record SpaceshipBulletAttributes
{
    public const string Folder = "SpaceBattle/Volleys";

    public ShotDef? Prefab { get; set; }

    /// <summary>Shots in a cartridge, and cartridges in a volley.</summary>
    public int Ammo { get; set; } = 1;
    public int Cartridge { get; set; } = 1;

    /// <summary>Seconds between shots, and on top of that once the first cartridge is empty.</summary>
    public float Delay { get; set; }
    public float ReloadTime { get; set; }

    /// <summary>Seconds until a shot that meets nothing is gone.</summary>
    public float DestroyTime { get; set; } = 3;

    /// <summary>About how long the whole volley takes.</summary>
    public float TimeToEnd { get; set; } = 1;

    /// <summary>Canvas units a second.</summary>
    public float Speed { get; set; } = 200;

    /// <summary>How far from the gun a shot may begin.</summary>
    public float Spread { get; set; } = 1;

    /// <summary>Factors on the size of a shot: at its tail and at its tip.</summary>
    public float WidthStart { get; set; } = 1;
    public float WidthEnd { get; set; } = 1;

    public float HitChance { get; set; } = .75f;

    /// <summary>How hard a hit shakes the view, and for how many seconds.</summary>
    public float ImpactForce { get; set; } = .2f;
    public float ImpactDuration { get; set; } = .3f;

    public static SpaceshipBulletAttributes Load(string name) => Read(ContentFolder.Shipped.Find($"{Folder}/{name}")!);

    /// <summary>When each shot leaves, from the start of the volley. After the first reload every shot waits for one.</summary>
    public IEnumerable<float> ShotTimes() =>
        Enumerable.Range(0, Ammo * Cartridge).Select(shot => shot * Delay + Math.Max(0, shot - Ammo + 1) * ReloadTime);

    internal static SpaceshipBulletAttributes Read(ContentFile file) => AuthoredFields.Read<SpaceshipBulletAttributes>(file.ReadXml());
}

/// <summary>How a shot gets to where it belongs. A repair stays on its own ship.</summary>
public enum ShotKind { Bullet, Missile, Ray, Repair }

/// <summary>What one shot looks like. Pictures point to the right.</summary>
public sealed class ShotDef
{
    public ShotKind kind;
    [Id<PictureIds>] public string picture = "";
    public float scale = .2f;
    public SKColor? colour;

    /// <summary>Particles that go with it: a missile's smoke, the sparks of a repair.</summary>
    [Id<ParticleIds>] public string effect = "";

    [Id<SoundIds>] public string sound = "";
}

/// <summary>The names of volleys.</summary>
public sealed class VolleyIds : IdKind
{
    public override string Noun => "volley";
    public override string Home => SpaceshipBulletAttributes.Folder;

    public override IEnumerable<string> All(ContentFolder content) => PathsBelow(content, SpaceshipBulletAttributes.Folder);
}
