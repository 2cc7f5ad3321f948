using Engine.Ui;

namespace Orvane.Core;

/// <summary>A canvas for test scenes. The game's windows lie on that of the <see cref="InterfaceManager"/>.</summary>
public sealed class CanvasController : Singleton<CanvasController>
{
    public const string GAME_OBJECT_NAME = "[CTN] Game Canvas";

    public Canvas GlobalCanvas { get; private set; } = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        GlobalCanvas = Owner.GetBelow<Canvas>() ?? Owner.AddChild(new Canvas("Game Canvas"));
        Owner.Name = GAME_OBJECT_NAME;
    }
}
