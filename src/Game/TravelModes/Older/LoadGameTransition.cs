using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>Keeps the screen covered, in the place of a loading screen, until the next star system has been laid.</summary>
public sealed class LoadGameTransition : Component
{
    ScreenTransitionManager? screenTransitionManager;

    static SpaceTravelManager Space => SpaceTravelManager.Instance;

    protected override void OnActivated()
    {
        Space.OnModuleLoadedCallback.Add(OnModuleLoaded);
        Space.DoAnimationInScenarioChange = false;
        screenTransitionManager = ScreenTransitionManager.DoTransition(
            CanvasOrder.CHAT, 0.3f, float.PositiveInfinity, null, null, playSound: false, fromBlack: true, toBlack: true);
    }

    void OnModuleLoaded()
    {
        Space.OnModuleLoadedCallback.Remove(OnModuleLoaded);
        Space.OnLoadScreenFinished();
        screenTransitionManager?.Continue();
    }
}
