using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>A fighter as the player sees it and points at it.</summary>
public abstract partial class Fighter : IPointerClick, IPointerEnter, IPointerExit
{
    FighterUI? fighterUI;
    TooltipParams? tooltip;

    /// <summary>The figure: its tint, its outline and its movements.</summary>
    public FighterSprite Sprite { get; internal set; } = null!;
    public SpriteCombatAnimator SpriteAnimation => Sprite.Animation;
    public FighterOutline Outline { get; private set; } = null!;

    /// <summary>What hangs here goes with the figure wherever it runs. Its origin lies at the feet.</summary>
    public Node GO => (Node)SpriteAnimation.Owner;

    /// <summary>The head, for portraits.</summary>
    public Cutout? Thumb { get; internal set; }

    /// <summary>The height of the chest above the feet, where hits land, in units of the canvas.</summary>
    public float FXOffsetY => Sprite.Figure.Heart.Y;

    /// <summary>The height of the top of the head above the feet.</summary>
    public float Height => Sprite.Figure.Top;

    /// <summary>How its basic attack looks and sounds.</summary>
    public StrikeDef Strike { get; internal set; } = new();

    /// <summary>Statuses and the arrow; they lie above all figures.</summary>
    public FighterUI? UI => fighterUI;

    /// <summary>The bars on the ground before the fighter. Those of heroes stand on their monitors.</summary>
    public FighterBars? Bars { get; private set; }

    /// <summary>Set by commands that pick their own targets.</summary>
    public Action<Fighter>? OnPointerClickAction { get; set; }

    public bool IsHovered { get; private set; }

    /// <summary>The chosen skill or item would reach it, from where the pointer is.</summary>
    public bool IsAimedAt { get; set; }

    /// <summary>It may be the target of the chosen command. The living who may not are grey.</summary>
    public bool Selectable
    {
        get;
        set
        {
            field = value;
            SetColorSelectable();
        }
    }

    public void SetColorSelectable() => Sprite.Grey = !Selectable && !IsDead;

    public void SetColorSelectable(SKColor color) => Sprite.SetColor(color);

    /// <summary>Flashes the red outline, whichever value is given.</summary>
    public void Target(bool target) => Outline.SetTarget();

    public void SetActiveStatusBar(bool value)
    {
        fighterUI?.Shown = value;
        Bars?.Opacity = value ? 1 : 0;
    }

    public void SetTooltip(UiText title, UiText description)
    {
        tooltip ??= Owner.Add(new TooltipParams { Above = Sprite.Figure });     // beside the pointer it would hide what the fight tells
        (tooltip.Title, tooltip.Description) = (title, description);
    }

    /// <summary>The marks for choosing go as soon as something is ordered.</summary>
    public void OnCommand(CombatCommand command)
    {
        if (command == CombatCommand.FLEE) return;
        if (command == CombatCommand.ATTACK) Outline.EnableOutline = false;
        Sprite.Grey = false;
        tooltip?.ResetTooltipParams();
    }

    /// <summary>While tiles are offered, whoever stands on one is part of it.</summary>
    public virtual void OnPointerClick(PointerData? data = null)
    {
        if (Battle.Ground.OfferedTileOf(this) is { } tile) tile.OnPointerClick(data);
        else if (FormationOnly) FormationManager.Instance.Formation(this);
        else Battle.OnTargetClick(this);
        OnPointerClickAction?.Invoke(this);
    }

    public virtual void OnPointerEnter(PointerData? data = null)
    {
        if (FormationOnly) Outline.EnableOutline = true;
        IsHovered = Outline.State = true;
    }

    public void OnPointerExit(PointerData? data = null) => IsHovered = Outline.State = false;

    protected void InstantiateFighterUI(bool showsBars)
    {
        fighterUI = new FighterUI(this);
        if (showsBars) Bars = Owner.AddChild(new FighterBars(this));
        OnDeactivated();
        OnActivated();
    }

    protected override void OnActivated()
    {
        if (fighterUI == null) return;
        fighterUI.Active = true;
        StatusAttributes.OnChangeValue.Add(OnChangeValue);
        Battle.OnCommand.Add(OnCommand);
    }

    protected override void OnDeactivated()
    {
        if (fighterUI == null) return;
        fighterUI.Active = false;
        StatusAttributes.OnChangeValue.Remove(OnChangeValue);
        if (GroundCombatManager.SingletonInScene) Battle.OnCommand.Remove(OnCommand);
    }

    protected override void OnDestroyed() => fighterUI?.Destroy();

    void OnChangeValue(StatusAttributes.Change change)
    {
        if (change.Type == StatusAttributes.ValueType.SHIELD) Bars?.EnableShieldBar(Attributes.MaxShield);
        Bars?.Show(change.Type, change.Value, change.ValueMax);
    }
}
