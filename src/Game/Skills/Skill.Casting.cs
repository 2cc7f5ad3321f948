using Engine.Audio;
using Engine.Time;
using Orvane;
using Orvane.CharacterSystem;
using Orvane.Core;
using Orvane.GroundCombat;
using Orvane.GroundCombat.Skills;

/// <summary>The three ways in which the block runs: as a cast, in answer to a fighter's event, and on equipping.</summary>
public sealed partial class Skill
{
    public const string EquipVariable = "equip", TargetVariable = "target";

    const float WindUp = 1, AfterTrigger = 0.5f;
    const string StartSound = "Skills Hit Start";

    readonly List<Fighter?> fightersAffected = [];
    Fighter? targetCharacter;
    bool isCasting;

    /// <summary>The fighter that the skill belongs to in this battle.</summary>
    public Fighter? ActingCharacter { get; private set; }

    /// <summary>Whom the tags work on. An entry may be absent or dead.</summary>
    public IReadOnlyList<Fighter?> FightersAffected => fightersAffected;

    /// <summary>The fighter that a loop has reached; -1 outside of a loop.</summary>
    public int FightersAffectedIndex { get; internal set; } = -1;

    /// <summary>The attribute that the running block rolls with.</summary>
    public BaseAttribute BaseAttribute { get; internal set; }

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>It only needs frames while it watches for the end of a cast.</summary>
    protected override void OnCreate() => Enabled = false;

    public void SetupFighter(Fighter fighter)
    {
        Stop();
        ActingCharacter = fighter;
        fighter.OnFighterEventCollection.Add(OnEventStart);
    }

    /// <summary>Breaks off whatever it is doing. A hero's skills outlive the battle, and must be ready for the next.</summary>
    public void Stop()
    {
        StopSequences();
        Owner.Get<Engine.Flow.Flowchart>()?.StopAllBlocks();
        Enabled = isCasting = false;
    }

    /// <summary>Pays, and starts afresh with the battle's current target.</summary>
    public void SetupSkill()
    {
        targetCharacter = Battle.CurrentTarget;
        if (!Battle.SkillCommand.FreeSkillCast) ActingCharacter!.SP -= SPCost;
        Battle.SkillCommand.FreeSkillCast = false;
        fightersAffected.Clear();
        fightersAffected.Add(targetCharacter);
        FightersAffectedIndex = -1;
        BaseAttribute = BaseAttribute.POWER;
    }

    // ---------------------------------------------------------------- casting

    public void StartSkill()
    {
        SetupSkill();
        isCasting = true;
        Battle.UI.CloseCommandMenu();

        var (caster, supports) = (ActingCharacter!, TargetAlignment == TargetAlignment.Ally);
        if (supports) caster.SpriteAnimation.SkillSupport(true);
        else caster.SpriteAnimation.SkillOffensive(true);
        if (caster is not FighterEnemy { Boss: true })
            BattleEffect.Show(supports ? BattleEffect.SupportCast : BattleEffect.OffensiveCast, caster);
        Run(WaitForSkill());
    }

    public IEnumerator<Wait> WaitForSkill()
    {
        yield return Wait.Seconds(WindUp);
        if (Flowchart is { } flowchart)
        {
            CheckAchievement();
            Enabled = true;
            World.Get<Sounds>().Play(StartSound);
            flowchart.ExecuteBlock(BlockName);
            yield break;
        }

        // A skill that says nothing is a plain attack, though never on a friend or on the fallen.
        LeavePose();
        if (targetCharacter is { IsDead: false, TargetAlignment: TargetAlignment.Enemy }) Battle.AttackCommand.ExecuteCommand();
        else Battle.FinishCommand();
    }

    public void CheckAchievement()
    {
        if (ArtifactSkill(SkillID) && SkillRules.ArtifactAchievement(SkillID) is { } achievement)
            AchievementsManager.Instance.UpdateAchievementValue(achievement, -1);
    }

    protected override void OnFrame()
    {
        if (Flowchart is not { HasExecutingBlocks: false } flowchart) return;
        Enabled = flowchart.Enabled = false;
        if (GameManager.Instance.ActiveManager is not GroundCombatManager) return;
        LeavePose();
        Battle.FinishCommand();
    }

    /// <summary>The caster is asked, not the current fighter: slowing somebody down has closed its turn already.</summary>
    void LeavePose()
    {
        isCasting = false;
        if (ActingCharacter is not { Alive: true } caster) return;
        caster.SpriteAnimation.SkillSupport(false);
        caster.SpriteAnimation.SkillOffensive(false);
    }

    // ---------------------------------------------------------------- passive skills

    /// <summary>A block that is running answers nothing, or one that raises its own event would wait for itself.</summary>
    public IEnumerator<Wait> OnEventStart(GameEvents.GameEventType eventType)
    {
        if (eventType != EventType || Flowchart is { HasExecutingBlocks: true }) yield break;
        SetupSkill();
        if (Flowchart != null)
        {
            World.Get<Sounds>().Play(StartSound);
            yield return Wait.For(RunBlock());
        }
        yield return Wait.Seconds(AfterTrigger);
    }

    /// <summary>Lets a skill that works by being equipped give its bonus, or take it back.</summary>
    public IEnumerator<Wait> EquipSkill(Character character, bool equip)
    {
        if (EventType != GameEvents.GameEventType.OnEquip || Flowchart is not { } flowchart) yield break;
        flowchart.Variables.Set(EquipVariable, equip);
        flowchart.Variables.Set(TargetVariable, character.Owner);
        yield return Wait.For(RunBlock());
    }

    IEnumerator<Wait> RunBlock()
    {
        var flowchart = Flowchart!;
        flowchart.ExecuteBlock(BlockName);
        while (flowchart.HasExecutingBlocks) yield return Wait.Frame;
    }

    // ---------------------------------------------------------------- whom it reaches

    /// <summary>Replaces the affected fighters by those of a pattern, dead ones included.</summary>
    public void ChangeFormation(SkillFormation formation)
    {
        var amongEnemies = formation.Alignment == TargetAlignment.Enemy;
        var centre = amongEnemies ? targetCharacter : ActingCharacter;
        var side = amongEnemies ? Battle.FightersEnemies : Battle.FightersAllies;

        // Only in a cast: a passive that runs just before a revival must leave the fallen target alone.
        if (isCasting && targetCharacter is not { IsDead: false } && side.Count > 0) Battle.FighterThreatTarget(side);

        var large = Battle.FightersEnemies.Where(fighter => fighter is FighterEnemy { Size: FighterEnemy.EnemySize.Large })
            .Aggregate(FormationTile.NONE, (tiles, fighter) => tiles | fighter.Formation);
        var reached = centre == null ? FormationTile.NONE : SkillRules.Tiles(formation.FightersAffect, centre.Formation, large);

        fightersAffected.Clear();
        if (formation.Self) fightersAffected.Add(centre);
        if (formation.FightersAffect == SkillTargetType.Target && !fightersAffected.Contains(targetCharacter))
            fightersAffected.Add(targetCharacter);
        fightersAffected.AddRange(side.Where(fighter => (fighter.Formation & reached) != 0));
    }
}
