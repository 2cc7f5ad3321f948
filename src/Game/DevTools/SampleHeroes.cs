namespace Orvane.DevTools;

/// <summary>Ready-made heroes for trying things out, and the regulars who come to every games night of ours.</summary>
public static class SampleHeroes
{
    static readonly (string Name, RoleplayerType Player, Classes Trade, Races Race)[] regulars =
    [
        ("Wanda", RoleplayerType.Buddy, Classes.Engineer, Races.Human),
        ("Bruno", RoleplayerType.Showoff, Classes.Smuggler, Races.Simian),
        ("Zofia", RoleplayerType.Thinker, Classes.Psion, Races.Green),
        ("Sir Snaps", RoleplayerType.Slayer, Classes.Trooper, Races.Reptilian),
    ];

    public static DungeonMasterData GameMaster =>
        new() { CurrentHead = "grandmother", CurrentBody = "cardigan", CurrentChair = "throne", CurrentAddOn = "duck" };

    /// <summary>One on each chair, from the left.</summary>
    public static CharacterBase[] Regulars(int level = 1) =>
        [.. regulars.Select((who, place) =>
            Make(who.Name, Chairs.All[place], (FormationTile)(1 << place), who.Player, who.Trade, who.Race, level))];

    /// <summary>A hero as character creation hands it over.</summary>
    public static CharacterBase Make(
        string name, ChairTable chair, FormationTile tile, RoleplayerType roleplayer,
        Classes @class, Races race = Races.Human, int level = 1)
    {
        var hero = CreationRules.Hero(CharacterData.Shipped, roleplayer, @class, race, level);
        (hero.CharacterName, hero.Chair, hero.Formation) = (name, chair, tile);
        hero.Combat.Skills.Slots = [hero.Combat.Skills.ClassSkillID!, "SKILL-CHANGE_ALLY"];
        return hero;
    }
}
