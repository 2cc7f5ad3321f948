/*
 * Carries an adventurer's state over to another by reflection. The constructor and GiveTo run the
 * same Walk, which names each field by its path from the adventurer, so both object graphs need
 * the same shape: a path met only when giving throws KeyNotFoundException. Collections are copied
 * both ways, so later play doesn't change what is remembered.
 */
using System.Collections;
using System.Reflection;

namespace Orvane.DevTools.Autoplay;

/// <summary>What an adventurer has done and means to do, so that another one can go on from the same moment of another game.</summary>
sealed class Memories
{
    /// <summary>The chance of each is its own, and the rest belongs to the running game.</summary>
    static readonly Type[] forgotten =
        [typeof(HeadlessGame), typeof(Hands), typeof(Player), typeof(Habits), typeof(SensiblePlayer), typeof(TradePlay)];

    readonly Dictionary<string, object?> remembered = [];

    public Memories(Adventurer adventurer)
    {
        // Moves scenes that are over into the visits before copying, since Continue drops what is
        // still unfinished.
        adventurer.Fate.Settle();
        Walk(adventurer, (owner, field, path) => remembered[path] = Copy(field.GetValue(owner)));
    }

    /// <summary>
    /// Continue comes last, so that restored fields can't undo its changes.
    /// </summary>
    public void GiveTo(Adventurer adventurer)
    {
        Walk(adventurer, (owner, field, path) => field.SetValue(owner, Copy(remembered[path])));
        adventurer.Fate.Continue();
    }

    static void Walk(object owner, Action<object, FieldInfo, string> visit, string path = "", HashSet<object>? seen = null)
    {
        // By reference, because equal records are still separate objects; this also ends cycles.
        seen ??= new(ReferenceEqualityComparer.Instance);
        if (!seen.Add(owner)) return;
        if (owner is Array parts)
        {
            foreach (var (index, part) in parts.Cast<object>().Index()) Walk(part, visit, $"{path}[{index}]", seen);
            return;
        }
        foreach (var field in owner.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            var (type, place) = (field.FieldType, $"{path}.{field.Name}");
            if (forgotten.Contains(type) || type.IsAssignableTo(typeof(Delegate))) continue;
            // These are taken whole. Otherwise only this namespace's types are entered, including
            // arrays of them, whose elements get paths like "[0]".
            if (type.IsValueType || type == typeof(string) || type == typeof(string[]) || type == typeof(FightRecord)
                || (type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable))))
                visit(owner, field, place);
            else if (field.GetValue(owner) is { } part && (type.Namespace == typeof(Adventurer).Namespace)) Walk(part, visit, place, seen);
        }
    }

    /// <summary>
    /// Shallow except for episodes: other elements stay shared.
    /// </summary>
    static object? Copy(object? value) => value switch
    {
        List<EpisodeRecord> episodes => episodes.ConvertAll(episode => episode.Copy()),
        IEnumerable and not (string or Array) => Activator.CreateInstance(value.GetType(), value),
        _ => value,
    };
}
