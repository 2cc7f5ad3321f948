/// <summary>What can be scanned out of a planet.</summary>
public enum Mineral
{
    None,
    Garbagite,
    Forestium,
    Glacius,
    Oceanium,
    Sandium,
    Savanite,
    Sewerenium,
    Stormite,
    Swampene,
    Volcanite,
}
