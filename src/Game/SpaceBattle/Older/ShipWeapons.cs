/*
 * Fires the volleys of both ships in the ship-power battle. A subclass picks a bullet preset in
 * OpenFire, StartVolley loads it into Volley and sets Attack, and OnFrame then fires shot by shot
 * until the cartridges are spent. Enhance_Fire has to come before OpenFire, which reads the flag
 * to choose missiles over lasers. The seconds that OpenFire returns are for the caller; the volley
 * itself ends by its own counts.
 */
using System.Numerics;
using Engine.Scene;

namespace Orvane.SpaceBattle;

/// <summary>The guns of a ship in the ship-power battle. They fire by themselves, from presets, and only for show.</summary>
public abstract class ShipWeapons(SpaceshipScene ship) : Component
{
    /// <summary>
    /// Both go on falling below 0 while the guns rest, so a volley after a long enough pause starts
    /// without delay.
    /// </summary>
    float reloadLeft, delayLeft;
    /// <summary>
    /// The shots fired from the current cartridge, which also number the bullets, and the
    /// cartridges already emptied.
    /// </summary>
    int shots, cartridges;

    /// <summary>What the last preset has set.</summary>
    public SpaceshipBulletAttributes Volley { get; protected set; } = new();

    public bool Attack { get; private set; }
    public bool EnhancedFire { get; private set; }

    protected SpaceshipScene Ship => ship;

    public void Enhance_Shield() => ship.BuffShield();

    public void Activate_Shield() => ship.ShieldBlock = true;

    public void Hit_Shield() => ship.HitShield();

    public void Enhance_Fire() => EnhancedFire = true;

    /// <summary>
    /// A volley under way keeps its bullets, because the preset has already been copied to Volley.
    /// </summary>
    public void Reset_Ship() => EnhancedFire = ship.ShieldBlock = false;

    /// <summary>Answers about how many seconds the volley takes.</summary>
    public abstract float OpenFire();

    public abstract void Change_Preset();

    /// <summary>The values that every preset sets. Those that a preset doesn't name stay as they were.</summary>
    protected SpaceshipBulletAttributes Preset(string look, float lifetime, int count, float speed, float delay,
        (float Start, float End) width, (float Force, float Seconds) shake) => Volley with
        {
            Prefab = SpaceshipBulletAttributes.Load(look).Prefab,
            DestroyTime = lifetime,
            Ammo = count,
            Speed = speed,
            Delay = delay,
            WidthStart = width.Start,
            WidthEnd = width.End,
            ImpactForce = shake.Force,
            ImpactDuration = shake.Seconds,
            ReloadTime = .2f,
            Cartridge = 1,
        };

    /// <summary>
    /// Twenty shots 0.05 seconds apart take about a second; TimeToEnd allows 2.5.
    /// </summary>
    protected SpaceshipBulletAttributes Lasers(string look, float spread) =>
        Preset(look, 3, 20, 500, .05f, (1, .8f), (.2f, .3f)) with { Spread = spread, HitChance = 1, TimeToEnd = 2.5f };

    /// <summary>
    /// With no delay, the five missiles leave on successive frames, since OnFrame fires at most one
    /// a frame.
    /// </summary>
    protected SpaceshipBulletAttributes Missiles() => Preset("Missiles", 10, 5, 300, 0, (1, 1), (.7f, .5f)) with { TimeToEnd = 2 };

    /// <summary>During a volley it changes the preset, and counts on.</summary>
    protected float StartVolley()
    {
        // Comes first, so that the TimeToEnd returned below is that of the new preset.
        Change_Preset();
        Attack = true;
        CameraEnemyShake.shakeAmount = 0;
        return Volley.TimeToEnd;
    }

    /// <summary>
    /// Loads the preset at the start, so Volley is filled before anyone opens fire.
    /// </summary>
    protected override void OnBegin() => Change_Preset();

    protected override void OnFrame()
    {
        reloadLeft -= World.Clock.FrameTime;
        delayLeft -= World.Clock.FrameTime;
        if (!Attack || reloadLeft >= 0) return;
        // An empty cartridge is counted on the frame after its last shot: with Ammo 20, shots 0 to
        // 19 are fired, and the next pass gets here. ReloadTime then holds back the next
        // cartridge, or a new volley that follows too soon.
        if (shots >= Volley.Ammo) (reloadLeft, cartridges, shots) = (Volley.ReloadTime, cartridges + 1, 0);
        else if (delayLeft < 0)
        {
            // The target's shield is read for each shot, so raising it during a volley affects the
            // shots still to come.
            ship.Fire(Volley, shots++, ship.Target.ShieldBlock);
            delayLeft = Volley.Delay;
        }
        if (cartridges >= Volley.Cartridge) (Attack, cartridges, shots) = (false, 0, 0);
    }

    /// <summary>
    /// Disabling the guns drops the rest of the volley, so it doesn't resume when they are enabled
    /// again.
    /// </summary>
    protected override void OnDeactivated() => (Attack, cartridges, shots) = (false, 0, 0);
}

/// <summary>The party's guns.</summary>
public sealed class Player_Weapons(SpaceshipScene ship) : ShipWeapons(ship)
{
    public enum BulletType { Custom, Type_01, Special, Laser, Type_04, Missile }

    /// <summary>
    /// OpenFire and OpenFireSpecial overwrite this; a value set by hand takes effect at the next
    /// Change_Preset.
    /// </summary>
    public BulletType bullet_PreSet = BulletType.Laser;

    public Vector3 FindEnemy() => Ship.Target.Model.Heart;

    public override float OpenFire() => Fire(EnhancedFire ? BulletType.Missile : BulletType.Laser);

    public float OpenFireSpecial() => Fire(BulletType.Special);

    /// <summary>
    /// Custom keeps the Volley as it is. Values that a preset leaves out come from the one before:
    /// Missile after Laser keeps a Spread of 2 and a HitChance of 1.
    /// </summary>
    public override void Change_Preset() => Volley = bullet_PreSet switch
    {
        BulletType.Type_01 => Preset("Laser", 3, 3, 300, .1f, (1, 1), (.2f, .3f)) with { Spread = 1, HitChance = .75f },
        BulletType.Special => Preset("Doomsday", 3, 1, 0, .001f, (.1f, 0), (0, .3f)) with { Spread = 0, HitChance = 1, TimeToEnd = 5 },
        BulletType.Laser => Lasers("Laser", spread: 2),
        BulletType.Type_04 => Preset("Laser", 10, 1, 100, .1f, (4, 4), (10, 5)),
        BulletType.Missile => Missiles(),
        _ => Volley,
    };

    float Fire(BulletType preset)
    {
        bullet_PreSet = preset;
        return StartVolley();
    }
}

/// <summary>The other ship's guns, which also choose its model.</summary>
public sealed class Enemy_Weapons(SpaceshipScene ship) : ShipWeapons(ship)
{
    public enum bulletType { Custom, Laser, Type_02, Type_03, Type_SimianD4, Type_SimianD6, Type_SimianD8, Missile }

    /// <summary>
    /// The order counts: Change_Enemy uses the names of all values up to Pirate_D12 as model names,
    /// so a new value placed among them needs a model of its own name.
    /// </summary>
    public enum enemyType
    {
        Pirate_D4, Pirate_D6, Pirate_D8, Pirate_D10, Pirate_D12,
        Ginormus_D4, Ginormus_D6, Ginormus_D8, Ginormus_D10, Ginormus_D12, MilleniumBug,
    }

    public bulletType bullet_PreSet = bulletType.Laser;
    public enemyType enemy_PreSet;

    public Vector3 FindPlayer() => Ship.Target.Model.Heart;

    public override float OpenFire()
    {
        bullet_PreSet = EnhancedFire ? bulletType.Missile : bulletType.Laser;
        return StartVolley();
    }

    public override void Change_Preset() => Volley = bullet_PreSet switch
    {
        bulletType.Laser => Lasers("PirateLaser", spread: 4),
        bulletType.Type_02 => Burst("Shells", 1, (.5f, .3f)) with { Delay = .05f },
        bulletType.Type_03 =>
            Preset("Shells", 3, 15, 400, .08f, (1.5f, 1), (.1f, .35f)) with { Spread = .8f, HitChance = .85f, TimeToEnd = 1 },
        bulletType.Type_SimianD4 => Burst("Plasma", .2f, (.5f, .3f)),
        bulletType.Type_SimianD6 => Burst("Plasma", 1.3f, (.5f, .3f)),
        bulletType.Type_SimianD8 => Burst("Plasma", 1.3f, (.8f, .5f)),
        bulletType.Missile => Missiles(),
        _ => Volley,
    };

    public void Change_Enemy()
    {
        // A number outside the enum hides the model instead of loading one.
        if (!Enum.IsDefined(enemy_PreSet)) Ship.Model.Owner.Active = false;
        else Ship.Setup(enemy_PreSet switch
        {
            <= enemyType.Pirate_D12 => $"{enemy_PreSet}",
            enemyType.MilleniumBug => "Cocoon",
            _ => "Ginormus",
        }, SpaceshipDice.D4);
    }

    /// <summary>
    /// Eight shots 0.1 seconds apart take about 0.8 seconds, within the TimeToEnd of 1.
    /// </summary>
    SpaceshipBulletAttributes Burst(string look, float spread, (float, float) width) =>
        Preset(look, 3, 8, 500, .1f, width, (.2f, .3f)) with { Spread = spread, HitChance = .75f, TimeToEnd = 1 };
}
