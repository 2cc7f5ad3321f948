using Engine.Content;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>A deposit. A scan uses it up, and it is back after the party has beaten a few more enemies, anywhere.</summary>
public sealed class PlanetaryNodeMineral : Component, IAuthoredComponent
{
    int index = -1;

    /// <summary>There is nothing to find at the moment, or the party does not know yet how to find it.</summary>
    public bool Mined
    {
        get;
        private set
        {
            field = value;
            foreach (var look in Owner.Children) look.Active = !value;
        }
    }

    /// <summary>The story flag that tells when it is back.</summary>
    public string ID => PlanetFlags.Deposit(PlanetaryTravelManager.Instance.HexGenerator.CurrentModuleID, index);

    /// <summary>Its number among the deposits of the planet.</summary>
    public void SetIndex(int value)
    {
        index = value;
        OnActivated();
    }

    public void Mine()
    {
        Mined = true;
        var wait = PlanetRules.RegrowsAfter(GameManager.Instance.PerkStats.MineralRespawnRate);
        StoryPrefs.SetInt(ID, StoryPrefs.GetInt(BattleFlags.TotalEnemies) + wait);
    }

    protected override void OnActivated()
    {
        var isOpen = PlanetRules.IsMiningOpen(
            StoryPrefs.GetBool(HubFlags.EnableCraftingNodes), StoryPrefs.GetBool(HubFlags.OranQuest), GameManager.Instance.CurrentGateId);
        Mined = !isOpen || StoryPrefs.GetInt(ID) > StoryPrefs.GetInt(BattleFlags.TotalEnemies);
    }
}
