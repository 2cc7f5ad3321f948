using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

/// <summary>A question with its answers, over the table. It grows upwards, so that faces and balloons stay free.</summary>
public sealed class ChoiceUI : WindowUI
{
    /// <summary>Even the narrow window covers the four monitors whole.</summary>
    const float Narrow = 328, Wide = 344;

    const float LowerEdge = 5, BetweenAnswers = 1.8f;

    /// <summary>The answers come one after the other. Whoever clicks through the lines sees them before one can be taken.</summary>
    const float AppearingSeconds = 0.7f, FadeSeconds = 0.25f;

    readonly LinearLayout answers = WideColumn(BetweenAnswers);
    readonly AnswerNote note = new("CHOICE_CHARACTER-NO_DICE", StoryFlags.AnswersExplained);
    readonly ChoiceDescription board;

    public ChoiceUI() => board = new ChoiceDescription(note, answers);

    /// <summary>An answer that is missing leaves no gap, but the window stays as wide as if it were there.</summary>
    public void Ask(ChoiceData choice, bool yesNo, Action<ChoiceInfo> taken)
    {
        var offered = choice.Choices.OfType<ChoiceInfo>().ToArray();
        var isForOne = !yesNo && offered.Any(option => option.Character != null);
        if (yesNo || isForOne) board.SetDescriptionChar(choice.Question);
        else board.SetDescriptionDM(choice.Question);
        note.Show(isForOne);
        board.Width = choice.Choices.Count <= 3 ? Narrow : Wide;
        answers.DestroyChildren();
        foreach (var option in offered) answers.AddChild(Button(option, yesNo, () => taken(option)));
        OpenWindow();

        answers.LetsInputThrough = true;
        foreach (var (i, answer) in answers.Nodes.Index())
            answer.FadeTo(1, FadeSeconds).From(0).After((AppearingSeconds - FadeSeconds) * (i + 1) / offered.Length);
        CancelCall(TakeAnswers);
        CallLater(TakeAnswers, AppearingSeconds);
    }

    /// <summary>The window is open and its answers have fully appeared.</summary>
    public bool TakesAnswers => IsOpen && !answers.LetsInputThrough;

    /// <summary>The answers on the screen, in their order.</summary>
    public IEnumerable<Node> Buttons => answers.Nodes;

    protected override Node Build() =>
        Column(0, Space(), board, new Node().Sized(height: LowerEdge));

    protected override void OnFrame()
    {
        if (TakesAnswers) ShortcutManager.Instance.PressByNumber(answers.Nodes, Canvas.Order);
    }

    /// <summary>The pause menu lies in the same place, so the question waits out of sight.</summary>
    protected override void OnLateFrame() => board.Active = !SettingsManager.Instance.SettingsOpened;

    void TakeAnswers() => answers.LetsInputThrough = false;

    static Node Button(ChoiceInfo option, bool yesNo, Action taken)
    {
        var text = UiText.Plain(option.answer);
        var thumb = option.sprite == "" ? null : PictureLibrary.Shipped.Find(option.sprite);
        if (option.Character is not { } speaker || yesNo) return new PlainChoiceOption(text, taken, thumb);

        var answer = new ChoiceOption(option.attribute, text, taken, thumb) { Face = Cutout.Of(speaker.Base.Roleplaying) };
        var lesson = CharacterManager.Instance.ExperienceEarned(speaker, ChoiceRules.Experience);
        answer.Explain(speaker.HeroName, new("CHOICE_CHARACTER-DESCRIPTION", option.attribute.Words(), lesson));
        return answer;
    }

    /// <summary>Who asks what, round the answers. Its margins are narrow, so that it covers no faces.</summary>
    sealed class ChoiceDescription : Board
    {
        const float FaceSize = 24, GadgetSize = 13;

        readonly FaceFrame master = new(Theme.Key, Contour.Round);
        readonly PictureNode gadget = new();
        readonly Label description = new(default, TextStyles.Reading(TextSize.Reading).Centred, Theme.SoftText);
        UiText title;

        public ChoiceDescription(Node note, Node answers)
        {
            AddChild(Margin(Gap.Medium, Gap.Large, Gap.Medium, 4.6f, WideColumn(Gap.Tiny, description, note, answers)));
            AddChild(master);
            AddChild(gadget);
        }

        public override float Overhang => Surfaces.StripHeight(TextSize.Label) * 0.55f;

        public void SetDescriptionDM(string question) => Show("CHOICE_GM", question, DungeonMasterManager.Instance.UI.AtTable);

        public void SetDescriptionChar(string question) => Show("CHOICE_CHARACTER", question, asking: null);

        /// <summary>The face of whoever asks looks over the edge, with the gadget at hand.</summary>
        void Show(UiText heading, string question, DungeonMasterData? asking)
        {
            title = heading;
            description.Text = UiText.Plain(question);
            master.Active = gadget.Active = asking?.CurrentHead != null;
            if (!master.Active) return;
            master.Face = Cutout.Of(asking!);
            gadget.Picture = MasterPictures.DMAddOn(asking!);
        }

        protected override void ArrangeContent(Size size)
        {
            base.ArrangeContent(size);
            master.Arrange(new Box(Gap.Huge, -FaceSize / 2, FaceSize, FaceSize));
            gadget.Arrange(new Box(Gap.Huge + FaceSize * 0.72f, FaceSize / 2 - GadgetSize, GadgetSize, GadgetSize));
        }

        protected override void DrawOver(SKCanvas canvas)
        {
            if (master.Active) canvas.Stroke(Contour.Round(master.Box), Theme.Ink);
        }

        protected override void Draw(SKCanvas canvas)
        {
            base.Draw(canvas);
            var words = title.ToString();
            var height = Surfaces.StripHeight(TextSize.Label);
            var width = Surfaces.StripWidth(words, TextSize.Label);
            canvas.Strip(new Box((Size.Width - width) / 2, -Overhang, width, height), words, TextSize.Label);
        }
    }
}
