/// <summary>
/// Paths of content: pictures, skills, scenery. Windows, managers and portraits are built in code, so their paths are only
/// names, and nothing is loaded from them.
/// </summary>
public static class ResourcesPath
{
    // Managers and texts
    public const string MANAGER_INTERFACE = "Managers/[MAN] Interface";
    /// <summary>
    /// The closing slash lets a name follow directly. Being constants, these values are compiled
    /// into the code that uses them, so other assemblies must be rebuilt after a change.
    /// </summary>
    public const string LOCALIZATION = "Localization/";

    // Windows
    public const string UI_MAIN_MENU = "UI/[CTRL] Main Menu UI";
    public const string UI_GROUND_COMBAT = "UI/[CTRL] Ground Combat UI";
    public const string UI_DUNGEON_MASTER = "UI/[CTRL] Dungeon Master UI";
    public const string UI_CHAT = "UI/[CTRL] Chat UI";
    public const string UI_SPACE_BATTLE = "UI/[CTRL] Space Battle UI";
    /// <summary>
    /// A different name from UI_SPACE_BATTLE; the two constants are not interchangeable.
    /// </summary>
    public const string UI_SPACE_COMBAT = "UI/[CTRL] Space Combat UI";
    public const string UI_SPACE_COMBAT_PLAYER = "UI/[CTRL] Spaceship Player UI";
    public const string UI_SPACE_COMBAT_ENEMY = "UI/[CTRL] Spaceship Enemy UI";
    public const string UI_TRAVEL = "UI/[CTRL] Travel UI";
    public const string UI_MESSAGE_BOX = "UI/[CTRL] Message Box UI";
    public const string UI_MISSION_CREATE = "UI/[CTRL] Mission Create UI";
    public const string UI_INITIATIVE_BAR = "UI/[CTRL] Initiative Bar UI";
    public const string UI_SKILLSHEET = "UI/[CTRL] Skill Sheet UI";
    public const string UI_INVENTORY_LIST = "UI/[CTRL] Inventory List UI";
    public const string UI_SHOP = "UI/[CTRL] Shop UI";
    public const string UI_METASHOP = "UI/[CTRL] Metashop UI";
    public const string UI_CHOICE = "UI/[CTRL] Choice UI";
    public const string UI_TRAVEL_EVENT = "UI/[CTRL] Travel Event UI";
    public const string UI_CHARACTER_CREATION = "UI/[CTRL] Character Creation UI";
    public const string UI_CHARACTER = "UI/[CTRL] Character UI";
    public const string UI_CHARACTER_SHEET = "UI/[CTRL] Character Sheet UI";
    public const string UI_INVENTORY = "UI/[CTRL] Inventory UI";
    public const string UI_TEXT_INPUT = "UI/[CTRL] Text Input UI";
    public const string UI_TOP_TOOLTIP = "UI/[CTRL] Top Tooltip UI";
    public const string UI_MODULE_CHOICE = "UI/[CTRL] Module Choice UI";
    public const string UI_MISSION_STATUS = "UI/[CTRL] Mission Status UI";
    /// <summary>
    /// Names the setup of ground combat, although the constant says only battle.
    /// </summary>
    public const string UI_BATTLE_SETUP = "UI/[CTRL] Ground Combat Setup UI";
    public const string UI_WEAPONSMITH = "UI/[CTRL] Weaponsmith UI";
    public const string UI_MISSION_START = "UI/[CTRL] Mission Start UI";
    public const string UI_LOOT = "UI/[CTRL] Loot UI";
    /// <summary>
    /// The one window name here that does not end in UI, so it cannot be put together by the
    /// pattern of the others.
    /// </summary>
    public const string UI_LEVELUP = "UI/[CTRL] Level Up Reward";
    public const string UI_CREDITS = "UI/[CTRL] Credits UI";
    public const string UI_TESSARIN_ACCOUNT = "UI/[CTRL] Tessarin Account UI";
    public const string UI_SETTINGS = "UI/[CTRL] Settings UI";
    public const string UI_BUG_REPORT = "UI/[CTRL] Bug Report UI";
    public const string UI_CRYO_CHAMBERS = "UI/[CTRL] Cryo Chambers UI";
    public const string UI_FORMATION = "UI/[CTRL] Formation UI";
    public const string UI_GAME_STATUS = "UI/[CTRL] Game Status UI";
    public const string UI_CRAFT = "UI/[CTRL] Crafting UI";
    public const string UI_SPACESHIP_RIG = "UI/[CTRL] Spaceship Rig UI";
    public const string UI_CUTSCENEMANAGER = "UI/[CTRL] CutsceneManager UI";

    // Pictures and data
    public const string UI_WEAPONSMITH_THUMBS = "Sprites/Weaponsmith/";
    /// <summary>
    /// A complete path, without a closing slash: nothing is meant to be joined to it directly.
    /// </summary>
    public const string RESULT_SCREEN_STARS = "Result Screen/Stars";
    public const string CHARACTER_C_DATASHEET = "XML/Characters/CharacterDatasheet";
    public const string CHARACTER_C_LOCALISATION = "XML/Characters/CharacterLocalisation";

    // What the game master can wear
    public const string DM_CUSTOM = "DungeonMaster/";
    /// <summary>
    /// Repeats the root of DM_CUSTOM instead of building on it, as do the other folders of this
    /// group. Moving the root means changing each of them.
    /// </summary>
    public const string DM_HEAD = "DungeonMaster/Head/";
    public const string DM_BODY = "DungeonMaster/Body/";
    public const string DM_CHAIR = "DungeonMaster/Chair/";
    public const string DM_GADGET = "DungeonMaster/Gadget/";
    /// <summary>
    /// Lies beside Head/ and not in it, so a change to DM_HEAD does not reach it.
    /// </summary>
    public const string DM_HEAD_ANIMATION = "DungeonMaster/Talking Heads/Animator Overrides/";

    // Small pictures, followed by an id
    public const string THUMB_CHARACTER_ANIMATOR = "Sprites/Thumbs/Characters/Animators/thumbs_";
    /// <summary>
    /// Ends within a file name and not at a folder: the id 7 gives
    /// Sprites/Thumbs/Characters/thumbs_7.
    /// </summary>
    public const string THUMB_CHARACTER = "Sprites/Thumbs/Characters/thumbs_";
    public const string THUMB_ENEMY = "Sprites/Thumbs/Enemies/thumbs_";
    public const string THUMB_NPC = "Sprites/Thumbs/NPCs/thumbs_";
    public const string THUMB_HUB_ICON = "HUB/mastericon_";
    /// <summary>
    /// Only a folder, so here the id has to be the whole file name.
    /// </summary>
    public const string MBOX_THUMB = "MessageBox/";
    /// <summary>
    /// Joined with a hyphen, where the thumbs above use an underscore: the id 7 gives skill-7.
    /// </summary>
    public const string SKILL_THUMB = "Sprites/Skills/skill-";

    // Skills
    public const string SKILLS = "TagSystem/Skills/";
    public const string TEAM_WORK_SKILLS = "TagSystem/TeamWorkSkills/";
    public const string SPECIAL_SKILLS = "TagSystem/SpecialSkills/";
    /// <summary>
    /// The same folder as SKILLS, whereas the skills of race and roleplayer have folders under
    /// SpecialSkills. Whoever reads both constants meets the same files twice.
    /// </summary>
    public const string SPECIAL_SKILLS_CLASS = "TagSystem/Skills/";
    /// <summary>
    /// Lies below SPECIAL_SKILLS, so a search of that folder with its subfolders finds these
    /// skills, too.
    /// </summary>
    public const string SPECIAL_SKILLS_RACE = "TagSystem/SpecialSkills/Race/";
    public const string SPECIAL_SKILLS_ROLEPLAYER = "TagSystem/SpecialSkills/Roleplayer/";
    public const string TAG_BUTTON = "Ground Combat/[BTN] GCS Tag";
    public const string SPACE_BATTLE_COMMAND_SKILL = "SpaceBattle/CommandSkill";

    // Scenery, travel events and perks
    public const string SCENARIO_CONTAINER = "Scenarios/[CTN] Scenarios";
    public const string SCENARIO_PATH_AREA = "Scenarios/";
    /// <summary>
    /// Has no closing slash, unlike the folder above: a name joined directly would give
    /// Scenarios/ScenarioDataName.
    /// </summary>
    public const string SCENARIO_PATH_DATA = "Scenarios/ScenarioData";
    public const string EVENTS_PATH_DATA = "TravelEvents/";
    /// <summary>
    /// PerkCheck reads the files in this folder and in METASHOP_PATH_DATA as perks, and reports
    /// each StatKey that a new PerkStats does not contain.
    /// </summary>
    public const string REPUTATION_PATH_DATA = "Reputation/";
    public const string METASHOP_PATH_DATA = "Metashop/";
    /// <summary>
    /// Has the same value as METASHOP_PATH_DATA but is independent of it: if the folder moves, both
    /// must change.
    /// </summary>
    public const string REPUTATION_BADGE_PATH = "Metashop/";
}
