using Engine.Content;
using Engine.Flow;
using Orvane.Scenario;

namespace Orvane.Mission;

/// <summary>Takes the table to another place.</summary>
public sealed class CommandSkeinChangeScenario : Command
{
    [Id<ScenarioIds>] public string scenarioId = "";
    public int variation = -1;
    public bool animateTransition = true, persistOnPlanet, playSound = true, overrideNodeScenario = true;

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        var scenery = ScenarioManager.Instance;
        if (scenery.IsShownOrComing(scenarioId) && variation < 0)
        {
            Continue();
            return;
        }
        if (overrideNodeScenario && !scenarioId.Contains("Bridge")) ScenarioManager.OverrideHere(scenarioId);
        scenery.ChangeScenario(scenarioId, animateTransition, Continue, playSound);
        if (variation >= 0) scenery.ChangeScenarioVariation(variation, animateTransition, Continue, playSound);
    }

    public override string GetSummary() => "Change scenario to " + scenarioId;
}

/// <summary>The place looks as it always did again.</summary>
public sealed class CommandResetScenario : Command
{
    protected override void OnEnter()
    {
        ScenarioManager.OverrideHere("");
        Continue();
    }

    public override string GetSummary() => "Reset current location scenario.";
}

/// <summary>Somebody turns off the light.</summary>
public sealed class CommandSkeinScenarioDisable : Command
{
    protected override void OnEnter()
    {
        ScenarioManager.Instance.ChangeScenario("Black", true, null, false);
        Continue();
    }

    public override string GetSummary() => "Fade scenario to black.";
}
