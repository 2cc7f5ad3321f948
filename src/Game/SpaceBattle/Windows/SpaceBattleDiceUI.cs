/*
 * Runs the party's die through a turn, from the wait for a click to the shown result. Build comes
 * first, since it makes this component part of the layer whose Active flag shows and hides
 * everything here. Setup then fixes the size of the die and StartTurn brings it up. The click is
 * handled by SpaceshipPlayerUI, and the number comes back through RollDice already decided, so the
 * rolling is only for show. The layer hides itself after reporting, and OnDeactivated clears up
 * however it came to be hidden.
 */
using System.Numerics;
using Engine.Audio;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>The die between the ships. It waits for a click, rolls, shows its number for a moment, and is gone.</summary>
public sealed class SpaceBattleDiceUI : Component
{
    const float DieSize = 52, RollSeconds = .8f, FaceSeconds = .07f, ReportSeconds = .5f;

    readonly ShipDie die = new(Theme.Ours, DieSize);
    readonly Label caption = new("", TextStyles.Heading(TextSize.Label).Centred) { Halo = Theme.Void };
    readonly Label range = new("", TextStyles.Heading(TextSize.Value).Centred, Theme.SkillPower) { Halo = Theme.Void };
    readonly TooltipParams tooltip;
    Playback? rattle;
    /// <summary>
    /// Kept from StartTurn until ShowNumber, which takes it off the total again.
    /// </summary>
    int gift;

    public SpaceBattleDiceUI()
    {
        Button = new DieButton(die).Named("ship die");
        tooltip = Button.Add(new TooltipParams
        {
            Title = "SPACE_BATTLE-DICE_POWER",
            AdditionalDescription = "SPACE_BATTLE-DICE_POWER-CLICK",
            Above = Button,
        });
    }

    /// <summary>The number has been shown long enough. Without a listener it stays.</summary>
    public Signal OnShowNumberAction { get; } = new();

    public ButtonBase Button { get; }

    /// <summary>The die with its words, hidden.</summary>
    public Node Build()
    {
        var container = new SceneLayer("die") { Active = false };
        container.AddChild(new ParticleEmitter("duel/die-glow"));
        container.AddChild(Button.At(0, 0, DieSize, DieSize));
        container.AddChild(Column(0, caption, range).At(0, -43));
        container.Add(this);
        return container;
    }

    public void Setup(SpaceshipDice dicePower) => (die.Dice, range.Text) = (dicePower, UiText.Plain(ShipDie.Range(dicePower)));

    /// <param name="addedByPerks">It comes on top of every roll.</param>
    public void StartTurn(int addedByPerks)
    {
        gift = addedByPerks;
        // Setup wrote the bare range; it is written anew each turn because the gift may differ. A
        // gift of 2 appends " + 2", and 0 appends nothing.
        range.Text = UiText.Plain(ShipDie.Range(die.Dice) + (gift > 0 ? $" + {gift}" : ""));
        tooltip.Description = gift > 0 ? new UiText("SPACE_BATTLE-DICE_POWER-GIFT", gift) : "SPACE_BATTLE-DICE_POWER-DESCRIPTION";
        Owner.Active = Button.Interactable = true;
        (die.Number, die.Angle) = ("?", 0);
        caption.Text = "SPACE_BATTLE-DICE_POWER";
        die.ScaleTo(1, .3f).From(.3f).Eased(Eases.OutBack)
            .Then(() => die.ScaleTo(1.2f, .5f).After(1.2f).Eased(Eases.InOutSine).ThereAndBack().Repeat());
    }

    public void RollDice(int number)
    {
        rattle = World.Get<Sounds>().Play("Dice Loop");
        // The waiting pulse has to end before the roll. It may stop at any size, hence the reset
        // to One.
        Tweens.Stop(die);
        die.Scale = Vector3.One;
        Run(Roll(number));
    }

    protected override void OnDeactivated()
    {
        rattle?.Stop();     // a late shot may end the duel while it rolls
        Tweens.Stop(die);
        // A hop that is cut short would leave the die above its place for the next turn.
        die.Position = default;
    }

    IEnumerator<Wait> Roll(int number)
    {
        // A quarter of .8 s is .2 s up and .2 s down; two such hops fill the roll exactly.
        die.MoveTo(new Vector3(0, 16, 0), RollSeconds / 4).Eased(Eases.OutQuad).ThereAndBack().Repeat(2);
        for (var end = World.Clock.Time + RollSeconds; World.Clock.Time < end;)
        {
            // These faces run from 1 to the die's size and leave the gift out.
            die.Number = $"{World.Sparkle.Int(1, (int)die.Dice + 1)}";
            die.Angle -= World.Sparkle.Int(40, 90);
            yield return Wait.Seconds(FaceSeconds);
        }
        ShowNumber(number);
        if (OnShowNumberAction.Handlers.Length == 0) yield break;

        yield return Wait.Seconds(ReportSeconds);
        // Handlers run while the layer still shows. One that called StartTurn here would see its
        // new turn hidden by the next line.
        OnShowNumberAction.Raise();
        Owner.Active = false;
    }

    void ShowNumber(int number)
    {
        rattle?.Stop();
        World.Get<Sounds>().Play("Dice Failure");
        die.Number = $"{number}";
        die.Angle = 0;
        // The number must already include the gift: 7 with a gift of 2 is captioned as 5 and 2,
        // while the die shows 7.
        caption.Text = gift > 0 ? new UiText("SPACE_BATTLE-GIFT", number - gift, gift)
            : UiText.Composed(() => "+ " + Texts.Get("SPACE_BATTLE-AP"));
        die.ScaleTo(1, .25f).From(1.35f).Eased(Eases.OutBack);
    }

    /// <summary>The die itself takes the click. An arrow bobs over it while it waits.</summary>
    sealed class DieButton : TouchableButton
    {
        public DieButton(Node die) => AddChild(die);

        public override float Overhang => DieSize;

        protected override void DrawOver(SKCanvas canvas)
        {
            // SpaceshipPlayerUI switches the button off at the click, so the arrow goes before the
            // die rolls.
            if (Interactable) canvas.Pointer(Size.Width / 2, Pulse.Bob(World) - 7, Theme.Choice);
        }
    }
}
