using Engine.Content;
using Engine.Flow;

/// <summary>A question with its answers, as the choice window asks it.</summary>
public sealed class ChoiceData
{
    public string Question { get; set; } = "";

    /// <summary>An answer that is missing here is not offered.</summary>
    public IReadOnlyList<ChoiceInfo?> Choices { get; set; } = [];

    /// <summary>The running copy of the story that asks.</summary>
    public string Flowchart { get; set; } = "";

    /// <summary>Puts the question and its answers into the language of the moment.</summary>
    public Action? Translate { get; set; }
}

/// <summary>One answer to a question of the story.</summary>
public sealed class ChoiceInfo
{
    [Words] public string answer = "";

    /// <summary>The name of a picture beside the words, if there is one.</summary>
    public string sprite = "";

    /// <summary>Where the story goes on.</summary>
    public Block? block;
    public BaseAttribute attribute;

    /// <summary>Who at the table says it.</summary>
    public Character? Character { get; set; }
}
