/*
 * Builds four gallery scenes, each a name with an action that runs only when its shot is set up,
 * not when the list is read. Each action first begins a campaign at a place, then brings in the
 * game master or a whole party, and only then changes monitors, chairs or hero values. That order
 * counts, because the later steps act on whoever was seated before.
 */
using Orvane.DevTools;

namespace Orvane.CharacterSystem;

/// <summary>The party at its table: at home and aboard, nobody, somebody and everybody.</summary>
public sealed class TableExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("nobody yet", () =>
        {
            GalleryCampaign.Begin("game-room");
            // With all seats free, the game master alone keeps the table in view:
            // TableView.Arrange turns it off when nobody has a look.
            GalleryCampaign.Master("cat", "tuxedo", "throne", "lamp");
            // In MonitorStatus.Hide, true shows the monitor and lets the empty chair take the
            // pointer.
            CharacterUI.Instance.HideMonitor(ChairTable.CHAIR_2, enable: true);
            CharacterUI.Instance.HideMonitor(ChairTable.CHAIR_3, enable: true);
        }),
        new("at home", () =>
        {
            GalleryCampaign.Begin("game-room");
            GalleryCampaign.Master("wizard", "robe", "wing", "crystal");
            GalleryCampaign.Seat("Wanda", ChairTable.CHAIR_2, RoleplayerType.Munchkin, Classes.Engineer, Races.Human);
            GalleryCampaign.Seat("Bartholomew F", ChairTable.CHAIR_3, RoleplayerType.Romantic, Classes.Heavy, Races.Mechan, level: 12);
        }),
        new("on the stairs", () =>
        {
            GalleryCampaign.Begin("chapters/stairwell");
            GalleryCampaign.Master("wizard", "robe", "wing", "crystal");
            GalleryCampaign.Seat("Wanda", ChairTable.CHAIR_1, RoleplayerType.Achiever, Classes.Engineer, Races.Human);
            GalleryCampaign.Seat("Bruno", ChairTable.CHAIR_2, RoleplayerType.Munchkin, Classes.Heavy, Races.Human);
            GalleryCampaign.Seat("Zofia", ChairTable.CHAIR_3, RoleplayerType.Romantic, Classes.Psion, Races.Human);
            GalleryCampaign.Seat("Ugga", ChairTable.CHAIR_4, RoleplayerType.Storyteller, Classes.Sniper, Races.Human);
            (CharacterUI.Instance.Table.HasChairs, CharacterUI.Instance.Table.HasCoats) = (false, true);
        }),
        new("aboard", () =>
        {
            GalleryCampaign.Begin("bridge");
            GalleryCampaign.Party();
            CharacterUI.Instance.RoleplayerToCharacter();
            var party = CharacterManager.Instance.MainCharacters;
            // A different value is lowered on each of three heroes, so the party needs at least
            // three.
            party[0].HP /= 3;
            party[1].Shield = 0;
            party[2].SP = 1;
            CharacterUI.Instance.ShowLevelUp(ChairTable.CHAIR_2, true);
            CharacterUI.Instance.PlayerTurn(party[2]);
        }),
    ];
}
