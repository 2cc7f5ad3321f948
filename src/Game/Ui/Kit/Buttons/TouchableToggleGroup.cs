using Engine.Scene;
using Engine.Ui;

/// <summary>Buttons of which at most one is selected; each stands for a value.</summary>
public sealed class TouchableToggleGroup
{
    readonly List<(Pressable Toggle, ValueReference Value)> toggles = [];

    /// <summary>A click on the selected button leaves none selected.</summary>
    public bool CanDeselect { get; init; }

    /// <summary>A button is selected for as long as the pointer is on it.</summary>
    public bool Hover { get; init; }

    /// <summary>The value of the button that was selected; none when it was deselected.</summary>
    public Signal<ValueReference?> OnValueChange { get; } = new();

    public Signal OnSelectSame { get; } = new();

    public T Add<T>(T toggle, ValueReference value) where T : Pressable
    {
        toggles.Add((toggle, value));
        toggle.Clicked.Add(() => ToggleClick(toggle, value));
        if (!Hover) return toggle;
        toggle.Hovered.Add(() => toggle.Selected = true);
        toggle.HoverEnded.Add(() => toggle.Selected = false);
        return toggle;
    }

    /// <summary>Always counts as a change, also when that value is selected already.</summary>
    public void SelectToggleWithValue(ValueReference reference)
    {
        foreach (var (toggle, value) in toggles.FindAll(entry => entry.Value == reference))
        {
            toggle.Selected = false;
            ToggleClick(toggle, value);
        }
    }

    public void DisableAll() => toggles.ForEach(entry => entry.Toggle.Selected = false);

    void ToggleClick(Pressable toggle, ValueReference value)
    {
        var same = toggle.Selected;
        if (same && !CanDeselect)
        {
            OnSelectSame.Raise();
            return;
        }
        DisableAll();
        toggle.Selected = !same;
        OnValueChange.Raise(same ? null : value);
    }
}
