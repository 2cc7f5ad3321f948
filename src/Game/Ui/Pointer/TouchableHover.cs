using Engine.Content;
using Engine.Scene;
using Engine.Ui;

/// <summary>An invisible area round some nodes that tells when the pointer comes and goes, also where nothing can be pressed.</summary>
public class TouchableHover : Node, IPointerEnter, IPointerExit
{
    public TouchableHover(string value, params Node[] children)
    {
        Value = value;
        Touchable = true;
        foreach (var child in children) AddChild(child);
    }

    /// <summary>Handed to the listeners, so that one of them can serve many areas.</summary>
    public string Value { get; set; }

    public Signal<string> OnHoverEnter { get; } = new();
    public Signal<string> OnHoverExit { get; } = new();

    public void OnPointerEnter(PointerData? data = null) => OnHoverEnter.Raise(Value);
    public void OnPointerExit(PointerData? data = null) => OnHoverExit.Raise(Value);
}

/// <summary>For finding out what takes the pointer: logs the name of its object when it is pressed.</summary>
public sealed class CubeButton : Component, IPointerDown, IAuthoredComponent
{
    public void OnPointerDown(PointerData? data) => Log.Info(Owner.Name);
}
