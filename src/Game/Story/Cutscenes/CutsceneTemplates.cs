using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

namespace Orvane.Story;

/// <summary>Every cutscene by its path. Each kind exists for the current episode, and with a number for a certain one.</summary>
public static class CutsceneTemplates
{
    public const string Episode = "Cutscenes/Episode", Tick = "Cutscenes/Tick";
    public const int LastEpisode = 6;

    internal static IEnumerable<(string Path, Func<CutsceneAnimation> Create)> All =>
        Enumerable.Range(1, LastEpisode).Select(number => (int?)number).Prepend(null).SelectMany(Of);

    public static void Register(Templates templates)
    {
        foreach (var (path, create) in All) templates.Register(path, () => Stage(create()));
    }

    static (string, Func<CutsceneAnimation>)[] Of(int? episode) =>
    [
        (Episode + episode, () => new EpisodeCard(episode ?? Current)),
        (Tick + episode, () => new ClockTick(episode ?? Current)),
    ];

    static int Current => Math.Clamp(StoryPrefs.GetInt(StoryFlags.CurrentEpisode), 1, LastEpisode);

    static Canvas Stage(CutsceneAnimation cutscene)
    {
        var canvas = new Canvas { OwnOrder = true, Order = CanvasOrder.CUTSCENE };
        canvas.Add<CutsceneObj>();
        canvas.Add(cutscene);
        return canvas;
    }
}

/// <summary>A few seconds that fill the screen. They come out of the dark, and nothing can be clicked meanwhile.</summary>
public abstract class CutsceneAnimation : Component
{
    const float DawnSeconds = .5f;

    protected abstract Node Build();

    protected abstract IEnumerator<Wait> Play();

    /// <summary>They don't pass behind the pause menu, so that nobody misses anything there.</summary>
    protected Wait Seconds(float left) => Wait.Till(() =>
        !SettingsManager.Instance.SettingsOpened && (left -= World.Clock.FrameTime) <= 0);

    protected override void OnCreate()
    {
        Owner.AddChild(new ScreenCover(Theme.Void) { Strength = 1 });
        Owner.AddChild(new Wings()).AddChild(Build());
        Owner.AddChild(new ScreenCover(Theme.Void) { Strength = 1 }).FadeTo(0, DawnSeconds);
    }

    protected override void OnBegin() => Run(PlayToEnd());

    IEnumerator<Wait> PlayToEnd()
    {
        yield return Wait.For(Play());
        Owner.Get<CutsceneObj>()!.OnEndAnimation();
    }
}

/// <summary>A node whose children may wait beside the screen for their entrance.</summary>
sealed class Wings : Node
{
    public Wings(params Node[] children)
    {
        foreach (var child in children) AddChild(child);
    }

    public override float Overhang => 2 * Screen.Width;
}

/// <summary>What an episode's title card shows.</summary>
public sealed class EpisodeCardDef
{
    internal const string ContentPath = "Cutscenes/Episodes";

    [Id<PictureIds>] public required string scenery, thing;

    public static EpisodeCardDef[] ReadAll(ContentFolder content) =>
        [.. content.Find(ContentPath)!.ReadXml().Elements("Card").Select(card => AuthoredFields.Read<EpisodeCardDef>(card))];
}

/// <summary>The paths of all cutscenes.</summary>
public sealed class CutsceneIds : IdKind
{
    public override string Noun => "cutscene";
    public override IEnumerable<string> All(ContentFolder content) => CutsceneTemplates.All.Select(template => template.Path);
}

sealed class EpisodeCardCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        if (audit.Content.Find(EpisodeCardDef.ContentPath) is not { } file) return;
        if (EpisodeCardDef.ReadAll(audit.Content).Length != CutsceneTemplates.LastEpisode)
            audit.Report(file.Name, 1, $"there must be {CutsceneTemplates.LastEpisode} cards, one for each episode");
    }
}
