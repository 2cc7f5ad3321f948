/*
 * Translates SDL events into calls on the game's input. PollEvents drains the event queue through
 * Dispatch, which reports mouse positions by way of Point and turns key events into the game's
 * keys with Find or FindPlain. The time of the last left release is kept between events, to drop a
 * press that follows too closely.
 */
using Engine.Ui;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Polls the system's mouse and keyboard events and reports them to the game.</summary>
sealed class InputPump
{
    static readonly Dictionary<SDL_Keycode, Key> keys = new()
    {
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_F1] = Key.Help,
        [SDL_Keycode.SDLK_LSHIFT] = Key.Shift,
        [SDL_Keycode.SDLK_RSHIFT] = Key.Shift,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
    };

    /// <summary>Together with Control, or Command on a Mac.</summary>
    static readonly Dictionary<SDL_Keycode, Key> shortcuts = new()
    {
        [SDL_Keycode.SDLK_A] = Key.SelectAll,
        [SDL_Keycode.SDLK_C] = Key.Copy,
        [SDL_Keycode.SDLK_X] = Key.Cut,
        [SDL_Keycode.SDLK_V] = Key.Paste,
    };

    /// <summary>Nanoseconds after a release in which a press is ignored: some window managers report one click twice.</summary>
    const ulong DebounceTime = 20_000_000;

    readonly Window window;
    readonly Input input;
    ulong released;

    public InputPump(Window window, Input input)
    {
        (this.window, this.input) = (window, input);
        input.ReadClipboard = () => SDL_GetClipboardText() ?? "";
        input.WriteClipboard = text => SDL_SetClipboardText(text);
    }

    /// <summary>Passes on everything that happened since the last frame. Answers whether the player closed the window.</summary>
    public unsafe bool PollEvents()
    {
        SDL_Event what;
        while (SDL_PollEvent(&what))
        {
            // Leaves at once, with later events still in the queue, because the main loop ends on
            // this answer.
            if (what.Type == SDL_EventType.SDL_EVENT_QUIT) return true;
            Dispatch(what);
        }
        // Set once the queue is empty, so that it follows the focus as the events left it.
        window.TextInputActive = input.Focus != null;
        return false;
    }

    void Dispatch(SDL_Event what)
    {
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Point(what.motion.x, what.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                input.ReportPointerGone();
                break;
            // Both times are in nanoseconds. After a release at 1,000,000,000 a press counts only
            // from 1,020,000,001 on; an earlier one matches no case and is dropped. Its release is
            // still reported, and starts the wait anew.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when what.button.Button == SDLButton.SDL_BUTTON_LEFT
                && what.button.timestamp > released + DebounceTime:
                Point(what.button.x, what.button.y);
                // The pointer has to be moved first, so that the press counts where the click
                // happened even if no motion event led there.
                input.ReportPress();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when what.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Point(what.button.x, what.button.y);
                input.ReportRelease();
                released = what.button.timestamp;
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.ReportWheel(what.wheel.y);
                break;
            // Has to stand before the general case, or F11 would go to the game as an ordinary
            // key. Repeats are skipped because holding the key down would switch back and forth.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when what.key.key == SDL_Keycode.SDLK_F11:
                if (!what.key.repeat) window.ToggleFullScreen();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                input.ReportKey(Find(what.key), what.key.repeat, selecting: (what.key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                input.ReportKeyUp(FindPlain(what.key));     // Control may have come or gone since it went down
                // Releasing C reports both the letter and Key.Copy, since either may have been
                // reported when it went down.
                if (shortcuts.TryGetValue(what.key.key, out var shortcut)) input.ReportKeyUp(shortcut);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT when what.text.GetText() is { } text:
                input.ReportText(text);
                break;
        }
    }

    /// <summary>
    /// SDL counts in window units, the screen in pixels. At a density of 2, the point (100, 50)
    /// becomes (200, 100).
    /// </summary>
    void Point(float x, float y) => input.ReportPointer(x * window.PixelDensity, y * window.PixelDensity);

    /// <summary>
    /// Control+C gives Key.Copy. Control+B is no shortcut and falls through to the plain letter.
    /// </summary>
    static Key Find(SDL_KeyboardEvent pressed) =>
        (pressed.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 && shortcuts.TryGetValue(pressed.key, out var key)
            ? key
            : FindPlain(pressed);

    /// <summary>
    /// Tries the named keys, then letters by what the key means in the player's layout, then digits
    /// by position, and ends with Key.Other. The sums need A to Z and Num1 to Num9 to stand in
    /// unbroken order in Key: D is 3 after A, so it becomes Key.A + 3. Zero has a case of its own
    /// because its scan code comes after that of 9.
    /// </summary>
    static Key FindPlain(SDL_KeyboardEvent pressed)
    {
        if (keys.TryGetValue(pressed.key, out var key)) return key;
        if (pressed.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z) return Key.A + (int)(pressed.key - SDL_Keycode.SDLK_A);

        // By their place on the keyboard: in some countries the digits need Shift.
        return pressed.scancode switch
        {
            >= SDL_Scancode.SDL_SCANCODE_1 and <= SDL_Scancode.SDL_SCANCODE_9 =>
                Key.Num1 + (pressed.scancode - SDL_Scancode.SDL_SCANCODE_1),
            >= SDL_Scancode.SDL_SCANCODE_KP_1 and <= SDL_Scancode.SDL_SCANCODE_KP_9 =>
                Key.Num1 + (pressed.scancode - SDL_Scancode.SDL_SCANCODE_KP_1),
            SDL_Scancode.SDL_SCANCODE_0 or SDL_Scancode.SDL_SCANCODE_KP_0 => Key.Num0,
            _ => Key.Other,
        };
    }
}
