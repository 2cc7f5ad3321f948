/// <summary>The names of the pictures that a hero is put together from.</summary>
public sealed class CharacterSprite
{
    public CharacterSprite() { }

    public CharacterSprite(string roleplayer, string @class, string race)
    {
        RacePath = race.ToLowerInvariant();
        RoleplayerPath = $"roleplayer-{roleplayer}-{race}-{@class}".ToLowerInvariant();
        ClassPath = $"class-{@class}".ToLowerInvariant();
    }

    public string? RoleplayerPath { get; set; }
    public string? ClassPath { get; set; }
    public string? RacePath { get; set; }
}
