using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using Orvane.CharacterSystem;
using Orvane.TravelSystem;
using Orvane.UI;
using SkiaSharp;

namespace Orvane.DungeonTravel;

/// <summary>The party in a dungeon, as small figures on a ring. It brings the rooms round its next step into sight.</summary>
public sealed class Dungeonship(DungeonAgent hexAgent) : Component
{
    readonly PartyFigures figures = new(hexAgent);

    public HexAgent HexAgent => hexAgent;

    protected override void OnCreate() =>
        Owner.AddChild(new Billboard(figures) { SortingOrder = (int)MapLayer.Ships, Pivot = new(.5f, .55f) });

    protected override void OnActivated()
    {
        figures.Gather(CharacterManager.Instance.GetCharactersOrderedByChair());
        hexAgent.onTravelUpdate.Add(OnTravelUpdate);
    }

    protected override void OnDeactivated() => hexAgent.onTravelUpdate.Remove(OnTravelUpdate);

    void OnTravelUpdate(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        var room = hexAgent.HexGenerator!.Nodes[destinationNodeID];
        room.destinationActive = true;
        room.SetActiveNeighbors(true);
        room.SetConnectionsVisibility(true);
        room.Visited = true;
    }

    /// <summary>They hop like game pieces in somebody's fingers, each in its own time.</summary>
    sealed class PartyFigures : Node
    {
        const float FigureScale = .07f, Apart = 12.5f, HopsASecond = 4, HopHeight = 2.4f;

        readonly HexAgent agent;

        (Character Hero, PictureView View)[] party = [];

        public PartyFigures(HexAgent agent) => (this.agent, Width, Height) = (agent, 58, 40);

        public void Gather(List<Character> heroes)
        {
            if (party.Select(one => one.Hero).SequenceEqual(heroes)) return;
            party = [.. heroes.Select(hero =>
                (hero, new PictureView { Picture = HeroPictures.Shipped.Figure(hero.Race, hero.Roleplayer, hero.Class) }))];
        }

        protected override void Draw(SKCanvas canvas)
        {
            var ring = Contour.Box(new Box(2, Size.Height - 14, Size.Width - 4, 14), 27);
            canvas.Fill(ring, Theme.Ours, .22f);
            canvas.Stroke(ring, Theme.Ours, .8f, .8f);
            foreach (var (i, (hero, view)) in party.Index().OrderBy(one => one.Index % 2 == 0))
            {
                var hop = agent.hasPath ? Math.Abs(MathF.Sin(((float)World.Clock.Time * HopsASecond + i * .3f) * MathF.PI)) * HopHeight : 0;
                var (size, x) = (view.Picture!.Size, Size.Width / 2 + (i - (party.Length - 1) / 2f) * Apart);
                (view.Mirrored, view.Grey) = (agent.Heading.X < -.5f, hero.Combat.IsDead);
                using var back = canvas.Moved(x - size.Width * FigureScale / 2,
                    Size.Height - (i % 2 == 0 ? 3 : 7) - size.Height * FigureScale - hop);
                view.Draw(canvas, FigureScale);
            }
        }
    }
}
