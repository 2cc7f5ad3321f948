/*
 * Reads the battle screen as a player would and checks that tricks, statuses and numbers are
 * explained at the right moment. SkillField sets up a battle whose fighters are found by names
 * such as "self" or "foe.FC". The tests give an order, a status or a pointer movement, let a
 * moment pass so that the captions can follow, and search the text that Words collects.
 */
using Engine.Content;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

/// <summary>The words between the two sides tell what is going on.</summary>
[Trait("Speed", "slow")]
public sealed class BattleCaptionTests
{
    [Fact]
    public void A_trick_is_named_and_explained_for_as_long_as_it_is_cast()
    {
        // The monster is the one who casts here, so Self is the monster and "foe.FC" is a hero.
        using var table = new SkillField(monsterCasts: true);
        table.Order(table.Self.Skills[0], "foe.FC");
        table.Game.Pass(.05);
        Assert.Contains("Takes a hero's whole shield", Words(table));

        // The turn passing to another fighter marks the end of the cast, and the explanation has
        // to be gone by then.
        table.Game.RunUntil(() => table.Battle.CurrentFighter != table.Self);
        Assert.DoesNotContain("whole shield", Words(table));
    }

    [Fact]
    public void A_status_is_explained_under_the_pointer_until_a_skill_is_chosen()
    {
        using var table = new SkillField();
        table.Give("foe.FC", "Mark");
        table["foe.FC"].OnPointerEnter();
        table.Game.Pass(.1);
        Assert.Contains("can't dodge", Words(table));

        table.Battle.UI.SkillsCommand[0].OnCommandClick();
        table.Game.Pass(.1);
        Assert.Contains("Orders are orders", Words(table));
    }

    [Fact]
    public void The_trick_of_a_boss_is_told_beside_its_statuses()
    {
        using var table = new SkillField();
        ((FighterEnemy)table["foe.FC"]).Boss = true;
        table.Give("foe.FC", "Mark");
        table["foe.FC"].OnPointerEnter();
        table.Game.Pass(.1);
        Assert.Contains("can't dodge", Words(table));
        Assert.Contains("whole shield", Words(table));
    }

    [Fact]
    public void What_is_said_of_a_fighter_follows_a_change_of_language()
    {
        using var table = new SkillField();
        table.Give("foe.FC", "Mark");
        table["foe.FC"].OnPointerEnter();
        table.Game.Pass(.1);
        // The pointer does not move again, so the change of language alone has to renew the words.
        Texts.Language = "PL";
        table.Game.Pass(.1);
        Assert.DoesNotContain("can't dodge", Words(table));
    }

    [Theory]
    [InlineData("self"), InlineData("friend.FT"), InlineData("foe.BB")]
    public void A_number_leaves_free_the_words_about_a_status(string fighter)
    {
        using var table = new SkillField();
        // At normal speed the twenty frames below cover two thirds of a second, in which the
        // number and the words are on the screen together.
        table.Game.World.Clock.TimeScale = 1;
        Status.Template("Status/Status-Burn")!.ShowApplied(table[fighter], 2);
        table.Game.Pass(1);
        table.Battle.UI.TextFeeedback(58, SKColors.Red, table[fighter]);
        var number = table.Battle.UI.Canvas.GetAllBelow<FeedbackText>().Single(text => text.Owner.Active);
        for (var frame = 0; frame < 20; frame++)
        {
            table.Game.Pass(1 / 30.0);
            // Both positions are read anew in each frame, since either may move. The middle of the
            // number has to stay outside the words and a margin of 6 by 4 around them.
            SKRect words = table.Battle.UI.Notices.GetAllBelow<DrawnNode>().Single().ScreenBox;
            var place = ((Node)number.Owner).ScreenBox.Middle;
            Assert.False(SKRect.Inflate(words, 6, 4).Contains(place), $"{place} in {words}");
        }
    }

    [Fact]
    public void The_number_keys_of_the_menu_have_no_gap()
    {
        using var table = new SkillField();
        // The same menu shrinks from four skills to none, so buttons left over from the turn
        // before would be noticed. Skills and free slots add up to four: two skills leave two
        // slots.
        foreach (var known in (int[])[4, 2, 0])
        {
            table.Self.Skills = [.. Enumerable.Repeat(table.Self.Skills[0], known)];
            table.Battle.UI.PlayerTurn();
            Assert.Equal(known, table.Battle.UI.SkillsCommand.Count(button => button.Active));
            Assert.Equal(4 - known, table.Battle.UI.Canvas.GetAllBelow<FreeSkillSlot>().Count());
        }
    }

    /// <summary>
    /// Searches all labels of the battle canvas, so a match proves that something is said, not
    /// where it stands.
    /// </summary>
    static string Words(SkillField table) => string.Join(' ', table.Battle.UI.Canvas.GetAllBelow<Label>().Select(label => label.Text));
}
