/*
 * Builds single heroes without a campaign. Make copies the chosen roleplayer, class and race into
 * a new character, then takes attributes and skill ids for that combination from a datasheet. The
 * sheet is read once and shared by all calls, so it must not be changed.
 */
using Engine.Content;
using Engine.Storage;
using Orvane.CharacterSystem;

namespace Orvane.DevTools;

/// <summary>Ready-made heroes of the first level for trying things out, as character creation hands them over.</summary>
public static class Heroes
{
    static readonly CharacterData sheet = ReadSheet();

    public static CharacterBase Make(
        string name, ChairTable chair, FormationTile tile, RoleplayerType roleplayer, Classes @class, Races race = Races.Human)
    {
        var hero = new CharacterBase
        {
            CharacterName = name,
            Chair = chair,
            Formation = tile,
            Sprite = new(roleplayer.ToString(), @class.ToString(), race.ToString()),
            Roleplaying = { Roleplayer = roleplayer, Class = @class, Race = race },
        };
        hero.Combat.Attributes.Power = sheet.Power(roleplayer, @class, race);
        hero.Combat.Attributes.Body = sheet.Body(roleplayer, @class, race);
        hero.Combat.Attributes.Mind = sheet.Mind(roleplayer, @class, race);
        hero.Combat.Attributes.Sense = sheet.Sense(roleplayer, @class, race);
        hero.Combat.Skills.RoleplayerPassiveSkillID = sheet.RoleplayersRef[roleplayer].SkillID;
        hero.Combat.Skills.RacePassiveSkillID = sheet.RacesRef[race].SkillID;
        hero.Combat.Skills.ClassSkillID = sheet.ClassesRef[@class].SkillID;
        // Reads the class skill assigned just above, so it has to stay after that line.
        hero.Combat.Skills.Slots = [hero.Combat.Skills.ClassSkillID, "SKILL-CHANGE_ALLY"];
        return hero;
    }

    static CharacterData ReadSheet()
    {
        // The file must exist: a null from Find throws here, and no hero can be made.
        var sheet = RecordXml.Read<CharacterData>(ContentFolder.Shipped.Find("XML/Characters/CharacterDatasheet")!.ReadText(), "datasheet");
        sheet.InitializerDictionary();
        return sheet;
    }
}
