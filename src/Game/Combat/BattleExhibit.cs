/*
 * Stages battles for a gallery of shots. Each entry of Shots goes through Fight, which sets up a
 * campaign, a scene, up to four heroes and perhaps companions, starts the battle and leaves Hurry
 * running. Hurry speeds up the clock until the battle awaits an order, then calls the entry's own
 * action. Those actions work on the one running GroundCombatManager and rely on a fighter having
 * the turn, since Hit, Catch and Strike read CurrentFighter.
 */
using Engine.Time;
using Orvane.DevTools;
using static FormationTile;

namespace Orvane.GroundCombat;

/// <summary>Real battles, hurried to the first turn of a hero.</summary>
public sealed class BattleExhibit : Exhibit
{
    const int Level = 5, Haste = 30, FirstOfAll = 100;

    /// <summary>
    /// The order matters, for it becomes the order of FightersRight: index 1 is HOME_REMEDY, which
    /// stands right behind RAIDER. BACK_TOP is left empty behind MOVING_DAY.
    /// </summary>
    static readonly (string Id, FormationTile Tile)[] patrol =
    [
        ("RAIDER", FRONT_CENTER), ("HOME_REMEDY", BACK_CENTER), ("MOVING_DAY", FRONT_TOP),
        ("LEFTOVERS", FRONT_BOTTOM), ("APPOINTMENT", BACK_BOTTOM),
    ];

    /// <summary>
    /// Fills all six tiles, and gives Afflict one enemy for each of its six statuses.
    /// </summary>
    static readonly (string Id, FormationTile Tile)[] crowd =
    [
        ("IRONING", FRONT_TOP), ("SUMMONS", FRONT_CENTER), ("SOAKING_PAN", FRONT_BOTTOM),
        ("LAUNDRY", BACK_TOP), ("RESOLUTION", BACK_CENTER), ("OVERDUE_BOOK", BACK_BOTTOM),
    ];

    /// <summary>
    /// Look-ups such as FightersRight[0] stand inside the lambdas because the lists are filled by
    /// StartBattle, long after this list of shots is made.
    /// </summary>
    public override IEnumerable<Shot> Shots =>
    [
        Fight("attack", "Sand", patrol, () => PointAt(Battle.FightersRight[0].Sprite.Figure)),
        Fight("blow", "Sand", patrol, Strike),
        Fight("covered", "Swamp", patrol, () => PointAt(Battle.FightersRight[1].Sprite.Figure), first: 0),
        Fight("skill", "Kitchen", patrol, () => Press(Battle.UI.SkillsCommand[0])),
        Fight("aiming at neighbours", "Sand", crowd, () => Aim("SKILL-FLASH_GRENADE", Battle.FightersRight[1])),
        Fight("aiming at all friends", "Ice", patrol, () => Aim("SKILL-DOCTORS_ORDERS", Battle.FightersLeft[0])),
        Fight("formation", "Ice", patrol, () => Press(Battle.UI.StrategyCommand, Battle.UI.FormationCommand)),
        Fight("bag", "Sand", patrol, OpenBag),
        Fight("an item for all foes", "Sand", crowd, () =>
        {
            InventoryManager.Instance.PlayerInventory.Add(new("ITM-Pepper", 2));
            Battle.UI.ItemCommand.OnCommandClick();
            InventoryListManager.Instance.OnSelectItem("ITM-Pepper");
        }),
        Fight("flight", "Ice", patrol, () => Battle.CallLater(Battle.FleeCommand.FleeTest, .5f)),
        Fight("statuses", "PlayerShipCargo", crowd, () =>
        {
            Afflict();
            // Thumbs are looked up by combat id, not by place in the party: six enemies hold 0 to
            // 5, so the fourth hero is 9.
            PointAt(InitiativeBarManager.Instance.ThumbsRef[Battle.FightersLeft[3].CombatID]);
        }),
        Fight("pointing at statuses", "PlayerShipCargo", crowd, () =>
        {
            Afflict();
            PointAt(Battle.FightersLeft[3].Sprite.Figure);
        }),
        Fight("hits under statuses", "PlayerShipCargo", crowd, () =>
        {
            Afflict();
            Battle.CallLater(() =>
            {
                foreach (var fighter in Battle.Ground.Standing) Battle.UI.TextFeeedback(-26, Theme.Harm, fighter);
            }, 1);
        }),
        Fight("a monster speaks", "Ice", crowd, () => Say("(beep.)", "SOAKING_PAN")),
        Fight("a large monster speaks", "Ice", patrol, () => Say("Not for me. I've had tomorrow's.", "MOVING_DAY")),
        Fight("a trick", "Forest", crowd, () =>
        {
            Battle.UI.CloseCommandMenu();
            // The cast below starts at once; the status follows after .2 seconds and the number
            // after 1, though both are written first.
            Battle.CallLater(() => Status.Template("Status/Status-Burn")!.ShowApplied(Battle.FightersLeft[3], 2), .2f);
            Battle.CallLater(() => Battle.UI.TextFeeedback(58, Theme.Harm, Battle.FightersLeft[3]), 1);
            Battle.UI.ShowCast(Battle.FightersRight[0].Skills[0], Battle.FightersRight[0]);
        }),
        Fight("last boss", "Backlog", [("BACKLOG_1", FRONT_TOP), ("FILE", FRONT_CENTER), ("FILE", FRONT_BOTTOM)], Wound),
        Fight("last boss falls", "Feast", [("BACKLOG_1", FRONT_TOP), ("FILE", FRONT_CENTER), ("FILE", FRONT_BOTTOM), ("FILE", BACK_BOTTOM)],
            () => Battle.Run(Hit(Battle.FightersRight[0], 9999))) with { Seconds = 2.9 },
        Fight("half done", "Feast", [("BACKLOG_2", FRONT_CENTER)],
            () => Battle.Run(Hit(Battle.FightersRight[0], 9999))) with { Seconds = 1.5 },
        Fight("last stand", "Sand", patrol, FellAllHeroes, companions: ["PARTY-USHERIFF"]),
        Fight("twelve in a brawl", "Forest", crowd, () => Battle.Run(Brawl()), companions: ["PARTY-USHERIFF", "PARTY-BARREL"]),
    ];

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>
    /// The monster is named without its prefix, as in the two line-ups, and should be one of those
    /// on the field.
    /// </summary>
    static void Say(string line, string monster)
    {
        Battle.UI.CloseCommandMenu();
        ChatManager.Instance.ChatText(ChatTarget.BoxCenter, line, called: "ENEMY-" + monster);
        ChatManager.Instance.Writer.NextLine();
    }

    /// <summary>
    /// The parameter first is an index into the heroes, so it must be below their number;
    /// companions do not count.
    /// </summary>
    static Shot Fight(
        string name, string place, (string Id, FormationTile Tile)[] enemies, Action then, int first = 2, string[]? companions = null) =>
        new(name, () =>
        {
            GalleryCampaign.Begin("");
            ScenarioManager.Instance.ChangeScenario(place, doAnimatedTransition: false);
            GameManager.Instance.CalculateGlobalPlayerStats(newGame: true);
            foreach (var (hero, tile) in SampleHeroes.Regulars(Level).Zip([FRONT_TOP, BACK_BOTTOM, BACK_CENTER, FRONT_CENTER]))
            {
                hero.Formation = tile;
                CharacterManager.Instance.NewCharacter(hero);
            }
            // Assigned even when no companions are asked for, so that the list holds just those of
            // this shot. They bring the brawl to twelve: six enemies, four heroes and two
            // companions.
            GameManager.Instance.SlotData.PlayerData.PartyMember = [.. (companions ?? []).Select(id => new PartyMember { PartyID = id })];
            // Has to come before StartBattle, which rolls the initiative and sorts the turns.
            CharacterManager.Instance.MainCharacters[first]
                .ChangeExtraAttributes(new() { InitiativeMin = FirstOfAll, InitiativeMax = FirstOfAll }, 1);
            // Called directly, so the fades, the delay and the music of OnStartManager are left
            // out, and the perks are those of whatever recipe the manager already holds.
            Battle.StartBattle([.. enemies.Select(enemy => new EnemyRecipe("ENEMY-" + enemy.Id, Level, enemy.Tile))]);
            // Must follow StartBattle, whose ResetControls stops the sequences that are running.
            Battle.Run(Hurry(then));
        });

    /// <summary>
    /// With four heroes the fixed waits before the first menu add up to between 3.25 and 4.25
    /// seconds: .75, four times .25 to .5, then 1 and .5. The clock is set back before the action
    /// runs, so that its own delays keep their normal length.
    /// </summary>
    static IEnumerator<Wait> Hurry(Action then)
    {
        Battle.World.Clock.TimeScale = Haste;
        yield return Wait.Till(() => Battle.AwaitsOrder);
        Battle.World.Clock.TimeScale = 1;
        then();
    }

    /// <summary>
    /// Clicks the buttons in the order given, so a menu comes before what it contains, and then
    /// points at the last. At least one button is needed.
    /// </summary>
    static void Press(params CommandButtonUI[] buttons)
    {
        foreach (var button in buttons) button.OnCommandClick();
        Battle.CallLater(() => PointAt(buttons[^1]), .1f);
    }

    static void Aim(string skillID, Fighter target)
    {
        // Chosen before the command is given. SetupTurn clears the selected skill, so this works
        // once the turn has begun.
        Battle.SkillCommand.SelectedSkill = Skill.Template("TagSystem/Skills/" + skillID);
        Battle.Command(CombatCommand.SKILL);
        PointAt(target.Sprite.Figure);
    }

    static void OpenBag()
    {
        string[] things = ["ITM-Rat_Burger", "ITM-Unexplained_Device", "ITM-Coffee", "ITM-C4", "ITM-CleanUp", "ITM-Toast"];
        // The amounts rise with the place in the list: 1, 3, 5, 7, 9 and 11.
        foreach (var (i, itemID) in things.Index())
            InventoryManager.Instance.PlayerInventory.Add(new(itemID, 1 + 2 * i));
        Battle.UI.ItemCommand.OnCommandClick();
    }

    static void Afflict()
    {
        string[] names = ["Burn", "Poison", "Mark", "Stun", "Confusion", "DeadShort"];
        foreach (var (enemy, name) in Battle.FightersRight.Zip(names)) Catch(enemy, name);
        foreach (var name in (string[])["Focus", "Poison", "Blind"]) Catch(Battle.FightersLeft[3], name);
        // Leaves out the fourth hero, who has just caught Poison above; this counts on a party of
        // four without companions.
        foreach (var hero in Battle.FightersLeft.SkipLast(1)) Catch(hero, "Poison");
    }

    static void Catch(Fighter fighter, string name)
    {
        // The values below are set on the status that AddStatus returns, not on the template.
        var status = fighter.FighterStatus.AddStatus(Status.Template("Status/Status-" + name)!);
        status.ActingCharacter = Battle.CurrentFighter;
        status.TargetCharacter = fighter;
        status.Turns = 2;
    }

    static void Wound()
    {
        Battle.Run(Hit(Battle.FightersLeft[0], 999));
        // Starts a second after the first blow, whether or not that sequence has finished.
        Battle.CallLater(() => Battle.Run(Hit(Battle.FightersRight[0], 148, critical: true)), 1);
    }

    /// <summary>A hero's best blow, just as it lands.</summary>
    static void Strike()
    {
        // Held in a variable, so that the delayed strike belongs to this hero even if the turn has
        // passed on by then.
        var hero = Battle.CurrentFighter!;
        var enemy = Battle.FightersRight[1];
        Battle.UI.CloseCommandMenu();
        Battle.CallLater(() => hero.SpriteAnimation.StrikeAlong(hero.Strike, enemy.SpriteAnimation), .95f);
        Battle.CallLater(() => Battle.Run(Hit(enemy, 58, critical: true)), 1.5f);
    }

    /// <summary>
    /// FinishCommand releases the wait in Act. The battle then finds no hero standing and gives
    /// each living companion a turn through LastStand; without a companion it would end as lost.
    /// </summary>
    static void FellAllHeroes()
    {
        foreach (var hero in Battle.FightersLeft.OfType<FighterCharacter>())
        {
            hero.HP = 0;
            hero.SpriteAnimation.Death(true);
        }
        Battle.FinishCommand();
    }

    /// <summary>More than any real turn has: everybody is outlined, and blows and shots never end.</summary>
    static IEnumerator<Wait> Brawl()
    {
        var chance = Battle.World.Sparkle;
        foreach (var enemy in Battle.FightersRight) enemy.OnPointerEnter();
        while (true)
        {
            var (hero, enemy) = (chance.Pick(Battle.FightersLeft), chance.Pick(Battle.FightersRight));
            var (attacker, target) = chance.Percent(50) ? (hero, enemy) : (enemy, hero);
            attacker.SpriteAnimation.StrikeAlong(attacker.Strike, target.SpriteAnimation);
            yield return Wait.Seconds(.4f);
            // Filled up before each hit, so that the damage does not add up and fell somebody.
            target.HP = target.Attributes.MaxHP;
            Battle.Run(Hit(target, chance.Int(8, 20)));
        }
    }

    /// <summary>
    /// Damage and critical hit are fixed by the caller and not left to chance, so a shot shows the
    /// same figures each time. The attacker is whoever has the turn when this is called, even in
    /// the brawl, where somebody else may be seen striking.
    /// </summary>
    static IEnumerator<Wait> Hit(Fighter victim, int damage, bool critical = false) => Battle.AttackCommand.Damage(
        Battle.CurrentFighter!, damage, victim.CombatID, piercingDamage: false, chanceCritical: false, critical, doFighterEvent: false);
}
