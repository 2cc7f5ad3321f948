using Engine.Content;
using Engine.Flow;
using Engine.Scene;

/// <summary>One thing that an item does. The same tag also writes its number into the item's description.</summary>
public abstract class ItemTagBase : Command
{
    /// <summary>An example level, for the summary that authors read.</summary>
    public int inspectorValue;

    /// <summary>The use that is going on; set whenever the block reaches the tag.</summary>
    protected ItemTagData Use { get; private set; } = null!;

    /// <summary>Fills this tag's placeholder with its value for an item of that level.</summary>
    public virtual void Description(int level, ref string description) { }

    /// <summary>Whether using the tag there would be worth the item.</summary>
    public virtual bool CanAct(bool inCombat) => true;

    /// <summary>Whether it would change anything for this hero, outside of a battle.</summary>
    public virtual bool Helps(Character hero) => CanAct(inCombat: false);

    protected override void OnEnter()
    {
        Setup();
        if (CanAct(Use.InCombat)) Act();
        Continue();
    }

    protected virtual void Act() { }

    protected void Setup()
    {
        var variables = GetFlowchart().Variables;
        var equip = variables.Has<bool>("equip") && variables.Get<bool>("equip");
        Use = new(variables.Get<int>("level"), equip, variables.Get<bool>("combat"), variables.Get<SceneObject>("target"));
    }

    protected static void Fill(ref string description, string placeholder, float value) =>
        description = description.Replace($"{{{placeholder}}}", value.ToString("0.##", Texts.Numbers));
}

/// <summary>One use of an item: how strong it is, and on whom. In a battle the target is a fighter, otherwise a hero.</summary>
public sealed record ItemTagData(int Level, bool Equip, bool InCombat, SceneObject? Target)
{
    public Character? Character => Target?.Get<Character>();
    public Fighter? Fighter => Target?.Get<Fighter>();

    /// <summary>What the target can hold. Only a companion has no hero behind it.</summary>
    public CombatAttributes Maximum => (Character ?? Fighter!.Character)?.Combat.TotalAttributes ?? Fighter!.Attributes;

    public int HP { get => Current.HP; set => Current.SetHP(Math.Clamp(value, 0, Maximum.MaxHP), Maximum.MaxHP); }
    public int SP { get => Current.SP; set => Current.SetSP(Math.Clamp(value, 0, Maximum.MaxSP), Maximum.MaxSP); }
    public int Shield { get => Current.Shield; set => Current.SetShield(Math.Clamp(value, 0, Maximum.MaxShield), Maximum.MaxShield); }

    StatusAttributes Current => Character?.StatusAttributes ?? Fighter!.StatusAttributes;
}
