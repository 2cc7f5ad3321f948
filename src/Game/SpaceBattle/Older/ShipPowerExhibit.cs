/*
 * Stages the ship-power battle for the gallery. Begin starts it on a new object in a prepared
 * campaign; Rolled also hurries the clock through the opening, then unlocks the buttons and runs
 * the shot's action on the window.
 */
using Engine.Scene;
using Orvane.DevTools;

namespace Orvane.SpaceBattle;

/// <summary>The ship-power battle while its dice spin, with everything to choose from, and decided.</summary>
public sealed class ShipPowerExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("spinning", () => Begin()),
        Rolled("choosing", window => window.Hint.OnHoverEnter("PlayerHullAvailable")),
        Rolled("engaged", window =>
        {
            foreach (var button in window.AllButtons) button.OnPointerClick();
        }),
    ];

    static SpaceBattleTutorialManager Begin()
    {
        GalleryCampaign.Begin("bridge");
        var battle = SpaceBattleTutorialManager.On(World.Current.Add("Lesson"));
        GameManager.Instance.StartManager(battle, []);
        return battle;
    }

    /// <summary>The first three seconds pass in a hurry.</summary>
    static Shot Rolled(string name, Action<SpaceBattleUI> act) => new(name, () =>
    {
        var battle = Begin();
        var clock = World.Current.Clock;
        clock.TimeScale = 8;
        battle.CallLater(() =>
        {
            clock.TimeScale = 1;
            // The battle blocks its buttons when its opening ends, and no story is here to release
            // them, so the shot does it.
            foreach (var button in battle.UI.AllButtons) button.Interactable = true;
            act(battle.UI);
        }, 4.5f);
    });
}
