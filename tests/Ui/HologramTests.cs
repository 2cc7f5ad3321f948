/*
 * Checks how the hologram effects move two numbers of a node's material, Solid and Dissolved,
 * which Look reads as a pair. Each effect is a routine that the manager runs while the world
 * passes time, so the tests start one, let time pass and compare the pair at its start, middle or
 * end.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class HologramTests
{
    readonly World world = new();
    readonly Node thing;
    readonly HologramManager hologram;

    public HologramTests()
    {
        thing = world.Add(new Node("thing"));
        hologram = thing.Add<HologramManager>();
    }

    (float Solid, float Dissolved) Look => (thing.Material!.Number(Hologram.Solid), thing.Material.Number(Hologram.Dissolved));

    [Fact]
    public void A_logo_appears_as_a_hologram_becomes_solid_and_goes_the_same_way()
    {
        var showing = hologram.Run(hologram.ShowHologramAndDeactivate("HUD"));
        // No time has passed yet, so the routine must set its starting values as soon as it is
        // run.
        Assert.Equal((0, 1), Look);
        world.Pass(0.5);
        // Halfway the dissolving is over but the solidity has not risen yet: the pair goes (0, 1),
        // (0, 0), (1, 0). Rounding allows for a frame more or less.
        Assert.Equal((0, 0), (MathF.Round(Look.Solid, 1), MathF.Round(Look.Dissolved, 1)));
        Assert.True(showing.IsRunning);
        world.Pass(0.6);
        Assert.Equal((1, 0), Look);
        Assert.False(showing.IsRunning);

        hologram.Run(hologram.HideHologramAndActivate("HUD"));
        world.Pass(1.1);
        Assert.Equal((0, 1), Look);
    }

    [Fact]
    public void Of_two_changes_of_a_hologram_the_later_one_counts()
    {
        var showing = hologram.Run(hologram.ShowNormal());
        world.Pass(0.2);
        // Started 0.2 s into the showing, which must stop; otherwise it would go on lowering
        // Dissolved from the 1 that hiding sets at once.
        hologram.Run(hologram.HideNormal(instant: true));
        world.Pass(1);
        Assert.Equal((1, 1), Look);
        Assert.False(showing.IsRunning);
    }

    [Fact]
    public void An_unknown_light_changes_nothing()
    {
        hologram.SetHologramColor("Enemy");
        // Read after a known name has set the tint, so that a fall back to some default colour
        // would show up as well.
        var tint = thing.Material!.Colour(Hologram.Tint);
        hologram.SetHologramColor("Disco");
        hologram.Run(hologram.HideNormal());
        Assert.Equal(tint, thing.Material.Colour(Hologram.Tint));
    }

    [Fact]
    public void A_thing_turns_into_its_hologram_and_back_without_dissolving()
    {
        hologram.Run(hologram.ActivateHologram("Player"));
        world.Pass(0.6);
        Assert.Equal((0, 0), Look);
        hologram.Run(hologram.DeactivateHologram("Player"));
        world.Pass(0.6);
        Assert.Equal((1, 0), Look);
    }
}
