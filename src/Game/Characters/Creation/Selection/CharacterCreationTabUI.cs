using Engine.Ui;

namespace Orvane.CharacterSystem;

/// <summary>A tab for one kind of choice; that of no kind is the overview.</summary>
public sealed class CharacterCreationTabButtonUI(CharacterType type, UiText text) : TabButtonUI(type.ToString(), text)
{
    public CharacterType Type => type;
}

/// <summary>The tabs above the selection panel: one for each kind of choice, and the overview.</summary>
public sealed class CharacterCreationTabUI : Node
{
    readonly TabGroupUI tabs;

    public CharacterCreationTabUI(Action<CharacterType> opened)
    {
        tabs = AddChild(new TabGroupUI(
            new CharacterCreationTabButtonUI(CharacterType.Roleplayer, "CHARACTER_CREATION-TYPE"),
            new CharacterCreationTabButtonUI(CharacterType.Race, "CHARACTER_CREATION-RACE"),
            new CharacterCreationTabButtonUI(CharacterType.Class, "CHARACTER_CREATION-CLASS"),
            Overview));
        tabs.OnClick.Add(tab => opened(((CharacterCreationTabButtonUI)tab).Type));
    }

    public CharacterCreationTabButtonUI Overview { get; } = new(CharacterType.None, "CHARACTER_CREATION-OVERVIEW");

    public void Reset() => tabs.ChangeTab(Overview);
}
