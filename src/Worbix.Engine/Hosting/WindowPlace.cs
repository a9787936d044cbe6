using System.Text.Json;
using System.Text.Json.Serialization;
using SDL;
using static SDL.SDL3;

namespace Worbix.Engine;

/// <summary>Where the player has left the window. It is kept for the device, whoever plays.</summary>
internal sealed unsafe partial class WindowPlace(string folder)
{
    private const SDL_WindowFlags Stretched = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    private readonly string _file = Path.Combine(folder, "window.json");
    private Place? _kept;

    /// <summary>Back to where it was, unless no display reaches there any more.</summary>
    public void Restore(SDL_Window* window)
    {
        if ((_kept = Read()) is not { Width: > 0, Height: > 0 } place)
        {
            return;
        }
        SDL_SetWindowSize(window, place.Width, place.Height);
        var middle = new SDL_Point { x = place.X + place.Width / 2, y = place.Y + Math.Min(place.Height / 2, 100) };
        if (SDL_GetDisplayForPoint(&middle) is var display && display != 0)
        {
            SDL_Rect room;
            if (SDL_GetDisplayBounds(display, &room) && middle.x >= room.x && middle.x < room.x + room.w && middle.y >= room.y && middle.y < room.y + room.h)
            {
                SDL_SetWindowPosition(window, place.X, place.Y);
            }
        }
        if (place.IsMaximised)
        {
            SDL_MaximizeWindow(window);
        }
    }

    /// <summary>A window that fills the display comes back so, and keeps the size that it has otherwise.</summary>
    public void Keep(SDL_Window* window)
    {
        var flags = SDL_GetWindowFlags(window);
        var place = _kept;
        if ((flags & (Stretched | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) == 0)
        {
            int x, y, width, height;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowSize(window, &width, &height);
            place = new Place(x, y, width, height, IsMaximised: false);
        }
        place = place is null ? null : place with { IsMaximised = (flags & Stretched) != 0 };
        if (place is null || place == _kept)
        {
            return;
        }
        _kept = place;
        try
        {
            WholeFile.Write(_file, ".new", stream => JsonSerializer.Serialize(stream, place, PlaceFormat.Default.Place), isDurable: false);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's place can't be kept: {exception.Message}");
        }
    }

    private Place? Read()
    {
        try
        {
            return File.Exists(_file) ? JsonSerializer.Deserialize(File.ReadAllText(_file), PlaceFormat.Default.Place) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            return null;
        }
    }

    internal sealed record Place(int X, int Y, int Width, int Height, bool IsMaximised);

    /// <summary>The published program is trimmed, and reads no types at run time.</summary>
    [JsonSerializable(typeof(Place))]
    private sealed partial class PlaceFormat : JsonSerializerContext;
}
