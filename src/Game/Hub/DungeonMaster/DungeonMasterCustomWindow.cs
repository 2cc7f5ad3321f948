/*
 * Lets the player put a game master together from cards, one tab for each kind of part. A tab
 * change rebuilds the cards; a click on one goes to DungeonMasterUI2, which writes the part into
 * Preview and calls Show here to update figure and selection. The window keeps no look of its own,
 * only the typed name. Done leads to the manager, which takes both over.
 */
using Engine.Content;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.DungeonMaster;

/// <summary>The game master's wardrobe: a preview, four tabs of parts, and a line for the name.</summary>
public sealed class DungeonMasterCustomWindow : WindowUI
{
    const int LongestName = 18, Columns = 3;

    readonly Panel panel;
    readonly DungeonMasterCustomization customization = new();
    /// <summary>
    /// The first argument of each tab is more than a label: MasterPictures uses it as folder name,
    /// and DungeonMasterUI2 switches on it to find the field of the look. All three must agree.
    /// </summary>
    readonly TabGroupUI tab = new(
        new TabButtonUI("Head", "GM-CREATION-TAB-HEAD", "Sprites/Itens/hat/good"),
        new TabButtonUI("Body", "GM-CREATION-TAB-BODY", "Sprites/Itens/vest/good"),
        new TabButtonUI("Gadget", "GM-CREATION-TAB-GADGET", "Sprites/Itens/coffee"),
        new TabButtonUI("Chair", "GM-CREATION-TAB-CHAIR", Signs.Seat));
    readonly Grid containerGrid = Grid(Columns, Gap.Small);
    readonly ScrollArea scrollrect;
    readonly InputField nameDM = InputField.ForName("GM-CREATION-NICKNAME-TITLE", LongestName);

    public DungeonMasterCustomWindow()
    {
        nameDM.Hint = "GM-CREATION-NAME_HINT";
        scrollrect = new ScrollArea(Margin(Gap.Tiny, containerGrid));
        tab.Open.Changed.Add(_ => ChangeTab());

        panel = new Panel("GM-CREATION-TITLE",
            WideColumn(Gap.Large,
                Row(Gap.Huge,
                    customization,
                    WideColumn(0, tab.Sized(height: 16),
                        new DrawnNode((canvas, box) => canvas.Page(box),
                            Margin(Gap.Medium, Gap.Medium, 0, Gap.Medium, scrollrect)).Growing()).Growing())
                    .Aligned(Align.Stretch).Growing(),
                Row(Gap.Huge,
                    nameDM.Growing(),
                    new Button("GENERAL-RANDOM", Surprise, icon: Signs.Dice).Named("random").Sized(90),
                    new Button("GENERAL-DONE", () => DungeonMasterManager.Instance.OnClickDone(), ButtonKind.Choice)
                        .Named("done").Sized(94))
                    .Aligned(Align.Stretch).Sized(height: 22))).ClosedBy(() => Master.CloseWindow());
    }

    /// <summary>The open tab, which is also the folder of its parts.</summary>
    public string SlotType { get => tab.Open.Value; set => tab.Open.Value = value; }

    /// <summary>
    /// Trimmed on reading, so a name of nothing but spaces counts as empty, here and in the
    /// manager's check on Done.
    /// </summary>
    public string DMName { get => nameDM.Text.Trim(); set => nameDM.Text = value; }

    public override Window Window => Window.DungeonMaster;

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => Master.CloseWindow;
    protected override Action OnConfirm => DungeonMasterManager.Instance.OnClickDone;

    static DungeonMasterUI2 Master => DungeonMasterManager.Instance.UI;

    public override void OpenWindow()
    {
        base.OpenWindow();
        tab.Open.Value = "Head";
        // Called outright, so that the cards and the figure follow the current Preview even if the
        // tab already stood at Head.
        ChangeTab();
        nameDM.GoOnTyping();
    }

    /// <summary>Shows what is chosen, at the figure and among the parts.</summary>
    public void Show(DungeonMasterData look)
    {
        customization.Show(look);
        // Compares with the open tab's part only; if the look has none there, no card is selected.
        foreach (var button in containerGrid.Nodes.OfType<DungeonMasterCustomizationButton>())
            button.Selected = button.Part == DungeonMasterUI2.PartOf(look, SlotType);
    }

    protected override Node Build() => Stack(panel.AsLargeWindow());

    /// <summary>A name that somebody has typed stays; typing replaces a drawn one.</summary>
    void Surprise()
    {
        // Replaces the whole Preview, not just the open tab's part, and calls Show because this
        // window is open.
        Master.RandomDungeonMaster();
        var names = Texts.Get("GM-CREATION-NAMES").Split('|');
        // Whatever is not in the list counts as typed. A typed name that happens to be in the list
        // is replaced like a drawn one.
        if (DMName != "" && !names.Contains(DMName)) return;
        DMName = World.Sparkle.Pick(names);
        nameDM.SelectAll();
    }

    void ChangeTab()
    {
        containerGrid.DestroyChildren();
        foreach (var part in MasterPictures.Parts(SlotType))
            containerGrid.AddChild(new DungeonMasterCustomizationButton(part, MasterPictures.Part(SlotType, part)));
        // Back to the top, since the offset from the previous tab may lie beyond the end of a
        // shorter one.
        scrollrect.View.Offset = 0;
        Show(Master.Preview);
    }
}
