using Engine.Scene;
using Engine.Time;

namespace Orvane.SpaceBattle;

/// <summary>The other ship: a thicker hull, weaker guns, and a table that tells it what to try. It runs one command at a time.</summary>
public sealed class SpaceshipEnemy : Spaceship
{
    const float ThinkingSeconds = 1.6f, BetweenAttempts = .1f;

    /// <summary>The share of its hull as the current attempt was picked.</summary>
    float hpPercentage;

    bool acting;

    /// <summary>It can still take the party's charge, once in a duel.</summary>
    bool discharge;

    /// <summary>Successes in this turn, and failures since the last of them.</summary>
    int countAction, failCount;

    /// <summary>Its reasoning, for whoever reads the log.</summary>
    string log = "";

    int AttackCost => Commands.SkillCommandBaseAttack.CurrentValue;

    public override void StartBattle()
    {
        base.StartBattle();
        var (hull, repair) = (Attributes.HP, Attributes.Repair);
        hull.Max = (int)(hull.Max * World.Dice.Float(GameFormulas.SPACE_BATTLE_ENEMY_HP_MIN, GameFormulas.SPACE_BATTLE_ENEMY_HP_MAX));
        hull.Current = hull.Max;
        (repair.Min, repair.Max) = (EnemyShipRules.Reduced(repair.Min), EnemyShipRules.Reduced(repair.Max));
        Commands.Setup(DuelRules.AttackCost, EnemyShipRules.RepairCost, DuelRules.MissileCost);
        discharge = true;
    }

    public override void StartTurn()
    {
        base.StartTurn();
        foreach (var command in Commands.All) command.BlockCommand = !EnemyShipRules.Has(command.SkillCommand, Level);
        StopSequences();
        (countAction, failCount) = (0, 0);
        Run(Turn());
    }

    public override void EndBattle()
    {
        base.EndBattle();
        StopSequences();
    }

    protected override void OnCreate() => InitializeUI<SpaceshipUI>();

    protected override void OnChangeMinMaxValue(int min, int max) =>
        (Attributes.Damage.Min, Attributes.Damage.Max) = (EnemyShipRules.Reduced(min), EnemyShipRules.Reduced(max));

    IEnumerator<Wait> Turn()
    {
        log = "SPACESHIP ENEMY TURN\n";
        var skips = BeginTurn();
        Log.Info(log);
        yield return Wait.Seconds(ThinkingSeconds);

        while (acting)
        {
            hpPercentage = Attributes.HP.CurrentPercent;
            var roll = GameFormulas.RandomRange(1, 100);
            log = $"{new string('-', 36)}\nCharge: {Charge.Current}\nHP: {hpPercentage * 100}%\nRoll Action: {roll}%\n";
            if (Charge.Current < 1 || failCount > EnemyShipRules.MostFailures) acting = false;
            else yield return Wait.For(TryUse(EnemyShipRules.Pick(hpPercentage, roll)));
            Log.Info(log);
            yield return Wait.Seconds(BetweenAttempts);
        }

        if (!skips && EnemyShipRules.WantsLastShot(countAction, Charge.CurrentPercent) && Charge.Current >= AttackCost)
        {
            yield return Wait.For(OnCommandSkill(SkillCommand.BaseAttack));
            yield return Wait.Seconds(ThinkingSeconds);
        }
        else if (!skips && countAction == 0) ShowWaiting();
        EndTurn();
    }

    /// <summary>Takes its charge, and perhaps the party's. Answers whether that was the whole turn.</summary>
    bool BeginTurn()
    {
        var gain = GameFormulas.RandomRange(1, Level);
        Charge.Current += gain;
        SpaceshipScene.ShowCharging(gain);
        acting = false;
        if (Charge.Current == 0) return Skip("Charge equal 0 Skip Turn!");
        if (EnemyShipRules.MaySkip(Charge.CurrentPercent) && World.Dice.Percent(EnemyShipRules.SkipChance))
            return Skip("Roll Action < 10% Skip Turn!");

        acting = !discharge || !EnemyShipRules.WantsDischarge(Level, Target.Attributes.Charge.CurrentPercent);
        if (acting) return false;
        log += "Try Use Discharge!";
        if (!World.Dice.Percent(EnemyShipRules.DischargeChance)) return false;
        log += "Use Discharge!";
        discharge = false;
        Target.Discharge();
        return true;
    }

    bool Skip(string reason)
    {
        log += reason;
        ShowWaiting();
        return true;
    }

    void ShowWaiting() => SpaceshipScene.Say("SPACE_BATTLE-WAITS", Theme.SoftText);

    /// <summary>One attempt with its chain of fallbacks.</summary>
    IEnumerator<Wait> TryUse(SkillCommand attempt)
    {
        for (; attempt != SkillCommand.None; attempt = EnemyShipRules.Fallback(attempt, hpPercentage))
        {
            var isBlocked = Commands[attempt].BlockCommand;
            log += $"Try Use {LogName(attempt)}: {(isBlocked ? "Not Enable! " : "")}";
            if (!isBlocked && Plan(attempt) is [_, ..] plan)
            {
                var settled = plan[0] != attempt;
                log += settled ? " Use Base Attack!\n" : "SUCCESS!\n";
                countAction++;
                failCount = 0;
                foreach (var command in plan) yield return Wait.For(OnCommandSkill(command));
                acting = !settled;
                yield break;
            }
            log += "FAIL!\n";
            failCount++;
            if (attempt == SkillCommand.SpecialAttack && World.Dice.Int(0, 2) == 1) yield break;   // or the chain could go round for ever
        }
        acting = false;
    }

    /// <summary>The commands that an attempt comes to; none when it fails.</summary>
    SkillCommand[] Plan(SkillCommand attempt) => attempt switch
    {
        SkillCommand.BaseAttack => TryUseBaseAttack(),
        SkillCommand.Repair => TryUseRepair(),
        SkillCommand.BuffAttack => TryUseBuffAttack(),
        SkillCommand.BuffDodge => TryUseBuffDodge(),
        _ => TryUseSpecialAttack(),
    };

    SkillCommand[] TryUseBaseAttack() => Charge.Current >= AttackCost ? [SkillCommand.BaseAttack] : [];

    SkillCommand[] TryUseRepair() =>
        Charge.Current >= Commands.SkillCommandRepair.CurrentValue && EnemyShipRules.WantsRepair(hpPercentage) ? [SkillCommand.Repair] : [];

    /// <summary>It arms the missiles only if it can fire them, too.</summary>
    SkillCommand[] TryUseBuffAttack() => Charge.Current >= Commands.SkillCommandBuffAttack.CurrentValue + AttackCost
        ? [SkillCommand.BuffAttack, SkillCommand.BaseAttack]
        : [];

    SkillCommand[] TryUseBuffDodge() => EnemyShipRules.WantsShield(Charge.CurrentPercent, hpPercentage) ? [SkillCommand.BuffDodge] : [];

    /// <summary>With half its charge it fires in place of the doomsday device, whatever that costs.</summary>
    SkillCommand[] TryUseSpecialAttack() =>
        EnemyShipRules.WantsDoomsday(Charge.CurrentPercent) ? [SkillCommand.SpecialAttack]
        : EnemyShipRules.SettlesForAttack(Charge.CurrentPercent) ? [SkillCommand.BaseAttack]
        : [];

    static string LogName(SkillCommand command) => command switch
    {
        SkillCommand.BaseAttack => "Base Attack",
        SkillCommand.BuffAttack => "Buff Attack",
        SkillCommand.BuffDodge => "Buff Dodge",
        SkillCommand.SpecialAttack => "Special Attack",
        _ => "Repair",
    };
}
