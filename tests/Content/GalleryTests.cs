/*
 * Opens the shots of the gallery as worlds and looks at what stands in them. One test asks
 * Gallery.Check for faults in each language, one switches the language of an open shot and looks
 * for words left behind, and one walks the whole tour by keyboard.
 */
using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class GalleryTests
{
    public static IEnumerable<object[]> Everything =>
        from exhibit in Gallery.Exhibits from language in TextTables.Languages select new object[] { exhibit.Name, language };

    [Theory, MemberData(nameof(Everything))]
    public void Nothing_is_cut_off_or_in_the_way(string exhibit, string language)
    {
        var faults = from shot in Gallery.Exhibits.Single(shown => shown.Name == exhibit).Shots
                     from fault in Gallery.Check(Gallery.Open(shot, language, width: 480))
                     select $"{shot.Name}: {fault}";
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    /// <summary>Balloons are reworded by their story, and in a fight words fly past before anybody could reach the settings.</summary>
    public static IEnumerable<object[]> Windows =>
        from exhibit in Gallery.Exhibits where exhibit.Name is not ("Battle" or "Dialogue") select new object[] { exhibit.Name };

    [Theory, MemberData(nameof(Windows))]
    public void All_words_follow_a_change_of_language_at_once(string exhibit)
    {
        // A word is stale if it outlasts the switch from English and is missing from the same shot
        // opened in Polish. Words alike in both languages therefore pass.
        var stale = from shot in Gallery.Exhibits.Single(shown => shown.Name == exhibit).Shots
                    where !shot.IsSheet
                    let inPolish = Words(Gallery.Open(shot, "PL", width: 480))
                    from word in WordsThatStay(Gallery.Open(shot, "EN", width: 480)).Except(inPolish)
                    select $"{shot.Name}: {word}";
        Assert.Empty(stale);

        static IEnumerable<string> WordsThatStay(World english)
        {
            // Taken as an array before the switch, since the labels are read again after the step
            // that lets them change.
            var before = Words(english);
            Texts.Language = "PL";
            english.Step(.03);
            return Words(english).Intersect(before);
        }

        static string[] Words(World world) =>
            [.. world.FindAll<Label>().Where(label => label.ActiveInTree).Select(label => label.Text.ToString())];
    }

    [Fact]
    public void A_visitor_walks_through_all_of_it()
    {
        var world = new World();
        GalleryTour.Start(world);
        foreach (var (exhibit, shot) in Gallery.Exhibits.SelectMany(exhibit => exhibit.Shots, (exhibit, shot) => (exhibit, shot)))
        {
            world.Step(.03);
            world.Step(.03);
            // The label must name this shot before Tab is reported, so the tour has to follow the
            // order of Gallery.Exhibits, one shot per key.
            Assert.Contains(world.FindAll<Label>(), label => label.Text.ToString() == $"{exhibit.Name}: {shot.Name}");
            world.Get<Input>().ReportKey(Key.Tab);
        }
    }
}
