/*
 * Builds the column of names that the credits window moves upwards. Build joins the logo, the
 * people at the table, the entries read from an XML content file and the closing words. The table
 * is read from the game's state during that call, so later changes do not show. DrawFadingEdges is
 * painted separately, over the moving column, and CreditsCheck reads the same entries for the
 * content audit.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.FrontEnd;

/// <summary>One thing that somebody did, and who.</summary>
public sealed class CreditsEntry
{
    internal const string ContentPath = "Cutscenes/Credits";

    [Id<TextKeys>] public required string role;
    [Id<TextKeys>] public string text = "", note = "";
    [Id<PictureIds>] public string picture = "";

    /// <summary>Real names, which are not translated. A semicolon ends a line.</summary>
    [Words] public string names = "";

    /// <summary>
    /// Without the content file the whole chain gives null, and the result is an empty array.
    /// </summary>
    public static CreditsEntry[] ReadAll(ContentFolder content) =>
        [.. content.Find(ContentPath)?.ReadXml().Elements("Entry").Select(entry => AuthoredFields.Read<CreditsEntry>(entry)) ?? []];
}

sealed class CreditsCheck : ContentCheck
{
    /// <summary>
    /// The entries are dropped; reading them is the whole check.
    /// </summary>
    public override void Run(ContentAudit audit) => CreditsEntry.ReadAll(audit.Content);
}

/// <summary>The long column of the credits: the people at the table, everybody the game owes something to, and the small print.</summary>
static class CreditsRoll
{
    const float PictureSize = 32, Between = 22, Pause = 90, FadingEdge = .13f;

    public static Node Build()
    {
        var end = Column(Pause / 2, new Label("CREDITS-END", TextStyles.Heading(TextSize.Banner).Centred, Theme.Choice),
            new Label("CREDITS-SMALL_PRINT", TextStyles.Reading(TextSize.Note).Centred, Theme.SoftText));
        // Added only now because it refers to the finished column, which is also its owner.
        end.Add(new EndIncrement { TheEndScreenContainer = end });
        // The empty node has a gap on both sides, so the closing words follow after 22 + 90 + 22 =
        // 134 units.
        return Column(Between,
            [new Logo(), .. Table(), .. CreditsEntry.ReadAll(ContentFolder.Shipped).Select(Entry), new Node { Height = Pause }, end]);
    }

    /// <summary>The names come out of the dark and go back into it.</summary>
    public static void DrawFadingEdges(SKCanvas canvas, Box box)
    {
        // The same colour without opacity, so that the gradient changes only in strength and not
        // in hue.
        var clear = Theme.Void.WithAlpha(0);
        using var shader = SKShader.CreateLinearGradient(new(0, 0), new(0, box.Height), [Theme.Void, clear, clear, Theme.Void],
            [0, FadingEdge, 1 - FadingEdge, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        // Only the two strips are painted, as the middle is clear: at a height of 200 they cover 0
        // to 26 and 174 to 200. Gradient and lower strip count from 0, so the box must begin at Y
        // 0.
        canvas.DrawRect(box with { Height = box.Height * FadingEdge }, paint);
        canvas.DrawRect(box with { Y = box.Height * (1 - FadingEdge) }, paint);
    }

    static IEnumerable<Node> Table()
    {
        if (GameManager.Instance.SlotData?.PlayerData.DungeonMaster is { } master)
            yield return Column(Gap.Tiny, Role("CREDITS-MASTER"), Person(Faces.Of(master), StoryPrefs.GetString(StoryFlags.MasterName)));
        // The pattern needs at least one hero; for null or an empty party the heading is left out
        // too.
        if (CharacterManager.Instance.MainCharacters is [_, ..] heroes)
            yield return Column(Gap.Small, Role("CREDITS-PARTY"),
                Column(Gap.Small, [.. heroes.Select(hero => Person(Faces.Of(hero.Base.Roleplaying), hero.Base.CharacterName))])
                    .Aligned(Align.Start));
    }

    static Node Person(Cutout face, string? name) =>
        Row(Gap.Medium, new FaceFrame(Theme.Board) { Face = face }.Sized(22, 22), Name(UiText.Plain(name)));

    static Node Entry(CreditsEntry entry)
    {
        var words = Column(Gap.Tiny, Role(entry.role));
        if (entry.text != "") words.AddChild(Name(entry.text));
        // "Ann; Bo;" gives the two lines "Ann" and "Bo", and an empty string gives none.
        foreach (var line in entry.names.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            words.AddChild(Name(UiText.Plain(line)));
        if (entry.note != "")
            words.AddChild(new Label(entry.note, TextStyles.Reading(TextSize.Reading).Centred with { Lines = 4 }, Theme.SoftText));
        if (entry.picture == "") return words;

        var picture = PictureLibrary.Shipped.Need(entry.picture);
        // The picture is scaled to a height of 32, so one 64 high is halved. The empty node
        // balances it on the right, which keeps the words centred beside a square picture.
        return Row(Gap.Medium, new PictureNode(picture, PictureSize / picture.Size.Height), words, new Node { Width = PictureSize });
    }

    static Label Role(UiText text) => new(text, TextStyles.Reading(TextSize.Reading).Centred, Theme.FaintText);

    static Label Name(UiText text) => new(text, TextStyles.Heading(TextSize.Heading).Centred);
}
