/*
 * Draws the difficulty of a line-up as a bar, with a tile for each perk under the mark that earns
 * it. CheckDifficulty takes in a new value, has SetupRules turn it into a number of perks, lets
 * the bar glide there and tells each Perk how it stands. Colour and word come from the perks
 * earned and the number of heroes, not from the gliding value, so they change at once while the
 * bar is still moving.
 */
using System.Numerics;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>How hard the line-up is. The four perks hang where the bar has to reach to earn them.</summary>
public sealed class DifficultyBar : Node
{
    /// <summary>
    /// Longest is the difficulty at which the bar is full; anything beyond looks the same.
    /// </summary>
    const float Longest = 1.6f, Length = 160, Top = 12, Thickness = 6;

    /// <summary>
    /// In the order of the index that SetupRules.Grade returns, so the two have to change together.
    /// </summary>
    static readonly (SKColor Colour, string Word)[] grades =
        [(Theme.Gain, "GROUNDCOMBATSETUP-EASY"), (Theme.Choice, "GROUNDCOMBATSETUP-MEDIUM"), (Theme.Harm, "GROUNDCOMBATSETUP-HARD")];

    /// <summary>
    /// Numbers start at 1 and go into the text keys; positions in the array start at 0 and pick the
    /// mark. Every perk needs an entry in SetupRules.PerkMarks.
    /// </summary>
    readonly Perk[] perks = [new(1, Signs.Credits), new(2, Signs.Experience), new(3, Signs.Finds), new(4, Signs.Trophy)];
    readonly Label rewards = new("GROUNDCOMBATSETUP-REWARDS", TextStyles.Reading(TextSize.Note).Rightmost, Theme.SoftText);
    /// <summary>
    /// The value the bar shows at this moment, on its way to the last difficulty given.
    /// </summary>
    float shown;
    int earned, heroes;

    public DifficultyBar()
    {
        Width = Length + 2;
        Height = Top + 10 + Tile.Usual;
        foreach (var perk in perks) AddChild(perk);
        AddChild(rewards);
    }

    /// <param name="concerned">Whether anybody in the line-up can have something to do with a perk, counted from 0.</param>
    public void CheckDifficulty(float difficulty, int heroes, Func<int, bool> concerned)
    {
        earned = SetupRules.Perks(difficulty);
        this.heroes = heroes;
        // Glides from wherever the bar is now. The end is capped, so a difficulty of 2 stops at
        // 1.6 and doesn't run over the edge.
        Tweens.Change(this, "value", () => shown, value => shown = value, Math.Min(difficulty, Longest), .25f).Eased(Eases.OutQuart);
        // Perks are earned from the left: with two earned, positions 0 and 1 count.
        foreach (var (i, perk) in perks.Index()) perk.Show(i < earned, concerned(i));
    }

    protected override void ArrangeContent(Size size)
    {
        // The label gets the room left of the first tile and ends a small gap before it.
        rewards.Arrange(new Box(0, Top + 10, MarkAt(0) - Tile.Usual / 2 - Gap.Small, Tile.Usual));
        foreach (var (i, perk) in perks.Index()) perk.Arrange(new Box(MarkAt(i) - Tile.Usual / 2, Top + 10, Tile.Usual, Tile.Usual));
    }

    protected override void Draw(SKCanvas canvas)
    {
        var (colour, word) = grades[SetupRules.Grade(earned, heroes)];
        canvas.TextAround(new UiText("GENERAL-DIFFICULTY").ToString(), 0, 4.5f, TextStyles.Reading(TextSize.Caption), Theme.SoftText);
        // No word while the bar is at zero, as with an empty line-up there is nothing to grade.
        if (shown > 0) canvas.TextAround(new UiText(word).ToString(), Length, 4.5f, TextStyles.Heading(TextSize.Value).Rightmost, colour);
        canvas.Bar(new Box(0, Top, Length, Thickness), shown / Longest, colour);
        for (var i = 0; i < perks.Length; i++)
            canvas.Fill(new Box(MarkAt(i) - .6f, Top - 1, 1.2f, 11), i < earned ? Theme.Text : Theme.Steel, corner: .6f);
    }

    /// <summary>
    /// From difficulty to position along the bar: a mark at .8 is half of 1.6 and so lies at 80 of
    /// 160.
    /// </summary>
    static float MarkAt(int perk) => SetupRules.PerkMarks[perk] / Longest * Length;

    sealed class Perk : Node
    {
        readonly string icon, key;
        readonly TooltipParams tooltip;
        /// <summary>
        /// Whether the tile is lit, which takes more than earning it: somebody in the line-up must
        /// be concerned, too.
        /// </summary>
        bool isEarned;

        public Perk(int number, string icon) : base($"perk {number}")
        {
            this.icon = icon;
            key = $"GROUNDCOMBATSETUP-PERK{number}";
            Touchable = true;
            tooltip = Add(new TooltipParams { Title = key + "-TITLE", AdditionalDescription = key + "-DESCRIPTION", Above = this });
        }

        public void Show(bool earned, bool concernsAnybody)
        {
            var isLit = earned && concernsAnybody;
            // Hops only when it goes from unlit to lit. The old state has to be read before the
            // next line overwrites it, or the hop would never come.
            if (isLit && !isEarned) this.MoveTo(Vector3.Zero, .18f).From(new Vector3(0, 2, 0)).Eased(Eases.OutBack);
            isEarned = isLit;
            // Three cases: not earned, earned and of use, or earned while nobody in the line-up is
            // concerned. The last has a text of its own for each perk.
            tooltip.Description = !earned ? "GROUNDCOMBATSETUP-PERK-INACTIVE" : isLit ? "GROUNDCOMBATSETUP-PERK-ACTIVE" : key + "-NOBODY";
        }

        protected override void Draw(SKCanvas canvas) =>
            canvas.Tile(LocalBox, icon, isEarned ? ButtonState.Passive : ButtonState.Disabled, Theme.Coins);
    }
}
