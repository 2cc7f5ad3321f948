using Engine.Time;

namespace Orvane.SpaceBattle;

/// <summary>
/// A line that teaches one step of a duel. It is said when that step is the next thing to do, and stays until it is done;
/// no click reads it away. What the player has found out alone, or can't do any more, is left out.
/// </summary>
public sealed class CommandSkeinDuelLesson : CommandSkeinChat, IReleasesTheTable
{
    public DuelStep step;

    bool isSaid;

    public override bool IsSaid => isSaid;

    static SpaceshipPlayer Ship => SpaceCombatManager.Instance.PlayerSpaceship;

    protected override void OnEnter() => Run(Teach());

    IEnumerator<Wait> Teach()
    {
        while (Ship.MayLearn(step) && !Ship.IsTimeFor(step)) yield return Wait.Frame;
        if (Ship.IsTimeFor(step))
        {
            isSaid = true;
            Say();
            Ship.Panel.Teach(step);
            while (Ship.IsTimeFor(step)) yield return Wait.Frame;
            isSaid = false;
            Ship.Panel.Teach(null);
            StoryManager.Instance.Clean();
        }
        Continue();
    }

    public override string GetSummary() => $"{step}: \"{text}\"";
}
