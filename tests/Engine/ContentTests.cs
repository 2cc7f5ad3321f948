/*
 * Tests the reading of content files and of the texts in several languages. The first tests write
 * small files into a temporary folder and open its content subfolder, to check paths, order and
 * the places named in faults. The later ones use the shared Texts class with the shipped
 * languages. Its language is static, so these tests create a new World first, which sets it back
 * to English.
 */
using Engine.Content;
using Engine.Scene;

namespace Tests;

public sealed class ContentTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData("Story/EP1_A_01", true)]
    [InlineData("story/EP1_A_01", false)]       // letter case counts on every system
    [InlineData("Story/EP1_A_01.xml", false)]
    [InlineData("Story/../Story/EP1_A_01", false)]
    [InlineData("../secret", false)]        // a path out of a save never leaves the folder
    [InlineData("/etc/passwd", false)]
    [InlineData("", false)]
    public void A_file_is_found_by_its_exact_path_only(string path, bool found)
    {
        folder.Write("content/Story/EP1_A_01.xml", "<Story />");
        // This file really exists beside the content folder, so "../secret" must be refused for
        // its path and not because nothing is there.
        folder.Write("secret.xml", "<Secret />");

        Assert.Equal(found, Content().Find(path) != null);
    }

    [Fact]
    public void A_folder_comes_in_ordinal_name_order_with_the_folders_below_it()
    {
        foreach (var name in (string[])["b", "B", "a/z", "a-b", "_", "10", "9"])
            folder.Write($"content/Enemies/{name}.xml", "<Enemy />");
        // These two must not be listed: one is no XML file, the other lies in a folder whose name
        // merely begins with "Enemies".
        folder.Write("content/Enemies/a.png", "");
        folder.Write("content/EnemiesOld/c.xml", "<Enemy />");

        // Ordinal order goes by character codes: digits, capitals, underscore, small letters. "10"
        // comes before "9", and "a-b" before "a/z" because the hyphen has a smaller code than the
        // slash.
        Assert.Equal(["10", "9", "B", "_", "a-b", "a/z", "b"], Content().All("Enemies").Select(file => file.Path["Enemies/".Length..]));
    }

    [Theory]
    [InlineData("<Story>\n  <Say>\n</Story>", 3)]
    [InlineData("<!DOCTYPE a [<!ENTITY b SYSTEM \"file:///etc/passwd\">]>\n<a>&b;</a>", 0)]
    [InlineData("<a>\n<b price=\"1,5\" /></a>", 2)]     // a comma is a slip of the author, not fifteen
    [InlineData("<a>\n\n<b kind=\"3\" /></a>", 3)]
    [InlineData("", 0)]
    public void A_fault_names_file_and_line(string text, int line)
    {
        folder.Write("content/Story/A.xml", text);

        var fault = Assert.Throws<ContentException>(() =>
        {
            var element = Content().Find("Story/A")!.ReadXml().Element("b")!;
            element.Float("price");
            element.Choice<DayOfWeek>("kind");
        });

        Assert.StartsWith($"Story/A.xml({line}): ", fault.Message);
    }

    [Fact]
    public void Forgotten_and_doubled_texts_are_told_with_their_place()
    {
        folder.Write("content/Texts/EN/Menu.xml", "<Texts>\n<Text key=\"OK\">OK</Text>\n<Text key=\"BYE\">Bye</Text></Texts>");
        folder.Write("content/Texts/PT/Menu.xml", "<Texts><Text key=\"OK\">Certo</Text>\n<Text key=\"OK\">Bom</Text></Texts>");
        folder.Write("content/Texts/PL/Menu.xml", "<Texts><Text key=\"OK\">Dobrze</Text><Text key=\"BYE\">Pa</Text></Texts>");
        folder.Write("content/Texts/PL/Broken.xml", "<Texts>");

        var texts = new TextTables(Content());

        Assert.Equal("Certo", texts.Find("PT", "OK"));
        Assert.Null(texts.Find("PT", "ok"));
        Assert.Equal(["Texts/EN/Menu.xml(3): \"BYE\" has no text in PT"], texts.Untranslated());
        // One fault is the doubled key in PT, where the first text is kept, and the other is the
        // broken file in PL. That file does not cost PL the texts of its other one.
        Assert.Equal(2, texts.Faults.Count);
    }

    [Fact]
    public void A_new_language_changes_every_text_and_is_told_once()
    {
        var world = new World();
        var heard = new List<string>();
        Texts.LanguageChanged.Add(() => heard.Add(Texts.Get("GENERAL-YES")));
        var version = Texts.Version;
        var yes = Texts.Get("GENERAL-YES");

        Texts.Language = "PT";
        Texts.Language = "PT";
        Texts.Language = "pt";      // no such language: everything stays

        Assert.Equal(["Sim"], heard);
        // Only the first of the three assignments changes anything, so the version grows by 1. The
        // text fetched before it is a plain string and stays English.
        Assert.Equal(("Yes", version + 1), (yes, Texts.Version));
        Assert.Equal(["", ""], [Texts.Get("NO-SUCH-KEY"), Texts.Get("NO-SUCH-KEY")]);
        // A missing key gives an empty text every time but is logged only once.
        Assert.Single(world.LogBuffer.Lines, line => line.Text.Contains("NO-SUCH-KEY"));

        _ = new World();        // another game speaks its own language
        Assert.Equal("Yes", Texts.Get("GENERAL-YES"));
    }

    /// <summary>A Brazilian who read "1,250" would think that one credit is left.</summary>
    [Theory]
    [InlineData("EN", "1,250")]
    [InlineData("PT", "1.250")]
    [InlineData("PL", "1\u00a0250")]
    public void A_number_is_written_as_the_language_does(string language, string expected)
    {
        _ = new World();
        // The number is made before the language is set, so its separator must be chosen when the
        // text is read and not when it is made.
        var credits = Engine.Ui.UiText.Number(1250);
        Texts.Language = language;
        Assert.Equal(expected, credits.ToString());
    }

    /// <summary>Counts how often a window has written its texts.</summary>
    sealed class Labels : LocalizationBaseUI
    {
        public int Written { get; private set; }
        public override void SetLocalization() => Written++;
    }

    [Fact]
    public void An_open_window_writes_its_texts_anew_once()
    {
        _ = new World();
        var labels = new Labels();
        labels.Setup();
        labels.Setup();
        Texts.Language = "PL";
        // Each setup writes once and the change of language once more, which makes 3. Had the
        // second setup subscribed again, there would be 4.
        Assert.Equal(3, labels.Written);

        labels.ResetLocalization();
        Texts.Language = "EN";
        Assert.Equal(3, labels.Written);
    }

    ContentFolder Content() => new(Path.Combine(folder.Root, "content"));
}
