namespace Engine.Content;

/// <summary>A fault in an authored file, told like a compiler error: "Story/EP1/EP1_A_01.xml(14): ...".</summary>
public sealed class ContentException(string file, int line, string fault) : Exception($"{file}({line}): {fault}")
{
    public string File => file;

    public int Line => line;

    public string Fault => fault;
}
