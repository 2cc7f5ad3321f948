using Engine.Content;
using Engine.Scene;
using Engine.Time;

namespace Orvane.GroundCombat;

/// <summary>Who decides for a fighter, and on whose side: a player's hero, an enemy, or a companion.</summary>
public enum TypeFighter { NONE, PLAYER, ENEMY, NPC }

/// <summary>Somebody who takes part in a ground battle: values, skills and turns. What is seen of it stands in the other file.</summary>
public abstract partial class Fighter : Component
{
    const float SecondsBeforeActing = .3f;

    /// <summary>Its number in this battle.</summary>
    public int CombatID { get; set; }

    /// <summary>The id of an enemy or a companion; it is the key of the name, too.</summary>
    public string ID { get; set; } = "";
    public int Level { get; set; } = 1;
    public TypeFighter FighterType { get; set; }
    public FormationTileSide FormationTileSide { get; set; }

    /// <summary>Friend or foe of whoever has the turn.</summary>
    public TargetAlignment TargetAlignment { get; set; }

    /// <summary>The hero it stands for, if it is one.</summary>
    public Character? Character { get; set; }
    public PartyMember? PartyMember { get; set; }

    /// <summary>The tile it stands on. For a hero or a companion this is the one in the save.</summary>
    public FormationTile Formation
    {
        get => Character?.Formation ?? PartyMember?.Formation ?? field;
        set
        {
            field = value;
            Character?.Formation = value;
            PartyMember?.Formation = value;
        }
    }

    public CombatAttributes Attributes { get; set; } = new();

    /// <summary>A hero's are the hero's own, so that wounds outlast the battle.</summary>
    public StatusAttributes StatusAttributes { get; set; } = new();

    public int HP { get => StatusAttributes.HP; set => StatusAttributes.SetHP(value, Attributes.MaxHP); }
    public int SP { get => StatusAttributes.SP; set => StatusAttributes.SetSP(value, Attributes.MaxSP); }
    public int Shield { get => StatusAttributes.Shield; set => StatusAttributes.SetShield(value, Attributes.MaxShield); }
    public (int HP, int MaxHP) Health => (HP, Attributes.MaxHP);
    public bool IsDead => HP < 1;

    public int Rage { get; set; }
    /// <summary>It fills both tiles of its line. Only enemies can be.</summary>
    public virtual bool IsLarge => false;

    /// <summary>The lowest acts first.</summary>
    public int Initiative { get; set; }

    /// <summary>False when something keeps it from using its turn.</summary>
    public bool CanAct { get; set; } = true;

    /// <summary>It has put its turn off, and gets no second recovery for that.</summary>
    public bool Waited { get; set; }
    public bool TeamWork { get; set; }
    public bool IsActing { get; private set; }

    /// <summary>It stands on the formation screen, not in a battle.</summary>
    public bool FormationOnly { get; set; }

    /// <summary>Until an enemy or a companion is set up, these are the templates: they can be read, but not cast.</summary>
    public Skill[] Skills { get; set; } = [];

    /// <summary>All skills that answer this fighter's events.</summary>
    protected virtual IEnumerable<Skill> BoundSkills => Skills;

    /// <summary>How an enemy or a companion decides; null for heroes.</summary>
    public FighterBehaviour? Behaviour { get; set; }
    public FighterStatus FighterStatus { get; private set; } = null!;

    public List<OnFighterEventDelegate> OnFighterEventCollection { get; } = [];

    /// <summary>The name in the player's language.</summary>
    public string DisplayName => Character?.Base.CharacterName ?? Texts.Get(ID);

    /// <summary>The skill templates of which an enemy or a companion gets copies.</summary>
    internal IReadOnlyList<string> SkillPaths { get; init; } = [];

    protected static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>Sets up enemies and companions. The bonus of the row is left to the caller, who may still change the values.</summary>
    public void Setup(int combatID, FormationTile formation, FormationTileSide side)
    {
        CombatID = combatID;
        Formation = formation;
        FormationTileSide = side;
        Rage = 0;
        InstantiateFighterUI(showsBars: true);
        Skills = [.. SkillPaths.Select(path => World.Get<Templates>().Instantiate(path, Owner)?.Get<Skill>()).OfType<Skill>()];
        foreach (var skill in Skills) skill.SetupFighter(this);
        NewFighter();
    }

    public virtual void NewFighter() => UpdateAttributes();

    /// <summary>Counts all values anew and fills the fighter up: nothing for the middle of a battle.</summary>
    public virtual void UpdateAttributes()
    {
        CharacterRules.Derive(Attributes, Level, Attributes.Weapon, Attributes.Armor);
        (HP, SP, Shield) = (Attributes.MaxHP, Attributes.MaxSP, Attributes.MaxShield);
    }

    /// <summary>It stands on that tile or, being large, reaches onto it.</summary>
    public bool Fills(FormationTile tile) => Formation == tile || (IsLarge && Formation.OtherRow() == tile);

    public void RollInitiative() => Initiative = Attributes.RollInitiative();

    public void RecoverShield()
    {
        Attributes.NextRecoverShield();
        if (!IsDead) Shield += Attributes.RecoverShield;
    }

    public void RecoverHP()
    {
        if (!IsDead) HP += Attributes.RecoverHP;
    }

    public void RecoverSP()
    {
        if (!IsDead) SP += Attributes.RecoverSP;
    }

    /// <summary>Brings a fallen fighter back into the order of turns, with half its hit points and no shield.</summary>
    public IEnumerator<Wait> Revive() => Revive((int)MathF.Ceiling(Attributes.MaxHP * .5f));

    public IEnumerator<Wait> Revive(int hitPoints)
    {
        if (!IsDead) yield break;
        HP = hitPoints;
        Shield = 0;
        SpriteAnimation.Death(false);
        SetActiveStatusBar(true);
        yield return Wait.For(InitiativeBarManager.Instance.AddFighter(this, -1));
    }

    /// <summary>Lets every handler answer, one after the other. Poison outlives whoever brought it; then nobody answers.</summary>
    public IEnumerator<Wait> OnFighterEvent(GameEvents.GameEventType fighterEvent)
    {
        for (var i = 0; Alive && i < OnFighterEventCollection.Count; i++) yield return Wait.For(OnFighterEventCollection[i](fighterEvent));
    }

    /// <summary>How long its passive skills will take to answer these events.</summary>
    public float SecondsToAnswer(params ReadOnlySpan<GameEvents.GameEventType> events)
    {
        var seconds = 0f;
        foreach (var skill in BoundSkills)
            if (events.Contains(skill.EventType)) seconds += Skill.AnswerSeconds;
        return seconds;
    }

    /// <summary>Anybody's turn has begun.</summary>
    public void NewTurn() => Outline.EnableOutline = Battle.CurrentFighter != null;

    /// <summary>Its own turn begins. Whoever is no hero then decides by itself.</summary>
    public IEnumerator<Wait> Turn()
    {
        IsActing = true;
        if (FighterType != TypeFighter.ENEMY && !FighterStatus.IsConfused) SpriteAnimation.Preaction();
        fighterUI?.StartTurnActing();
        yield return Wait.Seconds(SecondsBeforeActing);

        if (FormationOnly || FighterType == TypeFighter.PLAYER) yield break;
        if (Behaviour != null) Behaviour.Behaviour(this);
        else Battle.FinishCommand();
    }

    public virtual void EndTurn()
    {
        IsActing = false;
        fighterUI?.EndTurnActing();
        if (FighterType == TypeFighter.ENEMY || TeamWork) return;
        SpriteAnimation.ResetPreaction();
        SpriteAnimation.EndTurn();
        SpriteAnimation.TeamWork(false);
    }

    /// <summary>Takes the fighter off the field for good. Its values can still be read.</summary>
    public virtual void Remove()
    {
        fighterUI?.Destroy();
        Owner.Destroy();
    }

    protected override void OnCreate()
    {
        Outline = Owner.Add(new FighterOutline(Sprite));
        FighterStatus = Owner.Add(new FighterStatus(this));
    }
}
