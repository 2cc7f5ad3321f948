using Engine.Ui;

namespace Orvane.DevTools.Autoplay;

/// <summary>An adventurer's mouse: it tries what may not be clickable yet, and remembers its last deeds for a complaint.</summary>
public sealed class Hands(HeadlessGame game, double frameSeconds = Hands.LongestFrame, int wordsPerMinute = 0)
{
    /// <summary>The longest that the clock allows. No rule hangs on the length of a frame.</summary>
    public const double LongestFrame = .25;

    const int Remembered = 16;

    readonly Queue<string> lastDeeds = [];
    string lastRead = "";

    public Player Player => new(game.World, frameSeconds);
    public int Deeds { get; private set; }
    public IEnumerable<string> LastDeeds => lastDeeds;

    /// <summary>Clicks the first that can be clicked, by its name or the key of its words.</summary>
    public bool Try(params string[] buttons) => buttons.Any(what => Player.FindAll(what).ToArray().Any(button => Try(button, what)));

    /// <summary>What stands in a list is scrolled into view first.</summary>
    public bool Try(Node? target, string? deed = null)
    {
        if (target == null || !Reveal(target) || !Player.TryClick(target)) return false;
        Note(deed ?? target.ToString());
        return true;
    }

    public void Drag(Node? thing, string slot)
    {
        if (thing == null || !Reveal(thing) || !Player.CanClick(thing) || Player.Find(slot) is not { } place) return;
        Player.Drag(thing, place);
        Note("drag to " + slot);
    }

    /// <summary>Closes a window by the cross in its corner.</summary>
    public void Close(WindowUI window) => Try(window.Canvas.GetBelow<CloseButton>(), "close");

    /// <summary>One frame with the pointer out of the window, so that the game need not look for what lies under it.</summary>
    public void Rest()
    {
        game.World.Get<Input>().ReportPointerGone();
        Player.Step();
    }

    /// <summary>Takes the time that its words need, once.</summary>
    public void Read(Node window) => Read(string.Join(' ',
        window.GetAllBelow<Label>().Where(label => label.ActiveInTree).Select(label => label.Text.ToString())));

    public void Read(string text)
    {
        if (wordsPerMinute == 0 || text == lastRead) return;
        lastRead = text;
        Player.Wait(60d / wordsPerMinute * text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length);
    }

    public void Note(string deed)
    {
        Deeds++;
        if (lastDeeds.LastOrDefault() != deed) lastDeeds.Enqueue(deed);
        if (lastDeeds.Count > Remembered) lastDeeds.Dequeue();
    }

    bool Reveal(Node target)
    {
        if (target.GetAbove<ScrollView>() is not { } list) return true;
        for (var before = float.NaN; !list.ScreenBox.Contains(target.ScreenBox.Middle);)
        {
            if (list.Offset == before) return false;
            before = list.Offset;
            Player.Scroll(list, Math.Sign(list.ScreenBox.Middle.Y - target.ScreenBox.Middle.Y));
        }
        return true;
    }
}
