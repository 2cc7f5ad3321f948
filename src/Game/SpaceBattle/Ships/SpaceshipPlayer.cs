using Engine.Audio;

namespace Orvane.SpaceBattle;

/// <summary>What a beginner learns in a duel.</summary>
public enum DuelStep { Roll, Fire, Battery, EndTurn, Repair }

/// <summary>The party's ship. It is as strong as its crew, rolls for its charge, and does what is clicked on its panel.</summary>
public sealed class SpaceshipPlayer : Spaceship
{
    /// <summary>With less of its hull a ship looks as if it wanted repairs.</summary>
    const float Dented = .7f;

    int diceRoll;

    /// <summary>The charge before this turn's roll, to which a reroll goes back.</summary>
    int currentEnergy;

    public SpaceshipPlayerUI Panel { get; private set; } = null!;
    public bool RerollUsed { get; private set; }

    /// <summary>The party's turns in this duel, with the present one.</summary>
    public int Turn { get; private set; }

    static PerkStats Perks => GameManager.Instance.PerkStats;

    public override void StartBattle()
    {
        base.StartBattle();
        Attributes.HP.Max += DuelRules.HullBonus(Party(BaseAttribute.BODY));
        Attributes.HP.Current = Attributes.HP.Max;
        ResetEvade();
        (Attributes.Repair.Min, Attributes.Repair.Max) = DuelRules.PartyRepair(Level, Party(BaseAttribute.MIND));
        Panel.StartBattle();
        Panel.SetupDice(Attributes.Dice);
        foreach (var command in Commands.All) command.BlockCommand = !DuelRules.PartyHas(command.SkillCommand, Level);
        SetVisibleCommandSkill();
        Commands.Setup(DuelRules.AttackCost, DuelRules.RepairCost, DuelRules.MissileCost);
        UpdateFixSkillCommandValue();
        (RerollUsed, Turn) = (false, 0);
    }

    public override void StartTurn()
    {
        base.StartTurn();
        Turn++;
        ResetEvade();
        Panel.StartTurn();
        currentEnergy = Charge.Current;
        UpdateFixSkillCommandValue();
    }

    public override void EndTurn()
    {
        base.EndTurn();
        RerollUsed = false;
    }

    public override void EndBattle()
    {
        base.EndBattle();
        Panel.EndBattle();
    }

    /// <summary>Whether this is the next thing to do.</summary>
    public bool IsTimeFor(DuelStep step) => MayLearn(step) && step switch
    {
        DuelStep.Roll => Panel.Die.Interactable,
        DuelStep.Fire => Panel.ButtonOf(SkillCommand.BaseAttack)!.Interactable,
        DuelStep.Battery => Panel is { IsOutOfCharge: true, ItemBattery.Interactable: true },
        DuelStep.EndTurn => Panel.IsOutOfCharge,
        _ => Attributes.HP.CurrentPercent < Dented && Panel.ButtonOf(SkillCommand.Repair)!.Interactable,
    };

    /// <summary>Whether it is still to come in this duel. Whoever has rolled, or ended a turn, needs nobody to explain it.</summary>
    public bool MayLearn(DuelStep step) => IsFighting && step switch
    {
        DuelStep.Roll => Turn == 0 || Panel.Die.Interactable,
        DuelStep.Battery => Panel.ItemBattery.Active,
        DuelStep.EndTurn => Turn < 2,
        _ => true,
    };

    protected override void OnCreate()
    {
        Panel = InitializeUI<SpaceshipPlayerUI>();
        Panel.Ship = Attributes;
        Panel.OnCommandSkill.Add(DispatchCommand);
        Panel.OnClickItem.Add(OnClickItem);
        Panel.OnClickEndTurn.Add(EndTurn);
        Panel.OnClickDice.Add(OnClickDice);
        Panel.OnShowNumber.Add(OnShowNumber);
        foreach (var command in Commands.All) command.OnChangeCurrentValue.Add(cost => Panel.OnChagerCostUpdate(cost.Command, cost.Value));
    }

    protected override void OnChangeMinMaxValue(int min, int max)
    {
        var bonus = DuelRules.DamageBonus(Party(BaseAttribute.POWER));
        (Attributes.Damage.Min, Attributes.Damage.Max) = (min + bonus, max + bonus);
    }

    protected override void UpdateChargeAndCommand(int chargeCost, SkillCommandConfig commandConfig)
    {
        base.UpdateChargeAndCommand(chargeCost, commandConfig);
        UpdateSkillCommands(commandConfig);
    }

    protected override void OnFullDoomsday() => AchievementsManager.Instance.UpdateAchievementValue("doomsdaydevice", -1);

    static int Party(BaseAttribute attribute) => CharacterManager.Instance.GetCharactersTotalTypeAttribute(attribute);

    void ResetEvade() => Attributes.Evade.Current = DuelRules.PartyEvade(Party(BaseAttribute.SENSE), Perks.SpaceBattleShieldBonus);

    void SetVisibleCommandSkill()
    {
        foreach (var command in Commands.All) Panel.SetVisibleCommandSkill(command.SkillCommand, !command.BlockCommand);
    }

    /// <summary>The two commands that take all charge show it as their cost, and need at least 1.</summary>
    void UpdateFixSkillCommandValue() =>
        Commands.SkillCommandBuffDodge.CurrentValue = Commands.SkillCommandSpecialAttack.CurrentValue = Math.Max(1, Charge.Current);

    /// <summary>Lights up what can be paid. The missiles can't be armed twice in a row.</summary>
    void UpdateSkillCommands(SkillCommandConfig? justUsed)
    {
        UpdateFixSkillCommandValue();
        foreach (var command in Commands.All)
        {
            var justArmed = command == justUsed && command.SkillCommand == SkillCommand.BuffAttack;
            Panel.BlockCommandSkill(command.SkillCommand, justArmed || Charge.Current < command.CurrentValue);
        }
        Panel.Tooltip();
    }

    void OnClickDice()
    {
        diceRoll = DuelRules.ChargeRoll(Level, World.Dice.Float(0, 1)) + Perks.SpaceBattleEnergyBonus;
        Panel.RollDice(diceRoll);
    }

    void OnShowNumber()
    {
        Charge.Current += diceRoll;
        UpdateSkillCommands(null);
        diceRoll = 0;
        if (RerollUsed) Panel.ItemReroll.Interactable = false;
    }

    /// <summary>Nothing is locked meanwhile: the next command may begin while these shots still fly.</summary>
    void DispatchCommand(SkillCommand command) => Run(OnCommandSkill(command));

    void OnClickItem(SpaceBattleItemButtonUI item)
    {
        InventoryManager.Instance.RemoveItemFromInventory(item.ItemID);
        AnalyticsManager.SendAnalytics("spaceBattleItemUsed", new() { ["item"] = item.ItemID }, sendPlaytime: true);
        item.UpdateInfo();
        switch (item.ItemID)
        {
            case ItemRules.Reroll:
                Charge.Current = currentEnergy;
                UpdateFixSkillCommandValue();
                RerollUsed = true;
                Panel.StartTurn();
                break;
            case ItemRules.Discharge:
                Target.Discharge();
                break;
            case ItemRules.BatteryPack:
                World.Get<Sounds>().Play("Space Combat Battery");
                var gain = GameFormulas.ItemSpaceshipBatteryPack(Attributes.Dice);
                Charge.Current += gain;
                SpaceshipScene.ShowCharging(gain);
                UpdateSkillCommands(null);
                break;
        }
    }
}
