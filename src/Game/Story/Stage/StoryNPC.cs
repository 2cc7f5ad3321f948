using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Mission;

/// <summary>One of the three places at which the people and things of a story appear: they fade in, act, and fade out.</summary>
/// <param name="homeX">Where it stands on an empty stage.</param>
public sealed class StoryNPC(ChatTarget place, float homeX, bool mirrored = false) : Component
{
    public const string NPCPath = "Animation/NPCs/", EnemyPath = "Animation/Enemies/";

    /// <summary>What lies in this folder stands on the table, not behind it.</summary>
    const string ThingFolder = "Things/";

    const string Projected = "Player", Talk = "talk";

    /// <summary>All that a story can ask of a figure: to move its mouth without a line, or to be in a mood.</summary>
    public static readonly IReadOnlyList<string> Triggers = [.. Enum.GetValues<Mood>().Select(mood => mood.Name()), Talk];

    /// <summary>Seconds after which the fade-out is surely over.</summary>
    const float SecondsUntilOff = 3;

    const float Scale = 0.33f, Middle = -6, Height = 98, Margin = 6;

    /// <summary>People take the room of their drawing within these bounds; a finger or a wing tip may reach behind a neighbour.</summary>
    const float Slimmest = 72, Broadest = 112, Share = 0.92f;

    /// <summary>Where there is room, neither they nor their neighbours reach into each other.</summary>
    const float Elbowroom = 24;

    /// <summary>A monster fills the height of the stage, unless it is lower than this in battle.</summary>
    const float LowestMonster = 60;

    /// <summary>In the pictures of people: where the table cuts a grown-up, how far below the face that is, and the most at all.</summary>
    const float Waist = 300, FaceToWaist = 184, LowestWaist = 412;

    HologramManager hologramManager = null!;
    bool isHologram, isDeactivating, talksAnyway, isPlaced;
    SKPoint offset;
    float width;

    /// <summary>Who stands here now, by the name that stories use. Empty as soon as they are on their way out.</summary>
    public string CurrentPath { get; private set; } = "";

    /// <summary>The name on the balloon; most things have none.</summary>
    public string Called => Texts.Find(NameKey(CurrentPath)) ?? "";

    /// <summary>The visible part.</summary>
    public SeatedFigure Container { get; } = new("figure", mirrored) { Active = false };

    /// <summary>Counts up with everybody who is shown here.</summary>
    public int Entrances { get; private set; }

    public bool IsShown => CurrentPath != "" && Container.Look != null;
    public bool IsPerson => IsShown && !Container.Look!.IsThing;

    /// <summary>Where it would like to stand and how much room it needs; none while nobody is here.</summary>
    public StageRules.Actor? Actor =>
        IsShown ? new(homeX + offset.X, width, IsRigid: !IsPerson || place == ChatTarget.NPCCenter, Elbowroom) : null;

    /// <summary>What is wrong with a trigger that a story names, if anything.</summary>
    public static IEnumerable<string> FindFaults(string trigger) =>
        trigger == "" || Triggers.Contains(trigger) ? [] : [$"figures have no animation \"{trigger}\", only {string.Join(", ", Triggers)}"];

    /// <summary>The key of a figure's name. The people who stand about on any planet share one.</summary>
    public static string NameKey(string path) => path.StartsWith(NPCTalkManager.NPC_PATH, StringComparison.Ordinal) ? "NPC_Local" : path;

    public static bool Exists(string path) => Monster(path) != null || PictureLibrary.Shipped.Find(FileOf(path)) != null;

    /// <summary>How somebody or something looks behind or on a table; none without a picture.</summary>
    public static FigurePicture? LookOf(string path)
    {
        if (Monster(path) is { } monster)
        {
            var scale = Math.Min(Scale, monster.Scale * Height / Math.Max(monster.Top, LowestMonster));
            return new(monster.Picture, scale, monster.Foot, IsThing: true);
        }
        if (PictureLibrary.Shipped.Find(FileOf(path)) is not { } figure) return null;
        var isThing = path.StartsWith(ThingFolder, StringComparison.Ordinal);
        return new(figure, Scale, isThing ? figure.Anchors["foot"] : WaistOf(figure), isThing);
    }

    /// <summary>Shows somebody. Who stands here already stays as they are.</summary>
    public void ShowNPC(string path, string trigger, float offsetY, float offsetX, bool isHologram, bool instant)
    {
        if (path != "" && path == CurrentPath) return;
        CurrentPath = path;
        Entrances++;
        CancelCall(Deactivate);
        isDeactivating = false;
        LoadAnimation(path);
        Container.Active = true;
        offset = new(offsetX, offsetY);
        if (!isPlaced) Container.Position = new(offsetX, offsetY, 0);
        this.isHologram = isHologram;
        Run(isHologram ? hologramManager.ShowHologram(Projected, instant) : hologramManager.ShowNormal(instant));
        ChangeAnimation(trigger);
    }

    /// <summary>Whoever is loaded begins calm and silent. Without a picture nobody is seen.</summary>
    public void LoadAnimation(string path)
    {
        if (path == "")
        {
            Log.Error("Animation path is null or empty");
            return;
        }
        ChangeAnimation(Mood.Idle.Name());
        if (StoryPrefs.GetBool(StoryFlags.Insectified) && path.Contains("Val") && !path.Contains("Insect"))
            path = path.Replace("Val", "ValInsect");
        if (LookOf(path) is { } look) Stand(look);
        else
        {
            Container.Look = null;
            Log.Error("Couldn't load animation: " + FileOf(path));
        }
    }

    /// <summary>A mood lasts until the next one, and some at the table catch it; "idle" ends it, and any talking without a line.</summary>
    public void ChangeAnimation(string trigger)
    {
        if (trigger == Talk) talksAnyway = true;
        else if (Moods.Find(trigger) is { } mood)
        {
            Container.Mood = mood;
            talksAnyway = false;
            if (mood != Mood.Idle) CharacterUI.Instance.Table.Moods.Echo(mood);
        }
        else if (trigger != "") Log.Error($"{CurrentPath} has no animation \"{trigger}\".");
    }

    /// <summary>A trigger by its number in <see cref="Triggers"/>.</summary>
    public void ChangeAnimation(int trigger) => ChangeAnimation(Triggers.ElementAtOrDefault(trigger) ?? $"number {trigger}");

    /// <summary>Whoever has only just come in appears at the place; the others walk there.</summary>
    public void Move(float x, float scale)
    {
        TableView.Slide(Container, x - homeX, offset.Y - TableView.DropAt(x), scale, instant: !isPlaced);
        isPlaced = true;
    }

    /// <summary>Fades the figure out; a little later the place is empty.</summary>
    public void Disable(bool instant)
    {
        if (isDeactivating) return;
        isDeactivating = true;
        CurrentPath = "";
        isPlaced = false;
        Run(isHologram ? hologramManager.HideHologram(Projected, instant) : hologramManager.HideNormal(instant));
        CallLater(Deactivate, SecondsUntilOff);
    }

    protected override void OnCreate()
    {
        Owner.AddChild(Container);
        hologramManager = Container.Add<HologramManager>();
    }

    void Stand(FigurePicture look)
    {
        Container.Look = look;
        if (GalaxyClock.IsIn(look.Picture)) GalaxyClock.Set(Container.Pose);
        width = look.IsThing
            ? look.Picture.Size.Width * look.Scale + Margin
            : Math.Clamp(look.Picture.Bounds.Width * look.Scale * Share, Slimmest, Broadest);
        Container.At(homeX, Middle, width + Margin, Height);
        ((Canvas)Owner).Order = look.IsThing ? CanvasOrder.ROLEPLAYER_HOLOGRAM + 1 : ScenarioManager.SceneryOrder + 1;
    }

    /// <summary>An enemy's id shows its figure from the battles. It stands on the table, like a thing.</summary>
    static FigureLook? Monster(string path) =>
        path.Contains("ENEMY") && ContentFolder.Shipped.Find(FighterTemplates.Enemies + path) is { } file
            ? FighterDef.Read(file).figure.Look
            : null;

    /// <summary>Children, moths and barrels stand on something, or the table would hide their faces.</summary>
    static SKPoint WaistOf(Picture person) =>
        new(person.Size.Width / 2, Math.Clamp(person.Anchors.GetValueOrDefault("face").Y + FaceToWaist, Waist, LowestWaist));

    static string FileOf(string path) => (path.Split('_')[0].Contains("NPC") ? NPCPath : EnemyPath) + path;

    protected override void OnFrame() => Container.Talking = talksAnyway || ChatManager.Instance.Speaker == place;

    void Deactivate()
    {
        Container.Active = false;
        Container.Look = null;
        isDeactivating = false;
    }
}
