using static SDL.SDL3;

namespace Desktop;

/// <summary>Thirty frames a second, evenly.</summary>
sealed class FramePacer
{
    const ulong Second = 1_000_000_000, Frame = Second / 30;

    ulong next = SDL_GetTicksNS();

    public void WaitForNextFrame()
    {
        var now = SDL_GetTicksNS();
        if (next > now) SDL_DelayNS(next - now);
        next = Math.Max(next, now) + Frame;
    }

    /// <summary>
    /// Where the screen makes the program wait for its next refresh, that is the beat to keep. Each frame then begins
    /// three quarters of a refresh before its turn: time enough to paint it, and never so early that it is shown too soon.
    /// </summary>
    public void Follow(ulong waited, float refreshRate)
    {
        if (waited > Second / 300) next = SDL_GetTicksNS() + Frame - (ulong)(Second / refreshRate * 0.75f);
    }
}
