using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>One button of the battle's menu, with an arrow below it while its command waits for a target.</summary>
public sealed class CommandButtonUI : Node, IPointerEnter
{
    readonly Tile tile;
    readonly CommandButtonLocalization localization;
    readonly int? key;

    /// <param name="key">The number key that does the same.</param>
    public CommandButtonUI(CombatCommand command, int? key)
    {
        (Command, this.key) = (command, key);
        Touchable = true;       // a passive skill can't be pressed, but still tells about itself
        localization = new(Add(new TooltipParams { Above = this }));
        tile = AddChild(new Tile(Signs.OfCommand($"{command}"), OnCommandClick)
        {
            Name = command == CombatCommand.SKILL ? $"skill {key - 1}" : $"command {command}",
            KeyNumber = key?.ToString(),
        });
    }

    public CombatCommand Command { get; }

    /// <summary>The picture of a hero's weapon, on top of the blow.</summary>
    public string Weapon { set => tile.Over = value; }

    public Skill? Skill { get; private set; }

    public bool IsInteractable => tile.Interactable && !tile.Passive;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    public void SetInteractable(bool interactable) => tile.Interactable = interactable;
    public void Select() => tile.Selected = true;
    public void Deselect() => tile.Selected = false;

    /// <summary>Without a skill the button is not there.</summary>
    public void SetupSkill(Skill? skill)
    {
        Skill = skill;
        Active = skill != null;
        if (skill == null) return;
        (tile.Icon, tile.Colour, tile.Passive) = (skill.Icon, skill.Colour, skill.Passive);
        (tile.Cost, tile.KeyNumber) = skill.Passive ? (null, null) : (skill.SPCost.ToString(), key.ToString());
        tile.Interactable = skill.Passive || Battle.CurrentFighter!.SP >= skill.SPCost;
    }

    /// <summary>The number keys come here, too; they do nothing while the button is hidden.</summary>
    public void OnCommandClick()
    {
        if (!IsInteractable || !ActiveInTree) return;
        if (Skill != null) Battle.SkillCommand.SelectedSkill = Skill;
        Battle.Command(Command, this);
    }

    /// <summary>The texts are put together only now: they hold the numbers of whoever has the turn.</summary>
    public void OnPointerEnter(PointerData? data)
    {
        if (Battle.CurrentFighter is not FighterCharacter hero) return;
        if (Skill is { } skill) localization.SetLocalization(skill, hero, tile.Interactable);
        else localization.SetLocalization(Command, hero, tile.Interactable);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (tile.Selected) canvas.Pointer(Size.Width / 2, Size.Height + Gap.Tiny + Pulse.Bob(World) / 3, Theme.Choice, up: true);
    }
}
