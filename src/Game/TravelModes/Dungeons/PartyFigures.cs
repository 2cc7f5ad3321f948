using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.DungeonTravel;

/// <summary>
/// The party as game pieces that hop in somebody's fingers, each in its own time. In rooms they stand side by side; doors and
/// passages that lead up or down are narrow, and they go through them in single file.
/// </summary>
sealed class PartyFigures : Node
{
    const float FigureScale = .07f, HopsASecond = 4, HopHeight = 2.4f;

    /// <summary>The ring on the floor: its height in a row, and its width in single file.</summary>
    const float RingHeight = 14, RingWidth = 21;

    /// <summary>The distance from one figure to the next: in a row, and in single file.</summary>
    const float Apart = 12.5f, Behind = 8;

    /// <summary>Every other one stands aside, so that all faces are seen: a little behind, or to the left.</summary>
    const float Aside = 4;

    readonly DungeonAgent agent;

    (Character Hero, PictureView View)[] party = [];

    public PartyFigures(DungeonAgent agent) => (this.agent, Width, Height) = (agent, 58, 40);

    public void Gather(List<Character> heroes)
    {
        if (party.Select(one => one.Hero).SequenceEqual(heroes)) return;
        party = [.. heroes.Select(hero =>
            (hero, new PictureView { Picture = HeroPictures.Shipped.Figure(hero.Race, hero.Roleplayer, hero.Class) }))];
    }

    protected override void Draw(SKCanvas canvas)
    {
        var file = agent.NearestRoom is DungeonNode room
            ? DungeonRules.SingleFile(agent.Owner.Position.Z - room.Owner.Position.Z, room.OpenSides) : 0;
        var (wide, high) = (float.Lerp(Size.Width - 4, RingWidth, file), RingHeight + (party.Length - 1) * Behind * file);
        var ring = Contour.Box(new Box((Size.Width - wide) / 2, Size.Height - high, wide, high), 27);
        canvas.Fill(ring, Theme.Ours, .22f);
        canvas.Stroke(ring, Theme.Ours, .8f, .8f);

        var places = party.Select((one, i) => (one.Hero, one.View, Foot: Foot(i, file), Index: i));
        foreach (var (hero, view, foot, i) in places.OrderBy(one => one.Foot.Y))
        {
            var hop = agent.hasPath ? Math.Abs(MathF.Sin(((float)World.Clock.Time * HopsASecond + i * .3f) * MathF.PI)) * HopHeight : 0;
            var size = view.Picture!.Size;
            (view.Mirrored, view.Grey) = (agent.Heading.X < -.5f, hero.Combat.IsDead);
            using var back = canvas.Moved(foot.X - size.Width * FigureScale / 2, foot.Y - size.Height * FigureScale - hop);
            view.Draw(canvas, FigureScale);
        }
    }

    /// <param name="i">The number of the figure.</param>
    /// <param name="file">From 0, in a row, to 1, in single file.</param>
    SKPoint Foot(int i, float file)
    {
        const float Front = 3;
        var (middle, aside) = ((party.Length - 1) / 2f, i % 2 * Aside);
        return new(Size.Width / 2 + float.Lerp((i - middle) * Apart, Aside / 2 - aside, file),
            Size.Height - Front - float.Lerp(aside, i * Behind, file));
    }
}
