using Engine.Content;

/// <summary>Which skills the skills tab offers to each class.</summary>
public sealed class SkillClassData
{
    public const string Path = "TagSystem/SkillClassData";

    static readonly Lazy<SkillClassData> shipped = new(() => Read(ContentFolder.Shipped.Find(Path)!));

    public SkillClass[] skillClass = [];

    public static SkillClassData Shipped => shipped.Value;

    /// <summary>The skill ids of exactly this class, or none. <see cref="Classes.None"/> has those that are open to all.</summary>
    public string[]? GetSkillsByClass(Classes classe) => Array.Find(skillClass, entry => entry.Class == classe)?.Skills;

    internal static SkillClassData Read(ContentFile file) =>
        new() { skillClass = [.. file.ReadXml().Elements(nameof(SkillClass)).Select(AuthoredFields.Read<SkillClass>)] };

    public sealed class SkillClass
    {
        public Classes classe;

        public Classes Class => classe;
        [Id<SkillIds>] public string[] Skills { get; set; } = [];
    }
}
