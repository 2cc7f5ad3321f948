/*
 * Watches the party's table react to changes in the campaign: figures in the chairs, monitors
 * above them, status bars and the room behind. GalleryCampaign sets up a party without playing the
 * game, the tests then change it through CharacterManager or CharacterUI, and world.Pass lets the
 * transitions run before the picture is judged. The table and the managers are reached through
 * static instances, so a campaign has to be begun before they are used.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

/// <summary>What the table shows of the party.</summary>
public sealed class TableTests
{
    readonly World world = new();

    static CharacterUI Table => CharacterUI.Instance;
    /// <summary>
    /// Places count from zero, so CHAIR_3 is place 2.
    /// </summary>
    static SeatedFigure Chair(int place) => Table.Table.Seats[place];

    [Fact]
    public void Whoever_sits_down_comes_into_view_and_leaves_an_empty_chair()
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Seat("Ada", ChairTable.CHAIR_3, RoleplayerType.Thinker, Classes.Psion, Races.Green);
        var ada = CharacterManager.Instance.MainCharacters[0];
        // Seating alone shows nothing yet; the figure appears only while time passes.
        Assert.Null(Chair(2).Look);
        world.Pass(0.6);
        var player = Chair(2).Look!.Picture;

        Table.RoleplayerToCharacter();
        Table.RoleplayerToCharacter();      // the second time changes nothing
        world.Pass(0.6);
        Assert.NotSame(player, Chair(2).Look!.Picture);

        CharacterManager.Instance.RemoveCharacterByChair(ChairTable.CHAIR_3);
        world.Pass(0.6);
        Assert.Null(Chair(2).Look);
        // There is no assertion after this: the test passes if changing the HP of someone who has
        // left raises no error.
        ada.HP = 1;     // nobody's monitor follows any more
    }

    /// <summary>
    /// Each row gives the width and order of the board, then the opacity expected of the two outer
    /// and the two inner monitors. At 200 the board hides the inner pair alone, at 270 the outer
    /// pair as well.
    /// </summary>
    [Theory]
    [InlineData(270, CanvasOrder.CHAT, 0, 0)]       // over half of the outer ones
    [InlineData(200, CanvasOrder.CHAT, 1, 0)]
    [InlineData(270, CanvasOrder.MAP_COVER, 1, 1)]      // behind them
    public void Monitors_fade_while_a_board_lies_over_them(float width, int order, float outer, float inner)
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Party();
        var canvas = Table.Owner.AddChild(new Canvas { OwnOrder = true, Order = order });
        canvas.AddChild(new Board().At(0, -100, width, 60));
        world.Pass(0.6);
        Assert.Equal([outer, inner, inner, outer], Opacities());

        // Hiding the canvas is enough to bring the monitors back; the board itself stays in the
        // tree.
        canvas.Active = false;
        world.Pass(0.6);
        Assert.Equal([1, 1, 1, 1], Opacities());

        static IEnumerable<float> Opacities() => Table.Owner.GetAllBelow<Orvane.UI.Monitor>().Select(monitor => monitor.Opacity);
    }

    /// <summary>The part that the solid and the pale layer fill, half a second and two seconds after the change.</summary>
    [Theory]
    [InlineData(100, 50, 0.5, 1, 0.5)]          // a loss is cut off first
    [InlineData(50, 80, 0.5, 0.8, 0.8)]         // a gain is announced
    [InlineData(50, 0, 0, 0, 0)]                // nothing is nothing at once
    [InlineData(50, 150, 0.5, 1, 1)]
    public void Bars_tell_what_was_lost_or_gained(int before, int after, float solid, float pale, float end)
    {
        var bar = world.Add(new StatusBar(Theme.HitPoints));
        // FillAmount sets both layers at once, and FillAmountTween starts the change from there.
        // For 100 to 50 the solid layer drops to 0.5 while the pale one still shows 1, and both
        // meet at 0.5 later.
        bar.FillAmount(before, 100);
        bar.FillAmountTween(after, 100);
        world.Pass(0.4);
        Assert.Equal((solid, pale), (bar.Bar, bar.Offset));

        world.Pass(1.5);
        Assert.Equal((end, end), (bar.Bar, bar.Offset));
    }

    [Fact]
    public void A_bar_that_is_called_back_on_its_way_ends_where_it_should()
    {
        var bar = world.Add(new StatusBar(Theme.HitPoints));
        bar.FillAmount(5, 10);
        // No time passes between the two calls, so the second has to replace the first on its way.
        // If the first change still had a say, a layer could end at 0.8.
        bar.FillAmountTween(8, 10);
        bar.FillAmountTween(5, 10);
        world.Pass(2);
        Assert.Equal((0.5f, 0.5f), (bar.Bar, bar.Offset));
    }

    [Fact]
    public void The_room_grows_until_it_fills_a_high_window()
    {
        var picture = world.Add(new Canvas()).AddChild(new Backdrop("bridge")).Nodes.First();
        // The backdrop is laid out once at the first size, so the resize to 4:3 meets a finished
        // picture and has to make it grow.
        world.Pass(0.1);
        world.Get<Screen>().Resize(1440, 1080);
        world.Pass(0.1);
        Assert.True(picture.ScreenBox.Inset(-20 * picture.Scale.X).Contains(world.Get<Screen>().Visible, slack: 0.01f));
    }

    [Fact]
    public void A_hidden_hero_loses_the_mark_and_is_back_when_the_party_comes_home()
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Seat("Ada", ChairTable.CHAIR_3, RoleplayerType.Thinker, Classes.Psion, Races.Green);
        var ada = CharacterManager.Instance.MainCharacters[0];
        // The monitor is kept from before the hero is hidden, so the last check looks at the same
        // object and not at a new one.
        var monitor = (Orvane.UI.Monitor)ada.MonitorStatus!.Owner;
        Table.RoleplayerToCharacter();
        Table.SelectCharacter(ada.Chair);
        Table.HideMonitor(ada.Chair, enable: false);
        Table.EnableCharacter(false, ada);

        // Going back to the players has to undo three things at once: the selection, the hidden
        // monitor and the disabled character.
        Table.CharacterToRoleplayer();
        world.Pass(0.6);

        Assert.NotNull(Chair(2).Look);
        Assert.True(monitor is { Active: true, EmptySlot: false, Selected: false });
    }

    [Fact]
    public void The_level_up_marker_outlasts_hiding_but_not_leaving()
    {
        GalleryCampaign.Begin("bridge");
        GalleryCampaign.Seat("Ada", ChairTable.CHAIR_3, RoleplayerType.Thinker, Classes.Psion, Races.Green);
        var ada = CharacterManager.Instance.MainCharacters[0];
        // The monitor belongs to the chair. That is why the marker must be cleared when the hero
        // leaves, or the next one to sit there would inherit it.
        var monitor = Table.GetMonitor(ChairTable.CHAIR_3)!;
        monitor.LevelUp = true;

        Table.EnableCharacter(false, ada);
        Table.EnableCharacter(true, ada);
        Assert.True(monitor.LevelUp);

        CharacterManager.Instance.RemoveCharacterByChair(ChairTable.CHAIR_3);
        Assert.False(monitor.LevelUp);
    }
}
