using Engine.Content;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.Mission;

/// <summary>Shows the star map as it was left.</summary>
public sealed class CommandSkeinOpenSpaceTravel : Command
{
    public string startGate = "";

    protected override void OnEnter()
    {
        var (game, space) = (GameManager.Instance, SpaceTravelManager.Instance);
        (game.LastActiveTravel, game.LastActiveTravelManager) = (space, space);
        if (startGate != "") game.CurrentGateId = startGate;
        space.Open(null, startGate);
        Continue();
    }
}

/// <summary>Loads a star system and puts the ship at one of its places. The story goes on when it is there.</summary>
public class CommandMoveShipToSystem : Command
{
    [Id<ModuleIds>] public string systemName = "";
    [Id<GateIds>] public string planetName = "";

    /// <summary>The loading screen; with -1 the one that fits the way.</summary>
    public int animationIndex = -1;

    public override string GetSummary() => $"{systemName} {planetName}";

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        SpaceTravelManager.Instance.Open(SystemModuleGenerator.Load(systemName), planetName, animationIndex, OnLoaded);
    }

    void OnLoaded()
    {
        if (planetName != "" && ShipPlacement.Put(SpaceTravelManager.Instance, planetName)) GameManager.Instance.CurrentGateId = planetName;
        Continue();
    }
}

/// <summary>Moves the ship to the first system and its first planet, unless others are named.</summary>
public sealed class CommandSkeinGenerateCosmara : CommandMoveShipToSystem
{
    public CommandSkeinGenerateCosmara() => (systemName, planetName) = (SpaceTravelManager.FirstSystem, CommandNewGameLoad.Planet);
}

/// <summary>Loads a star system. The story goes on when it is there.</summary>
public sealed class CommandSkeinTLoadSpaceSystem : Command
{
    [Id<ModuleIds>] public string system = "";

    public override string GetSummary() => system;

    protected override void OnEnter() => SpaceTravelManager.Instance.Open(SystemModuleGenerator.Load(system), "", -1, Continue);
}

/// <summary>Writes a system with all its open places into the star map, so that missions can lead there.</summary>
public sealed class CommandSkeinTSOpenSpaceSystem : Command
{
    [Id<ModuleIds>] public string system = "";

    public override string GetSummary() => system;

    protected override void OnEnter()
    {
        if (SystemModuleGenerator.Load(system) is { } generator)
        {
            StoryPrefs.SetBool(generator.ID, true);
            foreach (var place in generator.GetTravelSystemDatas())
                GameManager.Instance.SlotData.CampaignData.CosmaraData.UpdateTravelSystem(place);
        }
        Continue();
    }
}

/// <summary>Loads a planet with the ship at one of its places. The story goes on when it is there.</summary>
public sealed class CommandSkeinGeneratePlanet : Command
{
    [Id<ModuleIds>] public string planetName = CommandNewGameLoad.Planet;
    [Id<GateIds>] public string nodeName = CommandNewGameLoad.Yard;
    public int loadingIndex = LoadingFlight.Index;

    public override string GetSummary() => $"{planetName} {nodeName}";

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        GameManager.Instance.CurrentGateId = planetName;        // from the bridge, or the party would be saved aboard and in a city
        PlanetaryTravelManager.Instance.Open(SystemModuleGenerator.Load(planetName), nodeName, loadingIndex, Continue);
    }
}

/// <summary>Puts the ship at a place of the system and of the planet that are loaded.</summary>
public sealed class CommandMovePlayerToLocation : Command
{
    public LocationInfo targetLocation = new();

    protected override void OnEnter()
    {
        var game = GameManager.Instance;
        if (ShipPlacement.Put(SpaceTravelManager.Instance, targetLocation.LocationName)) game.CurrentGateId = targetLocation.LocationName;
        if (targetLocation.SubLocationNames is [var spot, ..] && ShipPlacement.Put(PlanetaryTravelManager.Instance, spot))
            game.CurrentCityId = spot;
        Continue();
    }
}

/// <summary>Gives the planet's map to the player. The story waits there until somebody lets it go on.</summary>
public sealed class CommandSkeinOpenPlanetaryTravel : Command, IReleasesTheTable
{
    protected override void OnEnter() => PlanetaryTravelManager.Instance.Open();
}

/// <summary>Leads into a dungeon, or without one back into the last.</summary>
public sealed class CommandOpenDungeon : Command
{
    [Id<ModuleIds>] public string dungeonAsset = "";

    protected override void OnEnter()
    {
        StoryManager.Instance.Reset();
        DungeonTravelManager.Instance.Open(SystemModuleGenerator.Load(dungeonAsset));
        Continue();
    }
}

/// <summary>Puts the map away, whichever it is.</summary>
public class CommandClosePlanetaryTravel : Command
{
    protected override void OnEnter()
    {
        Leave();
        Continue();
    }

    protected virtual void Leave() => GameManager.Instance.EndActiveManager();
}

/// <summary>Leads out of a dungeon: the party is back on the map from which it came.</summary>
public sealed class CommandCloseDungeon : CommandClosePlanetaryTravel
{
    protected override void Leave()
    {
        base.Leave();
        GameManager.Instance.LastActiveTravelManager = GameManager.Instance.LastActiveTravel as ITravelManager;
    }
}

/// <summary>Loads the first system and its first planet, and leaves the party in the dark at the yard where everything begins.</summary>
public sealed class CommandNewGameLoad : Command
{
    public const string Planet = "TANTON", Yard = "NODE_SHIP_GRAVEYARD";

    /// <summary>The party is on the planet, but the opening has not got there yet: nothing of it is seen or heard.</summary>
    public static void GoDark()
    {
        HUBManager.Instance.CloseCurrentHUB();
        if (CharacterManager.Instance.MainCharacters.Count == 0) CharacterUI.Instance.DisableAll();     // a hub offers the empty chairs
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Black, doAnimatedTransition: false, playSound: false);
        AudioManager.Instance.StopPlaylistOnChannel(AudioMixerChannelName.IdleTravel, 0, stop: true);
    }

    /// <summary>Lays the first star map, unseen and unheard, with the ship at the first planet.</summary>
    public static void LoadFirstSystem(Action then)
    {
        var space = SpaceTravelManager.Instance;
        space.DontPlayMusic = true;
        space.Open(SystemModuleGenerator.Load(SpaceTravelManager.FirstSystem), Planet, SpaceTravelManager.Unseen, then);
    }

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        LoadFirstSystem(OnSpaceLoaded);
    }

    void OnSpaceLoaded() =>
        PlanetaryTravelManager.Instance.Open(SystemModuleGenerator.Load(Planet), Yard, PlanetaryTravelManager.Unseen, OnPlanetLoaded);

    void OnPlanetLoaded()
    {
        (GameManager.Instance.CurrentGateId, GameManager.Instance.CurrentCityId) = (Planet, Yard);
        HUBManager.Open(HUB.Land);
        GoDark();
        StoryManager.Instance.ContinueCurrentStory();
    }
}

static class ShipPlacement
{
    /// <summary>A place that the map does not have is logged, and the story goes on without the move.</summary>
    public static bool Put<T>(TravelManager<T> travel, string gateName) where T : TravelManager<T>, new()
    {
        if (travel.MoveShipToGate(gateName)) return true;
        Log.Error($"There is no gate \"{gateName}\" on the map \"{travel.HexGenerator.CurrentModuleID}\".");
        return false;
    }
}
