using Engine.Content;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Puts a status on each affected fighter. One that is there already only gets its turns back.</summary>
public sealed class CommandSkillStatus : CommandSkillBase
{
    [Id<StatusPaths>] public string status = "";
    /// <summary>The target may resist before it lands.</summary>
    public bool initialRollTest;
    /// <summary>The status acts once, right away.</summary>
    public bool instantEffect;
    /// <summary>-1 never runs out.</summary>
    public int numberOfTurns = -1;
    public bool targetCastCheck;
    /// <summary>Whoever is immune is not aimed at.</summary>
    public bool skipsImmune;
    /// <summary>Lets stun and slow reach bosses and elites, unless there is a roll.</summary>
    public bool forceStatusEvenIfImmune;

    public Status? Template => Status.Template(status);

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Living(index) is not { } target || Template is not { } template) yield break;
        if (initialRollTest)
        {
            var resisted = false;
            yield return Wait.For(template.RollBeforeLanding(target, savingThrow: 1, result => resisted = result));
            if (resisted) yield break;
        }
        if (!template.CanLandOn(target, forceStatusEvenIfImmune))
        {
            template.ShowImmune(target);
            yield break;
        }
        if (!initialRollTest) template.ShowApplied(target, numberOfTurns);

        var placed = template.PlaceOn(target, Battle.CurrentFighter);
        placed.Turns = numberOfTurns;
        if (instantEffect) yield return Wait.For(placed.ExecuteStatusBattle(target));
    }

    /// <summary>A status that runs out can be refreshed; one that doesn't is of no use twice.</summary>
    public override void CastCheck(ref List<Fighter> fighters)
    {
        if (Template is not { } template) return;
        if (targetCastCheck && numberOfTurns == -1) fighters.RemoveAll(fighter => fighter.FighterStatus.HasStatus(template.StatusID));
        if (skipsImmune) fighters.RemoveAll(fighter => !template.CanLandOn(fighter, forceStatusEvenIfImmune));
    }

    public override void Description(CombatAttributes attributes, int level, BaseAttribute baseAttribute, ref string description)
    {
        if (Template is DamageStatus harmful) Fill(ref description, "statusDamage", harmful.Amount(attributes, level));
    }

    public override string GetSummary() => Path.GetFileName(status);
    public override SKColor GetButtonColor() => TagColours.Status;
}
