using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.CharacterSystem;

/// <summary>Three cards, the hero that they make, and a line for the name.</summary>
public sealed class CharacterCreationUI : WindowUI
{
    const float RevealSeconds = 0.1f, FigureScale = 0.275f, CardWidth = 102.5f;

    readonly Panel panel;
    readonly HeroFigure figure = new(FigureScale);
    readonly CharacterSheetBaseAttributesUI baseAttributes = new();
    readonly CharacterCreationInformationBox roleplayerInfoBox, raceInfoBox, classInfoBox;
    readonly InputField characterName = InputField.ForName("CHAR_CREATE-MBOX-EDIT_ROLEPLAYER_NAME", TextInputRules.LongestName);

    public CharacterCreationUI()
    {
        roleplayerInfoBox = Box("TYPE", "PASSIVE", "SKILL-ROLEPLAYER", CharacterType.Roleplayer);
        raceInfoBox = Box("RACE", "PASSIVE", "SKILL-RACE", CharacterType.Race);
        classInfoBox = Box("CLASS", "ACTIVE", "SKILL-CLASS-CREATION", CharacterType.Class);
        var stage = new DrawnNode((canvas, box) => canvas.Stage(box), figure.At(5, -2));

        panel = new Panel("CHAR_CREATION-MBOX-TITLE",
            Column(Gap.Medium,
                Row(Gap.Small,
                    Column(Gap.Medium, stage.Growing(), baseAttributes).Aligned(Align.Stretch).Sized(104),
                    roleplayerInfoBox.Sized(CardWidth), raceInfoBox.Sized(CardWidth), classInfoBox.Sized(CardWidth))
                        .Aligned(Align.Stretch).Growing(),
                Row(Gap.Huge,
                    characterName.Growing(),
                    new Button("GENERAL-DONE", () => Manager.OnClickDone(), ButtonKind.Choice).Named("done").Sized(101))
                        .Aligned(Align.Stretch).Sized(height: 22))
                .Aligned(Align.Stretch)).ClosedBy(() => Manager.OnCloseClick());
        characterName.Changed.Add(Manager.ChangeName);
    }

    static CharacterCreationManager Manager => CharacterCreationManager.Instance;

    protected override float Dimming => 0.62f;
    protected override Action OnEscape => Manager.OnCloseClick;
    protected override Action OnConfirm => Manager.OnClickDone;

    public override void OpenWindow()
    {
        base.OpenWindow();
        characterName.Text = "";
        characterName.TakeFocus();
        UpdateInformation();
        Texts.LanguageChanged.Add(UpdateInformation);
    }

    public override void CloseWindow()
    {
        CancelCall(baseAttributes.ShowDiceValue);
        Texts.LanguageChanged.Remove(UpdateInformation);
        base.CloseWindow();
    }

    /// <summary>Fills the cards and lets the dice jump; their numbers follow a moment later.</summary>
    public void UpdateInformation()
    {
        var (current, data) = (Manager.Current!, Manager.Data);
        var (hero, options) = (current.Hero, current.Options);
        var skills = hero.Combat.Skills;
        roleplayerInfoBox.SetupBox(TextKey("ROLEPLAYER", current.Roleplayer),
            Given(data.RoleplayersRef.GetValueOrDefault(current.Roleplayer)),
            Skill(ResourcesPath.SPECIAL_SKILLS_ROLEPLAYER, skills.RoleplayerPassiveSkillID),
            hero, current.CurrentRoleplayerIndex, options.RoleplayersEnable.Count);
        raceInfoBox.SetupBox(TextKey("RACE", current.Race), Given(data.RacesRef.GetValueOrDefault(current.Race)),
            Skill(ResourcesPath.SPECIAL_SKILLS_RACE, skills.RacePassiveSkillID), hero, current.CurrentRaceIndex, options.RacesEnable.Count);
        classInfoBox.SetupBox(TextKey("CLASS", current.Classe), Given(data.ClassesRef.GetValueOrDefault(current.Classe)),
            Skill(ResourcesPath.SPECIAL_SKILLS_CLASS, skills.ClassSkillID), hero, current.CurrentClassIndex, options.ClassesEnable.Count);
        ShowPictures(current);

        baseAttributes.SetTooltip(current.Classe);
        baseAttributes.RollDice(hero.Combat.Attributes);
        CancelCall(baseAttributes.ShowDiceValue);
        CallLater(baseAttributes.ShowDiceValue, RevealSeconds);
    }

    protected override Node Build() => Stack(panel.At(0, -11, 448, 228));

    void ShowPictures(CurrentCharacterCreation current)
    {
        var pictures = HeroPictures.Shipped;
        figure.Show(current.Hero);
        roleplayerInfoBox.ShowPicture(PictureLibrary.Shipped.Need($"players/{current.Roleplayer}"), 160, 1, .172f);
        raceInfoBox.ShowPicture(pictures.Head(current.Race, current.Roleplayer), 170, 5, .156f);
        classInfoBox.ShowPicture(pictures.Costume(current.Classe), 172, -4, .168f);
    }

    Skill? Skill(string folder, string? id) => World.Get<Templates>().Read(folder + id)?.Get<Skill>();

    static BaseAttributes Given(ChoiceData? row) => row?.BaseAttributes ?? new();

    static string TextKey(string kind, Enum choice) => $"CHARACTER-{kind}-{choice}".ToUpperInvariant();

    static CharacterCreationInformationBox Box(string kind, string skillType, string skillOrigin, CharacterType type) =>
        new($"CHARACTER_CREATION-{kind}", $"CHARACTER_CREATION-{skillType}", skillOrigin, by => Manager.Step(type, by));
}
