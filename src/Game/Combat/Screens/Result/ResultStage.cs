/*
 * Builds the animated picture of a finished ground combat on one shared canvas. Each Show method
 * empties that canvas, puts a backdrop on it and then adds figures with their effects. Victory and
 * flight stand the heroes in a row in the order of their chairs, with companions after them, so
 * both have to fill the companions list before they ask for a place in the row. Defeat uses fixed
 * beds and leaves companions out. AddHero and AddCompanion end in AddFigure, whose result is the
 * picture; its parent is the node at the feet, which carries shadow, particles and movement, while
 * Act animates the picture itself.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>The picture of a result: the party cheering, running away, or lying round the winner.</summary>
public sealed class ResultStage : Node
{
    /// <summary>
    /// Apart is the distance between neighbours in the row and also the width of a sign, so words
    /// over one hero keep to that hero's share of the row.
    /// </summary>
    const float Floor = -38, HeroScale = .215f, FallenScale = .19f, Apart = 76, WinnerHeight = 78;

    /// <summary>Clear of the tallest hat at the top of its leap.</summary>
    const float SignY = 70;

    /// <summary>Whoever runs away does so a little nearer, clear of the words above.</summary>
    const float Nearer = 12;

    /// <summary>Where the fallen lie: their feet, in the order in which they are drawn from the back.</summary>
    static readonly Vector2[] beds = [new(-72, -14), new(72, -14), new(-128, -58), new(128, -58)];

    /// <summary>Between the scenery and the edge of the table.</summary>
    readonly Canvas scene = new("result") { OwnOrder = true, Order = -1, LetsInputThrough = true };

    /// <summary>Whoever came along without a player stands at the end of the row.</summary>
    List<FigureLook> companions = [];

    /// <summary>
    /// Everything shown is a child of the canvas and not of this node, so Clear can destroy it all
    /// and the canvas stays for the next result.
    /// </summary>
    public ResultStage() => AddChild(scene);

    /// <summary>The heroes from left to right, like their monitors.</summary>
    static List<Character> Party => [.. CharacterManager.Instance.MainCharacters.OrderBy(hero => hero.Chair)];

    public void ShowVictory(IReadOnlyList<Character> fallen)
    {
        Clear();
        // Has to come before the first call of InRow, which centres the row by the number of
        // companions; a list from an earlier result would shift everybody.
        companions = FindCompanions();
        scene.AddChild(new Rays());
        scene.AddChild(new ParticleEmitter("result/stars").At(0, 20));
        foreach (var (place, hero) in Party.Index())
        {
            var figure = AddHero(hero, InRow(place), HeroScale);
            if (fallen.Contains(hero))
            {
                // Hung on the parent, so the height of 78 counts from the feet.
                figure.Parent!.AddChild(new ParticleEmitter("result/dizzy").At(0, 78));
                Act(figure, "Pout", 0);
                AddSign(place, "RESULT_SCREEN-FALLEN", TextSize.Caption, Theme.Text);
                continue;
            }
            // Each place starts .2 seconds after the one to its left: place 0 at .3, place 2 at
            // .7. The sign follows the same beat, .2 seconds later. A fallen hero never gets here,
            // so a new level isn't announced over one.
            Act(figure, "Cheer", .3f + place * .2f);
            if (hero.HasUnshownLevel)
                AddSign(place, new UiText("RESULT_SCREEN-LEVEL", hero.Base.Level.CurrentLevel), TextSize.Heading, Theme.Gain);
        }
        // Companions go on counting where the party ends: after four heroes the first has place 4
        // and cheers at 1.1 seconds.
        foreach (var (place, companion) in companions.Index())
            Act(AddCompanion(companion, InRow(Party.Count + place)), "Cheer", .3f + (Party.Count + place) * .2f);
    }

    public void ShowFlight()
    {
        Clear();
        companions = FindCompanions();
        scene.AddChild(new ScreenCover(Theme.Gloom) { Strength = .35f });
        // Everybody is mirrored and set 12 lower than in the victory row.
        foreach (var (place, hero) in Party.Index()) Flee(AddHero(hero, RunsAt(place), HeroScale, mirrored: true), place);
        foreach (var (place, companion) in companions.Index())
            Flee(AddCompanion(companion, RunsAt(Party.Count + place), mirrored: true), Party.Count + place);

        Vector2 RunsAt(int place) => InRow(place) - new Vector2(0, Nearer);

        static void Flee(PictureNode runner, int place)
        {
            runner.Parent!.AddChild(new ParticleEmitter("result/dust").At(12, 2));
            // The offset shrinks from 330 to zero, so the runner comes to rest on the spot that
            // RunsAt gave. Moving the parent takes shadow and dust along.
            runner.Parent.MoveTo(Vector3.Zero, .9f).From(new Vector3(330, 0, 0)).Eased(Eases.OutQuad);
            Act(runner, "Run", place * .11f);
        }
    }

    public void ShowDefeat(string? winnerID)
    {
        Clear();
        scene.AddChild(new ScreenCover(Theme.Gloom) { Strength = .62f });
        scene.AddChild(new ParticleEmitter("result/spotlight").At(0, -10));
        // Zip stops at the shorter list, so no more heroes are shown than there are beds.
        foreach (var (hero, bed) in Party.Zip(beds))
        {
            // Those on the right are mirrored, so both sides lie with their feet towards the
            // middle. The dizzy particles go 44 outwards for the same reason.
            var fallen = AddHero(hero, bed, FallenScale, mirrored: bed.X > 0, armed: true);
            fallen.Parent!.AddChild(new ParticleEmitter("result/dizzy").At(bed.X > 0 ? 44 : -44, 36));
            Act(fallen, "Down", 0);
        }
        // An ID means that an enemy won and stands in the middle; null puts the ship there.
        if (winnerID == null) AddWreck();
        else AddWinner(winnerID);
    }

    public void Clear() => scene.DestroyChildren();

    /// <summary>
    /// Without slot data the list is empty. A member whose template, fighter or look can't be found
    /// is left out here, so the row keeps no gap for it.
    /// </summary>
    List<FigureLook> FindCompanions() =>
        [.. from member in GameManager.Instance.SlotData?.PlayerData.PartyMember ?? []
            let look = World.Get<Templates>().Read(FighterTemplates.Companions + member.PartyID)?.Get<FighterNPC>()?.Sprite.Figure.Look
            where look != null
            select look];

    /// <summary>
    /// Centres the row on zero. Four heroes and one companion stand at -152, -76, 0, 76 and 152;
    /// four heroes alone at -114, -38, 38 and 114.
    /// </summary>
    Vector2 InRow(int place) => new((place - (Party.Count + companions.Count - 1) / 2f) * Apart, Floor);

    /// <summary>
    /// The state is looked up by name in the "figures/result" animation, so a new pose has to exist
    /// there first.
    /// </summary>
    static void Act(PictureNode figure, string state, float delay)
    {
        var animator = figure.Add(new Animator { Animation = AnimationLibrary.Shipped.Find("figures/result") });
        animator.CallLater(() => animator.Play(state), delay);
    }

    /// <summary>
    /// The flag armed does two things: it keeps the weapon in the picture, and it is passed on as
    /// lies, which gives the longer shadow.
    /// </summary>
    PictureNode AddHero(Character hero, Vector2 feet, float scale, bool mirrored = false, bool armed = false)
    {
        var picture = HeroPictures.Shipped.Figure(hero.Race, hero.Roleplayer, hero.Class);
        return AddFigure(FigureLook.Of(armed ? picture : picture.Without("weapon"), scale), feet, mirrored, armed);
    }

    /// <summary>
    /// Keeps a companion's size in proportion to the heroes: one drawn at 1.5 times the usual scale
    /// gets .3225 here, against their .215. The changed look is a copy, so the one from the
    /// template stays as it is.
    /// </summary>
    PictureNode AddCompanion(FigureLook onField, Vector2 feet, bool mirrored = false) =>
        AddFigure(onField with { Scale = onField.Scale * HeroScale / FigureLook.UsualScale }, feet, mirrored);

    /// <param name="lies">On a longer shadow.</param>
    PictureNode AddFigure(FigureLook look, Vector2 feet, bool mirrored, bool lies = false)
    {
        var size = look.Picture.Size;
        var scale = look.Scale;
        // A node without size at the feet. Shadow and picture are placed relative to it, the
        // shadow first so that it lies beneath.
        var place = scene.AddChild(new FieldNode().At(feet.X, feet.Y, 0, 0));
        var way = mirrored ? -1 : 1;
        place.AddChild(lies ? Shadow(76).At(-20 * way, 3) : Shadow(46).At(0, 0));
        // The middle of the picture as an offset from the feet. Its x changes sign with the
        // mirroring; otherwise a picture whose feet aren't in its middle would slip sideways off
        // its place.
        var middle = look.OnField(new(size.Width / 2, size.Height / 2));
        return place.AddChild(new PictureNode(look.Picture, scale) { Mirrored = mirrored }
            .At(middle.X * way, middle.Y, size.Width * scale, size.Height * scale));
    }

    /// <summary>Words that pop up over one hero of the row.</summary>
    void AddSign(int place, UiText words, float size, SKColor colour)
    {
        var sign = scene.AddChild(new Label(words, TextStyles.Strong(size).Centred with { Lines = 2 }, colour) { Halo = Theme.Void });
        // Starts at scale 0, so the words can't be seen until their delay is over.
        sign.At(InRow(place).X, SignY, Apart).Scale = new(0);
        sign.ScaleTo(1, .25f).After(.5f + place * .2f).Eased(Eases.OutBack);
    }

    void AddWinner(string enemyID)
    {
        // An ID without a template leaves out the winner and the trophy, but the rest of the
        // picture stands.
        if (World.Get<Templates>().Instantiate(FighterTemplates.Enemies + enemyID, scene)?.Get<FighterEnemy>() is not { } winner) return;
        ((Node)winner.Owner).At(0, -52, 0, 0).Scale = new(Math.Min(2, WinnerHeight / winner.Height));
        // Swings between -6 and 6 without end.
        scene.AddChild(new Icon(Signs.Trophy, 26).At(50, -44))
            .TurnTo(6, .7f).From(-6).Eased(Eases.InOutSine).ThereAndBack().Repeat();
    }

    /// <summary>After a duel the party's own ship is what they lie round.</summary>
    void AddWreck()
    {
        var ship = scene.AddChild(new PictureNode(ShipPictures.OfParty()));
        // The height follows from the picture's proportions: one twice as wide as high becomes 120
        // by 60.
        ship.At(0, -26, 120, 120 * ship.Height / ship.Width).Angle = -24;
        scene.AddChild(new ParticleEmitter("result/smoke").At(-14, -8));
    }

    /// <summary>
    /// The oval fills its box, which is a fifth as high as wide: 46 gives 9.2.
    /// </summary>
    static DrawnNode Shadow(float width) => new((canvas, box) =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Theme.Void.Faded(.35f) };
        canvas.DrawOval(box, paint);
    })
    { Width = width, Height = width / 5 };

    /// <summary>Sunbeams that turn slowly behind the party.</summary>
    sealed class Rays : Node
    {
        /// <summary>
        /// Sixteen beams stand about .39 radians apart and each is .18 wide, so the gaps are a
        /// little wider than the beams.
        /// </summary>
        const int Count = 16;
        const float Reach = 420, Spread = .18f, SecondsATurn = 60;

        protected override void Draw(SKCanvas canvas)
        {
            var centre = LocalBox.Middle - new SKPoint(0, 15);
            // Only the fraction of a turn counts, which keeps the angle below one full circle:
            // after 75 seconds 1.25 turns become .25.
            var turned = (float)(World.Clock.Time / SecondsATurn % 1) * MathF.Tau;
            for (var i = 0; i < Count; i++)
            {
                var angle = turned + i * MathF.Tau / Count;
                canvas.Fill(Contour.Poly(centre, Tip(angle), Tip(angle + Spread)), Theme.Paper.Mixed(Theme.Coins, .5f), .22f);
            }

            SKPoint Tip(float angle) => centre + new SKPoint(Reach * MathF.Cos(angle), Reach * MathF.Sin(angle));
        }
    }
}
