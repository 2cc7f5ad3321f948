namespace Orvane.CryoChambers;

/// <summary>The story flags that the cryo chambers ask for.</summary>
public static class CryoFlags
{
    public const string EnableChair1 = "enableChair1", EnableChair4 = "enableChair4";

    /// <summary>The two chairs in the middle are always there.</summary>
    public static bool IsEnabled(ChairTable chair) => chair switch
    {
        ChairTable.CHAIR_1 => StoryPrefs.GetBool(EnableChair1),
        ChairTable.CHAIR_4 => StoryPrefs.GetBool(EnableChair4),
        _ => true,
    };
}
