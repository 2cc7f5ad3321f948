/// <summary>Something to be proud of, and how far the player has got with it.</summary>
public sealed class Achievement
{
    public Achievement() { }

    public Achievement(string id, int requiredValue = 0)
    {
        Id = LocalizationId = id;
        RequiredValue = requiredValue;
        IsStat = requiredValue > 0;
    }

    public string Id { get; set; } = "";
    public int RequiredValue { get; set; }
    public int TrophyId { get; set; } = -1;
    public int Value { get; set; }
    public string LocalizationId { get; set; } = "";
    public bool Unlocked { get; set; }
    public string? Name { get; set; }
    public string? Description { get; set; }

    /// <summary>Unlocked by counting instead of by happening once.</summary>
    public bool IsStat { get; set; }
}
