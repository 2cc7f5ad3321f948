/*
 * Shows one board for three occasions: a mission's start, its next step and its end. Each of the
 * three opening methods first settles the words in ShowTexts and then hands the numbers to Open.
 * That order matters, because Open lays out the rewards by whether objectives are visible. The
 * numbers are only displayed here, nothing is paid. The continue button calls MissionStartManager,
 * which closes the window and brings the loot.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.Mission;

/// <summary>The board on the table's edge that announces a mission, its next step or its end. It can't be clicked away at once.</summary>
public sealed class MissionStartUI : WindowUI
{
    const float Width = 344, NoteHeight = 8, GladSeconds = 6, PopSeconds = .25f, PopStep = .12f;

    /// <summary>Beside the title: over the board's edge it would lie on the game master's chin.</summary>
    readonly NamePlate heading = new();
    readonly Label title = new("", TextStyles.Heading(TextSize.Title), Theme.Choice);
    readonly Label description = new("", TextStyles.Reading(TextSize.Reading).Centred with { Lines = 3 }, Theme.SoftText);
    readonly ObjectiveLine done = new("signs/values/done", "MISSION_START-UPDATE-OBJECTIVE_COMPLETE", Theme.Gain, Theme.FaintText);
    readonly ObjectiveLine next = new(Signs.Mission, "MISSION_START-UPDATE-NEW_OBJECTIVE", Theme.Choice, Theme.Text);
    readonly CreditBonusUI bonus = new();
    readonly ParticleEmitter confetti = new("common/confetti") { PlaysOnActivation = false };
    readonly ContinueButton button = new(() => MissionStartManager.Instance.Close());
    readonly RewardUI xp, gold, reputation;

    /// <summary>One above the other: beside a step's objectives there is no room for two large ones.</summary>
    readonly RewardUI stepXp = RewardUI.Small(Signs.Experience, "MISSION-EXPERIENCE");
    readonly RewardUI stepReputation = RewardUI.Small(Signs.Reputation, "LOOT-REPUTATION");
    readonly Node objectives, fields, stepRewards;
    readonly Node[] notes;
    readonly Board board;

    public MissionStartUI()
    {
        // Only the strip that goes to the credits holds the bonus; the other two are empty and
        // just take up the same height.
        notes = Array.ConvertAll([Stack(), Stack(bonus), Stack()], note => note.Sized(height: NoteHeight));
        xp = RewardUI.Large(Signs.Experience, "MISSION-EXPERIENCE", notes[0]);
        gold = RewardUI.Large(Signs.Credits, "LOOT-CREDITS", notes[1]);
        reputation = RewardUI.Large(Signs.Reputation, "LOOT-REPUTATION", notes[2]);
        objectives = Column(Gap.Tiny, done, next).Aligned(Align.Stretch, Align.Middle);
        stepRewards = Column(Gap.Small, stepXp, stepReputation);
        fields = Row(Gap.Small, objectives.Growing(), xp, gold, reputation, stepRewards).Aligned(Align.Middle, Align.Middle);
        var headline = Row(Gap.Large, heading, title).Aligned(Align.Middle, Align.Middle);
        board = new(Margin(Gap.Medium, WideColumn(Gap.Medium, headline, description, fields, button.Hint))) { Width = Width };
    }

    /// <summary>The keys of what the popup calls done, and of what it asks for.</summary>
    public string? DoneObjective { get; private set; }
    public string? NextObjective { get; private set; }

    protected override bool PopsUp => false;

    /// <summary>
    /// No last objective is passed, so a start has only the line for what comes next. With a null
    /// mission the texts stay empty, but the rewards are still shown.
    /// </summary>
    public void OpenStartMission(MissionInfo? mission, int wonXP, int wonReputation)
    {
        ShowTexts(mission?.QuestNameId, mission?.QuestDescriptionId, null, mission?.CurrentObjective);
        Open("MISSION_START-TITLE", wonXP, wonReputation: wonReputation);
    }

    /// <summary>
    /// The manager stores the announced objective only after this call, so here it is still the one
    /// from the popup before. If that asked for A and the story has since marked B and then C, the
    /// board calls A done and asks for C, though the last objective is B.
    /// </summary>
    public void OpenUpdateMission(MissionInfo? mission, int wonXP, int wonReputation)
    {
        ShowTexts(mission?.QuestNameId, null, mission?.AnnouncedObjective ?? mission?.LastObjective, mission?.CurrentObjective);
        Open("MISSION_UPDATE-TITLE", wonXP, wonReputation: wonReputation);
    }

    public void OpenCompleteMission(string? questName, int wonXP, int wonCredits, int wonReputation)
    {
        ShowTexts(questName, null, null, null);
        Open("MISSION_COMPLETE-TITLE", wonXP, wonCredits, wonReputation);
        // The emitter doesn't play on activation, so this call alone sets it off, and starts and
        // updates stay without confetti.
        confetti.Play();
        CharacterUI.Instance.Table.Moods.All(Mood.Glad, GladSeconds);
    }

    protected override Node Build()
    {
        button.AddChild(confetti.At(0, 0, 0, 0));
        button.AddChild(Margin(Gap.Small, Column(0, board).Aligned(Align.Middle, Align.End)));
        return button;
    }

    void ShowTexts(string? name, string? about, string? lastObjective, string? objective)
    {
        (title.Text, description.Text) = (MissionTexts.Of(name), MissionTexts.Of(about));
        description.Active = !description.Text.IsEmpty;
        // An objective can't be done and next at once: when both keys are the same, only the next
        // line shows.
        DoneObjective = lastObjective == objective ? null : lastObjective;
        NextObjective = objective;
        done.Show(MissionTexts.Done(DoneObjective));
        next.Show(MissionTexts.Objective(objective));
        // Has to follow both Show calls, which switch the lines on or off by their text.
        objectives.Active = done.Active || next.Active;
    }

    void Open(UiText news, int wonXP = 0, int wonCredits = 0, int wonReputation = 0)
    {
        heading.Text = news;
        heading.Width = heading.StripWidth;
        bonus.Show(wonCredits);
        foreach (var note in notes) note.Active = bonus.Active;        // all or none, so that the numbers stand level
        // Small rewards replace the large ones only beside objectives and with reputation won. An
        // update with 100 experience and 50 reputation fills the small column and passes 0 to the
        // large pair; with no reputation, the 100 goes to the large field.
        stepRewards.Active = objectives.Active && wonReputation > 0;
        stepXp.Show(wonXP);
        stepReputation.Show(wonReputation);
        xp.Show(stepRewards.Active ? 0 : wonXP);
        gold.Show(wonCredits);
        reputation.Show(stepRewards.Active ? 0 : wonReputation);
        fields.Active = fields.Nodes.Any(field => field.Active);
        OpenWindow();

        World.Get<UiSounds>().Paper();
        board.MoveTo(default, PopSeconds).From(new Vector3(0, -60, 0)).Eased(Eases.OutBack);
        // Counted after the filter, so hidden fields leave no gap in the rhythm. With both
        // objectives and the small rewards, the three start after .12, .24 and .36 seconds, and
        // the last is full size at .61.
        foreach (var (i, field) in new Node[] { done, next, xp, gold, reputation, stepRewards }.Where(field => field.Active).Index())
        {
            field.Scale = new(0);
            field.ScaleTo(1, PopSeconds).After(PopStep * (i + 1)).Eased(Eases.OutBack);
        }
        button.Lock();
    }

    /// <summary>An objective under a small caption; absent when there is none.</summary>
    sealed class ObjectiveLine : Node
    {
        readonly Label words;

        public ObjectiveLine(string icon, UiText caption, SKColor accent, SKColor colour)
        {
            words = new("", TextStyles.Bold(TextSize.Reading) with { Lines = 5 }, colour);
            var lines = WideColumn(0, new Label(caption, TextStyles.Reading(TextSize.Note), accent), words);
            AddChild(Margin(Gap.Large, Gap.Tiny, Gap.Large, Gap.Small,
                Row(Gap.Medium, new Icon(icon, 12), lines.Growing()).Aligned(Align.Middle)));
        }

        public void Show(UiText text) => (Active, words.Text) = (!text.IsEmpty, text);

        protected override void Draw(SKCanvas canvas) => canvas.Well(LocalBox);
    }
}
