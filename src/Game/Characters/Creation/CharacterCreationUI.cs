/*
 * Shows the hero in CharacterCreationManager.Current and hands all input back to the manager. The
 * manager sets Current, then calls OpenWindow; each step of a choice ends in UpdateInformation,
 * which refills the cards from Current and then the figure, pictures and dice. The name goes to
 * the manager whenever the field changes, so Done only has to check what is stored there. The
 * window holds no choice itself, and filling it needs a Current.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.CharacterSystem;

/// <summary>Three cards, the hero that they make, and a line for the name.</summary>
public sealed class CharacterCreationUI : WindowUI
{
    /// <summary>
    /// The stage and three cards take 104 + 3 × 102.5 = 411.5, plus three small gaps, and must fit
    /// the window of 448 in Build.
    /// </summary>
    const float FigureScale = 0.315f, StageWidth = 104, CardWidth = 102.5f;

    /// <summary>On the card of a people two of these stand behind the hero, in jumpers of these colours.</summary>
    static readonly (RoleplayerType Player, SKColor Colour)[] neighbours =
        [(RoleplayerType.Buddy, Theme.Choice), (RoleplayerType.Thinker, Theme.Gain), (RoleplayerType.Showoff, Theme.MindAttribute)];

    readonly Panel panel;
    readonly HeroFigure figure = new(FigureScale) { Room = StageWidth - Gap.Small };
    readonly CharacterSheetBaseAttributesUI baseAttributes = new();
    readonly CharacterCreationInformationBox roleplayerInfoBox, raceInfoBox, classInfoBox;
    readonly InputField characterName = InputField.ForName("CHAR_CREATE-MBOX-EDIT_ROLEPLAYER_NAME", TextInputRules.LongestName);

    public CharacterCreationUI()
    {
        roleplayerInfoBox = Box("TYPE", "PASSIVE", "SKILL-ROLEPLAYER", CharacterType.Roleplayer);
        raceInfoBox = Box("RACE", "PASSIVE", "SKILL-RACE", CharacterType.Race);
        classInfoBox = Box("CLASS", "ACTIVE", "SKILL-CLASS-CREATION", CharacterType.Class);
        var stage = new HeroStage("desert", figure);

        panel = new Panel("CHAR_CREATION-MBOX-TITLE",
            WideColumn(Gap.Medium,
                Row(Gap.Small,
                    WideColumn(Gap.Medium, stage.Growing(), baseAttributes).Sized(StageWidth),
                    roleplayerInfoBox.Sized(CardWidth), raceInfoBox.Sized(CardWidth), classInfoBox.Sized(CardWidth))
                        .Aligned(Align.Stretch).Growing(),
                Row(Gap.Huge,
                    characterName.Growing(),
                    new Button("GENERAL-DONE", () => Manager.OnClickDone(), ButtonKind.Choice).Named("done").Sized(101))
                        .Aligned(Align.Stretch).Sized(height: 22))).ClosedBy(() => Manager.OnCloseClick());
        // Unlike the lambdas above, this looks up the manager at once, so its Instance must exist
        // before the window is built.
        characterName.Changed.Add(Manager.ChangeName);
    }

    static CharacterCreationManager Manager => CharacterCreationManager.Instance;
    /// <summary>
    /// Null while no hero is being made. OnStartManager sets it before opening the window, and
    /// OnEndManager closes the window before clearing it.
    /// </summary>
    static CurrentCharacterCreation Current => Manager.Current!;

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => Manager.OnCloseClick;
    /// <summary>
    /// Runs the same checks as the Done button: with an empty or taken name a message appears and
    /// no hero is created.
    /// </summary>
    protected override Action OnConfirm => Manager.OnClickDone;

    public override void OpenWindow()
    {
        base.OpenWindow();
        // The same window serves one hero after another, so the last name has to go.
        characterName.Text = "";
        characterName.TakeFocus();
        ShowPlaceHolder();
        UpdateInformation();
    }

    public override void CloseWindow()
    {
        HiddenPlaceHolder();
        base.CloseWindow();
    }

    /// <summary>All three cards, since the numbers in each skill's description depend on the whole hero.</summary>
    public void UpdateInformation()
    {
        UpdateRoleplayerInformation();
        UpdateRaceInformation();
        UpdateClassInformation();
        UpdateInfo();
    }

    public void HiddenPlaceHolder() => characterName.Hint = default;

    public void ShowPlaceHolder() => characterName.Hint = "CHAR_CREATION-NAME_HINT";

    protected override Node Build() => Stack(panel.AsLargeWindow(width: 448));

    protected override void OnLanguageChange() => UpdateInformation();

    void UpdateRoleplayerInformation() =>
        UpdateBox(roleplayerInfoBox, Manager.RoleplayerPassiveSkill, $"CHARACTER-ROLEPLAYER-{Current.Roleplayer}",
            Manager.Data.RoleplayersRef.GetValueOrDefault(Current.Roleplayer), Current.CurrentRoleplayerIndex,
            Current.Options.RoleplayersEnable.Count);

    void UpdateRaceInformation() => UpdateBox(raceInfoBox, Manager.RacePassiveSkill, $"CHARACTER-RACE-{Current.Race}",
        Manager.Data.RacesRef.GetValueOrDefault(Current.Race), Current.CurrentRaceIndex, Current.Options.RacesEnable.Count);

    void UpdateClassInformation()
    {
        UpdateBox(classInfoBox, Manager.ClassSkill, $"CHARACTER-CLASS-{Current.Classe}",
            Manager.Data.ClassesRef.GetValueOrDefault(Current.Classe), Current.CurrentClassIndex, Current.Options.ClassesEnable.Count);
        baseAttributes.SetTooltip(Current.Classe);
    }

    /// <summary>
    /// Takes the number of free choices and passes on the index of the last: 4 pages become 3. A
    /// choice without a row in the data gets empty attributes.
    /// </summary>
    static void UpdateBox(CharacterCreationInformationBox box, Skill? skill, string localization, ChoiceData? row, int page, int pages)
    {
        var key = localization.ToUpperInvariant();
        box.SetupBox(new(Current.Hero, skill, row?.BaseAttributes ?? new(), key + "-NAME", key + "-DESCRIPTION", page, pages - 1));
    }

    /// <summary>Shows the pictures and lets the dice jump; their numbers follow a moment later.</summary>
    void UpdateInfo()
    {
        UpdateCharacterThumbs();
        baseAttributes.RollDice(Current.Hero.Combat.Attributes);
    }

    /// <summary>
    /// The race card has the chosen player in front and two others behind. Three are listed so that
    /// two remain: with Buddy chosen they are Thinker and Showoff, with a player outside the list
    /// Buddy and Thinker.
    /// </summary>
    void UpdateCharacterThumbs()
    {
        var pictures = HeroPictures.Shipped;
        figure.Show(Current.Hero);
        roleplayerInfoBox.ShowPicture(PictureLibrary.Shipped.Need($"players/{Current.Roleplayer}"), 160, 1, .172f);
        raceInfoBox.ShowPicture(Neighbour(Current.Roleplayer, Theme.Ours), 146, 4, .245f,
            [.. neighbours.Where(other => other.Player != Current.Roleplayer).Take(2)
                .Select(other => Neighbour(other.Player, other.Colour))]);
        classInfoBox.ShowPicture(pictures.Costume(Current.Classe), 172, -4, .168f);
    }

    static Picture Neighbour(RoleplayerType player, SKColor colour) => HeroPictures.Shipped.InJumper(Current.Race, player, colour);

    /// <summary>
    /// The kind and skill type are completed here, but the origin must be a whole key: RACE becomes
    /// CHARACTER_CREATION-RACE, while SKILL-RACE stays as it is.
    /// </summary>
    static CharacterCreationInformationBox Box(string kind, string skillType, string skillOrigin, CharacterType type) =>
        new(type, $"CHARACTER_CREATION-{kind}", $"CHARACTER_CREATION-{skillType}", skillOrigin);
}
