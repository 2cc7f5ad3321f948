/*
 * Lays out the frame around a loading animation and fills it through Show. The constructor builds
 * the fixed parts once; Show swaps the animation on the stage and sets the game master's face and
 * words. The destination is not copied: DrawDestination reads it from the animation on the stage
 * at each drawing, so Show may come before InitializeLoading.
 */
using Engine.Content;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceTravel;

/// <summary>What every loading screen has: the stars, where the party is going, a tip from the game master, and a die that turns.</summary>
sealed class LoadingView : Node
{
    static readonly Size tipRoom = new(262, 42);

    /// <summary>
    /// The details hold everything except the black cover, so one switch hides them together.
    /// </summary>
    readonly Node stage = new("stage"), details;
    readonly FaceFrame master = new(Theme.Page);
    readonly Balloon randomTipText = new() { Tail = null };

    public LoadingView() : base("loading")
    {
        var die = new DrawnNode((canvas, box) => canvas.Die(box.Middle.X, box.Middle.Y, box.Height, Theme.Fate, "?")).Sized(24, 24);
        die.TurnTo(-360, 1.2f).Eased(Eases.InOutBack).Repeat();
        var message = new Label("TRAVEL-SKIP-LOADING", TextStyles.Heading(TextSize.Label)) { Halo = Theme.Void };

        AddChild(new ScreenCover(SKColors.Black) { Strength = 1 });      // as dark as the fade before it
        var stars = new Backdrop("star-map") { GrowsWide = true };
        details = AddChild(Stack(stars, stage, new DrawnNode(DrawDestination).At(-110, -26, 194, 40),
            Row(Gap.Large, Stack(master, new DrawnNode(DrawOutline)).Sized(46, 46), randomTipText)
                .At(-52, -92, 46 + Gap.Large + tipRoom.Width),
            Row(Gap.Medium, die, message).At(180, -96, 96, 30)));
    }

    public void Show(LoadModuleAnimation? animation, UiText advice)
    {
        // The old animation has to go first, since DrawDestination expects exactly one child on
        // the stage.
        stage.DestroyChildren();
        // Without an animation the plain black cover is all that remains.
        details.Active = animation != null;
        if (animation != null) stage.AddChild(animation);
        var looks = GameManager.Instance.SlotData.PlayerData.DungeonMaster;
        master.Face = looks == null ? null : Cutout.Of(looks);
        // An animation's own advice wins; the tip handed in serves when it has none or when there
        // is no animation.
        var words = (animation?.Advice ?? advice).ToString();
        (randomTipText.Width, randomTipText.Height) = randomTipText.Say(words, StoryPrefs.GetString(StoryFlags.MasterName) ?? "", tipRoom);
    }

    static void DrawOutline(SKCanvas canvas, Box box) => canvas.Stroke(Contour.Box(box, 3), Theme.Ink);

    void DrawDestination(SKCanvas canvas, Box box)
    {
        // An empty stage has no destination to name, so nothing is drawn.
        if (stage.Children is not [LoadModuleAnimation animation]) return;
        canvas.Text(Texts.Get(animation.CaptionKey), 1, 11, TextStyles.Bold(TextSize.Label) with { Width = box.Width - 2 },
            Theme.SoftText, Theme.Void);
        canvas.Text(Texts.Get(animation.Destination), 0, 30, TextStyles.Strong(TextSize.Banner) with { Width = box.Width },
            Theme.Paper, Theme.Ink);
    }
}
