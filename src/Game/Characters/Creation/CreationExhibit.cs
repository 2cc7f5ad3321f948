/*
 * Stages hero creation for the gallery: at set places in the lists, with one choice left, and done
 * without a name. Open starts a campaign and steers the shared creation manager, while
 * SelectionPanel joins tabs and card strip without it. Both end in something to picture, one in a
 * running window, the other in a node.
 */
using Engine.Ui;
using Orvane.DevTools;
using static Engine.Ui.Layouts;

namespace Orvane.CharacterSystem;

/// <summary>A hero in the making: the first and the last of everything, with nothing left to choose, and without a name.</summary>
public sealed class CreationExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("first", () => Open(0, 0, 0)),
        new("last", () => Open(8, 4, 12)),
        new("only one left", () => Open(0, 0, 0, everythingElseTaken: true)),
        new("no name", () =>
        {
            Open(1, 1, 1);
            CharacterCreationManager.Instance.OnClickDone();
        }),
        Shot.Of("selection panel", SelectionPanel),
    ];

    static Node SelectionPanel()
    {
        var cards = new CharacterCreationSubwindowUI();
        var options = new CharacterOptions(new(), new());
        var tabs = new CharacterCreationTabUI(type => cards.Open(type, options));
        cards.Open(CharacterType.Roleplayer, options);
        return new Panel("CHAR_CREATION-MBOX-TITLE", WideColumn(Gap.Small, tabs, cards)).At(0, 0, 344);
    }

    static void Open(int player, int race, int @class, bool everythingElseTaken = false)
    {
        GalleryCampaign.Begin("game-room");
        GalleryCampaign.Master("cat", "tuxedo", "throne", "lamp");
        if (everythingElseTaken)
        {
            // An inverted flag blocks everything but itself, so Free leaves a list of one. This
            // has to come before the creation opens, because CharacterOptions fills its lists
            // once, when it is constructed.
            GameManager.Instance.GameData.BlockedRoleplayers = ~RoleplayerType.Romantic;
            GameManager.Instance.GameData.BlockedClasses = ~Classes.Savage;
            GameManager.Instance.GameData.BlockedRaces = ~Races.Mechan;
        }
        var creation = CharacterCreationManager.Instance;
        CharacterCreationManager.Open(ChairTable.CHAIR_2);
        var current = creation.Current!;
        // The start is random and Step takes a distance, so the difference leads to a fixed place:
        // from 3 to 8 it is 5.
        creation.Step(CharacterType.Roleplayer, player - current.CurrentRoleplayerIndex);
        creation.Step(CharacterType.Race, race - current.CurrentRaceIndex);
        creation.Step(CharacterType.Class, @class - current.CurrentClassIndex);
    }
}
