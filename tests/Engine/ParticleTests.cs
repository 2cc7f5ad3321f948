/*
 * Runs particle emitters written as small XML texts in a real world and checks how many particles
 * live, where they fly and when the node ends. Emit turns effect and emitter attributes into a
 * node; the tests then pass time and look at the node or at the drawn pixels. The screen is 480 by
 * 270, so a node at 0, 0 is seen at pixel 240, 135.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

public sealed class ParticleTests
{
    readonly World world = new();

    ParticleEmitter Emit(string effect, string emitter)
    {
        world.Get<Screen>().Resize(480, 270);
        var file = XmlReading.ReadXml($"<Particles {effect}><Emitter {emitter}/></Particles>", "test");
        return world.Add(new Canvas()).AddChild(new ParticleEmitter(ParticleEffect.Read(file)).At(0, 0));
    }

    [Theory]
    [InlineData("", "burst='7' life='9'", 7)]
    [InlineData("", "burst='7' delay='2' life='9'", 7)]     // later than the cycle lasts
    [InlineData("duration='1' loop='true'", "burst='7' life='9'", 21)]
    [InlineData("duration='2'", "rate='10' delay='0.5' life='9'", 15)]
    [InlineData("loop='true'", "rate='10' life='1'", 10)]       // as many die as are born
    [InlineData("loop='true' prewarm='true'", "rate='10' life='6'", 60)]
    public void So_many_are_there_after_two_and_a_half_seconds(string effect, string emitter, int count)
    {
        var node = Emit(effect, emitter);
        world.Pass(2.53);
        Assert.Equal(count, node.Count);
    }

    [Theory]
    [InlineData("", "direction='0' speed='50'", /* seen at */ 340, 135)]
    [InlineData("", "gravity='100'", 290, 185)]
    [InlineData("", "direction='90' speed='100' drag='2'", 290, 92)]
    [InlineData("trails='true'", "", 240, 135)]
    public void A_particle_flies_as_written_while_its_node_moves_by_50(string effect, string emitter, float x, float y)
    {
        var node = Emit(effect, emitter + " burst='1' life='9' size='6' colours='#ff0000'");
        world.Pass(.5);
        node.Position = new(50, 0, 0);
        world.Pass(.5 - Worlds.Frame);
        Assert.Equal(SKColors.Red, world.ColourAt(x, y));
    }

    [Fact]
    public void It_starts_anew_when_it_is_switched_on_and_may_go_with_its_last_particle()
    {
        var node = Emit("duration='0.1'", "burst='3' life='1'");
        node.DestroyWhenDone = true;
        world.Pass(.8);
        (node.Active, node.Active) = (false, true);
        world.Pass(.8);
        Assert.Equal((3, true), (node.Count, node.Alive));
        world.Pass(.3);
        Assert.False(node.Alive);
    }

    [Theory]
    [InlineData("life='1'")]
    [InlineData("burst='1' life='3..2'")]
    [InlineData("burst='1' sizeOverLife='1:0 0:1'")]
    public void A_senseless_emitter_is_a_fault(string emitter) => Assert.Throws<ContentException>(() => Emit("", emitter));
}
