/// <summary>The five players of music. What each of them plays goes on unheard while the mix is another one's.</summary>
public enum AudioMixerChannelName
{
    /// <summary>Menu, shop, credits.</summary>
    Idle,
    Combat,
    Cutscene,
    /// <summary>Jingles: a mission, a victory.</summary>
    Bytes,
    /// <summary>Space and planets.</summary>
    IdleTravel,
}

/// <summary>How loud everything is in one kind of scene.</summary>
public enum AudioMixerSnapshotName
{
    Idle,
    Combat,
    MainMenu,
    GameMenu,
    MissionUpdate,
    Room,
    IdleNoMusic,
    BossCombat,
    Ship,
    Shop,
    IdleTravel,
    Cutscene,
    GameMenuNoMusic,
    GameMenuCombat,
}
