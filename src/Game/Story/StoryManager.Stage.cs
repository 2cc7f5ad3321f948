using Engine.Ui;

namespace Orvane.Mission;

/// <summary>The people of the story, and where they stand.</summary>
public sealed partial class StoryManager
{
    /// <summary>How far from the middle the figures at the sides stand, as long as nobody is in their way.</summary>
    internal const float SidePlace = 156;

    public StoryNPC NPCLeft { get; private set; } = null!;
    public StoryNPC NPCRight { get; private set; } = null!;
    public StoryNPC NPCCenter { get; private set; } = null!;

    /// <summary>Gives moods to the people at the table.</summary>
    public TableCues Cues { get; private set; } = null!;

    public StoryNPC? At(ScreenPosition position) => position switch
    {
        ScreenPosition.Right => NPCRight,
        ScreenPosition.Left => NPCLeft,
        ScreenPosition.Center => NPCCenter,
        _ => null,
    };

    public void DisableNPCs()
    {
        NPCRight.Disable(false);
        NPCLeft.Disable(false);
        NPCCenter.Disable(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SaveManager.Instance.MaySave.Add(_ => CurrentFlowchart == null || ActiveCommand is IReleasesTheTable);
        NPCLeft = Place(new StoryNPC(ChatTarget.NPCLeft, -SidePlace));
        NPCRight = Place(new StoryNPC(ChatTarget.NPCRight, SidePlace, mirrored: true));
        NPCCenter = Place(new StoryNPC(ChatTarget.NPCCenter, 0));
        Owner.Add(new StoryStage(this));
        Cues = Owner.Add(new TableCues(this));

        static StoryNPC Place(StoryNPC figure) =>
            ScenarioManager.Instance.Container.AddChild(new Canvas("figure") { OwnOrder = true }).Add(figure);
    }
}
