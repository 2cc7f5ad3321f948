/*
 * Shows the party's rank beside a bar that measures its reputation against the cap of the current
 * episode. The nodes are built once in the constructor and stay empty until Setup, which
 * MissionCreateUI calls at each opening, reads the campaign's reputation and the story's episode.
 * Setup fills the bar and its texts, then hands the same numbers on, so that milestones, rank and
 * bar agree. Nothing here listens for changes: what is shown dates from the last Setup.
 */
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.MissionCreate;

/// <summary>The party's rank, and its reputation as a bar on which the perks of the episodes so far are milestones.</summary>
public sealed class MissionCreateReputationUI : Node
{
    const float Badge = 24, BarWidth = 276, BarHeight = 5, LargestMark = 13;

    /// <summary>
    /// Indexed by rank minus one, so it needs an entry for each rank that ReputationRules.Rank can
    /// answer, in the same order as ReputationTitles.
    /// </summary>
    static readonly string[] rankIcons =
        ["shots/slip", Signs.Speech, Signs.Reputation, Signs.OfAction("missionclass"), Signs.Trophy, Signs.Elite];

    /// <summary>The perks' icons by the last word of the perk's id.</summary>
    static readonly Dictionary<string, string> perkIcons = new()
    {
        ["CREDITS"] = Signs.Credits,
        ["EXPERIENCE"] = Signs.Experience,
        ["PRICES"] = Signs.Shop,
        ["SCANS"] = Signs.OfAction("scanning"),
        ["FINDS"] = Signs.Finds,
        ["LUCK"] = "signs/values/luck",
        ["REWARDS"] = "Sprites/Itens/outcomes/mission",
        ["HULL"] = Signs.Ship,
        ["CHARGE"] = "Sprites/Itens/batteries",
        ["MINERALS"] = Signs.Mineral,
        ["GIFTS"] = Signs.Meal,
    };

    readonly Icon badge = new(rankIcons[0], 16);
    readonly Label rankNumber = new("", TextStyles.Reading(TextSize.Note), Theme.SoftText);
    readonly Label rank = new("", TextStyles.Heading(TextSize.Label));
    readonly Label caption = new("", TextStyles.Reading(TextSize.Caption), Theme.SoftText);
    readonly Label totalReputation = new("", TextStyles.Heading(TextSize.Value).Rightmost);
    readonly StatusBar currentReputation = new(Theme.Choice, height: BarHeight);
    readonly Node milestones = new();

    public MissionCreateReputationUI()
    {
        var medal = new DrawnNode((canvas, box) => Disc(canvas, box, Theme.Choice), badge.At(0, 0, badge.Width, badge.Height));
        var bar = Stack(currentReputation.At(0, 0, BarWidth, BarHeight), milestones).Sized(height: LargestMark + 1);
        AddChild(Row(Gap.Medium, medal.Sized(Badge, Badge), Column(0, rankNumber, rank).Aligned(Align.Stretch, Align.Middle).Growing(),
            WideColumn(0, Row(0, caption.Growing(), totalReputation), bar).Sized(BarWidth)));
    }

    public void Setup()
    {
        var reputation = GameManager.Instance.SlotData.CampaignData.Reputation;
        // Keeps the index below within the table: episode 0 counts as the first, and an episode
        // past the end uses the last cap.
        var episode = Math.Clamp(StoryPrefs.GetInt(StoryFlags.CurrentEpisode), 1, GameFormulas.MaxReputationPerEpisode.Count);
        var most = GameFormulas.MaxReputationPerEpisode[episode - 1];
        currentReputation.FillAmount(reputation, most);
        var ever = GameFormulas.MaxReputationPerEpisode[^1];
        // The order matters: the last cap of the table is tested first. With caps of 100, 200 and
        // 300, a party in episode 1 reads ROOM at 40 and at 100 alike, FULL at 300; the plain text
        // is left for episode 3 below 300.
        caption.Text = reputation >= ever ? "MISSION_CREATE-REPUTATION-FULL"
            : most < ever ? "MISSION_CREATE-REPUTATION-ROOM"
            : "MISSION_CREATE-REPUTATION";
        // Below the cap it reads like "40 / 100"; from the cap on, the number stands alone.
        totalReputation.Text = reputation < most
            ? UiText.Composed(() => $"{UiText.Number(reputation)} / {UiText.Number(most)}")
            : UiText.Number(reputation);
        SetMilestonesPosition(reputation, episode, most);
        CheckReputationTitles(reputation);
    }

    void CheckReputationTitles(int reputation)
    {
        // Ranks count from 1, the two lists from 0.
        var place = ReputationRules.Rank(reputation);
        rankNumber.Text = new("MISSION_CREATE-RANK", place);
        rank.Text = ReputationManager.Instance.ReputationTitles[place - 1];
        badge.Shown = rankIcons[place - 1];
    }

    void SetMilestonesPosition(int reputation, int episode, int most)
    {
        // Perks of later episodes are left out, as one that needs more than this episode's cap
        // would lie beyond the end of the bar. Min needs at least one perk to remain.
        var perks = ReputationManager.Instance.reputationPerks.FindAll(perk => perk.Episode <= episode);
        // A mark is no wider than the distance from the bar's start to the first perk: at 10 of
        // 300 that is 276 * 10 / 300 = 9.2, while at 20 it would be 18.4 and is held to 13.
        var size = Math.Min(LargestMark, BarWidth * perks.Min(perk => perk.Reputation) / most);     // the first lie closest together
        // Setup runs again at each opening, and without this the old marks would pile up under the
        // new ones.
        milestones.DestroyChildren();
        // Here x counts from the middle of the bar: with a cap of 300, a perk at 150 gets 0 and
        // one at 300 gets 138.
        foreach (var perk in perks)
            milestones.AddChild(Milestone(perk, reputation >= perk.Reputation)
                .At(BarWidth * perk.Reputation / most - BarWidth / 2, 0, size, size));
    }

    static DrawnNode Milestone(ReputationPerk perk, bool isReached)
    {
        // Only the part after the last hyphen counts, and its case must match; an unknown word
        // gets the reputation sign.
        var icon = perkIcons.GetValueOrDefault(perk.PerkId.Split('-')[^1], Signs.Reputation);
        var mark = new DrawnNode((canvas, box) =>
        {
            Disc(canvas, box, isReached ? Theme.Choice : Theme.Page);
            // A margin of .18 on either side and .64 for the sign add up to the whole mark, so the
            // sign stays centred at any size.
            canvas.Sign(icon, box.Width * .18f, box.Height * .18f, box.Width * .64f, new(Off: !isReached));
        })
        { Name = perk.PerkId, Touchable = true };
        mark.Add(new TooltipParams
        {
            Title = perk.PerkId + "_TITLE",
            Description = new("MISSION_CREATE-MILESTONE", perk.Reputation),
            AdditionalDescription = new UiText(perk.PerkId + "_DESCRIPTION").Filled(),
        });
        return mark;
    }

    static void Disc(SKCanvas canvas, Box box, SKColor colour) =>
        canvas.Solid(Contour.Round(box), colour);
}
