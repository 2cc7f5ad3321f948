using Orvane.Core;

namespace Desktop;

enum Painter
{
    Processor,

    /// <summary>Paints through OpenGL, even if the driver only imitates a graphics card.</summary>
    OpenGl,
}

/// <summary>Overrules the choice of who paints: for a faulty driver, and to try OpenGL on a machine without a graphics card.</summary>
static class PainterSetting
{
    const string Variable = "DROVENAR_PAINTER";

    /// <summary>The painter that was asked for, or null where none is set.</summary>
    public static Painter? Read() => Environment.GetEnvironmentVariable(Variable)?.ToLowerInvariant() switch
    {
        null or "" => null,
        "processor" => Painter.Processor,
        "opengl" => Painter.OpenGl,
        _ => throw new BadSettingException($"{Variable} must be \"processor\" or \"opengl\"."),
    };
}
