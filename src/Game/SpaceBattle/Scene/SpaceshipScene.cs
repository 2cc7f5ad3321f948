using System.Numerics;
using Engine.Audio;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>The particles of a hit on the hull, and of one on the shield.</summary>
public sealed record SpaceshipSceneFX(string HitFX, string HitFXShield);

/// <summary>The visible half of a duelling ship: it fires the volleys that commands wait for, and shows what happens to it.</summary>
public sealed class SpaceshipScene(string tag) : Component
{
    const float MissileFlight = 1.25f;

    SpaceshipBulletAttributes laser = null!, missile = null!, special = null!, repair = null!;
    SpaceshipModelScene? model;
    AlarmClock? clock;
    bool isWrecked;

    public SpaceshipModelScene Model => model ?? throw new InvalidOperationException($"No ship stands on the side {tag}.");
    public SpaceBattleScene Scene => Owner.GetAbove<SpaceBattleScene>()!;
    public SpaceshipScene Target => Scene.Side(IsPlayer ? SpaceBattleScene.EnemyTag : SpaceBattleScene.PlayerTag);
    public bool IsPlayer => tag == SpaceBattleScene.PlayerTag;

    /// <summary>What the next volley fires.</summary>
    public SpaceshipBulletAttributes? BulletAttributes { get; set; }

    /// <summary>Volleys that are fired at it now are stopped by the shield.</summary>
    public bool ShieldBlock { get; set; }

    public bool HasMissilesArmed { get; private set; }

    public UiText ShipName =>
        IsPlayer && StoryPrefs.GetString(StoryFlags.ShipName) is { Length: > 0 } given ? UiText.Plain(given) : Model.Def.name;

    public void Setup(string name, SpaceshipDice die)
    {
        RemoveSpaceship();
        var def = SpaceshipDef.Load(name, die);
        model = Owner.AddChild(new SceneLayer(name)).Add(new SpaceshipModelScene(def, die, IsPlayer ? 1 : -1));
        laser = SpaceshipBulletAttributes.Load(def.laser);
        missile = SpaceshipBulletAttributes.Load("Missiles");
        special = SpaceshipBulletAttributes.Load("Doomsday");
        repair = SpaceshipBulletAttributes.Load("Repair");
    }

    public void RemoveSpaceship()
    {
        StopSequences();
        model?.Owner.Destroy();
        (model, BulletAttributes) = (null, null);
        HasMissilesArmed = ShieldBlock = isWrecked = false;
        Owner.Position = default;
    }

    // ---------------------------------------------------------------- commands

    public void ResetAttributes()
    {
        (HasMissilesArmed, ShieldBlock) = (false, false);
        Model.ShowMissiles(false);
        Model.Shield.Lower();
    }

    public void BaseAttack()
    {
        BulletAttributes = HasMissilesArmed ? missile : laser;
        CameraEnemyShake.shakeAmount = 0;
    }

    public void BuffAttack()
    {
        HasMissilesArmed = true;
        Model.ShowMissiles(true);
        Play("Space Combat Arm");
    }

    public void Repair() => BulletAttributes = repair;

    public void SpecialAttack()
    {
        BulletAttributes = special;
        Play("Space Combat Hit Doomsday");
    }

    public void BuffShield()
    {
        Model.Shield.Raise();
        Play("Space Combat Shield");
    }

    public void HitShield() => Model.Shield.Flash();

    /// <summary>Brings out the doomsday device, which rings after that many seconds.</summary>
    public void WindClock(float seconds) =>
        clock = Scene.Shots.AddChild(new SceneLayer("alarm clock") { SortingOrder = 1 }).Add(new AlarmClock(this, seconds));

    /// <summary>The volley of the current command. It keeps its kind and its fate, whatever is chosen while it flies.</summary>
    public IEnumerator<Wait> ExecuteCommand()
    {
        var volley = BulletAttributes ??= laser;
        var blocked = Target.ShieldBlock;
        if (HasMissilesArmed) Play("Space Combat Hit Missile");
        var start = World.Clock.Time;
        foreach (var (shot, time) in volley.ShotTimes().Index())
        {
            var left = (float)(start + time - World.Clock.Time);
            if (left > .001f) yield return Wait.Seconds(left);
            if (!Fire(volley, shot % volley.Ammo, blocked)) yield break;
        }
        if (volley.Cartridge > 1) yield return Wait.Seconds(volley.ReloadTime);
        if (volley.Prefab?.kind == ShotKind.Missile) yield return Wait.Seconds(MissileFlight);
    }

    /// <summary>One shot. Answers whether there was one to fire.</summary>
    /// <param name="ammoCount">Its number within its cartridge.</param>
    /// <param name="blocked">The other ship's shield will stop it.</param>
    public bool Fire(SpaceshipBulletAttributes volley, int ammoCount, bool blocked)
    {
        if (volley.Prefab is not { } prefab)
        {
            Log.Error("Bullet Prefab is NULL");
            return false;
        }
        if (prefab.sound != "") Play(prefab.sound);
        if (prefab.kind == ShotKind.Repair)
        {
            Scene.Shots.Show(prefab.effect, Model.Somewhere());
            return true;
        }
        var spread = new Vector3(World.Sparkle.Float(-1, 1), World.Sparkle.Float(-1, 1), 0) * volley.Spread;
        var shot = Scene.Shots.AddChild(new SceneLayer($"{prefab.kind}") { Position = Model.SpawnerReference.WorldPosition + spread });
        ShotMovement movement = prefab.kind switch
        {
            ShotKind.Missile => new Missile_Movement(),
            ShotKind.Ray => new RayMovement(clock.IsAlive() ? clock.Owner : Model.SpawnerReference),
            _ => new Bullet_Movement(),
        };
        shot.Add(movement).Setup(volley, ammoCount, Target, blocked);
        Model.Recoil();
        return true;
    }

    // ---------------------------------------------------------------- what happens to the ship

    /// <summary>Once the enemy is wrecked, its view doesn't come to rest any more.</summary>
    public void Shake(float strength, float seconds)
    {
        if (IsPlayer) CameraPlayerShake.Start(seconds, strength);
        else CameraEnemyShake.Start(isWrecked ? 999 : seconds, isWrecked ? 1 : strength);
    }

    public void ShowHull(float share) => Model.ShowHull(share);

    public void ShowNumber(int change, SKColor colour) => Say(UiText.Number(change, "+0;-0;+0"), colour);

    /// <summary>A word that springs up over the ship. Those that come in a rush step aside for each other.</summary>
    public void Say(UiText words, SKColor colour)
    {
        var earlier = Scene.Words.Nodes.Count(other => other.Active && other.Tag == tag);
        foreach (var spent in Scene.Words.Nodes.Where(other => !other.Active).ToArray()) spent.Destroy();
        var label = new Label("", TextStyles.Strong(TextSize.Title).Centred) { Halo = Theme.Ink, Tag = tag }.At(0, 0, 170, 20);
        var place = new SKPoint(Math.Clamp(Model.Heart.X, -140, 140) + Model.Facing * 14 * (earlier % 4), 78 - 15 * (earlier % 4));
        Scene.Words.AddChild(label).Add<FeedbackText>().SetText(words.ToString(), colour, place, p_antecipation: true);
    }

    public void ShowCharging(int gain)
    {
        Say(new UiText("SPACE_BATTLE-CHARGED", gain), Theme.SkillPower);
        Scene.Shots.Show("duel/charging", Model.Heart);
    }

    public void ShowDischarge()
    {
        Say("SPACE_BATTLE-UNPLUGGED", Theme.Choice);
        Scene.Shots.Show("duel/discharge", Model.Heart);
        Play("Space Combat Discharge");
    }

    /// <summary>The doomsday device has hit it.</summary>
    public void ShowBlast()
    {
        Scene.Shots.Show("duel/blast", Model.Heart);
        Model.Flinch();
        Shake(1.4f, .5f);
        Play(ShipExplosion.Sound);
    }

    /// <summary>Its hull has reached 0: it lists, burns and crackles.</summary>
    public void Founder()
    {
        isWrecked = true;
        if (clock.IsAlive()) clock.Owner.Destroy();
        Model.Sink();
        Run(ShipExplosion.Crackle(this));
    }

    public void Explode() => Run(ShipExplosion.Burst(this));

    protected override void OnCreate() => Owner.Add<Component>(IsPlayer ? new CameraPlayerShake() : new CameraEnemyShake());

    void Play(string sound) => World.Get<Sounds>().Play(sound);
}
