using Engine.Content;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>Something on a map that is only there to be looked at. Under the pointer it tells what it is.</summary>
public sealed class MapSight : Component, IAuthoredComponent
{
    /// <summary>The key of its name; that of the words about it ends in "_DESCRIPTION".</summary>
    [Id<TextKeys>] public string key = "";

    protected override void OnCreate() => Owner.Add(new TooltipParams { Title = key, Description = key + "_DESCRIPTION" });
}
