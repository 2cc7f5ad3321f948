/*
 * Runs one side of a space duel, tying the ship's numbers to its scene and its panel. InitializeUI
 * has to run and SpaceshipScene has to be set before StartBattle, whose writes reach the panel
 * through signals. Turns then alternate, as EndTurn calls StartTurn on Target. Command sequences
 * spend charge, change either ship's Attributes and wait for the scene's volley. The other hull is
 * harmed only after that wait, and only while IsFighting holds.
 */
using Engine.Scene;
using Engine.Time;

namespace Orvane.SpaceBattle;

/// <summary>One side of a duel: it pays for the five commands and carries them out. Ending its turn begins the other's.</summary>
public abstract class Spaceship : Component
{
    /// <summary>
    /// The wind-up is both the time set on the clock and the wait before the volley, so the two
    /// stay in step.
    /// </summary>
    const float DoomsdayWindUp = 1.5f, DoomsdayRinging = 4;

    public SpaceshipAttributes Attributes { get; } = new();
    public Spaceship Target { get; set; } = null!;
    public SpaceshipScene SpaceshipScene { get; set; } = null!;
    public SpaceshipUI UI { get; private set; } = null!;
    public SpaceBattleCommandSkill Commands { get; } = new();

    /// <summary>Once the duel is decided, commands that are under way only finish their picture.</summary>
    public bool IsFighting { get; private set; }

    /// <summary>
    /// Also true before the first StartBattle, as the hull starts at 0.
    /// </summary>
    public bool IsDead => Attributes.HP.Current < 1;

    protected int Level => Attributes.SpaceshipPower;
    protected Charge Charge => Attributes.Charge;

    public virtual void StartBattle()
    {
        IsFighting = true;
        UI.OpenWindow();
        (UI.ShipName, UI.DiceLevel) = (SpaceshipScene.ShipName, Attributes.Dice);
        Attributes.SetupAttributes();
        UI.Setup(Charge.Current, Charge.Max);
    }

    /// <summary>Costs fall back, and missiles and shield boost end. Unspent charge stays.</summary>
    public virtual void StartTurn()
    {
        Commands.ResetToDefault();
        // Works the range out anew from the level, which drops the missiles' factor and lets
        // OnChangeMinMaxValue add the ship's own share again.
        Attributes.Damage.UpdateDamageMinMax(Level, 1, 0);
        Attributes.Evade.Current = GameFormulas.SPACE_BATTLE_EVADE_DEFAULT;
        SpaceshipScene.ResetAttributes();
    }

    public virtual void EndTurn() => Target.StartTurn();

    public virtual void EndBattle()
    {
        IsFighting = false;
        UI.CloseWindow();
    }

    /// <summary>Pays at once and does not ask whether the charge suffices: that is up to the caller.</summary>
    public IEnumerator<Wait> OnCommandSkill(SkillCommand command) => command switch
    {
        SkillCommand.Repair => CommandRepair(),
        SkillCommand.BaseAttack => CommandBaseAttack(),
        SkillCommand.BuffAttack => CommandBuffAttack(),
        SkillCommand.BuffDodge => CommandBuffDodge(),
        SkillCommand.SpecialAttack => CommandSpecialAttack(),
        _ => Enumerable.Empty<Wait>().GetEnumerator(),
    };

    /// <summary>The other side takes all its charge.</summary>
    public void Discharge()
    {
        Charge.Current = 0;
        SpaceshipScene.ShowDischarge();
    }

    /// <summary>Makes the ship's panel, which follows its numbers from then on.</summary>
    protected T InitializeUI<T>() where T : SpaceshipUI, new()
    {
        var panel = InterfaceManager.Instance.Install<T>(CanvasOrder.SPACESHIP_PANEL);
        UI = panel;
        Attributes.HP.OnChangeCurrentValue.Add(hull =>
        {
            panel.OnChangeCurrentHP(hull.Current, hull.Max);
            SpaceshipScene.ShowHull(Attributes.HP.CurrentPercent);
        });
        Charge.OnChangeCurrentValue.Add(charge => panel.OnChangeCurrentAP(charge.Current, charge.Max));
        Attributes.Evade.OnChangeCurrentValue.Add(panel.OnChangeCurrentEvade);
        Attributes.Damage.OnChangeMinMaxValue.Add(range =>
        {
            // Runs before the panel is told, because it may rewrite Damage.Min and Damage.Max. The
            // panel therefore reads those and not the range, which still holds the plain numbers.
            // Calling UpdateDamageMinMax from here would raise this signal again without end.
            OnChangeMinMaxValue(range.Min, range.Max);
            panel.OnChangeCurrentDamage(Attributes.Damage.Min, Attributes.Damage.Max);
        });
        return panel;
    }

    /// <summary>Turns the damage of a plain ship of its level into its own.</summary>
    protected abstract void OnChangeMinMaxValue(int min, int max);

    /// <summary>
    /// The charge stops at 0, so a cost of 3 paid from 2 leaves 0. The cost rises only afterwards:
    /// with an increment of 1, a command paid at 2 costs 3 next.
    /// </summary>
    protected virtual void UpdateChargeAndCommand(int chargeCost, SkillCommandConfig commandConfig)
    {
        Charge.Current -= chargeCost;
        commandConfig.UpdateValue();
    }

    /// <summary>
    /// An iterator, so nothing happens, not even the payment, until the sequence is first advanced.
    /// The hull then grows before the volley is shown.
    /// </summary>
    IEnumerator<Wait> CommandRepair()
    {
        Pay(Commands.SkillCommandRepair);
        MakeRepairs(1);
        yield return Wait.For(SpaceshipScene.ExecuteCommand());
    }

    IEnumerator<Wait> CommandBaseAttack()
    {
        Pay(Commands.SkillCommandBaseAttack);
        // Decided before the volley, since ExecuteCommand reads the target's ShieldBlock as it
        // starts and the shots must show the same outcome.
        var hits = DuelRules.Hits(World.Dice.Float(0, 1), Target.Attributes.Evade.Current);
        SpaceshipScene.BaseAttack();
        Target.SpaceshipScene.ShieldBlock = !hits;
        yield return Wait.For(SpaceshipScene.ExecuteCommand());
        if (!IsFighting) yield break;

        if (hits) Target.Take(Attributes.Damage.CalculeDamage());
        else Target.SpaceshipScene.Say("SPACE_BATTLE-EVADED", Theme.ShieldHit);
        yield return Wait.Frame;
    }

    IEnumerator<Wait> CommandBuffAttack()
    {
        SpaceshipScene.BuffAttack();
        Commands.SkillCommandBuffAttack.BlockCommand = true;
        Attributes.Damage.UpdateDamageMinMax(Level, GameFormulas.SPACE_BATTLE_BUFF_ATTACK, 0);
        Pay(Commands.SkillCommandBuffAttack);
        yield return Wait.Frame;
    }

    IEnumerator<Wait> CommandBuffDodge()
    {
        Commands.SkillCommandBuffDodge.BlockCommand = true;
        // Evade, repairs and payment all read the current charge, so the payment comes last. With
        // 9 charge there are 2 repairs.
        Attributes.Evade.Current += GameFormulas.SpaceshipBuffDodge(Charge.Current);
        var repairs = DuelRules.FreeRepairs(Charge.Current);
        SpaceshipScene.BuffShield();
        if (repairs > 0) MakeRepairs(repairs);
        // Passes the charge itself, because this command's CurrentValue is the marker -1, and Pay
        // would subtract that and add a point.
        UpdateChargeAndCommand(Charge.Current, Commands.SkillCommandBuffDodge);
        // Without repairs no repair volley was chosen, and ExecuteCommand would fire whatever was
        // set last.
        yield return repairs > 0 ? Wait.For(SpaceshipScene.ExecuteCommand()) : Wait.Frame;
    }

    /// <summary>The doomsday device can't be evaded.</summary>
    IEnumerator<Wait> CommandSpecialAttack()
    {
        // Kept because the payment empties the supply, while damage is worked out seconds later.
        var spent = Charge.Current;
        UpdateChargeAndCommand(spent, Commands.SkillCommandSpecialAttack);
        SpaceshipScene.WindClock(DoomsdayWindUp);
        yield return Wait.Seconds(DoomsdayWindUp);

        SpaceshipScene.SpecialAttack();
        yield return Wait.For(SpaceshipScene.ExecuteCommand());
        yield return Wait.Seconds(DoomsdayRinging);
        if (!IsFighting) yield break;

        var damage = GameFormulas.SpaceshipSpecialAttack(Level, spent);
        // Asked before Take, while the hull still shows whether this blow ends it.
        if (damage >= Target.Attributes.HP.Current && spent == Charge.Max) OnFullDoomsday();
        Target.SpaceshipScene.ShowBlast();
        Target.Take(damage);
        yield return Wait.Frame;
    }

    /// <summary>A fully charged doomsday device is about to end the duel.</summary>
    protected virtual void OnFullDoomsday() { }

    void Pay(SkillCommandConfig command) => UpdateChargeAndCommand(command.CurrentValue, command);

    /// <summary>
    /// Shows what was really gained, as the hull stops at its maximum: 5 points on a hull of 18 out
    /// of 20 show +2.
    /// </summary>
    void MakeRepairs(int count)
    {
        var before = Attributes.HP.Current;
        SpaceshipScene.Repair();
        for (var i = 0; i < count; i++) Attributes.HP.Current += Attributes.Repair.CalculeRepair();
        SpaceshipScene.ShowNumber(Attributes.HP.Current - before, Theme.Gain);
    }

    /// <summary>
    /// Shows the full damage even when less hull was left: 12 against 5 shows -12 and leaves 0.
    /// Reaching 0 raises OnDie before the number appears.
    /// </summary>
    void Take(int damage)
    {
        Attributes.HP.Current -= damage;
        SpaceshipScene.ShowNumber(-damage, Theme.Harm);
    }
}
