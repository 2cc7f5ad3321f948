/*
 * Shows up to two class skills under a header that folds them away. Setup fills the entries for a
 * hero and closes the list at once; a press on the header then animates Height between the two
 * constants. Layout and arrow both follow from that height, so they need no state of their own.
 */
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Crew;

/// <summary>The two class skills of a hero's record, folded away under a caption. Where the record names none, there is no list.</summary>
public sealed class SkillOverviewList : Node
{
    const float Folded = 17, Unfolded = 57, Seconds = .15f;

    readonly SkillSheetOverviewUI[] entries = [new(), new()];
    readonly Header header;
    bool isUnfolded;

    public SkillOverviewList()
    {
        header = new(ShowHideOverviewList) { Name = "class skills", Height = Folded - Gap.Tiny };
        AddChild(Layouts.WideColumn(Gap.Tiny, [header, .. entries]));
        Clips = true;
    }

    public IEnumerable<SkillSheetOverviewUI> Entries => entries.Where(entry => entry.Active);

    /// <summary>
    /// Searches only the active entries, so a skill left in a hidden one from an earlier hero is
    /// not found.
    /// </summary>
    public SkillSheetOverviewUI? EntryOf(Skill? skill) => Entries.FirstOrDefault(entry => entry.Skill == skill);

    public void Setup(Character hero)
    {
        foreach (var (place, entry) in entries.Index())
        {
            // A record with fewer than two class skills gives a fresh, unfilled one here, so the
            // lookup below still has an id to try.
            var own = hero.Combat.Skills.ClassSkills.ElementAtOrDefault(place) ?? new();
            // Switched off first, so that a place whose id finds no skill stays hidden.
            entry.Active = false;
            if (HeroSkills.Find(own.SkillID) is { } skill) entry.SetClassSkill(skill, hero.HasEquipped(own.SkillID), own.Locked);
        }
        // A fold still running would go on changing Height after it is reset below.
        Tweens.Stop(this);
        Active = Entries.Any();
        isUnfolded = false;
        Height = Folded;
    }

    public void ShowHideOverviewList()
    {
        isUnfolded = !isUnfolded;
        Tweens.Change(this, "fold", () => Height, height => Height = height, isUnfolded ? Unfolded : Folded, Seconds);
    }

    protected override void ArrangeContent(Size size)
    {
        // The content is laid out at full height even while folded, so the entries don't squeeze
        // during the animation; clipping hides what sticks out.
        base.ArrangeContent(size with { Height = Unfolded });
        // Height 17 gives 0 degrees, 37 gives 90 and 57 gives 180, where the arrow points up.
        header.Turn = (size.Height - Folded) / (Unfolded - Folded) * 180;
    }

    sealed class Header(Action pressed) : TouchableButton(pressed)
    {
        /// <summary>Degrees of its arrow, which points down while the list is folded.</summary>
        public float Turn { get; set; }

        protected override ButtonAnimation Animation => Steady;

        protected override void Draw(SKCanvas canvas)
        {
            var ink = IsPointed ? Theme.Text : Theme.SoftText;
            canvas.TextAround(new UiText("SKILL_SHEET-CLASS_SKILLS").ToString(), 0,
                LocalBox.Middle.Y, TextStyles.Reading(TextSize.Caption), ink);
            // The origin moves to the arrow's middle before the turn, so it spins in place.
            using var moved = canvas.Moved(Size.Width - 5, LocalBox.Middle.Y);
            canvas.RotateDegrees(Turn);
            canvas.Fill(Contour.Poly(new(-4, -2.5f), new(4, -2.5f), new(0, 2.5f)), ink);
        }
    }
}
