namespace Orvane.GroundCombat;

/// <summary>Who acts when, and at whom.</summary>
public static class TurnRules
{
    /// <summary>Behind everything that the living can roll.</summary>
    public const int InitiativeOfTheDead = CombatAttributes.D_BASE + 1;

    /// <summary>A fighter's weight when a target is drawn: its threat, and at least 1.</summary>
    public static int Tickets(int threat) => Math.Max(1, threat);

    /// <summary>The index of the candidate who holds a ticket, counted from 0 through all candidates' tickets.</summary>
    public static int HolderOf(int ticket, IReadOnlyList<int> threats)
    {
        var index = 0;
        while (ticket >= Tickets(threats[index]))
        {
            ticket -= Tickets(threats[index]);
            index++;
        }
        return index;
    }

    /// <summary>
    /// Moves a waiting fighter to just behind the next living enemy. Answers whether somebody who has not acted yet has
    /// moved up into the place that it left.
    /// </summary>
    public static bool Wait<T>(List<T> order, int position, Predicate<T> isLivingEnemy)
    {
        var later = order.FindIndex(position, isLivingEnemy);
        var earlier = order.FindIndex(isLivingEnemy);
        var enemy = later >= 0 ? later : earlier;
        if (enemy < 0 || enemy == position) return false;

        var waiting = order[position];
        order.RemoveAt(position);
        order.Insert(enemy > position ? enemy : enemy + 1, waiting);
        return enemy > position;
    }

    /// <summary>Puts a fighter right behind the acting one or, if it has had its turn, first in the next round.</summary>
    public static void BringForward<T>(List<T> order, int acting, int next)
    {
        var fighter = order[next];
        order.RemoveAt(next);
        order.Insert(next > acting ? acting + 1 : 0, fighter);
    }

    /// <summary>
    /// Puts a slowed fighter just before the acting one, so that it comes last from now on. Answers whether the acting
    /// one was pushed one place back by that.
    /// </summary>
    public static bool SlowDown<T>(List<T> order, int acting, int slowed)
    {
        if (acting == slowed) return false;
        var fighter = order[slowed];
        order.RemoveAt(slowed);
        order.Insert(slowed > acting ? acting : acting - 1, fighter);
        return slowed > acting;
    }
}
