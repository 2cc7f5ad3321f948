using Engine.Ui;

namespace Orvane.DevTools.Autoplay;

/// <summary>How a player comes from the title to one of the three slots.</summary>
public static class MenuSteps
{
    public static void OpenMenu(this Player player)
    {
        player.Press(Key.Other);
        player.Wait(1);
    }

    public static void ChooseSlot(this Player player, string slot)
    {
        player.OpenMenu();
        player.Click("play");
        player.Wait(1);
        player.Click(slot);
        player.Wait(0.5);
    }
}
