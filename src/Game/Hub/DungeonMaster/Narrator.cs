using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.DungeonMaster;

/// <summary>The game master above a board, who asks the party something or tells what came of it.</summary>
public sealed class Narrator : Node
{
    const float MasterScale = .225f, LettersASecond = 60, MoodSeconds = 4;

    /// <summary>Who stands beside the game master is about as tall, and small things are not much smaller than in a story.</summary>
    const float GuestWidth = 96, GuestHeight = 54, Tallest = 67, ThingScale = .9f;

    readonly Size largest;
    readonly Balloon balloon = new();
    readonly SeatedFigure master = new("game master"), left = new("left"), right = new("right", mirrored: true);

    public Narrator(Size largest)
    {
        this.largest = largest;
        AddChild(Column(Gap.Large, balloon, Row(0, left, master, right)));
    }

    public UiText Words { get; private set; }

    /// <summary>Where there is no room for more, the board hides everything below the shoulders.</summary>
    public bool ShowsOnlyHead { get; set; }

    /// <summary>Shows whom or what the words are about, on both sides of the game master.</summary>
    public void Show(FigurePicture? atLeft, FigurePicture? atRight)
    {
        foreach (var (place, look) in ((SeatedFigure, FigurePicture?)[])[(left, atLeft), (right, atRight)])
        {
            place.Look = null;      // or whoever stood here before would not make room for a newcomer
            place.Look = look is null ? null
                : look with { Scale = look.Scale * Math.Min(ThingScale, Tallest / (look.Waist.Y * look.Scale)) };
            place.Sized(GuestWidth, GuestHeight);
        }
    }

    public void Say(UiText words, Mood mood = Mood.Idle)
    {
        Words = words;
        FillBalloon();
        var look = FigurePicture.Master(DungeonMasterManager.Instance.UI.AtTable ?? new()) with { Scale = MasterScale };
        if (ShowsOnlyHead) look = look with { Waist = new(look.Waist.X, look.Waist.Y * .8f) };
        master.Look = look;
        master.Feel(mood, MoodSeconds);
        master.Sized(72, look.Waist.Y * MasterScale);
        master.TalkFor(words.ToString().Length / LettersASecond);
    }

    /// <summary>Again after a change of language.</summary>
    public void FillBalloon()
    {
        var size = balloon.Say(Words.ToString(), StoryPrefs.GetString(StoryFlags.MasterName) ?? "", largest);
        balloon.Sized(size.Width, size.Height);
    }
}
