using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using Monitor = Orvane.UI.Monitor;

/// <summary>One chair: its figure and its monitor share pointer, clicks and updates.</summary>
public sealed class CharacterChairStatus : Component, IPointerEnter, IPointerExit, IPointerClick
{
    readonly SeatedFigure person;
    readonly RoleplayerUI roleplayer;
    readonly TooltipParams tooltip;
    Character? character;

    /// <summary>A story has hidden the figure.</summary>
    bool hidden;

    public CharacterChairStatus(ChairTable chair, SeatedFigure person, RoleplayerUI roleplayer, Monitor monitor)
    {
        (Chair, this.person, this.roleplayer) = (chair, person, roleplayer);
        Monitor = monitor.Add(new MonitorStatus(chair, monitor, person));
        monitor.OnClick.Add(HandleOnPointerClick);
        person.Touchable = true;
        tooltip = monitor.Add(new TooltipParams { UseAnchoredPosition = true });
    }

    public ChairTable Chair { get; }
    public MonitorStatus Monitor { get; }

    /// <summary>Seats a hero. From now on the monitor follows every change.</summary>
    public void Bind(Character seated, bool asHero)
    {
        Forget();
        character = seated;
        seated.StatusAttributes.OnChangeValue.Add(Monitor.OnChangeValue);
        seated.StatusAttributes.OnChangeValue.Add(OnChangeValue);
        Show(true, seated, asHero);
        UpdateTooltip();
    }

    public void Unbind()
    {
        Forget();
        roleplayer.Hide();
        Monitor.TurnOn(null);
        UpdateTooltip();
    }

    /// <summary>The tooltip with name and values; a free chair has none.</summary>
    public void UpdateTooltip()
    {
        tooltip.Title = UiText.Plain(character?.Base.CharacterName);
        tooltip.Description = character is not { } seated ? default : UiText.Composed(() => string.Join('\n',
            Line("white", "SHIELD", seated.Shield, seated.Combat.TotalAttributes.MaxShield),
            Line("red", "HP", seated.HP, seated.Combat.TotalAttributes.MaxHP),
            Line("cyan", "SP", seated.SP, seated.Combat.TotalAttributes.MaxSP)));

        static string Line(string colour, string key, int value, int max) =>
            $"<color={colour}>{Texts.Get("STATUS_ATTRIBUTE-" + key)}: {value}/{max}</color>";
    }

    /// <summary>Shows or hides the figure together with the contents of its monitor.</summary>
    public void Show(bool shown, Character who, bool asHero)
    {
        hidden = !shown;
        Monitor.TurnOn(shown ? who : null);
        Beam(who, asHero);
    }

    /// <summary>Changes the figure to the hero. A hidden one stays hidden.</summary>
    public void ShowCharacter(Character who) => Beam(who, asHero: true);

    /// <summary>Changes the figure to the one who plays the hero. A hidden one comes back.</summary>
    public void ShowPlayer(Character who)
    {
        if (hidden) Show(true, who, asHero: false);
        else Beam(who, asHero: false);
    }

    public void OnPointerEnter(PointerData? data) => Point(true);
    public void OnPointerExit(PointerData? data) => Point(false);

    /// <summary>Clicks that advance a story don't count as clicks on a chair, unless the story waits for this chair to be taken.</summary>
    public void OnPointerClick(PointerData? data)
    {
        var story = StoryManager.Instance;
        if (!story.HasStoryPlaying || (character == null && story.AwaitsPlayers)) HandleOnPointerClick();
    }

    void HandleOnPointerClick() => CharacterUI.Instance.CheckClick(Chair);

    void Beam(Character who, bool asHero)
    {
        World.Get<UiSounds>().Play("Interface Player Beam");
        if (hidden) roleplayer.Hide();
        else if (asHero) roleplayer.SetupNewPortrait(who);
        else roleplayer.SetupPortrait(who);
    }

    void Point(bool over)
    {
        Monitor.Hover(over);
        person.OutlineColour = over && !StoryManager.Instance.HasStoryPlaying ? Theme.Pointed : default;
        CharacterUI.Instance.OnHover(over, Chair);
    }

    void OnChangeValue(StatusAttributes.Change change) => UpdateTooltip();

    void Forget()
    {
        character?.StatusAttributes.OnChangeValue.Remove(Monitor.OnChangeValue);
        character?.StatusAttributes.OnChangeValue.Remove(OnChangeValue);
        character = null;
    }
}
