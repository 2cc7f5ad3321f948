using System.Globalization;
using Engine.Content;

namespace Engine.Ui;

/// <summary>
/// What a piece of the interface says: the text of a key, which follows the player's language, with values in its
/// places "{0}" if it has any; or words that are already there, such as somebody's name.
/// </summary>
public readonly record struct Words
{
    readonly string? key, literal;
    readonly object[]? values;

    public Words(string key, params object[] values) => (this.key, this.values) = (key, values);

    Words(string? literal) => this.literal = literal;

    /// <summary>Words that have no key: a name, a number, a text that was put together before.</summary>
    public static Words Plain(string? words) => new(words);

    public static implicit operator Words(string key) => new(key, []);

    public bool IsEmpty => ToString().Length == 0;

    /// <summary>Equal values make equal words, so that a label which is told the same again has nothing to do.</summary>
    public bool Equals(Words other) =>
        key == other.key && literal == other.literal && (values ?? []).AsSpan().SequenceEqual(other.values ?? []);

    public override int GetHashCode() => HashCode.Combine(key, literal, values?.Length);

    /// <summary>In the language of this moment.</summary>
    public override string ToString() =>
        key == null ? literal ?? ""
        : values is { Length: > 0 } ? string.Format(CultureInfo.InvariantCulture, Texts.Get(key), values)
        : Texts.Get(key);
}
