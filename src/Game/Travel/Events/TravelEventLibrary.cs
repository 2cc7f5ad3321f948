using Engine.Content;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>The travel events of a running game. Each file is read once, so that pools can tell events apart by reference.</summary>
public sealed class TravelEventLibrary : WorldService
{
    /// <summary>The fights that events start lie among the groups, and are none.</summary>
    public const string RecipeFolder = ResourcesPath.EVENTS_PATH_DATA + "Recipes/";

    readonly Dictionary<ContentFile, TravelEventData?> events = [];

    /// <summary>The events of a group; none when there is no such folder.</summary>
    public TravelEventData[] Group(string group) =>
        [.. Files(ContentFolder.Shipped).Where(file => GroupOf(file) == group).Select(Load).OfType<TravelEventData>()];

    /// <summary>The event of that name, whichever group it is in.</summary>
    public TravelEventData? Find(string name) =>
        Files(ContentFolder.Shipped).FirstOrDefault(file => Path.GetFileName(file.Path) == name) is { } file ? Load(file) : null;

    internal static IEnumerable<ContentFile> Files(ContentFolder content) =>
        content.All(ResourcesPath.EVENTS_PATH_DATA).Where(file => !file.Path.StartsWith(RecipeFolder, StringComparison.Ordinal));

    internal static string GroupOf(ContentFile file) => file.Path.Split('/')[1];

    internal static TravelEventData Read(ContentFile file)
    {
        var data = AuthoredFields.Read<TravelEventData>(file.ReadXml());
        data.Name = Path.GetFileName(file.Path);
        return data;
    }

    TravelEventData? Load(ContentFile file)
    {
        if (events.TryGetValue(file, out var known)) return known;
        try
        {
            return events[file] = Read(file);
        }
        catch (ContentException fault)
        {
            Log.Error(fault.Message);
            return events[file] = null;
        }
    }
}
