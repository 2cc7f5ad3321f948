/*
 * Takes things away from fighters without going through the damage path: part of a pool, the whole
 * shield, or statuses. ApplyCommand handles one living fighter per call and skips the work when
 * there is none, yet still waits a frame. Where targetCastCheck is set, CastCheck strikes out the
 * fighters that have nothing to lose, by the same choice of pool or status that ApplyCommand
 * makes, so the two must be changed together.
 */
using Engine.Content;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Drains shield, hit points or energy. It is no damage: nothing answers it, and it leaves 1 hit point.</summary>
public sealed class CommandSkillRemove : CommandSkillBase
{
    public enum TypeAttributeRemove { Shield, HP, SP }

    /// <summary>A percentage is one of what the fighter has left.</summary>
    public enum TypeRemove { Value, Percentage }

    public TypeAttributeRemove typeAttributeRemove = TypeAttributeRemove.HP;
    public TypeRemove typeRemove = TypeRemove.Percentage;
    public float value = 100;
    public bool targetCastCheck;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Living(index) is { } fighter)
        {
            // Kept from before the write, because the number shown is the difference to the pool
            // read again afterwards. If 40 HP would be drained to 0, the floor leaves 1 and the
            // text says 39, not 40.
            var before = Pool(fighter);
            var left = SkillRules.Drained(before, value, typeRemove == TypeRemove.Percentage);
            switch (typeAttributeRemove)
            {
                case TypeAttributeRemove.Shield: fighter.Shield = left; break;
                case TypeAttributeRemove.HP: fighter.HP = Math.Max(1, left); break;
                default: fighter.SP = left; break;
            }
            var colour = typeAttributeRemove == TypeAttributeRemove.HP ? Theme.Harm : Theme.ShieldHit;
            // Energy is drained without a number over the fighter.
            if (typeAttributeRemove != TypeAttributeRemove.SP) Battle.UI.TextFeeedback(before - Pool(fighter), colour, fighter);
        }
        yield return Wait.Frame;
    }

    public override void CastCheck(ref List<Fighter> fighters)
    {
        // Only a pool at exactly 0 rules a fighter out; with the check off the list stays as it
        // came.
        if (targetCastCheck) fighters.RemoveAll(fighter => Pool(fighter) == 0);
    }

    /// <summary>
    /// The placeholder is "remove" plus the enum name, such as "removeHP". Only the bare value is
    /// passed on, not whether it is a percentage.
    /// </summary>
    public override void Description(CombatAttributes attributes, int level, BaseAttribute baseAttribute, ref string description) =>
        Fill(ref description, "remove" + typeAttributeRemove, value);

    public override string GetSummary() =>
        $"{typeAttributeRemove} / {typeRemove} ({value}{(typeRemove == TypeRemove.Percentage ? "%" : "")})";

    public override SKColor GetButtonColor() => TagColours.Harm;

    /// <summary>
    /// Energy is the fallback here as well as in the switch of ApplyCommand, so a new kind of pool
    /// needs its own case in both, or it would drain energy.
    /// </summary>
    int Pool(Fighter fighter) => typeAttributeRemove switch
    {
        TypeAttributeRemove.Shield => fighter.Shield,
        TypeAttributeRemove.HP => fighter.HP,
        _ => fighter.SP,
    };
}

/// <summary>Empties the shield.</summary>
public sealed class CommandSkillRemoveShield : CommandSkillBase
{
    /// <summary>Told in the summary; the shield is removed in any case.</summary>
    public bool removeShield = true;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Living(index) is { } fighter) fighter.Shield = 0;
        yield return Wait.Frame;
    }

    public override string GetSummary() => "Remove Shield: " + removeShield;
    public override SKColor GetButtonColor() => TagColours.Gift;
}

/// <summary>Takes off one status or, when none is named, every status of a kind.</summary>
public sealed class CommandSkillRemoveStatus : CommandSkillBase
{
    public enum RemoveStatusType { All, Debuff, Buff }

    public RemoveStatusType statusType;
    [Id<StatusPaths>] public string status = "";
    public bool targetCastCheck;

    /// <summary>
    /// None stands for no restriction: HasUseFor then accepts a status of whatever type.
    /// </summary>
    StatusType Kind => statusType switch
    {
        RemoveStatusType.Debuff => StatusType.Debuff,
        RemoveStatusType.Buff => StatusType.Buff,
        _ => StatusType.None,
    };

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Living(index)?.FighterStatus is { } statuses)
        {
            // A named status wins over statusType, which counts only when the name yields no
            // template.
            if (Status.Template(status) is { } named) statuses.RemoveStatus(named);
            else statuses.RemoveAllStatus(Kind);
        }
        yield return Wait.Frame;
    }

    public override void CastCheck(ref List<Fighter> fighters)
    {
        if (targetCastCheck) fighters.RemoveAll(fighter => !HasUseFor(fighter));
    }

    public override string GetSummary() => statusType.ToString();
    public override SKColor GetButtonColor() => TagColours.Status;

    /// <summary>
    /// Mirrors the choice in ApplyCommand. With a name, only that status counts, so a fighter
    /// carrying nothing but others is struck out; without one, a single status of the right kind is
    /// enough. A fighter with no statuses fails either way.
    /// </summary>
    bool HasUseFor(Fighter fighter) => Status.Template(status) is { } named
        ? fighter.FighterStatus.HasStatus(named.StatusID)
        : fighter.FighterStatus.Status.Any(carried => Kind == StatusType.None || carried.StatusType == Kind);
}
