using Engine.Content;
using Orvane.UI;

namespace Tests;

public sealed class GalleryTests
{
    public static IEnumerable<object[]> Everything =>
        from exhibit in Gallery.Exhibits from language in TextTables.Languages select new object[] { exhibit.Name, language };

    [Theory, MemberData(nameof(Everything))]
    public void Nothing_is_cut_off_or_in_the_way(string exhibit, string language)
    {
        var faults = from pose in Gallery.Exhibits.Single(shown => shown.Name == exhibit).Poses
                     from fault in Gallery.Check(Gallery.Open(pose, language))
                     select $"{pose.Name}: {fault}";
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }
}
