using Engine.Ui;
using Orvane.UI;

namespace Orvane.CharacterSystem;

/// <summary>The tabs above the selection panel, one for each kind of choice.</summary>
public sealed class CharacterCreationTabUI : Node
{
    readonly TabGroup tabs = new(
        new Tab(nameof(CharacterType.Roleplayer), "CHARACTER_CREATION-TYPE"),
        new Tab(nameof(CharacterType.Race), "CHARACTER_CREATION-RACE"),
        new Tab(nameof(CharacterType.Class), "CHARACTER_CREATION-CLASS"));

    public CharacterCreationTabUI(Action<CharacterType> opened)
    {
        AddChild(tabs);
        tabs.Open.Changed.Add(id => opened(Enum.Parse<CharacterType>(id)));
    }

    public void Reset() => tabs.Open.Value = nameof(CharacterType.Roleplayer);
}
