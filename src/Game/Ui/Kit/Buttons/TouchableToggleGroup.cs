using Engine.Scene;

/// <summary>A button that stands for a value in a <see cref="TouchableToggleGroup"/>.</summary>
public class TouchableToggle(ValueReference value) : TouchableButton
{
    const float UnselectedOpacity = .5f;

    public ValueReference Value { get; } = value;

    /// <summary>It is pale unless it is selected.</summary>
    public bool AlphaSelect { get; init; }

    protected override float Visibility => AlphaSelect && !Selected ? base.Visibility * UnselectedOpacity : base.Visibility;
}

/// <summary>Toggles of which at most one is selected.</summary>
public sealed class TouchableToggleGroup
{
    readonly List<TouchableToggle> toggles = [];

    public IReadOnlyList<TouchableToggle> Toggles => toggles;

    /// <summary>A click on the selected toggle leaves none selected.</summary>
    public bool CanDeselect { get; init; }

    /// <summary>A toggle is selected for as long as the pointer is on it.</summary>
    public bool Hover { get; init; }

    /// <summary>The value of the toggle that was selected; none when it was deselected.</summary>
    public Signal<ValueReference?> OnValueChange { get; } = new();

    public Signal OnSelectSame { get; } = new();

    public T Add<T>(T toggle) where T : TouchableToggle
    {
        toggles.Add(toggle);
        toggle.OnClick.Add(() => ToggleClick(toggle));
        if (!Hover) return toggle;
        toggle.OnHover.Add(() => ToggleHover(toggle));
        toggle.OnHoverEnd.Add(() => ToggleHoverEnd(toggle));
        return toggle;
    }

    /// <summary>Takes all toggles out of the group and off the screen.</summary>
    public void Clear()
    {
        toggles.ForEach(toggle => toggle.Destroy());
        toggles.Clear();
    }

    /// <summary>Always counts as a change, also when that value is selected already.</summary>
    public void SelectToggleWithValue(ValueReference reference)
    {
        foreach (var toggle in toggles.FindAll(toggle => toggle.Value == reference))
        {
            toggle.Selected = false;
            ToggleClick(toggle);
        }
    }

    public void DisableAll() => toggles.ForEach(toggle => toggle.Selected = false);

    static void ToggleHover(TouchableToggle toggle) => toggle.Selected = true;

    static void ToggleHoverEnd(TouchableToggle toggle) => toggle.Selected = false;

    void ToggleClick(TouchableToggle toggle)
    {
        var same = toggle.Selected;
        if (same && !CanDeselect)
        {
            OnSelectSame.Raise();
            return;
        }
        DisableAll();
        toggle.Selected = !same;
        OnValueChange.Raise(same ? null : toggle.Value);
    }
}
