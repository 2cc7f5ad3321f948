/*
 * Gives windows a tag for use without their classes. WindowUI finds it by parsing its class name
 * without "UI", so a class called ShopUI gets Shop, and a name with no match here gives None
 * unless the class overrides Window.
 */
namespace Orvane.Core;

/// <summary>Which window one is, for code that names windows without knowing their classes.</summary>
public enum Window
{
    None = 0, MainMenu = 1, CharacterSheet = 2, InventoryBox = 3, InventoryList = 4, Story = 5, CharacterCreation = 6,
    Shop = 7, Bridge = 8, Metashop = 9, SpaceshipRig = 10, SpaceBattle = 11, Scan = 12, MessageBox = 13,
    DungeonMaster = 14, InitiativeBar = 15, MissionCreate = 16, SkillSheet = 17, Choice = 18, Input = 19,
    ModuleChoice = 20, MissionStatus = 21, Weaponsmith = 22, MissionStart = 23, TessarinAccount = 24,
    GroundCombatSetup = 25, Settings = 26, CryoChambers = 27, Formation = 28, GameStatus = 29, Craft = 30,
    TravelEvent = 31, Cutscene = 32,
}
