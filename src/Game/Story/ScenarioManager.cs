using Orvane.Core;

namespace Orvane.Scenario;

/// <summary>Changes the scenery on the table.</summary>
public sealed class ScenarioManager : Unbuilt<ScenarioManager>;
