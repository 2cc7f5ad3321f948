using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.DungeonMaster;

/// <summary>The game master above a board, who asks the party something or tells what came of it.</summary>
public sealed class Narrator : Node
{
    const float MasterScale = .225f, LettersASecond = 60, MoodSeconds = 4;

    readonly Size largest;
    readonly Balloon balloon = new();
    readonly SeatedFigure master = new("game master");

    public Narrator(Size largest)
    {
        this.largest = largest;
        AddChild(Column(Gap.Large, balloon, master));
    }

    public UiText Words { get; private set; }

    /// <summary>Where there is no room for more, the board hides everything below the shoulders.</summary>
    public bool ShowsOnlyHead { get; set; }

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
