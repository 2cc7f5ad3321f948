/// <summary>Names the attribute that a question or an answer of a story tests.</summary>
public static class MainAttributes
{
    public enum Attribute { POWER, BODY, MIND, SENSE }
}
