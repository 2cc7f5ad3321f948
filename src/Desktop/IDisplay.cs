using SkiaSharp;

namespace Desktop;

/// <summary>What a window is painted on.</summary>
interface IDisplay : IDisposable
{
    string Painter { get; }

    /// <summary>A surface of the window's size in pixels, to be painted from scratch.</summary>
    SKSurface Open(int width, int height);

    /// <summary>Answers for how long the screen made the program wait, in nanoseconds.</summary>
    ulong Show();
}
