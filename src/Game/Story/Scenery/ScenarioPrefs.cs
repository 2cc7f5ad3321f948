using System.Globalization;
using Engine.Scene;

namespace Orvane.Scenario;

/// <summary>Shows or hides parts of a place as the story remembers it: the dahlia is watered, the door is open.</summary>
public sealed class ScenarioPrefs : Component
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
        StoryPrefs.PrefsType.IntType => StoryPrefs.HasInt(info.prefsKey) && int.TryParse(info.prefsValue, CultureInfo.InvariantCulture, out var number) && StoryPrefs.GetInt(info.prefsKey) == number,
        StoryPrefs.PrefsType.FloatType => StoryPrefs.HasFloat(info.prefsKey) && float.TryParse(info.prefsValue, CultureInfo.InvariantCulture, out var number) && StoryPrefs.GetFloat(info.prefsKey) == number,
        StoryPrefs.PrefsType.BoolType => StoryPrefs.HasBool(info.prefsKey) && bool.TryParse(info.prefsValue, out var answer) && StoryPrefs.GetBool(info.prefsKey) == answer,
        _ => StoryPrefs.HasString(info.prefsKey) && StoryPrefs.GetString(info.prefsKey) == info.prefsValue,
    };
}

/// <summary>One thing that a place remembers.</summary>
public sealed class ScenarioPrefsInfo
{
    public StoryPrefs.PrefsType prefsType;
    public string prefsKey = "", prefsValue = "";

    /// <summary>The part's path below the scenario.</summary>
    public string target = "";
    public bool active;
}
