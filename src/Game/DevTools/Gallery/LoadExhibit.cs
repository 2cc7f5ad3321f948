/*
 * Builds heavy scenes for measuring drawing and animation: battles, a hex map and a grid of fading
 * tiles. Battle and Map return shots whose scene is only built when the shot is shown, in the
 * world that is current then. The callback each takes sets what differs, the marking of foes or
 * the movement of the camera. Delays and tweens restart themselves, so the load does not die down
 * while the shot runs.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.DevTools;

/// <summary>Screens as heavy as battles and maps get, for the bench. They use nothing but the engine, so they show what it costs.</summary>
public sealed class LoadExhibit : Exhibit
{
    const int MapSide = 20;
    const float Step = 15, Tilt = .62f, Widest = 25;

    static readonly string[] grounds = ["forest", "ocean", "desert", "swamp", "ice"];
    static readonly string[] foes = ["raider", "sniper-bot", "cultist-psion", "raider-captain", "spore-healer", "mothtoid"];

    public override IEnumerable<Shot> Shots =>
    [
        Battle("battle, six outlined", view => view.OutlineColour = Theme.FighterSelectColor),
        Battle("battle, six grey", view => view.Grey = true),
        Map("map, tinted, panning", Theme.Dusk, camera => Sweep(camera, 0, 30, x => camera.Focus = new(x, 0, 0))),
        Map("map, zooming", SKColors.White, camera => Sweep(camera, Widest, 7, height => camera.HalfHeight = height)),
        Shot.Of("100 fading", () => Grid(20, Gap.Tiny, [.. Enumerable.Range(0, 100).Select(FadingTile)]).At(0, 0)),
    ];

    /// <summary>Six against six, all of them striking and reeling all the time, with bars and sparks.</summary>
    static Shot Battle(string name, Action<PictureView> markFoe) => new(name, () =>
    {
        var canvas = World.Current.Add(new Canvas("Battle"));
        canvas.AddChild(new Backdrop("forest"));
        var heroes = SampleHeroes.Regulars().Select(hero => hero.Roleplaying).ToArray();
        for (var tile = 0; tile < foes.Length; tile++)
        {
            // Wraps around when there are fewer heroes than foes, so the same hero may stand in
            // the line twice.
            var who = heroes[tile % heroes.Length];
            // Two fighters to a row, each row lower and further out. Tile 0 stands at 60, 25, tile
            // 1 at 135, 25 and tile 5 at 60 + 75 + 36 = 171, 25 - 68 = -43. The hero takes the
            // same place with x negated, so both sides mirror each other.
            var x = 60 + tile % 2 * 75 + tile / 2 * 18;
            var y = 25 - tile / 2 * 34;
            canvas.AddChild(Fighter(HeroPictures.Shipped.Figure(who.Race, who.Roleplayer, who.Class), "fighter").At(-x, y));
            markFoe(canvas.AddChild(Fighter(PictureLibrary.Shipped.Need("enemies/" + foes[tile]), "foe").At(x, y)).View);
        }
    })
    { IsSheet = true };

    static PictureNode Fighter(Picture picture, string animation)
    {
        var figure = new PictureNode(picture, .2f);
        var animator = figure.Add(new Animator { Animation = AnimationLibrary.Shipped.Find("figures/" + animation) });
        var sparks = figure.AddChild(new ParticleEmitter("common/sparks").At(0, 0));
        figure.AddChild(new StatusBar(Theme.HitPoints, .7f).At(0, -44, 30));
        Act();
        return figure;

        // Schedules itself again after each action, which keeps the fighter busy for good. The
        // random pause between 0.6 and 2 keeps the fighters from moving in step.
        void Act() => Tweens.Delay(figure, "act", figure.World.Sparkle.Float(.6f, 2)).Then(() =>
        {
            animator.SetTrigger(figure.World.Sparkle.Pick(["Attack", "Damage"]));
            sparks.Play();
            Act();
        });
    }

    /// <summary>400 tiles, each with a miniature, a place on its corner and a path along its edge.</summary>
    static Shot Map(string name, SKColor tint, Action<Camera> move) => new(name, () =>
    {
        var world = World.Current;
        var map = world.Add("Map");
        var path = new LineStyle(Theme.Paper, 1.4f) { Dash = 5, Gap = 5, Ink = 1 };
        for (var i = 0; i < MapSide * MapSide; i++)
        {
            // Centres the map on the origin: with 20 to a side, columns and rows run from -10 to
            // 9.
            var column = i % MapSide - MapSide / 2;
            var row = i / MapSide - MapSide / 2;
            var ground = world.Sparkle.Pick(grounds);
            // Hexagon spacing: columns are 1.5 * 15 = 22.5 apart, rows 1.732 * 15 = 25.98, and odd
            // columns move by half a row. The bit test also gives 1 for negative odd columns,
            // where a remainder would give -1 and shift them the wrong way.
            var cell = map.AddChild(new SceneObject { Position = new(1.5f * column * Step, 0, (row + (column & 1) / 2f) * 1.732f * Step) });
            Stand(cell, ground, 1, "middle").SortingOrder = -2;
            // Joins two neighbouring corners of the hexagon, 15, 0 and 7.5, 12.99. Its order of -1
            // puts it above the ground at -2 and below the standing pictures.
            cell.AddChild(new MapLine(path, new(Step, 0, 0), new(Step / 2, 0, .866f * Step)) { SortingOrder = -1 });
            Stand(cell, $"miniatures/{ground}-{1 + i % 3}", .44f, "foot");
            // Moved from the middle of the cell to its corner. Every fourth tile gets a city, 100
            // of the 400.
            Stand(cell, i % 4 == 0 ? "markers/city" : "node-unknown", .36f, "foot").Position = new Vector3(Step, 0, 0);
        }
        move(world.Add(new Canvas("Map")).AddChild(new Camera(map, Widest, Tilt)));

        Billboard Stand(SceneObject cell, string picture, float scale, string anchor)
        {
            var billboard = cell.AddChild(Billboard.Of(PictureLibrary.Shipped.Need("hex/" + picture), scale, anchor, inkWidth: 1));
            // The tint belongs to the picture node below the billboard, so each billboard has to
            // have one.
            billboard.GetBelow<PictureNode>()!.Tint = tint;
            return billboard;
        }
    })
    { IsSheet = true };

    static void Sweep(Camera camera, float from, float to, Action<float> write) =>
        Tweens.Change(camera, "sweep", () => from, write, to, 1).ThereAndBack().Repeat();

    static Node FadingTile(int number)
    {
        var tile = new Tile(Signs.Trophy) { Passive = true }.Sized(20, 20);
        // Each tile has its own duration, from 0.5 for number 0 to 1.49 for number 99, so they
        // drift apart and do not all fade alike. The float divisor matters: whole-number division
        // would make them all equal.
        tile.FadeTo(.1f, .5f + number / 100f).From(.9f).ThereAndBack().Repeat();
        return tile;
    }
}
