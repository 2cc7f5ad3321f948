/// <summary>The four chairs at the table, from left to right.</summary>
[Flags]
public enum ChairTable
{
    NONE = 0,
    CHAIR_1 = 1,
    CHAIR_2 = 2,
    CHAIR_3 = 4,
    CHAIR_4 = 8,
}
