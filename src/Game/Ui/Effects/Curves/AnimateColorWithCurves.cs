using Engine.Drawing;
using Engine.Time;
using SkiaSharp;

/// <summary>Drives the tint of a picture or of particles, channel by channel, from 0 to 1.</summary>
public sealed class AnimateColorWithCurves : TargetCurveAnimator
{
    [Flags]
    public enum ColorChannel { r = 1, g = 2, b = 4, a = 8 }

    public readonly List<Curve> animCurveR = [], animCurveG = [], animCurveB = [], animCurveA = [];
    public ColorChannel myColorChannel;

    /// <summary>Plays whenever it is switched on. Together with playOnAwake the first run is twice as fast.</summary>
    public bool playOnEnable;

    /// <summary>The red curve also blends the background of the camera on whose map it stands.</summary>
    public bool animateBackground;
    public SKColor bgStart, bgEnd;

    CurveTrack[] tracks = [];
    ITinted? localTarget;

    protected override void OnCreate()
    {
        localTarget = FindTarget<ITinted>();
        if (localTarget == null) return;
        var start = (SKColorF)localTarget.Tint;
        float[] values = [start.Red, start.Green, start.Blue, start.Alpha];
        tracks = [new(animCurveR), new(animCurveG), new(animCurveB), new(animCurveA)];
        foreach (var (channel, track) in tracks.Index())
        {
            track.Hold(values[channel]);
            if (myColorChannel.HasFlag((ColorChannel)(1 << channel))) Animated.Add(track);
        }
        foreach (var track in Animated) track.Draw(World.Sparkle);
        if (playOnAwake) Run(Animate(tracks, Apply));
    }

    protected override void OnActivated()
    {
        if (playOnEnable && localTarget != null) Run(Animate(tracks, Apply));
    }

    void Apply()
    {
        localTarget!.Tint = (SKColor)new SKColorF(tracks[0].Value, tracks[1].Value, tracks[2].Value, tracks[3].Value).Clamp();
        if (animateBackground) Camera.Showing(Owner)?.Background = bgStart.Mixed(bgEnd, Math.Clamp(tracks[0].At(tracks[3].Time), 0, 1));
    }
}
