using Engine.Content;
using Engine.Scene;
using Engine.Time;
using Orvane.GroundCombat;
using Orvane.UI;
using SkiaSharp;

namespace Orvane.CharacterStatus;

/// <summary>Whether one is glad to have it.</summary>
public enum StatusType { None, Buff, Debuff }

/// <summary>Something that clings to a fighter for a while. Each kind is a class of its own.</summary>
public class Status : Component
{
    int rollTestExtra;

    /// <summary>Such as "STUN". Letter case does not matter.</summary>
    public string StatusID { get; set; } = "";
    /// <summary>The name of one of the game's icons.</summary>
    public string Icon { get; set; } = "";
    /// <summary>The path of what can be seen on the fighter meanwhile.</summary>
    public string? StatusEffect { get; set; }
    public StatusType StatusType { get; set; }
    /// <summary>With which attributes it can be shaken off. Without any, it can't.</summary>
    public BaseAttribute[] RollAttriubtes { get; set; } = [];
    /// <summary>It does nothing in the carrier's turn.</summary>
    public bool Passive { get; set; }
    public bool RemoveOnDamage { get; set; }
    public bool DestoyOnEndBattle { get; set; }
    /// <summary>How many are left; -1 never runs out.</summary>
    public int Turns { get; set; } = -1;
    /// <summary>A hit has ended it; it is taken off as soon as there is time.</summary>
    public bool MarkFroDelete { get; set; }
    public Fighter? ActingCharacter { get; set; }
    public Fighter? TargetCharacter { get; set; }
    /// <summary>The last roll shook it off, or it could not be caught at all.</summary>
    public bool PassRollTest { get; set; }

    /// <summary>For display: by the first attribute, although the strongest one rolls.</summary>
    public float ChanceOfResist =>
        RollAttriubtes.Length == 0 || TargetCharacter == null ? 1
        : (TargetCharacter.Attributes.GetBaseAttribute(RollAttriubtes[0]) + rollTestExtra) / 20f;

    protected override void OnCreate()
    {
        if (StatusEffect != null) World.Get<Templates>().Instantiate(StatusEffect, Owner);
    }

    public Status Instantiate(Engine.Ui.Node parent) => parent.AddChild(new FieldNode()).Add(new Status { StatusID = StatusID });

    /// <summary>What it does in the carrier's turn.</summary>
    public virtual IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        Log.Warn("You need override ExecuteStatusBattle");
        yield return Wait.Frame;
    }

    public virtual void UpdateAttributes(Fighter fighter) { }

    /// <summary>Called once when it catches the fighter.</summary>
    public virtual void AddStatus(Fighter fighter) { }

    /// <summary>Called once before it lets go.</summary>
    public virtual void RemoveStatus(Fighter fighter) { }

    /// <summary>Whether it is over before the carrier's next turn.</summary>
    public virtual bool CheckCondition(Fighter fighter) => false;

    public bool CheckSkill(Fighter f, Status st, bool forceStatus) =>
        StatusRules.CanCatch(st.StatusID, f is FighterEnemy { IsLeader: true }, forceStatus);

    /// <summary>The fighter tries to shake the status off. Each failure makes the next try easier.</summary>
    public IEnumerator<Wait> RollTestAttriubte(Fighter fighter, Status status, float savingThrow)
    {
        PassRollTest = false;
        if (RollAttriubtes.Length > 0)
        {
            PassRollTest = IsImmune(fighter, status) || Resists(fighter, status, savingThrow);
            yield return Wait.Seconds(1);
        }
        yield return Wait.Frame;
    }

    /// <summary>Those who sit at the table can catch everything.</summary>
    bool IsImmune(Fighter fighter, Status status)
    {
        if (fighter.Character is { } character && CharacterManager.Instance.MainCharacters.Contains(character)) return false;
        if (CheckSkill(fighter, status, forceStatus: false)) return false;
        ShowImmune(fighter, status.StatusID);
        return true;
    }

    bool Resists(Fighter fighter, Status status, float savingThrow)
    {
        var attribute = StatusRules.Strongest(RollAttriubtes, fighter.Attributes);
        var die = GameFormulas.RandomRange(1, 20);
        var resisted = StatusRules.Resists(die, fighter.Attributes.GetBaseAttribute(attribute), savingThrow, rollTestExtra);
        if (!resisted) rollTestExtra++;
        Show(fighter, attribute.Colour(), Name(status.StatusID) + (resisted ? ": " + Texts.Get("GROUNDCOMBAT-RESISTED") : "!"));
        return resisted;
    }

    protected static void ShowImmune(Fighter fighter, string statusID) =>
        Show(fighter, Theme.FaintText, $"{Name(statusID)}: <color=gray>{Texts.Get("GROUNDCOMBAT-IMMUNE")}</color>");

    static void Show(Fighter fighter, SKColor colour, string message) =>
        DiceCombatControllerUI.Instance.CheckAttribute(fighter, colour, message, buff: false);

    static string Name(string statusID) => $"<color=red>{Texts.Get($"STATUS-{statusID.ToUpperInvariant()}-NAME")}</color>";
}
