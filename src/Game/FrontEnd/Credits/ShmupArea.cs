using System.Numerics;
using Engine.Drawing;
using Engine.Physics;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.FrontEnd;

/// <summary>The play area of the credits' shoot-them-up, and the pieces that fly in it. Their positions count from its middle.</summary>
public sealed class ShmupArea : Node
{
    public const string Player = "SHMUPplayer", PlayerShot = "SHMUPbulletplayer", Enemy = "SHMUPenemy", EnemyShot = "SHMUPbulletenemy";

    /// <summary>Below this line enemies and their shots are gone.</summary>
    public const float Abyss = -138;

    /// <summary>Enemies come as long as the counter is no higher than this.</summary>
    public const float CounterRest = -115;

    static readonly string[] pirates = ["gnat", "saw", "ram", "junk", "angler"];

    /// <summary>Enemies and shots pass below the words, so that the counter can be read; the ship flies over the hints, in sight.</summary>
    readonly Node sky = new Piece { Name = "sky" }, foreground = new Piece { Name = "foreground" }, counter;

    public ShmupArea() : base("play area")
    {
        (Width, Height, Clips) = (180, 250, true);
        var score = new Label(UiText.Plain("0"), TextStyles.Heading(TextSize.Label).Rightmost);
        counter = DrawnNode.Backing(Contour.Strip, Margin(Gap.Small, 0, Gap.Small, 0,
            Row(Gap.Small, new Icon("ships/effects/missile", 10),
                new Label("CREDITS-SCORE", TextStyles.Bold(TextSize.Caption), Theme.SoftText).Growing(), score)));
        counter.Position = new(49, CounterRest, 0);

        AddChild(new PictureNode(PictureLibrary.Shipped.Need("scenery/space-travel")) { Tint = Theme.SoftText }).At(60, 0);
        AddChild(new ParticleEmitter("credits/stars")).At(0, 0);
        AddChild(sky);
        AddChild(Margin(Gap.Medium, Column(Gap.Tiny, new KeyHint(UiText.Plain("A D"), "CREDITS-STEER"),
            new KeyHint("CREDITS-CLICK", "CREDITS-FIRE")).Aligned(Align.Start, Align.End)));
        AddChild(counter).At(0, 0, 74, 14);
        AddChild(foreground);
        sky.Add(new ScoreCount(score));
        sky.Add(new EnemySpawner { MaxSpawnRate = 2, Score = counter });

        var ship = ShipPictures.OfParty();
        Launch(foreground, Player, new(0, -66, 0), ShipPictures.Burning(ship), .11f, new(14, 30)).Add(new SHMUP_Player());
    }

    /// <summary>The counter rises to the middle, which also ends the attack.</summary>
    public void EndAfter(float seconds)
    {
        counter.MoveTo(Vector3.Zero, 3).After(seconds).Eased(Eases.InOutQuad);
        counter.ScaleTo(1.6f, 3).After(seconds).Eased(Eases.InOutQuad);
    }

    public bool Holds(Vector3 place) => Math.Abs(place.X) <= Width / 2 && Math.Abs(place.Y) <= Height / 2;

    public void LaunchEnemy(float x)
    {
        var ship = PictureLibrary.Shipped.Need("ships/pirate-" + World.Sparkle.Pick(pirates));
        Launch(sky, Enemy, new(x, Height / 2, 0), ShipPictures.Burning(ship), .09f, new(18, 28)).Add(new EnemyControl()).Owner
            .ScaleTo(1, .3f).From(0).Eased(Eases.OutBack);
    }

    public void LaunchPlayerShot(Vector3 from) =>
        Launch(sky, PlayerShot, from, Laser(Theme.Ours), .13f, new(3, 12)).Add(new PlayerBullet());

    public void LaunchEnemyShot(Vector3 from) =>
        Launch(sky, EnemyShot, from, Laser(Theme.Harm), .13f, new(3, 12), turn: -90).Add(new EnemyBullet());

    public void Explode(Vector3 at) =>
        sky.AddChild(new ParticleEmitter("duel/blast") { DestroyWhenDone = true, Position = at, Scale = new(.4f) }.At(0, 0));

    protected override void Clip(SKCanvas canvas) => canvas.ClipPath(Contour.Plate(LocalBox).Path, antialias: true);

    protected override void DrawOver(SKCanvas canvas) => canvas.Stroke(Contour.Plate(LocalBox), Theme.Steel);

    static Picture Laser(SKColor colour) => PictureLibrary.Shipped.Need("ships/effects/shot-laser").With("glow", colour);

    /// <summary>A quarter turn to the left points our ships up and theirs down.</summary>
    static SceneObject Launch(Node layer, string tag, Vector3 at, Picture picture, float scale, Size body, float turn = 90)
    {
        var piece = new Piece { Tag = tag, Position = at }.At(0, 0, body.Width, body.Height);
        piece.AddChild(new PictureNode(picture, scale) { Angle = turn }.At(0, 0));
        piece.Add(new Collider());
        return layer.AddChild(piece);
    }

    /// <summary>What can be hit is smaller than what is drawn.</summary>
    sealed class Piece : Node
    {
        public override float Overhang => 40;
    }
}
