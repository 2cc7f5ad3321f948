using System.Collections.Immutable;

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

/// <summary>The chairs in their order, for whoever goes round the table.</summary>
public static class Chairs
{
    public static readonly ImmutableArray<ChairTable> All =
        [ChairTable.CHAIR_1, ChairTable.CHAIR_2, ChairTable.CHAIR_3, ChairTable.CHAIR_4];
}
