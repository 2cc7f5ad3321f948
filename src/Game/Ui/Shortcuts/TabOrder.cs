using Engine.Scene;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>Tab leads to the next text field below its object, and with Shift to the one before.</summary>
public sealed class TabOrder : Component
{
    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        if (!input.WentDown(Key.Tab)) return;
        var fields = Owner.GetAllBelow<TextField>().Where(field => field.InteractableInTree).ToList();
        var current = fields.FindIndex(field => field.HasFocus);
        if (current >= 0) fields[(current + fields.Count + (input.IsDown(Key.Shift) ? -1 : 1)) % fields.Count].TakeFocus();
    }
}
