using System.Runtime.InteropServices;
using Engine.Scene;
using SkiaSharp;

namespace Desktop;

/// <summary>Keeps small what the program holds outside of .NET, which is mostly pixels.</summary>
static unsafe class NativeHeap
{
    /// <summary>Skia keeps decoded PNG files there, but they are only needed until they have become textures.</summary>
    const long SkiaCacheBytes = 8 << 20;

    const int FramesBetweenTrims = 300;

    /// <summary>
    /// The C library of most Linux systems never gives back the gaps that dropped textures leave, a hundred megabytes in the end,
    /// unless it is asked to. Other systems lack that call.
    /// </summary>
    public static void KeepSmall(World world)
    {
        SKGraphics.SetResourceCacheTotalByteLimit(SkiaCacheBytes);
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var trim))
            return;
        world.At(Stage.Drawing, () =>
        {
            if (world.Clock.Frame % FramesBetweenTrims == 0) Task.Run(() => ((delegate* unmanaged<nuint, int>)trim)(0));
        });
    }
}
