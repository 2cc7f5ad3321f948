using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceTravel;

/// <summary>
/// The one window of all travel modes. The map takes the place of the scenery, the table's edge runs below it, and while a
/// map is laid a loading screen covers everything. For a story the people come back to the table, in front of the map.
/// </summary>
public sealed class SpaceTravelUI : WindowUI
{
    /// <summary>Above the scenery, and below everybody who stands before it.</summary>
    public const int MapOrder = -50;

    /// <summary>Where the table begins, from the top of the canvas.</summary>
    public const float TableTop = 220;

    const int FrameOrder = CanvasOrder.ROLEPLAYER_HOLOGRAM + 1, LoadingOrder = CanvasOrder.GAME_STATUS + 1;

    /// <summary>The middle of what the table leaves free lies that much above the middle of the screen.</summary>
    const float MapLift = 20;

    /// <summary>Before a tip is given again, that many others are.</summary>
    const int Tips = 10, TipsBetween = 6;

    readonly Queue<int> lastTips = [];
    readonly Node mapView = new MapView();
    readonly Node blockerPanel = new("blocker") { Touchable = true };
    readonly Canvas panelsRoot = new("Travel frame") { OwnOrder = true, Order = FrameOrder };
    readonly Canvas loadingCanvas = new("Travel loading") { OwnOrder = true, Order = LoadingOrder, Opaque = true, Active = false };
    readonly Label closeButtonMessage = new("", TextStyles.Bold(TextSize.Value) with { Lines = 2 }, Theme.SoftText);
    readonly Node wayOut = new();
    readonly Tile btnClose;
    readonly NamePlate location = new();
    LoadingView? loading;
    Camera? map;
    HexAgent? party;
    string sceneryBeforeStory = "";
    bool isReady;

    public SpaceTravelUI() =>
        btnClose = new Tile("", () => OnCloseWindow?.Invoke()) { Name = "way out", Colour = Theme.SoftText };

    public static SpaceTravelUI Instance => SpaceTravelManager.Instance.TravelWindow;

    /// <summary>What the hub, the status bar and the table leave free.</summary>
    public static Box FreeArea
    {
        get
        {
            const float Hub = 96, Bar = 24, TableRise = .05f;
            var seen = World.Current.Get<Screen>().Visible;
            var table = TableTop - TableRise * (seen.Width - Screen.Width);     // in a wide window more of its round edge is seen
            return new(seen.X + Hub, seen.Y + Bar, seen.Width - Hub - Gap.Large, table - seen.Y - Bar);
        }
    }

    /// <summary>The player may use the map: it is there, and nothing else wants attention.</summary>
    public bool TakesInput => IsOpen && isReady && !StoryManager.Instance.HoldsTheTable && !SettingsManager.Instance.SettingsOpened
        && GameManager.Instance.ActiveSubManager is null or HUBManager;

    /// <summary>What the way out does: that of the mode that is running.</summary>
    public Action? OnCloseWindow { get; private set; }

    /// <summary>The mission that goes on aboard, if one does: the way out is lit in its colour.</summary>
    public MissionGroup? WayOutLeadsTo
    {
        get;
        set
        {
            field = value;
            var colour = value?.Colour() ?? Theme.SoftText;
            btnClose.Colour = colour;
            btnClose.Lit = value != null;
            closeButtonMessage.Colour = colour;
        }
    }

    /// <summary>The map gives way to the place itself, as for the question in a dungeon's room.</summary>
    public bool ShowsScenery { get; set; }

    protected override bool PopsUp => false;

    /// <summary>The height at which the map begins to be seen at x: lower under its name and under the two buttons.</summary>
    /// <param name="reach">Half the width of what wants to be seen.</param>
    public float TopAt(float x, float reach)
    {
        var name = location.ScreenBox;
        var button = GameStatusManager.Instance.UI.BugReportButton.ScreenBox;
        if (x + reach > button.X) return button.Bottom;
        return location.StripWidth is > 0 and var width && Math.Abs(x - name.Middle.X) < width / 2 + reach
            ? name.Bottom : World.Get<Screen>().Visible.Y;
    }

    public UiText GetRandomTextTip()
    {
        var tip = World.Sparkle.Pick(Enumerable.Range(1, Tips).Except(lastTips).ToArray());
        lastTips.Enqueue(tip);
        if (lastTips.Count > TipsBetween) lastTips.Dequeue();
        return new UiText($"LOADGAME-RANDOM-{tip}").Filled();
    }

    /// <summary>Draws the eye to the way out.</summary>
    public void PointOutWayOut() => wayOut.PointOut();

    /// <summary>A mode has started. Nothing can be clicked until its map is shown.</summary>
    public void Open(Camera camera, Action close, string closeKey, HexAgent agent)
    {
        foreach (var other in mapView.Children) other.MoveTo(null);
        mapView.AddChild(camera).Position = new(0, MapLift, 0);
        map = camera;
        OnCloseWindow = close;
        closeButtonMessage.Text = closeKey;
        party = agent;
        isReady = false;
        btnClose.Icon = Signs.OfAction(closeKey["GENERAL-".Length..].ToLowerInvariant());
        ShowsScenery = false;
        OpenWindow();
    }

    /// <summary>Without an animation the screen is just dark.</summary>
    public void ShowLoading(LoadModuleAnimation? animation)
    {
        loading ??= loadingCanvas.AddChild(new LoadingView());
        loading.Show(animation, GetRandomTextTip());
        loadingCanvas.Active = true;
        mapView.Opacity = 0;
    }

    public void ShowMap(UiText name)
    {
        location.Text = name;
        isReady = true;
        loadingCanvas.Active = false;
        sceneryBeforeStory = ScenarioManager.Instance.CurrentScenarioId;
        OnLateFrame();
    }

    public override void CloseWindow()
    {
        loadingCanvas.Active = false;
        base.CloseWindow();
        Cover(scenery: false, people: false);
    }

    protected override Node Build()
    {
        wayOut.AddChild(Row(5, btnClose, closeButtonMessage.Sized(40)));
        panelsRoot.AddChild(new Table());
        panelsRoot.AddChild(AtWindowEdges(
            Margin(Gap.Large, Gap.Small, Gap.Large, 0, Column(0, location)),
            Margin(Gap.Large, 0, 0, Gap.Medium, Column(0, wayOut.Sized(71, Tile.Usual)).Aligned(Align.Start, Align.End))));
        return Stack(mapView, blockerPanel, panelsRoot, loadingCanvas);
    }

    protected override void OnLateFrame()
    {
        var scenery = ScenarioManager.Instance.CurrentScenarioId;
        var storyIsTold = isReady && StoryManager.Instance.HoldsTheTable;
        if (!storyIsTold) sceneryBeforeStory = scenery;
        var showsMap = !ShowsScenery && scenery == sceneryBeforeStory;      // a story that changes the scenery wants it to be seen

        mapView.Opacity = showsMap && isReady ? 1 : 0;
        panelsRoot.Active = isReady && !storyIsTold;
        blockerPanel.Active = !TakesInput;
        wayOut.Active = TakesInput && party is { hasPath: false, isPaused: false };
        Cover(scenery: showsMap && map!.Background.Alpha == byte.MaxValue, people: !storyIsTold);
    }

    /// <summary>What nobody sees is not drawn either.</summary>
    static void Cover(bool scenery, bool people)
    {
        ScenarioManager.Instance.IsCovered = scenery;
        var table = CharacterUI.Instance.Table;
        table.Opacity = people ? 0 : 1;
        table.LetsInputThrough = people;
    }

    /// <summary>Its edge reaches across any window, and no click goes through it.</summary>
    sealed class Table : Node
    {
        public Table() : base("table edge")
        {
            Touchable = true;
            AddChild(new PictureNode(PictureLibrary.Shipped.Need("room/table-edge"))).At(0, -Screen.Height / 2);
        }

        public override float Overhang => Screen.Height;

        protected override bool Covers(SKPoint point) => point.Y > TableTop + Gap.Medium;
    }

    sealed class MapView() : Node("map")
    {
        public override float Overhang => MapLift;
    }
}
