using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Remembers a number.</summary>
public sealed class CommandSetInt : Command
{
    public string key = "";
    public int value;
    public bool instantSave;

    protected override void OnEnter()
    {
        StoryPrefs.SetInt(key, value);
        if (instantSave) SaveManager.Instance.SaveEverything();
        Continue();
    }

    public override string GetSummary() => $"Set {key} to {value}";
}

/// <summary>Counts something up.</summary>
public sealed class CommandIncrementInt : Command
{
    public string key = "";
    public int value;
    public bool instantSave;

    protected override void OnEnter()
    {
        StoryPrefs.SetInt(key, StoryPrefs.GetInt(key) + value);
        if (instantSave) SaveManager.Instance.SaveEverything();
        Continue();
    }

    public override string GetSummary() => $"Increment {key} for +{value}";
}

/// <summary>Remembers that something happened.</summary>
public sealed class CommandSetBool : Command
{
    public string key = "";
    public bool value, instantSave;

    protected override void OnEnter()
    {
        StoryPrefs.SetBool(key, value);
        if (instantSave) SaveManager.Instance.SaveEverything();
        Continue();
    }

    public override string GetSummary() => $"Set {key} to {value}";
}

/// <summary>Takes the cousin along, or leaves him at home.</summary>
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
public abstract class EnableCommand(string flag) : Command
{
    public bool enable;

    protected override void OnEnter()
    {
        StoryPrefs.SetBool(flag, enable);
        Continue();
    }

    public override string GetSummary() => $"Set as {enable}";
}

public sealed class CommandEnableCrafting() : EnableCommand("enableCrafting");

/// <summary>Minerals can be found on planets.</summary>
public sealed class CommandEnableCraftingNodes() : EnableCommand("enableCraftingNodes");

/// <summary>Other ships roam the star systems, looking for trouble.</summary>
public sealed class CommandEnableEnemyShips() : EnableCommand("enableEnemyShips");

public sealed class CommandEnableFallenShip() : EnableCommand("enableFallenShip");

public sealed class CommandEnableSpacePort() : EnableCommand("enableSpacePort");
