using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using Orvane.UI;
using SkiaSharp;
using static Engine.Ui.Layouts;

/// <summary>The first thing anybody sees: who made this. Meanwhile the sound wakes up and the player's own record is read.</summary>
public sealed class Logos : Component
{
    public const string Scene = "Logos";

    const float Stands = 1, Pause = .5f, Blackout = .25f;

    readonly ScreenCover background = new(SKColors.Black);
    readonly Node quilletStudiosLogo = new("studio logo") { Active = false };
    HologramManager hologram = null!;

    protected override void OnCreate()
    {
        background.Strength = 0;
        var canvas = Owner.AddChild(new Canvas("Logos"));
        quilletStudiosLogo.AddChild(new PictureNode(PictureLibrary.Shipped.Need("logos/quillet-studios"), .4f).At(0, 14));
        quilletStudiosLogo.AddChild(new Label(UiText.Plain("Quillet Studios"), TextStyles.Heading(TextSize.Title).Centred)
            .At(0, -50, 200, 20));
        canvas.AddChild(quilletStudiosLogo.At(0, 0, 240, 150));
        canvas.AddChild(background);
        hologram = quilletStudiosLogo.Add<HologramManager>();
    }

    protected override void OnBegin() => Run(Show());

    IEnumerator<Wait> Show()
    {
        yield return Wait.Frame;
        SaveManager.Instance.LoadGameData(newData: false);
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Main Menu Long", 0, 1, true);

        quilletStudiosLogo.Active = true;
        yield return Wait.For(hologram.ShowHologramAndDeactivate("HUD"));
        yield return Wait.Seconds(Stands);
        yield return Wait.For(hologram.HideHologramAndActivate("HUD"));
        yield return Wait.Seconds(Pause);
        quilletStudiosLogo.Active = false;

        background.FadeTo(1, Blackout);
        yield return Wait.Seconds(Blackout);
        World.Scenes.Load(Loading.Scene);
    }
}
