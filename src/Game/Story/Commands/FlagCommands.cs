using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Changes what the story remembers.</summary>
public abstract class FlagCommand : Command, IWritesFlag
{
    public string key = "";

    /// <summary>A continued game goes on from here, so the story's start has to ask for this flag.</summary>
    public bool instantSave;

    string IWritesFlag.Flag => key;

    protected override void OnEnter()
    {
        Change();
        if (instantSave) SaveManager.Instance.Checkpoint();
        Continue();
    }

    protected abstract void Change();
}

/// <summary>Remembers a number.</summary>
public sealed class CommandSetInt : FlagCommand
{
    public int value;

    protected override void Change() => StoryPrefs.SetInt(key, value);

    public override string GetSummary() => $"Set {key} to {value}";
}

/// <summary>Counts something up.</summary>
public sealed class CommandIncrementInt : FlagCommand
{
    public int value;

    protected override void Change() => StoryPrefs.SetInt(key, StoryPrefs.GetInt(key) + value);

    public override string GetSummary() => $"Increment {key} for +{value}";
}

/// <summary>Remembers that something happened.</summary>
public sealed class CommandSetBool : FlagCommand
{
    public bool value;

    protected override void Change() => StoryPrefs.SetBool(key, value);

    public override string GetSummary() => $"Set {key} to {value}";
}

/// <summary>Takes the cousin along, or leaves her at home.</summary>
public sealed class CommandSetCousin : Command
{
    public bool enable;

    protected override void OnEnter()
    {
        CousinController.Instance.EnableCousin(enable);
        Continue();
    }

    public override string GetSummary() => $"Set cousin as {enable}";
}

/// <summary>Opens a part of the game to the players, or closes it again.</summary>
public abstract class EnableCommand(string flag) : Command, IWritesFlag
{
    public bool enable;

    string IWritesFlag.Flag => flag;

    protected override void OnEnter()
    {
        StoryPrefs.SetBool(flag, enable);
        Continue();
    }

    public override string GetSummary() => $"Set as {enable}";
}

/// <summary>Somebody shows the party how to put things together.</summary>
public sealed class CommandEnableCrafting() : EnableCommand("enableCrafting");

/// <summary>Minerals can be found on planets.</summary>
public sealed class CommandEnableCraftingNodes() : EnableCommand(HubFlags.EnableCraftingNodes);

/// <summary>Other ships roam the star systems, looking for trouble.</summary>
public sealed class CommandEnableEnemyShips() : EnableCommand(TravelFlags.EnemyShips);

/// <summary>The ship has come down, and stays there for a while.</summary>
public sealed class CommandEnableFallenShip() : EnableCommand(TravelFlags.FallenShip);

/// <summary>Space ports open their gates.</summary>
public sealed class CommandEnableSpacePort() : EnableCommand(TravelFlags.SpacePort);
