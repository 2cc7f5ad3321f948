namespace Orvane.MissionCreate;

/// <summary>The types of mission that can be put together, what their choices are worth, and which planets suit them.</summary>
public static class ComposerRules
{
    public const string Main = "MC_MAIN", Class = "MC_CLASS", Hunt = "MC_HUNT", Collect = "MC_COLLECT", Escort = "MC_ESCORT",
        Intercept = "MC_INTERCEPT";

    public const int StartingReputation = GameFormulas.REPUTATION_MISSION_DEFAULT;
    const int Decay = GameFormulas.REPUTATION_MISSION_DECAY, Growth = GameFormulas.REPUTATION_MISSION_GROWTH;

    static readonly string[] neverOffered = ["SWARMWORLD", "FORBIDDEN"], underground = ["THERAMAGA", "PLANET_X", "PLUTO"];

    /// <summary>Their systems have too few places for the ships.</summary>
    static readonly string[] noIntercepts =
        ["ANTILLIA", "CHARKADAN", "CORALIFREY", "RAWR", "WOODSTER", "PLANET_X", "KLENDATHAR", "SHIP_GRAVEYARD"];

    static readonly Dictionary<string, ComposerStep[]> steps = new()
    {
        [Hunt] = [ComposerStep.Client, ComposerStep.Planet, ComposerStep.Enemy],
        [Escort] = [ComposerStep.Client, ComposerStep.Planet, ComposerStep.Planet],
        [Collect] = [ComposerStep.Client, ComposerStep.Planet],
        [Intercept] = [ComposerStep.Client, ComposerStep.Planet],
        [Class] = [ComposerStep.Class],
    };

    /// <summary>What is chosen after the type, in order.</summary>
    public static ComposerStep[] Steps(string? typeId) => steps.GetValueOrDefault(typeId ?? "", []);

    /// <summary>The types that ask for more than the type itself.</summary>
    public static IEnumerable<string> TypesWithSteps => steps.Keys;

    /// <summary>The number of steps after the type, for the type that asks most.</summary>
    public static int MostSteps { get; } = steps.Values.Max(asked => asked.Length);

    /// <summary>After a side mission, what was chosen is old news and all else more welcome: 30 becomes 18, or 35.</summary>
    public static int ReputationAfterMission(int value, bool wasChosen, float decayReduction) =>
        wasChosen ? Math.Max(1, value - (int)((1 - decayReduction) * Decay)) : value + Growth;

    /// <param name="isWayDownKnown">For planets whose map lies underground.</param>
    public static bool Suits(string planet, string typeId, bool isWayDownKnown, bool mainIntercepts)
    {
        if (neverOffered.Any(planet.Contains) || (underground.Any(planet.Contains) && !isWayDownKnown)) return false;
        return typeId != Intercept || !(noIntercepts.Any(planet.Contains) || (mainIntercepts && planet.Contains("WEIRD")));
    }

    /// <summary>How a client's stories and texts begin: a hunt for "NPC_VAL" gives "HUNT_VAL_".</summary>
    public static string Prefix(string typeId, string giver) => $"{SecondPart(typeId)}_{SecondPart(giver)}_";

    /// <summary>"CLASS-HEAVY" begins with the story "CLASS_HEAVY_1".</summary>
    public static string ClassStory(string classId) => classId.Replace('-', '_') + "_1";

    /// <summary>The story with which a client, or a class, is introduced.</summary>
    public static string FirstStory(string typeId, string option) =>
        typeId == Class ? ClassStory(option) : Prefix(typeId, option) + "INTRO";

    /// <summary>What a mission will be called once it runs: "HUNT_VAL_TITLE". The main mission brings its own name.</summary>
    public static string? Title(string typeId, string? option) => option == null ? null
        : typeId == Class ? $"QUEST_{option.Split('-')[^1]}_TITLE" : Prefix(typeId, option) + "TITLE";

    /// <summary>"QUEST_HEAVY_TITLE" is the mission of "CLASS-HEAVY".</summary>
    public static string ClassOfQuest(string questNameId) => "CLASS-" + SecondPart(questNameId);

    static string SecondPart(string id) => id.Split('_').ElementAtOrDefault(1) ?? "";
}

/// <summary>What the player chooses at a step.</summary>
public enum ComposerStep { Type, Client, Class, Planet, Enemy }
