/*
 * Shows the logos one after another, fades to black and moves on to the loading scene. OnCreate
 * builds every logo switched off and lays the black cover over them; OnBegin then starts Show,
 * which switches each logo on for its turn. Saved data is loaded and the music started before the
 * first logo appears.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

/// <summary>The logos. Meanwhile the sound is set up and the global record is read.</summary>
public sealed class Logos : Component
{
    public const string Scene = "Logos";

    const float Stands = 1, Pause = .5f, Blackout = .25f;

    readonly ScreenCover background = new(SKColors.Black);
    readonly List<Node> logos = [];

    protected override void OnCreate()
    {
        // Fully transparent until the closing fade. It is added to the canvas last, so that it
        // covers the logos.
        background.Strength = 0;
        var canvas = Owner.AddChild(new Canvas("Logos"));
        // The publisher's picture is optional: without it the list holds the studio logo alone.
        // List order is showing order.
        if (PictureLibrary.Shipped.Find("logos/publisher") is { } publisher) logos.Add(Logo("publisher logo", publisher, ""));
        logos.Add(Logo("studio logo", PictureLibrary.Shipped.Need("logos/quillet-studios"), "Quillet Studios"));
        foreach (var logo in logos) canvas.AddChild(logo.At(0, 0, 240, 150)).Active = false;
        canvas.AddChild(background);
    }

    static Node Logo(string name, Picture picture, string caption) => Stack(
        new PictureNode(picture, .4f).At(0, 14),
        new Label(UiText.Plain(caption), TextStyles.Heading(TextSize.Title).Centred).At(0, -50, 200, 20)).Named(name);

    protected override void OnBegin() => Run(Show());

    IEnumerator<Wait> Show()
    {
        yield return Wait.Frame;
        SaveManager.Instance.LoadGameData(newData: false);
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Main Menu Long", forceStart: true);

        foreach (var logo in logos)
        {
            var hologram = logo.Add<HologramManager>();
            logo.Active = true;
            yield return Wait.For(hologram.ShowHologramAndDeactivate("HUD"));
            yield return Wait.Seconds(Stands);
            yield return Wait.For(hologram.HideHologramAndActivate("HUD"));
            yield return Wait.Seconds(Pause);
            logo.Active = false;
        }

        background.FadeTo(1, Blackout);
        // FadeTo does not hold up the routine, so this equally long wait keeps the scene from
        // changing before the cover is black.
        yield return Wait.Seconds(Blackout);
        if (!AudioManager.Instance.LogosSkipped) World.Scenes.Load(Loading.Scene);
    }
}
