/*
 * Checks how a status is resisted, caught, applied and taken back, partly through the pure rules
 * of StatusRules and partly through components in a small world without a game around it. Make
 * puts each component on an object of its own in that world. Whatever a status does over several
 * frames goes through Run, which steps the world until the sequence has ended; only then are the
 * results read from the status or from GroundCombatManager.
 */
using Engine.Scene;
using Engine.Time;

namespace Tests;

public sealed class StatusTests
{
    /// <summary>
    /// The fixed seed keeps the random choices repeatable from run to run.
    /// </summary>
    readonly World world = new(seed: 5);

    T Make<T>() where T : Component, new() => world.Add(typeof(T).Name).Add<T>();

    /// <summary>Runs the steps of a status to their end, a frame at a time.</summary>
    void Run(Component owner, IEnumerator<Wait> steps)
    {
        // The sequence only advances while the world is stepped. The limit of 100 frames, a little
        // over three seconds, turns a status that never ends into a failure instead of a hang.
        var sequence = owner.Run(steps);
        for (var frame = 0; sequence.IsRunning; frame++)
        {
            Assert.InRange(frame, 0, 100);
            world.Step(1 / 30.0);
        }
    }

    /// <summary>
    /// Die, failures and attribute times saving throw must together exceed 20: 12 + 9 is enough, 11
    /// + 9 is not, and 9 + 3 + 9 is again.
    /// </summary>
    [Theory]
    [InlineData(12, 0, 1f, true)]       // BODY 6, MIND 9: the stronger one rolls
    [InlineData(11, 0, 1f, false)]
    [InlineData(9, 3, 1f, true)]        // three failures later
    [InlineData(16, 0, 0.5f, true)]
    [InlineData(15, 0, 0.5f, false)]        // 20 - 4.5
    public void The_strongest_attribute_rolls_against_a_status(int die, int failures, float savingThrow, bool resisted)
    {
        // MIND and SENSE tie at 9, and MIND is expected, which comes earlier in the list.
        var fighter = new CombatAttributes { Body = 6, Mind = 9, Sense = 9 };
        var strongest = StatusRules.Strongest([BaseAttribute.BODY, BaseAttribute.MIND, BaseAttribute.SENSE], fighter).Attribute;

        Assert.Equal(BaseAttribute.MIND, strongest);
        Assert.Equal(resisted, StatusRules.Resists(die, fighter.GetBaseAttribute(strongest), savingThrow, failures));
    }

    [Theory]
    [InlineData("stun", false, false, true)]
    [InlineData("STUN", true, false, false)]        // leaders keep their feet
    [InlineData("STUN", true, true, true)]
    [InlineData("POISON", true, false, true)]
    [InlineData("HICCUPS", false, true, false)]
    public void A_leader_is_only_stunned_by_force(string id, bool leader, bool force, bool catches) =>
        Assert.Equal(catches, StatusRules.CanCatch(id, leader, force));

    [Theory]
    [InlineData(false, 110, 1.5f)]
    [InlineData(true, 120, 2.5f)]       // 20 % of 100, and 20 % of 1.5 rounded up to a whole
    public void What_a_status_gave_is_taken_back(bool percentage, int hitPoints, float weapon)
    {
        var fighter = Make<FighterEnemy>();
        fighter.Attributes = new() { MaxHP = 100, Weapon = 1.5f, Ranged = true, RecoverShield = 4 };
        var status = Make<CombatAttributesStatus>();
        status.Percentage = percentage;
        status.CombatAttributes = percentage ? new() { MaxHP = 20, Weapon = 20 } : new() { MaxHP = 10 };

        status.AddStatus(fighter);
        Assert.Equal((hitPoints, weapon), (fighter.Attributes.MaxHP, fighter.Attributes.Weapon));

        // The status has to take off the amount it once added, not work it out again. With
        // percentages, 170 - 20 gives 150, while 20 % of 170 would leave 136.
        fighter.Attributes.MaxHP += 50;     // something else happens meanwhile
        status.RemoveStatus(fighter);
        Assert.Equal((150, 1.5f, true, 4),
            (fighter.Attributes.MaxHP, fighter.Attributes.Weapon, fighter.Attributes.Ranged, fighter.Attributes.RecoverShield));
    }

    [Fact]
    public void The_confused_aim_at_their_own()
    {
        var battle = GroundCombatManager.Instance;
        var (confused, friend, fallen, foe) = (Make<FighterEnemy>(), Make<FighterEnemy>(), Make<FighterEnemy>(), Make<FighterEnemy>());
        (confused.CombatID, friend.CombatID, fallen.CombatID, foe.CombatID) = (1, 2, 3, 4);
        // The fallen one is given no HP and must not turn up among the targets, although it stands
        // in the list of allies.
        confused.StatusAttributes.HP = friend.StatusAttributes.HP = foe.StatusAttributes.HP = 10;
        var aimedAt = new SortedSet<int>();

        for (var turn = 0; turn < 50; turn++)
        {
            // Both lists are set anew each turn because the status changes them: afterwards the
            // foe stands where the allies were. Fifty turns give both valid targets, the confused
            // fighter and the friend, time to be drawn.
            battle.FightersAllies = [friend, fallen];
            battle.FightersEnemies = [foe];
            Run(confused, Make<ConfusionStatus>().ExecuteStatusBattle(confused));
            aimedAt.Add(battle.CurrentTargetID);
        }

        Assert.Equal([1, 2], aimedAt);
        Assert.Equal([foe], battle.FightersAllies);
    }

    [Fact]
    public void Whoever_cannot_catch_it_counts_as_having_resisted()
    {
        var boss = Make<FighterEnemy>();
        boss.Boss = true;
        var stun = Make<StunStatus>();
        stun.StatusID = "STUN";
        stun.RollAttriubtes = [BaseAttribute.BODY];

        // The roll has no return value; its outcome is left in PassRollTest once the steps are
        // over. No force is used, so a boss cannot catch the stun at all.
        Run(stun, stun.RollTestAttriubte(boss, stun, savingThrow: 1));

        Assert.True(stun.PassRollTest);
    }
}
