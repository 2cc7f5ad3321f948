using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
using Engine.Content;
using Engine.Scene;

/// <summary>The story flags of the campaign: numbers, texts and booleans by key. Texts may quote them as "{$npcName}".</summary>
public sealed partial class StoryPrefs : WorldService
{
    /// <summary>The kinds of flags, for whoever tests one that an author names.</summary>
    public enum PrefsType { IntType, FloatType, StringType, BoolType }

    /// <summary>A player may call a hero by the hero's own placeholder, which would never end.</summary>
    const int DeepestSubstitution = 8;

    /// <summary>A flag that quotes itself several times multiplies with every level. No text grows beyond this.</summary>
    const int LongestSubstitution = 4000;

    // In the order in which they were first set, which is the order of the save.
    OrderedDictionary<string, int> intPrefs = [];
    OrderedDictionary<string, float> floatPrefs = [];
    OrderedDictionary<string, string> stringPrefs = [];
    OrderedDictionary<string, bool> boolPrefs = [];

    readonly Signal changed = new();

    /// <summary>Raised after a flag was set, and after all of them were loaded.</summary>
    public static Signal Changed => Current.changed;

    static StoryPrefs Current => World.Current.Get<StoryPrefs>();

    public static int GetInt(string key) => Current.intPrefs.GetValueOrDefault(key);
    public static float GetFloat(string key) => Current.floatPrefs.GetValueOrDefault(key);
    public static string? GetString(string key) => Current.stringPrefs.GetValueOrDefault(key);
    public static bool GetBool(string key) => Current.boolPrefs.GetValueOrDefault(key);

    public static void SetInt(string key, int value) => Set(Current.intPrefs, key, value);
    public static void SetFloat(string key, float value) => Set(Current.floatPrefs, key, value);
    public static void SetString(string key, string value) => Set(Current.stringPrefs, key, value);

    public static void SetBool(string key, bool value) => Set(Current.boolPrefs, key, value);

    public static bool HasInt(string key) => Current.intPrefs.ContainsKey(key);
    public static bool HasFloat(string key) => Current.floatPrefs.ContainsKey(key);
    public static bool HasString(string key) => Current.stringPrefs.ContainsKey(key);
    public static bool HasBool(string key) => Current.boolPrefs.ContainsKey(key);

    public static IReadOnlyList<string> GetIntKeys() => [.. Current.intPrefs.Keys];

    /// <summary>Takes over what a campaign remembers; without one everything is forgotten.</summary>
    public static void LoadStoryPrefs(CampaignData? campaing) => LoadStoryPrefs(
        campaing?.StoryPrefsIntKeys, campaing?.StoryPrefsIntValues,
        campaing?.StoryPrefsFloatKeys, campaing?.StoryPrefsFloatValues,
        campaing?.StoryPrefsStringKeys, campaing?.StoryPrefsStringValues,
        campaing?.StoryPrefsBoolKeys, campaing?.StoryPrefsBoolValues);

    public static void LoadStoryPrefs(
        List<string>? intKeys, List<int>? intValues, List<string>? floatKeys, List<float>? floatValues,
        List<string>? stringKeys, List<string>? stringValues, List<string>? boolKeys, List<bool>? boolValues)
    {
        Current.intPrefs = ParallelLists.Join(intKeys, intValues);
        Current.floatPrefs = ParallelLists.Join(floatKeys, floatValues);
        Current.stringPrefs = ParallelLists.Join(stringKeys, stringValues);
        Current.boolPrefs = ParallelLists.Join(boolKeys, boolValues);
        NoteChange();
    }

    public static void SaveStoryPrefs(CampaignData data)
    {
        data.StoryPrefsIntKeys = [.. Current.intPrefs.Keys];
        data.StoryPrefsIntValues = [.. Current.intPrefs.Values];
        data.StoryPrefsFloatKeys = [.. Current.floatPrefs.Keys];
        data.StoryPrefsFloatValues = [.. Current.floatPrefs.Values];
        data.StoryPrefsStringKeys = [.. Current.stringPrefs.Keys];
        data.StoryPrefsStringValues = [.. Current.stringPrefs.Values];
        data.StoryPrefsBoolKeys = [.. Current.boolPrefs.Keys];
        data.StoryPrefsBoolValues = [.. Current.boolPrefs.Values];
    }

    /// <summary>
    /// The text with its placeholders filled in. A value may hold placeholders itself, or be the key of a text;
    /// spoken lines and windows mark colours differently.
    /// </summary>
    [return: NotNullIfNotNull(nameof(text))]
    public static string? SubstituteVariables(string? text, bool isSkeinDialog)
    {
        if (string.IsNullOrEmpty(text)) return text;
        for (var level = 0; level < DeepestSubstitution; level++)
        {
            var before = text;
            var length = text.Length;
            text = Placeholder().Replace(before, match =>
            {
                var flag = match.Groups[1].Value;
                if (length > LongestSubstitution || ValueOf(flag) is not { } value) return match.Value;
                if (!StoryFlags.IsTyped(flag) && Texts.Find(value) is { Length: > 0 } translated) value = Yellow(translated, isSkeinDialog);
                value = Yellow(value, isSkeinDialog);
                length += value.Length - match.Length;
                return length > LongestSubstitution ? match.Value : value;
            });
            if (text == before) break;
        }
        return text;
    }

    /// <summary>Such as "{$npcName}".</summary>
    [GeneratedRegex(@"\{\$(.*?)\}")]
    internal static partial Regex Placeholder();

    /// <summary>After the ending, texts that are only true on Tuesday give way to their variants.</summary>
    static void NoteChange()
    {
        Texts.Variant = GetBool(StoryFlags.Wednesday) ? StoryFlags.Wednesday : "";
        Changed.Raise();
    }

    static void Set<T>(OrderedDictionary<string, T> flags, string key, T value)
    {
        flags[key] = value;
        NoteChange();
    }

    static string? ValueOf(string key) =>
        GetString(key) is { Length: > 0 } text ? text
        : HasString(key) || HasInt(key) ? GetInt(key).ToString(CultureInfo.InvariantCulture)
        : null;

    /// <summary>Marks a word that matters. Whole sentences would only be loud.</summary>
    static string Yellow(string text, bool isSkeinDialog) =>
        text.EndsWith('.') ? text
        : isSkeinDialog ? $"{{color=yellow}}{text}{{/color}}" : $"<color=yellow>{text}</color>";
}
