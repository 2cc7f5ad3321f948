using Engine.Scene;

namespace Orvane.Story;

/// <summary>
/// Connects the story runner to the events of another area. Each area brings its own; the runner finds them by their
/// class and keeps them on its object.
/// </summary>
public abstract class StoryHook : Component;
