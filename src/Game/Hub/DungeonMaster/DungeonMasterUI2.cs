using Engine.Scene;
using Engine.Storage;

namespace Orvane.DungeonMaster;

/// <summary>The game master as the players see it: the figure at the table, and what decorates the table.</summary>
public sealed class DungeonMasterUI2 : Component
{
    readonly TableDecorations decorations = new();
    DungeonMasterBox createBox = null!;
    DungeonMasterCustomWindow customWindow = null!;

    /// <summary>Who sits at the table, or would if the figure were shown.</summary>
    public DungeonMasterData? AtTable { get; private set; }

    /// <summary>What is being put together.</summary>
    public DungeonMasterData Preview { get; private set; } = new();

    public string DMName { get => customWindow.DMName; set => customWindow.DMName = value; }

    public SeatedFigure Figure => Table.Master;

    static TableView Table => CharacterUI.Instance.Table;

    /// <summary>Lets the game master sit down, or get up and leave chair and screen behind.</summary>
    public void ShowTable(bool show)
    {
        if (show) Table.Seat(AtTable);
        else Table.LeaveEmpty(AtTable);
        if (show) LoadMetashopItems();
        else WarnOfBoss();
    }

    /// <summary>A game master who sits at the table changes at once.</summary>
    public void LoadDungeonMasterSprites(DungeonMasterData look)
    {
        AtTable = look;
        if (Figure.Look != null) Table.Seat(look);
    }

    /// <summary>Takes over the preview's look.</summary>
    public void SetDungeonMaster() => LoadDungeonMasterSprites(RecordXml.Copy(Preview));

    /// <summary>Puts the equipped decorations onto the table.</summary>
    public void LoadMetashopItems()
    {
        if (GameManager.Instance.SlotData?.InventoryData?.EquippedMetashopItems is not { } items) return;
        decorations.Show([.. items, "", ""]);
        Table.Clutter.DiceAside = items.Exists(item => item != "");
        WarnOfBoss();
    }

    /// <summary>To be called when the next mission, the decorations or their perks have changed.</summary>
    public void WarnOfBoss()
    {
        SetGinormusTableAnimation("Warning", false);
        SetGinormusTableAnimation("Warning", MissionManager.Instance.GetMissionFromGroup(MissionGroup.MainQuest) is { IsBoss: true });
    }

    /// <summary>Clears the middle of the table.</summary>
    public void HideMetashopItems()
    {
        decorations.Show(["", ""]);
        Table.Clutter.DiceAside = true;
    }

    public bool IsWarning => decorations.Warning;

    /// <summary>Has the toy tow ship on the table warn of a boss, if the party has the perk for it.</summary>
    public void SetGinormusTableAnimation(string boolName, bool value)
    {
        if (value && !GameManager.Instance.PerkStats.BossBattleWarning) return;
        if (boolName == "Warning") decorations.Warning = value;
    }

    // ---------------------------------------------------------------- the wardrobe

    public void ShowCustomBox()
    {
        customWindow.CloseWindow();
        createBox.OpenWindow();
    }

    public void ShowCustomDMWindow()
    {
        createBox.CloseWindow();
        if (DungeonMasterManager.Instance.Mode == ModeUI.EditDM && AtTable != null) Preview = RecordXml.Copy(AtTable);
        customWindow.OpenWindow();
    }

    public void OpenTab(string slotType) => customWindow.SlotType = slotType;

    /// <summary>Puts a part of the open tab on.</summary>
    public void SetCustomDungeonMaster(string value)
    {
        switch (customWindow.SlotType)
        {
            case "Head": Preview.CurrentHead = value; break;
            case "Body": Preview.CurrentBody = value; break;
            case "Chair": Preview.CurrentChair = value; break;
            case "Gadget": Preview.CurrentAddOn = value; break;
        }
        customWindow.Show(Preview);
    }

    public static string? PartOf(DungeonMasterData look, string slotType) =>
        slotType switch { "Head" => look.CurrentHead, "Body" => look.CurrentBody, "Chair" => look.CurrentChair, _ => look.CurrentAddOn };

    /// <summary>Any head, body, chair and gadget there is.</summary>
    public void RandomDungeonMaster()
    {
        Preview = new() { CurrentHead = Any("Head"), CurrentBody = Any("Body"), CurrentChair = Any("Chair"), CurrentAddOn = Any("Gadget") };
        if (customWindow.IsOpen) customWindow.Show(Preview);
    }

    /// <summary>Leaves everything as it was, and goes back to the box: only Done ends the describing.</summary>
    public void CloseWindow() => ShowCustomBox();

    public void CloseAll()
    {
        customWindow.CloseWindow();
        createBox.CloseWindow();
    }

    protected override void OnCreate()
    {
        Table.AddChild(decorations);
        createBox = InterfaceManager.Instance.Install<DungeonMasterBox>(CanvasOrder.CHOICE_DM_CHARACTER);
        customWindow = InterfaceManager.Instance.Install<DungeonMasterCustomWindow>(CanvasOrder.CHOICE_DM_CHARACTER);
        RandomDungeonMaster();
    }

    string Any(string part) => World.Sparkle.Pick(MasterPictures.Parts(part));
}
