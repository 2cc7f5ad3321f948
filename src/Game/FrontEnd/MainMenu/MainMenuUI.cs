using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using Orvane.Core;
using Orvane.Core.Settings;
using Orvane.FrontEnd;
using Orvane.MessageBox;
using Orvane.UI;
using static Engine.Ui.Layouts;

/// <summary>
/// The front door: the title with everybody already at the table, then the menu, then the three evenings.
/// Escape leads back one step at a time, and from the title out into the world.
/// </summary>
public sealed class MainMenuUI : WindowUI
{
    const float Rise = 23, Darkness = .65f, Seconds = .65f, FadeSeconds = 2.25f;

    readonly Dictionary<SlotGameData, SlotButton> slots = [];
    readonly SlotInformation information = new();
    readonly Button delete, play;
    readonly ScreenCover blackout = new(Theme.Void) { LetsInputThrough = true };
    readonly TableView players = new();
    readonly Node logo = new("title"), pressStart = new("press start"), menuButtons = new("menu"), slotPanel = new("slots"), back;

    Stage stage;
    bool leaving;

    public MainMenuUI()
    {
        foreach (var slot in MainMenuManager.Slots)
            slots[slot] = new($"slot {slots.Count + 1}", () => SelectSlot(slot));
        delete = new("LOADGAME-DELETE-BUTTON", () => MainMenuManager.Instance.OnClickDelete(),
            icon: "trash-can") { ClickSound = "Interface Select" };
        play = new("LOADGAME-PLAY", OnClickPlay, ButtonKind.Choice, "play-button");
        back = new KeyHint("Esc", "GENERAL-BACK").Named("back");
    }

    enum Stage { Title, Menu, Slots }

    protected override bool PopsUp => false;

    static MainMenuManager Manager => MainMenuManager.Instance;

    protected override Node Build()
    {
        SeatPlayers();
        logo.AddChild(new Logo().At(0, 11, 200, 32));
        logo.AddChild(new Label("MAIN_MENU-TAGLINE", TextStyles.Bold(TextSize.Label).Centred) { Halo = Theme.Void }.At(0, -11.5f, 200, 11));

        pressStart.AddChild(new Label("MAINMENU-PRESSANY",
            TextStyles.Heading(TextSize.Heading).Centred) { Halo = Theme.Void }.At(0, -116.5f, 240, 14));
        pressStart.AddChild(new Label("MAINMENU-PRESSANY-HINT", TextStyles.Bold(TextSize.Caption).Centred,
            Theme.SoftText) { Halo = Theme.Void }.At(0, -127, 240, 9));

        menuButtons.AddChild(new Button("LOADGAME-PLAY", OpenSlots, ButtonKind.Choice, "play-button")
            .Named("play").At(0, -84, 140, Button.Main));
        menuButtons.AddChild(new Button("SETTING-MENU-BUTTON-SETTINGS", OnSettingsClicked, icon: "settings-knobs")
            .Named("settings").At(0, -110, 140, Button.Usual));

        var top = 30;
        foreach (var slot in slots.Values)
        {
            slotPanel.AddChild(slot.At(-147, top));
            top -= 56;
        }
        slotPanel.AddChild(information.At(70, -26, 280, 162));
        slotPanel.AddChild(delete.Named("delete").At(-18, -88, 80, Button.Usual));
        slotPanel.AddChild(play.Named("start").At(138, -87.5f, 120, Button.Main));

        return Stack(new Backdrop("game-room"), players, blackout, logo.At(0, 69, 200, 56),
            pressStart, menuButtons, slotPanel, back.At(-190, -123));
    }

    /// <summary>The people who play, before they are heroes.</summary>
    void SeatPlayers()
    {
        RoleplayerType[] seated = [RoleplayerType.Buddy, RoleplayerType.Slayer, RoleplayerType.Showoff, RoleplayerType.Thinker];
        for (var chair = 0; chair < seated.Length; chair++) players.Seat(chair, FigurePicture.Player(seated[chair]));
        players.Seat(new DungeonMasterData { CurrentHead = "cat", CurrentBody = "tuxedo", CurrentChair = "throne", CurrentAddOn = "lamp" });
    }

    public override void OpenWindow()
    {
        base.OpenWindow();
        leaving = false;
        NoSlotSelect();
        Go(Stage.Title, 0);
        ShortcutManager.Instance.OnPressButtonCancel.Add(GoBack);
    }

    public override void CloseWindow()
    {
        ShortcutManager.Instance.OnPressButtonCancel.Remove(GoBack);
        base.CloseWindow();
    }

    public void SetupButtons()
    {
        foreach (var (slot, button) in slots) button.Setup(Manager.CampaingData.GetValueOrDefault(slot));
    }

    /// <summary>Chooses an evening and tells everything about it.</summary>
    public void SelectSlot(SlotGameData slot)
    {
        Manager.CurrentSlot = slot;
        foreach (var (other, button) in slots) button.Selected = other == slot;
        information.Setup(Manager.CurrentCampaingData);
        delete.Active = Manager.CurrentCampaingData != null;
    }

    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        if (stage != Stage.Title || SettingsManager.Instance.SettingsOpened || !input.AnythingWentDown || input.WentDown(Key.Escape))
            return;
        Manager.MessageShown = true;
        MessageBoxManager.Instance.CloseFixMessage();
        Go(Stage.Menu, Seconds);
    }

    void NoSlotSelect()
    {
        Manager.CurrentSlot = SlotGameData.None;
        foreach (var button in slots.Values) button.Selected = false;
        delete.Active = false;
        information.SelectSlot();
    }

    public void OpenSlots()
    {
        SetupButtons();                 // not earlier: the settings may have changed the language of the dates
        NoSlotSelect();
        Go(Stage.Slots, Seconds);
    }

    void OnSettingsClicked()
    {
        SettingsManager.Instance.FromMainMenu = true;
        SettingsManager.Instance.OpenSettingsMenu();
    }

    void GoBack()
    {
        if (leaving) return;
        if (stage == Stage.Title) World.RequestQuit();
        else if (stage == Stage.Menu) Go(Stage.Title, Seconds);
        else ShowMenu();
    }

    public void ShowMenu()
    {
        NoSlotSelect();
        Go(Stage.Menu, Seconds);
    }

    /// <summary>From here on nothing can be pressed any more: the evening that was chosen begins.</summary>
    void OnClickPlay()
    {
        var slot = Manager.CurrentSlot;
        if (slot == SlotGameData.None || leaving) return;
        leaving = true;
        InterfaceManager.Instance.Fade.FadeOut(FadeSeconds, actionAfter: () => Manager.Play(slot));
    }

    void Go(Stage next, float seconds)
    {
        stage = next;
        blackout.FadeTo(next == Stage.Title ? 0 : Darkness, seconds).Eased(Eases.OutCubic);
        logo.MoveTo(new(0, next == Stage.Title ? 0 : Rise, 0), seconds).Eased(Eases.OutCubic);
        Show(pressStart, next == Stage.Title);
        Show(menuButtons, next == Stage.Menu);
        Show(slotPanel, next == Stage.Slots);
        Show(back, next != Stage.Title);
        Show(players.Clutter, next == Stage.Title);          // or dice look out from under the buttons
        foreach (var person in (Node[])[players.Master, .. players.Seats]) Show(person, next != Stage.Slots);

        void Show(Node part, bool shown)
        {
            part.LetsInputThrough = !shown;
            part.FadeTo(shown ? 1 : 0, seconds).Eased(Eases.OutCubic);
        }
    }
}
