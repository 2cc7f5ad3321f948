/*
 * Lays out the result of a fight, an event or a story: a row of item slots above a row of three
 * numbers, with a button around it all. OpenLootUI fills the slots and numbers first, because the
 * rows, the heading and the panel's width all follow from which of them are active; only then does
 * it open the window and start the animations. A click on the button goes to LootManager.Close,
 * which closes this window and runs what the caller has queued.
 */
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>The board on the table's edge with what was won and lost. It can't be clicked away in its first second.</summary>
public sealed class LootUI : WindowUI
{
    const int Slots = 6;

    /// <summary>The board covers all four monitors or the inner two.</summary>
    const float Wide = 344, Narrow = 200;

    const float Darkness = .15f, PopSeconds = .2f, PopStep = .08f;

    readonly ResultItemUI[] itens = [.. Enumerable.Range(0, Slots).Select(_ => new ResultItemUI())];
    readonly RewardUI xp = RewardUI.Small(Signs.Experience, "LOOT-EXPERIENCE");
    readonly RewardUI credits = RewardUI.Small(Signs.Credits, "LOOT-CREDITS");
    readonly RewardUI reputation = RewardUI.Small(Signs.Reputation, "LOOT-REPUTATION");
    readonly ScreenCover backdrop = new(Theme.Void) { Touchable = false };
    readonly ContinueButton button = new(() => LootManager.Instance.Close());
    readonly Node things, rewards;
    readonly Panel panel;

    public LootUI()
    {
        things = Row(Gap.Tiny, itens).Aligned(Align.Start, Align.Middle);
        rewards = Row(Gap.Small, xp, credits, reputation).Aligned(Align.Middle, Align.Middle);
        panel = new Panel("", WideColumn(Gap.Medium, things, rewards, button.Hint)) { HeadingInMiddle = true };
    }

    /// <summary>
    /// Evaluated afresh at each read, so it is right only after OpenLootUI has set or reset the
    /// slots.
    /// </summary>
    public IEnumerable<ResultItemUI> Shown => itens.Where(slot => slot.Active);

    protected override bool PopsUp => false;

    public void OpenLootUI(ItemInfo[] stacks, int wonXP, int wonCredits, int wonReputation, bool dimmed)
    {
        foreach (var (i, slot) in itens.Index())
        {
            if (i < stacks.Length && stacks[i].Quantity != 0) slot.ShowItem(stacks[i].ItemID, stacks[i].Quantity);
            else slot.Reset();
        }
        CheckForRewards(wonXP, wonCredits, wonReputation);
        CheckForItems();
        var count = Shown.Count();
        var values = rewards.Nodes.Count(reward => reward.Active);
        // Three items with XP alone still fit the narrow board; a fourth item or a second number
        // makes it wide.
        panel.Width = count <= Slots / 2 && values <= 1 ? Narrow : Wide;
        // Shares the panel's inner width evenly. An empty board never divides by zero, since the
        // loop then has no slot to visit.
        foreach (var slot in Shown) slot.Width = (panel.Width - 2 * Gap.Huge) / count - Gap.Tiny;

        OpenWindow();
        button.Lock();
        // Starts from clear at each opening, whatever strength the last one left.
        backdrop.Strength = 0;
        backdrop.FadeTo(dimmed ? Darkness : 0, PopSeconds);
        Appear();
    }

    /// <summary>Everything lies inside the button, so that a click on an item, which has a tooltip, closes the window too.</summary>
    protected override Node Build()
    {
        button.AddChild(Margin(Gap.Small, Column(0, panel).Aligned(Align.Middle, Align.End)));
        return Stack(backdrop, button);
    }

    void CheckForRewards(int wonXP, int wonCredits, int wonReputation)
    {
        xp.Show(wonXP);
        credits.Show(wonCredits);
        reputation.Show(wonReputation);
        rewards.Active = xp.Active || credits.Active || reputation.Active;
    }

    /// <summary>Without items the board has neither their row nor a title.</summary>
    void CheckForItems()
    {
        things.Active = Shown.Any();
        panel.Heading = things.Active ? "GENERAL-OUTCOME" : "";
    }

    void Appear()
    {
        World.Get<UiSounds>().Paper();
        panel.MoveTo(default, PopSeconds).From(new System.Numerics.Vector3(0, -40, 0)).Eased(Eases.OutBack);
        // Numbered after the hidden ones are dropped, so they leave no pause: two items and XP
        // start at .08, .16 and .24 seconds.
        foreach (var (i, node) in Shown.Concat<Node>([xp, credits, reputation]).Where(node => node.Active).Index())
        {
            node.Scale = new(0);
            node.ScaleTo(1, PopSeconds).After(PopStep * (i + 1)).Eased(Eases.OutBack);
        }
    }
}
