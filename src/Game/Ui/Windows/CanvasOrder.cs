/// <summary>What lies above what: a window with a higher number covers the lower ones. Equal ones lie as they were installed.</summary>
public static class CanvasOrder
{
    /// <summary>
    /// Install writes such a number into a window's canvas, and OpenWindow hands it on with Escape
    /// and Enter, so a changed number concerns the keys as well as the picture.
    /// </summary>
    public const int ROLEPLAYER_HOLOGRAM = 10;
    public const int GROUND_COMBAT = 11;
    public const int MAP_COVER = 14;
    public const int ROLEPLAYER_MONITOR = 15;
    public const int TRAVEL_DICE = 16;
    public const int FORMATION = 20;

    /// <summary>
    /// The scene of a space battle lies under the 49s, while SPACE_BATTLE at 51 lies over them.
    /// </summary>
    public const int SPACE_BATTLE_SCENE = 48;
    public const int CRYO_CHAMBERS = 49;
    public const int BATTLE_SETUP = 49;
    public const int INITIATIVE_BAR = 49;

    public const int CHOICE_DM_CHARACTER = 50;
    public const int MODULE_CHOICE = 50;
    public const int TRAVEL_EVENT = 50;
    public const int SCANNING = 50;
    public const int MISSION_STATUS = 50;
    public const int CHARACTER_CREATION = 50;
    public const int INVENTORY = 50;
    public const int INVENTORY_LIST = 50;
    public const int WEAPONSMITH = 50;

    /// <summary>
    /// One above the 50s, so that a shop or a skill sheet covers an open inventory.
    /// </summary>
    public const int SKILL_SHEET = 51;
    public const int MISSION_START = 51;
    public const int SPACE_BATTLE = 51;
    public const int SPACESHIP_RIG = 51;
    public const int METASHOP = 51;
    public const int SHOP = 51;
    public const int LOOT = 51;
    public const int CRAFT = 51;
    public const int CREDITS = 51;

    public const int CHARACTER_SHEET = 52;
    public const int SPACESHIP_PANEL = 52;
    public const int DICE_ROLL = 52;
    public const int RESULT = 53;
    public const int TESSARIN_ACCOUNT = 53;
    /// <summary>
    /// Over the shops at 51 and the sheets at 52, but under GAME_STATUS and CUTSCENE.
    /// </summary>
    public const int TOP_TOOLTIP = 53;
    public const int GAME_STATUS = 54;
    public const int CUTSCENE = 60;

    public const int MissionCreate = 100;
    public const int Crafting = 100;
    public const int CHAT = 102;
    public const int INPUT_TEXT = 103;
    public const int SETTINGS = 109;
    public const int BUG_REPORT = 109;
    /// <summary>
    /// Covers even the settings at 109; ABOVE_ALL_WINDOWS has to stay higher still.
    /// </summary>
    public const int MESSAGE_BOX = 110;

    /// <summary>Tooltips, unfolded lists, and what is being dragged.</summary>
    public const int ABOVE_ALL_WINDOWS = 111;
}
