/*
 * Exercises pieces of the ground battle one at a time, each on a fresh table. Panels, bars and
 * notices are put on a canvas of their own by Shown, while tests that need a fighter start a small
 * battle through Enemy. As most of these pieces change over time, the tests wait in game time and
 * look shortly before and after the expected moment.
 */
using Engine.Content;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

/// <summary>The bars, tooltips, records and operations of the ground battle that no battle uses.</summary>
[Trait("Speed", "slow")]
public sealed class OlderPiecesTests : IDisposable
{
    readonly BattleTable table = new();

    public void Dispose() => table.Dispose();

    /// <summary>
    /// The node has to be in the world for its timers and fades to run.
    /// </summary>
    T Shown<T>(T node) where T : Node => table.World.Add(new Canvas("Older")).AddChild(node);

    /// <summary>
    /// Starts the battle, so it is called once per test, before anything that needs fighters.
    /// </summary>
    Fighter Enemy()
    {
        table.Start(new EnemyRecipe(EnemyIdsInCode.Raider, 1, FormationTile.FRONT_TOP));
        table.AwaitTurn();
        return table.Battle.FightersRight[0];
    }

    [Theory]
    [InlineData(false, "long short")]
    [InlineData(true, "long short long")]
    public void The_long_text_gives_way_after_four_seconds_unless_the_player_chooses(bool chooses, string expected)
    {
        var panel = Shown(new CombatTooltip());
        var shown = new List<string>();
        panel.OnLongTooltip.Add(() => shown.Add("long"));
        panel.OnShortTooltip.Add(() => shown.Add("short"));
        panel.UpdateTooltip(Theme.Choice, "Rule", "All of it", "The gist");

        panel.ShowTooltip();
        table.Player.Wait(3.5);
        Assert.True(panel.IsExpanded);
        // Two clicks switch to the short text and back. After that the timer must stay silent:
        // otherwise a second "short" would follow the last "long".
        for (var click = 0; chooses && click < 2; click++) panel.ExpandTooltip();
        table.Player.Wait(5);

        Assert.Equal(expected, string.Join(' ', shown));
    }

    [Fact]
    public void The_menu_panel_lingers_and_fades_unless_it_is_filled_again()
    {
        var panel = Shown(new GroundCombatTooltip());
        var background = (Node)panel.Children.Single();
        var info = new TooltipInfo("GENERAL-OK", "GENERAL-NO");

        panel.Reset();
        // Still fully visible after 0.9 seconds; filling the panel now must cancel the fade that
        // is under way.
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

        // No health hides the bar and drops its selection, so the mark does not return with it.
        bar.CheckHP(0);
        Assert.False(bar.Active);
        bar.CheckHP(1);

        Assert.Equal((true, false), (bar.Active, bar.IsSelected));
    }

    [Fact]
    public void Older_recipes_are_found_by_id_and_only_Random_is_drawn()
    {
        var enemies = EnemyManager.Instance;
        Assert.NotEmpty(enemies.GetRecipeEnemy("Raiders")!);
        // The case of the name matters: "random" is looked up as an id and not found.
        Assert.Null(enemies.GetRecipeEnemy("random"));
        // Fifty draws must yield each size from 1 to 4, counted in different tiles, and no other.
        Assert.Equal([1, 2, 3, 4], Enumerable.Range(0, 50)
            .Select(_ => enemies.GetRecipeEnemy("Random")!.DistinctBy(enemy => enemy.Formation).Count()).Distinct().Order());
    }

    [Fact]
    public void A_figure_can_be_tinted_marked_as_acting_and_cleared()
    {
        var enemy = Enemy();
        var view = enemy.Sprite.Figure.View;
        var animator = enemy.SpriteAnimation;
        var path = FighterDef.Read(ContentFolder.Shipped.Find(FighterTemplates.Enemies + enemy.ID)!).figure.animation;

        // The acting mark has precedence: while Turn runs, the outline is not this black but the
        // selection colour.
        enemy.SetColorSelectable(SKColors.Black);
        animator.SetColorTween(SKColors.Red);
        enemy.Run(enemy.Sprite.Turn());
        table.Player.Wait(1);
        Assert.Equal((SKColors.Red, Theme.FighterSelectColor.WithAlpha(216)), (view.Tint, view.OutlineColour));
        table.Player.Wait(.5);
        // The outline pulses, so half a second after its 216 the alpha is lower.
        Assert.InRange(view.OutlineColour.Alpha, 0, 200);

        Assert.Equal((true, false), (animator.AnimatorCheck(path), animator.AnimatorCheck("figures/result")));
        // Clearing removes the animator and also hides the figure.
        animator.Clear();
        Assert.Equal((false, false), (animator.HasAnimator(), enemy.Sprite.Figure.Active));
    }

    [Fact]
    public void A_portrait_changes_its_face_when_the_old_one_has_faded()
    {
        var enemy = Enemy();
        var thumb = InitiativeBarManager.Instance.ThumbsRef[enemy.CombatID];
        var portrait = thumb.Nodes.OfType<Portrait>().Single();
        var other = table.Battle.FightersLeft[0].Thumb!;

        thumb.TransitionChange(other);
        table.Player.Wait(.3);
        // At 0.3 seconds the old face is still fading out; by 0.7 the new one is in place and
        // fully visible.
        Assert.Equal(enemy.Thumb, portrait.Face);
        table.Player.Wait(.4);

        Assert.Equal((other, 1), (portrait.Face, thumb.Opacity));
    }

    [Fact]
    public void A_sample_notice_is_busy_for_a_roll_and_a_rise()
    {
        var notice = Shown(new FieldNode()).Add<DiceCombat>();
        notice.Teste();
        // The two checks, at 1.6 and 1.9 seconds, enclose the end of the notice.
        table.Player.Wait(1.6);
        Assert.True(notice.IsChecking);
        table.Player.Wait(.3);
        Assert.False(notice.IsChecking);
    }
}
