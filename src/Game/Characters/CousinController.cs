using Engine.Drawing;

/// <summary>Cousin Mila's place at the table. While she plays, her hero comes along.</summary>
public sealed class CousinController : Singleton<CousinController>
{
    public const string Flag = "enableCousin";

    const string HeroId = "PARTY-USHERIFF";

    /// <summary>Herself at home, her hero everywhere else; nobody while she is not playing.</summary>
    string shown = "";

    /// <summary>The flag changes with the slot that is played, and her looks with the place.</summary>
    protected override void OnFixedStep() => Show();

    /// <summary>She kneels on a cushion, so the table hides less of her than of the others.</summary>
    public static FigurePicture Figure(string name) => new(PictureLibrary.Shipped.Need(StoryNPC.NPCPath + name), 0.35f, new(150, 352));

    public void EnableCousin(bool enable)
    {
        StoryPrefs.SetBool(Flag, enable);
        Show();
        if (enable) CharacterManager.Instance.AddNPCToParty(HeroId, MissionGroup.MainQuest);
        else CharacterManager.Instance.RemoveNPCFromParty(HeroId, MissionGroup.MainQuest);
    }

    void Show()
    {
        var table = CharacterUI.Instance.Table;
        var wanted = !StoryPrefs.GetBool(Flag) ? "" : table.IsAtHome ? "NPC_Mila" : "NPC_Usheriff";
        if (wanted == shown) return;
        shown = wanted;
        table.SeatCousin(shown == "" ? null : Figure(shown));
    }
}
