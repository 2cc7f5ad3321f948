using Engine.Content;

namespace Tests;

/// <summary>The words between the two sides tell what is going on.</summary>
[Trait("Speed", "slow")]
public sealed class BattleCaptionTests
{
    [Fact]
    public void A_trick_is_named_and_explained_for_as_long_as_it_is_cast()
    {
        using var table = new SkillField(monsterCasts: true);
        table.Order(table.Self.Skills[0], "foe.FC");
        table.Game.Pass(.05);
        Assert.Contains("Takes a hero's whole shield", Words(table));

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
        Texts.Language = "PL";
        table.Game.Pass(.1);
        Assert.DoesNotContain("can't dodge", Words(table));
    }

    static string Words(SkillField table) => string.Join(' ', table.Battle.UI.Canvas.GetAllBelow<Label>().Select(label => label.Text));
}
