/// <summary>The six places on which one side of a fight stands.</summary>
[Flags]
public enum FormationTile
{
    NONE = 0,
    FRONT_TOP = 1,
    FRONT_CENTER = 2,
    FRONT_BOTTOM = 4,
    BACK_TOP = 8,
    BACK_CENTER = 16,
    BACK_BOTTOM = 32,
}
