/*
 * Shows how a battle ended, with a banner over a ResultStage and a button that covers both.
 * VictoryScreen, DefeatScreen and FleeScreen go through Open, which picks the banner, hides the
 * rewards and opens the window; after that they have the stage build its picture. Flight shares
 * the defeat banner and differs in its sentence. ShowBill fills in the losses in a call of its
 * own. The button closes by way of ResultManager, and CloseWindow undoes what Open did to the
 * battle ground.
 */
using System.Numerics;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

/// <summary>One large word, and the party acting it out behind the table's edge. The whole picture can be clicked.</summary>
public sealed class ResultUI : WindowUI
{
    const float BannerSeconds = .3f, GladSeconds = 3.5f, VictorySize = 24, DefeatSize = 18;

    readonly ResultStage stage = new();
    readonly Label victorytext = Title("RESULT_SCREEN-VICTORY", VictorySize), defeatTitle = Title("", DefeatSize);
    readonly Label sentence = new("", TextStyles.Bold(TextSize.Label).Centred) { Halo = Theme.Void };
    readonly RewardUI xp = RewardUI.Counting(Signs.Experience, Theme.Experience, "RESULT_SCREEN-EXPERIENCE");
    readonly RewardUI gold = RewardUI.Counting(Signs.Credits, Theme.Coins, "RESULT_SCREEN-CREDITS");
    readonly CreditBonusUI bonus = new();
    readonly RewardUI lostXP = RewardUI.Counting(Signs.Experience, Theme.Experience, "RESULT_SCREEN-EXPERIENCE", TextSize.Reading);
    readonly RewardUI lostCredits = RewardUI.Counting(Signs.Credits, Theme.Coins, "RESULT_SCREEN-CREDITS", TextSize.Reading);
    readonly RewardUI lostReputation = RewardUI.Counting(Signs.Reputation, Theme.SoftText, "RESULT_SCREEN-REPUTATION", TextSize.Reading);
    /// <summary>
    /// Containers that are switched on and off as a whole. They are built in the constructor
    /// because they take in the labels and counters above, which a field initializer can't refer
    /// to.
    /// </summary>
    readonly Node victory, defeat, rewards, coins, bill;
    readonly ContinueButton button = new(() => ResultManager.Instance.Close()) { Hint = new() { OnScenery = true } };

    public ResultUI()
    {
        victory = Row(-Gap.Huge, Die(BaseAttribute.MIND), Banner(victorytext), Die(BaseAttribute.POWER));
        bill = DrawnNode.Backing(Contour.Strip, Margin(Gap.Large, Gap.Tiny, Gap.Large, Gap.Tiny,
            Row(Gap.Huge, new Label("RESULT_SCREEN-BILL", TextStyles.Bold(TextSize.Value)), lostXP, lostCredits, lostReputation)));
        defeat = Column(Gap.Large, Banner(defeatTitle), Column(Gap.Small, sentence, bill));
        coins = Row(Gap.Medium, gold, bonus);
        rewards = DrawnNode.Backing(Contour.Button,
            Margin(Gap.Huge, Gap.Small, Gap.Huge, Gap.Small, Row(2 * Gap.Huge, xp, coins)));
    }

    protected override bool PopsUp => false;

    static FormationGround Ground => GroundCombatManager.Instance.Ground;

    public void VictoryScreen(int experience, int credits, IReadOnlyList<Character> fallen)
    {
        // Has to come first, because Open switches the rewards off and the lines below decide
        // whether they come back.
        Open(victory);
        xp.Show(experience);
        gold.Show(credits);
        bonus.Show(credits);
        // The bonus hangs on the gold: without gold both go. The whole plate goes when there is no
        // experience either.
        coins.Active = gold.Active;
        rewards.Active = xp.Active || gold.Active;
        stage.ShowVictory(fallen);
    }

    /// <param name="winnerID">The enemy that gets the cup; none after a duel.</param>
    public void DefeatScreen(string? winnerID)
    {
        defeatTitle.Text = "RESULT_SCREEN-DEFEAT-TITLE";
        // The first case that holds wins: an awaited defeat goes before a lost companion, and the
        // general sentence is what remains.
        sentence.Text = StoryPrefs.GetBool(BattleFlags.AwaitingDefeat) ? "RESULT_SCREEN-DEFEAT-AWAITED"
            : ResultManager.Instance.DefeatedNPC ? "RESULT_SCREEN-DEFEAT-COMPANION"
            : "RESULT_SCREEN-DEFEAT";
        Open(defeat);
        stage.ShowDefeat(winnerID);
    }

    /// <summary>
    /// Open doesn't touch the bill, so what is set here holds for the defeat banner until the next
    /// call.
    /// </summary>
    public void ShowBill(Stakes lost)
    {
        // Losses come in as positive numbers and are shown negative: 40 lost credits appear as
        // -40.
        lostXP.Show(-lost.Experience);
        lostCredits.Show(-lost.Credits);
        lostReputation.Show(-lost.Reputation);
        // Hidden only if all three values are zero, since records compare every field.
        bill.Active = lost != default;
    }

    public void FleeScreen()
    {
        (defeatTitle.Text, sentence.Text) = ("RESULT_SCREEN-DEFEAT-TITLE", "RESULT_SCREEN-FLEE");
        Open(defeat);
        stage.ShowFlight();
    }

    public override void CloseWindow()
    {
        // A second call does nothing, so the ground isn't hidden twice and the moods aren't set
        // again.
        if (!IsOpen) return;
        stage.Clear();
        Ground.Hide();
        // The banner still tells which result was shown; only a victory gladdens the table.
        if (victory.Active) CharacterUI.Instance.Table.Moods.All(Mood.Glad, GladSeconds);
        base.CloseWindow();
    }

    protected override Node Build()
    {
        // The banners and rewards are children of the button, which is how a click on them
        // continues, too.
        foreach (var part in (Node[])[victory.At(0, 99), defeat.At(0, 76), rewards.At(0, -57), button.Hint.At(0, -77, 160)])
            button.AddChild(part);
        return Stack(stage, button);
    }

    void Open(Node shown)
    {
        // Shows the battle ground without tiles as the backdrop; CloseWindow hides it again.
        Ground.Show(FieldTiles.None);
        // Compares references, so the argument has to be one of the two banner fields. Anything
        // else would show neither.
        victory.Active = shown == victory;
        defeat.Active = shown == defeat;
        rewards.Active = false;
        OpenWindow();
        button.Lock();
        // The offset ends at zero, so the banner drops 70 onto the place that Build gave it.
        shown.MoveTo(Vector3.Zero, BannerSeconds).From(new Vector3(0, 70, 0)).Eased(Eases.OutBack);
    }

    static Label Title(UiText text, float size) => new(text, TextStyles.Strong(size).Centred, Theme.InkOnPaper);

    static Die Die(BaseAttribute attribute) => new(attribute, "20", 30) { SortingOrder = 1 };

    /// <summary>
    /// The plate is drawn to the box around the title and its margin, so it grows with the length
    /// of the translated word.
    /// </summary>
    static DrawnNode Banner(Label title) => new((canvas, box) =>
    {
        var plate = Contour.Plate(box, 7);
        canvas.Shadow(plate, 2.4f);
        canvas.Solid(plate, Theme.Paper, SKColors.White, 1.2f);
    }, Margin(22, 2, 22, 2, title));
}
