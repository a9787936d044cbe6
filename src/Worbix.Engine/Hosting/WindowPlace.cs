using System.Globalization;
using System.Text;
using System.Text.Json;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>The window's place on the desktop, stored for the next start. All players of the device share this place.</summary>
internal sealed unsafe class WindowPlace(string folder)
{
    private const SDL_WindowFlags Stretched = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    private readonly string _file = Path.Combine(folder, "window.json");
    private Place _kept = new(0, 0, 0, 0, IsMaximised: false);
    private Place? _wanted;

    /// <summary>Puts the window back where it was. If that place is outside all displays by now, the window moves to the nearest display.</summary>
    public void Restore(SDL_Window* window)
    {
        if (Read() is not { Width: > 0, Height: > 0 } place)
        {
            _kept = PlaceOf(window);
            return;
        }
        _kept = place;
        var (right, bottom) = (place.X + place.Width - 1, place.Y + place.Height - 1);
        SDL_Rect room;
        if (!(IsSeen(place.X, place.Y) && IsSeen(right, place.Y) && IsSeen(place.X, bottom) && IsSeen(right, bottom))
            && SDL_GetDisplayUsableBounds(DisplayAt(place.X + place.Width / 2, place.Y), &room))
        {
            place = place.Within(room);
        }
        Put(window, place);
        if (place.IsMaximised)
        {
            SDL_MaximizeWindow(window);
        }
        else
        {
            _wanted = place;
        }
    }

    /// <summary>
    /// Puts a window that has just appeared in its place once more, as soon as the height of its title bar is known. KDE has shown it that much too low.
    /// </summary>
    public void Correct(SDL_Window* window)
    {
        int top, left, bottom, right;
        SDL_PumpEvents();
        if (_wanted is { } place && SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right) && top > 0)
        {
            _wanted = null;
            SDL_SetWindowPosition(window, place.X, place.Y);
        }
    }

    /// <summary>Shrinks a window that has come to a smaller display, until it fits.</summary>
    public static void Fit(SDL_Window* window)
    {
        SDL_Rect room;
        var place = PlaceOf(window);
        if ((SDL_GetWindowFlags(window) & Stretched) == 0 && SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)
            && place.Within(room) is var fitting && (fitting.Width, fitting.Height) != (place.Width, place.Height))
        {
            Put(window, fitting);
        }
    }

    private static void Put(SDL_Window* window, Place place)
    {
        SDL_SetWindowSize(window, place.Width, place.Height);
        SDL_SetWindowPosition(window, place.X, place.Y);
    }

    private static bool IsSeen(int x, int y)
    {
        SDL_Rect display;
        return SDL_GetDisplayBounds(DisplayAt(x, y), &display)
            && x >= display.x && x < display.x + display.w && y >= display.y && y < display.y + display.h;
    }

    /// <summary>The display at this point, or the nearest one.</summary>
    private static SDL_DisplayID DisplayAt(int x, int y)
    {
        var point = new SDL_Point { x = x, y = y };
        return SDL_GetDisplayForPoint(&point);
    }

    /// <summary>Stores the window's place. A maximised window opens maximised again, and its size from before is stored, too.</summary>
    public void Keep(SDL_Window* window)
    {
        var flags = SDL_GetWindowFlags(window);
        var place = (flags & (Stretched | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) == 0 ? PlaceOf(window) : _kept;
        place = place with { IsMaximised = (flags & Stretched) != 0 };
        var text = string.Create(CultureInfo.InvariantCulture, $$"""
            { "X": {{place.X}}, "Y": {{place.Y}}, "Width": {{place.Width}}, "Height": {{place.Height}}, "IsMaximised": {{(place.IsMaximised ? "true" : "false")}} }
            """);
        WholeFile.TryWrite(_file, Encoding.UTF8.GetBytes(text));
    }

    private static Place PlaceOf(SDL_Window* window)
    {
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        return new Place(x, y, width, height, IsMaximised: false);
    }

    /// <summary>Reads the file without a serializer, because starting the serializer would hold up the first picture.</summary>
    private Place? Read()
    {
        try
        {
            if (!File.Exists(_file))
            {
                return null;
            }
            using var file = JsonDocument.Parse(File.ReadAllBytes(_file));
            var isMaximised = file.RootElement.TryGetProperty("IsMaximised", out var value) && value.GetBoolean();
            return new Place(Number("X"), Number("Y"), Number("Width"), Number("Height"), isMaximised);

            int Number(string name) => file.RootElement.TryGetProperty(name, out var number) ? number.GetInt32() : 0;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }

    internal sealed record Place(int X, int Y, int Width, int Height, bool IsMaximised)
    {
        /// <summary>Moves and shrinks the window until it fits on the display, with room above it for its title bar.</summary>
        public Place Within(SDL_Rect room)
        {
            var title = room.h / 16;
            var (width, height) = (Math.Min(Width, room.w), Math.Min(Height, room.h - title));
            return this with
            {
                X = Math.Clamp(X, room.x, room.x + room.w - width),
                Y = Math.Clamp(Y, room.y + title, room.y + room.h - height),
                Width = width,
                Height = height,
            };
        }
    }
}
