using Orvane.CharacterSystem;
using Orvane.Core;

/// <summary>The people of one evening, and how long they have been playing.</summary>
public sealed class PlayerData
{
    /// <summary>What is taken by somebody; nobody else can be that, too.</summary>
    public RoleplayerType SelectedRoleplayers { get; set; }
    public Classes SelectedClasses { get; set; }

    public List<CharacterBase>? CharactersData { get; set; }
    public List<PartyMember>? PartyMember { get; set; }
    public FormationTile SelectedFormationTile { get; set; }
    public DungeonMasterData? DungeonMaster { get; set; }

    public DateTime LastSaved { get; set; }
    public int TimePlayedHours { get; set; }
    public int TimePlayedMinutes { get; set; }
    public int TimePlayedSeconds { get; set; }

    public List<string> EnabledSkills { get; set; } = [];
}
