using Engine.Flow;
using Engine.Scene;

namespace Tests;

public sealed class TypewriterTests
{
    readonly World world = new();

    [Fact]
    public void A_line_comes_letter_by_letter_and_a_click_completes_it_first()
    {
        var writer = world.Add("balloon").Add(new Typewriter { Speed = 10, Pause = 1 });
        var completed = 0;
        writer.Write("{color=yellow}Ab{/color}. Cd {$unknown}", () => completed++);
        Assert.Equal("<color=yellow>Ab</color>. Cd {$unknown}", writer.Words);

        for (var i = 0; i < 10; i++) world.Step(0.1);
        Assert.Equal((3, 0), (writer.Typed, completed));        // it breathes after the sentence

        writer.NextLine();
        Assert.Equal(0, completed);     // or one click would complete and dismiss the line
        world.Step(0.1);
        Assert.Equal((17, 1), (writer.Typed, completed));

        writer.NextLine();
        writer.Write("New");        // an old click does not hurry a new line
        world.Step(0.1);
        Assert.True(writer.IsTyping);
        for (var i = 0; i < 10; i++) world.Step(0.1);
        Assert.Equal(1, completed);
    }
}
