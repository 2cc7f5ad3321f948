/*
 * Checks that records written as XML come back with the same values and that text which does not
 * fit or makes no sense is refused with its place. The nested types form a record that covers many
 * kinds of members: inherited, nullable, read-only, renamed and polymorphic ones, lists and
 * arrays. Sample fills it for the round trip; the other tests read hand-written XML into it. A
 * ContentException carries the file and position in Message, while Fault begins with the path of
 * the member.
 */
using System.ComponentModel.DataAnnotations;
using System.Xml.Serialization;
using Engine.Content;
using Engine.Storage;

namespace Tests;

public sealed class RecordXmlTests
{
    [Flags]
    public enum Trades { None = 0, Heavy = 1, Medtech = 2, Savage = 4 }

    public class Point { public int X { get; set; } public int Y { get; set; } = 7; }

    /// <summary>
    /// The attribute names the subtype that xsi:type may ask for. "Process" is not named, so it is
    /// refused below.
    /// </summary>
    [XmlInclude(typeof(Hunt))]
    public class Errand { public string Prefix { get; set; } = ""; }

    public sealed class Hunt : Errand, ICheckedRecord
    {
        [Range(0, 9)] public int Left { get; set; }
        /// <summary>
        /// SingleValue demands just one trade: None is refused, and so is a pair, though the enum
        /// allows both.
        /// </summary>
        [SingleValue] public Trades Hunter { get; set; } = Trades.Heavy;

        /// <summary>
        /// A rule across two members, which no attribute on one of them can express: something is
        /// left to hunt, but it has no name. Null means that the record is in order.
        /// </summary>
        public string? FindFault() => Left > 0 && Prefix == "" ? "Nobody knows what is hunted" : null;
    }

    public sealed class Voyage : Point
    {
        public string? Captain { get; set; }
        /// <summary>
        /// Starts with a text so that an empty string that was read can be told from an element
        /// that was absent.
        /// </summary>
        public string? Empty { get; set; } = "not empty";
        public string? Absent { get; set; }
        public float Weight { get; set; }
        public bool Done { get; set; } = true;
        public DateTime Saved { get; set; }
        public Trades Blocked { get; set; }
        [XmlElement("Game")] public string? NameGame { get; set; }
        public List<string?> Words { get; set; } = [];
        /// <summary>
        /// Has no setter, so reading must fill the list that is already there. Its strings may not
        /// be null, unlike those of Words.
        /// </summary>
        public List<string> Groups { get; } = [];
        public List<float> Numbers { get; set; } = [];
        public Point?[] Points { get; set; } = [];
        /// <summary>
        /// The attribute puts the entries straight under the record, without an element around
        /// them.
        /// </summary>
        [XmlElement] public string?[]? Slots { get; set; } = new string?[2];
        public Errand? Errand { get; set; }
        [XmlIgnore] public Action? Told { get; set; }
        public int Double => X * 2;
        public Trades FirstField;
    }

    static Voyage Sample() => new()
    {
        X = -3,
        Captain = "A\u0001 <b> \"&\" \r\n é😀\uD83D",        // the last half is what a length limit leaves of a pictogram
        Empty = "",
        Weight = 1E-05f,
        Done = false,
        Saved = new(2026, 3, 1, 20, 15, 3, 250),
        Blocked = Trades.Heavy | Trades.Savage,
        NameGame = " ",
        Words = ["a", null, ""],
        Groups = { "one", "two" },
        Numbers = [0.1f, 1],
        Points = [new() { X = 1 }, null],
        Slots = ["s", null, ""],
        Errand = new Hunt { Prefix = "HUNT", Left = 3 },
        FirstField = Trades.Medtech,
    };

    [Fact]
    public void A_record_comes_back_as_it_was()
    {
        var voyage = RecordXml.Read<Voyage>(RecordXml.Write(Sample()), "test");

        Assert.Equal("A\u0001 <b> \"&\" \r\n é😀\uFFFD", voyage.Captain);
        // Y was not set in the sample and returns with its initial 7; Empty returns as "" and not
        // as its initial text.
        Assert.Equal((-3, 7, "", null, " "), (voyage.X, voyage.Y, voyage.Empty, voyage.Absent, voyage.NameGame));
        Assert.Equal((1E-05f, false, Trades.Heavy | Trades.Savage), (voyage.Weight, voyage.Done, voyage.Blocked));
        Assert.Equal(new(2026, 3, 1, 20, 15, 3, 250), voyage.Saved);
        Assert.Equal(["a", null, ""], voyage.Words);
        Assert.Equal(["one", "two"], voyage.Groups);
        Assert.Equal((2, 1, null), (voyage.Points.Length, voyage.Points[0]!.X, voyage.Points[1]));
        // One comma means two entries, of the three that were written. Join shows null and ""
        // alike.
        Assert.Equal("s,", string.Join(",", voyage.Slots!));
        Assert.Equal(3, Assert.IsType<Hunt>(voyage.Errand).Left);
    }

    [Theory]
    [InlineData("<Voyage><Weight>1,5</Weight></Voyage>")]
    [InlineData("<Voyage><Blocked>Heavy Baker</Blocked></Voyage>")]
    [InlineData("<Voyage><Errand xmlns:xsi=\"http://www.w3.org/2001/XMLSchema-instance\" xsi:type=\"Process\" /></Voyage>")]
    [InlineData("<Travel />")]
    [InlineData("<Voyage><X>1</X>")]
    [InlineData("")]
    public void Text_that_does_not_fit_is_refused(string text) =>
        Assert.StartsWith("Slot1/Voyage.pp(",
            Assert.Throws<ContentException>(() => RecordXml.Read<Voyage>(text, "Slot1/Voyage.pp")).Message);

    [Theory]
    [InlineData("<X>2147483647</X>", "X cannot be 2147483647")]
    [InlineData("<Numbers><float>1</float><float>NaN</float></Numbers>", "Numbers[1] cannot be NaN")]
    [InlineData("<Groups><string xsi:nil='true' /></Groups>", "Groups[0] is missing")]
    [InlineData("<Points><Point xsi:nil='true' /><Point><Y>-2147483648</Y></Point></Points>", "Points[1].Y cannot be")]
    [InlineData("<Errand xsi:type='Hunt'><Left>10</Left></Errand>", "Errand.Left cannot be 10")]
    [InlineData("<Errand xsi:type='Hunt'><Hunter>None</Hunter></Errand>", "Errand.Hunter cannot be None")]
    [InlineData("<Errand xsi:type='Hunt'><Hunter>Heavy Savage</Hunter></Errand>", "Errand.Hunter cannot be Heavy, Savage")]
    [InlineData("<Errand xsi:type='Hunt'><Left>1</Left></Errand>", "Errand.Nobody knows")]
    public void A_record_that_makes_no_sense_is_refused(string inside, string fault)
    {
        var text = $"<Voyage xmlns:xsi='http://www.w3.org/2001/XMLSchema-instance'>{inside}</Voyage>";

        Assert.StartsWith(fault, Assert.Throws<ContentException>(() => RecordXml.Read<Voyage>(text, "test")).Fault);
    }

    [Fact]
    public void Endless_nesting_is_refused()
    {
        // The nested elements are unknown ones, so the limit must hold for skipped content too.
        // Descending without a limit could overflow the stack, which .NET cannot catch and which
        // would end the whole test run.
        var text =
            $"<Voyage>{string.Concat(Enumerable.Repeat("<a>", 200_000))}{string.Concat(Enumerable.Repeat("</a>", 200_000))}</Voyage>";

        Assert.Contains("too deeply", Assert.Throws<ContentException>(() => RecordXml.Read<Voyage>(text, "test")).Fault);
    }

    [Fact]
    public void Unknown_elements_are_skipped_and_absent_ones_keep_their_first_value()
    {
        var voyage = RecordXml.Read<Voyage>("<Voyage extra=\"1\"><New><X>9</X></New><Blocked /></Voyage>", "test");

        // The X inside the unknown element must not be taken for the voyage's own, so 0 remains.
        // An empty Blocked element reads as None.
        Assert.Equal((0, 7, Trades.None), (voyage.X, voyage.Y, voyage.Blocked));
        Assert.Equal("not empty", voyage.Empty);
    }
}
