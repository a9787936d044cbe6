using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>Functions that SDL lacks for X11, the older desktop system of Linux.</summary>
internal static unsafe partial class X11Window
{
    private const string Library = "libX11.so.6";
    private const int ClientMessage = 33;

    /// <summary>The events that only window managers listen to: SubstructureNotify and SubstructureRedirect.</summary>
    private const nint WindowManager = (1 << 19) | (1 << 20);

    /// <summary>Tells the window manager that the player wants to see the window. Otherwise, the window may stay in the background.</summary>
    private const int ByPlayer = 2;

    /// <summary>
    /// Logs faults that X11 reports. Without this handler, the first fault would end the program. For example, a fault occurs when another program
    /// requests copied text and closes before the text arrives.
    /// </summary>
    public static void LogFaults()
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            XSetErrorHandler(&LogFault);
        }
    }

    /// <summary>Asks the window manager to show a window. SDL would wait until the window appears: for ever, if it is on another workspace.</summary>
    /// <returns>False where the desktop isn't X11.</returns>
    public static bool TryActivate(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0)
        {
            return false;
        }

        // An X11 event has 24 numbers. Here, message[4] is the window, message[5] the name of the request, and message[6] the size of each value in
        // bits. The values begin at message[7].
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

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int LogFault(nint display, Fault* fault)
    {
        const int length = 100;
        var text = stackalloc byte[length];
        _ = XGetErrorText(display, fault->Code, text, length);
        Log.Warning($"X11: {Marshal.PtrToStringUTF8((nint)text)}");
        return 0;
    }

    [LibraryImport(Library)]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, Fault*, int> handler);

    [LibraryImport(Library)]
    private static partial int XGetErrorText(nint display, int code, byte* text, int length);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library)]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint listeners, nint* message);

    [LibraryImport(Library)]
    private static partial int XFlush(nint display);

    /// <summary>The beginning of an XErrorEvent.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Fault
    {
        private readonly int _type;
        private readonly nint _display;
        private readonly nint _resource;
        private readonly nint _request;
        public readonly byte Code;
    }
}
