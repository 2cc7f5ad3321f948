using Engine.Scene;

/// <summary>One place: the root of its scenery, with the variations in which it comes.</summary>
public sealed class ScenarioController : Component
{
    /// <summary>At most one of them is shown.</summary>
    public List<SceneObject> _variation = [];

    /// <summary>Corners of this place that vary by themselves.</summary>
    public List<ScenarioController> fixVariation = [];

    /// <summary>The place may also be shown without any variation.</summary>
    public bool canOnlyBase;

    /// <summary>Shows a variation, or with a negative number any of them.</summary>
    public void ChangeScenarioVariation(int p_variationFix)
    {
        if (_variation.Count > 0) Choose(p_variationFix);
        foreach (var corner in fixVariation) corner.ChangeScenarioVariation(-1);
    }

    void Choose(int wanted)
    {
        var outcomes = _variation.Count + (canOnlyBase ? 1 : 0);
        var chosen = wanted < 0 ? World.Sparkle.Int(0, outcomes) : Math.Min(wanted, outcomes - 1);
        foreach (var variation in _variation) variation.Active = false;
        if (chosen == _variation.Count) return;
        _variation[chosen].Active = true;
        foreach (var prop in Owner.GetAllBelow<ScenarioProp>(inactiveToo: true).ToArray()) prop.CheckProb();
    }
}
