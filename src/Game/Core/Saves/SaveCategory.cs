/// <summary>The records that can be saved one by one.</summary>
public enum SaveCategory { None, GameData, Campaign, Location, Events, Inventory, Player, Module }

/// <summary>The places of a save: one of the three slots, the developers' own, or the root.</summary>
public enum SlotGameData { None, Main, Slot1, Slot2, Slot3, Test }
