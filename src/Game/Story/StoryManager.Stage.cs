using Engine.Ui;
using Orvane.Scenario;

namespace Orvane.Mission;

/// <summary>The people of the story, and where they stand.</summary>
public sealed partial class StoryManager
{
    /// <summary>Between the game master and the third chair, where everybody moves up.</summary>
    const float GuestPlace = 32;

    public StoryNPC NPCLeft { get; private set; } = null!;
    public StoryNPC NPCRight { get; private set; } = null!;
    public StoryNPC NPCCenter { get; private set; } = null!;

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
        NPCLeft = Place(new StoryNPC(ChatTarget.NPCLeft), -198, -6);
        NPCRight = Place(new StoryNPC(ChatTarget.NPCRight, mirrored: true), 198, -6);
        NPCCenter = Place(new StoryNPC(ChatTarget.NPCCenter), GuestPlace, -6);

        static StoryNPC Place(StoryNPC figure, float x, float y) =>
            ScenarioManager.Instance.Container.AddChild(new Node("figure").At(x, y, 80, 98)).Add(figure);
    }
}
