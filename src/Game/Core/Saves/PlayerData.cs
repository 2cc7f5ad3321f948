using System.ComponentModel.DataAnnotations;
using Engine.Storage;

/// <summary>The people of one campaign, and how long they have been playing.</summary>
public sealed class PlayerData : ICheckedRecord, IPartlyReadable
{
    /// <summary>What is taken by somebody; nobody else can be that, too.</summary>
    public RoleplayerType SelectedRoleplayers { get; set; }
    public Classes SelectedClasses { get; set; }

    public List<CharacterBase>? CharactersData { get; set; }
    public List<PartyMember>? PartyMember { get; set; }
    public FormationTile SelectedFormationTile { get; set; }
    public DungeonMasterData? DungeonMaster { get; set; }

    public DateTime LastSaved { get; set; }
    [Range(0, 1_000_000)] public int TimePlayedHours { get; set; }
    [Range(0, 59)] public int TimePlayedMinutes { get; set; }
    [Range(0, 59)] public int TimePlayedSeconds { get; set; }

    public List<string> EnabledSkills { get; set; } = [];

    /// <summary>A class is taken, and its hero is gone.</summary>
    bool IPartlyReadable.HasLosses => (SelectedClasses & ~ClassesOfHeroes) != Classes.None;

    List<CharacterBase> Heroes => CharactersData ?? [];
    Classes ClassesOfHeroes => Heroes.Aggregate(Classes.None, (taken, hero) => taken | hero.Roleplaying.Class);

    /// <summary>Frees what lost heroes had taken, or no tile might be left for those who have to be made.</summary>
    void IPartlyReadable.DropRemains()
    {
        SelectedClasses &= ClassesOfHeroes;
        SelectedRoleplayers &= Heroes.Aggregate(RoleplayerType.None, (taken, hero) => taken | hero.Roleplaying.Roleplayer);
        SelectedFormationTile &= Heroes.Aggregate(FormationTile.NONE, (taken, hero) => taken | hero.Formation);
    }

    public string? FindFault() =>
        CharactersData?.GroupBy(hero => hero.Chair).FirstOrDefault(on => on.Key != ChairTable.NONE && on.Count() > 1) is { } shared
            ? $"Several heroes sit on {shared.Key}"
            : null;
}
