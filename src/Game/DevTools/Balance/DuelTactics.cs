using Engine.Ui;

namespace Orvane.DevTools;

/// <summary>How a plain, sensible person fights a duel: with items, if there are any, unless it goes well anyway.</summary>
public static class DuelTactics
{
    /// <summary>About what missiles add to a volley, for each level of the ship.</summary>
    const float MissileGain = 2.5f;

    /// <summary>With its hull ahead by this share, a ship needs no items to win.</summary>
    const float ClearLead = .3f;

    /// <summary>A command that is worth its charge, or else the die or the end of the turn; none while there is nothing to press.</summary>
    public static ButtonBase? NextButton(SpaceshipPlayer ship)
    {
        var live = ship.Panel.Canvas.GetAllBelow<ButtonBase>().Where(button => button.Interactable).ToArray();
        var items = live.OfType<SpaceBattleItemButtonUI>().Where(item => IsTimeFor(item.ItemID, ship)).ToArray();
        return Array.Find(items, item => item.ItemID == ItemRules.Reroll)
            ?? (live.OfType<SpaceBattleCommandSkillButtonUI>().ToArray() is [_, ..] commands ? Choose(ship, commands) : null)
            ?? items.FirstOrDefault()
            ?? Array.Find(live, button => button is not (SpaceBattleCommandSkillButtonUI or SpaceBattleItemButtonUI));
    }

    /// <summary>With a clear lead nothing is used up. Else a poor roll is rolled again, and a charged enemy unplugged.</summary>
    static bool IsTimeFor(string item, SpaceshipPlayer player)
    {
        var (ours, theirs) = (player.Attributes, player.Target.Attributes);
        return ours.HP.CurrentPercent < theirs.HP.CurrentPercent + ClearLead && item switch
        {
            ItemRules.Reroll => ours.Charge.CurrentPercent < .35f,
            ItemRules.Discharge => theirs.Charge.CurrentPercent >= .5f,
            _ => true,
        };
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
