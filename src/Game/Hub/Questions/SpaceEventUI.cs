/*
 * Leads through a question on one board. NewEvent builds a row for each offered answer; a press
 * reaches Answer, which tells the manager the choice and goes to Result, directly or by way of the
 * roll. Result reads the manager's choice and verdict, so both must be settled before it runs.
 * Close shuts the window and hands over to the manager, which applies the consequences.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Events;

/// <summary>A question of the game master in three pages: the answers, the roll for the one that was taken, and what came of it.</summary>
public sealed class SpaceEventUI : WindowUI
{
    const float BoardWidth = 344, BetweenAnswers = 2.6f, AppearSeconds = .3f;

    /// <summary>With only the button on it, the board fits between the two inner monitors.</summary>
    const float LoneButtonWidth = 62;

    readonly Narrator containerDMQuestion = new(new(220, 62));
    readonly LinearLayout containerOptions = WideColumn(BetweenAnswers);
    readonly SpaceEventOptionTestUI containerTest;
    readonly QuestionResultPage containerResult;
    readonly Button continueBtn;
    readonly HeadedBoard board;

    /// <summary>A place over the board's remark, where a tooltip hides neither answers nor the game master.</summary>
    readonly Node tooltipPlace = new() { Width = 120 };

    public SpaceEventUI()
    {
        (containerTest, containerResult) = (new(Result), new(Close));
        continueBtn = new Button("QUESTION-CONTINUE", Close, ButtonKind.Choice).Sized(LoneButtonWidth, Button.Main);
        continueBtn.Add(new ContinueKeys());
        var questionPage = Column(Gap.Small, containerOptions.Sized(width: BoardWidth - 2 * Gap.Medium), continueBtn);
        board = new HeadedBoard(Stack(questionPage, containerTest, containerResult));
    }

    protected override float Dimming => Dim.Usual;

    static SpaceEventManager Manager => SpaceEventManager.Instance;

    public void NewEvent(SpaceEventQuestion question)
    {
        containerDMQuestion.Show(null, question.Shown);
        containerDMQuestion.Say(question.DescriptionDM);
        board.Heading = Manager.needTest ? new UiText("QUESTION-DIFFICULTY", question.Difficulty) : default;

        // The rows of the question before would otherwise stay among the new ones.
        containerOptions.DestroyChildren();
        foreach (var answer in question.Offered)
        {
            var row = containerOptions.AddChild(new SpaceEventOptionUI(answer, () => Answer(answer)));
            if (answer is { NeedTest: true, Tester: { } tester }) row.Add(Explanation(answer, tester, question.Difficulty));
        }
        // Must come before the lines below: ShowPage clears the remark and hides the continue
        // button, which are set again here.
        ShowPage(containerOptions);
        containerOptions.Active = question.Offered.Any();
        board.Remark = Manager.needTest ? new("QUESTION-WHO") : default(UiText);
        board.Width = containerOptions.Active ? BoardWidth : float.NaN;
        // All is also true of an empty list, so the button appears when no answer is offered as
        // well as when each one is blocked; otherwise the player would be stuck. Closing this way
        // leaves Chosen null, and the manager then finds no consequences.
        continueBtn.Active = question.Offered.All(answer => answer.Block);
        OpenWindow();
        board.AppearBeforeClicks(AppearSeconds);
    }

    protected override Node Build()
    {
        const float RemarkStands = 7;
        var overBoard = Row(0, Space(), tooltipPlace).Sized(BoardWidth);
        overBoard.Position = new(0, RemarkStands, 0);
        return Margin(0, 0, 0, Gap.Small, Column(0, Space(), containerDMQuestion, overBoard, board));
    }

    protected override void OnFrame()
    {
        // Number keys count only on the page of answers; without these checks a key could answer
        // again during the roll or the result.
        if (IsOpen && containerOptions.Active && !board.LetsInputThrough)
            ShortcutManager.Instance.PressByNumber(containerOptions.Nodes, Canvas.Order);
    }

    protected override void OnLanguageChange() => containerDMQuestion.FillBalloon();

    /// <summary>What the figures on an answer mean, before the first roll has shown it.</summary>
    TooltipParams Explanation(SpaceEventOption answer, SpaceOptionBase tester, int needed) => new()
    {
        Title = UiText.Plain(tester.Character.Base.CharacterName),
        Description = new("QUESTION-SUM", tester.Value, tester.Attribute.Words(), answer.Bonus.Signed(), needed),
        AdditionalDescription = "QUESTION-WHO-WHY",
        Above = tooltipPlace,
    };

    /// <summary>
    /// Takes the continue button and the remark away with the old page, so whoever wants them must
    /// set them afterwards.
    /// </summary>
    void ShowPage(Node page)
    {
        foreach (var other in (Node[])[containerOptions, containerTest, containerResult]) other.Active = other == page;
        continueBtn.Active = false;
        board.Remark = default;
    }

    void Answer(SpaceEventOption answer)
    {
        // Comes first, because the test, the result and the consequences are all read from the
        // manager's Chosen.
        Manager.ChosenAnswer(answer.Option);
        if (!answer.NeedTest)
        {
            // Without a roll passTest is still true from the start of the question, so Result
            // tells the success text and shows the success consequences.
            Result();
            return;
        }
        ShowPage(containerTest);
        // TestAttribute is handed over, not called: the page runs it when the die has tumbled.
        containerTest.SetOption(answer, Manager.EventDifficulty, Manager.TestAttribute);
    }

    /// <summary>The game master tells it, in the place of the question.</summary>
    void Result()
    {
        var answer = Manager.Chosen!;
        var passed = Manager.passTest;
        containerDMQuestion.Say(passed ? answer.SuccessDescription : answer.FailureDescription,
            !answer.NeedTest ? Mood.Idle : passed ? Mood.Glad : Mood.Sad);
        // An answer without a die also counts as passed, so NeedTest is asked first to give it a
        // neutral heading and mood.
        board.Heading = !answer.NeedTest ? "QUESTION-RESULT" : passed ? "QUESTION-SUCCESS" : "QUESTION-RESULT-FAIL";
        containerResult.Show(Manager.Consequences);
        ShowPage(containerResult);
        board.AppearBeforeClicks(AppearSeconds);
    }

    void Close()
    {
        // The window goes first, since CloseEvent opens the loot window, and the question ends
        // only when that one closes.
        CloseWindow();
        Manager.CloseEvent();
    }
}
