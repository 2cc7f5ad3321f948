using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>The sky in which duels are fought, with one ship on each side. While it is shown it takes the place of the table.</summary>
public sealed class SpaceBattleScene : Component
{
    public const string PlayerTag = "PlayerShip", EnemyTag = "EnemyShip";

    /// <summary>The planet's rim lies just above the commands.</summary>
    const float SkyRaised = 20, PlanetRaised = 52;

    /// <summary>The share of the ships' shaking that reaches the sky behind them.</summary>
    const float SkyShake = .35f;

    /// <summary>Ships are far away: a shake of strength 1 moves them, and the monitors with ours, by only this many units.</summary>
    const float ShakeUnit = 6;

    /// <summary>Then the picture closes, just before the result is shown.</summary>
    const float FinaleSeconds = 1.75f;

    static readonly Picture usual = PictureLibrary.Shipped.Need("scenery/space-duel");

    readonly SceneLayer sky = new("sky");
    readonly PictureNode stars = new(usual) { View = { ReflectsAtSides = true } }, rim = new(usual);
    readonly SpaceBattleRendererFix mask = new();

    public SpaceshipScene SpaceshipPlayer { get; } = new(PlayerTag);
    public SpaceshipScene SpaceshipEnemy { get; } = new(EnemyTag);

    /// <summary>Shots and their effects, in front of both ships.</summary>
    public SceneLayer Shots { get; } = new("shots");

    /// <summary>Effects behind the ships.</summary>
    public SceneLayer Backstage { get; } = new("backstage");

    public SceneLayer Words { get; } = new("words");

    /// <summary>A scene that is switched off.</summary>
    public static SpaceBattleScene Create(SceneObject parent)
    {
        var canvas = new Canvas("Space Battle Scene") { OwnOrder = true, Order = CanvasOrder.SPACE_BATTLE_SCENE, Opaque = true };
        canvas.Active = false;
        var scene = canvas.Add(new SpaceBattleScene());
        scene.Build();
        parent.AddChild(canvas);
        return scene;
    }

    /// <summary>Switched off, it keeps nothing of the duel.</summary>
    public void Enable(bool enable)
    {
        foreach (var item in Shots.Children.Concat(Backstage.Children).Concat(Words.Children)) item.Destroy();
        SpaceshipPlayer.RemoveSpaceship();
        SpaceshipEnemy.RemoveSpaceship();
        if (enable) ShowSkyOf(GameManager.Instance.CurrentSpaceModuleD);
        Owner.Active = enable;
    }

    public SpaceshipScene Side(string tag) => tag == PlayerTag ? SpaceshipPlayer : SpaceshipEnemy;

    /// <summary>The picture opens, and the ships come racing in.</summary>
    public void BattleIntro()
    {
        mask.Open();
        Shots.Show("duel/arrival");
        World.Get<Sounds>().Play("Space Combat Arrival");
        SpaceshipPlayer.Model.Arrive(after: 0);
        SpaceshipEnemy.Model.Arrive(after: .3f);
    }

    public void PlayerWin()
    {
        SpaceshipEnemy.Explode();
        SpaceshipPlayer.Model.Cheer();
        mask.Close(after: FinaleSeconds);
    }

    public void EnemyWin()
    {
        SpaceshipPlayer.Founder();
        SpaceshipPlayer.Explode();
        SpaceshipEnemy.Model.Cheer();
        mask.Close(after: FinaleSeconds);
    }

    protected override void OnActivated() => ResetShakes(ShakeUnit);

    protected override void OnDeactivated() => ResetShakes(CameraPlayerShake.UsualUnit);

    protected override void OnLateFrame()
    {
        // In a wide window the stars are reflected, but the planet is stretched: reflected, its rim would have a kink.
        var widening = World.Get<Screen>().Visible.Width / (Screen.Width + 2 * (Backdrop.Margin - ShakeUnit));
        var filling = Backdrop.Filling(World, Screen.Height - 2 * SkyRaised);
        sky.Scale = new(filling);
        rim.Scale = new(Math.Max(1, widening / filling), 1, 1);
        sky.Position = SkyShake * (SpaceshipPlayer.Owner.Position + SpaceshipEnemy.Owner.Position);
    }

    static void ResetShakes(float unit)
    {
        CameraPlayerShake.Unit = CameraEnemyShake.Unit = unit;
        CameraPlayerShake.Start(0, 0);
        CameraEnemyShake.Start(0, 0);
    }

    /// <summary>Each star system has its own colours; whoever fights elsewhere sees the usual ones.</summary>
    void ShowSkyOf(string system)
    {
        var whole = PictureLibrary.Shipped.Find("scenery/duel/" + system) ?? usual;
        (stars.Picture, rim.Picture) = (whole.Without("middle", "near"), whole.Without("far", "near"));
    }

    void Build()
    {
        var view = Owner.AddChild(new SceneLayer("view"));
        view.AddChild(new ScreenCover(Theme.Void));
        view.AddChild(sky).AddChild(stars.At(0, SkyRaised));
        view.AddChild(new SceneLayer("universe")).Add<Universe>();
        sky.AddChild(rim.At(0, PlanetRaised));
        view.AddChild(Backstage);
        view.AddChild(new SceneLayer("player view") { Tag = PlayerTag }).Add(SpaceshipPlayer);
        view.AddChild(new SceneLayer("enemy view") { Tag = EnemyTag }).Add(SpaceshipEnemy);
        view.AddChild(Shots);
        view.AddChild(Words);
        view.AddChild(mask);
    }
}
