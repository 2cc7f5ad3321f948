/// <summary>What a hero does for a living. Two heroes of a party never do the same.</summary>
[Flags]
public enum Classes
{
    None = 0,
    Android = 1,
    BountyHunter = 2,
    Engineer = 4,
    Smuggler = 8,
    Gadgeteer = 16,
    Heavy = 32,
    Medtech = 64,
    Negotiator = 128,
    Psion = 256,
    Savage = 512,
    Scientist = 1024,
    Trooper = 2048,
    Sniper = 4096,
}
