using static Orvane.SpaceBattle.SkillCommand;

namespace Orvane.SpaceBattle;

/// <summary>How an enemy ship makes up its mind. Hull and charge are shares from 0 to 1, rolls go from 1 to 100.</summary>
public static class EnemyShipRules
{
    /// <summary>High enough that only a ship with a D20 or more can ever pay it.</summary>
    public const int RepairCost = 20;

    public const int SkipChance = 10, DischargeChance = 30, MostFailures = 9;

    const float Sound = .7f, Battered = .35f;

    public static bool Has(SkillCommand command, int level) => level >= command switch
    {
        SkillCommand.Repair => 6,
        BuffAttack => 8,
        BuffDodge => 10,
        SpecialAttack => 12,
        _ => 0,
    };

    /// <summary>Its attacks and repairs are weaker than those of the party's ship.</summary>
    public static int Reduced(int value) => (int)(value * GameFormulas.SPACE_BATTLE_ENEMY_REDUCTION);

    public static bool MaySkip(float charge) => charge < .75f;

    public static bool WantsDischarge(int level, float partyCharge) => level >= 10 && partyCharge >= .9f;

    /// <summary>What it tries first.</summary>
    public static SkillCommand Pick(float hull, int roll)
    {
        SkillCommand[] wishes = hull switch
        {
            > Sound => [BaseAttack, BuffAttack, BuffDodge, SkillCommand.Repair, SpecialAttack],
            > Battered => [SkillCommand.Repair, BuffAttack, BaseAttack, SpecialAttack, BuffDodge],
            _ => [SpecialAttack, BuffDodge, SkillCommand.Repair, BuffAttack, BaseAttack],
        };
        return wishes[roll switch { <= 40 => 0, <= 64 => 1, <= 84 => 2, <= 94 => 3, _ => 4 }];
    }

    /// <summary>
    /// What it tries when an attempt has failed; with none it stops acting.
    /// Unlike in the pick, the bounds count upwards.
    /// </summary>
    public static SkillCommand Fallback(SkillCommand failed, float hull)
    {
        var (sound, battered, wrecked) = failed switch
        {
            BaseAttack => (BuffAttack, SpecialAttack, None),
            SkillCommand.Repair => (SpecialAttack, BuffAttack, BuffDodge),
            BuffAttack => (BuffDodge, BaseAttack, BaseAttack),
            BuffDodge => (SkillCommand.Repair, None, BuffAttack),
            _ => (None, SkillCommand.Repair, BuffDodge),
        };
        return hull >= Sound ? sound : hull >= Battered ? battered : wrecked;
    }

    public static bool WantsRepair(float hull) => hull <= .8f;

    public static bool WantsShield(float charge, float hull) => charge > .6f && hull < Sound;

    public static bool WantsDoomsday(float charge) => charge >= .8f;

    /// <summary>Too little for the doomsday device, but enough to fire in its place.</summary>
    public static bool SettlesForAttack(float charge) => charge >= .5f;

    public static bool WantsLastShot(int actions, float charge) => actions > 0 || charge >= .5f;
}
