/*
 * Takes the party straight to a planet, a place on it or a dungeon by calling the travel manager,
 * with no flight or walk. Land comes first, because going down works on the map that is open at
 * that moment.
 */
namespace Tests;

/// <summary>How a party gets to a place on a planet without making the journey.</summary>
static class Walking
{
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;

    public static void GoDownAt(int node)
    {
        Planet.ShipAgent.GoToNode(node);
        Planet.PlanetLand!.EnterOnGate();
    }

    public static void GoDownAt(string gate) => GoDownAt(Planet.GetGate(gate)!.GetNode()!.ID);

    extension(Journey journey)
    {
        public void Land(string planet)
        {
            GameManager.Instance.CurrentGateId = planet;
            Planet.Open(SystemModuleGenerator.Load(planet), LandingRules.SpaceportOf(planet), PlanetaryTravelManager.Unseen);
            // Open only starts the loading, so frames run until the map is there; going down any
            // earlier would find no finished map.
            journey.Game.RunUntil(() => !Planet.IsLoadingModule);
            journey.Player.Wait(.5);
        }

        public void EnterShuttle()
        {
            StoryPrefs.SetBool("DG_SHUTTLE", true);
            journey.EnterDungeon("MOSSBEARD", "DG_SHUTTLE");
        }

        public void EnterDungeon(string planet, string dungeon)
        {
            journey.Land(planet);
            GoDownAt(dungeon);
            journey.Game.RunUntil(() => DungeonTravelManager.Instance is { IsRunning: true, IsLoadingModule: false });
        }
    }
}
