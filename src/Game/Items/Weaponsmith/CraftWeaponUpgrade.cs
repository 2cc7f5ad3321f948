using Engine.Content;
using Engine.Scene;

namespace Orvane.Weaponsmith;

/// <summary>Who works at a site: a weapon master, or a scan master.</summary>
public enum UpgradeType { None, Weapon, Craft }

/// <summary>Marks a place on a planet where a master lives. Its id begins the names of the site's stories and flags.</summary>
public sealed class CraftWeaponUpgrade : Component, IAuthoredComponent
{
    public const string Visited = "_VISITED";

    public string ID { get; set; } = "";
    public UpgradeType UpgradeType { get; set; }

    /// <summary>What the master has to say to a stranger, to a visitor, and to a customer.</summary>
    public string Story =>
        ID + (StoryPrefs.GetBool(StoryFlags.Purchased(ID)) ? "_PURCHASED" : StoryPrefs.GetBool(ID + Visited) ? "_GREETING" : "_INTRO");

    /// <summary>The site at which the party's ship stands on a planet, if any.</summary>
    public static CraftWeaponUpgrade? AtShip() =>
        GameManager.Instance.LastActiveTravelManager is PlanetaryTravelManager planet
            ? planet.HexGenerator.Nodes.ElementAtOrDefault(planet.ShipAgent.currentNodeID)?.Decorator?.Get<CraftWeaponUpgrade>()
            : null;
}
