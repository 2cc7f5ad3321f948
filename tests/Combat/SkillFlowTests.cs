/*
 * Casts small skills written on the spot, and some shipped ones, on a SkillField and checks the
 * exact pools, statuses and flags afterwards. Write turns a string of tags into a skill that
 * "self" has learnt; Use casts it and waits, and NextRound plays on to the next turn of "self". As
 * the field starts with known pools and without dodges or chance critical hits, one point of
 * energy or one hit can be told from two. Each test disposes of its own field.
 */
using System.Xml.Linq;
using Orvane.GroundCombat.Skills.Older;
using static Tests.SkillField;

namespace Tests;

/// <summary>What the tags and statuses do in corners that no shipped skill stands in.</summary>
[Trait("Speed", "slow")]
public sealed class SkillFlowTests
{
    /// <summary>
    /// Gift adds one point of energy, so the energy of a fighter counts how often a branch has
    /// reached it. Hit deals the critical damage, a single figure instead of a range.
    /// </summary>
    const string Hit = "<CommandSkillDamageTag criticalDamage='true'/>", Gift = "<CommandSkillRecoverSP amount='1'/>";
    const string AllFoes = "<CommandSkillFormation self='true' fightersAffect='All'/>";

    /// <summary>
    /// Without tags the block is left out altogether, which gives a skill that has no flowchart.
    /// The tags must be well-formed XML, or parsing throws.
    /// </summary>
    static Skill Write(SkillField field, string tags, string attributes = "") => field.Learn(SkillTemplates.Build(
        XElement.Parse($"<Skill skillID='SKILL-PUSH' icon='stopwatch' {attributes}>"
            + (tags == "" ? "" : $"<Block name='Skill'>{tags}</Block>") + "</Skill>")));

    /// <summary>
    /// The last two figures are the gifts for foe.FC, the marked target, and for foe.BB. With all
    /// foes in reach the status is judged once for the group: both get the single gift of the first
    /// branch, not the two after Else. A variable that was never set passes as less than 2 but not
    /// as greater than 0. Without the Has attribute the item condition asks for absence.
    /// </summary>
    [Theory]
    [InlineData($"<CommandSkillFormation/><CommandSkillFor>{Gift}</CommandSkillFor><CommandSkillFormation self='true'/>{Gift}", 1, 0)]
    [InlineData($"{AllFoes}<CommandSkillFor><CommandSkillFormation self='true'/>{Gift}</CommandSkillFor>{Gift}", 2, 0)] // it shrinks
    [InlineData($"{AllFoes}<CommandSkillIfStatus status='Status/Status-Mark'>{Gift}<Else/>{Gift}{Gift}</CommandSkillIfStatus>", 1, 1)]
    [InlineData($"<CommandSkillIfStatus status='Status/Status-Mark' compareOperator='NotEquals'>{Gift}</CommandSkillIfStatus>", 0, 0)]
    [InlineData($"<CommandSkillIfSelf>{Gift}</CommandSkillIfSelf><CommandSkillFinish/>{Gift}", 1, 0)]
    [InlineData($"<CommandIfIntVariable variable='nothing' value='2' compareEnum='Lesser'>{Gift}</CommandIfIntVariable>", 1, 0)]
    [InlineData($"<CommandIfIntVariable variable='nothing' value='0' compareEnum='Greater'>{Gift}</CommandIfIntVariable>", 0, 0)]
    [InlineData($"<CommandIfHasItem item='ITM-C4' quantity='1' Has='true'>{Gift}</CommandIfHasItem>", 0, 0)]
    [InlineData($"<CommandIfHasItem item='ITM-C4' quantity='1'>{Gift}</CommandIfHasItem>", 1, 0)]
    [InlineData($"<CommandSkillStatus/><CommandSkillSummon fighterID='ENEMY-RAIDER'/><CommandSkillRess/>{Gift}", 1, 0)]  // nothing to do
    public void Loops_and_conditions_reach_whom_they_should(string tags, int target, int other)
    {
        using var field = new SkillField();
        field.Give("foe.FC", "Mark");

        field.Use(Write(field, tags), "foe.FC");

        Assert.Equal((Energy + target, Energy + other), (field["foe.FC"].SP, field["foe.BB"].SP));
        // No tag may hurt the target, and with four a side already standing the summons must add
        // nobody.
        Assert.Equal((Pool, 8), (field["foe.FC"].HP, field.Battle.Fighters.Count));
    }

    [Fact]
    public void A_drain_leaves_one_hit_point_and_a_theft_can_go_the_other_way()
    {
        using var field = new SkillField();
        // UpdateCredits takes a difference, so what is there is subtracted to arrive at exactly
        // 100.
        InventoryManager.Instance.UpdateCredits(100 - InventoryManager.Instance.Credits);

        field.Use(Write(field, "<CommandSkillRemove/><CommandSkillCredit addCredit='false' multiplier='0.1'/>"), "foe.FC");

        Assert.Equal((1, 80), (field["foe.FC"].HP, InventoryManager.Instance.Credits));
    }

    [Fact]
    public void A_passive_that_raises_its_own_event_answers_once()
    {
        using var field = new SkillField();
        // The passive answers a hit with a hit, which raises the same event again. It must not
        // answer itself, or the blows would never end.
        Write(field, Hit, "passive='true' eventType='OnCheckShield'");

        field.Use(Write(field, Hit), "foe.FC");

        // One blow comes from the cast and one from the passive's single answer.
        Assert.Equal(Pool - 2 * field.Self.Attributes.CriticalDamage, field["foe.FC"].Shield);
    }

    [Fact]
    public void A_passive_that_answers_hits_looks_at_each_foe_that_is_hit()
    {
        using var field = new SkillField();
        // This passive sends hits on a poisoned foe past the shield. The assault strikes both
        // front foes, and only the one beside the target is poisoned, so the shield of foe.FT
        // stays whole while that of foe.FC suffers. Judging the target alone would treat both
        // alike.
        field.Learn("TagSystem/SpecialSkills/Race/SKILL-RACE-REPTILIAN");
        field.Give("foe.FT", "Poison");

        field.Use(field.Learn("TagSystem/Skills/SKILL-ASSAULT"), "foe.FC");

        Assert.Equal((true, false), (field["foe.FT"].Shield == Pool, field["foe.FC"].Shield == Pool));
    }

    [Fact]
    public void An_attack_past_the_shield_leaves_no_critical_hit_to_the_next_monster()
    {
        // One passive leads the attack past the shield, the other makes it critical against a
        // stunned foe. The critical flag sits on the battle's attack command, which outlives this
        // attack, so it must be down again when the attack is over.
        using var field = new SkillField();
        foreach (var passive in (string[])["Skills/SKILL-TITANIUM_SHELLS", "SpecialSkills/Race/SKILL-RACE-SIMIAN"])
            field.Learn("TagSystem/" + passive);
        field.Give("foe.FC", "Stun");

        field.Use(null, "foe.FC");

        Assert.Equal((Pool, false), (field["foe.FC"].Shield, field.Battle.AttackCommand.CriticalDamage));
    }

    [Fact]
    public void What_is_meant_for_a_friend_is_not_for_oneself()
    {
        using var field = new SkillField();
        field.Battle.SkillCommand.SelectedSkill = field.Learn("TagSystem/Skills/SKILL-BATTERY_BOOST");
        field.Battle.Command(CombatCommand.SKILL);

        // Neither a click on oneself nor one on one's own chair may spend the turn; the friend's
        // chair must still be accepted after both.
        field.Battle.OnTargetClick(field.Self);
        Assert.False(field.Battle.OnChairClick(field.Self.Character!.Chair));
        Assert.True(field.Battle.AwaitsOrder);

        Assert.True(field.Battle.OnChairClick(field["friend.FT"].Character!.Chair));
    }

    [Fact]
    public void A_free_cast_is_free_once()
    {
        using var field = new SkillField();
        var skill = Write(field, "<CommandSkillFinish/>", "spCost='5'");
        field.Use(Write(field, "<CommandSkillFreeSkillCast freeSkill='true'/>"), "foe.FC");

        // Use ends the turn, so each cast needs a new round first. The free one leaves 40 points
        // of energy, the next leaves 35.
        foreach (var left in new[] { Energy, Energy - 5 })
        {
            field.NextRound();
            field.Use(skill, "foe.FC");
            Assert.Equal(left, field.Self.SP);
        }
    }

    [Theory]
    [InlineData("Enemy", "foe.FC", true)]
    [InlineData("Ally", "friend.FT", false)]
    public void A_skill_without_a_flowchart_attacks_but_never_a_friend(string side, string target, bool hurts)
    {
        using var field = new SkillField();

        // Empty tags make the skill without a flowchart. Aimed at a foe it falls back on an
        // attack, which shows as a loss of shield; aimed at a friend it must do no harm.
        field.Use(Write(field, "", $"targetAlignment='{side}'"), target);

        Assert.Equal(hurts, field[target].Shield < Pool);
    }

    [Fact]
    public void A_cast_that_the_end_of_a_battle_cuts_off_works_in_the_next()
    {
        using var field = new SkillField();
        var skill = field.Self.Skills[0];
        field.Order(skill, "foe.FC");
        // The battle has to end while a block is running, so the order is given without waiting
        // for the cast to finish, as Use would.
        field.Game.RunUntil(() => skill.Flowchart!.HasExecutingBlocks);

        field.Battle.EndBattle();
        Assert.False(skill.Flowchart!.HasExecutingBlocks);
        // Begin fills the names with the fighters of the new battle, so the foe looked at below
        // starts with a whole shield, and only the second cast can have lowered it.
        field.Begin();
        field.Use(skill, "foe.FC");

        Assert.True(field["foe.FC"].Shield < Pool);
    }

    /// <summary>
    /// Force gets the stun past an elite, but asking for the initial roll as well lets the elite
    /// escape it again.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("forceStatusEvenIfImmune='true'", true)]
    [InlineData("forceStatusEvenIfImmune='true' initialRollTest='true'", false)]
    public void An_elite_is_only_stunned_by_force(string how, bool stunned)
    {
        using var field = new SkillField();
        ((FighterEnemy)field["foe.FC"]).Elite = true;

        field.Use(Write(field, $"<CommandSkillStatus status='Status/Status-Stun' {how}/>"), "foe.FC");

        Assert.Equal(stunned, field["foe.FC"].FighterStatus.HasStatus("STUN"));
    }

    [Fact]
    public void Rolls_against_a_template_do_not_get_easier()
    {
        using var field = new SkillField();

        // Assert.False receives the result of each roll, so one success among the thirty fails the
        // test. A template that remembered failed attempts and made up for them would be caught
        // here.
        for (var roll = 0; roll < 30; roll++)
            field.Self.Run(Status.Template("Status/Status-Stun")!.RollBeforeLanding(field["foe.FC"], 1, Assert.False));
    }

    [Theory]
    [InlineData("Mark", "DodgeBase", 0)]
    [InlineData("DeadShort", "DamageMax", 65)]
    [InlineData("DeadShort", "RecoverShieldBase", 0)]
    [InlineData("HighThreat", "Threat", 400)]
    [InlineData("Focus", "CriticalBase", 500)]
    [InlineData("Focus", "CriticalDamage", 200)]
    [InlineData("150PercentShieldRegenItem", "RecoverShieldBase", 250)]
    [InlineData("LawDamage", "DamageMax", 125)]
    [InlineData("LawDodge", "DodgeBase", 115)]
    [InlineData("LawEnergy", "RecoverSP", 103)]
    [InlineData("LawHealth", "RecoverHP", 115)]
    public void A_status_changes_its_value_once_and_is_seen_until_it_ends(string status, string value, int changed)
    {
        using var field = new SkillField();
        var property = typeof(CombatAttributes).GetProperty(value)!;
        // Starting from 100 makes the expected values read as percentages: 65 is a loss of 35, and
        // 200 is double.
        property.SetValue(field.Self.Attributes, 100);
        field.Give("self", status, turns: 2);
        field.Self.Attributes.Mind = 0;

        field.NextRound();
        // The second figure counts the visible effects on the fighter. In the first new round the
        // status must have worked once, not once per turn; a round later both the value and the
        // effect must be gone.
        Assert.Equal((changed, 1), (property.GetValue(field.Self.Attributes), field.Self.GO.GetAllBelow<BattleEffect>().Count()));

        field.NextRound();
        Assert.Equal((100, 0), (property.GetValue(field.Self.Attributes), field.Self.GO.GetAllBelow<BattleEffect>().Count()));
    }

    [Fact]
    public void A_hit_cuts_a_long_stun_short()
    {
        using var field = new SkillField();
        // Both foes get the same two turns, so the one who is not hit shows that the blow ended
        // the stun and not the passing of time.
        field.Give("foe.FC", "Stun", turns: 2);
        field.Give("foe.FT", "Stun", turns: 2);

        field.Use(null, "foe.FC");
        field.NextRound();

        Assert.Equal((false, true), (field["foe.FC"].FighterStatus.HasStatus("STUN"), field["foe.FT"].FighterStatus.HasStatus("STUN")));
    }

    [Fact]
    public void A_hero_who_is_confused_for_one_turn_strikes_the_party()
    {
        using var field = new SkillField();
        field.Give("friend.FT", "Confusion", turns: 1);

        field.NextRound();

        // Exactly one hero may have lost shield: the confused one strikes once, at its own side.
        Assert.Single(field.Battle.FightersLeft, hero => hero.Shield < Pool);
    }

    [Fact]
    public void Effects_of_the_older_model_join_up_and_do_their_work()
    {
        using var field = new SkillField();
        var self = field.Self;
        var foe = field["foe.FC"];
        var action = self.Owner.Add<CharacterAction>();
        var mark = Status.Template("Status/Status-Mark")!;
        BaseEffect[] effects =
        [
            new HealTag(), new HealTag(), new OrAttributeTag { attribute = BaseAttribute.MIND }, new LineTag(),
            new StatusTag { status = mark }, new StatusTag { status = mark }, new DamageWithStatus { damagStatus = [mark] },
        ];
        // Each effect is added to the fighter as a component first, and the action lists what was
        // added.
        action.BaseEffects.AddRange(effects.Select(self.Owner.Add));

        action.Run(action.LoadSkill(canMultiply: true));
        // The second heal has been joined to the first, whose multiplier is now 2. Running it as
        // well would heal three times.
        foreach (var effect in effects.Where(effect => effect != effects[1])) effect.Run(effect.Effect(self, foe, action));
        field.Game.Pass(1);

        // Only the heals join up. The two equal statuses keep a multiplier of 1 each, and yet the
        // foe ends up with a single mark.
        Assert.Equal([2, 1, 1, 1, 1, 1, 1], effects.Select(effect => effect.Multiplier));
        Assert.Equal((BaseAttribute.MIND, SkillTargetType.Line), (action.BaseAttributeOld, action.TargetType));
        Assert.InRange(foe.HP - Pool, 35, 42);      // POWER 4 with weapon 1 at level 10, twice
        Assert.True(foe.Shield < Pool);
        Assert.Single(foe.FighterStatus.Status);
    }
}
