/// <summary>An older list of sounds. The game reads those in Audio/sounds instead.</summary>
public sealed class AudioInfo
{
    public List<AudioStat> audioStats = [];
}

/// <summary>One sound of that list.</summary>
public sealed class AudioStat
{
    public string id = "";
}
