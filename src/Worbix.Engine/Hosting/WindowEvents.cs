using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>Passes the events of a window on to the game: mouse, fingers, keys, size, focus.</summary>
internal sealed unsafe class WindowEvents
{
    /// <summary>In nanoseconds. No hand presses again so soon after a release.</summary>
    private const ulong ShortestPause = 20_000_000;

    private readonly Host _host;
    private readonly SDL_Window* _window;
    private (int Width, int Height) _size;
    private (int X, int Y, int Width, int Height) _textArea;
    private bool _isMinimised;
    private bool _hasFocus = true;
    private SDL_MouseButtonEvent _pressed;
    private SDL_MouseButtonEvent _released;

    /// <summary>
    /// The finger that leads the pointer, or 0. On Windows, it can be a pen. Meanwhile, Windows also reports the real mouse at its old place, which must
    /// not count.
    /// </summary>
    private SDL_FingerID _finger;

    private ulong _touched = SDL_GetTicksNS();

    public WindowEvents(Host host, SDL_Window* window)
    {
        _host = host;
        _window = window;
        Resize();
    }

    public event Action<string>? LinkOpened;

    /// <summary>Raised when the player has tried to close the window, and the game asks first.</summary>
    public event Action? StayedOpen;

    /// <summary>True if the picture must be drawn again, though nothing in it has changed. For example, the window was uncovered.</summary>
    public bool PictureIsLost { get; set; }

    /// <summary>How long the player has touched neither mouse nor keys.</summary>
    public TimeSpan Pause => TimeSpan.FromMilliseconds((SDL_GetTicksNS() - _touched) / 1e6);

    public void Handle()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
        {
            Handle(next);
        }
        FollowKeyboardFocus();
    }

    private void Handle(in SDL_Event happened)
    {
        var (pointer, keyboard) = (_host.Pointer, _host.Keyboard);
        if (happened.Type is (>= SDL_EventType.SDL_EVENT_KEY_DOWN and <= SDL_EventType.SDL_EVENT_MOUSE_WHEEL) or SDL_EventType.SDL_EVENT_FINGER_DOWN)
        {
            _touched = SDL_GetTicksNS();
        }
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                _host.Close();
                if (!_host.IsQuitting)
                {
                    StayedOpen?.Invoke();
                }
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when _finger == 0:
                WindowsMouse.Retrace(pointer, _window, happened.motion);
                pointer.Move(Pixel(happened.motion.x, happened.motion.y));
                break;
            // macOS also reports presses beside the window. They have no window.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
                when happened.button.Button == SDLButton.SDL_BUTTON_LEFT && happened.button.windowID != 0 && !IsSameTap(happened.button):
                _pressed = happened.button;
                pointer.Press(Pixel(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _released = happened.button;
                pointer.Release(Pixel(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                pointer.Turn(Pixel(happened.wheel.mouse_x, happened.wheel.mouse_y), new Vector2(-happened.wheel.x, happened.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !pointer.IsDown && _finger == 0:
                pointer.Leave();
                break;

            // On macOS, fingers are on a touchpad, which moves the mouse.
            case SDL_EventType.SDL_EVENT_FINGER_DOWN when (_finger == 0 || pointer.IsHolding) && !OperatingSystem.IsMacOS():
                LoseFinger();
                _finger = happened.tfinger.fingerID;
                pointer.Press(Pixel(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when happened.tfinger.fingerID == _finger:
                pointer.Move(Pixel(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP when happened.tfinger.fingerID == _finger:
                pointer.Release(Pixel(happened.tfinger));
                LoseFinger();
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED when happened.tfinger.fingerID == _finger:
                LoseFinger();
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsFullScreenKey(happened.key):
                if (!happened.key.repeat)
                {
                    SDL_SetWindowFullscreen(_window, (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
                }
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                keyboard.Press(KeyOf(happened.key.key), ModifiersOf(happened.key.mod));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                keyboard.Release(KeyOf(happened.key.key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                keyboard.Type(happened.text.GetText() ?? "");
                break;

            case SDL_EventType.SDL_EVENT_DROP_FILE:
                LinkOpened?.Invoke(Marshal.PtrToStringUTF8((nint)happened.drop.data) ?? "");
                break;

            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when OperatingSystem.IsLinux():
                Sounds.FollowServer(happened.adevice.which);
                break;

            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED when OperatingSystem.IsWindows():
                WindowPlace.Fit(_window);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Resize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                PictureIsLost = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                ChangeFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // A gesture that leads to another program may end unseen.
                LoseFinger();
                ChangeFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                FollowMinimising();
                break;
        }
    }

    /// <summary>
    /// Linux reports a very short tap twice, in exactly the same place. After a slow frame, all events seem to have happened at once, so only the place
    /// tells such a press from the beginning of the next word. That word may begin where the last one has ended.
    /// </summary>
    private bool IsSameTap(in SDL_MouseButtonEvent press) =>
        press.timestamp < _released.timestamp + ShortestPause
        && (press.x, press.y) == (_released.x, _released.y) && (press.x, press.y) == (_pressed.x, _pressed.y);

    /// <summary>Without a finger, the pointer is nowhere. If the finger was still down, its press ends without a click.</summary>
    private void LoseFinger()
    {
        if (_finger != 0)
        {
            _finger = 0;
            _host.Pointer.Leave();
        }
    }

    /// <summary>A window has the focus when it opens, so the first focus event changes nothing.</summary>
    private void ChangeFocus(bool hasFocus)
    {
        if (_hasFocus != hasFocus)
        {
            _hasFocus = hasFocus;
            _host.SetFocus(hasFocus);
        }
        if (hasFocus)
        {
            Sounds.FindNewDevice();
        }
    }

    /// <summary>
    /// Reads from the window itself whether it is minimised. The desktop's events don't tell, because "restored" can also mean that a window is no
    /// longer maximised.
    /// </summary>
    private void FollowMinimising()
    {
        var isMinimised = (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;
        if (_isMinimised != isMinimised)
        {
            _isMinimised = isMinimised;
            _host.Hooks.PauseChanged(isMinimised);
        }
    }

    /// <returns>Whether the window's size has changed.</returns>
    public bool Resize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        if (_size == (width, height))
        {
            return false;
        }
        _size = (width, height);
        if (SDL_GetWindowDisplayScale(_window) is > 0 and var scale)
        {
            _host.Screen.DesktopScale = scale;
        }
        _host.Screen.Resize(width, height);
        PictureIsLost = true;
        return true;
    }

    /// <summary>Tells the desktop whether a text field has the focus. Only then does the desktop send typed text, and offer emoji.</summary>
    private void FollowKeyboardFocus()
    {
        var field = _host.Keyboard.Focus as TextField;
        if (field is not null)
        {
            TellTextArea(field.Box);
        }
        var wantsText = field is not null;
        if (wantsText != SDL_TextInputActive(_window))
        {
            _ = wantsText ? SDL_StartTextInput(_window) : SDL_StopTextInput(_window);
        }
    }

    private void TellTextArea(Box box)
    {
        var density = SDL_GetWindowPixelDensity(_window);
        var from = _host.Screen.WorldToPixel(Vector2.Transform(box.Min, box.ToWorld)) / density;
        var to = _host.Screen.WorldToPixel(Vector2.Transform(box.Max, box.ToWorld)) / density;
        var area = (X: (int)from.X, Y: (int)to.Y, Width: (int)(to.X - from.X), Height: (int)(from.Y - to.Y));
        if (_textArea != area)
        {
            _textArea = area;
            var rectangle = new SDL_Rect { x = area.X, y = area.Y, w = area.Width, h = area.Height };
            SDL_SetTextInputArea(_window, &rectangle, 0);
        }
    }

    /// <summary>F11, or Alt and Enter, switch to full screen and back. On macOS, the window has a button and a menu for that.</summary>
    private static bool IsFullScreenKey(in SDL_KeyboardEvent key) =>
        (key.key == SDL_Keycode.SDLK_F11 || (key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0))
        && !OperatingSystem.IsMacOS();

    private Vector2 Pixel(float x, float y) => new Vector2(x, y) * SDL_GetWindowPixelDensity(_window);

    private Vector2 Pixel(in SDL_TouchFingerEvent finger) => new(finger.x * _size.Width, finger.y * _size.Height);

    private static KeyModifiers ModifiersOf(SDL_Keymod held) =>
        ((held & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : 0)
        | ((held & CommandKey) != 0 && (held & AltGr) == 0 ? KeyModifiers.Command : 0)
        | ((held & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyModifiers.Alt : 0);

    private static readonly SDL_Keymod CommandKey = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;

    /// <summary>
    /// The keys that count as AltGr. Windows also reports Ctrl for AltGr. But AltGr writes letters such as "á", so Ctrl with AltGr is no command.
    /// </summary>
    private const SDL_Keymod AltGr = SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_MODE;

    private static Key KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        SDL_Keycode.SDLK_Y => Key.Y,
        SDL_Keycode.SDLK_Z => Key.Z,
        SDL_Keycode.SDLK_F1 => Key.F1,
        SDL_Keycode.SDLK_F2 => Key.F2,
        SDL_Keycode.SDLK_F3 => Key.F3,
        SDL_Keycode.SDLK_F4 => Key.F4,
        _ => Key.None,
    };
}
