using Engine.Content;
using Engine.Flow;
using Engine.Time;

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
        if (overrideNodeScenario && !scenarioId.Contains(ScenarioManager.Bridge)) ScenarioManager.OverrideHere(scenarioId);
        scenery.ChangeScenario(scenarioId, animateTransition, Continue, playSound);
        if (variation >= 0) scenery.ChangeScenarioVariation(variation, animateTransition, Continue, playSound);
    }

    /// <summary>What happens once a fade is over.</summary>
    public delegate void DoAfter();

    /// <summary>Fades the whole screen to black and acts in the dark.</summary>
    public static IEnumerator<Wait> DoFadeOutThen(DoAfter p_doAfter)
    {
        InterfaceManager.Instance.Fade.FadeOut(1.5f);
        yield return Wait.Seconds(2);
        p_doAfter();
    }

    /// <summary>Comes back from black and acts a moment later.</summary>
    public static IEnumerator<Wait> DoFadeInThen(DoAfter p_doAfter)
    {
        InterfaceManager.Instance.Fade.FadeIn(0.5f, forceFromBlack: true);
        yield return Wait.Seconds(1.5f);
        p_doAfter();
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

/// <summary>Takes the table into the dark.</summary>
public sealed class CommandSkeinScenarioDisable : Command
{
    protected override void OnEnter()
    {
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Black, doAnimatedTransition: true, playSound: false);
        Continue();
    }

    public override string GetSummary() => "Fade scenario to black.";
}
