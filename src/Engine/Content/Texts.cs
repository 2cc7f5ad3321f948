using System.Globalization;
using Engine.Scene;

namespace Engine.Content;

/// <summary>What the running game says, in the language that its player chose.</summary>
public sealed class Texts : WorldService
{
    // Written down here, so that a number looks the same on every machine.
    static readonly Dictionary<string, NumberFormatInfo> numbers = new()
    {
        ["EN"] = new() { NumberGroupSeparator = ",", NumberDecimalSeparator = "." },
        ["PT"] = new() { NumberGroupSeparator = ".", NumberDecimalSeparator = "," },
        ["PL"] = new() { NumberGroupSeparator = "\u00a0", NumberDecimalSeparator = "," },
    };

    readonly HashSet<string> missed = [];
    readonly Signal languageChanged = new();
    string language = "EN", variant = "";
    int version = 1;

    /// <summary>"EN", "PT" or "PL".</summary>
    public static string Language
    {
        get => Current.language;
        set => Current.Switch(value);
    }

    /// <summary>While one is set, a text "KEY@variant" takes the place of "KEY" wherever there is one.</summary>
    public static string Variant
    {
        get => Current.variant;
        set
        {
            if (value != Current.variant) Current.version++;
            Current.variant = value;
        }
    }

    /// <summary>Raised when every text has become another one.</summary>
    public static Signal LanguageChanged => Current.languageChanged;

    /// <summary>Changes with language and variant: whoever keeps a text reads it again when this number is a new one.</summary>
    public static int Version => Current.version;

    /// <summary>How this language writes numbers: 1,250 to some is hardly more than one to others.</summary>
    public static NumberFormatInfo Numbers => numbers[Language];

    static Texts Current => World.Current.Get<Texts>();

    /// <summary>The text of this key, or an empty one.</summary>
    public static string Get(string? key)
    {
        if (string.IsNullOrEmpty(key)) return "";
        if (Find(key) is { } text) return text;
        if (Current.missed.Add(key)) Log.Warn($"There is no text \"{key}\" in {Language}.");
        return "";
    }

    /// <summary>The text of a key that may well have none.</summary>
    public static string? Find(string key) =>
        (Variant == "" ? null : TextTables.Shipped.Find(Language, key + TextTables.VariantMark + Variant))
        ?? TextTables.Shipped.Find(Language, key);

    void Switch(string wanted)
    {
        if (wanted == language) return;
        if (!TextTables.Languages.Contains(wanted))
        {
            Log.Error($"There are no texts in \"{wanted}\".");
            return;
        }
        language = wanted;
        version++;
        missed.Clear();
        languageChanged.Raise();
    }
}
