/// <summary>A hero's class. No two heroes of a party have the same.</summary>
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
