using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Orvane.CharacterStatus;

/// <summary>Only a debuff is rolled against in every turn.</summary>
public enum StatusType { None, Buff, Debuff }

/// <summary>A temporary effect on a fighter. Each kind is a class of its own.</summary>
public class Status : Component
{
    int rollTestExtra;

    /// <summary>Such as "STUN". Letter case does not matter.</summary>
    public string StatusID { get; set; } = "";
    /// <summary>A picture, shown over the carrier's head.</summary>
    [Id<PictureIds>] public string Icon { get; set; } = "";
    /// <summary>The path of what can be seen on the fighter meanwhile.</summary>
    [Id<BattleEffectPaths>] public string? StatusEffect { get; set; }
    public StatusType StatusType { get; set; }
    /// <summary>The attributes with which it can be shaken off. Without any, it can't.</summary>
    public BaseAttribute[] RollAttriubtes { get; set; } = [];
    /// <summary>It does nothing in the carrier's turn.</summary>
    public bool Passive { get; set; }
    public bool RemoveOnDamage { get; set; }
    public bool DestoyOnEndBattle { get; set; }
    /// <summary>How many are left; -1 never runs out.</summary>
    public int Turns { get; set; } = -1;
    /// <summary>A hit has ended it; the fighter's status list takes it off later.</summary>
    public bool MarkFroDelete { get; set; }
    public Fighter? ActingCharacter { get; set; }
    public Fighter? TargetCharacter { get; set; }
    /// <summary>The last roll resisted it, or the fighter is immune.</summary>
    public bool PassRollTest { get; set; }

    /// <summary>The template that it was made from.</summary>
    public string Path { get; internal set; } = "";

    /// <summary>For display: by the first attribute, although the strongest one rolls.</summary>
    public float ChanceOfResist =>
        RollAttriubtes.Length == 0 || TargetCharacter == null ? 1
        : (TargetCharacter.Attributes.GetBaseAttribute(RollAttriubtes[0]) + rollTestExtra) / 20f;

    string Name => $"<color=red>{Texts.Get($"STATUS-{StatusID.ToUpperInvariant()}-NAME")}</color>";

    /// <summary>The authored status at a path, such as "Status/Status-Stun"; none when there is no such file.</summary>
    public static Status? Template(string path) => World.Current.Get<Templates>().Read(path)?.Get<Status>();

    /// <summary>A fresh copy of its template.</summary>
    public Status Instantiate(SceneObject parent) => World.Get<Templates>().Instantiate(Path, parent)!.Get<Status>()!;

    /// <summary>The fighter's own copy: the one that it carries already, or a new one.</summary>
    public Status PlaceOn(Fighter target, Fighter? applier)
    {
        if (target.FighterStatus.GetStatus(StatusID) is { } carried)
        {
            carried.MarkFroDelete = false;      // the hit that came before ended the old one, not this
            return carried;
        }
        var placed = target.FighterStatus.AddStatus(this);
        (placed.ActingCharacter, placed.TargetCharacter) = (applier, target);
        return placed;
    }

    protected override void OnCreate()
    {
        if (StatusEffect != null) World.Get<Templates>().Instantiate(StatusEffect, Owner);
    }

    /// <summary>What it does in the carrier's turn.</summary>
    public virtual IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        Log.Warn("You need override ExecuteStatusBattle");
        yield return Wait.Frame;
    }

    public virtual void UpdateAttributes(Fighter fighter) { }

    /// <summary>Called once when it is placed on the fighter.</summary>
    public virtual void AddStatus(Fighter fighter) { }

    /// <summary>Called once before it is taken off.</summary>
    public virtual void RemoveStatus(Fighter fighter) { }

    /// <summary>Whether it is over before the carrier's next turn.</summary>
    public virtual bool CheckCondition(Fighter fighter) => false;

    public bool CheckSkill(Fighter f, Status st, bool forceStatus) =>
        StatusRules.CanCatch(st.StatusID, f is FighterEnemy { IsLeader: true }, forceStatus);

    /// <summary>Seated heroes are immune to nothing.</summary>
    public bool CanLandOn(Fighter fighter, bool force) =>
        fighter.Character is { } hero && CharacterManager.Instance.MainCharacters.Contains(hero) || CheckSkill(fighter, this, force);

    /// <summary>The carrier tries to shake the status off. Each failure makes the next try easier.</summary>
    public IEnumerator<Wait> RollTestAttriubte(Fighter fighter, Status status, float savingThrow)
    {
        PassRollTest = Roll(fighter, status, savingThrow, rollTestExtra);
        if (RollAttriubtes.Length > 0)
        {
            if (!PassRollTest) rollTestExtra++;
            yield return Wait.Seconds(1);
        }
        yield return Wait.Frame;
    }

    /// <summary>A roll against a template. It leaves no trace there: all battles share the template.</summary>
    public IEnumerator<Wait> RollBeforeLanding(Fighter fighter, float savingThrow, Action<bool> resisted)
    {
        resisted(Roll(fighter, this, savingThrow, earlierFailures: 0));
        if (RollAttriubtes.Length > 0) yield return Wait.Seconds(1);
    }

    public void ShowImmune(Fighter fighter) => Show(fighter, Theme.FaintText, Remark("GROUNDCOMBAT-IMMUNE"));

    /// <summary>Polish counts in three ways: 1 tura, 2 tury, 5 tur.</summary>
    public static string Duration(int turns) => $"{turns} " + Texts.Get(turns switch
    {
        < 2 => "GROUNDCOMBAT-INTERFACE-TURN",
        < 5 => "GROUNDCOMBAT-INTERFACE-TURNS",
        _ => "GROUNDCOMBAT-INTERFACE-TURNS_MANY",
    });

    public void ShowApplied(Fighter fighter, int turns)
    {
        if (StatusType == StatusType.Buff) Show(fighter, Theme.Choice, $"{Name}, {Duration(turns)}!", withoutDie: true);
        else Show(fighter, Theme.Harm, Remark("GROUNDCOMBAT-APPLIED"));
    }

    /// <summary>Rolls and shows the result. Whoever is immune counts as having resisted.</summary>
    bool Roll(Fighter fighter, Status status, float savingThrow, int earlierFailures)
    {
        if (RollAttriubtes.Length == 0) return false;
        if (!status.CanLandOn(fighter, force: false))
        {
            status.ShowImmune(fighter);
            return true;
        }
        var (attribute, value) = StatusRules.Strongest(RollAttriubtes, fighter.Attributes);
        var die = GameFormulas.RandomRange(1, 20);
        var resisted = StatusRules.Resists(die, value, savingThrow, earlierFailures);
        Show(fighter, attribute.BaseAttributeColor(), status.Name + (resisted ? ": " + Texts.Get("GROUNDCOMBAT-RESISTED") : "!"));
        return resisted;
    }

    string Remark(string key) => $"{Name}: <color=white>{Texts.Get(key)}</color>";

    static void Show(Fighter fighter, SKColor colour, string message, bool withoutDie = false) =>
        DiceCombatControllerUI.Instance.CheckAttribute(fighter, colour, message, buff: withoutDie);
}
