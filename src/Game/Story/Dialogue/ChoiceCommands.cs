using Engine.Content;
using Engine.Drawing;
using Engine.Flow;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Mission;

/// <summary>A question with answers that lead to other blocks of the story.</summary>
public abstract class ChoiceCommand(string kind, string description) : Command, ILocalizable
{
    public string question = "";
    public List<ChoiceInfo> choices = [];

    /// <summary>The question and the answers as they were before the first translation.</summary>
    string[]? authored;

    /// <summary>Translators get the question and all answers in one text, with a stroke after each.</summary>
    public string GetStandardText() => question + "|" + string.Concat(choices.Select(choice => choice.answer + "|"));
    public void SetStandardText(string text) { }
    public string GetDescription() => "Player Choice";
    public string GetStringId() => $"{kind}.{GetFlowchart().LocalizationId}.{ItemId}";

    public override string GetSummary() => $"{description}: {question}";

    public override void GetConnectedBlocks(List<Block> connected)
    {
        foreach (var choice in choices) connected.AddKnown(choice.block);
    }

    public override IEnumerable<string> FindFaults()
    {
        foreach (var choice in choices)
        {
            if (choice.block == null) yield return $"the answer \"{choice.answer}\" leads nowhere";
            if (choice.sprite != "" && PictureLibrary.Shipped.Find(choice.sprite) == null)
                yield return $"there is no picture \"{choice.sprite}\"";
        }
    }

    /// <summary>What the translators left empty stays as the author wrote it. Names come last, for they may hold a stroke.</summary>
    protected void LocalizeOptions()
    {
        authored ??= [question, .. choices.Select(choice => choice.answer)];
        var translated = this.Translated()?.Split('|') ?? [];
        question = Part(0);
        foreach (var (i, choice) in choices.Index()) choice.answer = Part(i + 1);

        string Part(int i) =>
            StoryPrefs.SubstituteVariables(translated.ElementAtOrDefault(i) is { Length: > 0 } words ? words : authored[i], false);
    }

    protected void Ask(IReadOnlyList<ChoiceInfo?> offered, bool yesNoOption, Action onChosen)
    {
        var asking = ChoiceManager.Instance;
        asking.YesNoOption = yesNoOption;
        asking.OnChoiceEnterAction = onChosen;
        var asked = new ChoiceData { Question = question, Choices = offered, Flowchart = GetFlowchart().Owner.Name };
        asked.Translate = () =>
        {
            LocalizeOptions();
            asked.Question = question;
        };
        ChoiceManager.Open(asked);
    }
}

/// <summary>Asks the party. For each attribute the player who is best at it may answer, if good enough.</summary>
public sealed class CommandSkeinPlayerChoice() : ChoiceCommand("PLAYERCHOICE", "Player Choice")
{
    /// <summary>Answers that everybody gives together, and nobody learns from.</summary>
    public bool yesNoOption;

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        LocalizeOptions();
        Ask(yesNoOption ? choices : AnswersOfTheParty(), yesNoOption, () =>
        {
            Continue();
            StoryManager.Instance.GetChoice();
        });
    }

    /// <summary>An answer nobody can give is left out. If that leaves none, all are offered without a speaker.</summary>
    ChoiceInfo?[] AnswersOfTheParty()
    {
        var party = CharacterManager.Instance.MainCharacters.OrderBy(hero => hero.Chair).ToList();     // whoever came first
        World.Dice.Shuffle(party);
        var speakers = ChoiceRules.Speakers(party.ConvertAll(player => player.BaseAttributes), () => World.Dice.Percent(50));
        if (speakers.All(speaker => speaker < 0)) return [.. choices];

        return [.. choices.Select((choice, i) =>
        {
            if (i >= speakers.Length) return choice;
            var speaker = speakers[(int)choice.attribute];
            if (speaker < 0) return null;
            choice.Character = party[speaker];
            return choice;
        })];
    }

    public override SKColor GetButtonColor() => StoryColours.Question;
}

/// <summary>The game master asks everybody at the table. The answers are plain.</summary>
public sealed class CommandSkeinDMChoice() : ChoiceCommand("DMCHOICE", "DM Choice")
{
    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        LocalizeOptions();
        Ask(choices, yesNoOption: false, StoryManager.Instance.GetChoice);
        Continue();
    }
}

/// <summary>Lets the players give something a name.</summary>
public sealed class CommandTextInput : Command, ILocalizable, IWritesFlag
{
    public string variableToSave = "", title = "", placeholderText = "Ridod";

    string IWritesFlag.Flag => variableToSave;

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        TextInputManager.Instance.NewInput(new(UiText.Plain(this.Translated()), placeholderText), text =>
        {
            StoryPrefs.SetString(variableToSave, text);
            Continue();
        });
    }

    public string GetStandardText() => title = Texts.Get("GENERAL-TITLE-SHIP_NAME");
    public void SetStandardText(string text) => title = text;
    public string GetDescription() => "";
    public string GetStringId() => $"TEXTINPUT.{GetFlowchart().LocalizationId}.{ItemId}";
}
