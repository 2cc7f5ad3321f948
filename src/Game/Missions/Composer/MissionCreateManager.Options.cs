using Engine.Scene;

namespace Orvane.MissionCreate;

/// <summary>What there is to choose at each step.</summary>
public sealed partial class MissionCreateManager
{
    /// <summary>Never what was chosen just before: an escort leads to another planet.</summary>
    public ChosenMissionNode[] GetNextParams()
    {
        var step = StepIndex == 0 ? ComposerStep.Type : ComposerRules.Steps(ChosenType)[StepIndex - 1];
        var known = step switch
        {
            ComposerStep.Type => FirstStep(),
            ComposerStep.Client or ComposerStep.Class => GetDefaultParms(ChosenType),
            ComposerStep.Planet => PopulateLocationData(ChosenType),
            ComposerStep.Enemy => LairsOf(Chosen(ComposerStep.Planet)).Select(lair => Discovered(lair.Elite)),
            _ => throw new InvalidOperationException($"Nobody has said what there is to choose at the step {step}."),
        };
        return
        [
            .. from option in known
               let id = option.NameInfo.Id ?? ""
               where option.Visible && id != ChosenMissionNode.LastOrDefault()?.ID
               select new ChosenMissionNode(id, option.NameInfo.LocalizationId ?? id, step, PromisedReputation(id, step)),
        ];
    }

    /// <summary>An envelope pays in experience, credits and things, but not in reputation.</summary>
    static int PromisedReputation(string id, ComposerStep step) =>
        id == ComposerRules.Class || step == ComposerStep.Class ? 0 : StoryPrefs.GetInt(MissionFlags.Reputation(id));

    /// <summary>How far a planet is: from the ship, or for the end of an escort from its beginning.</summary>
    public int? JumpsTo(string planet) => StarRoutes.Jumps(
        ChosenMissionNode.FindLast(chosen => chosen.Step == ComposerStep.Planet)?.ID ?? GameManager.Instance.CurrentSpaceModuleD, planet);

    /// <summary>The ship waits at the planet with which the mission would begin.</summary>
    public bool StartsAt(string planet) =>
        !ChosenMissionNode.Exists(chosen => chosen.Step == ComposerStep.Planet) && HUBManager.OrbitedGate?.GateName == planet;

    IEnumerable<BaseInfo> FirstStep() => Unlocked.MissionTypes.Select(type => type.TypeInfo).OfType<BaseInfo>();

    /// <summary>The unlocked clients or classes of a type, without those whose first story does not exist.</summary>
    public IEnumerable<BaseInfo> GetDefaultParms(string type) =>
        (FindType(type)?.TypeParams.FirstOrDefault()?.TypeData ?? [])
        .Where(option => StoryManager.Exists(ComposerRules.FirstStory(type, option.NameInfo.Id ?? "")));

    /// <summary>The known planets that have a lair and suit the type, the newest first.</summary>
    List<BaseInfo> PopulateLocationData(string missionType)
    {
        var mainIntercepts = Missions.MainMission?.Type == MissionType.Intercept;
        return Unlocked.LocationData =
        [
            .. Campaign.CosmaraData.GetTravelsWithLairAndDungeon(SystemDataType.PlanetaryTravel).Select(planet => planet.ID).Distinct()
                .Where(id => ComposerRules.Suits(id, missionType, StoryPrefs.GetBool(HubFlags.HiddenTravel(id)), mainIntercepts))
                .Select(Discovered),
        ];
    }

    /// <summary>Planets and monsters need no unlocking: they get their reputation when they are first offered.</summary>
    static BaseInfo Discovered(string id)
    {
        if (!StoryPrefs.HasInt(MissionFlags.Reputation(id))) ResetReputation(id);
        return new(id, null, visible: true);
    }

    /// <summary>The places of a kind on a planet, with its lairs; without a planet, all of that kind that the star map knows.</summary>
    public static TravelSystemData[] GetSystemData(SystemDataType locationType, string targetPlanet) => targetPlanet == ""
        ? Campaign.CosmaraData.GetTravels(locationType)
        : Campaign.CosmaraData.GetTravelsConnections(targetPlanet, locationType) ?? [];

    public static string[] GetLocationsFromCosmara(SystemDataType locationType, string targetPlanet) =>
        Array.ConvertAll(GetSystemData(locationType, targetPlanet), place => place.ID);

    /// <summary>Any one of them; none when there is none.</summary>
    public string? GetLocationFromCosmara(SystemDataType locationType, string targetPlanet)
    {
        Log.Info($"{locationType} {targetPlanet}");
        // By name, for a map that is read from a save may list its places in another order.
        string[] places = [.. GetLocationsFromCosmara(locationType, targetPlanet).Order(StringComparer.Ordinal)];
        return places is [] ? null : World.Dice.Pick(places);
    }

    /// <summary>The lairs that the star map knows on a planet, each with its leader and the first of its pack.</summary>
    static IEnumerable<(string Gate, string Elite, string Minion)> LairsOf(string planet)
    {
        if (SystemModuleGenerator.Load(planet) is not PlanetaryModuleGenerator generator) yield break;
        var known = GetLocationsFromCosmara(SystemDataType.Lair, planet);
        foreach (var lair in generator.GetLairs().Where(lair => known.Contains(lair.GateName)))
        {
            Lair pack = (lair.LoadBiomeEnemies ? lair.GetBiomeLair(generator.Biome) : null) ?? lair;
            if (pack is { EliteMonsters: [{ ID: { } elite }, ..], Monsters: [{ ID: { } minion }, ..] })
                yield return (lair.GateName, elite, minion);
        }
    }
}
