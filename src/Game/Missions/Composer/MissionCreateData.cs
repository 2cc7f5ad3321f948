/// <summary>What the player has found so far to put missions together from.</summary>
public sealed class MissionCreateData
{
    public List<MissionCreateTypeInfo> MissionTypes { get; set; } = [];

    /// <summary>The planets that were offered last.</summary>
    public List<BaseInfo>? LocationData { get; set; }
}

/// <summary>One type of mission, with the choices known for each step that follows it.</summary>
public sealed class MissionCreateTypeInfo
{
    public MissionCreateTypeInfo() { }

    public MissionCreateTypeInfo(BaseInfo typeInfo)
    {
        TypeInfo = typeInfo;
        TypeParams = new MissionCreateTypeParams?[ComposerRules.Steps(typeInfo.NameInfo.Id).Length];
    }

    public BaseInfo? TypeInfo { get; set; }
    public MissionCreateTypeParams?[] TypeParams { get; set; } = [];
}

/// <summary>The choices of one step.</summary>
public sealed class MissionCreateTypeParams
{
    /// <summary>The folder of the choices' pictures.</summary>
    public string? Prefix { get; set; }
    public List<BaseInfo> TypeData { get; set; } = [];
}

/// <summary>A type or a choice, and whether it is offered.</summary>
public sealed class BaseInfo
{
    public BaseInfo() { }

    public BaseInfo(string id, string? localizationId, bool visible)
    {
        NameInfo = new(id, localizationId);
        Visible = visible;
    }

    public NameInfo NameInfo { get; set; } = new();
    public bool Visible { get; set; }
    public float Reputation { get; set; }
}

/// <summary>An id and the key of what it is called, which is the id itself if nothing else is said.</summary>
public sealed class NameInfo
{
    public NameInfo() { }

    public NameInfo(string id, string? localizationId)
    {
        Id = id;
        LocalizationId = string.IsNullOrEmpty(localizationId) ? id : localizationId;
    }

    public string? Id { get; set; }
    public string? LocalizationId { get; set; }
}
