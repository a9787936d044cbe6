using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>
/// Asks the window manager of X11 to show a window. SDL would wait until it is there, which never happens while it lies on another workspace.
/// </summary>
internal static unsafe partial class X11Window
{
    private const string Library = "libX11.so.6";
    private const int ClientMessage = 33;

    /// <summary>Who listens to the root window as window managers do.</summary>
    private const nint WindowManager = (1 << 19) | (1 << 20);

    /// <summary>The player has asked for it himself, as by a click in a task bar.</summary>
    private const int ByPlayer = 2;

    /// <returns>False where the desktop isn't X11.</returns>
    public static bool TryActivate(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0)
        {
            return false;
        }

        // An event has room for 24 numbers: here its kind, three that X11 fills in, the window, the message, the size of its values, and these.
        var message = stackalloc nint[24];
        new Span<nint>(message, 24).Clear();
        message[0] = ClientMessage;
        message[4] = (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        message[5] = XInternAtom(display, "_NET_ACTIVE_WINDOW", 0);
        message[6] = 32;
        message[7] = ByPlayer;
        _ = XSendEvent(display, XDefaultRootWindow(display), 0, WindowManager, message);
        _ = XFlush(display);
        return true;
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library)]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint listeners, nint* message);

    [LibraryImport(Library)]
    private static partial int XFlush(nint display);
}
