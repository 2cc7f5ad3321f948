using Engine.Ui;
using Orvane.SpaceBattle;

namespace Orvane.DevTools;

/// <summary>How a plain, sensible person fights a duel, without items.</summary>
public static class DuelTactics
{
    /// <summary>About what missiles add to a volley, for each level of the ship.</summary>
    const float MissileGain = 2.5f;

    /// <summary>A command that is worth its charge, or else the die or the end of the turn; none while there is nothing to press.</summary>
    public static ButtonBase? NextButton(SpaceshipPlayer ship)
    {
        var live = ship.Panel.Canvas.GetAllBelow<ButtonBase>().Where(button => button.Interactable).ToArray();
        return (live.OfType<SpaceBattleCommandSkillButtonUI>().ToArray() is [_, ..] commands ? Choose(ship, commands) : null)
            ?? Array.Find(live, button => button is not (SpaceBattleCommandSkillButtonUI or SpaceBattleItemButtonUI));
    }

    /// <summary>Mend a hull that is nearly gone, and else spend the charge on whatever does most.</summary>
    static SpaceBattleCommandSkillButtonUI? Choose(SpaceshipPlayer player, SpaceBattleCommandSkillButtonUI[] live)
    {
        var (ship, cost) = (player.Attributes, player.Commands.SkillCommandBaseAttack.CurrentValue);
        var charge = ship.Charge.Current;
        var volley = (ship.Damage.Min + ship.Damage.Max) / 2f * (1 - player.Target.Attributes.Evade.Current);
        var (level, isArmed) = (ship.SpaceshipPower, player.SpaceshipScene.HasMissilesArmed);
        return live.Where(button => Worth(button) > 0).MaxBy(Worth);

        float Worth(SpaceBattleCommandSkillButtonUI button) => button.Command switch
        {
            SkillCommand.Repair when ship.HP.CurrentPercent < .25f && button.ActionPoints == DuelRules.RepairCost => float.MaxValue,
            SkillCommand.BaseAttack => Volleys(charge) * volley,
            SkillCommand.BuffAttack when !isArmed => Volleys(charge - button.ActionPoints) * (volley + MissileGain * level),
            SkillCommand.SpecialAttack => DuelRules.DoomsdayPerCharge(level) * charge,
            _ => 0,
        };

        int Volleys(int left) => Enumerable.Range(cost, left).TakeWhile(price => (left -= price) >= 0).Count();
    }
}
