namespace Orvane.GroundCombat.EnemySystem;

/// <summary>An older list of kinds of enemies, by id.</summary>
public sealed class EnemyTagData
{
    public List<EnemyTag> tags = [];
    public Dictionary<string, EnemyTag> tagsRef = [];

    /// <summary>Lists the tags by id. Of two with the same id the first counts.</summary>
    public void InitializerDictionary()
    {
        foreach (var tag in tags) tagsRef.TryAdd(tag.ID, tag);
    }
}

/// <summary>What a kind of enemy adds to the four attributes.</summary>
public sealed class EnemyTag
{
    public string ID { get; set; } = "";
    public BaseAttributes Attributes { get; set; } = new();
}
