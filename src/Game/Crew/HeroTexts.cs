using Engine.Ui;

namespace Orvane.Crew;

/// <summary>What the crew's windows call a hero.</summary>
public static class HeroTexts
{
    extension(Character hero)
    {
        public string HeroName => hero.Base.CharacterName ?? "";
        public UiText RoleplayerName => Key("ROLEPLAYER", hero.Roleplayer, "NAME");
        public UiText RaceName => Key("RACE", hero.Race, "NAME");
        public UiText ClassName => Key("CLASS", hero.Class, "NAME");

        /// <summary>A sentence each on the player, the race and the class.</summary>
        public UiText Biography => new("CHARACTER_SHEET-BIOGRAPHY",
            Key("ROLEPLAYER", hero.Roleplayer, "DESCRIPTION"),
            hero.RaceName, Key("RACE", hero.Race, "DESCRIPTION"),
            hero.ClassName, Key("CLASS", hero.Class, "DESCRIPTION"));
    }

    static UiText Key(string kind, Enum choice, string text) => $"CHARACTER-{kind}-{choice}-{text}".ToUpperInvariant();
}
