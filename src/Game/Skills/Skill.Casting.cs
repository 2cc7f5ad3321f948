using Engine.Audio;
using Engine.Time;

/// <summary>The three ways in which the block runs: as a cast, in answer to a fighter's event, and on equipping.</summary>
public sealed partial class Skill
{
    public const string EquipVariable = "equip", TargetVariable = "target";

    /// <summary>A passive skill takes this long for its answer, also when there is nothing for it to do.</summary>
    public const float AnswerSeconds = .5f;

    const float WindUp = 1;
    const string StartSound = "Skills Hit Start";

    List<Fighter?> fightersAffected = [];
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
        fightersAffected = [targetCharacter];
        FightersAffectedIndex = -1;
        BaseAttribute = BaseAttribute.POWER;
    }

    // ---------------------------------------------------------------- casting

    public void StartSkill()
    {
        SetupSkill();
        isCasting = true;
        Battle.UI.CloseCommandMenu();

        var caster = ActingCharacter!;
        var supports = TargetAlignment == TargetAlignment.Ally;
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

        // A skill without a flowchart is a plain attack, though never on a friend or on the fallen.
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
        if (eventType == GameEvents.GameEventType.OnAfterDeath && ActingCharacter is { IsDead: false }) yield break;    // up again already
        SetupSkill();
        if (Flowchart != null)
        {
            World.Get<Sounds>().Play(StartSound);
            yield return Wait.For(RunBlock());
        }
        yield return Wait.Seconds(AnswerSeconds);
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

    /// <summary>The fighters of a pattern as the running turn sees the sides, dead ones included.</summary>
    public static List<Fighter?> Reach(SkillFormation formation, Fighter? caster, Fighter? target)
    {
        var centre = formation.Alignment == TargetAlignment.Enemy ? target : caster;
        var large = Battle.FightersEnemies.Where(fighter => fighter.IsLarge)
            .Aggregate(FormationTile.NONE, (tiles, fighter) => tiles | fighter.Formation);
        var tiles = centre == null ? FormationTile.NONE : SkillRules.Tiles(formation.FightersAffect, centre.Formation, large);

        List<Fighter?> reached = formation.Self ? [centre] : [];
        if (formation.FightersAffect == SkillTargetType.Target && !reached.Contains(target)) reached.Add(target);
        reached.AddRange(SideOf(formation).Where(fighter => (fighter.Formation & tiles) != 0));
        return reached;
    }

    /// <summary>Goes through a cast without casting: each tag that changes something, and the fighters it would work on.</summary>
    public IEnumerable<(CommandSkillBase Tag, Fighter[] Affected)> DryRun(Fighter caster, Fighter target)
    {
        Fighter[] affected = [target];
        foreach (var tag in Tags)
        {
            if (tag is CommandSkillFormation pattern) affected = [.. Reach(pattern.skillFormation, caster, target).OfType<Fighter>()];
            else if (tag is CommandSkillIfStatus condition) affected = Array.FindAll(affected, condition.HoldsFor);
            else if (tag is not (CommandSkillBaseAttribute or CommandSkillFor or CommandSkillEffect or CommandSkillAudio))
                yield return (tag, affected);
        }
    }

    /// <summary>Whom a cast would reach on the side of its target.</summary>
    public IEnumerable<Fighter> WouldReach(Fighter caster, Fighter target) => DryRun(caster, target).SelectMany(step => step.Affected)
        .Where(fighter => fighter.FormationTileSide == target.FormationTileSide && fighter.IsDead == IsDead).Distinct();

    /// <summary>Replaces the affected fighters by those of a pattern.</summary>
    public void ChangeFormation(SkillFormation formation)
    {
        // Only in a cast: a passive that runs just before a revival must leave the fallen target alone.
        if (isCasting && targetCharacter is not { IsDead: false }) Battle.FighterThreatTarget(SideOf(formation));
        fightersAffected = Reach(formation, ActingCharacter, targetCharacter);
    }

    static List<Fighter> SideOf(SkillFormation formation) =>
        formation.Alignment == TargetAlignment.Enemy ? Battle.FightersEnemies : Battle.FightersAllies;
}
