/// <summary>Something that a story does in the middle of a battle, after a number of turns. The battle waits until it may go on.</summary>
public sealed class GroundCombatAction(int turns, Action<object> action, object obj)
{
    public int Turns { get; set; } = turns;

    /// <summary>What is to be done, until it has been done.</summary>
    public Action<object>? Action { get; private set; } = action;

    public object Obj => obj;

    public bool ContinueBattle { get; set; } = true;

    public void StartAction()
    {
        var due = Action;
        (Action, ContinueBattle) = (null, false);       // first: the action may let the battle go on at once
        due?.Invoke(obj);
    }
}
