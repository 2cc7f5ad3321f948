using Engine.Ui;
using SkiaSharp;

namespace Orvane.CryoChambers;

/// <summary>The button over a chair. Its arrow points down to a free chair, and from a taken one up to the pod.</summary>
public sealed class CryoChambersAddRemoveButton : TouchableButton
{
    public enum TypeButton { NONE, ADD, REMOVE }

    const float ArrowRoom = 9;

    readonly TooltipParams tooltip;

    public CryoChambersAddRemoveButton(ChairTable chair)
    {
        Chair = chair;
        Name = $"chair button {Chairs.All.IndexOf(chair) + 1}";
        Width = 58;
        Height = 16;
        tooltip = Add(new TooltipParams { Above = this });
        OnClick.Add(() =>
        {
            if (Removes) CryoChambersManager.Instance.RemoveCharacter(chair);
            else CryoChambersManager.Instance.OnClickAddCharacter(chair);
        });
    }

    public ChairTable Chair { get; }
    public UiText Text { get; private set; }

    public TypeButton ButtonType { get; private set; }

    bool Removes => ButtonType == TypeButton.REMOVE;

    /// <summary>Offers to seat somebody on a free chair. An empty pod has nobody to seat.</summary>
    public void SetAddButton(bool podIsEmpty)
    {
        ButtonType = TypeButton.ADD;
        Interactable = !podIsEmpty;
        ClickSound = UiSounds.Click;
        Text = "CRYO_CHAMBER-SIT";
        tooltip.Description = podIsEmpty ? "CRYO_CHAMBER-NOBODY_TO_SEAT" : default(UiText);
    }

    /// <summary>Offers to send away whoever has the chair. Whoever is in the pod gets it.</summary>
    public void SetRemoveButton(bool podIsEmpty)
    {
        ButtonType = TypeButton.REMOVE;
        Interactable = true;
        ClickSound = UiSounds.Cancel;
        Text = podIsEmpty ? "CRYO_CHAMBER-SLEEP" : "CRYO_CHAMBER-SWAP";
        tooltip.Description = default;
    }

    protected override void Draw(SKCanvas canvas)
    {
        var middle = canvas.ButtonBody(LocalBox, Removes ? ButtonKind.Plain : ButtonKind.Yes, State);
        var ink = !Interactable ? Theme.WordsOff : Removes ? Theme.Text : Theme.OnConfirm;
        var letters = TextStyles.Heading(TextSize.Value).Centred with { Width = Size.Width - ArrowRoom - Gap.Large };
        var words = canvas.TextAround(Text.ToString(), middle.X + ArrowRoom / 2, middle.Y, letters, ink);
        using var moved = canvas.Moved(middle.X - words.Width / 2 - 1.5f, middle.Y);
        var tip = Removes ? -2.6f : 2.6f;
        canvas.Fill(Contour.Poly(new(-3.2f, -tip), new(3.2f, -tip), new(0, tip)), ink);
    }
}
