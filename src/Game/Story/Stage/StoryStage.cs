using Engine.Scene;

namespace Orvane.Story;

/// <summary>
/// Makes room at the table for a story. The game master moves to the left end, so that the middle of the scenery is seen
/// and a figure can stand there, and everybody else moves as far as the figures need it. Afterwards all sit as before,
/// but close up a little, or the hub would write across scarves, elbows and the cousin's face.
/// </summary>
public sealed class StoryStage(StoryManager story) : Component
{
    const float MasterWidth = 96, MasterAtEnd = -StageRules.HalfWidth + MasterWidth / 2;
    const float HeroWidth = 62, PlayerWidth = 70, CousinWidth = 64;

    /// <summary>Players are a little wider than their places, which shows where nobody sits next to them.</summary>
    const float Elbow = 8;

    /// <summary>With the middle free, the heroes next to it lean a little further away.</summary>
    const float Spread = 10;

    /// <summary>The room between the two heroes who face each other, so that no flask or gun ends in the other's face.</summary>
    const float BetweenFaces = 30;

    /// <summary>Everybody who needs a place, from left to right, with the way to send them there.</summary>
    readonly List<(StageRules.Actor Actor, Action<float, float> Move)> row = [];

    bool masterAside;
    int arrangedFor;

    static TableView Table => CharacterUI.Instance.Table;

    bool NeedsRoom => masterAside || story.NPCLeft.IsShown || story.NPCRight.IsShown;

    protected override void OnFrame()
    {
        Table.Cousin.Talking = ChatManager.Instance.Speaker == ChatTarget.Cousin;
        Arrange();
    }

    /// <summary>Sends everybody to where they belong, if somebody has come or gone.</summary>
    public void Arrange()
    {
        var table = Table;

        // At home only a figure in the middle moves the game master, who then stays aside and doesn't go to and fro between two.
        // Before anybody has come to the room there is no one to make room for, and the empty chairs are to be seen.
        var playing = story.HasStoryPlaying && table.ActiveInTree && (!table.IsAtHome || table.Seats.Any(seat => seat.Look != null));
        masterAside = story.NPCCenter.IsShown || (playing && (masterAside || !table.IsAtHome));

        var cast = HashCode.Combine(masterAside, playing, table.Seating, table.Seats.Count(seat => seat.EmptyChairTakesPointer),
            Part(story.NPCLeft), Part(story.NPCCenter), Part(story.NPCRight));
        if (cast == arrangedFor) return;
        arrangedFor = cast;
        FillRow();
        table.ShowEmptyChairs(!masterAside && !story.NPCLeft.IsPerson && !story.NPCRight.IsPerson);
        table.MoveAllBack();
        if (NeedsRoom || (!playing && !table.IsAtHome)) SpreadRow();

        static int Part(StoryNPC figure) => figure.IsShown ? figure.Entrances : 0;
    }

    void FillRow()
    {
        row.Clear();
        if (masterAside) AddSeated(Table.Master, MasterAtEnd, MasterWidth);
        AddFigure(story.NPCLeft);
        AddHeroes(Table.Seats.Take(2));
        if (!masterAside) AddSeated(Table.Master, 0, MasterWidth);
        else if (story.NPCCenter.IsShown) AddFigure(story.NPCCenter);
        else row.Add((new(0, 0, Elbowroom: BetweenFaces), (_, _) => { }));
        AddHeroes(Table.Seats.Skip(2));
        if (Table.IsAtHome && !story.NPCRight.IsShown && Table.Cousin.Look == null)
            row.Add((new(StageRules.HalfWidth, Elbow), (_, _) => { }));
        AddFigure(story.NPCRight);
        AddSeated(Table.Cousin, Table.Cousin.Spot!.Value.X, CousinWidth);
    }

    void AddHeroes(IEnumerable<SeatedFigure> seats)
    {
        foreach (var seat in seats)
        {
            var usual = seat.Spot!.Value.X;
            AddSeated(seat, usual + (masterAside ? Math.Sign(usual) * Spread : 0), Table.IsAtHome ? PlayerWidth : HeroWidth);
        }
    }

    void AddSeated(SeatedFigure who, float wish, float width)
    {
        if (who.Look != null || (who.EmptyChairTakesPointer && !NeedsRoom))
            row.Add((new(wish, width), (x, scale) => Table.Move(who, x, scale)));
    }

    void AddFigure(StoryNPC figure)
    {
        if (figure.Actor is { } actor) row.Add((actor, figure.Move));
    }

    void SpreadRow()
    {
        var halfWidth = NeedsRoom ? StageRules.HalfWidth : StageRules.HalfWidthInHub;
        var (places, scale) = StageRules.Arrange(row.ConvertAll(entry => entry.Actor), halfWidth);
        foreach (var (entry, x) in row.Zip(places)) entry.Move(x, scale);
    }
}
