using static SDL.SDL3;

namespace Desktop;

/// <summary>There is no screen to open a window on.</summary>
sealed class NoDisplayException() : Exception($"Drovenar needs a desktop to open its window on: {SDL_GetError()}");
