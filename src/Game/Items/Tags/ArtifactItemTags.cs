using Engine.Content;
using SkiaSharp;

/// <summary>Sets the story flag by which a skill knows that its stronger variant is unlocked.</summary>
public abstract class ArtifactItemTag : ItemTagBase
{
    protected abstract string Flag { get; }

    public override SKColor GetButtonColor() => TagColours.Harm;

    /// <summary>A second one would be used up for nothing.</summary>
    public override bool Helps(Character hero) => !StoryPrefs.GetBool(Flag);

    protected override void Act() => StoryPrefs.SetBool(Flag, true);
}

/// <summary>One of the four dice.</summary>
public sealed class ItemTagArtifact : ArtifactItemTag
{
    /// <summary>"Power", "Mind", "Body" or "Sense".</summary>
    public string attribute = "";

    protected override string Flag => "artifact" + attribute;

    public override string GetSummary() => $"Unlocks ultimate {attribute} skill tag.";
}

/// <summary>An orb, which improves one class skill.</summary>
public sealed class ItemTagArtifactSkill : ArtifactItemTag
{
    [Id<SkillIds>] public string skillId = "";

    protected override string Flag => "artifact_" + skillId;

    public override string GetSummary() => $"Unlocks ultimate {skillId} skill tag.";
}
