using Engine.Content;

namespace Engine.Ui;

/// <summary>
/// What a piece of the interface says: the text of a key, which follows the player's language, with values in its
/// places "{0}" if it has any; a number, written as that language does; or words that are already there, such as
/// somebody's name.
/// </summary>
public readonly record struct UiText
{
    readonly string? key, literal;
    readonly object[]? values;
    readonly Composition? composition;

    public UiText(string key, params object[] values) : this(key, null, values)
    {
    }

    UiText(string? key, string? literal, object[]? values) => (this.key, this.literal, this.values) = (key, literal, values);

    UiText(Composition composition) => this.composition = composition;

    /// <summary>Words that are the same in every language, such as a name.</summary>
    public static UiText Plain(string? words) => new(null, words, null);

    /// <summary>Words that are put together from translated ones: now, and again after a change of language.</summary>
    public static UiText Composed(Func<string?> compose) => new(new Composition(compose));

    /// <summary>A number with thousands separators, unless another form is asked for.</summary>
    public static UiText Number(double value, string form = "N0") => new(null, $"{{0:{form}}}", [value]);

    public static implicit operator UiText(string key) => new(key, []);

    public bool IsEmpty => ToString().Length == 0;

    /// <summary>Equal values make equal words, so that a label which is told the same again has nothing to do.</summary>
    public bool Equals(UiText other) =>
        key == other.key && literal == other.literal && composition?.Words == other.composition?.Words
        && (values ?? []).AsSpan().SequenceEqual(other.values ?? []);

    public override int GetHashCode() => HashCode.Combine(key, literal, values?.Length);

    /// <summary>The words in the language of this moment.</summary>
    public override string ToString() =>
        values is { Length: > 0 } ? string.Format(Texts.Numbers, Text, values) : Text;

    string Text => key == null ? composition?.Words ?? literal ?? "" : Texts.Get(key);

    sealed class Composition(Func<string?> compose)
    {
        string? words = compose();
        int version = Texts.Version;

        public string Words
        {
            get
            {
                if (version != Texts.Version) (words, version) = (compose(), Texts.Version);
                return words ?? "";
            }
        }
    }
}
