using Engine.Audio;
using Engine.Content;
using Engine.Time;

namespace Orvane.GroundCombat;

/// <summary>The turn loop. It hands each turn to the player or to a fighter's behaviour, and waits until the command is finished.</summary>
public sealed partial class GroundCombatManager
{
    /// <summary>Which side has the turn; none while a companion acts.</summary>
    public enum Turn { NONE, PLAYER, ENEMY }

    /// <summary>The combat id of no fighter.</summary>
    public const int Nobody = -1;

    const float FirstTurnDelay = 1, PauseAfterTurn = .5f, PauseBeforeMenu = .5f;

    GroundCombatAction? currentAction;
    int currentFighterPosition;
    bool nextFighter, waitCommand;

    /// <summary>What stories want to do in this battle or, added before it, in the next one.</summary>
    public List<GroundCombatAction> CombatActions { get; } = [];

    public Turn CombatTurn { get; private set; }
    public int CurrentFighterID { get; set; } = Nobody;
    public int CurrentTargetID { get; set; } = Nobody;

    /// <summary>Friend and foe have changed places for this turn, even if the confusion has just run out.</summary>
    public bool IsConfusedTurn { get; set; }

    public Fighter? CurrentFighter => OnField(CurrentFighterID);
    public Fighter? CurrentTarget => OnField(CurrentTargetID);

    /// <summary>The side of the fighter whose turn it is, without that fighter; the fallen are among them.</summary>
    public List<Fighter> FightersAllies { get; set; } = [];
    public List<Fighter> FightersEnemies { get; set; } = [];

    /// <summary>How often the order of turns has begun in this battle.</summary>
    public int Round { get; private set; }

    /// <summary>The fighter with this combat id, unless it was cleared away.</summary>
    public Fighter? OnField(int combatID) => Fighters.GetValueOrDefault(combatID) is { Alive: true } fighter ? fighter : null;

    /// <summary>The action of the fighter whose turn it is has come to its end.</summary>
    public void FinishCommand() => (nextFighter, CombatTurn) = (true, Turn.NONE);

    /// <summary>Lets the battle go on after a story has had its say.</summary>
    public void ContinueAction() => currentAction?.ContinueBattle = true;

    /// <summary>Draws the target among the living, by threat; without a list among all opponents. With nobody alive it stays.</summary>
    public void FighterThreatTarget(List<Fighter>? candidates)
    {
        var living = (candidates ?? FightersEnemies).FindAll(fighter => fighter is { IsDead: false });
        if (living.Count == 0) return;
        var threats = living.ConvertAll(fighter => fighter.Attributes.Threat);
        CurrentTargetID = living[TurnRules.HolderOf(World.Dice.Int(0, threats.Sum(TurnRules.Tickets)), threats)].CombatID;
    }

    /// <summary>Lets a fighter act just before the acting one from now on, so that it waits as long as can be.</summary>
    /// <param name="fighterCast">Who has slowed it down; that makes no difference.</param>
    public IEnumerator<Wait> LastPositionAct(Fighter fighter, Fighter? fighterCast)
    {
        var slowed = turnOrder.IndexOf(fighter);
        if (slowed >= 0 && TurnRules.SlowDown(turnOrder, currentFighterPosition, slowed)) currentFighterPosition++;
        yield return Wait.Frame;
    }

    /// <summary>Gives a fighter the next turn. Nobody acts twice in a round: whoever has acted begins the next one.</summary>
    public void ActNext(Fighter fighter) =>
        TurnRules.BringForward(turnOrder, currentFighterPosition, turnOrder.IndexOf(fighter));

    void RollInitiative()
    {
        foreach (var fighter in turnOrder)
        {
            if (fighter.IsDead) fighter.Initiative = TurnRules.InitiativeOfTheDead;
            else fighter.RollInitiative();
        }
        OrderInitiative();
    }

    /// <summary>Equals stay in the order of their combat ids.</summary>
    void OrderInitiative()
    {
        var ordered = turnOrder.OrderBy(fighter => fighter.Initiative).ToArray();
        turnOrder.Clear();
        turnOrder.AddRange(ordered);
    }

    IEnumerator<Wait> Battle()
    {
        Round = 1;
        yield return Wait.Seconds(FirstTurnDelay);
        while (true)
        {
            yield return Wait.For(RunScriptedActions());
            waitCommand = false;
            var acting = turnOrder.ElementAtOrDefault(currentFighterPosition);
            var isStanding = acting is { IsDead: false };
            if (isStanding) yield return Wait.For(PlayTurn(acting!));
            if (!IsAHeroStanding) yield return Wait.For(LastStand());
            if (CheckEndBattle()) break;

            if (waitCommand) WaitCommand();
            else if (isStanding) yield return Wait.For(Bar.Transition(turnOrder));
            EndTurn();
            NextTurn();
            if (isStanding) yield return Wait.Seconds(PauseAfterTurn);      // nobody waits for the fallen
        }
        EndBattle();
    }

    IEnumerator<Wait> RunScriptedActions()
    {
        for (var i = 0; i < CombatActions.Count; i++)       // a story may add more
        {
            if (CombatActions[i] is not { Action: not null } action) continue;
            currentAction = action;
            action.Turns--;
            if (action.Turns > 0) continue;
            action.StartAction();
            yield return Wait.Till(() => action.ContinueBattle);
        }
    }

    IEnumerator<Wait> PlayTurn(Fighter fighter)
    {
        fighter.CanAct = true;
        SetupTurn(fighter);
        yield return Wait.For(Bar.Transition(turnOrder));

        if (!fighter.Waited)
        {
            fighter.RecoverShield();
            fighter.RecoverHP();
            fighter.RecoverSP();
        }
        fighter.Waited = false;
        Bar.UpdateTooltips();
        FighterThreatTarget(null);
        yield return Wait.For(fighter.FighterStatus.StatusCheck());
        Bar.UpdateTooltips();
        if (fighter.CanAct && !fighter.IsDead) yield return Wait.For(Act(fighter));
        if (!fighter.IsDead) fighter.FighterStatus.RemoveStatusOnDamage();
    }

    /// <summary>
    /// With all heroes down each companion has one more turn, at once. Left to fight on, one that heals faster than it
    /// is hurt would hold the battle for ever, with nobody who could flee.
    /// </summary>
    IEnumerator<Wait> LastStand()
    {
        foreach (var companion in FightersLeft.OfType<FighterNPC>())
        {
            if (companion.IsDead || IsASideDown || IsAHeroStanding) continue;
            EndTurn();
            currentFighterPosition = turnOrder.IndexOf(companion);
            DiceCombatControllerUI.Instance.CheckAttribute(companion, Theme.Ours, Texts.Get("GROUND_COMBAT-LAST_STAND"), buff: true);
            yield return Wait.Seconds(PauseAfterTurn);
            yield return Wait.For(PlayTurn(companion));
        }
    }

    IEnumerator<Wait> Act(Fighter fighter)
    {
        if (fighter.FighterType == TypeFighter.ENEMY) CombatTurn = Turn.ENEMY;
        if (fighter.FighterType == TypeFighter.PLAYER) yield return Wait.For(SetupPlayerTurn(fighter));
        foreach (var other in turnOrder.Where(other => other.Alive)) other.NewTurn();
        yield return Wait.For(fighter.Turn());
        if (isChoosing) Block = false;

        yield return Wait.Till(() => nextFighter && !AttackCommand.IsDealingDamage);
    }

    void SetupTurn(Fighter fighter)
    {
        CurrentFighterID = fighter.CombatID;
        CurrentTargetID = Nobody;
        nextFighter = isChoosing = IsConfusedTurn = false;
        (CombatTurn, Block) = (Turn.NONE, true);
        SkillCommand.SelectedSkill = null;
        FightersAllies.Clear();
        FightersEnemies.Clear();
        foreach (var other in turnOrder.Where(other => other.Alive))
        {
            var isAlly = other.FormationTileSide == fighter.FormationTileSide;
            other.TargetAlignment = isAlly ? TargetAlignment.Ally : TargetAlignment.Enemy;
            other.Selectable = true;
            if (other != fighter) (isAlly ? FightersAllies : FightersEnemies).Add(other);
        }
        FightersRight.RemoveAll(other => !other.Alive);
        fighter.SpriteAnimation.ResetEndTurn();
        Command(CombatCommand.NONE);
    }

    /// <summary>A confused hero is not asked.</summary>
    IEnumerator<Wait> SetupPlayerTurn(Fighter hero)
    {
        CombatTurn = Turn.PLAYER;
        Command(CombatCommand.ATTACK);
        hero.SpriteAnimation.Preaction();
        yield return Wait.Seconds(PauseBeforeMenu);

        World.Get<Sounds>().Play("Interface Combat Turn");
        ItemCommand.CheckButtonUI();
        if (hero.FighterStatus.IsConfused)
        {
            ExecuteCommand();
            yield break;
        }
        isChoosing = true;
        UI.PlayerTurn();
        CharacterUI.Instance.PlayerTurn(hero.Character!);
    }

    /// <summary>The enemies are looked at first: when both sides are down, the party has won.</summary>
    bool CheckEndBattle()
    {
        if (!IsASideDown && IsAHeroStanding) return false;
        Result.PlayerWin = FightersRight.TrueForAll(enemy => enemy.IsDead);
        if (!Result.PlayerWin) ReputationManager.Instance.UpdateReputation(GameFormulas.REPUTATION_COMBAT_LOST, showVisualUpdate: true);
        return true;
    }

    bool IsAHeroStanding => FightersLeft.Exists(fighter => fighter is FighterCharacter { IsDead: false });

    internal bool IsASideDown => FightersRight.TrueForAll(enemy => enemy.IsDead) || FightersLeft.TrueForAll(hero => hero.IsDead);

    /// <summary>The flag stays set when somebody else has moved up into this place of the order.</summary>
    void WaitCommand()
    {
        turnOrder[currentFighterPosition].Waited = true;
        waitCommand = TurnRules.Wait(turnOrder, currentFighterPosition,
            other => other is { FighterType: TypeFighter.ENEMY, IsDead: false });
    }

    void EndTurn()
    {
        SkillCommand.SelectedSkill = null;
        CurrentFighter?.EndTurn();
        foreach (var fighter in turnOrder.Where(fighter => fighter is { Alive: true, IsDead: true, FighterType: TypeFighter.ENEMY }))
            fighter.Remove();
        Bar.UpdateTooltips();
        UI.EndTurn();
    }

    void NextTurn()
    {
        if (!waitCommand) currentFighterPosition++;
        if (currentFighterPosition == turnOrder.Count) (currentFighterPosition, Round) = (0, Round + 1);
        Shortcuts.RemoveShortcuts();
    }
}
