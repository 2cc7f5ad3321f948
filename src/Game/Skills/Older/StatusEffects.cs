/*
 * Holds the older tags that place, look for or remove statuses. Placing may involve a saving
 * throw, whose result arrives through a callback, so the coroutine must wait for the roll before
 * it reads the local flag. PlaceOn returns the status as placed, and it is this one, not the
 * authored one, that is executed when a status acts at once. Only StatusTag asks CanLandOn.
 */
using Engine.Time;

namespace Orvane.GroundCombat.Skills.Older;

/// <summary>Puts a status on the target, unless it resists or is immune.</summary>
public sealed class StatusTag : BaseEffect
{
    /// <summary>
    /// With no status set, the tag ends at once.
    /// </summary>
    public Status? status;
    public bool initialRollTest, instantEffect;
    public float savingThrow = 1;

    public override IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        if (status == null) yield break;
        var resisted = false;
        // Without the roll, resisted stays false and only CanLandOn can stop the status. With it,
        // the roll comes first, even for a target that CanLandOn then refuses.
        if (initialRollTest) yield return Wait.For(status.RollBeforeLanding(targetCharacter, savingThrow, result => resisted = result));
        if (resisted || !status.CanLandOn(targetCharacter, force: false)) yield break;
        var placed = status.PlaceOn(targetCharacter, actingCharacter);
        if (instantEffect) yield return Wait.For(placed.ExecuteStatusBattle(targetCharacter));
    }
}

/// <summary>Hurts a target that carries one of the statuses.</summary>
public sealed class DamageWithStatus : BaseEffect
{
    public List<Status> damagStatus = [];

    public override IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        // One match is enough, and several matches still hurt only once. An empty list never
        // matches.
        if (!damagStatus.Exists(status => targetCharacter.FighterStatus.HasStatus(status.StatusID))) yield break;
        yield return Hurt(actingCharacter, targetCharacter, Amount(actingCharacter, action));
        yield return ShortPause;
    }
}

/// <summary>One status brings on another.</summary>
public sealed class StatusWithStatus : BaseEffect
{
    public Status? checkingStatus, applyingStatus;

    public override IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        if (checkingStatus == null || !targetCharacter.FighterStatus.HasStatus(checkingStatus.StatusID)) yield break;
        // Placed without a roll. If applyingStatus is null, only the pause remains.
        applyingStatus?.PlaceOn(targetCharacter, actingCharacter);
        yield return ShortPause;
    }
}

public sealed class StatusRemoveTag : BaseEffect
{
    public List<Status> removeStatus = [];

    /// <summary>
    /// Walks the tag's own list, not the fighter's, so removing from the fighter does not disturb
    /// the loop.
    /// </summary>
    protected override void Apply(Fighter acting, Fighter target, CharacterAction action) =>
        removeStatus.ForEach(target.FighterStatus.RemoveStatus);
}

/// <summary>Several statuses, each with its own roll, and each acts at once.</summary>
public sealed class SyringeTag : BaseEffect
{
    public List<Status> syringeStatus = [];
    public float savingThrow = 1;

    public override IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        foreach (var status in syringeStatus)
        {
            // Declared inside the loop, so that one resisted status does not carry over to the
            // next.
            var resisted = false;
            yield return Wait.For(status.RollBeforeLanding(targetCharacter, savingThrow, result => resisted = result));
            // Skips just this status. A status listed twice is also skipped the second time if the
            // target still carries it.
            if (resisted || targetCharacter.FighterStatus.HasStatus(status.StatusID)) continue;
            yield return Wait.For(status.PlaceOn(targetCharacter, actingCharacter).ExecuteStatusBattle(targetCharacter));
        }
        yield return ShortPause;
    }
}

/// <summary>One status, drawn by chance, that acts at once.</summary>
public sealed class RandomStatusTag : BaseEffect
{
    public List<Status> randomStatuses = [];

    public override IEnumerator<Wait> Effect(Fighter actingCharacter, Fighter targetCharacter, CharacterAction action)
    {
        // There must be something to pick from. The status picked is then placed without a roll or
        // a check.
        if (randomStatuses.Count == 0) yield break;
        var placed = World.Dice.Pick(randomStatuses).PlaceOn(targetCharacter, actingCharacter);
        yield return Wait.For(placed.ExecuteStatusBattle(targetCharacter));
    }
}
