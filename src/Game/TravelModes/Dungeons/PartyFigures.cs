using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.DungeonTravel;

/// <summary>
/// The party on foot. Its way leads through narrow passages, so it goes in single file, each after the one before; in a room everybody
/// looks for a place from which the things that lie there stay in sight.
/// </summary>
sealed class PartyFigures : Node
{
    const float FigureScale = .068f, StepsASecond = 5.2f, HopHeight = 1.8f;

    /// <summary>Canvas units a map unit, and the same from a room's middle down to where the middle of its passages is trodden.</summary>
    const float MapUnit = Screen.Height / 2 / Follower.MaxZoom, PathBelow = 7;

    /// <summary>From one to the next on the way, and how many units a second they make there and in a room.</summary>
    const float Behind = 11, Haste = 190, Stroll = 60;

    /// <summary>Nobody who is further away than this walks here.</summary>
    const float Lost = 160;

    /// <summary>How far legs and arms swing, in degrees, and how fast they begin and end.</summary>
    const float LegSwing = 30, ArmSwing = 16, Easing = 12;

    readonly DungeonAgent agent;

    /// <summary>Whoever goes first stands first.</summary>
    List<Walker> party = [];
    bool isUnderWay;

    /// <summary>The room in which the party was seen last.</summary>
    int lastNodeID = -1;

    /// <summary>How far to the right of its middle something lies there.</summary>
    float? thing;

    public PartyFigures(DungeonAgent agent) => (this.agent, Width, Height) = (agent, 58, 40);

    /// <summary>In canvas units at the widest zoom, with y downwards.</summary>
    SKPoint Here => new(agent.Owner.Position.X * MapUnit, PathBelow - agent.Owner.Position.Z * MapUnit);

    public void Gather(List<Character> heroes)
    {
        if (party.Count == heroes.Count && heroes.TrueForAll(hero => party.Exists(one => one.Hero == hero))) return;
        party = heroes.ConvertAll(hero => new Walker(hero));
    }

    /// <summary>One frame of walking, or of finding a place to stand.</summary>
    public void Walk(float seconds)
    {
        if (party.Count == 0 || agent.HexGenerator is not { } map || agent.currentNodeID < 0) return;
        var room = (DungeonNode)map.Nodes[agent.currentNodeID];
        var isNew = agent.currentNodeID != lastNodeID;
        var isBrought = isNew && !agent.hasPath && !isUnderWay;    // by a story, not on foot through the walls
        if (isNew) (lastNodeID, thing) = (agent.currentNodeID, ThingIn(room));
        if (agent.hasPath && !isUnderWay) party = [.. party.OrderByDescending(Ahead)];
        isUnderWay = agent.hasPath;

        var here = Here;
        var stride = (isUnderWay ? Haste : Stroll) * seconds;
        var places = DungeonRules.PlacesInRoom(party.Count, room.OpenSides, thing)
            .OrderByDescending(place => place.X * agent.Heading.X - place.Y * agent.Heading.Z).ToArray();
        for (var i = 0; i < party.Count; i++)
        {
            var one = party[i];
            SKPoint aim;
            if (!isUnderWay) aim = here + new SKPoint(places[i].X, places[i].Y);
            else if (i == 0) aim = here;
            else aim = Following(one.Foot, party[i - 1].Foot);

            var left = SKPoint.Distance(one.Foot, aim);
            var getsThere = left <= stride || left > Lost || isBrought || !one.IsPlaced;
            var next = getsThere ? aim
                : one.Foot + new SKPoint((aim.X - one.Foot.X) * stride / left, (aim.Y - one.Foot.Y) * stride / left);
            one.Go(next, lookingLeft: thing < 0, isUnderWay, seconds);
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        var middle = new SKPoint(Size.Width / 2, Size.Height / 2) - Here + new SKPoint(0, PathBelow);
        foreach (var one in party.OrderBy(one => one.Foot.Y))
        {
            var foot = one.Foot + middle;
            var size = one.View.Picture!.Size;
            canvas.Fill(new Box(foot.X - 6.5f, foot.Y - 5.2f, 13, 5), Theme.Ours, .35f, corner: 13);
            var hop = Math.Abs(MathF.Sin(one.Phase(World) * MathF.PI)) * HopHeight * one.Pace;
            using var back = canvas.Moved(foot.X - size.Width * FigureScale / 2, foot.Y - size.Height * FigureScale - hop);
            one.View.Draw(canvas, FigureScale);
        }
    }

    float Ahead(Walker one) => one.Foot.X * agent.Heading.X - one.Foot.Y * agent.Heading.Z;

    static SKPoint Following(SKPoint foot, SKPoint leader)
    {
        var away = SKPoint.Distance(foot, leader);
        return away <= Behind ? foot : leader + new SKPoint((foot.X - leader.X) * Behind / away, (foot.Y - leader.Y) * Behind / away);
    }

    /// <summary>Some things come into sight only when the party is there.</summary>
    static float? ThingIn(DungeonNode room)
    {
        foreach (var thing in room.Owner.GetAllBelow<Billboard>(inactiveToo: true))
            if (thing.SortingOrder == (int)MapLayer.Things && thing.GetBelow<PictureNode>(inactiveToo: true) != null)
                return (thing.WorldPosition.X - room.Owner.WorldPosition.X) * MapUnit;
        return null;
    }

    /// <summary>One of the party.</summary>
    sealed class Walker(Character hero)
    {
        readonly float beat = Random(hero);

        public Character Hero => hero;
        public PictureView View { get; } = new() { Picture = HeroPictures.Shipped.Figure(hero.Race, hero.Roleplayer, hero.Class) };
        public SKPoint Foot { get; private set; }
        public bool IsPlaced { get; private set; }

        /// <summary>From 0, standing, to 1, walking.</summary>
        public float Pace { get; private set; }

        /// <summary>In steps, each in their own time.</summary>
        public float Phase(World world) => (float)(world.Clock.Time * StepsASecond % 2) + beat;

        public void Go(SKPoint next, bool lookingLeft, bool isUnderWay, float seconds)
        {
            var way = IsPlaced ? next - Foot : default;
            Foot = next;
            IsPlaced = true;
            var moves = Math.Abs(way.X) + Math.Abs(way.Y) > .01f;
            Pace = float.Lerp(Pace, moves ? 1 : 0, Math.Min(1, seconds * Easing));
            if (Pace < .01f) Pace = 0;
            if (Math.Abs(way.X) > .05f) View.Mirrored = way.X < 0;
            else if (!moves && !isUnderWay) View.Mirrored = lookingLeft;
            View.Grey = hero.Combat.IsDead;

            var swing = MathF.Sin(Phase(World.Current) * MathF.PI) * Pace;
            View.Pose["legFront"].Turn = swing * LegSwing;
            View.Pose["legBack"].Turn = -swing * LegSwing;
            View.Pose["armFront"].Turn = -swing * ArmSwing;
            View.Pose["armBack"].Turn = swing * ArmSwing;
        }

        static float Random(Character hero) => (int)hero.Class * .37f % 1;
    }
}
