/*
 * Builds the sheets of a gallery that freezes motion in one still picture. Every animation is
 * started so long before the moment of the picture that it has run for just the wanted time by
 * then. Shots names the sheets and leaves their nodes to callbacks: Strips sets out one figure per
 * row and one moment per column, and ShotsInFlight lets real ShotNodes fly in slow motion. Both
 * count back from Taken, so a changed picture time has to be changed there, too.
 */
using System.Numerics;
using Engine.Content;
using Engine.Drawing;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.GroundCombat;

/// <summary>How every class, companion and monster strikes, flinches and falls, as film strips.</summary>
public sealed class MotionExhibit : Exhibit
{
    const int RowsOnSheet = 6;
    const float Scale = .095f, ColumnWidth = 47, RowHeight = 44;

    /// <summary>The gallery takes its picture after this many seconds.</summary>
    const float Taken = 1.97f;

    /// <summary>Which switch is set for a frame of the strip, and how long before the picture.</summary>
    static readonly (string Switch, float Seconds)[] moments =
    [
        ("", 0), ("Attack", .26f), ("Attack", .33f), ("Attack", .41f), ("Attack", .56f),
        ("Damage", .09f), ("Damage", .26f), ("Death", .2f), ("Death", .42f), ("Death", .9f),
    ];

    /// <summary>
    /// The three groups run on without a break, so one sheet may hold heroes and companions
    /// together. Fourteen figures make sheets of 6, 6 and 2.
    /// </summary>
    public override IEnumerable<Shot> Shots => Heroes.Concat(Others(FighterTemplates.Companions)).Concat(Others(FighterTemplates.Enemies))
        .Chunk(RowsOnSheet).Select((figures, sheet) => Shot.Of($"strips {sheet + 1}", () => Strips(figures)))
        .Append(Shot.Of("shots", ShotsInFlight));

    /// <summary>
    /// The picture is wrapped in a function, so listing the sheets asks for no hero pictures;
    /// Strips calls it when a sheet is built.
    /// </summary>
    static IEnumerable<(Func<Picture> Picture, string Animation)> Heroes => CreationRules.Free(Classes.None).Select(trade => (
        (Func<Picture>)(() => HeroPictures.Shipped.Figure(Races.Human, RoleplayerType.Buddy, trade)),
        FighterCharacter.PathAnimatorClasses + trade));

    /// <summary>Relatives move alike, and are shown once.</summary>
    static IEnumerable<(Func<Picture> Picture, string Animation)> Others(string folder) =>
        ContentFolder.Shipped.All(folder).Select(file => FighterDef.Read(file).figure).DistinctBy(figure => figure.animation)
            .Select(figure => ((Func<Picture>)(() => figure.Look.Picture), figure.animation));

    /// <summary>Everything that flies, just after the start and just before it hits.</summary>
    static Node ShotsInFlight()
    {
        const int Rows = 10;
        const float Way = 100, LaneWidth = 118, LaneHeight = 25, Flight = 2;
        // Strikes without a shot drop out below, as those fighters leap instead.
        var strikes = CreationRules.Free(Classes.None).Select(StrikeDef.Of).Concat(
            from folder in new[] { FighterTemplates.Companions, FighterTemplates.Enemies }
            from def in ContentFolder.Shipped.All(folder).Select(FighterDef.Read).DistinctBy(def => def.figure.animation)
            select def.strike);
        var field = new FieldNode();
        foreach (var (index, strike) in strikes.Where(strike => strike.shot != null).Index())
            foreach (var (moment, flown) in new[] { .25f, .8f }.Index())
            {
                // Each strike fills two lanes side by side, one per moment, and after ten strikes
                // the next pair of lanes begins. Strike 13 at its second moment is in lane 1 * 2 +
                // 1 - 2 = 1 and row 3, so it starts at x 128, y 25.
                var from = new Vector2((index / Rows * 2 + moment - 2) * LaneWidth + 10, (Rows / 2f - 1 - index % Rows) * LaneHeight);
                for (var i = 0; i < strike.shot!.count; i++)
                {
                    // The flight here lasts longer than in battle, so the gaps between shots are
                    // stretched alike: .06 s in a flight of .25 s becomes .48 s in one of 2 s.
                    var later = i * strike.shot.interval * Flight / strike.SoundHitDelay;
                    // For a shot to be .8 of the way at 1.97 s, it has to leave 1.6 s earlier, at
                    // .37 s.
                    field.AddChild(new ShotNode(strike.shot, from, from + new Vector2(Way, 0))).Fly(Flight, Taken - flown * Flight + later);
                }
            }
        return field;
    }

    static Node Strips((Func<Picture> Picture, string Animation)[] figures)
    {
        var strips = new Node();
        foreach (var (row, (picture, animation)) in figures.Index())
            foreach (var (column, (name, seconds)) in moments.Index())
            {
                // Pictures wider than 460 are shrunk to that width, which is 43.7 on the sheet and
                // fits the column of 47.
                var scale = Scale * Math.Min(1, 460 / picture().Bounds.Width);
                var figure = strips.AddChild(new PictureNode(picture(), scale))
                    .At((column - (moments.Length - 1) / 2f) * ColumnWidth, ((RowsOnSheet - 1) / 2f - row) * RowHeight);
                var animator = figure.Add(new Animator { Animation = AnimationLibrary.Shipped.Find(animation) });
                // Death is a switch that stays set, the others are triggers; the nameless first
                // column gets neither and shows the figure undisturbed.
                if (name == "Death") animator.CallLater(() => animator.Set(name, true), Taken - seconds);
                else if (name != "") animator.CallLater(() => animator.SetTrigger(name), Taken - seconds);
            }
        return strips;
    }
}
