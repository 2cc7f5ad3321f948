/*
 * Lays out the free choices of one kind as a sliding row of cards with an arrow at each end. Open
 * rebuilds the cards from the options and the shipped data. Arrows and card clicks both end in
 * TweenScrollPosition, which alone sets the current place, the arrows, the selected card and the
 * slide, so these stay in step.
 */
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.CharacterSystem;

/// <summary>All free choices of one kind side by side, on a strip of cards that slides. The creation window doesn't use it.</summary>
public sealed class CharacterCreationSubwindowUI : Node
{
    /// <summary>
    /// The distance from one card's left edge to the next. It must match the gap of the strip, or
    /// the error grows with every card passed.
    /// </summary>
    const float Step = CharacterCreationSelectionUI.CardWidth + Gap.Large, SlideSeconds = .45f;

    readonly LinearLayout strip = Row(Gap.Large).Aligned(Align.Stretch);
    readonly TouchableToggleGroup cards = new();
    readonly Node slider;
    readonly ArrowButtonUI left, right;

    public CharacterCreationSubwindowUI()
    {
        left = new ArrowButtonUI(left: true, OnClickLeft).Named("left");
        right = new ArrowButtonUI(left: false, OnClickRight).Named("right");
        slider = Margin(Gap.Small, strip);
        var viewport = Row(0, slider).Aligned(Align.Stretch);
        viewport.Clips = true;
        AddChild(Row(Gap.Small, left, viewport.Sized(0, 140).Growing(), right));
        cards.OnValueChange.Add(card => TweenScrollPosition((int)card!.ValueNumber));
        Active = false;
    }

    public CharacterType SelectionType { get; private set; }

    /// <summary>The card at the left edge, counted from 0.</summary>
    public int CurrentSelected { get; private set; }

    public bool IsOpenning => Active;

    int TotalOptions => cards.Toggles.Count;

    public void Open(CharacterType selectionType, CharacterOptions options)
    {
        // Set before any card is added, since AddCard builds its text keys from it.
        SelectionType = selectionType;
        Active = true;
        cards.Clear();
        // Each free choice needs its row in the data: these lookups by index throw when it is
        // missing, whereas CreationRules.Hero goes on without it.
        var (data, pictures) = (CharacterData.Shipped, HeroPictures.Shipped);
        if (selectionType == CharacterType.Roleplayer)
            foreach (var player in options.RoleplayersEnable)
                AddCard(player, data.RoleplayersRef[player], PictureLibrary.Shipped.Need($"players/{player}"));
        if (selectionType == CharacterType.Race)
            foreach (var race in options.RacesEnable) AddCard(race, data.RacesRef[race], pictures.Head(race, RoleplayerType.Buddy));
        if (selectionType == CharacterType.Class)
            foreach (var @class in options.ClassesEnable) AddCard(@class, data.ClassesRef[@class], pictures.Costume(@class));
        // Back to the start at once, so that a new kind doesn't slide in from where the last one
        // stood.
        slider.Position = default;
        TweenScrollPosition(0);
    }

    public void Close() => (SelectionType, Active) = (CharacterType.None, false);

    public void OnClickLeft() => TweenScrollPosition(CurrentSelected - 1);
    public void OnClickRight() => TweenScrollPosition(CurrentSelected + 1);

    public void TweenScrollPosition(int position)
    {
        // Without cards the upper bound would be -1, and Clamp throws when it lies below the lower
        // one. Held at 0, an empty strip selects 0 and both arrows go dead.
        CurrentSelected = Math.Clamp(position, 0, Math.Max(0, TotalOptions - 1));
        left.Interactable = CurrentSelected > 0;
        right.Interactable = CurrentSelected < TotalOptions - 1;
        foreach (var (i, card) in cards.Toggles.Index()) card.Selected = i == CurrentSelected;
        // The strip moves left to bring the card to the edge: place 2 lies at -2 * Step.
        slider.MoveTo(new(-CurrentSelected * Step, 0, 0), SlideSeconds).Eased(Eases.OutSine);
    }

    void AddCard(Enum choice, ChoiceData row, Picture picture)
    {
        // The Race choice Mechan gives CHARACTER-RACE-MECHAN, to which -NAME and -DESCRIPTION are
        // added. The invariant form keeps the key the same under every system language.
        var key = $"CHARACTER-{SelectionType}-{choice}".ToUpperInvariant();
        // TotalOptions is read before the card joins the group, so the first card gets place 0.
        var card = strip.AddChild(cards.Add(new CharacterCreationSelectionUI(TotalOptions) { Picture = picture }));
        card.SetSelection(key + "-NAME", key + "-DESCRIPTION", row.BaseAttributes);
    }
}
