using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

/// <summary>
/// Makes its node a far planet that turns slowly. Chance decides whether it is there at all, its size and colour, and whether
/// it has a ring or moons; without <see cref="random_Settings"/> the presets do.
/// </summary>
public sealed class SpinObject : Component, IAuthoredComponent
{
    public enum PlanetType { Random, Fire, Sand, Swamp, Cloud, Snow, CityNight, Water }

    const int ColourWithAtmosphere = 1;

    /// <summary>Canvas units from the middle to the rim, at size 1.</summary>
    public float radius = 8;

    /// <summary>Fire, water, sand, cloud, city, swamp and snow; a ring has the colour at the same place of its list.</summary>
    public List<SKColor> planetColors = [.. Theme.FarPlanets], ringColors = [.. Theme.FarPlanets], moonColors = [.. Theme.FarMoons];

    public bool random_Settings = true;
    public int preset_Size = 1, preset_Color = 1, preset_Moon1_Color = 1, preset_Moon2_Color = 1;
    public bool preset_Moon1, preset_Moon2, preset_Ring;

    /// <summary>How far each moon's path is bent out of its plane; the other speeds are drawn.</summary>
    public float speedYM1, speedXM2;

    /// <summary>Factors of all turns.</summary>
    public Vector2 delta = Vector2.One;

    public bool _alwaysEnabled;
    public PlanetType Planet_Type;

    float speedX, speedXM1, speedYM2, speedCloudX;

    public FarPlanet Model { get; } = new();

    public static float ChangeSize(int t) => t switch { >= 1 and <= 3 => .5f, >= 4 and <= 8 => 1, 9 or 10 => 2, _ => 0 };

    public static float changeAtmosphere(string t) => t switch { "0.5" => 1.3f, "1" => 2.6f, "2" => 5, _ => 0 };

    public void ChangeType()
    {
        int? index = Planet_Type switch
        {
            PlanetType.Fire => 0,
            PlanetType.Water => 1,
            PlanetType.Sand => 2,
            PlanetType.Cloud => 3,
            PlanetType.CityNight => 4,
            PlanetType.Swamp => 5,
            PlanetType.Snow => 6,
            _ => null,
        };
        if (index != null) Model.Colour = planetColors[index.Value];
    }

    protected override void OnCreate()
    {
        if (!_alwaysEnabled && Chance() > .7f)
        {
            Owner.Active = false;
            return;
        }
        Model.GlobeSize = ChangeSize(random_Settings ? World.Sparkle.Int(1, 11) : preset_Size);
        Model.HasRing = (Chance() > .9f && random_Settings) || preset_Ring;
        if (!Model.HasRing)
        {
            Model.Moon1 = Moon(distance: 2, preset_Moon1, preset_Moon1_Color);
            Model.Moon2 = Moon(distance: 4, preset_Moon2, preset_Moon2_Color);
        }
        Model.Radius = radius;
        Owner.AddChild(Model.At(0, 0, 0, 0));
    }

    protected override void OnBegin()
    {
        speedX = Speed();
        speedXM1 = Speed();
        speedYM2 = Speed();
        speedCloudX = Speed();
        var myColor = random_Settings ? World.Sparkle.Int(0, planetColors.Count) : preset_Color;
        (Model.Colour, Model.RingColour) = (planetColors[myColor], ringColors[myColor]);
        ChangeType();
        if (myColor == ColourWithAtmosphere)
            Model.AtmosphereRange = changeAtmosphere(Model.GlobeSize.ToString(CultureInfo.InvariantCulture));

        float Speed() => World.Sparkle.Float(.2f, .5f);
    }

    protected override void OnFixedStep()
    {
        Model.Moon1?.Turn(new(0, -delta.Y * speedYM1, delta.X * speedXM1));
        Model.Moon2?.Turn(new(delta.X * speedXM2, -delta.Y * speedYM2, 0));
        Model.GlobeTurn = (Model.GlobeTurn - .5f * delta.X * speedX) % 360;
        Model.RingTurn = (Model.RingTurn - .5f * delta.X * speedCloudX) % 360;
    }

    float Chance() => World.Sparkle.Float(0, 1);

    FarMoon? Moon(float distance, bool preset, int presetColour) => (Chance() > .8f && random_Settings) || preset
        ? new(distance * Model.GlobeSize, .8f * Model.GlobeSize, moonColors[random_Settings ? World.Sparkle.Int(0, 3) : presetColour])
        : null;
}
