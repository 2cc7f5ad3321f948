using Engine.Audio;
using Engine.Content;
using Engine.Drawing;

namespace Orvane.DevTools;

/// <summary>
/// Reads everything that authors made with the very readers that the game uses, and tells what is wrong with it,
/// as a compiler would: "Story/EP1/EP1_A_01.xml(14): ...".
/// </summary>
public static class ContentLint
{
    /// <summary>Each looks for one kind of fault.</summary>
    static readonly Func<ContentFolder, IEnumerable<string>>[] checks =
    [
        TextChecks.Doubled,
        TextChecks.Untranslated,
        TextChecks.ForeignQuotes,
        TextChecks.TranslationsWithoutStory,
        Pictures,
        Sounds,
        StoryCheck.FindFaults,
    ];

    public static IReadOnlyList<string> Run() => [.. checks.SelectMany(check => check(ContentFolder.Shipped))];

    static IEnumerable<string> Pictures(ContentFolder content) =>
        PictureLibrary.Shipped.Paths().SelectMany(path => Faults(() => PictureLibrary.Shipped.Find(path)));

    static IEnumerable<string> Sounds(ContentFolder content) => Faults(() => _ = new SoundLibrary(content));

    static IEnumerable<string> Faults(Action read)
    {
        try
        {
            read();
            return [];
        }
        catch (ContentException fault)
        {
            return [fault.Message];
        }
    }
}
