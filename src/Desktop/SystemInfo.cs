/*
 * Fills the world's HostSystem and Displays with what SDL knows of the machine: the preferred
 * language, a way to open addresses, and the modes of the primary display. Where SDL has no
 * answer, the value already there stays.
 */
using Engine.Scene;
using Engine.Ui;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Tells a game about the machine that it runs on.</summary>
static unsafe class SystemInfo
{
    public static void Report(World world)
    {
        var host = world.Get<HostSystem>();
        host.Language = Language() ?? host.Language;
        host.Browser = address => SDL_OpenURL(address.AbsoluteUri);     // starts the browser directly, without a shell

        var displays = world.Get<Engine.Ui.Displays>();
        var display = SDL_GetPrimaryDisplay();
        if (SDL_GetCurrentDisplayMode(display) is var current && current != null) displays.Current = ModeOf(*current);
        using var modes = SDL_GetFullscreenDisplayModes(display);
        // SDL lists the largest mode first, so reversed the list begins with the smallest. The
        // spread copies all of them before SDL's array is freed.
        if (modes != null) displays.Supported = [.. Enumerable.Range(0, modes.Count).Select(i => ModeOf(modes[i])).Reverse()];
    }

    static string? Language()
    {
        using var locales = SDL_GetPreferredLocales();
        if (locales is not { Count: > 0 }) return null;
        var (language, country) = (PtrToStringUTF8(locales[0].language), PtrToStringUTF8(locales[0].country));
        // "pt" with "BR" gives "pt-BR"; "eo" without a country stays "eo".
        return country == null ? language : $"{language}-{country}";
    }

    /// <summary>
    /// Rounded, 59.94 Hz becomes 60.
    /// </summary>
    static DisplayMode ModeOf(SDL_DisplayMode mode) => new(mode.w, mode.h, (int)MathF.Round(mode.refresh_rate));
}
