/// <summary>What a choice in a window stands for: a text, a number, or both.</summary>
public sealed record ValueReference(string ValueText = "", float ValueNumber = 0)
{
    public ValueReference(float valueNumber) : this("", valueNumber) { }
}
