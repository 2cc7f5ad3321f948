/*
 * Stages duels for the gallery, from the first roll to a beaten enemy. Begin prepares a campaign,
 * puts the die, the items and the star system in place, opens the duel and returns the player's
 * ship. Acting builds on it for moments after the roll: it sets the charge, ends the roll by hand
 * and then runs the shot's own action on that ship.
 */
using Engine.Scene;
using Engine.Time;
using Orvane.DevTools;
using static Orvane.SpaceBattle.SpaceshipDice;

namespace Orvane.SpaceBattle;

/// <summary>The moments of a duel, every ship that can be met in one, and the sky of every star system.</summary>
public sealed class DuelExhibit : Exhibit
{
    /// <summary>
    /// The list is built anew at each read, but the duels sit inside lambdas, so reading the names
    /// opens none.
    /// </summary>
    public override IEnumerable<Shot> Shots =>
    [
        new("roll", () => Begin(D10, "Angler_D4", D8)),
        new("practice", () => Begin(D4, "GinormusHook", D4)),
        Acting("lesson", D4, "GinormusHook", D4, ship => ship.Panel.Teach(DuelStep.Fire), charge: 3),
        new("first duel", () => Begin(D4, "Ginormus", D4, items: false)),
        Acting("spending", D10, "Pirate", D6, ship => ship.Attributes.HP.Current /= 3),
        Acting("nothing left to pay", D6, "Moth_D4", D4, ship => Press(ship, SkillCommand.BuffAttack, SkillCommand.Repair), charge: 5),
        Acting("full fire", D20, "Pirate", D20, ship => ship.Run(KeepFiring(ship))),
        Acting("shield", D8, "Saw_D4", D8, ship => Press(ship, SkillCommand.BuffDodge)),
        Acting("doomsday", D12, "Vestro", D12, ship => Press(ship, SkillCommand.SpecialAttack), system: "SOL_SYSTEM"),
        new("their turn", () => Begin(D8, "Cocoon", D8, first: StartBattle.Enemy, system: "TELLMARK_SYSTEM")),
        new("swan", () => Begin(D6, "Swan_D4", D6, system: "OUTER_RIM")),
        Acting("ready for the tow", D20, "Flagship_D4", D20, ship => ship.Target.Attributes.HP.Current = 0) with { Seconds = 3.4 },
        new("snack break", () =>
        {
            Begin(D6, "Swan_D4", D6);
            SettingsManager.Instance.OpenSettingsMenu();
        }),
        .. pirateWaters.Select(water => new Shot(
            $"pirate {water.Die}", () => Begin(water.Die, "Pirate", water.Die, system: water.System + "_SYSTEM"))),
    ];

    /// <summary>
    /// Each entry becomes a shot with the same die on both sides: (D4, "KELVORN") gives "pirate D4"
    /// in KELVORN_SYSTEM.
    /// </summary>
    static readonly (SpaceshipDice Die, string System)[] pirateWaters =
        [(D4, "KELVORN"), (D12, "MALKORREN"), (D20, "MERRIDAN"), (D30, "OSSWIN"), (D100, "VARNHOLT")];

    static SpaceshipPlayer Begin(SpaceshipDice ours, string model, SpaceshipDice theirs,
        bool items = true, StartBattle first = default, string system = "ALPHA_SYSTEM")
    {
        GalleryCampaign.Begin("bridge");
        GameManager.Instance.SlotData.LocationData.CurrentSpaceModuleD = system;
        GalleryCampaign.Party();
        GameManager.Instance.SlotData.CampaignData.SpaceshipDice = ours;
        // The inventory is replaced, not added to, so items: false leaves it empty. It is filled
        // before the duel opens, as is the die.
        InventoryManager.Instance.PlayerInventory =
            items ? [new(ItemRules.Reroll, 2), new(ItemRules.Discharge, 1), new(ItemRules.BatteryPack, 12)] : [];
        GameStatusManager.Instance.UpdateAll();
        SpaceCombatManager.Open(new()
        {
            EnemySpaceshipPrefab = model,
            SpaceshiepEnemy = { PowerDice = theirs },
            SpaceshipStartBattle = first,
        });
        return SpaceCombatManager.Instance.PlayerSpaceship;
    }

    /// <summary>The die has been rolled, and that much charge waits to be spent.</summary>
    static Shot Acting(string name, SpaceshipDice ours, string model, SpaceshipDice theirs, Action<SpaceshipPlayer> act,
        int charge = 9, string system = "ALPHA_SYSTEM") =>
        new(name, () =>
        {
            var ship = Begin(ours, model, theirs, system: system);
            var die = ship.Panel.Owner.GetBelow<SpaceBattleDiceUI>()!;
            // Set before the signal is raised, so that its listeners already find this charge.
            ship.Attributes.Charge.Current = charge;
            // Raised by hand instead of waiting for the die to settle; the die is then switched
            // off, and act comes last.
            die.OnShowNumberAction.Raise();
            die.Owner.Active = false;
            act(ship);
        });

    static void Press(SpaceshipPlayer ship, params SkillCommand[] commands)
    {
        foreach (var command in commands) ship.Panel.OnCommandSkill.Raise(command);
    }

    /// <summary>More than any duel has: both ships fire without a pause, lasers against missiles, and neither sinks.</summary>
    static IEnumerator<Wait> KeepFiring(Spaceship ship)
    {
        ship.Run(ship.Target.OnCommandSkill(SkillCommand.BuffAttack));
        while (ship.IsFighting)
        {
            foreach (var side in (Spaceship[])[ship, ship.Target])
            {
                // Both hulls are set again before each shot, so damage can't add up: with a Max of
                // 20, the player's ship returns to 16 and its target to 8.
                side.Attributes.HP.Current = side.Attributes.HP.Max * (side == ship ? 4 : 2) / 5;
                // The player's ship fires on each pass, the target only in the first second of
                // every two. With passes at 0, 0.7, 1.4 and 2.1 seconds, the target skips the one
                // at 1.4.
                if (side == ship || World.Current.Clock.Time % 2 < 1) ship.Run(side.OnCommandSkill(SkillCommand.BaseAttack));
            }
            yield return Wait.Seconds(.7f);
        }
    }
}
