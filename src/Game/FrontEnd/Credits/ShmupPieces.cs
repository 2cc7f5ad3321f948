using System.Globalization;
using System.Numerics;
using Engine.Audio;
using Engine.Physics;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

/// <summary>Something that flies in the credits' shoot-them-up, and knows what it touches by the other's tag.</summary>
public abstract class ShmupPiece : Component
{
    protected ShmupArea Area => Owner.GetAbove<ShmupArea>()!;

    protected override void OnCreate() => Owner.Get<Collider>()!.Entered.Add(other => OnContact(other.Owner));

    /// <summary>Ships settle a contact for both sides: a shot that destroyed itself first would never be noticed.</summary>
    protected virtual void OnContact(SceneObject other) { }

    protected void Rise(float speed) => Owner.Position += new Vector3(0, speed * World.Clock.FrameTime, 0);
}

/// <summary>The player's ship. It can't lose: a hit only shakes it.</summary>
public sealed class SHMUP_Player : ShmupPiece
{
    const float Speed = 110, Reload = .2f, ShakeSeconds = .2f, HalfWidth = 17;

    static readonly Vector3 bulletEmitter = new(0, 20, 0), shake = new(10, 10, 0);

    float bulletTimer = 1;

    /// <summary>A step that would take a wing out of the area is dropped whole.</summary>
    public void Move(float x, float y)
    {
        var next = Owner.Position + new Vector3(x, y, 0) * Speed * World.Clock.FrameTime;
        if (Area.Holds(next with { X = Math.Abs(next.X) + HalfWidth })) Owner.Position = next;
    }

    public void ShowExplosion() => Area.Explode(Owner.Position);

    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        bulletTimer -= World.Clock.FrameTime;
        if ((input.PointerWentDown || input.IsPointerDown) && bulletTimer <= 0)
        {
            Area.LaunchPlayerShot(Owner.Position + bulletEmitter);
            World.Get<Sounds>().Play("Enemies Generic Single Shot Hit");
            bulletTimer = Reload;
        }
        Move(Math.Sign(input.Horizontal + (input.IsDown(Key.D) ? 1 : 0) - (input.IsDown(Key.A) ? 1 : 0)), 0);
    }

    /// <summary>Only the picture shakes, so that steering goes on meanwhile.</summary>
    protected override void OnContact(SceneObject other)
    {
        if (other.Tag is not (ShmupArea.Enemy or ShmupArea.EnemyShot)) return;
        Owner.Children[0].MoveTo(shake, ShakeSeconds).From(Vector3.Zero).Eased(Eases.Shake);
        if (other.Tag == ShmupArea.EnemyShot) other.Destroy();
    }
}

/// <summary>A shot on its way up.</summary>
public sealed class PlayerBullet : ShmupPiece
{
    const float Speed = 200;

    protected override void OnFrame()
    {
        Rise(Speed);
        if (!Area.Holds(Owner.Position)) Owner.Destroy();
    }
}

/// <summary>A shot on its way down.</summary>
public sealed class EnemyBullet : ShmupPiece
{
    const float Speed = 90;

    protected override void OnFrame()
    {
        Rise(-Speed);
        if (Owner.Position.Y < ShmupArea.Abyss) Owner.Destroy();
    }
}

/// <summary>A pirate that comes down and shoots. Ramming it counts like a hit.</summary>
public sealed class EnemyControl : ShmupPiece
{
    const float FirstShot = .5f, Reload = 2.5f;

    static readonly Vector3 EnemyGun = new(0, -22, 0);

    float speed = 34;

    public void EnemyShoot()
    {
        Area.LaunchEnemyShot(Owner.Position + EnemyGun);
        NextShoot();
    }

    public void NextShoot() => CallLater(EnemyShoot, World.Sparkle.Float(Reload - 1, Reload + 1));

    public void ShowExplosion()
    {
        World.Get<Sounds>().Play("Enemies Boss Bomb Hit");
        Area.Explode(Owner.Position);
    }

    protected override void OnBegin()
    {
        speed += World.Sparkle.Float(-5, 5);
        CallLater(EnemyShoot, FirstShot);
    }

    protected override void OnFrame()
    {
        Rise(-speed);
        if (Owner.Position.Y < ShmupArea.Abyss) Owner.Destroy();
    }

    protected override void OnContact(SceneObject other)
    {
        if (other.Tag is not (ShmupArea.Player or ShmupArea.PlayerShot)) return;
        if (other.Tag == ShmupArea.PlayerShot) other.Destroy();
        ShowExplosion();
        Owner.GetAbove<ScoreCount>()!.Count();
        Owner.Destroy();
    }
}

/// <summary>Sends enemies in along the upper edge, until the counter leaves its corner.</summary>
public sealed class EnemySpawner : Component
{
    /// <summary>The distance from the sides at which an enemy is seen whole, and the player's shots reach it.</summary>
    const float Inset = 12;

    /// <summary>The longest time between two enemies, in seconds. The shortest is 1.</summary>
    public float MaxSpawnRate { get; init; }

    public required SceneObject Score { get; init; }

    public void SpawnEnemy()
    {
        var area = Owner.GetAbove<ShmupArea>()!;
        var reach = area.Width / 2 - Inset;
        area.LaunchEnemy(World.Sparkle.Float(-reach, reach));
        if (Score.Position.Y <= ShmupArea.CounterRest) NextEnemySpawn();
    }

    public void NextEnemySpawn() => CallLater(SpawnEnemy, World.Sparkle.Float(1, Math.Max(1, MaxSpawnRate)));

    protected override void OnBegin() => CallLater(SpawnEnemy, MaxSpawnRate);
}

/// <summary>Counts the enemies that were destroyed.</summary>
public sealed class ScoreCount(Label score) : Component
{
    public int Score { get; private set; }

    public void Count() => score.Text = UiText.Plain((++Score).ToString(CultureInfo.InvariantCulture));
}
