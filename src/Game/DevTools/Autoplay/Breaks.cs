using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>When to quit: once on each stretch of the way, in each story, in each fight and after it, at a moment of chance.</summary>
sealed class Breaks(Chance chance, Chronicle chronicle)
{
    /// <summary>Seconds after a stretch has begun. One that is over sooner is left at its very end.</summary>
    const float LatestBreak = 20;

    readonly HashSet<string> taken = [];
    (string Stretch, double At)? planned;
    string afterFight = "";

    public bool IsDue()
    {
        var stretch = Stretch();
        if (planned == null && stretch != "" && taken.Add(stretch)) planned = (stretch, chronicle.Seconds + chance.Float(0, LatestBreak));
        if (planned is not { } plan || (plan.Stretch == stretch && chronicle.Seconds < plan.At)) return false;
        (planned, afterFight) = (null, "");
        return true;
    }

    string Stretch()
    {
        if (chronicle.Fight is { } fight) return (afterFight = fight.Name) + " fought";
        if (HUBManager.Instance.UI.IsOpen) afterFight = "";
        if (StoryManager.Instance.CurrentFlowchart is { } story) return $"{StoryManager.IdOf(story)} told {afterFight}";
        return afterFight != "" ? afterFight + " over" : chronicle.Progress.ToString();
    }
}
