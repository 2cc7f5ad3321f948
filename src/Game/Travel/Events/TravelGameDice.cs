using Engine.Audio;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.TravelSystem;

/// <summary>The steel die that rolls on the table while the party travels. It only shows what a travel mode has decided.</summary>
public sealed class TravelGameDice : Component
{
    const float ANIMATION_TIME = .3f, RollSeconds = .75f, FastRollSeconds = .45f, TumbleSeconds = .075f, SettleSeconds = .2f;

    /// <summary>It rolls at every step of a journey, and is not to be louder than the music of the place.</summary>
    const float RollVolume = .4f, KnockVolume = .5f, RingVolume = .3f;

    readonly Face face = new();

    bool shine, fast, tumbling;
    float desiredAlpha, untilTumble;
    Playback? soundResult;

    /// <summary>What <see cref="ShowNumber"/> will show. Below 0 there is no die, only the sign.</summary>
    public int DiceNumber { get; set; }
    public bool ShowIcon { get; set; }

    /// <summary>The number that lies on top, once the die has come to rest.</summary>
    public int? Shown => face.Number;
    public bool IconShown => face.HasIcon;
    public float Alpha => face.Opacity;

    /// <summary>A die with a canvas of its own; it is seen only while the parent is active.</summary>
    public static TravelGameDice Create(SceneObject parent)
    {
        var dice = new TravelGameDice();
        var canvas = new Canvas("Travel die") { OwnOrder = true, Order = CanvasOrder.TRAVEL_DICE };
        canvas.AddChild(dice.face.At(0, -111));
        canvas.Add(dice);
        parent.AddChild(canvas);
        return dice;
    }

    public void Show(int diceNumber, bool showIcon)
    {
        UpdateDiceContent(diceNumber, showIcon);
        Tumble(withDie: diceNumber >= 0);
        CallLater(ShowNumber, fast ? FastRollSeconds : RollSeconds);
        soundResult = World.Get<Sounds>().Play("Dice Loop", RollVolume);
    }

    /// <summary>Tumbles until <see cref="StopDiceLoop"/> tells it its number.</summary>
    public void StartDiceLoop() => Tumble(withDie: true);

    public void StopDiceLoop(int diceNumber, bool showIcon)
    {
        UpdateDiceContent(diceNumber, showIcon);
        ShowNumber();
    }

    public void ShowNumber()
    {
        StopDice();
        DiceSound();
        face.Number = DiceNumber;
        face.HasIcon = ShowIcon;
        face.IsLucky = shine && DiceNumber == TravelEventRules.LuckyFace;
        face.ScaleTo(1, SettleSeconds).From(1.25f).Eased(Eases.OutBack);
    }

    public void StopDice()
    {
        CancelCall(ShowNumber);
        soundResult?.Stop();
        (tumbling, face.Turn, face.Position) = (false, 0, default);
    }

    public void Hide() => FadeTo(0);

    public bool IsHided() => desiredAlpha == 0;

    public void SetShine(bool value) => shine = value;

    public void SetFast(bool value) => fast = value;

    public void UpdateDiceContent(int diceNumber, bool showIcon) => (DiceNumber, ShowIcon) = (diceNumber, showIcon);

    protected override void OnFrame()
    {
        if (!tumbling) return;
        untilTumble -= World.Clock.FrameTime;
        if (untilTumble > 0) return;
        untilTumble = TumbleSeconds;
        face.Turn = World.Sparkle.Int(-3, 4) * 15;
        face.Position = new(World.Sparkle.Float(-2, 2), World.Sparkle.Float(0, 5), 0);
    }

    protected override void OnDeactivated()
    {
        StopDice();
        Tweens.Stop(face, "opacity");
        desiredAlpha = 0;
        face.Opacity = 0;
        face.Number = null;
        face.HasIcon = false;
    }

    /// <summary>Every die knocks on the table; a shining one rings as well.</summary>
    void DiceSound()
    {
        World.Get<Sounds>().Play("Dice Failure", KnockVolume);
        if (shine) World.Get<Sounds>().Play("Dice Success", RingVolume);
    }

    void Tumble(bool withDie)
    {
        StopDice();
        tumbling = true;
        face.HasDie = withDie;
        face.Number = null;
        face.HasIcon = face.IsLucky = false;
        FadeTo(1);
    }

    void FadeTo(float alpha)
    {
        desiredAlpha = alpha;
        face.FadeTo(alpha, ANIMATION_TIME * Math.Abs(alpha - face.Opacity));
    }

    sealed class Face : Node
    {
        const float DieSize = 36, IconSize = 15, LoneIconSize = 28;

        public Face() => (Width, Height, Opacity) = (DieSize, DieSize, 0);

        public bool HasDie { get; set; }
        public int? Number { get; set; }
        public bool HasIcon { get; set; }
        public bool IsLucky { get; set; }
        public float Turn { get; set; }

        public override float Overhang => IconSize;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.Translate(LocalBox.Middle);
            if (HasDie) DrawDie(canvas);
            if (!HasIcon) return;
            if (HasDie) canvas.Sign(Signs.Trouble, Gap.Huge, -DieSize / 2 - 1, IconSize);
            else canvas.Sign(Signs.Trouble, -LoneIconSize / 2, -LoneIconSize / 2, LoneIconSize);
        }

        void DrawDie(SKCanvas canvas)
        {
            canvas.Fill(new Box(-17, 11.5f + Position.Y, 34, 9), Theme.Void, .45f, corner: 17);
            if (IsLucky) canvas.Ring(Contour.Disc(0, 0, DieSize / 2 + 2), Pulse.Breath(World, Theme.Choice));
            using var upright = new SKAutoCanvasRestore(canvas);
            canvas.RotateDegrees(Turn);
            canvas.Die(0, 0, DieSize, Theme.Fate, Number?.ToString() ?? "");
        }
    }
}
