using Engine.Scene;
using Engine.Ui;
using Monitor = Orvane.UI.Monitor;

namespace Orvane.GroundCombat;

/// <summary>Keeps a chair's monitor in step with whoever sits there. On a free chair it invites to sit down.</summary>
public sealed class MonitorStatus(ChairTable chair, Monitor screen, SeatedFigure person) : Component, IPointerEnter, IPointerExit
{
    const float FadeSeconds = .12f;

    Character? character;
    int shownPoints;
    bool isCovered;
    bool hasNews;

    public MonitorFace Face { get; } = new(screen, person);

    /// <summary>While its hero acts in a fight, the monitor stays lit whatever the pointer does.</summary>
    public bool GroundCombatTurn { get => screen.HighlightLocked; set => screen.HighlightLocked = value; }

    /// <summary>Shows the level-up marker until its news is read, even if that is on another evening.</summary>
    public bool LevelUp
    {
        get => screen.LevelUp;
        set
        {
            hasNews = value;
            character?.Base.Level.HasNews = value;
            ShowNews();
        }
    }

    /// <summary>A battle hides the marker; the news waits for its end.</summary>
    public bool HoldsNewsBack
    {
        get;
        set
        {
            field = value;
            ShowNews();
        }
    }

    /// <summary>Shows somebody at once; with nobody the chair is free.</summary>
    public void TurnOn(Character? p_character)
    {
        character = p_character;
        hasNews = p_character?.Base.Level.HasNews == true;
        ShowNews();
        screen.EmptySlot = p_character == null;
        Face.LoadFace(p_character);
        if (p_character == null)
        {
            screen.Text = "CHAR_CREATION-MBOX-TITLE";
            return;
        }
        Hide(enable: true);
        var status = p_character.StatusAttributes;
        var total = p_character.Combat.TotalAttributes;
        var level = p_character.Base.Level;
        screen.Text = UiText.Plain(p_character.Base.CharacterName);
        screen.SkillPoints = status.SP;
        screen.Shield.FillAmount(status.Shield, total.MaxShield);
        screen.HitPoints.FillAmount(status.HP, total.MaxHP);
        screen.SkillPower.FillAmount(status.SP, total.MaxSP);
        screen.Experience.FillAmount(level.CurrentExperience, level.NextLevelExperience);
    }

    /// <summary>Shows the whole monitor, or with false takes it away.</summary>
    public void Hide(bool enable) => person.EmptyChairTakesPointer = screen.Active = enable;

    public void OnPointerEnter(PointerData? data) => CharacterUI.Instance.OnHover(true, chair);
    public void OnPointerExit(PointerData? data) => CharacterUI.Instance.OnHover(false, chair);

    public void Select(bool p_enable)
    {
        if (!GroundCombatTurn) screen.Selected = p_enable;
    }

    /// <summary>Whoever points at the person points at the monitor, too.</summary>
    public void Hover(bool p_enable)
    {
        if (p_enable) screen.OnPointerEnter();
        else screen.OnPointerExit();
    }

    public void LevelBar(CharacterLevel level) => screen.Experience.FillAmountTween(level.CurrentExperience, level.NextLevelExperience);

    public void OnChangeValue(StatusAttributes.Change change)
    {
        switch (change.Type)
        {
            case StatusAttributes.ValueType.HP: screen.HitPoints.FillAmountTween(change.Value, change.ValueMax); break;
            case StatusAttributes.ValueType.SHIELD: screen.Shield.FillAmountTween(change.Value, change.ValueMax); break;
            case StatusAttributes.ValueType.SP:
                screen.SkillPower.FillAmountTween(change.Value, change.ValueMax);
                screen.SkillPoints = Math.Clamp(change.Value, 0, change.ValueMax);
                break;
        }
    }

    protected override void OnCreate() => TurnOn(null);

    protected override void OnFrame()
    {
        var points = character?.Base.Level.SkillPoints ?? 0;
        if (points == shownPoints) return;
        shownPoints = points;
        screen.HasPointsToSpend = points > 0;
        Owner.Get<TooltipParams>()?.AdditionalDescription = points > 0 ? new("SKILL-POINTS-UNSPENT", points) : default;
    }

    /// <summary>Under a window the monitor fades away, so that no half or sliver of it looks out.</summary>
    protected override void OnLateFrame()
    {
        if (World.Get<OpenBoards>().AnyLiesOver(screen) == isCovered) return;
        screen.LetsInputThrough = isCovered = !isCovered;
        screen.FadeTo(isCovered ? 0 : 1, FadeSeconds);
    }

    protected override void OnDeactivated() => Select(false);

    void ShowNews()
    {
        screen.Level = character?.Base.Level.CurrentLevel ?? 1;
        screen.LevelUp = hasNews && !HoldsNewsBack;
    }
}
