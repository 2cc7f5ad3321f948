using Orvane.DevTools;

namespace Orvane.CharacterSystem;

/// <summary>The party at its table: at home and aboard, nobody, somebody and everybody.</summary>
public sealed class TableExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("nobody yet", () =>
        {
            Evening.Begin("game-room");
            Evening.Master("cat", "tuxedo", "throne", "lamp");
            CharacterUI.Instance.HideMonitor(ChairTable.CHAIR_2, true);
            CharacterUI.Instance.HideMonitor(ChairTable.CHAIR_3, true);
        }),
        new("at home", () =>
        {
            Evening.Begin("game-room");
            Evening.Master("wizard", "robe", "wing", "crystal");
            Evening.Seat("Wanda", ChairTable.CHAIR_2, RoleplayerType.Munchkin, Classes.Engineer, Races.Human);
            Evening.Seat("Bartholomew F", ChairTable.CHAIR_3, RoleplayerType.Romantic, Classes.Heavy, Races.Mechan, level: 12);
        }),
        new("aboard", () =>
        {
            Evening.Begin("bridge");
            Evening.Party();
            CharacterUI.Instance.RoleplayerToCharacter();
            var party = CharacterManager.Instance.MainCharacters;
            (party[0].HP, party[1].Shield, party[2].SP) = (party[0].HP / 3, 0, 1);
            CharacterUI.Instance.ShowLevelUp(ChairTable.CHAIR_2, true);
            CharacterUI.Instance.PlayerTurn(party[2]);
        }),
    ];
}
