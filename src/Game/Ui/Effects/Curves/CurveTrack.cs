using Engine.Time;

namespace Orvane.UI;

/// <summary>One animated number: the curves that it may play, the one that it plays now, and its time on that.</summary>
sealed class CurveTrack(List<Curve> candidates)
{
    Curve selected = new();

    public float Time { get; private set; }

    public float Value => selected.At(Time);

    public bool HasEnded => Time >= selected.Length;

    public int Count => candidates.Count;

    public float At(float time) => selected.At(time);

    public void Advance(float seconds) => Time += seconds;

    /// <summary>Keeps one value, for an axis or a channel that is not animated.</summary>
    public void Hold(float value) => selected = new(new CurveKey(0, value));

    public void Select(int index) => selected = candidates[index];

    public void Draw(Chance chance) => selected = chance.Pick(candidates);

    /// <summary>Begins anew, with one of the candidates drawn from the first few.</summary>
    public void Restart(Chance chance, int among)
    {
        Time = 0;
        Select(chance.Int(0, among));
    }
}

/// <summary>For code that keeps the states of an animation as numbers.</summary>
public static class AnimatorHelper
{
    public static bool StateExist(int p_state, IEnumerable<int> p_states) => p_states.Contains(p_state);
}
