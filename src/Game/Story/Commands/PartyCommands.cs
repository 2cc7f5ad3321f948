using Engine.Content;
using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Hurts or heals everybody at the table. The first field that is set counts.</summary>
public sealed class CommandSetHP : Command
{
    /// <summary>A fraction of the current hit points; half of 7 leaves 4.</summary>
    public float percentageToLose;
    public bool setHPToMaximum, setHPToMinimum;

    /// <summary>Whatever happens to the hit points, the energy is full again.</summary>
    public bool setSPToMaximum;

    public override string GetSummary() =>
        setHPToMaximum ? "Set HP to maximum." : setHPToMinimum ? "Set HP to minimum." : $"Reduce {percentageToLose} HP.";

    protected override void OnEnter()
    {
        foreach (var hero in CharacterManager.Instance.MainCharacters)
        {
            if (percentageToLose > 0) hero.HP -= (int)(hero.HP * percentageToLose);
            else if (setHPToMaximum) hero.HP = hero.Combat.TotalAttributes.MaxHP;
            else if (setHPToMinimum) hero.HP = 1;
            if (setSPToMaximum) hero.SP = hero.Combat.TotalAttributes.MaxSP;
        }
        Continue();
    }
}

/// <summary>In a battle, puts a status on everybody on the party's side.</summary>
public sealed class CommandSetPlayerBuff : Command
{
    [Id<StatusPaths>] public string status = "";

    /// <summary>Stories write it, but a status can only be given.</summary>
    public bool enable;

    public override string GetSummary() => "Add buff " + Status.Template(status)?.StatusID;

    protected override void OnEnter()
    {
        if (Status.Template(status) is { } buff)
            foreach (var fighter in GroundCombatManager.Instance.FightersLeft) fighter.FighterStatus.AddStatus(buff);
        Continue();
    }
}

/// <summary>Allows or forbids an order, in this battle and the following ones.</summary>
public sealed class CommandSetCombatButtonVisibility : Command
{
    public CombatCommand button;
    public bool visible;

    public override string GetSummary() => $"Set {button}: {visible}";

    protected override void OnEnter()
    {
        GroundCombatManager.Instance.ActiveCombatCommandButtons[button] = visible;
        Continue();
    }
}

/// <summary>Somebody comes along and fights for the party, which must keep them on their feet.</summary>
public sealed class CommandAddNPCToParty : Command
{
    public string npcID = "";

    /// <summary>A story flag that holds the id, instead.</summary>
    [Id<FlagIds>] public string addFromPrefsKey = "";

    public MissionGroup missionType = MissionGroup.SideQuest;
    public bool forceSave;

    protected override void OnEnter()
    {
        CharacterManager.Instance.AddNPCToParty(addFromPrefsKey == "" ? npcID : StoryPrefs.GetString(addFromPrefsKey) ?? "", missionType);
        if (forceSave) SaveManager.Instance.SaveEverything();
        Continue();
    }
}

/// <summary>A companion stays behind.</summary>
public sealed class CommandRemoveNPCFromParty : Command
{
    public string npcID = "";

    /// <summary>A story flag that holds the id, instead.</summary>
    [Id<FlagIds>] public string removeFromPrefsKey = "";

    public MissionGroup missionGroup = MissionGroup.SideQuest;

    protected override void OnEnter()
    {
        var id = removeFromPrefsKey == "" ? npcID : StoryPrefs.GetString(removeFromPrefsKey) ?? "";
        CharacterManager.Instance.RemoveNPCFromParty(id, missionGroup);
        Continue();
    }
}
