/*
 * Photographs the credits over a sample campaign. Party and master are set before the window
 * opens, because opening it builds the names at once.
 */
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.FrontEnd;

/// <summary>The credits at three moments, with the fire button held.</summary>
public sealed class CreditsExhibit : Exhibit
{
    /// <summary>
    /// At 84 seconds the roll, which stops at 79, stands still, and the end marker, due at 87, has
    /// not yet closed the credits.
    /// </summary>
    public override IEnumerable<Shot> Shots => [After("table", 17), After("thanks", 44), After("end", 84)];

    static Shot After(string name, double seconds) => new(name, () =>
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Party();
        GameManager.Instance.SlotData.PlayerData.DungeonMaster = SampleHeroes.GameMaster;
        StoryPrefs.SetString(StoryFlags.MasterName, "Nana Quark");
        CreditsManager.Instance.UI.OpenWindow();
        World.Current.Get<Input>().ReportPress();
    })
    { Seconds = seconds };
}
