using Engine.Content;
using Engine.Drawing;
using Engine.Flow;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

/// <summary>
/// Something that a fighter can do, or that happens by itself. What it does is the block "Skill" of the flowchart on
/// the same object; this half holds what the author wrote and describes it.
/// </summary>
public sealed partial class Skill : Component
{
    public const string BlockName = "Skill";

    /// <summary>Its texts are found by it, too: id + "-NAME" and id + "-DESCRIPTION".</summary>
    public string SkillID { get; init; } = "";
    /// <summary>The path of its picture. Those of heroes have one each, by their id.</summary>
    [Id<PictureIds>] public string Icon { get => field ?? $"signs/skills/{SkillID}"; init; }
    /// <summary>The colour of the ground behind the picture; it tells the kind.</summary>
    public SKColor Colour { get; init; } = Theme.Harm;
    /// <summary>Energy for each cast, and for each time that a passive one answers its event.</summary>
    public int SPCost { get; init; }
    /// <summary>Skill points to learn it.</summary>
    public int PurchaseCost { get; init; }
    /// <summary>It works by itself; nobody presses a button for it.</summary>
    public bool Passive { get; init; }
    /// <summary>Open to every class.</summary>
    public bool Everyone { get; init; }
    public GameEvents.GameEventType EventType { get; init; }

    public TargetAlignment TargetAlignment { get; init; } = TargetAlignment.Enemy;
    public SkillTargetRow TargetRow { get; init; }
    /// <summary>A skill for allies may also be cast on the caster.</summary>
    public bool Self { get; init; }
    /// <summary>It is cast on fallen fighters only.</summary>
    public bool IsDead { get; init; }

    public Prerequisite Prerequisite1 { get; init; } = new() { Enabled = false };
    public Prerequisite Prerequisite2 { get; init; } = new() { Enabled = false };

    public CombatAttributes SkillAttributesPercentage { get; } = new();

    public GameEvents.GameEventType GameEventType => EventType;

    public string SkillName => Title.ToString();

    /// <summary>Its name for a label, which follows a change of language.</summary>
    public UiText Title => TextKey + "-NAME";

    public Flowchart? Flowchart
    {
        get
        {
            if ((field ??= Owner.Get<Flowchart>()) == null) Log.Info("Flowchart not found! > " + SkillID);
            return field;
        }
    }

    /// <summary>The tags that a cast can reach: without those in the branch that an orb or an artifact switches off.</summary>
    public IEnumerable<CommandSkillBase> Tags
    {
        get
        {
            var conditions = Owner.GetAll<CommandSkillIfVariable>().ToArray();
            return Owner.GetAll<CommandSkillBase>().Where(tag => !conditions.Any(condition => condition.RulesOut(tag)));
        }
    }

    string TextKey => ArtifactSkill(SkillID) ? SkillID + "-ARTIFACT" : SkillID;

    /// <summary>The authored skill at a path, for reading its values; none when there is no such file.</summary>
    public static Skill? Template(string path) => World.Current.Get<Templates>().Read(path)?.Get<Skill>();

    /// <summary>Whether an orb or an artifact has improved the skill with this id.</summary>
    public static bool ArtifactSkill(string id) => SkillRules.ArtifactFlag(id) is { } flag && StoryPrefs.GetBool(flag);

    public string GetDescription(Character character) =>
        GetDescription(character.Combat.TotalAttributes, character.Base.Level.CurrentLevel);

    /// <summary>What it does, with the numbers of a fighter who has these values.</summary>
    public string GetDescription(CombatAttributes attributes, int level)
    {
        var text = Texts.Get(TextKey + "-DESCRIPTION");
        if (text == "")
        {
            Log.Warn($"[SKILL] SkillID '{SkillID}' doesn't have description");
            return text;
        }
        var attribute = AttributeFor(attributes);
        foreach (var tag in Tags) tag.Description(attributes, level, attribute, ref text);
        return text;
    }

    /// <summary>The attribute that a fighter with these values would cast it with. A running cast is not disturbed.</summary>
    public BaseAttribute AttributeFor(CombatAttributes attributes) =>
        Tags.OfType<CommandSkillBaseAttribute>().Aggregate(BaseAttribute.POWER, (chosen, tag) => tag.Choose(chosen, attributes));

    /// <summary>Whether the fighter whose turn it is could mean it for somebody, wherever that one stands.</summary>
    public bool IsMeantFor(Fighter target) =>
        TargetAlignment == target.TargetAlignment && IsDead == target.IsDead
        && (Self || target != GroundCombatManager.Instance.CurrentFighter);

    /// <summary>Leaves the candidates on whom the skill would be of use.</summary>
    public void CastCheck(ref List<Fighter> fighters)
    {
        fighters.RemoveAll(fighter => !fighter.Alive || fighter.IsDead != IsDead);
        foreach (var tag in Tags) tag.CastCheck(ref fighters);
    }

    /// <summary>An attribute that a hero needs to learn the skill from the skill map.</summary>
    public sealed class Prerequisite
    {
        public bool Enabled { get; init; } = true;
        public BaseAttribute Attribute { get; init; }
        public int MinimumValue { get; init; }

        public bool IsMetBy(BaseAttributes attributes) => !Enabled || attributes.GetBaseAttribute(Attribute) >= MinimumValue;
    }
}
