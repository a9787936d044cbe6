using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>
/// The engine in a desktop window, at 60 frames a second, or 10 while nothing happens. It draws only when something has changed and the window can be
/// seen.
/// </summary>
public sealed unsafe partial class WindowHost : Host
{
    private const uint ErrorIcon = 0x10;

    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60.0);
    private static readonly TimeSpan IdleFrameTime = TimeSpan.FromSeconds(1 / 10.0);

    /// <summary>If the player has touched nothing for this long, and the picture hasn't changed, nothing happens in the game.</summary>
    private static readonly TimeSpan TimeUntilIdle = TimeSpan.FromSeconds(5);

    /// <summary>A player who has touched nothing for this long isn't in a round, so the game needs neither sound nor much memory.</summary>
    private static readonly TimeSpan TimeUntilAway = TimeSpan.FromMinutes(5);

    /// <summary>If no frame has run for this long, the computer has slept.</summary>
    private static readonly TimeSpan ShortestSleep = TimeSpan.FromSeconds(5);

    private static WindowHost? _running;

    private readonly RealTime _time = new();
    private readonly WindowSurface _surface;
    private readonly WindowEvents _events;
    private TimeSpan _nextFrame;
    private TimeSpan _frameBegan;
    private TimeSpan _drawnAt;
    private bool _isInFrame;
    private bool _isShown;
    private bool _isAway;

    public WindowHost(string title)
        : this(OpenWindow(title))
    {
    }

    private WindowHost(WindowSurface surface)
    {
        App.RunOn(new SdlDesktop());
        _surface = surface;
        _events = new WindowEvents(this, _surface.Window);
        // If the player has closed a hidden window from the taskbar, they must see why it stays open.
        _events.StayedOpen += BringToFront;
        _events.LinkOpened += _ => BringToFront();
        MainThread.Posted += Wake;
    }

    /// <summary>A link to the game was opened. macOS sends links to the running program, just like files that are dropped on the window.</summary>
    public event Action<string> LinkOpened
    {
        add => _events.LinkOpened += value;
        remove => _events.LinkOpened -= value;
    }

    private bool CanBeSeen =>
        !_isShown || (SDL_GetWindowFlags(_surface.Window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) == 0;

    /// <summary>Shows the player why no window opens, or why it has closed.</summary>
    public static void Tell(string title, string message)
    {
        if (OperatingSystem.IsWindows())
        {
            // Opened inside a zip file, the program stands alone, without SDL's library.
            _ = MessageBoxW(0, message, title, ErrorIcon);
        }
        // A Linux desktop breaks no lines.
        else if (!SDL_ShowSimpleMessageBox(
            SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, OperatingSystem.IsLinux() ? Regex.Replace(message, ".{80,}? ", "$0\n") : message, null))
        {
            Log.Error(message);
        }
    }

    /// <summary>The icon that the desktop shows for the program. On Windows, it comes from the program's file.</summary>
    /// <param name="icon">The picture.</param>
    /// <param name="file">The picture is also stored here, as a PNG, for desktops that take no icon from a window.</param>
    public void SetIcon(SKBitmap icon, string file)
    {
        if (OperatingSystem.IsWindows())
        {
            return;
        }
        var copy = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(_surface.Window, copy);
        SDL_SavePNG(copy, file);
        SDL_DestroySurface(copy);
    }

    public void BringToFront()
    {
        if (X11Window.TryActivate(_surface.Window))
        {
            return;
        }
        if ((SDL_GetWindowFlags(_surface.Window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
        {
            SDL_RestoreWindow(_surface.Window);
        }
        SDL_RaiseWindow(_surface.Window);
    }

    /// <summary>Shows the first picture. What the player does meanwhile waits for <see cref="Run"/>.</summary>
    public void Show()
    {
        while (!_isShown)
        {
            RunFrame();
        }
        _surface.CorrectPlace();
    }

    /// <summary>Runs frames until the player closes the window or the game quits.</summary>
    public void Run()
    {
        using var interrupted = QuitOn(PosixSignal.SIGINT);
        using var terminated = QuitOn(PosixSignal.SIGTERM);
        using var leftAlone = QuitOn(PosixSignal.SIGHUP);
        _surface.CorrectPlace();
        _running = this;
        while (!IsQuitting)
        {
            WaitForNextFrame();
            _events.Handle();
            RunFrame();
            FollowPlayer();
        }
        _running = null;
    }

    private void RunFrame()
    {
        if (_time.Elapsed - _frameBegan > ShortestSleep)
        {
            // NVIDIA's driver for Linux forgets the letters that are stored in the card's memory, and would draw garbage.
            _surface.Refresh();
            _events.PictureIsLost = true;
        }
        (_isInFrame, _frameBegan) = (true, _time.Elapsed);
        if (Step(_frameBegan.TotalSeconds) && (Renderer.NeedsDrawing || _events.PictureIsLost) && CanBeSeen)
        {
            Draw();
        }
        else
        {
            Renderer.UseSpareTime();
        }
        EndFrame();
        _isInFrame = false;
    }

    /// <summary>
    /// While the player moves or resizes the window, Windows and macOS stop the frame loop, and only request new pictures. Each request runs a frame
    /// here, so that the game continues. On Linux, the loop isn't stopped, so this method isn't needed.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool GoOnWhileHeldUp(nint _, SDL_Event* happened)
    {
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED
            && _running is { _isInFrame: false } host && host._time.Elapsed - host._frameBegan > 2 * FrameTime)
        {
            host._events.Resize();
            host.RunFrame();
        }
        return true;
    }

    /// <summary>Ends this engine, and starts a new one in the same window.</summary>
    public WindowHost Renew()
    {
        base.Dispose();
        return new WindowHost(_surface);
    }

    public override void Dispose()
    {
        base.Dispose();
        _surface.KeepPlace();
        _surface.Dispose();
        SDL_Quit();
    }

    private static WindowSurface OpenWindow(string title)
    {
        // Lets the screen go dark and lock itself as usual. Without this hint, SDL would prevent it for as long as the game is open.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        // The press that brings the window to the front also counts in the game. On macOS, players expect that it doesn't.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, OperatingSystem.IsMacOS() ? "0"u8 : "1"u8);
        // The game follows fingers itself. SDL would turn only the first one into a mouse, even if that one just holds the tablet.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        // A pen is a mouse, except on Windows. There, SDL would mix it up with the real one, so the game follows it like a finger.
        SDL_SetHint(OperatingSystem.IsWindows() ? SDL_HINT_PEN_MOUSE_EVENTS : SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // The volume mixer shows the first title. By the second one, desktops such as GNOME find the file that says which icon the program has.
        SDL_SetAppMetadata(title, App.Version, title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
        }
        X11Window.LogFaults();
        if (!OperatingSystem.IsLinux())
        {
            SDL_AddEventWatch(&GoOnWhileHeldUp, 0);
        }
        return WindowSurface.Open(title);
    }

    private void Draw()
    {
        if (!_isShown)
        {
            if (_surface is GpuSurface card)
            {
                // A card's driver may first compile programs for the picture. The window would stand there empty meanwhile.
                Renderer.Draw(card.Begin(Screen.PixelWidth, Screen.PixelHeight));
                card.Finish();
            }
            SDL_ShowWindow(_surface.Window);
            SDL_SyncWindow(_surface.Window);
            if (_events.Resize())
            {
                // The desktop has changed the window's size while showing it, for example to maximise it. The next frame draws in the new size.
                return;
            }
        }
        _events.PictureIsLost = false;
        Renderer.Draw(_surface.Begin(Screen.PixelWidth, Screen.PixelHeight));
        _surface.Present();
        _drawnAt = _time.Elapsed;
        if (!_isShown)
        {
            _isShown = true;
#pragma warning disable RS0030 // The start time of the process comes from the system's clock.
            Log.Info($"First picture after {(TimeProvider.System.GetLocalNow() - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms");
#pragma warning restore RS0030
        }
    }

    /// <summary>
    /// An open sound device keeps the machine awake, even in silence. So it is only open while the player is here and wants sound. When they leave, the
    /// game also gives back the memory that only its pictures need.
    /// </summary>
    private void FollowPlayer()
    {
        var wasAway = _isAway;
        _isAway = _events.Pause > TimeUntilAway;
        if (_isAway && !wasAway)
        {
            GiveMemoryBack();
        }
        if (_isAway || Sounds.IsMuted)
        {
            Sounds.CloseDevice();
        }
        else
        {
            Sounds.OpenDevice();
        }
    }

    private void GiveMemoryBack()
    {
        _surface.FreeMemory();
        SKGraphics.PurgeAllCaches();
        GC.Collect();
        // On most Linux systems, the C library keeps freed memory until this call. Other systems don't have it.
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var trim))
        {
            _ = ((delegate* unmanaged<nuint, int>)trim)(0);
        }
        // Stores again what the present picture needs. Otherwise, the player would wait for that when they come back.
        _events.PictureIsLost = true;
    }

    /// <summary>When the system requests the program's end, the game still saves its data first.</summary>
    private PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        MainThread.Post(_ => Quit(), null);
    });

    /// <summary>Ends the wait for the player, because there is something to do. Can be called on any thread.</summary>
    private static void Wake()
    {
        var nothing = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&nothing);
    }

    private void WaitForNextFrame()
    {
        if (_events.Pause > TimeUntilIdle && _time.Elapsed - _drawnAt > TimeUntilIdle)
        {
            if (SDL_WaitEventTimeout(null, (int)IdleFrameTime.TotalMilliseconds))
            {
                // The engine's time is still that of the last frame. This frame sets it, so that the player's press isn't dated back.
                RunFrame();
            }
            return;
        }
        _nextFrame += FrameTime;
        var rest = _nextFrame - _time.Elapsed;
        if (rest.TotalMilliseconds > 1)
        {
            SDL_DelayNS((ulong)(rest.TotalMilliseconds * 1e6));
        }
        else
        {
            // The frame's time is already over, so the next frame starts at once. Later frames are timed from now, and don't try to catch up.
            _nextFrame = _time.Elapsed;
        }
    }

    [LibraryImport("user32.dll", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint style);
}
