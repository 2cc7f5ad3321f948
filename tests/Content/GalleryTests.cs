using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;
using Orvane.UI;

namespace Tests;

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

    [Fact]
    public void A_visitor_walks_through_all_of_it()
    {
        var world = new World();
        GalleryTour.Start(world);
        foreach (var (exhibit, shot) in Gallery.Exhibits.SelectMany(exhibit => exhibit.Shots, (exhibit, shot) => (exhibit, shot)))
        {
            world.Step(.03);
            world.Step(.03);
            Assert.Contains(world.FindAll<Label>(), label => label.Text.ToString() == $"{exhibit.Name}: {shot.Name}");
            world.Get<Input>().ReportKey(Key.Tab);
        }
    }
}
