/*
 * Shows a warning picture and text for a few seconds, then a loading label, and then loads the
 * game scene. OnCreate builds the nodes and the hologram effect, which must exist before OnBegin
 * starts Warn. Warn runs the whole sequence as a coroutine.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>The warning screen between the logos and the game.</summary>
public sealed class Loading : Component
{
    public const string Scene = "Loading";

    /// <summary>
    /// In seconds. The text is full after 2 (delay and fade), leaving 2 of the 4 to read it;
    /// Leaving likewise outlasts the 2 it takes to fade. In all, the game loads after 6.75.
    /// </summary>
    const float Reading = 4, Leaving = 2.5f, Indicator = .25f, TextDelay = 1, TextFade = 1;

    readonly PictureNode warningThumb = new(PictureLibrary.Shipped.Need("logos/warning"), .4f) { Name = "warning" };
    readonly Label warningText = new("LOADING-WARNING", TextStyles.Bold(TextSize.Heading).Centred with { Lines = 3 }) { Opacity = 0 };
    readonly Label loadingText = new("LOADING-LOADING", TextStyles.Heading(TextSize.Title).Centred) { Active = false };
    HologramManager hologram = null!;

    protected override void OnCreate()
    {
        var canvas = Owner.AddChild(new Canvas("Loading"));
        canvas.AddChild(warningThumb.At(0, 24));
        canvas.AddChild(warningText.At(0, -58, 280, 44));
        canvas.AddChild(loadingText.At(0, 0, 320, 20));
        hologram = warningThumb.Add<HologramManager>();
    }

    protected override void OnBegin() => Run(Warn());

    IEnumerator<Wait> Warn()
    {
        // Started alongside, not waited for: picture and text overlap, and only the waits here set
        // the pace.
        Run(hologram.ShowHologramAndDeactivate("HUD"));
        warningText.FadeTo(1, TextFade).After(TextDelay);
        yield return Wait.Seconds(Reading);

        Run(hologram.HideHologramAndActivate("HUD"));
        warningText.FadeTo(0, TextFade).After(TextDelay);
        yield return Wait.Seconds(Leaving);

        warningThumb.Active = warningText.Active = false;
        loadingText.Active = true;
        yield return Wait.Seconds(Indicator);
        // When the flag is set, this sequence ends without loading a scene.
        if (!AudioManager.Instance.LoadingSkipped) World.Scenes.Load(GameScene.Name);
    }
}
