using System.Numerics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>A window of the desktop and the surface its pictures are drawn on.</summary>
internal abstract unsafe class WindowSurface(SDL_Window* window) : IDisposable
{
    private const int LeastSide = 360;

    private readonly WindowPlace _place = new(App.DataPath);

    public SDL_Window* Window { get; } = window;

    /// <summary>The canvas for the next picture. It may still contain an old picture.</summary>
    public abstract SKCanvas Begin(int pixelWidth, int pixelHeight);

    public abstract void Present();

    /// <summary>Makes everything anew that is stored in the graphics card's memory.</summary>
    public virtual void Refresh() { }

    /// <summary>Frees what is stored in the graphics card's memory. The next picture stores again what it needs.</summary>
    public virtual void FreeMemory() { }

    public virtual void Dispose() => SDL_DestroyWindow(Window);

    /// <summary>Puts the window where the player left it the last time.</summary>
    private WindowSurface Placed()
    {
        _place.Restore(Window);
        return this;
    }

    /// <inheritdoc cref="WindowPlace.Correct"/>
    public void CorrectPlace() => _place.Correct(Window);

    /// <summary>Stores the window's place for the next start. It must be called while the window still exists.</summary>
    public void KeepPlace() => _place.Keep(Window);

    /// <summary>Opens a window that stays hidden until it has something to show.</summary>
    public static WindowSurface Open(string title)
    {
        if (GpuSurface.MayWork && GpuSurface.TryOpen(title) is { } surface)
        {
            return surface.Placed();
        }
        Log.Info("There is no graphics card to draw with; the processor does it.");
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        var window = OpenWindow(title, 0);
        return window is not null ? new RasterSurface(window).Placed() : throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
    }

    protected static SDL_Window* OpenWindow(string title, SDL_WindowFlags flags)
    {
        var (width, height) = FirstSize();
        var window = SDL_CreateWindow(title, width, height, flags
            | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        SDL_SetWindowMinimumSize(window, LeastSide, LeastSide);
        return window;
    }

    /// <summary>The size of a new window. It is as high as the display allows, and has two columns if the display is wide enough for them.</summary>
    private static (int Width, int Height) FirstSize()
    {
        SDL_Rect room;
        var (widest, height) = SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) ? (room.w, room.h * 7 / 8) : (1280, 960);
        var width = WidthOf(Screen.WideReference);
        return (width <= widest ? width : WidthOf(Screen.Reference), height);

        int WidthOf(Vector2 shape) => (int)(height * shape.X / shape.Y);
    }
}

internal sealed unsafe class GpuSurface : WindowSurface
{
    private const uint RendererName = 0x1F01;
    private const uint Rgba8 = 0x8058;

    /// <summary>
    /// Small shapes, such as icons, are drawn without a stencil buffer. With one, the drawing library uses shaders that need more than OpenGL 2.1. That
    /// is all we get on macOS, so icons would be missing there.
    /// </summary>
    private static readonly GRContextOptions Options = new() { AvoidStencilBuffers = true };

    private static readonly string[] Software = ["llvmpipe", "softpipe", "GDI Generic", "Basic Render"];

    /// <summary>Old cards whose drivers for Windows show no letters.</summary>
    private static readonly string[] Unfit = ["HD Graphics 2000", "HD Graphics 3000", "Radeon HD 4200"];

    private readonly SDL_GLContextState* _openGl;
    private GRContext _context;
    private SKSurface? _surface;
    private SKSizeI _size;

    private GpuSurface(SDL_Window* window, SDL_GLContextState* openGl, GRContext context) : base(window)
    {
        _openGl = openGl;
        _context = context;
    }

    /// <summary>False if drawing with a graphics card can't work, because Linux has no device file of a card. Asking the driver takes long.</summary>
    public static bool MayWork =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

    /// <summary>Null when the machine has no fit graphics card, or only software that imitates one: drawing with the processor is faster then.</summary>
    public static GpuSurface? TryOpen(string title)
    {
        var window = OpenWindow(title, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null)
        {
            return null;
        }
        var openGl = SDL_GL_CreateContext(window);
        if (openGl is not null && GetRenderer() is var name && IsCard(name) && FindFunctions() is { } functions && GRContext.CreateGl(functions, Options) is { } context)
        {
            App.GraphicsCard = name;
            // On macOS, SDL would wait for the display before each picture, even if it is asleep or unplugged. That system shows no torn pictures anyway.
            SDL_GL_SetSwapInterval(OperatingSystem.IsMacOS() ? 0 : 1);
            return new GpuSurface(window, openGl, context);
        }
        SDL_GL_DestroyContext(openGl);
        SDL_DestroyWindow(window);
        return null;
    }

    public override SKCanvas Begin(int pixelWidth, int pixelHeight)
    {
        var size = new SKSizeI(pixelWidth, pixelHeight);
        if (_surface is null || _size != size)
        {
            _surface?.Dispose();
            _size = size;
            using var target = new GRBackendRenderTarget(pixelWidth, pixelHeight, 0, 0, new GRGlFramebufferInfo(0, Rgba8));
            _surface = SKSurface.Create(_context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
            // The renderer sets this limit by the window's size. The library's own is 256 MB, which most laptops take from their main memory.
            _context.SetResourceCacheLimit(SKGraphics.GetResourceCacheTotalByteLimit());
        }
        return _surface.Canvas;
    }

    /// <summary>Waits until the card has drawn the picture, without showing it.</summary>
    public void Finish() => _context.Flush(submit: true, synchronous: true);

    public override void Present()
    {
        _context.Flush();
        SDL_GL_SwapWindow(Window);
    }

    public override void FreeMemory() => _context.PurgeResources();

    public override void Refresh()
    {
        _surface?.Dispose();
        _surface = null;
        _context.Dispose();
        _context = GRContext.CreateGl(FindFunctions()!, Options);
    }

    public override void Dispose()
    {
        _surface?.Dispose();
        _context.Dispose();
        SDL_GL_DestroyContext(_openGl);
        base.Dispose();
    }

    /// <summary>The functions of OpenGL. The drawing library finds them by itself, except under Wayland.</summary>
    private static GRGlInterface? FindFunctions() =>
        GRGlInterface.Create() ?? (SDL_EGL_GetCurrentDisplay() != 0 ? GRGlInterface.Create(static name => SDL_GL_GetProcAddress(name)) : null);

    private static string GetRenderer()
    {
        var getString = (delegate* unmanaged<uint, sbyte*>)SDL_GL_GetProcAddress("glGetString");
        return getString is null ? "" : new string(getString(RendererName));
    }

    private static bool IsCard(string name) => !Software.Any(name.Contains) && !(OperatingSystem.IsWindows() && Unfit.Any(name.Contains));
}

/// <summary>Draws with the processor, right into the window's pixels.</summary>
internal sealed unsafe class RasterSurface(SDL_Window* window) : WindowSurface(window)
{
    private SKSurface? _surface;
    private (nint Pixels, int Width, int Height, int Pitch) _drawnOn;

    public override SKCanvas Begin(int pixelWidth, int pixelHeight)
    {
        var target = SDL_GetWindowSurface(Window);
        if (target is not null && (target->w, target->h) != (pixelWidth, pixelHeight))
        {
            // Wayland may have changed the window's size while its surface was made. Then a new surface is needed.
            SDL_DestroyWindowSurface(Window);
            target = SDL_GetWindowSurface(Window);
        }
        if (target is null)
        {
            throw new InvalidOperationException($"The window has no surface to draw on: {SDL_GetError()}");
        }
        // After a resize, the window's pixels may be at another place in memory.
        var found = (target->pixels, target->w, target->h, target->pitch);
        if (_surface is null || found != _drawnOn)
        {
            _surface?.Dispose();
            _drawnOn = found;
            var colours = target->format == SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 ? SKColorType.Rgb565 : SKColorType.Bgra8888;
            _surface = SKSurface.Create(new SKImageInfo(target->w, target->h, colours, SKAlphaType.Opaque), target->pixels, target->pitch);
        }
        return _surface.Canvas;
    }

    public override void Present() => SDL_UpdateWindowSurface(Window);

    public override void Dispose()
    {
        _surface?.Dispose();
        base.Dispose();
    }
}
