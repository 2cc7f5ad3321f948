/*
 * Debug keys that open windows, message boxes, tooltips and text input, or change the language.
 * Each class offers a Keys table whose actions call one manager with the values that its public
 * fields hold at that moment. Four of the classes override NeedsCampaign with false; the rest keep
 * the setting of the base. Two also act in OnStart, before any of their keys is needed: one sets a
 * story flag, the other may set the language.
 */
using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.GameDebug;

/// <summary>Lets the chairs create heroes, or opens the hub on the ground.</summary>
public sealed class InterfaceManagerDebug() : DebugBase(Key.I)
{
    public const Key OPEN_WINDOW = Key.O;

    public Window window;

    protected override (Key, Action)[] Keys => [(OPEN_WINDOW, Open)];

    /// <summary>
    /// Sets the current module in both cases, so a choice other than CharacterCreation also clears
    /// an earlier character creation. The module is set before the hub opens.
    /// </summary>
    void Open()
    {
        Game.CurrentModule = window == Window.CharacterCreation ? Module.ChraracterCreation : Module.None;
        // The hub is the answer to every other value of the window field, and it is the one on
        // land whichever value that is.
        if (window != Window.CharacterCreation) HUBManager.Open(HUB.Land);
    }
}

/// <summary>Opens the hub.</summary>
public sealed class HUBDebug() : DebugBase(Key.H)
{
    public const Key OPEN_HUB = Key.O, OPEN_HUB_B = Key.B, OPEN_HUB_L = Key.L;

    public HUB hub = HUB.Bridge;

    /// <summary>
    /// Only OPEN_HUB follows the hub field; the other two keys name their hub themselves and ignore
    /// it.
    /// </summary>
    protected override (Key, Action)[] Keys =>
    [
        (OPEN_HUB, () => HUBManager.Open(hub)),
        (OPEN_HUB_B, () => HUBManager.Open(HUB.Bridge)),
        (OPEN_HUB_L, () => HUBManager.Open(HUB.Land)),
    ];

    /// <summary>
    /// Writes a story flag as soon as this starts, without a key press, so crafting is enabled in
    /// the story prefs even if the hub is never opened from here.
    /// </summary>
    protected override void OnStart() => StoryPrefs.SetBool("enableCrafting", true);
}

/// <summary>Shows a message with buttons, and one that stays.</summary>
public sealed class MessageBoxDebug() : DebugBase(Key.M)
{
    public const Key NEW_MESSAGE = Key.N, NEW_FIX_MESSAGE = Key.F, CLOSE_FIX_MESSAGE = Key.C;

    public string title = "Message", description = "Nothing has happened.";

    /// <summary>Keys of texts.</summary>
    public string[] options = ["GENERAL-CANCEL", "GENERAL-OK"];

    protected override bool NeedsCampaign => false;

    /// <summary>
    /// Title and description are shown as plain text, while the options go in as text keys. One
    /// button is made for each entry of options, in that order, and an empty array gives a message
    /// without option buttons.
    /// </summary>
    protected override (Key, Action)[] Keys =>
    [
        (NEW_MESSAGE, () => MessageBoxManager.Instance.NewMessage(
            new(UiText.Plain(title), UiText.Plain(description), [.. options.Select(option => new OptionData(option, OnClickOption))]))),
        (NEW_FIX_MESSAGE, () => MessageBoxManager.Instance.NewFixMessage(UiText.Plain("New Fix Message"))),
        (CLOSE_FIX_MESSAGE, () => MessageBoxManager.Instance.CloseFixMessage()),
    ];

    /// <summary>
    /// Shared by all the option buttons, so the log shows that one was clicked but not which.
    /// </summary>
    public static void OnClickOption() => Log.Info("Click");
}

/// <summary>Opens the window in which the game master is dressed.</summary>
public sealed class DungeonMasterDebug() : DebugBase(Key.D)
{
    public const Key OPEN_DM_UI = Key.O;

    public ModeUI mode;

    protected override (Key, Action)[] Keys => [(OPEN_DM_UI, () => DungeonMasterManager.Open(mode))];
}

/// <summary>Opens the skills of whoever sits on the second chair.</summary>
public sealed class SkillSheetDebug() : DebugBase(Key.S)
{
    public const Key OPEN = Key.O;

    /// <summary>
    /// The chair is looked up at each press. If it is empty the exception is thrown while the
    /// argument is worked out, so the skill sheet is not opened at all.
    /// </summary>
    protected override (Key, Action)[] Keys =>
    [
        (OPEN, () => SkillSheetManager.Open(
            CharacterManager.Instance.CharacterChair(ChairTable.CHAIR_2) ?? throw new BadCommandException("nobody sits on chair 2"))),
    ];
}

/// <summary>Opens the shop.</summary>
public sealed class ShopDebug() : DebugBase(Key.S)
{
    public const Key OPEN_SHOP = Key.O;

    protected override (Key, Action)[] Keys => [(OPEN_SHOP, ShopManager.Open)];
}

/// <summary>Asks for a name, and logs it.</summary>
public sealed class TextInputDebug() : DebugBase(Key.I)
{
    public const Key NEW_INPUT = Key.N;

    public string title = "A name, please", text = "Wanda";

    protected override bool NeedsCampaign => false;

    /// <summary>
    /// The title is wrapped as plain text and the second string goes in unwrapped. The answer does
    /// not come back from this call but arrives later in OnClickConfirm.
    /// </summary>
    protected override (Key, Action)[] Keys =>
        [(NEW_INPUT, () => TextInputManager.Instance.NewInput(new(UiText.Plain(title), text), OnClickConfirm))];

    public static void OnClickConfirm(string input) => Log.Info("Text Input: " + input);
}

/// <summary>Shows the tooltip at the upper edge, and takes it away.</summary>
public sealed class TopTooltipDebug() : DebugBase(Key.T)
{
    public const Key NEW_TOOLTIP = Key.N, RESET_TOOLTIP = Key.M;

    public string title = "Tooltip", description = "It explains itself.";

    protected override bool NeedsCampaign => false;

    protected override (Key, Action)[] Keys =>
    [
        (NEW_TOOLTIP, () => TopTooltipManager.Instance.SetTooltip(new TooltipInfo(UiText.Plain(title), UiText.Plain(description)))),
        (RESET_TOOLTIP, () => TopTooltipManager.Instance.ResetTooltip()),
    ];
}

/// <summary>Changes the language without remembering it.</summary>
public sealed class LocalizationDebug() : DebugBase(Key.L)
{
    public const Key EN = Key.E, PL = Key.P, PT = Key.T;

    public string startOnLanguage = "EN";

    protected override bool NeedsCampaign => false;

    protected override (Key, Action)[] Keys =>
        [(EN, () => ChangeLanguage("EN")), (PL, () => ChangeLanguage("PL")), (PT, () => ChangeLanguage("PT"))];

    /// <summary>
    /// Texts.Language is shared by the whole program, so a change here reaches more than this
    /// class. The code is passed on unchecked and logged after it is set.
    /// </summary>
    public static void ChangeLanguage(string languageCode)
    {
        Texts.Language = languageCode;
        Log.Info("[LocalizationDebug] Language changed to: " + languageCode);
    }

    /// <summary>
    /// With the field left at EN, starting this replaces whatever language was set before. An empty
    /// string keeps the current one.
    /// </summary>
    protected override void OnStart()
    {
        if (startOnLanguage != "") ChangeLanguage(startOnLanguage);
    }
}
