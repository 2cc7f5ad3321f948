using System.Text;
using Engine.Scene;
using Engine.Storage;
using Engine.Time;
using Engine.Ui;
using Orvane.DevTools.Autoplay;

namespace Orvane.GameDebug;

/// <summary>
/// Keeps a file in the data folder that tells scripts where to click: the place in the window and the name of whatever
/// can be clicked now, such as "653 212 land".
/// </summary>
sealed class ControlList : Component
{
    const string FileName = "Controls.txt";
    const float Interval = .25f;

    protected override void OnBegin() => Run(Update());

    IEnumerator<Wait> Update()
    {
        var folder = World.Get<DataFolder>();
        var screen = World.Get<Screen>();
        var player = new Player(World);
        while (true)
        {
            var lines = player.Offered.Where(control => control.Name != "")
                .Select(control => (control.Name, Place: screen.ToPixels(control.ScreenBox.Middle)))
                .Select(control => $"{control.Place.X:f0} {control.Place.Y:f0} {control.Name}\n");
            folder.Save(new NewFile($"{folder.Root}/{FileName}", Encoding.UTF8.GetBytes(string.Concat(lines))));
            yield return Wait.Seconds(Interval);
        }
    }
}
