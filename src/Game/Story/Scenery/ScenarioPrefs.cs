using System.Globalization;
using Engine.Content;
using Engine.Scene;

namespace Orvane.Scenario;

/// <summary>Shows or hides parts of a place as the story remembers it: the dahlia is watered, the door is open.</summary>
public sealed class ScenarioPrefs : Component, IAuthoredComponent
{
    public List<ScenarioPrefsInfo> prefsInfo = [];

    (ScenarioPrefsInfo Info, SceneObject Part)[] parts = [];

    protected override void OnBegin()
    {
        parts = [.. from info in prefsInfo let part = Owner.Find(info.target) where part != null select (info, part)];
        Check();
    }

    protected override void OnFixedStep() => Check();

    void Check()
    {
        foreach (var (info, part) in parts)
            if (CheckKey(info)) part.Active = info.active;
    }

    /// <summary>Whether the story flag exists and has the expected value.</summary>
    public static bool CheckKey(ScenarioPrefsInfo info) => info.prefsType switch
    {
        StoryPrefs.PrefsType.IntType => Is(info, StoryPrefs.HasInt, StoryPrefs.GetInt),
        StoryPrefs.PrefsType.FloatType => Is(info, StoryPrefs.HasFloat, StoryPrefs.GetFloat),
        StoryPrefs.PrefsType.BoolType => Is(info, StoryPrefs.HasBool, StoryPrefs.GetBool),
        _ => Is(info, StoryPrefs.HasString, StoryPrefs.GetString),
    };

    static bool Is<T>(ScenarioPrefsInfo info, Func<string, bool> has, Func<string, T?> get) where T : IParsable<T> =>
        has(info.prefsKey) && T.TryParse(info.prefsValue, CultureInfo.InvariantCulture, out var expected)
            && expected.Equals(get(info.prefsKey));
}

/// <summary>One thing that a place remembers.</summary>
public sealed class ScenarioPrefsInfo
{
    public StoryPrefs.PrefsType prefsType;
    [Id<FlagIds>] public string prefsKey = "";
    public string prefsValue = "";

    /// <summary>The part's path below the scenario.</summary>
    public string target = "";
    public bool active;
}
