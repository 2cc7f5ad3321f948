/// <summary>To whom a spoken line belongs. Selectors such as <see cref="HighestMind"/> find their player when the line is spoken.</summary>
public enum ChatTarget
{
    DungeonMaster, DungeonMasterWindow, DungeonMasterDown,
    BoxCenter,
    Character1, Character2, Character3, Character4, Character5,
    NPCLeft, NPCRight, NPCCenter,
    HighestMind, HighestBody, HighestSense, HighestPower,
    Android, BountyHunter, Engineer, Smuggler, Gadgeteer, Heavy, Medtech, Negotiator, Psion, Savage, Scientist, Trooper, Sniper,
    RandomCharacter,
    SpaceshipLeft, SpaceshipRight,
    BoXCenterTutorial,
    Character1Combat, Character2Combat, Character3Combat, Character4Combat, Character5Combat, RandomCharacterCombat,
    LowestMind, LowestBody, LowestSense, LowestPower,
    TV, Mother, Cousin,

    /// <summary>The game master has left the table, and is heard through Mum's pipe.</summary>
    DungeonMasterUpstairs,
}
