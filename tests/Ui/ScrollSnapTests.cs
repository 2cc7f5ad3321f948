/*
 * Checks a view that shows one page at a time and is turned by wheel, drag or direct setting. The
 * constructor records each change of the current page in turned and steps once, so the view has
 * its place; Fill adds three pages, numbered from 0. Tests compare either the recorded numbers or
 * the page that InView finds.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class ScrollSnapTests
{
    readonly World world = new();
    readonly ScrollSnapUI pages = new();
    readonly List<int> turned = [];

    public ScrollSnapTests()
    {
        world.Add(new Canvas()).AddChild(pages.At(0, 0, 100, 50));
        pages.CurrentPage.Changed.Add(turned.Add);
        world.Step(0.03);
    }

    void Fill()
    {
        for (var page = 0; page < 3; page++) pages.AddElement(new Node($"page {page}"));
        world.Step(0.03);
    }

    /// <summary>
    /// Ten steps of 0.05 s give a slide half a second to finish. A page counts only if its box
    /// equals that of the view, so one that stops halfway is missing.
    /// </summary>
    string[] InView()
    {
        for (var frame = 0; frame < 10; frame++) world.Step(0.05);
        return [.. world.FindAll<Node>().Where(page => page.Name.StartsWith("page") && page.ScreenBox == pages.ScreenBox)
            .Select(page => page.Name)];
    }

    [Fact]
    public void The_wheel_turns_whole_pages_and_stops_at_the_ends()
    {
        Fill();
        var input = world.Get<Input>();
        new Player(world).PointAt(pages);
        // The first step back at page 0 and the last one forward at page 2 change nothing, so just
        // 1 and 2 are recorded.
        foreach (var steps in new[] { -1, 1, 1, 1 })
        {
            input.ReportWheel(steps);
            world.Step(0.03);
        }
        Assert.Equal([1, 2], turned);
        Assert.Equal(["page 2"], InView());
    }

    /// <summary>
    /// Pages are 100 wide and the drag starts at page 1: 30 is less than half a page and falls
    /// back, 60 turns one page, and 500 stops at the first.
    /// </summary>
    [Theory]
    [InlineData(-30, "page 1")]
    [InlineData(-60, "page 2")]
    [InlineData(60, "page 0")]
    [InlineData(500, "page 0")]
    public void A_drag_ends_on_the_page_that_is_nearest(float way, string expected)
    {
        Fill();
        pages.CurrentPage.Value = 1;
        Assert.Equal(["page 1"], InView());

        pages.OnBeginDrag(null);
        pages.OnDrag(new PointerData(default, new(way, 0), null));
        pages.OnEndDrag(null);
        Assert.Equal([expected], InView());
    }

    /// <summary>
    /// Page 7 is beyond every limit, so it lands on the last page: a length of 2 ends at page 1,
    /// while 0 and 9 leave all three pages in reach.
    /// </summary>
    [Theory]
    [InlineData(0, "page 2")]
    [InlineData(2, "page 1")]
    [InlineData(9, "page 2")]
    public void Setting_up_returns_to_the_first_page_and_says_which_is_the_last(int length, string last)
    {
        Fill();
        pages.ChangePage(1);
        pages.Setup(length);
        Assert.Equal(["page 0"], InView());

        pages.ChangePage(7);
        Assert.Equal([last], InView());
    }

    [Fact]
    public void Without_pages_there_is_nothing_to_turn()
    {
        pages.NextItem();
        pages.PrevItem();
        pages.CurrentPage.Value = 7;
        Assert.Empty(turned);

        Fill();
        pages.CurrentPage.Value = 7;
        pages.ResetElements();
        // The 7 is reported as 2, the last page there is, and the reset then reports 0.
        Assert.Equal([2, 0], turned);
    }
}
