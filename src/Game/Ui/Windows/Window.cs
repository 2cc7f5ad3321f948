namespace Orvane.Core;

/// <summary>Which window one is, for code that names windows without knowing their classes.</summary>
public enum Window
{
    None, MainMenu, CharacterSheet, InventoryBox, InventoryList, Story, CharacterCreation, Shop, Bridge, Metashop, SpaceshipRig,
    SpaceBattle, Scan, MessageBox, DungeonMaster, InitiativeBar, MissionCreate, SkillSheet, Choice, Input, ModuleChoice,
    MissionStatus, Weaponsmith, MissionStart, TessarinAccount, GroundCombatSetup, Settings, CryoChambers, Formation, GameStatus,
    Craft, TravelEvent, Cutscene,
}
