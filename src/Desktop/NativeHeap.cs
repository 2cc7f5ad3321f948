using System.Runtime.InteropServices;
using Engine.Scene;
using SkiaSharp;

namespace Desktop;

/// <summary>Keeps small what the program holds outside of .NET, which is mostly pixels.</summary>
static unsafe class NativeHeap
{
    /// <summary>Skia keeps decoded PNG files there, but they are only needed until they have become textures.</summary>
    const long SkiaCacheBytes = 8 << 20;

    /// <summary>
    /// Larger blocks than these leave no gaps when they go. Scenery is larger, but not a layer of the whole window at 1920 x 1080,
    /// which comes and goes in each frame and had better find its memory warm.
    /// </summary>
    const int LargeBlock = 9 << 20;

    /// <summary>How much free memory at the end of the heap stays with the process.</summary>
    const int WarmBytes = 64 << 20;

    /// <summary>How much the process may grow before its gaps are given back.</summary>
    const long Slack = 40 << 20;

    const int FramesBetweenLooks = 30;

    /// <summary>The names of two settings in the C library.</summary>
    const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>
    /// The C library of most Linux systems never gives back the gaps that dropped textures leave, two hundred megabytes in the end,
    /// unless it is asked to. Other systems lack these calls.
    /// </summary>
    public static void KeepSmall(World world)
    {
        SKGraphics.SetResourceCacheTotalByteLimit(SkiaCacheBytes);
        var program = NativeLibrary.GetMainProgramHandle();
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryGetExport(program, "malloc_trim", out var trim)
            || !NativeLibrary.TryGetExport(program, "mallopt", out var set)) return;
        var setOption = (delegate* unmanaged<int, int, int>)set;
        setOption(MapThreshold, LargeBlock);
        setOption(TrimThreshold, WarmBytes);

        var limit = 0L;
        world.At(Stage.Drawing, () =>
        {
            if (world.Clock.Frame % FramesBetweenLooks != 0 || Environment.WorkingSet < limit) return;
            Task.Run(() =>
            {
                ((delegate* unmanaged<nuint, int>)trim)(0);
                limit = Environment.WorkingSet + Slack;
            });
        });
    }
}
