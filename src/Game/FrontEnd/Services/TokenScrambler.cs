using System.Buffers.Text;
using System.Text;

namespace MIVO;

/// <summary>The form in which session tokens are handed to the client. It hides them from a glance, and protects nothing.</summary>
public static class TokenScrambler
{
    const int Shift = 7;

    public static string ObfuscateToken(string token) => Convert.ToBase64String(Encoding.UTF8.GetBytes(Caesar(token, Shift)));

    /// <summary>A damaged text counts as no token.</summary>
    public static string Reversetoken(string text) =>
        Base64.IsValid(text) ? Caesar(Encoding.UTF8.GetString(Convert.FromBase64String(text)), -Shift) : "";

    public static string Caesar(string source, int shift) => string.Concat(source.Select(unit => (char)((unit + shift) switch
    {
        > char.MaxValue and var over => over - char.MaxValue,
        < 0 and var under => under + char.MaxValue,
        var shifted => shifted,
    })));
}
