using Engine.Time;

namespace Orvane.CharacterSystem;

/// <summary>The hero that is being made: one choice of each kind, and what they come to.</summary>
public sealed class CurrentCharacterCreation
{
    readonly CharacterData data;
    readonly int level;

    /// <summary>Begins with any choice that is free, and with a race that is new to the table, if there is one.</summary>
    public CurrentCharacterCreation(ChairTable chair, CharacterOptions options, CharacterData data, int level, Chance dice)
    {
        (Chair, Options, this.data, this.level) = (chair, options, data, level);
        RandomRoleplayerClassRace(dice);
        FormationTile = dice.Pick(options.FomationTilesEnable);
        Hero = UpdateData();
    }

    public CharacterOptions Options { get; }
    public ChairTable Chair { get; }
    public FormationTile FormationTile { get; }

    public int CurrentRoleplayerIndex { get; private set; }
    public int CurrentRaceIndex { get; private set; }
    public int CurrentClassIndex { get; private set; }

    public RoleplayerType Roleplayer => Options.RoleplayersEnable[CurrentRoleplayerIndex];
    public Races Race => Options.RacesEnable[CurrentRaceIndex];
    public Classes Classe => Options.ClassesEnable[CurrentClassIndex];

    public string Name { get; set; } = "";

    /// <summary>What the choices make, derived again with every step.</summary>
    public CharacterBase Hero { get; private set; }

    public void Step(CharacterType type, int by)
    {
        switch (type)
        {
            case CharacterType.Roleplayer: CurrentRoleplayerIndex += by; break;
            case CharacterType.Race: CurrentRaceIndex += by; break;
            case CharacterType.Class: CurrentClassIndex += by; break;
        }
        Hero = UpdateData();
    }

    /// <summary>The finished hero, with a name, a chair and its first skills.</summary>
    public CharacterBase Finish(Skill[] skills)
    {
        Hero.CharacterName = Name.Trim();
        Hero.Combat.Skills.BoughtSkillsID = [.. skills.Select(skill => skill.SkillID)];
        Hero.Combat.Skills.Slots = [.. Hero.Combat.Skills.BoughtSkillsID];
        Hero.Level.SkillPoints = CreationRules.SkillPoints(Race, level);
        return Hero;
    }

    void RandomRoleplayerClassRace(Chance dice)
    {
        CurrentRoleplayerIndex = dice.Int(0, Options.RoleplayersEnable.Count);
        CurrentRaceIndex = Options.RacesEnable.ToList().IndexOf(dice.Pick(Options.RacesToSuggest));
        CurrentClassIndex = dice.Int(0, Options.ClassesEnable.Count);
    }

    CharacterBase UpdateData()
    {
        var hero = CreationRules.Hero(data, Roleplayer, Classe, Race, level);
        (hero.Chair, hero.Formation) = (Chair, FormationTile);
        return hero;
    }
}
