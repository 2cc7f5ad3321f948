/*
 * Offers two gallery shots of the settings window, for which Open loads the game data before
 * anything reads its volumes, and sets FromMainMenu before OpenSettingsMenu picks the page by it.
 */
using Orvane.DevTools;

namespace Orvane.FrontEnd;

/// <summary>The pause menu and the settings page.</summary>
public sealed class SettingsExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        GalleryTable.Under("pause", () => Open(fromMainMenu: false)),
        GalleryTable.Under("settings", () => Open(fromMainMenu: true)),
    ];

    static void Open(bool fromMainMenu)
    {
        SaveManager.Instance.LoadGameData(newData: false);
        SettingsManager.Instance.FromMainMenu = fromMainMenu;
        SettingsManager.Instance.OpenSettingsMenu();
    }
}
