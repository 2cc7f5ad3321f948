using Engine.Scene;
using Orvane.Core;

/// <summary>Cousin Mila's place at the table. While she plays, her hero comes along.</summary>
public sealed class CousinController : Singleton<CousinController>
{
    const string HeroId = "PARTY-USHERIFF", Flag = "enableCousin";

    /// <summary>Her figure in the room.</summary>
    public SceneObject? Cousin { get; init; }

    protected override void OnBegin() => Show(StoryPrefs.GetBool(Flag));

    public void EnableCousin(bool enable)
    {
        StoryPrefs.SetBool(Flag, enable);
        Show(enable);
        if (enable) CharacterManager.Instance.AddNPCToParty(HeroId, MissionGroup.MainQuest);
        else CharacterManager.Instance.RemoveNPCFromParty(HeroId, MissionGroup.MainQuest);
    }

    void Show(bool shown)
    {
        if (Cousin != null) Cousin.Active = shown;
    }
}
