/// <summary>What a planet is like.</summary>
public enum Biome { Normal, Fire, Ice, Water, Cloud, Swamp, City, Savannah, Forest, Underground, Sand }
