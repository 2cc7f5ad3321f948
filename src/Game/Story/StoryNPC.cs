using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Orvane.CharacterSystem;
using Orvane.Core;
using SkiaSharp;

namespace Orvane.Mission;

/// <summary>One of the three places at which the people of a story appear: they fade in, talk, and fade out.</summary>
public sealed class StoryNPC(ChatTarget place, bool mirrored = false) : Component
{
    public const string NPCPath = "Animation/NPCs/", EnemyPath = "Animation/Enemies/";

    const string Projected = "Player";

    /// <summary>Seconds after which the fade-out is surely over.</summary>
    const float SecondsUntilOff = 3;

    const float Scale = 0.33f;
    static readonly SKPoint waist = new(160, 300);

    HologramManager hologramManager = null!;
    bool isHologram, isDeactivating, talksAnyway;

    /// <summary>Who stands here now, by the name that stories use. Empty as soon as they are on their way out.</summary>
    public string CurrentPath { get; private set; } = "";

    /// <summary>The name on the balloon; not everybody has one.</summary>
    public string Called => Texts.Find(CurrentPath) ?? "";

    /// <summary>The visible part.</summary>
    public SeatedFigure Container { get; } = new("figure", mirrored) { Active = false };

    public static bool Exists(string path) => PictureLibrary.Shipped.Find(FileOf(path)) != null;

    /// <summary>Shows somebody. Who stands here already stays as they are.</summary>
    public void ShowNPC(string path, string trigger, float offsetY, float offsetX, bool isHologram, bool instant)
    {
        if (path != "" && path == CurrentPath) return;
        CurrentPath = path;
        CancelCall(Deactivate);
        isDeactivating = false;
        LoadAnimation(path);
        Container.Active = true;
        Container.Position = new(offsetX, offsetY, 0);
        this.isHologram = isHologram;
        Run(isHologram ? hologramManager.ShowHologram(Projected, instant) : hologramManager.ShowNormal(instant));
        ChangeAnimation(trigger);
    }

    public void LoadAnimation(string path)
    {
        if (path == "")
        {
            Log.Error("Animation path is null or empty");
            return;
        }
        if (StoryPrefs.GetBool(StoryFlags.Insectified) && path.Contains("Val") && !path.Contains("Insect"))
            path = path.Replace("Val", "ValInsect");
        if (PictureLibrary.Shipped.Find(FileOf(path)) is not { } figure)
        {
            Log.Error("Couldn't load animation: " + FileOf(path));
            return;
        }
        Container.Look = new FigurePicture(figure, Scale, waist);
    }

    /// <summary>So far everybody can only "talk" and be "idle".</summary>
    public void ChangeAnimation(string trigger) => talksAnyway = trigger == "talk" || (trigger != "idle" && talksAnyway);

    /// <summary>Fades the figure out; a little later the place is empty.</summary>
    public void Disable(bool instant)
    {
        if (isDeactivating) return;
        isDeactivating = true;
        CurrentPath = "";
        Run(isHologram ? hologramManager.HideHologram(Projected, instant) : hologramManager.HideNormal(instant));
        CallLater(Deactivate, SecondsUntilOff);
    }

    protected override void OnCreate()
    {
        Owner.AddChild(Container);
        hologramManager = Container.Add<HologramManager>();
    }

    static string FileOf(string path) => (path.Split('_')[0].Contains("NPC") ? NPCPath : EnemyPath) + path;

    protected override void OnFrame() => Container.Talking = talksAnyway || ChatManager.Instance.Speaker == place;

    void Deactivate()
    {
        Container.Active = false;
        isDeactivating = false;
    }
}
