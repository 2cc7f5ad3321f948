/*
 * Passes the finished choices on to the story. CreateSideMission has WriteSideMissionFlags store
 * the choices, places and drawn texts, then leaves the composer and tells the client's
 * introduction, which finds those flags already set. The steps of the type must all have been
 * chosen by then, because the places are read from them.
 */
namespace Orvane.MissionCreate;

/// <summary>Turns the choices into story flags, from which the client's introduction makes the side mission.</summary>
public sealed partial class MissionCreateManager
{
    /// <summary>How the names of the stories and texts of the mission that was made last begin.</summary>
    public string CreateMissionPrefix { get; private set; } = "";

    /// <summary>Writes down all that was chosen and drawn for the mission, and loads its travel events.</summary>
    public void WriteSideMissionFlags()
    {
        var (giver, planet) = (Chosen(ComposerStep.Client), Chosen(ComposerStep.Planet));
        // The type is among the choices, so a hunt gives four keys, each followed by "|", the last
        // one too.
        Campaign.CurrentMissionCreateIDs = string.Concat(ChosenMissionNode.Select(choice => MissionFlags.Reputation(choice.ID) + "|"));
        CreateMissionPrefix = ComposerRules.Prefix(ChosenType, giver);
        StoryPrefs.SetString(MissionFlags.QuestGiver, giver);
        WritePlaces(planet);

        var biome = (SystemModuleGenerator.Load(planet) as PlanetaryModuleGenerator)?.Biome;
        // Without a biome only the numbered series are drawn: NPC_ORAN then gets a reason from
        // "COLLECT.ORAN.VAR1." but no item, whose stem needs the biome.
        foreach (var (flag, value) in ClientRules.Draw(giver, biome, World.Dice)) StoryPrefs.SetString(flag, value);
        if (ClientRules.EventGroup(ChosenType, giver) is { } events)
            TravelEventManager.Instance.TravelEventPoolData.AddMissionGroup(events);
    }

    void CreateSideMission()
    {
        WriteSideMissionFlags();
        var giver = Chosen(ComposerStep.Client);
        // Read before the flag is set in the next line; the other way round, even a first meeting
        // would tell INTRONEXT.
        var hasMet = StoryPrefs.GetBool(MissionFlags.Met(giver));
        StoryPrefs.SetBool(MissionFlags.Met(giver), true);
        // True only in the client's own home, such as NEO_TOKEEO_CITY for NPC_ORAN. Outside a
        // city, with an empty id, or for a client without a home it is false.
        StoryPrefs.SetBool(MissionFlags.ClientIsHere, ClientRules.LivesAt(GameManager.Instance.CurrentCityId, giver));
        Leave();
        Tell(CreateMissionPrefix + (hasMet ? "INTRONEXT" : "INTRO"));
    }

    void WritePlaces(string planet)
    {
        switch (ChosenType)
        {
            case ComposerRules.Hunt:
                var target = Chosen(ComposerStep.Enemy);
                // The enemy step offers the leaders from this same list, so the target leads back
                // to its lair and pack. If two lairs share a leader, the first one counts.
                var lair = LairsOf(planet).First(lair => lair.Elite == target);
                StoryPrefs.SetString(MissionFlags.HuntPlanet, planet);
                StoryPrefs.SetString(MissionFlags.HuntLair, lair.Gate);
                StoryPrefs.SetString(BattleFlags.HuntTarget, target);
                StoryPrefs.SetString(BattleFlags.HuntMinion, lair.Minion);
                StoryPrefs.SetString(MissionFlags.HuntMinionPlural, lair.Minion + "-PL");
                StoryPrefs.SetInt(MissionFlags.HuntMinionCount, ClientRules.MinionsToBeat(World.Dice));
                break;
            case ComposerRules.Collect:
                StoryPrefs.SetString(MissionFlags.CollectPlanet, planet);
                StoryPrefs.SetInt(MissionFlags.CollectCount, ClientRules.ThingsToFind(World.Dice));
                break;
            case ComposerRules.Escort:
                // An escort has two planet steps, and the last is where it ends. GetNextParams
                // leaves out the planet chosen just before, so the end differs from the start.
                var end = ChosenMissionNode.FindLast(choice => choice.Step == ComposerStep.Planet)!.ID;
                var port = LandingRules.SpaceportOf(end);
                StoryPrefs.SetString(MissionFlags.EscortPlanet, planet);
                StoryPrefs.SetString(MissionFlags.EscortSpaceport, LandingRules.SpaceportOf(planet));
                StoryPrefs.SetString(MissionFlags.EscortPlanet2, end);
                StoryPrefs.SetString(MissionFlags.EscortSpaceport2, port);
                // Any scenery known on the last planet will do; if there is none, the passenger
                // goes to the spaceport itself.
                StoryPrefs.SetString(MissionFlags.EscortSubLocation2, GetLocationFromCosmara(SystemDataType.Scenary, end) ?? port);
                break;
            case ComposerRules.Intercept:
                StoryPrefs.SetString(MissionFlags.InterceptPlanet, planet);
                break;
        }
    }
}
