using Engine.Ui;
using Orvane.GroundCombat;
using Orvane.GroundCombat.EnemySystem;
using Orvane.UI;

namespace Tests;

/// <summary>The older bars, tooltips and records of the ground battle.</summary>
public sealed class OlderPiecesTests : IDisposable
{
    readonly BattleTable table = new();

    public void Dispose() => table.Dispose();

    T Shown<T>(T node) where T : Node => table.World.Add(new Canvas("Older")).AddChild(node);

    [Theory]
    [InlineData(false, "long short")]
    [InlineData(true, "long short long")]
    public void The_long_text_gives_way_after_four_seconds_unless_the_player_chooses(bool chooses, string expected)
    {
        var (panel, shown) = (Shown(new CombatTooltip()), new List<string>());
        panel.OnLongTooltip.Add(() => shown.Add("long"));
        panel.OnShortTooltip.Add(() => shown.Add("short"));
        panel.UpdateTooltip(Theme.Choice, "Rule", "All of it", "The gist");

        panel.ShowTooltip();
        table.Player.Wait(3.5);
        Assert.True(panel.IsExpanded);
        for (var click = 0; chooses && click < 2; click++) panel.ExpandTooltip();
        table.Player.Wait(5);

        Assert.Equal(expected, string.Join(' ', shown));
    }

    [Fact]
    public void The_menu_panel_lingers_and_fades_unless_it_is_filled_again()
    {
        var panel = Shown(new GroundCombatTooltip());
        var (background, info) = ((Node)panel.Children.Single(), new TooltipInfo("GENERAL-OK", "GENERAL-NO"));

        panel.Reset();
        table.Player.Wait(.9);
        Assert.Equal(1, background.Opacity);
        panel.SetTooltip(info);
        table.Player.Wait(2);
        Assert.Equal(1, background.Opacity);

        panel.Reset();
        table.Player.Wait(2);
        Assert.Equal(0, background.Opacity);
    }

    [Fact]
    public void The_bar_of_a_fallen_enemy_goes_and_comes_back_unselected()
    {
        var bar = Shown(new EnemyStatusBar());
        bar.Select(true);

        bar.CheckHP(0);
        Assert.False(bar.Active);
        bar.CheckHP(1);

        Assert.Equal((true, false), (bar.Active, bar.IsSelected));
    }

    [Fact]
    public void An_enemy_of_the_older_kind_can_be_put_together()
    {
        var record = new EnemyBase { ID = "a", Formation = FormationTile.BACK_TOP };
        var body = table.World.Add("Enemy");
        body.Add<Enemy>();
        body.Add<OldBehaviour>();
        var info = new FighterInfo(record.Formation, TypeFighter.ENEMY, record.Combat.CombatID, FighterInFront: false);
        table.Player.Wait(.1);

        Assert.Equal((1, 0, FormationTile.BACK_TOP), (record.Level, record.Combat.status.Count, info.Formation));
        Assert.Empty(table.World.Errors());
    }
}
