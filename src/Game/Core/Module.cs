/*
 * Gives each mode its own bit, so one value can hold several.
 */
namespace Orvane.Core;

/// <summary>The modes of the game.</summary>
[Flags]
public enum Module
{
    Default = 1,
    MainMenu = 2,
    SpaceBattle = 4,
    SpaceTravel = 8,
    GroundCombat = 16,
    SpaceEvent = 32,
    Story = 64,
    HUB = 128,
    ChraracterCreation = 256,
    PlanetaryTravel = 512,
    DungeonTravel = 1024,
    /// <summary>
    /// The value of an unset Module field, not Default.
    /// </summary>
    None = 0,
}
