/*
 * Runs the main menu as one window with three stages: title, menu and slots. The parts of all
 * stages exist from the start, and Go fades them in or out. A key or click leads on from the
 * title, Enter presses the golden button, and Escape steps back. The records and the chosen slot
 * belong to MainMenuManager: a click on a slot is stored there first, and then the buttons and the
 * information panel are brought up to date. Build makes the nodes that ShowLoading and
 * MakeWayForForms use, so it must have run before them.
 */
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

/// <summary>The title, the menu and the three slots. Escape goes back one step at a time; from the title it asks about quitting.</summary>
public sealed class MainMenuUI : WindowUI
{
    const float Rise = 23, Darkness = .65f, Seconds = .65f, FadeSeconds = 2.25f, SideMargin = 30, LogoTop = 16;
    const float AsideSeconds = .15f;

    readonly Dictionary<SlotGameData, ButtonDataUI> slots = [];
    readonly GameDataInfoUI information = new();
    readonly Button delete, play, quilletButton, tessarinAccountButton;
    readonly ScreenCover blackout = new(Theme.Void) { LetsInputThrough = true };
    readonly TableView players = new();
    readonly Node logo, pressStart, menuButtons, slotPanel, back, leave;
    LoadingIndicator loadingText = null!;
    Node menu = null!;

    Stage stage;
    /// <summary>
    /// The frames of the last step back and of the last step on from the title. One press can reach
    /// both OnFrame and a button or key handler, and comparing frames keeps it from counting twice.
    /// No step has been taken yet at -1.
    /// </summary>
    long wentBackInFrame = -1, wentOnInFrame = -1;
    /// <summary>
    /// The first is set once a campaign is starting and cleared only when the window opens again;
    /// the second tells whether the menu has faded out for a form.
    /// </summary>
    bool leaving, covered;

    public MainMenuUI()
    {
        // The count is taken before the button is added, so the names run from "slot 1". Each
        // button's action keeps its own slot.
        foreach (var slot in MainMenuManager.Slots) slots[slot] = new($"slot {slots.Count + 1}", () => OnClickSlot(slot));
        // The manager is looked up on pressing and not here, because this window is installed from
        // within the manager's own OnCreate.
        delete = new("LOADGAME-DELETE-BUTTON", () => Manager.OnClickDelete(), icon: Signs.Delete) { ClickSound = "Interface Select" };
        play = PlayButton(OnClickPlay);
        quilletButton = new Button(UiText.Plain("Quillet Studios"), () => Manager.OnClickQuilletButton(), icon: Signs.Web).Named("studio");
        tessarinAccountButton = new("TESSARIN_ACCOUNT-BUTTON", () => Manager.OnClickTessarinAccountButton(),
            icon: Signs.OfAction("missionclass"));
        logo = Title();
        pressStart = PressStart();
        menuButtons = MenuButtons();
        slotPanel = SlotPanel();
        // Shares its corner with the hints for leaving; Go shows those at the title and this one
        // in the other stages.
        back = Column(0, new KeyHint(UiText.Plain("Esc"), "GENERAL-BACK", GoBack).Named("back")).Aligned(Align.Start, Align.End);
        leave = Column(Gap.Small,
            new KeyHint(UiText.Plain("F11"), "SETTING-SETTINGS-FULLSCREEN"),
            new KeyHint(UiText.Plain("Esc"), "MAINMENU-QUIT", GoBack).Named("leave")).Aligned(Align.Start);
    }

    enum Stage { Title, Menu, Slots }

    protected override bool PopsUp => false;
    protected override Action OnEscape => GoBack;
    protected override Action OnConfirm => PressGolden;

    static MainMenuManager Manager => MainMenuManager.Instance;

    /// <summary>
    /// Two of the managers may be absent from the scene, so their presence is asked before their
    /// instance is touched.
    /// </summary>
    static bool FormIsOpen => SettingsManager.Instance.SettingsOpened
        || (BugReportManager.SingletonInScene && BugReportManager.Instance.SettingsOpened)
        || (TessarinAccountManager.SingletonInScene && TessarinAccountManager.Instance.UI.IsOpen);

    public override void OpenWindow()
    {
        base.OpenWindow();
        leaving = false;
        quilletButton.Active = World.Get<StudioLink>().Exists;
        NoSlotSelect();
        // With no seconds to fade, the title is there at once.
        Go(Stage.Title, 0);
    }

    public void ShowMenu()
    {
        NoSlotSelect();
        Go(Stage.Menu, Seconds);
    }

    public void OpenSlots()
    {
        // Locked slots are tried again before the buttons are set up, so that a record which can
        // be read by now shows up.
        Manager.TryLockedSlots();
        SetupButtons();
        NoSlotSelect();
        Go(Stage.Slots, Seconds);
    }

    public void SetupButtons()
    {
        foreach (var (slot, button) in slots) button.Setup(Manager.CampaingData.GetValueOrDefault(slot));
    }

    /// <summary>Chooses a campaign and tells everything about it.</summary>
    public void OnClickSlot(SlotGameData slot)
    {
        // Hands the slot its own record back, so only the choice changes. It must come first, as
        // the lines below read the current record from the manager.
        Manager.OnClickSlot(slot, Manager.CampaingData.GetValueOrDefault(slot));
        foreach (var (other, button) in slots) button.SelectButton(other == slot);
        information.Setup(Manager.CurrentCampaingData, SaveManager.Instance.IsLocked(slot));
        delete.Active = Manager.CurrentCampaingData != null;
        // Play is offered without a record, too, for a new game; only deleting needs one.
        play.Interactable = true;
    }

    public void ShowLoading(bool shown)
    {
        if (shown) loadingText.OpenWindow();
        else loadingText.CloseWindow();
    }

    /// <summary>The logo and the buttons make way for a form, or halves of them would show round its edges.</summary>
    public void MakeWayForForms()
    {
        // Called in every late frame, but goes on only when a form has opened or closed since, so
        // each change starts one fade.
        if (covered == FormIsOpen) return;
        covered = !covered;
        menu.FadeTo(covered ? 0 : 1, AsideSeconds);
    }

    public void OnQuitClicked() => MessageBoxManager.Instance.NewMessage(
        MessageData.Question("MAINMENU-QUIT-TITLE", "MAINMENU-QUIT-QUESTION", yes: World.RequestQuit) with { EnterSaysYes = true });

    protected override Node Build()
    {
        SeatPlayers();
        loadingText = InterfaceManager.Instance.Install<LoadingIndicator>(LoadingIndicator.Order);
        menu = Stack(Column(0, logo), pressStart, menuButtons, slotPanel,
            AtWindowEdges(
                Margin(Gap.Large, Gap.Large, Gap.Large, 5 * Gap.Large,
                    Column(0, new Orvane.UI.Version(), Space(), quilletButton.Sized(84, 16)).Aligned(Align.Start)),
                Margin(Gap.Large, Column(0, tessarinAccountButton.Sized(64, 16)).Aligned(Align.End, Align.End))),
            Margin(SideMargin, 0, 0, Gap.Large, Column(0, Stack(back, leave)).Aligned(Align.Start, Align.End)));
        // The dark cover lies between the table and the menu: it dims the people and the room, but
        // not the buttons.
        return Stack(new Backdrop("game-room"), players, blackout, menu);
    }

    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        // Escape is left out because it arrives through GoBack, which asks about quitting here.
        if (stage != Stage.Title || SettingsManager.Instance.SettingsOpened || !input.AnythingWentDown || input.WentDown(Key.Escape))
            return;
        if (ShortcutManager.Instance.BlockInput || MessageBoxManager.Instance.IsAsking) return;     // somebody writes, or has to answer
        Manager.OnTitlePassed();                                                        // the hint must not lie over a form
        if (input.PointerWentDown && World.Get<Pointer>().Over is TouchableButton) return;      // that click belongs to the button
        if (wentBackInFrame == World.Clock.Frame) return;                               // and so does a tap on "Back"
        // Enter both leaves the title and confirms. Without this mark, one press could run on
        // through the menu into the slots.
        wentOnInFrame = World.Clock.Frame;
        Go(Stage.Menu, Seconds);
    }

    protected override void OnLateFrame() => MakeWayForForms();

    static Node Title() => Margin(0, LogoTop, 0, 0, Column(0,
        new Logo(),
        new Label("MAIN_MENU-TAGLINE", TextStyles.Bold(TextSize.Label).Centred) { Halo = Theme.Void }.Sized(200, 13))).Named("title");

    static Node PressStart() => AtBottom(Gap.Small, Column(0,
        new Label("MAINMENU-PRESSANY", TextStyles.Heading(TextSize.Heading).Centred) { Halo = Theme.Void },
        new Label("MAINMENU-PRESSANY-HINT", TextStyles.Bold(TextSize.Caption).Centred, Theme.SoftText) { Halo = Theme.Void }));

    Node MenuButtons() => AtBottom(2 * Gap.Large, WideColumn(Gap.Medium,
        PlayButton(OpenSlots).Named("play"),
        new Button("SETTING-MENU-BUTTON-SETTINGS", OnSettingsClicked, icon: Signs.Settings).Named("settings")).Sized(140));

    Node SlotPanel() => AtBottom(26, Row(Gap.Huge + Gap.Tiny,
        Column(Gap.Large, [.. slots.Values]),
        information.With(Row(0, delete.Named("delete").Sized(80, Button.Usual), Space(), play.Named("start").Sized(120, Button.Main)))
            .Growing())
        .Aligned(Align.Stretch).Sized(Screen.Width - 2 * SideMargin, 166));

    static Node AtBottom(float margin, Node content) => Margin(0, 0, 0, margin, Column(0, Space(), content));

    static Button PlayButton(Action pressed) =>
        new("LOADGAME-PLAY", pressed, ButtonKind.Choice, Signs.Play) { ClickSound = UiSounds.Click };

    /// <summary>The people who play, before they are heroes.</summary>
    void SeatPlayers()
    {
        RoleplayerType[] seated = [RoleplayerType.Buddy, RoleplayerType.Slayer, RoleplayerType.Showoff, RoleplayerType.Thinker];
        for (var chair = 0; chair < seated.Length; chair++) players.Seat(chair, FigurePicture.Player(seated[chair]));
        players.Seat(new DungeonMasterData { CurrentHead = "cat", CurrentBody = "tuxedo", CurrentChair = "throne", CurrentAddOn = "lamp" });
    }

    void NoSlotSelect()
    {
        // Forgets only which slot was chosen; the records stay with the manager.
        Manager.ResetSlot();
        foreach (var button in slots.Values) button.SelectButton(false);
        delete.Active = play.Interactable = false;
        information.SelectSlot();
    }

    void OnSettingsClicked()
    {
        SettingsManager.Instance.FromMainMenu = true;
        SettingsManager.Instance.OpenSettingsMenu();
    }

    void GoBack()
    {
        // Once a campaign is starting there is no way back. Otherwise the slots lead to the menu,
        // which also drops the choice, and the menu leads to the title.
        if (leaving) return;
        wentBackInFrame = World.Clock.Frame;
        if (stage == Stage.Title) OnQuitClicked();
        else if (stage == Stage.Menu) Go(Stage.Title, Seconds);
        else ShowMenu();
    }

    /// <summary>Enter presses the golden button. Where it waits for a choice, the evening that was played last is chosen.</summary>
    void PressGolden()
    {
        // In the slots it takes two presses: the first chooses a slot, the second starts it.
        if (FormIsOpen || wentOnInFrame == World.Clock.Frame) return;
        if (stage == Stage.Menu) OpenSlots();
        else if (stage == Stage.Slots && Manager.CurrentSlot != SlotGameData.None) OnClickPlay();
        else if (stage == Stage.Slots) OnClickSlot(MainMenuManager.Slots.MaxBy(LastPlayed));

        // A slot without a record counts as the earliest possible date, so one with a save date
        // wins over it. If all are empty they tie, and the first slot is taken. The lookup needs
        // an entry for each slot, which the manager makes before it opens the window.
        static DateTime LastPlayed(SlotGameData slot) => Manager.CampaingData[slot]?.PlayerData?.LastSaved ?? default;
    }

    /// <summary>Locks the menu while the chosen campaign starts.</summary>
    void OnClickPlay()
    {
        // Kept for the end of the fade, 2.25 seconds later, when the manager's choice might be
        // another.
        var slot = Manager.CurrentSlot;
        if (slot == SlotGameData.None || leaving) return;
        leaving = true;
        InterfaceManager.Instance.Fade.FadeOut(FadeSeconds, actionAfter: () => Manager.Play(slot));
        CallLater(() => ShowLoading(true), FadeSeconds);
    }

    /// <summary>
    /// Gives each part its target for the new stage without regard to the old one, so it works from
    /// any stage to any other.
    /// </summary>
    void Go(Stage next, float seconds)
    {
        stage = next;
        blackout.FadeTo(next == Stage.Slots ? Darkness : 0, seconds).Eased(Eases.OutCubic);
        logo.MoveTo(new(0, next == Stage.Title ? -Rise : 0, 0), seconds).Eased(Eases.OutCubic);
        Show(pressStart, next == Stage.Title);
        Show(quilletButton, next == Stage.Title);
        Show(tessarinAccountButton, next != Stage.Slots);
        Show(menuButtons, next == Stage.Menu);
        Show(slotPanel, next == Stage.Slots);
        Show(back, next != Stage.Title);
        Show(leave, next == Stage.Title);
        Show(players.Clutter, next == Stage.Title);          // or dice look out from under the buttons
        foreach (var person in (Node[])[players.Master, .. players.Seats]) Show(person, next != Stage.Slots);

        void Show(Node part, bool shown)
        {
            // A part that has faded out is still there and would catch clicks. This takes effect
            // at once and not after the fade, so a vanishing button can no longer be pressed.
            part.LetsInputThrough = !shown;
            part.FadeTo(shown ? 1 : 0, seconds).Eased(Eases.OutCubic);
        }
    }
}
