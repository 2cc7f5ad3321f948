using Engine.Ui;
using SkiaSharp;

namespace Orvane.SpaceBattle;

/// <summary>The button of one ship command, with what it costs now.</summary>
public sealed class SpaceBattleCommandSkillButtonUI : Tile
{
    /// <param name="textID">Its texts have this key with "-TITLE" and "-DESCRIPTION".</param>
    public SpaceBattleCommandSkillButtonUI(SkillCommand command, string icon, string textID) : base(icon)
    {
        Command = command;
        Name = $"{command}";
        Colour = Theme.Ours;
        KeyNumber = $"{(int)command}";
        TextID = Add(new LocalisationParams { TitleID = textID }).TitleID;
        Tooltip = Add(new TooltipParams { Title = textID + "-TITLE", Above = this });
    }

    public SkillCommand Command { get; }
    public string TextID { get; }
    public TooltipParams Tooltip { get; }

    /// <summary>Somebody explains it just now.</summary>
    public bool IsTaught { get; set; }

    /// <summary>Key number and cost stand over its corners.</summary>
    public override float Overhang => Gap.Small;

    public int ActionPoints
    {
        get;
        set
        {
            field = value;
            Cost = $"{value}";
        }
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (IsTaught) canvas.LessonArrow(this);
    }
}

/// <summary>The button of one ship item. It is only there while the party has some.</summary>
public sealed class SpaceBattleItemButtonUI : TouchableButton
{
    readonly ItemTile icon = new();
    int quantity;

    public SpaceBattleItemButtonUI(string itemID)
    {
        ItemID = itemID;
        Name = itemID;
        Width = Height = Tile.Usual;
        AddChild(icon);
        Add(new LocalisationParams { ExtraCommand = "Item" });
        Tooltip = Add(new TooltipParams { Title = itemID, Description = itemID + "-DESCRIPTION", Above = this });
    }

    public string ItemID { get; }
    public TooltipParams Tooltip { get; }

    /// <summary>Somebody explains it just now.</summary>
    public bool IsTaught { get; set; }

    public override float Overhang => Gap.Small;

    public void UpdateInfo()
    {
        quantity = InventoryManager.Instance.GetItemQuantityFromInventory(ItemID);
        Active = quantity > 0;
        if (Active) icon.Show(InventoryManager.Instance.GetItemIconSprite(ItemID), Theme.Gadget);
    }

    protected override void Draw(SKCanvas canvas) => icon.State = State;

    protected override void DrawOver(SKCanvas canvas)
    {
        canvas.Badge(Size.Width - 4, Size.Height - 4, $"x{quantity}", Interactable ? Theme.SoftText : Theme.Steel);
        if (IsTaught) canvas.LessonArrow(this);
    }
}

static class LessonDrawing
{
    /// <summary>An arrow like the one that bobs over the die.</summary>
    public static void LessonArrow(this SKCanvas canvas, Node button) =>
        canvas.Pointer(button.Size.Width / 2, Pulse.Bob(button.World) - 5, Theme.Choice);
}
