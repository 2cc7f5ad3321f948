using Engine.Scene;
using Engine.Time;

namespace Orvane.GroundCombat;

/// <summary>One fighter's statuses: buffs and debuffs, and beside them the bonus of the row it stands in.</summary>
public sealed class FighterStatus(Fighter fighter) : Component
{
    internal const string FrontRowBonus = "Status/Row/Status-RowBonus-10PercentMoreDamage";
    internal const string BackRowBonus = "Status/Row/Status-RowBonus-20PercentLessThreat";

    public Fighter Fighter => fighter;

    /// <summary>The statuses in the order in which they were caught.</summary>
    public List<Status> Status { get; } = [];

    public Status? FormationStatus { get; private set; }

    public bool IsConfused =>
        HasStatus("Confusion") || (GroundCombatManager.Instance.IsConfusedTurn && fighter == GroundCombatManager.Instance.CurrentFighter);

    /// <summary>
    /// Puts a copy of a template on the fighter, and answers the copy.
    /// Nothing keeps a second one from joining the first.
    /// </summary>
    public Status AddStatus(Status status)
    {
        if (Status.Contains(status)) return status;
        var copy = status.Instantiate(fighter.GO);
        Status.Add(copy);
        copy.AddStatus(fighter);
        return copy;
    }

    /// <summary>Takes off the first one with the same id.</summary>
    public void RemoveStatus(Status? status)
    {
        if (status == null || GetStatus(status.StatusID) is not { } active) return;
        Status.Remove(active);
        TakeOff(active);
    }

    /// <summary>Letter case does not matter here.</summary>
    public bool HasStatus(string statusID) => Status.Exists(status => status.StatusID.Equals(statusID, StringComparison.OrdinalIgnoreCase));

    public Status? GetStatus(string statusID) => Status.Find(status => status.StatusID == statusID);

    /// <summary>Removes the statuses of one type, or with <see cref="StatusType.None"/> all of them. The bonus of the row stays.</summary>
    public void RemoveAllStatus(StatusType removeStatusType) =>
        RemoveWhere(status => removeStatusType == StatusType.None || status.StatusType == removeStatusType);

    /// <summary>A hit has landed. What ends by that is only marked, and lasts until the fighter has acted again.</summary>
    public void RemoveOnDamage()
    {
        foreach (var status in Status.Where(status => status.RemoveOnDamage)) status.MarkFroDelete = true;
    }

    public void RemoveStatusOnDamage() => RemoveWhere(status => status.MarkFroDelete);

    public void UpdateStatusAttributes()
    {
        foreach (var status in Status) status.UpdateAttributes(fighter);
    }

    /// <summary>At the start of the fighter's turn each status ends, is shaken off, or does its work and counts down.</summary>
    public IEnumerator<Wait> StatusCheck()
    {
        for (var i = 0; i < Status.Count;)
        {
            var status = Status[i];
            var isOver = status.CheckCondition(fighter);
            if (!isOver && status.StatusType == StatusType.Debuff)
            {
                yield return Wait.For(status.RollTestAttriubte(fighter, status, savingThrow: 1));
                isOver = status.PassRollTest;
            }
            if (!isOver)
            {
                if (!status.Passive) yield return Wait.For(status.ExecuteStatusBattle(fighter));
                if (fighter.IsDead) yield break;
                if (status.Turns > 0)
                {
                    status.Turns--;
                    isOver = status.Turns == 0;
                }
            }
            if (isOver && Status.Remove(status)) TakeOff(status);
            else if (Status.ElementAtOrDefault(i) == status) i++;
        }
    }

    /// <summary>Enemies in the back row get nothing.</summary>
    public void SetFormationStatus()
    {
        if (FormationStatus != null) TakeOff(FormationStatus);
        var path = fighter.Formation.IsFront() ? FrontRowBonus : fighter.FighterType == TypeFighter.ENEMY ? null : BackRowBonus;
        FormationStatus = path == null ? null : World.Get<Templates>().Instantiate(path, fighter.GO)?.Get<Status>();
        FormationStatus?.Turns = -1;
        FormationStatus?.AddStatus(fighter);
    }

    void RemoveWhere(Predicate<Status> isOver)
    {
        while (Status.Find(isOver) is { } status) RemoveStatus(status);
    }

    void TakeOff(Status status)
    {
        status.RemoveStatus(fighter);
        status.Owner.Destroy();
    }
}
