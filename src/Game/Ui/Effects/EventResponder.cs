using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>A component with one operation, which content binds to an event of its object's animation or to a click on it.</summary>
public abstract class EventResponder : Component, IAuthoredComponent
{
    const string Click = "click";

    /// <summary>The name of the animation's event, or "click". Without one only code calls the operation.</summary>
    public string on = "";

    protected abstract void Respond();

    protected override void OnBegin()
    {
        if (on == Click) (Owner as ButtonBase)?.OnClick.Add(Respond);
        else if (on != "") Owner.Get<Animator>()?.EventReached.Add(Hear);
    }

    void Hear(string name)
    {
        if (name == on) Respond();
    }
}
