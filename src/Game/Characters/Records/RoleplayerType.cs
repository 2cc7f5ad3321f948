/// <summary>The nine player types, each with its own way of playing.</summary>
[Flags]
public enum RoleplayerType
{
    None = 0,
    Achiever = 1,
    Buddy = 2,
    Munchkin = 4,
    Showoff = 8,
    Slayer = 16,
    Socializer = 32,
    Storyteller = 64,
    Thinker = 128,
    Romantic = 256,
}
