/*
 * Gives access to the rules and the words of questions, which lie in separate tables and are
 * joined by id. The rules are loaded once, the words once for each language that is asked for, and
 * both stay in memory. The methods that return ids filter the rules by where a question may come
 * up, so a caller picks an id first and then fetches its two records.
 */
using Engine.Content;
using Engine.Scene;

namespace Orvane.Events;

/// <summary>All questions of the game master. The tables are read when they are first asked for.</summary>
public sealed class SpaceEvent : Component
{
    public const string LogicPath = "XML/SpaceEvent/SpaceEventLogicData", TextFolder = "XML/SpaceEvent/LocalizationData/";

    readonly Dictionary<string, SpaceEventLocalizationData[]> textsByLanguage = [];

    /// <summary>The rules of all questions, in the order of their file.</summary>
    public SpaceEventLogicData[] LogicDataTable { get => field ??= Load<SpaceEventLogicData>(LogicPath); set; }

    /// <summary>
    /// Null if no row has the id. The row is the table's own, not a copy, so a change to it is seen
    /// by whoever asks next.
    /// </summary>
    public SpaceEventLogicData? GetLogicData(string id) => Array.Find(LogicDataTable, row => row.ID == id);

    /// <summary>The texts in the language of this moment.</summary>
    public SpaceEventLocalizationData? GetLocalizationData(string id)
    {
        // Switching the language loads another table and keeps the earlier one, so switching back
        // reads nothing again.
        if (!textsByLanguage.TryGetValue(Texts.Language, out var texts))
            texts = textsByLanguage[Texts.Language] = Load<SpaceEventLocalizationData>(TextFolder + Texts.Language);
        return Array.Find(texts, row => row.ID == id);
    }

    public string[] GetSpaceEventIDs() => IDs(row => row.SpaceTravel);
    public string[] GetPlanetaryEventIDs() => IDs(row => row.PlanetaryTravel);
    public string[] GetPlanetaryEventIDs(EventType eventType) => IDs(row => row.PlanetaryTravel && row.EventType == eventType);
    public string[] GetDungeonEventIDs() => IDs(row => row.DungeonTravel);
    public string[] GetDungeonEventIDs(EventType eventType) => IDs(row => row.DungeonTravel && row.EventType == eventType);
    public string[] GetDungeonEmptyEventIDs() => IDs(row => row.DungeonTravelEmpty);
    public string[] GetBeaconEventIDs() => IDs(row => row.Beacon);

    /// <summary>
    /// One battle is enough to rule a question out, whichever answer it belongs to and whether it
    /// follows success or failure.
    /// </summary>
    public string[] GetSpaceEventIDsWithoutBattle() => IDs(row => row.SpaceTravel && !row.Options()
        .SelectMany(option => option.Success.Concat(option.Failure))
        .Any(consequence => consequence.Type == OptionConsequence.ConsequenceType.Battle));

    /// <summary>
    /// The ids keep the order of the table, in a new array for each call.
    /// </summary>
    string[] IDs(Func<SpaceEventLogicData, bool> matches) => [.. LogicDataTable.Where(matches).Select(row => row.ID)];

    /// <summary>
    /// A load that yields null becomes an empty table, so searches find nothing instead of failing.
    /// </summary>
    static T[] Load<T>(string path) => (T[]?)SerializationData.LoadXMLResources(path, typeof(T[])) ?? [];
}
