using Engine.Content;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>
/// A spaceport. It takes its name and scenery from its planet,
/// and leads to that planet's gate in the system from which the ship came.
/// </summary>
public sealed class SpaceportGateLastSpace : ScenaryGate
{
    protected override void OnCreate()
    {
        base.OnCreate();
        var game = GameManager.Instance;
        var planet = Planet?.ModuleID ?? "";
        GateName = $"{GateName}_{planet}";
        NextGateName = planet;
        if (scenarioId == "") scenarioId = GateName;
        var system = (game.LastActiveTravelManager as SpaceTravelManager)?.HexGenerator.CurrentModuleID;
        nextModule = Array.Find([system, game.CurrentSpaceModuleD],
            id => SystemModuleGenerator.Load(id) is SpaceModuleGenerator) ?? nextModule;
    }
}

/// <summary>Makes the gate on its object one of two places, by a story flag. It must stand before the gate in its file.</summary>
public sealed class CopyPasteGateData : Component, IAuthoredComponent
{
    /// <summary>The map objects whose gates are copied: without the flag, and with it.</summary>
    public string foggShipCity = "", spacePort = "";

    [Id<FlagIds>] public string storyPrefsKey = TravelFlags.SpacePort;

    protected override void OnActivated()
    {
        var name = StoryPrefs.GetBool(storyPrefsKey) ? spacePort : foggShipCity;
        if (Owner.Get<ScenaryGate>() is not { } own || Owner.GetAbove<HexGenerator>()?.FindTemplate(name) is not { } template) return;
        if (template.Sample.Get<ScenaryGate>() is { } source) own.CopyFrom(source);
    }
}
