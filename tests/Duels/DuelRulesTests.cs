/*
 * Pins the arithmetic of a duel without starting a game: what a ship gets from its die, how rolls
 * are spread, what the crew adds, how an enemy ship picks a command and when shots leave. The
 * tests call the rules directly with fixed draws and rolls, so no chance is involved.
 */
using static Orvane.SpaceBattle.SkillCommand;
using SkillCommand = Orvane.SpaceBattle.SkillCommand;

namespace Tests;

public sealed class DuelRulesTests
{
    /// <summary>
    /// Maximum charge is one and a half times the die for D4 and D10, 6 and 15. The same ratio
    /// would give a D100 150, but it stops at 30.
    /// </summary>
    [Theory]
    [InlineData(SpaceshipDice.D4, 6, 48, 12, 19, 9, 14)]
    [InlineData(SpaceshipDice.D10, 15, 300, 32, 48, 24, 36)]
    [InlineData(SpaceshipDice.D100, 30, 3000, 320, 480, 240, 360)]      // charge is capped
    public void A_ship_follows_from_its_die(SpaceshipDice die, int charge, int hull, int least, int most, int repairLeast, int repairMost)
    {
        var ship = new SpaceshipAttributes { Dice = die };
        ship.SetupAttributes();
        Assert.Equal((charge, hull, least, most), (ship.Charge.Max, ship.HP.Current, ship.Damage.Min, ship.Damage.Max));
        Assert.Equal((repairLeast, repairMost), (ship.Repair.Min, ship.Repair.Max));
    }

    [Fact]
    public void The_die_leans_to_its_high_end_and_never_passes_it()
    {
        // The 1001 draws run evenly from 0 to 1 with both ends included, so a draw of exactly 1
        // must still give 4 and not 5. Dividing a count by 10.01 turns it into a percentage.
        var rolls = Enumerable.Range(0, 1001).Select(draw => DuelRules.ChargeRoll(4, draw / 1000f)).CountBy(roll => roll).ToArray();
        Assert.Equal([1, 2, 3, 4], rolls.Select(roll => roll.Key));
        Assert.Equal([14, 17, 24, 45], rolls.Select(roll => (int)Math.Round(roll.Value / 10.01)));
    }

    [Fact]
    public void The_crew_adds_to_its_ship()
    {
        Assert.Equal((16, 24), DuelRules.PartyRepair(4, mind: 20));
        Assert.Equal(11, DuelRules.DamageBonus(power: 7));
        Assert.Equal(.375f, DuelRules.PartyEvade(sense: 30, shieldBonus: .25f), .0001f);
        // A roll equal to the evade value counts as a miss.
        Assert.False(DuelRules.Hits(roll: .8f, evade: .8f));
    }

    /// <summary>
    /// Rows sit on both sides of a bound where they can: at full hull a roll of 40 still attacks
    /// and 41 already buffs. The fallback depends on the hull as well as the pick, so BaseAttack
    /// falls back to BuffAttack at full hull, to SpecialAttack at half and to None at .2.
    /// </summary>
    [Theory]
    [InlineData(1, 40, BaseAttack, BuffAttack)]
    [InlineData(1, 41, BuffAttack, BuffDodge)]
    [InlineData(1, 95, SpecialAttack, None)]
    [InlineData(.7f, 40, SkillCommand.Repair, SpecialAttack)]       // on the bound the pick looks down, the fallback up
    [InlineData(.5f, 84, BaseAttack, SpecialAttack)]
    [InlineData(.5f, 100, BuffDodge, None)]
    [InlineData(.35f, 1, SpecialAttack, SkillCommand.Repair)]
    [InlineData(.2f, 64, BuffDodge, BuffAttack)]
    [InlineData(.2f, 85, BuffAttack, BaseAttack)]
    [InlineData(.2f, 95, BaseAttack, None)]
    public void An_enemy_ship_chooses_by_its_hull_and_a_roll(float hull, int roll, SkillCommand picked, SkillCommand fallback) =>
        Assert.Equal((picked, fallback), (EnemyShipRules.Pick(hull, roll), EnemyShipRules.Fallback(picked, hull)));

    [Fact]
    public void After_the_first_reload_every_shot_waits_for_one() => Assert.Equal([0, .1, .7, 1.3],
        new SpaceshipBulletAttributes { Ammo = 2, Cartridge = 2, Delay = .1f, ReloadTime = .5f }.ShotTimes()
            .Select(time => Math.Round(time, 3)));
}
