/// <summary>The peoples of Drovenar.</summary>
[Flags]
public enum Races
{
    None = 0,
    Human = 1,
    Green = 2,
    Simian = 4,
    Reptilian = 8,
    Mechan = 16,
}
