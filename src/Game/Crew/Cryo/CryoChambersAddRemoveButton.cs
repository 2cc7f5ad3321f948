using Engine.Ui;
using Orvane.UI;
using SkiaSharp;

namespace Orvane.CryoChambers;

/// <summary>The button over a chair. Its arrow points down to a free chair, and from a taken one up to the pod.</summary>
public sealed class CryoChambersAddRemoveButton : TouchableButton
{
    const float ArrowRoom = 9;

    readonly TooltipParams tooltip;
    bool removes;

    public CryoChambersAddRemoveButton(ChairTable chair)
    {
        (Chair, Name, Width, Height) = (chair, $"chair button {Chairs.All.IndexOf(chair) + 1}", 58, 16);
        tooltip = Add(new TooltipParams { Above = this });
        OnClick.Add(() =>
        {
            if (removes) CryoChambersManager.Instance.RemoveCharacter(chair);
            else CryoChambersManager.Instance.OnClickAddCharacter(chair);
        });
    }

    public ChairTable Chair { get; }
    public UiText Text { get; private set; }

    public void Show(bool chairIsTaken, bool podIsEmpty)
    {
        (removes, Interactable, ClickSound) = (chairIsTaken, chairIsTaken || !podIsEmpty, chairIsTaken ? UiSounds.Cancel : UiSounds.Click);
        Text = !chairIsTaken ? "CRYO_CHAMBER-SIT" : podIsEmpty ? "CRYO_CHAMBER-SLEEP" : "CRYO_CHAMBER-SWAP";
        tooltip.Description = Interactable ? default(UiText) : "CRYO_CHAMBER-NOBODY_TO_SEAT";
    }

    protected override void Draw(SKCanvas canvas)
    {
        var middle = canvas.ButtonBody(LocalBox, removes ? ButtonKind.Plain : ButtonKind.Yes, State);
        var ink = !Interactable ? Theme.WordsOff : removes ? Theme.Text : Theme.OnConfirm;
        var letters = TextStyles.Heading(TextSize.Value).Centred with { Width = Size.Width - ArrowRoom - Gap.Large };
        var words = canvas.TextAround(Text.ToString(), middle.X + ArrowRoom / 2, middle.Y, letters, ink);
        using var moved = canvas.Moved(middle.X - words.Width / 2 - 1.5f, middle.Y);
        var tip = removes ? -2.6f : 2.6f;
        canvas.Fill(Contour.Poly(new(-3.2f, -tip), new(3.2f, -tip), new(0, tip)), ink);
    }
}
