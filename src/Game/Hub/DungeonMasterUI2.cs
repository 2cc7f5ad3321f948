using Engine.Content;
using Engine.Scene;
using Orvane.Core;
using Orvane.Mission;
using Orvane.UI;

namespace Orvane.DungeonMaster;

/// <summary>The game master as the players see it: the figure at the table, and what decorates the table.</summary>
public sealed class DungeonMasterUI2 : Component
{
    const string Folder = "DungeonMaster/";

    /// <summary>Who sits at the table, or would if the figure were shown.</summary>
    public DungeonMasterData? AtTable { get; set; }

    /// <summary>What is being put together.</summary>
    public DungeonMasterData Preview { get; private set; } = new();

    public string DMName { get; set; } = "";

    readonly TableDecorations decorations = new();

    public Person Figure => Company.Master;

    static Company Company => CharacterUI.Instance.Company;

    /// <summary>Lets the game master sit down, or leaves the place at the head of the table empty.</summary>
    public void ShowTable(bool show)
    {
        Company.Seat(show ? AtTable : null);
        if (show) LoadMetashopItems();
        if (MissionManager.Instance.GetMissionFromGroup(MissionGroup.MainQuest) is { } mission) SetGinormusTableAnimation("Warning", mission.IsBoss);
    }

    /// <summary>Puts the equipped decorations onto the table.</summary>
    public void LoadMetashopItems()
    {
        if (GameManager.Instance.SlotData?.InventoryData?.EquippedMetashopItems is not { } items) return;
        decorations.Show(items);
        SetGinormusTableAnimation("Warning", false);
    }

    /// <summary>Lets the decoration that can tell warn of a boss. It only does for a party that has learned to look.</summary>
    public void SetGinormusTableAnimation(string boolName, bool value)
    {
        if (value && GameManager.Instance.PerkStats["bossBattleWarning"] is not true) return;
        if (boolName == "Warning") decorations.Warning = value;
    }

    /// <summary>Any head, body, chair and gadget there is.</summary>
    public void RandomDungeonMaster() => Preview = new DungeonMasterData
    {
        CurrentHead = Any("Head"),
        CurrentBody = Any("Body"),
        CurrentChair = Any("Chair"),
        CurrentAddOn = Any("Gadget"),
    };

    public void ShowCustomBox()
    {
        Log.Warn("The game master's wardrobe is not built yet: nothing opens.");
        RandomDungeonMaster();
    }

    public void CloseAll() { }

    protected override void OnCreate() => Company.AddChild(decorations);

    string Any(string part)
    {
        var files = ContentFolder.Shipped.All("pictures/" + Folder + part).ToArray();
        return Path.GetFileName(World.Sparkle.Pick(files).Path);
    }
}
